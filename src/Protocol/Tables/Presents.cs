namespace Velmora.Protocol;

/// <summary>How a friend answers a present.</summary>
public static partial class VelmoraTableUtility
{
    public const string LOGGER_TAG = "<b>VelmoraTableUtility</b>";

    /// <summary>The id of the Return row that fits; -1 when none does.</summary>
    /// <param name="levelAhead">The giver's level minus the friend's.</param>
    public static int GetReturnId(Entity_Item items, Entity_Return returns, int itemId, EJob friendJob, int levelAhead, bool isSameGender)
    {
        var group = items.Get(itemId)?.return_id ?? 0;
        if (group <= 0)
            return Refuse($"道具ID<b>[{itemId}]</b>在Item表中填的return_id<b>[{group}]</b>不符合規則，檢查是否資料填寫有誤。");

        var rows = returns.param.FindAll(row => row.group == group);
        if (rows.Count == 0)
            return Refuse($"Return表中找不到指定返還群組<b>[{group}]</b>的資料，檢查是否資料填寫有誤。");

        var type = rows[0].type_group switch
        {
            1 => TypeOf(friendJob),
            2 when levelAhead > 0 => ReturnType.LevelHigherThanTarget,
            2 when levelAhead < 0 => ReturnType.LevelLowerThanTarget,
            4 => isSameGender ? ReturnType.SameGender : ReturnType.NotSameGender,
            _ => ReturnType.None,
        };
        return rows.Find(row => row.type == (int)type)?.id
            ?? Refuse($"返還群組 <b>{group}</b> 內找不到返還類型 <b>{type}({(int)type})</b> 的資料，檢查返還表資料是否有缺漏。");
    }

    /// <summary>The numbers are those of the classes, but fighter and assassin stand the other way round.</summary>
    static ReturnType TypeOf(EJob job) => job switch
    {
        EJob.fighter => ReturnType.Fighter,
        EJob.assassin => ReturnType.Assassin,
        >= EJob.warrior and <= EJob.shaman => (ReturnType)job,
        _ => ReturnType.None,
    };

    static int Refuse(string reason)
    {
        ProtocolLog.Error($"{LOGGER_TAG} {reason}");
        return -1;
    }
}
