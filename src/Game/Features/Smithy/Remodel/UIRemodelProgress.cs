using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The master at work: while the bar fills, the new buffs rise one after the other. A tap leads on to what came of it.</summary>
public sealed class UIRemodelProgress : Component, IPointerClick
{
    const float PROGRESS_TIME = 6, First = 2, Second = 4;         // seconds
    const int FirstLine = 10101;

    public UIBar ProgressBar = null!;
    public Label[] Buffs = [];
    public LoadSprite MasterIcon = null!;
    public Label Dialog = null!;

    Action? _onComplete;

    /// <param name="newBuffs">The weapon's own buff first.</param>
    public void Set(int master, List<int> newBuffs, Action onComplete)
    {
        _onComplete = onComplete;
        MasterIcon.ShowMaster(master);
        Dialog.Text = Masters.Line(FirstLine, master);
        for (var i = 0; i < Buffs.Length; i++)
        {
            Buffs[i].Text = VelmoraTable.Buff.Get(newBuffs[newBuffs.Count > Buffs.Length ? i + 1 : i])?.tip_content ?? "";
            Buffs[i].SetActive(false);
        }
        SetActive(true);
        var progress = Sequence.Create().Append(Tween.Run(PROGRESS_TIME, share => ProgressBar.SetValue(share, false)).WithEase(Ease.Linear));
        progress.InsertCall(First, () => Rise(Buffs[0])).InsertCall(Second, () => Rise(Buffs[1])).WithTarget(this).OnComplete(Finish);
    }

    void Finish()
    {
        SetActive(false);
        _onComplete?.Invoke();
    }

    public void OnPointerClick(PointerEvent e) => Finish();

    /// <summary>Whatever still rises is at its place the next time.</summary>
    protected override void Disabled()
    {
        Tween.Kill(this);
        foreach (var buff in Buffs)
            Tween.Complete(buff.Object);
    }

    static void Rise(Label buff)
    {
        var (thing, place) = (buff.Object, buff.Object.LocalPosition);
        (buff.Alpha, thing.LocalScale, thing.LocalPosition) = (1, Vector3.One, place - new Vector3(0, 100, 0));
        buff.SetActive(true);
        thing.LocalMoveTo(place, 1.5f).WithEase(Ease.Linear);
        Sequence.Create().AppendDelay(1).Append(buff.FadeTo(0, 0.5f).WithEase(Ease.Linear)).Join(thing.ScaleTo(0.7f, 0.5f).WithEase(Ease.Linear))
            .WithTarget(buff);
    }
}
