using System.Collections;

namespace Velmora.Game;

/// <summary>Tells the player that the VIP level has risen. Whoever has paid, or shown a gain, asks for it.</summary>
public static class VipRise
{
    const string Screen = "UIVipUpgrade";

    /// <param name="then">Runs when the player has seen it, or at once when there is nothing to see.</param>
    public static IEnumerator StartAnnounce(Action? then = null)
    {
        IFollowUp? news = null;
        if (PlayerData.instance.IsVipUpgrade)
            yield return UICanvasBase.Load<UICanvasBase>(Screen, screen => news = screen as IFollowUp);
        if (news is not null)
            news.Open(then);
        else
            then?.Invoke();
    }
}
