using System.Collections;
using System.Reflection;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>All that the client knows of the player, a line for each thing.</summary>
static class WhatIsKnown
{
    /// <summary>What other knights do meanwhile, what is asked for when it is shown, and what belongs to this run of the game.</summary>
    static readonly HashSet<string> Elsewhere =
    [
        nameof(PlayerData.InvitationData), nameof(PlayerData.RecommendData), nameof(PlayerData.TeamQuest), nameof(FriendData.last_login),
        nameof(PlayerData.PVPData), nameof(PlayerData.Leaderboard), nameof(PlayerData.ChallengeLeaderboard), nameof(PlayerData.ChallengeLeaderboardUpdateTime),
        nameof(PlayerData.ListAdvertiseData), nameof(RecordData.AttLeaderboard), nameof(RecordData.CoinsCollection), nameof(RecordData.WeaposCollection),
        nameof(RecordData.WinCount), nameof(RecordData.HighestScore), nameof(RecordData.HighestOrder),
        nameof(ItemData.isNew), nameof(FriendData.change),
    ];

    /// <summary>Whoever leaves and signs in anew finds everything as it was.</summary>
    public static void Outlasts(Action signInAnew)
    {
        var known = Lines();
        signInAnew();
        var kept = Lines();
        Assert.Equal(string.Join('\n', kept.Except(known)), string.Join('\n', known.Except(kept)));      // both empty
    }

    static List<string> Lines() => [.. Parts(PlayerData.instance).SelectMany(static part => Lines(part.Name, part.Value))];

    /// <summary>The order within a list does not count.</summary>
    static IEnumerable<string> Lines(string name, object? value) => value switch
    {
        RecordData => Parts(value).SelectMany(static part => Lines(part.Name, part.Value)),
        IDictionary => Parts(value).Select(part => Line($"{name} {part.Name}", part.Value)),
        IEnumerable list and not string => list.Cast<object?>().Select(entry => Line(name, entry)),
        _ => [Line(name, value)],
    };

    /// <summary>What is missing, empty or 0 is all the same.</summary>
    static string Line(string name, object? value) => Text(value) is { Length: > 0 } text ? $"{name}: {text}" : "";

    static string Text(object? value) => value switch
    {
        null or 0 or 0f or false or "[]" or Delegate => "",
        float number => $"{number:G5}",
        string or ValueType => $"{value}",
        IEnumerable list and not IDictionary => string.Join(' ', list.Cast<object?>().Select(Text)).Trim(),
        _ => string.Join(", ", Parts(value).Select(static part => Line(part.Name, part.Value)).Where(static line => line.Length > 0)),
    };

    static IEnumerable<(string Name, object? Value)> Parts(object thing) => thing is IDictionary all
        ? all.Keys.Cast<object>().Select(key => ($"{key}", all[key])).OrderBy(static part => part.Item1)
        : from field in thing.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
          let name = field.Name.Split('<', '>') is [_, var property, ..] ? property : field.Name
          where !Elsewhere.Contains(name)
          select (name, field.GetValue(thing));
}
