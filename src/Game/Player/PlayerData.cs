using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// All that is known of the signed-in player: screens, scenes and battles read it here, replies write into it, and its setters tell
/// everybody. There is one for the whole run; signing in fills it anew, so whoever holds it may keep it.
/// </summary>
public sealed partial class PlayerData
{
    public const int MAX_FRIENDDATA_COUNT = 24, MAX_LISTITEMDATA_COUNT = 200, MAX_EQUIPMENT_COUNT = 9;
    const int FullExpTank = 99999;

    static readonly PerGame<PlayerData> Known = new(static () => new());

    string _uid = "";
    int _level, _exp;
    List<StoreExp> _expTank = [];
    EquipmentData _equipmentData = new();

    public static PlayerData instance => Known.Value;

    public string Name { get; set; } = "";

    /// <summary>Tells the player's own records from those of members. Another account's leaves nothing of the last one.</summary>
    public string Uid
    {
        get => _uid;
        set
        {
            if (_uid.Length > 0 && _uid != value)
                ForgetAccount();
            _uid = value;
        }
    }

    /// <summary>The id that players see.</summary>
    public string Uiid { get; set; } = "";
    public BindData AccountBindData { get; set; } = new();

    public KnightData Knight { get; set; } = new();
    public DisplayData Display { get; set; } = new();

    /// <summary>Ids of suits, owned and worn.</summary>
    public List<int> Fashion_Closet { get; set; } = [];
    public List<int> Fashion_Dressed { get; set; } = [];

    public int AbyssLevel { get; set; }

    /// <summary>The knight grows stronger with it.</summary>
    public int Level
    {
        get => _level;
        set
        {
            Stats.LevelSet(VelmoraTable.Character, value);
            EventManager.Send(EventID.PlayerDataLevel, _level = value);
        }
    }

    /// <summary>All of it, not only what counts towards the next level.</summary>
    public int Exp
    {
        get => _exp;
        set => EventManager.Send(EventID.PlayerDataExp, _exp = value);
    }

    public int MaxLevel => VelmoraTable.Character.param.Count - 1;

    /// <summary>The experience that friends have gathered for the player.</summary>
    public List<StoreExp> ExpTank
    {
        get => _expTank;
        set
        {
            _expTank = value;
            EventManager.Send(EventID.SetExpVaultHint, ExpTankSum > 0);
            EventManager.Send(EventID.SetExpVaultFullHint, IsExpTankFull);
        }
    }

    public int ExpTankSum => (int)Math.Min(int.MaxValue, _expTank.Sum(store => (long)store.exp));
    public bool IsExpTankFull => ExpTankSum >= FullExpTank;

    public Stats Stats { get; set; } = new();

    /// <summary>The eight slots.</summary>
    public List<SkillData?> Skills { get; set; } = [];
    public List<KnowledgeData?> Knowledges { get; set; } = [];
    public BattleData BattleData { get; set; } = new();

    /// <summary>What friends have written about skills, by skill id.</summary>
    public Dictionary<string, List<BulletData>> Danmaku { get; set; } = [];

    public PoseDialogData PoseDialog { get; set; } = new();

    /// <summary>What the knight says; none before the player's data is here.</summary>
    public Dialog? Dialog { get; set; }

    public int PoseUse => PoseDialog.Dialogs.Open?.Id ?? 0;

    /// <summary>What the knight has learnt, and what its VIP level allows.</summary>
    public IEnumerable<int> PoseHave =>
        PoseDialog.PoseHave.Union(VelmoraTable.Vip.param.Where(row => row.id <= VipLevel).Select(static row => row.posedialog_id));

    public EquipmentData EquipmentData
    {
        get => _equipmentData;
        set
        {
            _equipmentData = value;
            EventManager.Send(EventID.PlayerDataEquipmentData, this);
        }
    }

    public KnightData KnightWithEquipment => Dress(Knight, EquipmentData);

    /// <summary>The same look, with the pieces that it wears. Members wear the player's things, too.</summary>
    internal KnightData Dress(KnightData knight, EquipmentData? equipment)
    {
        return knight with { HairItemId = Worn(equipment?.equipment_5), BodyItemId = Worn(equipment?.equipment_6) };

        int Worn(string? uid) => string.IsNullOrEmpty(uid) ? 0 : GetItemByUid(uid)?.item_id ?? 0;
    }

    public SkillData? GetSkillById(int id) => Skills.Find(skill => skill?.id == id);

    /// <summary>Takes new lines or skills into what the knight says.</summary>
    internal void Speak(PoseDialogData lines)
    {
        PoseDialog = lines;
        Dialog = new Dialog(lines, Skills, PoseUse);
    }

    public override string ToString() =>
        $"Name: {Name}\nUid: {Uid}\nGender: {Knight.Gender}\nJob: {Knight.Job}\nLevel: {Level}\nAbyssLevel: {AbyssLevel}\nExp: {Exp}\nMoney: {Money}\n"
        + $"Diamond: {Diamond}\nTopaz: {Topaz}\nDragonPoint: {DragonPoint}\nArenaPoint: {ArenaPoint}\nUlulu: {Ululu}\nZelPoint: {ZelPoint}\n"
        + $"HairStyle: {Knight.HairStyle}\nStats: {Stats}";
}
