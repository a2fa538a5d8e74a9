using System.Collections;
using System.Reflection;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>All that the client knows of the player, a line for each thing.</summary>
static class WhatIsKnown
{
    /// <summary>What other knights do meanwhile, what is asked for when it is shown, and what belongs to this run of the game.</summary>
    static readonly HashSet<string> Elsewhere =
    [
        nameof(FriendData.last_login), nameof(PlayerData.InvitationData), nameof(PlayerData.RecommendData), nameof(PlayerData.TeamQuest),
        nameof(PlayerData.PVPData), nameof(PlayerData.Leaderboard), nameof(PlayerData.ChallengeLeaderboard), nameof(PlayerData.ChallengeLeaderboardUpdateTime), nameof(PlayerData.ListAdvertiseData),
        nameof(RecordData.AttLeaderboard), nameof(RecordData.CoinsCollection), nameof(RecordData.WeaposCollection), nameof(RecordData.WinCount), nameof(RecordData.HighestScore), nameof(RecordData.HighestOrder),
        nameof(ItemData.isNew), nameof(FriendData.change),
    ];

    /// <summary>Whoever leaves and signs in anew finds everything as it was.</summary>
    public static void Outlasts(Action signInAnew)
    {
        var known = Now();
        signInAnew();
        var kept = Now();
        Assert.Equal(string.Join('\n', kept.Except(known)), string.Join('\n', known.Except(kept)));      // both empty
    }

    static List<string> Now() => [.. Fields(PlayerData.instance).SelectMany(static field => Lines(field.Name, field.Value))];

    static IEnumerable<string> Lines(string name, object? value) => value switch
    {
        IDictionary all => all.Keys.Cast<object>().Select(key => $"{name} {key}: {Text(all[key])}").Where(static line => !line.EndsWith(": ", StringComparison.Ordinal)),
        IEnumerable and not string => ((IEnumerable)value).Cast<object?>().Select(entry => $"{name}: {Text(entry)}"),
        RecordData => Fields(value).SelectMany(static field => Lines(field.Name, field.Value)),
        _ => [$"{name}: {Text(value)}"],
    };

    /// <summary>What is missing, empty or 0 is all the same.</summary>
    static string Text(object? value) => value switch
    {
        null or 0 or 0f or false or "[]" or Delegate => "",
        string or Enum => $"{value}",
        float number => $"{number:G5}",
        IDictionary all => Join(all.Keys.Cast<object>().Select(key => ($"{key}", all[key])).OrderBy(static entry => entry.Item1)),
        IEnumerable all => string.Join(' ', all.Cast<object?>().Select(Text)).Trim(),
        _ when value.GetType().IsPrimitive => $"{value}",
        _ => Join(Fields(value)),
    };

    static string Join(IEnumerable<(string Name, object? Value)> parts) =>
        string.Join(' ', parts.Select(static part => (part.Name, Text: Text(part.Value))).Where(static part => part.Text.Length > 0).Select(static part => $"{part.Name}={part.Text}")) is { Length: > 0 } text ? $"({text})" : "";

    static IEnumerable<(string Name, object? Value)> Fields(object thing) =>
        from field in thing.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        let name = field.Name.Split('<', '>') is [_, var property, ..] ? property : field.Name
        where !Elsewhere.Contains(name)
        select (name, field.GetValue(thing));
}
