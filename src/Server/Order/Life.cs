/*
 * Catches up on the time since the last look instead of running in the background. GoOn walks
 * through the members: invited knights decide after five minutes, and friends get a Visit that
 * pays for the full hours passed. Visit stores experience in the player's vault and may leave a
 * present, a chat message or a comment on a skill. Afterwards a stranger may ask to join, at most
 * once per game day. Changes stay in the parts of call.Own until the request is saved.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the other knights did since the player last looked: they make up their minds, write, bring presents and train for the player.</summary>
static class Life
{
    const int TimeToDecide = 5 * Seconds.Minute, MostHours = 8, MostInVault = 99_999, MostPresents = 3, MostInvitations = 3;

    /// <summary>The drop with small presents.</summary>
    const int Present = 3016;

    public static void GoOn(Call call)
    {
        var order = call.Own<Order>();
        // Members must not be added inside this loop, as that breaks the enumeration; Decide
        // changes just the member's fields.
        foreach (var (id, member) in order.Members)
            if (Cast.Find(id) is { } knight)
            {
                if (member.Status == FriendStatus.ONE_WAY_FRIEND_INVITE && call.Now - member.Since >= TimeToDecide)
                    Decide(order, knight, member);
                // Not an else: a knight who has just accepted is visited in the same pass, which
                // starts its clock if Seen is still 0.
                if (member.Status == FriendStatus.TWO_WAY_FRIEND)
                    Visit(call, knight, member);
            }

        if (!call.IsToday(order.LastInvitation) && order.Invitations.Count < MostInvitations && !order.IsFull(call)
            && call.Own<Progress>().Quests.Count >= Order.QuestsToBeKnown)
        {
            // Set before the search, so the day counts as used even if no stranger is left.
            order.LastInvitation = call.Day;
            var strangers = Cast.All.Where(knight => !order.Members.ContainsKey(knight.id) && !order.Invitations.Contains(knight.id)).ToList();
            if (strangers.Count > 0)
                order.Invitations.Add(strangers[Random.Shared.Next(strangers.Count)].id);
        }
    }

    /// <summary>Where there is a whole party already, the strongest want to be asked twice.</summary>
    static void Decide(Order order, CastKnight knight, Member member)
    {
        const int proud = 3;                                        // levels ahead
        // The count includes the knight who is deciding, as invited knights are in Members
        // already. HasDeclined limits this to one refusal; after a new invitation the knight
        // accepts.
        if (knight.ahead >= proud && order.Members.Count >= ArenaTeam.Size && !member.HasDeclined)
            (member.Status, member.HasDeclined) = (FriendStatus.ONE_WAY_FRIEND_REJECT, true);
        else
            (member.Status, member.Change) = (FriendStatus.TWO_WAY_FRIEND, Member.Joined);
    }

    /// <summary>Every full hour a member stores a little experience, and now and then it thinks of more.</summary>
    static void Visit(Call call, CastKnight knight, Member member)
    {
        member.Seen = member.Seen == 0 ? call.Now : member.Seen;
        var hours = (call.Now - member.Seen) / Seconds.Hour;
        if (hours < 1)
            return;

        // Moves on by full hours, so the remainder counts next time. This comes before the cap:
        // after 10 h 20 min, Seen moves 10 hours, 20 minutes remain and 8 hours are paid, at level
        // 20 that is 8 * 22 = 176 experience.
        member.Seen += hours * Seconds.Hour;
        hours = Math.Min(hours, MostHours);
        Store(call, knight, hours * (2 + call.Own<Knight>().Level(call.Tables)));
        // The chance is hours in 48, so 8 hours give one in six. The draw comes last, and a result
        // of 0 or less means no present.
        if (Random.Shared.Next(2 * 24) < hours && member.WaitingPresents(call.Now).Count < MostPresents && call.Draw(Present) is var item and > 0)
        {
            if (member.Presents.Count >= 2 * MostPresents)
                member.Presents.RemoveAt(0);                        // it ran out long ago
            // The uid is unique because a knight leaves at most one present per visit, and visits
            // that get this far are at least a second apart.
            member.Presents.Add(new DeadlineItemData
            {
                uid = $"{knight.id}at{call.Now}", item_id = item, amount = 1, obtainTime = call.Now, deadline = call.Now + Member.PresentLasts,
            });
        }
        // The chance is hours in 24, so 8 hours give one in three, and only while no message is
        // waiting.
        if (Random.Shared.Next(24) < hours && member.Chat.Count == 0 && SmallTalk.Remark(call, knight, member) is { } remark)
            member.Write(call, knight, remark, Sleep.AwakeFrom(knight, call));
        if (Random.Shared.Next(24) < hours)
            Comment(call, knight, Person.Get(call, call.Account.UserId));
    }

    /// <summary>A knight cheers for a skill of another.</summary>
    public static void Comment(Call call, CastKnight author, Person about)
    {
        // Skills at level 0 are not learned yet and get no comment. Nobody cheers for itself, and
        // a knight without a "win" line stays silent.
        var known = about.Skills.Values.Where(skill => skill.level > 0).ToList();
        if (author.id != about.UserId && known.Count > 0 && author.lines.TryGetValue("win", out var cheer))
            about.Comments.Add(call.Tables, known[Random.Shared.Next(known.Count)].id, new BulletData
            {
                friend_user_id = author.id, friend_user_name = author.name, content = cheer, color = Random.Shared.Next(7), time = call.Now,
            });
    }

    static void Store(Call call, CastKnight knight, int exp)
    {
        var vault = call.Own<Knight>().Vault;
        // The limit is for the vault as a whole, not for each knight: with 99,900 stored, 99 of
        // 176 still go in. A full vault leaves 0 and ends here.
        exp = Math.Min(exp, MostInVault - vault.Sum(store => store.exp));
        if (exp <= 0)
            return;
        // Each knight has one entry, which is created on its first deposit and grows from then on.
        if (vault.Find(store => store.user_id == knight.id) is not { } own)
            vault.Add(own = new StoreExp { user_id = knight.id, name = knight.name });
        own.exp += exp;
    }
}
