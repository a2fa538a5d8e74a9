/*
 * Picks one piece of advice for a lost quest by going through checks in a fixed order, where the
 * first that applies wins. ShowDefeat puts the text under the word; the first quest gets none.
 */
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What would help most next time, after a quest was lost.</summary>
static class DefeatAdvice
{
    /// <summary>Message ids.</summary>
    const int BringMore = 30111, PlanSkills = 30112, BringHealer = 30113, PlayYourself = 30114, InviteAdviser = 30115, IsForLevel = 30116,
        ImproveWeapons = 30117;

    /// <param name="isAuto">It was lost on automatic.</param>
    public static string For(Entity_Quest.Param quest, IReadOnlyList<Fighter> party, bool isAuto)
    {
        var (player, atHome) = (PlayerData.instance, PlayerData.instance.FriendData.FindAll(friend => !party.Any(knight => knight.Uid == friend.user_id)));
        if (quest.id == BattleStart.FirstQuest)
            return "";
        if (party.Count < RoleSelectionUI.MaxParty && atHome.Count > 0)
            return Messages.Text(BringMore);
        // One such knight is enough. All is also true for an empty list, so a knight without any
        // skills counts too.
        if (isAuto && party.Any(static knight => knight.Strategy.All(static skill => skill == 0)))
            return Messages.Text(PlanSkills);
        // Only said if a friend outside the party can heal; the first one found is named.
        if (!party.Any(static knight => Heals(knight.JOB)) && atHome.Find(static friend => Heals(friend.job)) is { } healer)
            return Messages.Text(BringHealer, healer.name);
        if (isAuto)
            return Messages.Text(PlayYourself);
        // Reached only by those who played themselves. Without any heroes this is passed over.
        if (player.RecordData.HeroList is { Count: > 0 } heroes && heroes.Values.All(static hero => hero.join_battle == 0))
            return Messages.Text(InviteAdviser);
        if (quest.lv > player.Level)
            return Messages.Text(IsForLevel, quest.lv, player.Level);
        return Messages.Text(ImproveWeapons);
    }

    static bool Heals(EJob job) => job is EJob.priest or EJob.bard or EJob.shaman or EJob.paladin;
}
