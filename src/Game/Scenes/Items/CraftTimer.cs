using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Watches the smithy's seat while the player is in the castle, and tells when the piece is done. The hall starts it when it comes, and stops it when it goes.
/// </summary>
public static class CraftTimer
{
    /// <summary>The smithy's tab that is marked when something is done.</summary>
    public const int CraftTab = 2;

    const string Tag = "CraftTimer";

    static readonly PerGame<Watch> Now = new(static () => new());

    sealed class Watch
    {
        public bool IsCrafting;
    }

    /// <summary>It has seen that something is being made.</summary>
    public static bool IsCrafting => Now.Value.IsCrafting;

    /// <summary>Seconds until the piece is done; 0 when it is, or when the seat is empty.</summary>
    public static int RemainTime =>
        PlayerData.instance.ListForgingItemData.FirstOrDefault() is { } seat ? Math.Max(seat.deadline - VelmoraFormula.UnixTimeNow(), 0) : 0;

    public static void Start()
    {
        Stop();
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Smithy_HasCompleted, false, CraftTab);  // a piece that was done may have been fetched on another machine
        if (PlayerData.instance.ListForgingItemData.Count > 0)
            Scheduler.Run(Count(Now.Value), Tag);
    }

    public static void Stop() => Scheduler.Kill(Tag);

    static IEnumerator Count(Watch watch)
    {
        watch.IsCrafting = true;
        while (RemainTime > 0)
            yield return Wait.RealSeconds(1);
        watch.IsCrafting = false;
        if (PlayerData.instance.ListForgingItemData.Count == 0)     // it has been fetched already
            yield break;
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Smithy_HasCompleted, true, CraftTab);
        EventManager.Send(EventID.CraftComplete);
    }
}
