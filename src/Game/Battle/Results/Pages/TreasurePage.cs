/*
 * Turns the items found into cases on the table and moves their contents into a list. Prepare
 * sorts the finds and starts loading the models, Show moves the page in, and TreasureCaseAppear
 * drops the cases and makes them touchable. A touch opens one case, while Skip or automatic play
 * opens the rest through OpenAll; both ways lead to ProcessOpenTreasure. They share each case's
 * IsOpened, which keeps it from being opened twice, and NeededTreasureCasesCount, which lets the
 * player go on once it reaches 0.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The third page: treasure cases land on the table. Each is opened by a tap, or all by one beside them; a further tap hurries.</summary>
public sealed class TreasurePage : ResultPage
{
    const int TapToOpen = 30143;                                // Message id
    const string Cases = "others", Opens = "sound023", Lands = "sound007";
    const float Loudness = 1.3f;
    const float BetweenCases = .1f, Lid = .6f, Light = .25f, Flight = .5f, Tension = .55f, Hurried = .04f;      // seconds
    const float CometSize = 190, BelowList = 150;

    public UIRect GetRewardsText = null!;
    public Label TreasureHint = null!;
    public VelmoraRewardScrollView TCRewardList = null!;

    /// <summary>Copied for each reward: single pieces with their stars, and numbers of things.</summary>
    public TreasureCaseRewardItem TCRewardModel_0 = null!, TCRewardModel_1 = null!;

    /// <summary>What is touched to open a case.</summary>
    public Button BoxInputModel = null!;

    List<TreasureCase> TreasureCases = [];
    /// <summary>
    /// Counts cases whose finds are not all in the list yet, not those still shut: it falls after a
    /// case's last find, or at once for a case without a model.
    /// </summary>
    int NeededTreasureCasesCount;
    /// <summary>
    /// Once set, both stay set: the first tap beside the cases starts opening all, and a later one
    /// shortens whatever waits are still to come.
    /// </summary>
    bool _isOpeningAll, _isHurried;

    FeastTable? Table => Result.ModelRT.Table;

    /// <summary>The models are on their way while the first pages are read.</summary>
    public override bool Prepare(ResultOfBattle? result)
    {
        if (!Result.IsWon || result?.DiffItems is not { Count: > 0 } found)
            return false;
        TreasureCases = TreasureCase.Sort(found);
        NeededTreasureCasesCount = TreasureCases.Count;
        // The list and its count must be complete before this, because each routine passes the
        // total on to the table. Nothing waits for the models here.
        foreach (var (place, treasure) in TreasureCases.Index())
            Run(CreateTreasureCase(treasure, place));
        return true;
    }

    IEnumerator CreateTreasureCase(TreasureCase treasure, int place)
    {
        yield return Result.ModelRT.Loaded();
        // Without a table nothing is loaded and Figure stays null, which TreasureCaseAppear
        // handles.
        yield return Table?.LoadCase(Cases, treasure.Model, place, TreasureCases.Count, figure => treasure.Figure = figure);
    }

    public override Tween Show()
    {
        SetActive(true);
        Table?.MakeRoom(TreasureCases.Count);
        TreasureHint.Text = NeededTreasureCasesCount > 0 && !Result.Next.IsGoingOnByItself ? Messages.Text(TapToOpen) : Result.Next.WayOn;
        return Sequence.Create()
            .Insert(0, Result.SecondCut.Leave())
            .Insert(.1f, GetRewardsText.Object.ScaleTo(Vector3.One, .3f).WithEase(Ease.OutBack).OnStart(() => Result.Effects.PlayBehind(GetRewardsText.Object)))
            .Insert(.1f, Result.word.Go().OnComplete(() => Result.word.FirstCut.SetActive(false)))
            .Insert(.1f, Get<CanvasGroup>()!.FadeTo(1, .3f).WithEase(Ease.InOutSine))
            .AppendDelay(.05f)
            .OnComplete(() => Run(TreasureCaseAppear()));
    }

    /// <summary>One after another they fall onto the table. What lies in one without a model is simply there.</summary>
    IEnumerator TreasureCaseAppear()
    {
        foreach (var (place, treasure) in TreasureCases.Index())
        {
            if (treasure.Figure is not { } figure)
                continue;
            figure.SetActive(true);
            figure.GetBelow<Animator>()?.SetTrigger("Appear");
            Result.PlayUiSound(Lands);
            // The figure is only seen within the table's picture, so a touch area on the page is
            // laid over the spot where it appears. The handler captures this round's own case.
            treasure.Touch = BoxInputModel.Copy(Object, active: true);
            treasure.Touch.Object.Name = $"Trigger_{place}";
            treasure.Touch.Get<UIRect>()!.AnchoredPosition = SeenAt(treasure);
            treasure.Touch.Clicked += () => OpenTreasureCase(treasure);
            yield return Wait.Seconds(BetweenCases);
        }
        // These finds go straight into the list, and marking the case as opened keeps it out of
        // ProcessOpenTreasure, which needs a figure. Of 5 cases with 2 lacking models, 3 remain to
        // be opened.
        foreach (var treasure in TreasureCases.Where(static treasure => treasure.Figure is null))
        {
            treasure.IsOpened = true;
            foreach (var (item, count) in treasure.Rewards)
                CreateTreasureRewards(item, count, isSkip: true);
            NeededTreasureCasesCount--;
        }
        Result.AnimationPlaying = false;
        if (NeededTreasureCasesCount < 1)
            Result.SetFullScreenInputActive(true);
        else if (Result.Next.IsGoingOnByItself)
            OpenTreasureCasesAtOnce();
        else
            Result.SetFullScreenSkipActive(true);
    }

    /// <summary>
    /// The point looked up lies .35 above the figure's own position; without a figure or table it
    /// is zero.
    /// </summary>
    Vector2 SeenAt(TreasureCase treasure) =>
        treasure.Figure is { } figure && Table is { } table ? table.SeenAt(figure.LocalPosition + new Vector3(0, .35f, 0)) : default;

    void OpenTreasureCase(TreasureCase treasure)
    {
        if (!treasure.IsOpened)
            Run(ProcessOpenTreasure(treasure));
    }

    /// <summary>A tap beside the cases.</summary>
    public override void Skip()
    {
        if (_isOpeningAll)
            _isHurried = true;
        else
            OpenTreasureCasesAtOnce();
    }

    /// <summary>Opens whatever is still shut, one after another.</summary>
    public void OpenTreasureCasesAtOnce()
    {
        if (_isOpeningAll || NeededTreasureCasesCount < 1)
            return;
        _isOpeningAll = true;
        Run(OpenAll());
    }

    IEnumerator OpenAll()
    {
        // In automatic play this stops NextBattle's countdown, which would otherwise call NextStep
        // after about 2 s with cases still shut. When the player opens them, it stays false.
        Result.AnimationPlaying = Result.Next.IsGoingOnByItself;
        // With the touch areas gone, no case can be opened out of turn, and those already opened
        // are passed over below.
        foreach (var treasure in TreasureCases)
            treasure.Touch?.SetActive(false);
        foreach (var treasure in TreasureCases)
            if (!treasure.IsOpened)
                yield return ProcessOpenTreasure(treasure);
        Result.AnimationPlaying = false;
    }

    /// <summary>Lid, light, and then one find after another flies into the list. Before a good one everybody holds their breath.</summary>
    IEnumerator ProcessOpenTreasure(TreasureCase treasure)
    {
        // Set before the first wait, so that a second touch or OpenAll can't start the same case
        // again.
        treasure.IsOpened = true;
        treasure.Touch?.SetActive(false);
        if (!Result.Next.IsGoingOnByItself && (_isOpeningAll || TreasureCases.TrueForAll(static treasure => treasure.IsOpened)))
            TreasureHint.Text = "";
        if (treasure.HoldsFine && !_isHurried)
            yield return Table?.HoldBreath(treasure.Figure!, Tension);
        treasure.Figure!.GetBelow<Animator>()?.SetTrigger("Open");
        AudioManager.PlaySound(SoundABName.SoundFxUI, Opens, Loudness);
        yield return Wait.Seconds(Soon(Lid));
        Table?.LightUp(treasure.Figure, Result.Effects.OpenTemplate);
        yield return Wait.Seconds(Soon(Light));
        // The hurry is looked up anew at each step, so a tap midway also speeds up the remaining
        // finds. Two plain finds take .6 + .25 + 2 × .5 = 1.85 s, or 4 × .04 = .16 s when hurried
        // from the start.
        foreach (var (item, count) in treasure.Rewards)
        {
            if (TreasureCase.IsFine(item) && !_isHurried)
                yield return Wait.Seconds(Tension / 2);
            Fly(SeenAt(treasure));
            yield return Wait.Seconds(Soon(Flight));
            CreateTreasureRewards(item, count, _isHurried);
            if (TreasureCase.IsFine(item))
                Table?.Cheer();
        }
        // Cases touched in quick succession run at the same time, so the one that finishes last,
        // not the one opened last, brings the count to 0 and swaps skipping for going on.
        if (--NeededTreasureCasesCount > 0)
            yield break;
        TreasureHint.Text = Result.Next.WayOn;
        Result.SetFullScreenSkipActive(false);
        Result.SetFullScreenInputActive(true);
    }

    float Soon(float seconds) => _isHurried ? Hurried : seconds;

    /// <summary>A comet goes up from the case, along below the list, and into its newest cell.</summary>
    void Fly(Vector2 from)
    {
        if (Result.Effects.FlyTemplate is not { } template || _isHurried)
            return;
        var comet = template.Copy(Object, active: true);
        comet.Object.SetLayerBelow(Layers.UiEffect);
        (comet.Object.LocalPosition, comet.Object.LocalScale) = (new(from, 0), new(CometSize));
        // The list's local position is used as if it were in the page's own space, so the list
        // can't move under a shifted parent without this changing. With the list at X 0 and 1000
        // wide, the cell lies at 0 - 500 + 90 = -410.
        var list = TCRewardList.Object.LocalPosition;
        var cell = new Vector3(list.X - TCRewardList.Get<UIRect>()!.Width / 2 + 90, list.Y, 0);
        var way = list.Y - BelowList + Chance.Range(-14f, 14f);
        // The flight lasts as long as the caller's unhurried wait, so the new row is made just as
        // the comet arrives.
        comet.Object.FollowTo([new(from.X + Chance.Range(-30f, 30f), way - 60, 0), new((from.X + cell.X) / 2, way, 0), new(cell.X + 60, way + 10, 0), cell],
            Flight, local: true)
            .WithEase(Ease.InCubic).OnEnd(() => comet.Object.Destroy());
    }

    void CreateTreasureRewards(Entity_Item.Param item, int count, bool isSkip)
    {
        // An item limit of 0 picks TCRewardModel_0, any other TCRewardModel_1.
        var row = (item.limit == 0 ? TCRewardModel_0 : TCRewardModel_1).Copy(Object, active: true);
        row.Set(item, count);
        TCRewardList.AddReward(row.Get<UIRect>()!, isSkip);
        row.Appear();
        Result.Effects.Play(Efx.TCReward);
    }
}
