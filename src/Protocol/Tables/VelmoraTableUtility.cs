namespace Velmora.Protocol;

/// <summary>Questions to the tables that client and server both ask. Lists keep the order of the table and are new each time.</summary>
public static partial class VelmoraTableUtility
{
    /// <summary>After so many levels players wear things of the next star.</summary>
    public const int LevelsOfStar = 10;

    public const int HighestStar = 6;

    public static List<Entity_Quest.Param> GetByGroup(List<Entity_Quest.Param> param, int groupId) => param.FindAll(row => row.group == groupId);

    public static List<Entity_Quest.Param> GetQuestByGroup(Entity_Quest table, int group) => GetByGroup(table.param, group);

    public static List<Entity_DailyReward.Param> GetDailyRewardByGroup(Entity_DailyReward table, int group) => table.param.FindAll(row => row.group == group);

    public static List<Entity_Hero.Param> GetHeroByGroup(Entity_Hero table, int group) => table.param.FindAll(row => row.group_id == group);

    public static List<Entity_VelmoraWiki.Param> GetWikiByGroup(Entity_VelmoraWiki table, int group) => table.param.FindAll(row => row.type == group);

    /// <summary>The people of a scene, and those who are everywhere.</summary>
    public static List<Entity_Npc.Param> GetListBySceneName(Entity_Npc entity, string sceneName) =>
        entity.param.FindAll(row => row.scene_name.Length == 0 || row.scene_name == sceneName);

    public static List<Entity_Item.Param> GetByType(Entity_Item item, int id) => item.param.FindAll(row => row.type == id);

    public static Entity_Quest.Param? GetQuestByEnableScene(Entity_Quest table, int sceneId) => table.param.Find(row => row.enable_sence == sceneId);

    public static Entity_FullSet.Param? GetFullSet(Entity_FullSet entity, int itemId) => entity.param.Find(row => SlotsOf(row).Contains(itemId));

    /// <summary>The first set that is worn completely; a piece counts only in its own slot.</summary>
    public static Entity_FullSet.Param? GetFullSet(Entity_FullSet entity, EquipmentData data, Func<string, ItemData?> itemByUid) =>
        entity.param.Find(row => SlotsOf(row).Zip(data.GetList()).All(slot => CheckInEquipment(slot.First, slot.Second, itemByUid)));

    /// <summary>Whether a slot holds an item; every slot holds "none" (0).</summary>
    public static bool CheckInEquipment(int itemId, string? equipUid, Func<string, ItemData?> itemByUid) =>
        itemId == 0 || !string.IsNullOrEmpty(equipUid) && itemByUid(equipUid)?.item_id == itemId;

    /// <summary>How many beans each attribute of such a knight takes, in the order of their kinds.</summary>
    public static int[] GetMostBeans(Entity_Parameter table, Entity_Job.Param job) =>
    [
        .. new[] { job.atk, job.matk, job.constitution, job.mp, job.speed, job.dex }
            .Select(born => (int)MathF.Round((GetValue(table, "ATTRIBUTE_MAX") - born) * 100)),
    ];

    public static string GetMasterName(Entity_Modification table, int id) => table.param.Find(row => row.modification == id)?.name ?? "";

    public static int[] GetSceneIds(Entity_Quest.Param param) => [.. new[] { param.scene_id_01, param.scene_id_02, param.scene_id_03 }.Where(id => id != 0)];

    public static List<int> ItemList(Entity_Drop.Param param) => Positive(param.item_id_1, param.item_id_2, param.item_id_3, param.item_id_4, param.item_id_5,
        param.item_id_6, param.item_id_7, param.item_id_8, param.item_id_9, param.item_id_10);

    /// <summary>Which things suit players of that level.</summary>
    public static int GetStar(int level) => Math.Min(level / LevelsOfStar + 1, HighestStar);

    /// <summary>
    /// What can be found there by whoever has come to that level: monsters guard nothing that is plainer than the player's own things,
    /// and towers give no bookmarks to veterans, who have read all books.
    /// </summary>
    public static Entity_Drop.Param? GetDropFor(Entity_Drop table, int drop, int level)
    {
        const int monsters = 4000, ofStar = 10;            // three drops for each star
        const int firstBookmarks = 3012, lastBookmarks = 3013, forVeterans = 3050, veteran = 50;
        if (drop is >= firstBookmarks and <= lastBookmarks && level >= veteran)
            return table.Get(forVeterans);
        return table.Get(drop / 100 == monsters / 100 ? Math.Max(drop, monsters + GetStar(level) * ofStar + drop % ofStar) : drop);
    }

    public static List<int> GetAvailableItems(Entity_FullSet.Param param) => Positive(SlotsOf(param));

    public static List<int> GetKnowledgeList(Entity_Job.Param jobInfo) =>
    [
        jobInfo.knowledge_id_01, jobInfo.knowledge_id_02, jobInfo.knowledge_id_03, jobInfo.knowledge_id_04, jobInfo.knowledge_id_05, jobInfo.knowledge_id_06,
        jobInfo.knowledge_id_07, jobInfo.knowledge_id_08, jobInfo.knowledge_id_09, jobInfo.knowledge_id_10, jobInfo.knowledge_id_11, jobInfo.knowledge_id_12,
    ];

    public static List<int> GetMemberDialogIds(Entity_Job.Param param) =>
    [
        param.d_id_01, param.d_id_02, param.d_id_03, param.d_id_04, param.d_id_05,
        param.d_id_06, param.d_id_07, param.d_id_08, param.d_id_09, param.d_id_10,
    ];

    /// <summary>The stages of a chapter in their order, without empty places.</summary>
    public static List<int> GetQuestIds(Entity_MainStory.Param param) => Positive(param.quest_id_01, param.quest_id_02, param.quest_id_03, param.quest_id_04,
        param.quest_id_05, param.quest_id_06, param.quest_id_07, param.quest_id_08);

    public static int GetLastQuestId(Entity_MainStory.Param param) => GetQuestIds(param).LastOrDefault();

    /// <summary>What friendship of level 1 to 10 with a knight of this class grants; 0 for other levels.</summary>
    public static int GetBuffId(Entity_Job.Param jobInfo, int friendshipLevel) => friendshipLevel switch
    {
        1 => jobInfo.buff_id_01, 2 => jobInfo.buff_id_02, 3 => jobInfo.buff_id_03, 4 => jobInfo.buff_id_04, 5 => jobInfo.buff_id_05,
        6 => jobInfo.buff_id_06, 7 => jobInfo.buff_id_07, 8 => jobInfo.buff_id_08, 9 => jobInfo.buff_id_09, 10 => jobInfo.buff_id_10,
        _ => 0,
    };

    /// <summary>What a knowledge of level 1 to 6 grants; 0 for other levels.</summary>
    public static int GetBuffIdByLevel(Entity_Knowledge.Param param, int level) => level switch
    {
        1 => param.buff_id_01, 2 => param.buff_id_02, 3 => param.buff_id_03, 4 => param.buff_id_04, 5 => param.buff_id_05, 6 => param.buff_id_06,
        _ => 0,
    };

    /// <summary>What improving adds to a weapon's main ability.</summary>
    /// <param name="level">The row's place: 10 × star - 10 + improvement.</param>
    public static int GetImproveValue(Entity_Character table, int level, ItemType itemType) => (itemType, table.Get(level)) switch
    {
        (_, null) => 0,
        (ItemType.ONE_HANDED_WEAPONS, var row) => row.reinforce_flag1,
        (ItemType.SHIELD, var row) => row.reinforce_flag2,
        (ItemType.TWO_HANDED_PHYSICAL or ItemType.TWO_HANDED_MAGIC or ItemType.TWO_HANDED_LONGRANGE, var row) => row.reinforce_flag3,
        (ItemType.GUITAR or ItemType.FIST_CLAWS, var row) => row.reinforce_flag4,
        _ => 0,
    };

    public static ItemType GetItemType(Entity_Item.Param param) => (ItemType)param.type;

    public static bool IsWeapon(Entity_Item.Param param) => GetItemType(param) is >= ItemType.ONE_HANDED_WEAPONS and <= ItemType.FIST_CLAWS;

    public static bool IsEquipment(Entity_Item.Param param) => GetItemType(param) is >= ItemType.ONE_HANDED_WEAPONS and <= ItemType.TROPHY;

    /// <summary>
    /// What gear that monsters guard may turn out to be: a drop names the place where it is worn, its ten levels and the plainest quality.
    /// Other things are what they are.
    /// </summary>
    public static List<Entity_Item.Param> GetFinds(Entity_Item table, Entity_Item.Param drop) => !IsEquipment(drop) ? [drop]
        : table.param.FindAll(row => IsEquipment(row) && row.flag_0 == drop.flag_0 && row.level / 10 == drop.level / 10 && row.color >= drop.color);

    /// <summary>Whether such a knight may wear it. Neutrality and referee stand for anybody.</summary>
    public static bool CanWear(Entity_Item.Param param, EGender gender, EJob job)
    {
        var (code, group) = job switch
        {
            EJob.warrior or EJob.paladin or EJob.necromancer => ((int)job, 10001),
            EJob.ranger => ((int)job, 10002),
            EJob.fighter => (8, 10002),                     // items count these two the other way round
            EJob.assassin => (7, 10002),
            EJob.mage or EJob.bard or EJob.priest or EJob.shaman => ((int)job, 10003),
            _ => (0, 0),
        };
        return (code == 0 || param.job == 0 || param.job == code || param.job == group)
            && (gender, param.gender) is not ((EGender.Male, 2) or (EGender.Female, 1));
    }

    /// <summary>The model that stands for an item: of a pair the right one.</summary>
    public static string GetTexId(Entity_Item.Param param) =>
        param.flag_0 == 1 || GetItemType(param) == ItemType.FIST_CLAWS ? param.tex_id + "r" : param.tex_id;

    public static int ItemCount(IEnumerable<ItemData> itemDataList, int itemId) => itemDataList.Where(item => item.item_id == itemId).Sum(item => item.amount);

    public static float GetValue(Entity_Parameter table, string id) => table.Get(id)?.value ?? 0;

    public static int GetIntValue(Entity_Parameter table, string id) => (int)GetValue(table, id);

    public static int GetGivePresentLevelLimit(Entity_Parameter table) => GetIntValue(table, "GIVE_PRESENT_LEVEL_LIMIT");

    /// <summary>A message with its places filled in; empty when there is no such message, null without the table.</summary>
    public static string? GetString(Entity_Message? entity, int messageId, params object?[] args) =>
        entity is null ? null : string.Format(entity.Get(messageId)?.message ?? "", args);

    static int[] SlotsOf(Entity_FullSet.Param row) =>
        [row.item_id_0, row.item_id_1, row.item_id_2, row.item_id_3, row.item_id_4, row.item_id_5, row.item_id_6, row.item_id_7, row.item_id_8];

    static List<int> Positive(params IEnumerable<int> ids) => [.. ids.Where(id => id > 0)];
}
