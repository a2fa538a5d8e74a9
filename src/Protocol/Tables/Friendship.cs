using System.Runtime.CompilerServices;

namespace Velmora.Protocol;

/// <summary>Levels of friendship. FRIENDSHIP_n holds the points that the way from level n - 1 to n takes.</summary>
public static partial class VelmoraTableUtility
{
    /// <summary>The points of all ten ways, for each table: a client and a server in one program have their own, and ask at the same time.</summary>
    static readonly ConditionalWeakTable<Entity_Parameter, int[]> listFriendship = [];

    static int[] SetupListFriendship(Entity_Parameter table) =>
        listFriendship.GetValue(table, static table => [.. Enumerable.Range(1, 10).Select(level => GetIntValue(table, $"FRIENDSHIP_{level}"))]);

    /// <summary>0 to 10.</summary>
    public static int GetFriendshipLevel(Entity_Parameter table, int friendship) => Split(table, friendship).Level;

    /// <summary>The points gained since the level was reached.</summary>
    public static int GetFriendshipExp(Entity_Parameter table, int friendship) => Split(table, friendship).Left;

    /// <summary>The points that the next level takes; 0 at the top.</summary>
    public static int GetFriendshipNextExp(Entity_Parameter table, int friendshipLevel) =>
        SetupListFriendship(table).ElementAtOrDefault(friendshipLevel);

    static (int Level, int Left) Split(Entity_Parameter table, int points)
    {
        var ways = SetupListFriendship(table);
        for (var level = 0; level < ways.Length; level++)
        {
            if (points < ways[level] || ways[level] <= 0)
                return (level, points);
            points -= ways[level];
        }
        return (ways.Length, points);
    }
}
