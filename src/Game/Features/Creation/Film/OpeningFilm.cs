using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A film that the game plays by itself: one <see cref="FilmShot"/> after another. Its last picture stays until the scene ends.</summary>
public sealed class OpeningFilm : Component
{
    const string Bundle = "film", Asset = "opening";

    FilmShot[] _shots = [];
    int _shot;

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; set; }

    /// <summary>What is told now.</summary>
    public string Words => IsPlaying ? _shots[_shot].Words : "";

    /// <summary>Loads it and begins; calls back with nothing when there is no film.</summary>
    public static IEnumerator Load(Action<OpeningFilm?> loaded) =>
        ResourceManager.StartLoad<SceneObject>(Bundle, Asset, (_, _, template) => loaded(template?.Copy().Get<OpeningFilm>()));

    protected override void Created()
    {
        _shots = [.. Object.AllBelow<FilmShot>()];
        IsPlaying = _shots.Length > 0;
        Get<SoundSource>()!.Volume = VelmoraSettingsBase.BgmVolume * 0.6f;
        if (IsPlaying)
            _shots[0].SetActive(true);
    }

    protected override void Step()
    {
        if (!IsPlaying || IsPaused || _shots[_shot].Play(GameTime.Delta))
            return;
        if (_shot == _shots.Length - 1)
        {
            IsPlaying = false;
            return;
        }
        _shots[_shot + 1].SetActive(true);
        _shots[_shot++].SetActive(false);
    }

    public void Stop() => IsPlaying = false;

    protected override void Destroyed() => ResourceManager.Unload(Bundle, Asset);
}

/// <summary>A place with its people and light, the way of the camera through it, and what is told meanwhile.</summary>
public sealed class FilmShot : Component
{
    public float Seconds = 7;
    public string Words = "";

    public Camera Camera = null!;

    /// <summary>Where the camera is at the end.</summary>
    public SceneObject To = null!;

    /// <summary>Where the new knight stands, in shots that show it.</summary>
    public SceneObject? Hero;

    float _time;
    Vector3 _from;
    Quaternion _turn;

    protected override void Created()
    {
        (_from, _turn) = (Camera.Object.LocalPosition, Camera.Object.LocalRotation);
        if (Hero is not null)
            Scheduler.Run(VelmoraAvatar.Make(Hero, knight =>
            {
                knight.DefaultAnimatorStateNameHash = Animator.Hash("Stand01");
                knight.SetupAvatar(PlayerData.instance.KnightWithEquipment, PlayerData.instance.Uid);
            }));
    }

    /// <summary>False when it is over.</summary>
    internal bool Play(float seconds)
    {
        _time += seconds;
        var share = Math.Min(_time / Seconds, 1);
        share = share * (1.5f - 0.5f * share * share);          // sets out at once and comes to rest
        (Camera.Object.LocalPosition, Camera.Object.LocalRotation) =
            (Vector3.Lerp(_from, To.LocalPosition, share), Quaternion.Slerp(_turn, To.LocalRotation, share));
        return _time < Seconds;
    }
}

/// <summary>Somebody in a film who does not just stand there.</summary>
public sealed class FilmActor : Component
{
    /// <summary>A state of its animator.</summary>
    public string Plays = "";

    protected override void FirstActive() => Get<Animator>()!.Play(Plays);
}
