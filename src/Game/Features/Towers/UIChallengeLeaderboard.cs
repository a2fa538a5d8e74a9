/*
 * Lists the ranks of one tower, with the player's own row apart from the list. Set only stores the
 * group and the ranks, and Enabled draws them, so Set has to come before Open. The rows come from
 * a pool and are filled by the same Show as the player's row.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Who has come how far in a tower, and the player.</summary>
public sealed class UIChallengeLeaderboard : UIBlurCanvasBase
{
    const int Heading = 6302;                                   // Message id
    /// <summary>
    /// Lies above the LastRank of UIChallengeLeaderboardRankInfo, which makes that row show a text
    /// in place of a number.
    /// </summary>
    const int NotListed = 100_000;                              // the rank of whoever is on no board

    int _groupId;
    List<LeaderboardUserData> _userData = [];
    ObjectPool<UIChallengeLeaderboardRankInfo> _rankInfoPool = null!;

    [Authored] Label _title = null!, _tower = null!;
    [Authored] UIChallengeLeaderboardRankInfo _rankInfoModel = null!, _uiMyRank = null!;
    [Authored] SceneObject _listTrans = null!;

    /// <summary>By the number of the class, from 1.</summary>
    [Authored] List<Sprite> _jobSprites = [];

    protected override void Created()
    {
        base.Created();
        _rankInfoPool = new(_rankInfoModel, _listTrans);
    }

    public void Set(int groupId, List<LeaderboardUserData> userData) => (_groupId, _userData) = (groupId, userData);

    protected override void Enabled()
    {
        base.Enabled();
        // Hands back the rows of the last opening; without this they would stay in the list beside
        // the new ones.
        _rankInfoPool.ReleaseAll();
        (_title.Text, _tower.Text) = (Messages.Text(Heading), TowerQuests.Of(_groupId)[0].name);
        foreach (var rank in _userData)
            Show(_rankInfoPool.Get(), rank);
        // The player is recognised by name. If the board has no such name, Own builds a row from
        // local data.
        Show(_uiMyRank, _userData.Find(static rank => rank.name == PlayerData.instance.Name) ?? Own());
    }

    /// <summary>
    /// Job 1 takes the sprite at index 0. A job outside the list, such as 0, gives no sprite and
    /// doesn't throw.
    /// </summary>
    void Show(UIChallengeLeaderboardRankInfo row, LeaderboardUserData rank) =>
        row.Set(rank, _jobSprites.ElementAtOrDefault(rank.job - 1), $"{GetProgress(rank.quest)}/{TowerQuests.Of(_groupId).Count}");

    public int GetProgress(int questId) => TowerQuests.PlaceOf(_groupId, questId);

    /// <summary>The player, who is on no board.</summary>
    LeaderboardUserData Own()
    {
        // Without a record the quest is 0. A quest id that isn't found in the tower has place 0,
        // so the row then reads 0 out of the number of quests.
        var (player, record) = (PlayerData.instance, TowerQuests.Record(_groupId));
        return new()
        {
            rank = NotListed, name = player.Name, level = player.Level, job = (int)player.Knight.Job, attributes = player.Stats,
            quest = record?.quest ?? 0, score = (int)(record?.score ?? 0),
        };
    }

    public void OnClose() => Run(StartClose());
}
