/*
 * Shows three ratings, each held in a Rating that ties a label and a bar to the last value set.
 * Created builds them, listens for PlayerDataStats and fills them at once from PlayerData. Each
 * event then runs OnSet, which stores the new values, starts the counting and shares out the bar
 * anew. If a value of the same knight rose, PlayEfx adds a pop, particles and a sound in step with
 * the counting.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Attack, defence and healing of a knight as numbers and as shares of one bar. Numbers of the same knight count up to what they become.</summary>
[Needs(typeof(UIRect))]
public sealed class UICombatPower : Component
{
    const float DELAY = 0.5f, CountTime = 0.3f;                   // seconds
    const string Rising = "sound014";

    static readonly Curve PopupCurve = UIDefineData.VelmoraTweenButtonEaseCurve;

    public Label AtkValue = null!, DefValue = null!, HealValue = null!;

    /// <summary>Stand in one row, which they share.</summary>
    public LayoutItem AtkBar = null!, DefBar = null!, HealBar = null!;

    sealed class Rating(Label value, LayoutItem bar)
    {
        public Label Label => value;
        public LayoutItem Bar => bar;
        public int Value;
        public ParticleSystem? Efx;
    }

    Rating[] _ratings = [];
    string? _uid;

    protected override void Created()
    {
        // OnSet pairs these by index with the knight's Ratings, and the effect ids below follow
        // the same order; they must exist before OnSet runs.
        _ratings = [new(AtkValue, AtkBar), new(DefValue, DefBar), new(HealValue, HealBar)];
        EventManager.RegisterEvent(EventID.PlayerDataStats, OnSet);
        OnSet(new(PlayerData.instance.Stats, PlayerData.instance.Uid, IsAtOnce: true));
        var effects = GetOrAdd<ParticleLoader>();
        foreach (var (rating, id) in _ratings.Zip([81061, 81051, 81041]))
            effects.Get(id, efx => rating.Efx = efx.Copy(rating.Bar.Object, active: true));
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.PlayerDataStats, OnSet);

    void OnSet(KnightStats knight)
    {
        var stats = knight.Stats;
        // A single rating still at 0, as on the first fill, makes all of them jump without
        // counting.
        var isAtOnce = knight.IsAtOnce || Array.Exists(_ratings, static rating => rating.Value == 0);
        // Compared before _uid is overwritten. Another knight's numbers can count too, but without
        // effects and sound.
        var isSameKnight = knight.UserId == _uid;
        _uid = knight.UserId;
        var now = stats.Ratings;
        var rising = new bool[now.Length];
        // Stops counts still running, which would write old numbers over the new ones.
        Tween.Kill(this);
        for (var i = 0; i < now.Length; i++)
        {
            rising[i] = now[i] > _ratings[i].Value;
            Show(_ratings[i], now[i], isAtOnce);
            // At least 1, so ratings of 300, 100 and 0 get shares of 300, 100 and 1.
            _ratings[i].Bar.Flexible = Math.Max(now[i], 1);
        }
        LayoutGroup.Rebuild(AtkBar.Object.Parent!);
        if (!isAtOnce && isSameKnight && rising.Contains(true))
            Run(PlayEfx(rising));
    }

    /// <summary>
    /// Value takes the target at once while the label lags: from 100 to 150 it reads 125 at a share
    /// of 0.5.
    /// </summary>
    void Show(Rating rating, int now, bool isAtOnce)
    {
        var before = rating.Value;
        rating.Value = now;
        if (isAtOnce || now == before)
            rating.Label.Text = $"{now}";
        else
            Tween.Run(CountTime, share => rating.Label.Text = $"{before + (int)((now - before) * share)}").WithDelay(DELAY).WithTarget(this);
    }

    IEnumerator PlayEfx(bool[] rising)
    {
        yield return Wait.Seconds(DELAY);
        for (var i = 0; i < rising.Length; i++)
            if (rising[i])
            {
                var label = _ratings[i].Label.Object;
                // A pop cut short would leave the label scaled, so its size is reset before the
                // next.
                Tween.Kill(label);
                label.LocalScale = System.Numerics.Vector3.One;
                label.ScaleTo(2, CountTime).WithEase(PopupCurve);
                _ratings[i].Efx?.Play();
            }
        AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, Rising);
        try
        {
            yield return Wait.Seconds(CountTime);
        }
        finally
        {
            AudioManager.StopSoundLoop();               // also when the screen closes meanwhile
        }
    }
}
