using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// The lobby of the arena: where the player stands and who leads, and the team on its dais before a full house. Its panels make way for whatever opens over it.
/// </summary>
public sealed partial class UIPVP : UICanvasBase
{
    public const string ASSET_NAME = "ui_pvp", ArrivalName = "UIPVP";

    const string Emblems = "img_pvpzel/pack", None = "－", Nobody = "---";
    const float FADE_TIME = .3f;
    const int Lesson = 6;                                       // Guide id
    const int NeedsFive = 440;                                  // Message id

    public VelmoraTweenButton Btn_Team = null!, Btn_Zel = null!, Btn_Strategy = null!, Btn_Fight = null!, Btn_Leaderboard = null!;
    public VelmoraButton ReturnBtn = null!, ResetBtn = null!;
    public Label CoinText = null!, RankValueText = null!, RankPerText = null!, PointText = null!, TicketValueText = null!, CountText = null!;

    /// <summary>Those who lead the board, the first one first.</summary>
    public PVPLeaderObj[] LeaderObjs = [];
    public CanvasGroup TitlePanel = null!, LeadersPanel = null!, InfoPanel = null!;
    public PVPLeaderboard LeaderboardCanvas = null!;
    public PVPPointLevel PointLevelCanvas = null!;
    public PVPTeam TeamCanvas = null!;
    public UIHintButton HintBtn = null!;
    public TipButtonAdvanced TicketIcon = null!;
    public LoadSprite ZelImage = null!;

    /// <summary>Never seen: it holds the emblem as it is while it is pressed.</summary>
    public LoadSprite ZelPressed = null!;

    /// <summary>Shows the team, which stands on a stage of its own.</summary>
    public RawImage TeamPicture = null!;
    public ArenaPodium Podium = null!;

    ArenaPodium? _podium;

    /// <summary>None until the server has been asked.</summary>
    public static PVPData? PVPData => PlayerData.instance.PVPData;

    /// <summary>The share of the board that is not behind the player, in percent.</summary>
    public static float OrderPercentage => PVPData is { Total: > 0 } arena ? GeneralUtility.LimitFloat((float)arena.Order / arena.Total, 4) * 100 : 0;

    /// <summary>The same as players read it. Who has no rank yet stands nowhere, not before everybody.</summary>
    public static string PercentageText => PVPData is { Rank: > 0 } ? $"{OrderPercentage:G7}" : None;

    /// <summary>Who has no rank yet has the rewards and the steps of the first.</summary>
    public static Entity_PvpRank.Param Rank => VelmoraTable.PvpRank.Get(Math.Max(PVPData?.Rank ?? 0, 1))!;

    protected override void Created()
    {
        base.Created();
        Btn_Team.Clicked += OnBtnTeamClick;
        Btn_Zel.Clicked += OnBtnZelClick;
        Btn_Strategy.Clicked += OnBtnStrategyClick;
        Btn_Fight.Clicked += OnBtnFightClick;
        Btn_Leaderboard.Clicked += OnBtnLeaderboardClick;
        ResetBtn.Clicked += OnResetBtnClick;
        ReturnBtn.Clicked += OnReturnBtnClick;
        foreach (var panel in Panels)
            panel.SetActive(false);
    }

    /// <summary>Those that lie over the lobby.</summary>
    UICanvasBase[] Panels => [LeaderboardCanvas, PointLevelCanvas, TeamCanvas];

    public override IEnumerator StartOpen()
    {
        PromptCacheMgr.Instance.Set3DPrompt(false);
        Open();
        BlurScene();
        foreach (var panel in (ReadOnlySpan<CanvasGroup>)[TitlePanel, LeadersPanel, InfoPanel])
            panel.Alpha = 0;
        _podium = Podium.Copy(active: true);
        TeamPicture.Texture = _podium.Picture;
        TicketIcon.SetupBigIconBoard(VelmoraTable.Item.Get(Ticket)?.tip ?? "", new(-250, 0), ETipButtonType.ClickDisplay);

        yield return VelmoraMessageMgr.RefreshArena(isWaitedFor: true);
        if (PVPData is null)
        {
            OnReturnBtnClick();                                 // the player has been told
            yield break;
        }
        SetInfo();
        SetPanels(true);
        if (PlayerData.instance.GuideRecord.Contains(Lesson))
            HintBtn.CheckFirstTime();
    }

    /// <summary>The stands cover the scene, which only has to stand still.</summary>
    protected override void OnUpdateBlurTexture(Texture picture) { }

    /// <summary>Shows everything anew.</summary>
    public void SetInfo()
    {
        var (arena, player) = (PVPData!, PlayerData.instance);
        CoinText.Text = $"{player.ArenaPoint:N0}";
        TicketValueText.Text = $"{player.ListArenaTickets.FirstOrDefault()?.amount ?? 0}";
        foreach (var (place, badge) in LeaderObjs.Index())
            badge.Set(arena.Top50.ElementAtOrDefault(place) is { } leader ? (leader.name, $"{leader.score}") : (Nobody, Nobody));
        RankValueText.Text = arena.Order == 0 ? None : $"{arena.Order}";
        RankPerText.Text = $"{PercentageText}%";
        PointText.Text = arena.Score == 0 ? None : $"{arena.Score}";
        RefreshCountStuff();
        if (arena.Rank > 0)
        {
            ZelImage.LoadResource(Emblems, $"{Rank.icon}_a");
            ZelPressed.LoadResource(Emblems, $"{Rank.icon}_b", () => Btn_Zel.PressedSprite = ZelPressed.Image.Sprite);
        }
        _podium?.Show(arena.MemberList);
    }

    void SetPanels(bool active)
    {
        foreach (var panel in (ReadOnlySpan<CanvasGroup>)[TitlePanel, LeadersPanel, InfoPanel])
        {
            panel.Interactable = active;
            panel.FadeTo(active ? 1 : 0, FADE_TIME);
        }
    }

    void OnBtnTeamClick()
    {
        SetPanels(false);
        TeamCanvas.Set(() =>
        {
            _podium?.Show(PVPData!.MemberList);
            SetPanels(true);
        });
        TeamCanvas.Open();
    }

    void OnBtnZelClick()
    {
        SetPanels(false);
        PointLevelCanvas.Set(ZelImage.Image.Sprite, () => SetPanels(true));
        PointLevelCanvas.Open();
    }

    void OnBtnStrategyClick()
    {
        if (HasTeam())
            Run(PlanStrategy());
    }

    IEnumerator PlanStrategy()
    {
        UIStrategyBook? book = null;
        SetPanels(false);
        yield return Load<UIStrategyBook>(UIStrategyBook.ASSET_NAME, loaded =>
        {
            (book = loaded).Book = new PVPStrategy(PVPData!);
            book.Open();
        });
        yield return Wait.Until(() => book.IsGone());
        SetPanels(true);
    }

    void OnBtnLeaderboardClick()
    {
        LeaderboardCanvas.Set(PVPData!);
        LeaderboardCanvas.Open();
    }

    /// <summary>Says what is missing when the team isn't complete.</summary>
    bool HasTeam()
    {
        if (PVPData!.MemberList.Count == PVPTeam.Size)
            return true;
        VelmoraUIRoot.instance.ShowMsgBox(false, NeedsFive);
        return false;
    }

    public void OnReturnBtnClick() => VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: false, () => Run(StartCloseAndUnload()));

    public override void GoBack() => OnReturnBtnClick();

    public override bool StepBack()
    {
        if (Array.FindLast(Panels, static panel => panel.IsActive) is not { } open)
            return false;
        open.GoBack();
        return true;
    }

    public override IEnumerator StartClose()
    {
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: false);
        PromptCacheMgr.Instance.Set3DPrompt(true);
        Close();
        yield break;
    }

    protected override void Destroyed()
    {
        SharpenScene();
        _podium.Alive()?.Object.Destroy();
        base.Destroyed();
    }
}
