using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What is counted of everybody's deeds.</summary>
public enum Deeds { None, Attack, Defence, Cure }

/// <summary>The place card of one of the party: how much it did, and its share of all.</summary>
[Needs(typeof(UIRect))]
public sealed class BattleResultStatisticsObj : Component
{
    const float CountTime = .5f;                                // seconds

    public JobIcon _icon = null!;
    public Label _name = null!, _value = null!, _perValue = null!;
    public UIBar _bar = null!;

    readonly bool[] _tweenDone = new bool[4];
    Fighter _fighter = new();
    Tween? _count;

    /// <summary>Something has been counted to its end.</summary>
    public bool FirstTweenDone { get; private set; }

    public void Set(Fighter fighter)
    {
        _fighter = fighter;
        _name.Text = fighter.Name;
        _icon.Set((int)fighter.JOB);
    }

    public static int Of(Fighter fighter, Deeds kind) => (int)(kind switch
    {
        Deeds.Attack => fighter.Dealt,
        Deeds.Defence => fighter.Taken,
        Deeds.Cure => fighter.Healed,
        _ => 0,
    });

    /// <summary>Shows one kind of deeds; the first time it counts up.</summary>
    /// <param name="share">Of what the whole party did, in percent.</param>
    public void DisplayTargetStats(Deeds kind, float share, float delay)
    {
        if (kind == Deeds.None)
            return;
        _value.Text = $"{Of(_fighter, kind)}";
        _bar.SetValue(share / 100, isTween: true);
        _count?.Kill();
        if (_tweenDone[(int)kind])
            ShowShare(share);
        else
        {
            ShowShare(0);
            _count = Tween.Run(CountTime, done => ShowShare(share * done)).WithDelay(delay).WithTarget(this)
                .OnComplete(() => _tweenDone[(int)kind] = FirstTweenDone = true);
        }
    }

    void ShowShare(float share) => _perValue.Text = $"{(int)share}%";
}
