using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// What a member answers, out of content/server/talk.json: to what was asked, or about what both have done, or in the way of its class and its own.
/// Nobody says the same thing twice within a day.
/// </summary>
static class SmallTalk
{
    /// <summary>What is answered when the player's text holds one of the words.</summary>
    sealed record Topic(List<string> words, List<string> answers);

    /// <summary>By the number of the class: answers to anything. "gift", "quest" and "close" are what both remember; {0} is the thing or the quest.</summary>
    sealed record Talk(List<Topic> topics, Dictionary<string, List<string>> classes, Dictionary<string, List<string>> memories);

    static readonly Talk Known = Authored.Read<Talk>("talk");

    public static string? Answer(Call call, CastKnight friend, Member member, string text)
    {
        return Known.topics.Where(topic => topic.words.Exists(word => text.Contains(word, StringComparison.OrdinalIgnoreCase)))
            .Select(topic => Say(call, member, topic.answers)).FirstOrDefault(static line => line is not null) ?? Remark(call, friend, member, friend.answers);
    }

    /// <summary>Something that needs no question. A knight's first answer does.</summary>
    public static string? Remark(Call call, CastKnight friend, Member member) => Remark(call, friend, member, friend.answers.Skip(1));

    static string? Remark(Call call, CastKnight friend, Member member, IEnumerable<string> own)
    {
        List<IEnumerable<string>> ways = [own, Known.classes[$"{(int)friend.job}"], Memories(call, member)];
        return ways.OrderBy(static _ => Random.Shared.Next()).Select(lines => Say(call, member, lines)).FirstOrDefault(static line => line is not null);
    }

    static IEnumerable<string> Memories(Call call, Member member)
    {
        if (call.Tables.Item.dicParam?.GetValueOrDefault(member.LastPresent) is { } item && call.Now - member.LastGift() < 3 * Seconds.Day)
            foreach (var line in Known.memories["gift"])
                yield return string.Format(line, item.name);
        if (call.Tables.Quest.dicParam?.GetValueOrDefault(call.Own<Progress>().Quests.LastOrDefault()) is { } quest)
            foreach (var line in Known.memories["quest"])
                yield return string.Format(line, quest.name);
        if (VelmoraTableUtility.GetFriendshipLevel(call.Tables.Parameter, member.Friendship) > 2)
            foreach (var line in Known.memories["close"])
                yield return line;
    }

    /// <summary>One of these that the member hasn't said today; none when there is none left.</summary>
    static string? Say(Call call, Member member, IEnumerable<string> lines)
    {
        foreach (var old in member.Spoken.Where(said => call.Now - said.Value >= Seconds.Day).Select(static said => said.Key).ToList())
            member.Spoken.Remove(old);
        var fresh = lines.Where(line => !member.Spoken.ContainsKey(line)).ToList();
        if (fresh.Count == 0)
            return null;
        var chosen = fresh[Random.Shared.Next(fresh.Count)];
        member.Spoken[chosen] = call.Now;
        member.Said++;
        return chosen;
    }
}
