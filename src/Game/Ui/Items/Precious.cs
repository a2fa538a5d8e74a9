namespace Velmora.Game;

/// <summary>Keeps players from losing by a slip what is rare, improved or remodelled.</summary>
public static class Precious
{
    const int MostNamed = 4;
    const int StillTime = 30011;                                // Message id

    /// <summary>Goes on at once, or when the player has confirmed to part with what is precious.</summary>
    /// <param name="things">All that would be gone.</param>
    /// <param name="question">A Message id: what would happen.</param>
    public static void Ask(IEnumerable<Item> things, int question, Action then)
    {
        var precious = things.Where(static thing => thing.IsPrecious).ToList();
        if (precious.Count == 0)
        {
            then();
            return;
        }
        var names = string.Join('、', precious.Take(MostNamed).Select(static thing => $"<color=value>{thing.Name}</color>"));
        VelmoraUIRoot.instance.ShowMsgBox(true, then, null, StillTime, precious.Count > MostNamed ? $"{names}……" : names, Messages.Text(question));
    }
}
