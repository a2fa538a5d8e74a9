using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Watches the smithy's seat while the player is in the castle, and tells when the piece is done. The hall starts it when it comes, and stops it when it goes.</summary>
public static class CraftTimer
{
    const string Tag = "CraftTimer";

    static readonly PerGame<Watch> Now = new(static () => new());

    sealed class Watch
    {
        public bool IsCrafting;
    }

    /// <summary>It has seen that something is being made.</summary>
    public static bool IsCrafting => Now.Value.IsCrafting;

    public static void Start()
    {
        Stop();
        if (PlayerData.instance.ListForgingItemData.Count > 0)
            Scheduler.Run(Count(Now.Value), Tag);
    }

    public static void Stop() => Scheduler.Kill(Tag);

    static IEnumerator Count(Watch watch)
    {
        watch.IsCrafting = true;
        while (PlayerData.instance.ListForgingItemData.FirstOrDefault() is { } seat && seat.deadline > VelmoraFormula.UnixTimeNow())
            yield return Wait.RealSeconds(1);
        watch.IsCrafting = false;
        if (PlayerData.instance.ListForgingItemData.Count > 0)      // else it has been fetched already
            EventManager.Send(EventID.CraftComplete);
    }
}
