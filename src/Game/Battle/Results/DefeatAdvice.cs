using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What would help most next time, after a quest was lost.</summary>
static class DefeatAdvice
{
    /// <param name="isAuto">It was lost on automatic.</param>
    public static string For(Entity_Quest.Param quest, IReadOnlyList<Fighter> party, bool isAuto)
    {
        var (player, atHome) = (PlayerData.instance, PlayerData.instance.FriendData.FindAll(friend => !party.Any(knight => knight.Uid == friend.user_id)));
        if (quest.id == BattleStart.FirstQuest)
            return "";
        if (party.Count < RoleSelectionUI.MaxParty && atHome.Count > 0)
            return "隊伍還有空位。出戰前，多選幾位朋友。";
        if (isAuto && party.All(static knight => knight.Strategy.All(static skill => skill == 0)))
            return "自動戰鬥只會普通攻擊。想用的招式，寫進戰鬥選單裡的策略書。";
        if (!party.Any(static knight => Heals(knight.JOB)) && atHome.Find(static friend => Heals(friend.job)) is { } healer)
            return $"隊伍裡沒有人會治療。下次帶{healer.name}一起去。";
        if (isAuto)
            return "自動戰鬥只照策略書出招。關掉「自動」，自己選招式和對手，勝算大得多。";
        if (player.RecordData.HeroList is { Count: > 0 } heroes && heroes.Values.All(static hero => hero.join_battle == 0))
            return "參謀席還空著。到城堡的圓桌，請一位英雄一起上場。";
        if (quest.lv > player.Level)
            return $"這一關適合 {quest.lv} 級，你現在 {player.Level} 級。先到鐵匠鋪強化武器。";
        return "到城堡的鐵匠鋪強化武器，會輕鬆一點。";
    }

    static bool Heals(EJob job) => job is EJob.priest or EJob.bard or EJob.shaman;
}
