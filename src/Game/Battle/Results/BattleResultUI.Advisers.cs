/*
 * Turns the heroes of the result into cards and brings them in as the earlier pages fade out.
 * PrepareAdvisers fills HeroObjs, which the other two methods only read, so it has to run before
 * them. ShowAdvisers builds the sequence, and the end of FourthCut's fade starts AppearHeroStuff,
 * which reveals the cards and then runs their bars.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The last page: the advisers who came along, and how much closer they are now.
public sealed partial class BattleResultUI
{
    const float BetweenAdvisers = .1f, UntilExp = .8f;

    public CanvasGroup FourthCut = null!;
    public UIRect HeroFriendshipText = null!, HeroFriendshipUpText = null!;
    public SceneObject HeroObjList = null!;
    public Label AdvisersHint = null!;
    public BattleResultHeroObj HeroObjModel = null!;

    readonly List<BattleResultHeroObj> HeroObjs = [];

    void PrepareAdvisers()
    {
        // A hero whose join_battle is 0 is left out, the others stand in its rising order; without
        // a result there are no cards.
        foreach (var (group, hero) in (_result?.HeroList ?? new Dictionary<int, HeroData>()).Where(static hero => hero.Value.join_battle != 0).OrderBy(static hero => hero.Value.join_battle))
        {
            var card = HeroObjModel.Copy(HeroObjList, active: true);
            // A hero that RecordCache lacks is compared with itself, so its card shows +0 and
            // doesn't count as closer.
            card.Set(group, RecordCache.HeroList.GetValueOrDefault(group) ?? hero, hero);
            HeroObjs.Add(card);
        }
    }

    Sequence ShowAdvisers()
    {
        FourthCut.SetActive(true);
        AdvisersHint.Text = WayOn;
        HeroFriendshipUpText.SetActive(HeroObjs.Exists(static card => card.IsCloser));
        Stop(Efx.WinDecoration);
        Stop(Efx.UltraWinDecoration);
        return (Sequence)Sequence.Create()
            .Insert(0, ThirdCut.FadeTo(0, .3f).WithEase(Ease.InOutSine).OnComplete(() => ThirdCut.SetActive(false)))
            .Insert(0, SecondCut.FadeTo(0, .3f).WithEase(Ease.InOutSine).OnComplete(() => SecondCut.SetActive(false)))
            .Insert(0, FirstCut.FadeTo(0, .2f))
            .Insert(0, BG.Object.ScaleTo(Vector3.UnitX, .2f))
            .Insert(0, ModelRT.FadeTo(0, .3f))
            .Insert(.1f, HeroFriendshipText.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack).OnStart(() => PlayBehind(HeroFriendshipText.Object)))
            .Insert(.1f, FourthCut.FadeTo(1, .3f).WithEase(Ease.InOutSine).OnComplete(() => Run(AppearHeroStuff())))
            .Insert(.6f + BetweenAdvisers * HeroObjs.Count, HeroFriendshipUpText.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack))
            .OnComplete(AnimationDoneCallback);
    }

    IEnumerator AppearHeroStuff()
    {
        foreach (var card in HeroObjs)
        {
            card.Appear();
            yield return Wait.Seconds(BetweenAdvisers);
        }
        // The loop waits after the last card too: with three cards the bars start about .3 + .8 =
        // 1.1 seconds after the first appears.
        yield return Wait.Seconds(UntilExp);
        foreach (var card in HeroObjs)
            card.ProcessExp();
    }
}
