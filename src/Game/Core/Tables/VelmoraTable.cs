using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// The tables by name. All but <see cref="ForbiddenWord"/> are loaded before the first screen opens, so nobody has to ask whether one is there:
/// one that is read too early is none, with an error in the log.
/// </summary>
public static class VelmoraTable
{
    public static Entity_Ai Ai => Get<Entity_Ai>(Entity_Ai.ASSET_NAME);
    public static Entity_Alliance Alliance => Get<Entity_Alliance>(Entity_Alliance.ASSET_NAME);
    public static Entity_Assignment Assignment => Get<Entity_Assignment>(Entity_Assignment.ASSET_NAME);
    public static Entity_Buff Buff => Get<Entity_Buff>(Entity_Buff.ASSET_NAME);
    public static Entity_Character Character => Get<Entity_Character>(Entity_Character.ASSET_NAME);
    public static Entity_Crafting Crafting => Get<Entity_Crafting>(Entity_Crafting.ASSET_NAME);
    public static Entity_DailyReward DailyReward => Get<Entity_DailyReward>(Entity_DailyReward.ASSET_NAME);
    public static Entity_Dialog Dialog => Get<Entity_Dialog>(Entity_Dialog.ASSET_NAME);
    public static Entity_Drop Drop => Get<Entity_Drop>(Entity_Drop.ASSET_NAME);
    public static Entity_Fashion Fashion => Get<Entity_Fashion>(Entity_Fashion.ASSET_NAME);
    public static Entity_ForbiddenWord ForbiddenWord => Get<Entity_ForbiddenWord>(Entity_ForbiddenWord.ASSET_NAME);
    public static Entity_FullSet FullSet => Get<Entity_FullSet>(Entity_FullSet.ASSET_NAME);
    public static Entity_Guide Guide => Get<Entity_Guide>(Entity_Guide.ASSET_NAME);
    public static Entity_Hero Hero => Get<Entity_Hero>(Entity_Hero.ASSET_NAME);
    public static Entity_Item Item => Get<Entity_Item>(Entity_Item.ASSET_NAME);
    public static Entity_Job Job => Get<Entity_Job>(Entity_Job.ASSET_NAME);
    public static Entity_Knowledge Knowledge => Get<Entity_Knowledge>(Entity_Knowledge.ASSET_NAME);
    public static Entity_MainStory MainStory => Get<Entity_MainStory>(Entity_MainStory.ASSET_NAME);
    public static Entity_Message Message => Get<Entity_Message>(Entity_Message.ASSET_NAME);
    public static Entity_Modification Modification => Get<Entity_Modification>(Entity_Modification.ASSET_NAME);
    public static Entity_Monster Monster => Get<Entity_Monster>(Entity_Monster.ASSET_NAME);
    public static Entity_Npc Npc => Get<Entity_Npc>(Entity_Npc.ASSET_NAME);
    public static Entity_Parameter Parameter => Get<Entity_Parameter>(Entity_Parameter.ASSET_NAME);
    public static Entity_PoseDialog PoseDialog => Get<Entity_PoseDialog>(Entity_PoseDialog.ASSET_NAME);
    public static Entity_PvpRank PvpRank => Get<Entity_PvpRank>(Entity_PvpRank.ASSET_NAME);
    public static Entity_Quest Quest => Get<Entity_Quest>(Entity_Quest.ASSET_NAME);
    public static Entity_Return Return => Get<Entity_Return>(Entity_Return.ASSET_NAME);
    public static Entity_Scene Scene => Get<Entity_Scene>(Entity_Scene.ASSET_NAME);
    public static Entity_Shop Shop => Get<Entity_Shop>(Entity_Shop.ASSET_NAME);
    public static Entity_Skill Skill => Get<Entity_Skill>(Entity_Skill.ASSET_NAME);
    public static Entity_VelmoraWiki Wiki => Get<Entity_VelmoraWiki>(Entity_VelmoraWiki.ASSET_NAME);
    public static Entity_Vip Vip => Get<Entity_Vip>(Entity_Vip.ASSET_NAME);

    static T Get<T>(string tableName) where T : DataTable
    {
        var table = TableManager.instance.GetTable<T>(tableName);
        if (table is null)
            Log.Error($"<b>TableManager</b> {typeof(T).Name}未載入。");
        return table!;
    }
}
