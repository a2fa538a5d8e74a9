/*
 * Fills the last result page with a card for each adviser who came along, and moves it in while
 * the earlier pages fade. Prepare copies the cards into HeroObjs and turns the page down when
 * there are none, so Show has at least one to work with. Show runs a sequence, from which
 * AppearHeroStuff first reveals the cards and then starts their gain.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The last page: the advisers who came along, and how much closer they are now.</summary>
public sealed class AdvisersPage : ResultPage
{
    const float BetweenAdvisers = .1f, UntilExp = .8f;

    public UIRect HeroFriendshipText = null!, HeroFriendshipUpText = null!;
    public SceneObject HeroObjList = null!;
    public Label AdvisersHint = null!;
    public BattleResultHeroObj HeroObjModel = null!;

    readonly List<BattleResultHeroObj> HeroObjs = [];

    public override bool Prepare(ResultOfBattle? result)
    {
        if (!Result.IsWon)
            return false;
        // join_battle is both filter and order: values of 2, 0 and 1 give the third adviser, then
        // the first.
        foreach (var (group, hero) in (result?.HeroList ?? new Dictionary<int, HeroData>()).Where(static hero => hero.Value.join_battle != 0)
            .OrderBy(static hero => hero.Value.join_battle))
        {
            var card = HeroObjModel.Copy(HeroObjList, active: true);
            // An adviser missing from the cached records gets the new record for both states.
            card.Set(group, Result.RecordCache.HeroList.GetValueOrDefault(group) ?? hero, hero);
            HeroObjs.Add(card);
        }
        return HeroObjs.Count > 0;
    }

    public override Tween Show()
    {
        SetActive(true);
        AdvisersHint.Text = Result.Next.WayOn;
        HeroFriendshipUpText.SetActive(HeroObjs.Exists(static card => card.IsCloser));
        Result.Effects.StopDecoration();
        // The treasure page drops out when nothing was found, so either page may be the one
        // before, and both leave. With 3 advisers the second word starts at .9 s, and the cards'
        // ProcessExp at about 1.5 s.
        return Sequence.Create()
            .Insert(0, Result.ThirdCut.Leave())
            .Insert(0, Result.SecondCut.Leave())
            .Insert(0, Result.word.Go())
            .Insert(0, Result.ModelRT.Get<RawImage>()!.FadeTo(0, .3f))
            .Insert(.1f, HeroFriendshipText.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack)
                .OnStart(() => Result.Effects.PlayBehind(HeroFriendshipText.Object)))
            .Insert(.1f, Get<CanvasGroup>()!.FadeTo(1, .3f).WithEase(Ease.InOutSine).OnComplete(() => Run(AppearHeroStuff())))
            .Insert(.6f + BetweenAdvisers * HeroObjs.Count, HeroFriendshipUpText.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack))
            .OnComplete(Result.AnimationDoneCallback);
    }

    IEnumerator AppearHeroStuff()
    {
        foreach (var card in HeroObjs)
        {
            card.Appear();
            yield return Wait.Seconds(BetweenAdvisers);
        }
        yield return Wait.Seconds(UntilExp);
        foreach (var card in HeroObjs)
            card.ProcessExp();
    }
}
