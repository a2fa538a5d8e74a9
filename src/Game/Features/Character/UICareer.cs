/*
 * Fills lists of labels with the player's record whenever the page is enabled. It asks the server
 * first, and once the reply is there Set reads the values from PlayerData. Values and labels are
 * paired by position alone, so the labels of each list must stand in the order in which Set names
 * the values. Ids of quests are turned into names through the quest table, with a dash where there
 * is none.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the player has done so far, as the server has written it down.</summary>
public sealed class UICareer : CharacterPage
{
    const int Talk = 0, Board = 1, Story = 2, Island = 3, Tower = 5;    // types of quests
    const int Unranked = 8039;                                      // Message id
    const string None = "-";

    /// <summary>Loyalty, oasis, tree, lion, king, ululu.</summary>
    public List<Label> CountryPoints = [];

    /// <summary>Story, board, people in town.</summary>
    public List<Label> QuestCounts = [];

    /// <summary>The islands, then the three towers.</summary>
    public List<Label> Challenges = [];

    /// <summary>Wins, best score, best place.</summary>
    public List<Label> Pvps = [];

    /// <summary>Places on the boards of the six attributes.</summary>
    public List<Label> Attributes = [];

    /// <summary>Experience, money, free diamonds, diamonds, ululu.</summary>
    public List<Label> Coins = [];

    /// <summary>Of three colours, and legends.</summary>
    public List<Label> Weapons = [];

    protected override HintId Hint => HintId.Character_Career;

    protected override void Enabled()
    {
        base.Enabled();
        // The reply itself isn't read; its arrival is the sign to read RecordData.
        VelmoraMessageMgr.RequestGetRecord(new UGetRecord(), _ =>
        {
            if (!IsDestroyed)
                Set();
        });
    }

    public void Set()
    {
        var player = PlayerData.instance;
        var record = player.RecordData;
        Fill(CountryPoints, player.LoyaltyPoint, player.OasisPoint, player.TreePoint, player.LionPoint, player.KingPoint, player.UluluPoint);
        // Each finished round counts the whole story again: with 12 story quests, 2 rounds and 5
        // cleared since, it shows 5 + 2 * 12 = 29.
        Fill(QuestCounts, record.MainStory.score.Count + record.MainStory.round * OfType(Story).Count, Cleared(Board), Cleared(Talk));
        Fill(Pvps, record.WinCount, record.HighestScore, record.HighestOrder);
        Fill(Coins, player.Exp, record.CoinsCollection.money, record.CoinsCollection.diamondFree, record.CoinsCollection.diamond, record.CoinsCollection.ululu);
        Fill(Weapons, record.WeaposCollection.color_3, record.WeaposCollection.color_4, record.WeaposCollection.color_5, record.WeaposCollection.legend);

        var ranks = record.AttLeaderboard;
        // A rank below 1 is no place on the board and shows the table's message, or a dash if that
        // is missing.
        Fill(Attributes, new[] { ranks.Str, ranks.Int, ranks.Vit, ranks.Men, ranks.Spd, ranks.Dex }.Select(static rank => rank < 1
            ? VelmoraTable.Message.Get(Unranked)?.message ?? None : $"{rank}"));
        // Groups are sorted so that each tower keeps its label. One without a record falls back to
        // quest 0, which NameOf shows as a dash. The island goes in front, as the first label is
        // its own.
        var towers = OfType(Tower).Select(static quest => quest.group).Distinct().Order()
            .Select(group => NameOf(record.Challenge.GetValueOrDefault(group)?.quest ?? 0));
        Fill(Challenges, towers.Prepend(IslandOf(record.IslandAnchor)));
    }

    static void Fill(List<Label> texts, params int[] values) => Fill(texts, values.Select(static value => $"{value}"));

    static void Fill(List<Label> texts, IEnumerable<string> values)
    {
        // Zip ends with the shorter side: surplus labels keep their text and surplus values are
        // dropped.
        foreach (var (text, value) in texts.Zip(values))
            text.Text = value;
    }

    static List<Entity_Quest.Param> OfType(int type) => VelmoraTable.Quest.param.FindAll(quest => quest.type == type && quest.id != 0);

    /// <summary>
    /// An id that the table doesn't know gives null, which equals no type, so it isn't counted.
    /// </summary>
    static int Cleared(int type) => PlayerData.instance.RecordData.QuestList.Count(id => VelmoraTable.Quest.Get(id)?.type == type);

    static string NameOf(int quest) => quest < 1 ? None : VelmoraTable.Quest.Get(quest)?.name ?? None;

    /// <summary>
    /// The number is the quest's position among the island rows in table order, counted from 1: the
    /// third row shows (B3).
    /// </summary>
    static string IslandOf(int quest) => quest < 1 ? None : $"{NameOf(quest)}(B{OfType(Island).FindIndex(row => row.id == quest) + 1})";
}
