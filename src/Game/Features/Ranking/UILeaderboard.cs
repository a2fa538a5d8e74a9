/*
 * Shows the ranks of one attribute at a time, and the player's own rank beside them. Created
 * builds the titles and FirstActive the row pool; both must exist before SetData, which every tab
 * click reaches through OnTab. Opening happens in two steps: Open makes the canvas transparent and
 * asks for a blurred scene, and the arrival of that picture starts the fade.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The board on the towns' squares: who has most of each of the six attributes.</summary>
public sealed class UILeaderboard : UICanvasBase
{
    public const string ASSET_NAME = "UILeaderboard";
    public const int MAX_RANK = 115;

    const float FADE_TIME = 0.3f;
    /// <summary>
    /// Must stay above MAX_RANK, for UILeaderboardMyRankInfo tells by that comparison that the
    /// player is not listed.
    /// </summary>
    const int NotListed = 10000;                                    // the rank of whoever is on no board
    const int FirstAttribute = 120, NoTitle = 5026;                 // Message ids; the attribute's number is added

    List<LeaderboardData>? _data;
    Dictionary<AttributeType, List<Title>> _titles = [];
    ObjectPool<UILeaderboardRankInfo> _rankInfoPool = null!;

    [Authored] ScrollView _scrollRect = null!;
    [Authored] SceneObject _scrollContent = null!;
    [Authored] Label _attributeText = null!;
    [Authored] List<VelmoraToggle> _toggles = [];
    [Authored] UILeaderboardRankInfo _rankInfoModel = null!;
    [Authored] UIHintButton _hintBtn = null!;

    public UILeaderboardMyRankInfo MyRank = null!;

    /// <summary>By the number of the class, from 1.</summary>
    public List<Sprite> JobSprites = [];

    /// <summary>Behind the titles, from the first rank down.</summary>
    public List<Sprite> TitleSprites = [];

    public override bool IsPartOfScene => true;

    protected override void Created()
    {
        base.Created();
        _titles = Title.CreateTitleTable(TitleSprites);
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        _rankInfoPool = new(_rankInfoModel, _scrollContent);
        _data = PlayerData.instance.Leaderboard;
        SetData(AttributeType.Str);
        for (var i = 0; i < _toggles.Count; i++)
        {
            // Toggles have to stand in the order of AttributeType, which counts from 1. The
            // variable belongs to one pass of the loop, so each handler keeps its own type.
            var type = (AttributeType)(i + 1);
            _toggles[i].Clicked += () => OnTab(type);
        }
    }

    void OnTab(AttributeType type)
    {
        _attributeText.Text = Messages.Text(FirstAttribute + (int)type);
        SetData(type);
        _scrollRect.VerticalPosition = 1;
    }

    /// <summary>Shows the board of one attribute.</summary>
    public void SetData(AttributeType type)
    {
        // Released before the check, so an attribute without data leaves no rows of the previous
        // one.
        _rankInfoPool.ReleaseAll();
        if (_data is null || _data.Count < (int)type)
            return;
        var (ranks, titles) = (_data[(int)type - 1].data ?? [], _titles[type]);
        for (var i = 0; i < MAX_RANK; i++)
        {
            var row = _rankInfoPool.Get();
            // A row is shown as vacant when the list has ended, the job has no picture or the rank
            // is out of range. The title follows the entry's rank, not its place: with rank 5 in
            // the sixth place it is titles[4].
            if (i < ranks.Count && Job(ranks[i]) is { } job && ranks[i].rank is >= 1 and <= MAX_RANK)
                row.Set(ranks[i], job, titles[ranks[i].rank - 1]);
            else
                row.SetEmpty(i + 1, titles[i]);
        }
        SetMyRank(type, ranks, titles);
    }

    void SetMyRank(AttributeType type, List<LeaderboardUserData> ranks, List<Title> titles)
    {
        var player = PlayerData.instance;
        // The player is found by name. An entry with a rank outside the board is passed over, and
        // the row is then made from the player's own data.
        if (ranks.Find(entry => entry.name == player.Name) is { rank: >= 1 and <= MAX_RANK } listed)
        {
            MyRank.Set(listed, Job(listed), titles[listed.rank - 1]);
            return;
        }
        var own = new LeaderboardUserData
        {
            name = player.Name, job = (int)player.Knight.Job, level = player.Level, rank = NotListed, attributes = player.Stats,
            score = VelmoraFormula.AttributeScore(player.Stats.Of(type)),
        };
        MyRank.Set(own, Job(own), new Title(Messages.Text(NoTitle), DefaultTextColor.WhiteDisabled, null));
    }

    /// <summary>
    /// Null for a job without a picture. SetData then treats the rank as vacant, whereas SetMyRank
    /// still shows the player.
    /// </summary>
    Sprite? Job(LeaderboardUserData entry) => entry.job >= 1 && entry.job <= JobSprites.Count ? JobSprites[entry.job - 1] : null;

    protected override void OpenFor(SceneUI way) => Open();

    protected override void MakeRoom() => Close();

    public override void Open()
    {
        base.Open();
        // Stays invisible until OnUpdateBlurTexture runs StartOpen.
        uiCanvasGroup.Alpha = 0;
        BlurScene();
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Leaderboard_Updated, false);
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Leaderboard);
    }

    protected override void OnUpdateBlurTexture(Texture picture)
    {
        base.OnUpdateBlurTexture(picture);
        Run(StartOpen());
    }

    public override IEnumerator StartOpen()
    {
        // The routine ends at once and does not wait for the fade; the hint is checked when the
        // fade is complete.
        uiCanvasGroup.FadeTo(1, FADE_TIME).OnComplete(_hintBtn.CheckFirstTime);
        yield break;
    }

    public override void Close()
    {
        base.Close();
        SharpenScene();
    }
}
