using System.Text;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What opens as the player gets on.</summary>
public enum ProgressLockType
{
    None = 0,
    ChivalryGate = 100, LoungeBarGate, Hero,
    ChallengeBtn = 200, PvpBtn, IslandBtn, RaidBtn,
    QuestBoard = 300, Assignment, Gift,
    Knowledge = 400, Attribute,
    Craft = 500, Remodel,
}

/// <summary>
/// Which quest opens which part of the game; gifts open with a level. The built-in asset "ProgressLockIds.gates" may set others than these.
/// </summary>
public sealed class ProgressLock
{
    const string AssetName = "ProgressLockIds";

    static readonly PerGame<ProgressLock> Known = new(static () => Bundle.Find(Bundle.BuiltIn)?.Load<ProgressLock>(AssetName) ?? new());

    static ProgressLock() =>
        AssetKinds.Add(".gates", static file => Json.Read<ProgressLock>(Encoding.UTF8.GetString(file.Bytes)) ?? new(), static gates => gates);

    public int ChivalryGate = 2012, LoungeBarGate = 2021, ChallengeBtn = 2056, PvpBtn = 2068, IslandBtn = 2138, RaidBtn = 2607, Assignment = 2536, Hero = 2036,
        QuestBoard = 2033, Knowledge = 2054, Attribute = 2046, Craft = 2156, Remodel = 2456;

    /// <summary>A level.</summary>
    public int Gift = 10;

    Dictionary<ProgressLockType, int>? _ids;

    public static ProgressLock instance => Known.Value;

    /// <summary>The quest that opens each part.</summary>
    public Dictionary<ProgressLockType, int> Ids => _ids ??= new()
    {
        [ProgressLockType.ChivalryGate] = ChivalryGate,
        [ProgressLockType.LoungeBarGate] = LoungeBarGate,
        [ProgressLockType.Hero] = Hero,
        [ProgressLockType.ChallengeBtn] = ChallengeBtn,
        [ProgressLockType.PvpBtn] = PvpBtn,
        [ProgressLockType.IslandBtn] = IslandBtn,
        [ProgressLockType.RaidBtn] = RaidBtn,
        [ProgressLockType.QuestBoard] = QuestBoard,
        [ProgressLockType.Assignment] = Assignment,
        [ProgressLockType.Knowledge] = Knowledge,
        [ProgressLockType.Attribute] = Attribute,
        [ProgressLockType.Craft] = Craft,
        [ProgressLockType.Remodel] = Remodel,
    };

    /// <summary>What it doesn't know is open.</summary>
    public static bool IsOpen(ProgressLockType type) =>
        type == ProgressLockType.Gift ? PlayerData.instance.Level >= instance.Gift
        : !instance.Ids.TryGetValue(type, out var quest) || PlayerData.instance.RecordData.QuestList.Contains(quest);

    /// <summary>The quest that opens it.</summary>
    public static int QuestOf(ProgressLockType type) => instance.Ids[type];
}
