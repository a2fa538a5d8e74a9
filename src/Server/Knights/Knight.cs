using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's own knight.</summary>
public sealed class Knight
{
    public static readonly string[] Attributes = ["str", "int", "vit", "men", "spd", "dex"];

    public string Name = "";
    public EJob Job;
    public int Exp;
    public KnightData Look = new();

    /// <summary>What was planted, 0.01 a stone, by the names of <see cref="Attributes"/>.</summary>
    public Dictionary<string, float> Planted = Attributes.ToDictionary(name => name, _ => 0f);

    /// <summary>By slot, "skill_01" to "skill_08". A skill of level 0 has yet to be learnt.</summary>
    public Dictionary<string, SkillData> Skills = [];

    /// <summary>"knowledge_01" to "knowledge_12".</summary>
    public Dictionary<string, KnowledgeData> Knowledge = [];
    public BattleData Battle = new();
    public PoseDialogData Lines = new();
    public EquipmentData Equipment = new();

    /// <summary>The suit that is worn, if any.</summary>
    public List<int> Suit = [];
    public List<int> Closet = [];
    public DisplayData Display = new() { equipment_head = 1, fashion_head = 1, fashion_all = 1 };

    /// <summary>What friends wrote.</summary>
    public Comments Comments = [];

    /// <summary>What members stored for the player.</summary>
    public List<StoreExp> Vault = [];

    /// <summary>Lessons that are over.</summary>
    public List<int> Guides = [];

    public int Level(Tables tables) => VelmoraFormula.ExpToLevel(tables.Character, Exp);
}
