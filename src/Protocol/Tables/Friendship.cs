namespace Velmora.Protocol;

/// <summary>Levels of friendship. FRIENDSHIP_n holds the points that the way from level n - 1 to n takes.</summary>
public static partial class VelmoraTableUtility
{
    static readonly Entity_Parameter.Param?[] listFriendship = new Entity_Parameter.Param?[10];
    static Entity_Parameter? _friendshipTable;

    public static void SetupListFriendship(Entity_Parameter table)
    {
        if (_friendshipTable == table)
            return;
        for (var level = 1; level <= listFriendship.Length; level++)
            listFriendship[level - 1] = table.Get($"FRIENDSHIP_{level}");
        _friendshipTable = table;
    }

    /// <summary>0 to 9.</summary>
    public static int GetFriendshipLevel(Entity_Parameter table, int friendship) => Split(table, friendship).Level;

    /// <summary>The points gained since the level was reached.</summary>
    public static int GetFriendshipExp(Entity_Parameter table, int friendship) => Split(table, friendship).Left;

    /// <summary>The points that the next level takes; 0 above level 9.</summary>
    public static int GetFriendshipNextExp(Entity_Parameter table, int friendshipLevel)
    {
        SetupListFriendship(table);
        return friendshipLevel is >= 0 and <= 9 ? (int)(listFriendship[friendshipLevel]?.value ?? 0) : 0;
    }

    static (int Level, int Left) Split(Entity_Parameter table, int points)
    {
        for (var level = 0; level < listFriendship.Length; level++)
        {
            var next = GetFriendshipNextExp(table, level);
            if (points < next || next <= 0)
                return (level, points);
            points -= next;
        }
        return (9, points);
    }
}
