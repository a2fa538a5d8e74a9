using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What is seen and heard when the hammer falls.
public sealed partial class UIImproveEquipment
{
    const string HammerSound = "sound015", RankUpSound = "sound016";
    const int IsFinished = 30202;                                   // Message id
    const float Blow = 0.3f;                                        // seconds until it shows what has changed
    const float LastStretch = 1;                                    // in which the bar fills up
    const float LongestEffect = 3;

    /// <summary>Over the piece: it gets better, much better, and becomes another one.</summary>
    public ParticleSystem EfxModelImprove = null!, EfxModelImproveBig = null!, EfxModelRank = null!;

    /// <summary>Over the step that it has reached.</summary>
    public ParticleSystem EfxImproveLevel = null!;

    /// <summary>From the list into the fire.</summary>
    public UIMaterialFly MaterialFly = null!;

    /// <summary>For a moment to remember.</summary>
    public CanvasGroup BigSuccess = null!;

    IEnumerator PlayLevelUp(bool isLevelUp, bool isBigSuccess)
    {
        VelmoraUIRoot.instance.SetEventSystem(false);
        try
        {
            _smithy.PlayUiSound(HammerSound);
            Strike();
            if (isBigSuccess)
            {
                EfxModelImproveBig.Play();
                yield return Celebrate();
            }
            else
                EfxModelImprove.Play();
            if (isLevelUp)
                EfxImproveLevel.Play();
            yield return Wait.Seconds(Blow);
            ImproveInfo.Set(Selected, false);
            if (PieceOf(Target!).ImproveLevel < MAX_IMPROVE_LEVEL)
            {
                ShowMaterials(Wanted.Materials);
                LetChoose(more: true);
                yield break;
            }
            yield return Wait.Seconds(LastStretch);
            if (PieceOf(Target!).Rank < VelmoraTableUtility.HighestStar)
                BeginRankUp(Target!);
            else
                Finish(Target!);
        }
        finally
        {
            VelmoraUIRoot.instance.SetEventSystem(true);            // also when the smithy closes meanwhile
        }
    }

    /// <summary>It can't get any better, so the smithy gives it back.</summary>
    void Finish(EquipmentToggle target)
    {
        VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(IsFinished, PieceOf(target).Name));
        OnUnselectAll();
        _list.Release(target);
    }

    /// <summary>The piece jumps under the hammer.</summary>
    void Strike()
    {
        var piece = _smithy.Model.Object;
        piece.LocalScale = new Vector3(1.18f, 0.86f, 1);
        piece.ScaleTo(Vector3.One, 0.4f).WithEase(Ease.OutBack);
    }

    IEnumerator Celebrate()
    {
        BigSuccess.SetActive(true);
        BigSuccess.Alpha = 1;
        BigSuccess.Object.LocalScale = Vector3.Zero;
        yield return BigSuccess.Object.ScaleTo(1, 0.2f).WithEase(Ease.OutBack);
        yield return Wait.Seconds(1);
        yield return BigSuccess.FadeTo(0, 0.2f);
        BigSuccess.SetActive(false);
    }

    IEnumerator PlayRankUp(ItemData addItem)
    {
        VelmoraUIRoot.instance.SetEventSystem(false);
        try
        {
            foreach (var used in _selectList)
                _list.Release(used);
            _selectList.Clear();
            yield return RankInfo.StarFly();
            _smithy.PlayUiSound(RankUpSound);
            Strike();
            EfxModelRank.Play();
            yield return Wait.Seconds(Blow);
            var made = AddWeapon(addItem);
            made.isOn = true;
            Select(made);
            ScrollRect.Show(made.Object);
            var end = GameTime.SinceStart + LongestEffect;
            yield return Wait.Until(() => !EfxModelRank.IsAlive() || GameTime.SinceStart > end);
        }
        finally
        {
            VelmoraUIRoot.instance.SetEventSystem(true);
        }
    }
}
