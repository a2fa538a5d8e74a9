using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the game says, by the numbers of the Message table.</summary>
public static class Messages
{
    /// <summary>With its places filled in; empty when there is no such message.</summary>
    public static string Text(int messageId, params object?[] values) => VelmoraTableUtility.GetString(VelmoraTable.Message, messageId, values) ?? "";
}
