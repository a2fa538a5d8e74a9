using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a request does with a code that it knows. All other codes open the network error dialog.</summary>
/// <param name="Code">None for any.</param>
/// <param name="MessageId">What the player is told, a row of the table Message; 0 is nothing.</param>
/// <param name="CallsBack">The caller gets the refused reply, when the player has confirmed what was told.</param>
sealed record Refusal(EReturnCode? Code, int MessageId = 0, bool CallsBack = true)
{
    public static readonly Refusal BagIsFull = new(EReturnCode.INVENTORY_SPACE_NOT_ENOUGH, 1196);
    public static readonly Refusal[] AnyIsForTheCaller = [new(Code: null)];
    public static readonly Refusal[] AnyIsIgnored = [new(Code: null, CallsBack: false)];

    /// <summary>Happens when the player confirms the text.</summary>
    public Action? Then { get; init; }

    /// <summary>It only says that there is nothing now: no failure, and nothing for the player's log.</summary>
    public bool IsUsual { get; init; }

    /// <summary>Part of it was done: the reply is taken over like any good one.</summary>
    public bool IsPartialSuccess { get; init; }
}
