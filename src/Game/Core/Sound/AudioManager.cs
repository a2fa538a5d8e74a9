using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Plays the music, which fades from one tune to the next and goes on where it stopped when one comes back,
/// and all sound effects: any number once, one in a loop.
/// </summary>
public sealed class AudioManager : TSingleton<AudioManager>
{
    public const string AB_SOUNDBGM = "soundbgm/pack";
    public const string AB_SOUNDFX_CHARA_MONSTER = "soundfx_chara_monster/pack";
    public const string AB_SOUNDFX_ENV = "soundfx_env/pack";
    public const string AB_SOUNDFX_NPC = "soundfx_npc/pack";
    public const string AB_SOUNDFX_UI = "soundfx_ui/pack";

    const float LoudestMusic = 0.6f;                // of its setting: sounds are heard above it
    const float FadeToNext = 1, FadeToSilence = 2, FadeForFanfare = 0.25f;  // seconds
    const float LastPart = 0.75f;                   // of a tune: from there on it begins anew, for towns' tunes end with a rest

    /// <summary>Seconds in which a sound isn't played again: five who are hit at once would drown everything else.</summary>
    const double AtOnce = 0.05;

    /// <summary>Of its pace: blows and cries are heard a hundred times an evening, each a little higher or lower than the last.</summary>
    const float Varies = 0.04f;

    public SoundSource? audioSourceSoundFx, audioSourceSoundFxLoop, audioSourceSoundBgm_0;

    string? currentBgmName;
    string? _heardBgm;          // the last one stays until its successor has loaded
    readonly Dictionary<string, float> _left = [];    // seconds into each tune where it stopped
    readonly Dictionary<SoundClip, double> _begun = [];
    float _musicVolume;
    float _fade = 1;            // share of the volume that the fades leave
    float _room = 1;            // share that fanfares leave
    int _musicAsked, _loopsAsked;   // what was stopped or replaced while it loaded must not start

    protected override void Created()
    {
        base.Created();
        if (!IsInstance)
            return;
        audioSourceSoundFx ??= Object.Add<SoundSource>();
        audioSourceSoundFxLoop ??= Object.Add<SoundSource>();
        audioSourceSoundBgm_0 ??= Object.Add<SoundSource>();
        audioSourceSoundFxLoop.IsLooping = audioSourceSoundBgm_0.IsLooping = true;
        audioSourceSoundFx.Volume = VelmoraSettingsBase.SoundFxVolume;
        ShowMusicVolume(VelmoraSettingsBase.BgmVolume);
    }

    public static void PlayBgm(BgmName soundbgmName) => PlayBgm(CommonFunc.GetStringValue(soundbgmName));

    /// <param name="stringBgmName">Its name in the music bundle; null for silence.</param>
    public static void PlayBgm(string? stringBgmName) => instance.Switch(stringBgmName);

    /// <param name="soundABName">The pack it lies in.</param>
    /// <param name="soundfxName">Its name there.</param>
    /// <param name="amplifyVolume">A factor on the volume that is set.</param>
    /// <param name="pace">Above 1 it is higher and shorter.</param>
    /// <param name="begun">Called when it is heard.</param>
    public static void PlaySound(SoundABName soundABName, string soundfxName, float amplifyVolume = 1, float pace = 1, Action<SoundClip>? begun = null) =>
        Load(soundABName, soundfxName, clip =>
    {
        if (clip is null)
        {
            Log.Error($"Sound name = {soundfxName}, not found");
            return;
        }
        instance.PlayOnce(clip, amplifyVolume, soundABName == SoundABName.SoundFxCharaMonster ? pace * Chance.Range(1 - Varies, 1 + Varies) : pace);
        begun?.Invoke(clip);
    });

    /// <summary>Plays a phrase from the pack of the interface. The music is silent meanwhile: it may be in another key.</summary>
    public static void PlayFanfare(string soundfxName) => PlaySound(SoundABName.SoundFxUI, soundfxName, begun: static clip => instance.StepBack(clip.Seconds));

    void StepBack(float seconds)
    {
        var (room, whole) = (_room, seconds + FadeToNext);
        Tween.Kill(this);
        Tween.Run(whole, share =>
        {
            _room = Math.Clamp(Math.Max(room - share * whole / FadeForFanfare, (share * whole - seconds) / FadeToNext), 0, 1);
            ShowMusicVolume(_musicVolume);
        }).WithEase(Ease.Linear).WithTarget(this).InRealTime();
    }

    void PlayOnce(SoundClip clip, float factor, float pace)
    {
        if (_begun.TryGetValue(clip, out var last) && GameTime.SinceStart < last + AtOnce)
            return;
        _begun[clip] = GameTime.SinceStart;
        audioSourceSoundFx!.PlayOnce(clip, factor, pace);
    }

    /// <summary>Plays a sound until <see cref="StopSoundLoop"/>, in place of the last one.</summary>
    public static void PlaySoundLoop(SoundABName soundABName, string soundfxName, float amplifyVolume = 1)
    {
        var asked = ++instance._loopsAsked;
        Load(soundABName, soundfxName, clip =>
        {
            if (asked == instance._loopsAsked)
                instance.audioSourceSoundFxLoop!.Play(clip, amplifyVolume * VelmoraSettingsBase.SoundFxVolume);
        });
    }

    public static void StopSoundLoop()
    {
        instance._loopsAsked++;
        instance.audioSourceSoundFxLoop!.Stop();
    }

    /// <param name="value">0 to 1, as it is set.</param>
    public static void SetBgmVolume(float value) => instance.ShowMusicVolume(value);

    /// <param name="value">0 to 1, as it is set.</param>
    public static void SetSoundFxVolume(float value) => instance.audioSourceSoundFx!.Volume = value;

    static void Load(SoundABName pack, string name, Action<SoundClip?> arrived)
    {
        if (ResourceManager.IsInitialized)
            ResourceManager.Load<SoundClip>(CommonFunc.GetStringValue(pack)!, name, (_, _, clip) => arrived(clip));
        else
            Log.Warning("PlaySound: ResourceManager is not initialized");
    }

    void Switch(string? name)
    {
        if (currentBgmName == name)
            return;
        currentBgmName = name;
        var asked = ++_musicAsked;
        Tween.Kill(audioSourceSoundBgm_0!);
        if (name is null)
            Fade(0, FadeToSilence).OnComplete(() => Play(null, null));
        else
            ResourceManager.Load<SoundClip>(AB_SOUNDBGM, name, (_, _, clip) =>
            {
                if (asked == _musicAsked)
                    GoOnWith(name, clip);
            });
    }

    void GoOnWith(string name, SoundClip? clip)
    {
        if (clip is null)
            currentBgmName = null;                  // so that it can be asked for again
        if (name == _heardBgm && clip is not null)
            Fade(1, FadeToNext);                    // it comes back before it was silent
        else if (audioSourceSoundBgm_0!.Volume == 0)
            Begin(name, clip);
        else
            Fade(0, FadeToNext).OnComplete(() => Begin(name, clip));
    }

    void Begin(string name, SoundClip? clip)
    {
        Play(name, clip);
        _fade = 0;
        Fade(1, FadeToNext);
    }

    void Play(string? name, SoundClip? clip)
    {
        if (_heardBgm is not null)
            _left[_heardBgm] = audioSourceSoundBgm_0!.Position is var at && at < LastPart * audioSourceSoundBgm_0.Clip?.Seconds ? at : 0;
        _heardBgm = clip is null ? null : name;
        audioSourceSoundBgm_0!.Play(clip, from: name is null ? 0 : _left.GetValueOrDefault(name));
    }

    Tween Fade(float to, float seconds) => Tween.To(() => _fade, share =>
    {
        _fade = share;
        ShowMusicVolume(_musicVolume);
    }, to, seconds).WithTarget(audioSourceSoundBgm_0!).InRealTime();

    void ShowMusicVolume(float value)
    {
        _musicVolume = value;
        audioSourceSoundBgm_0!.Volume = value * LoudestMusic * _fade * _room;
    }
}
