using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A place on a board. The first ones stand before a medal.</summary>
public static class RankMedal
{
    public static void Show(int rank, Label text, Image medal, IReadOnlyList<Sprite> medals)
    {
        var hasMedal = rank >= 1 && rank <= medals.Count;
        text.Text = $"{rank}";
        VelmoraUtility.SetColor(text, hasMedal ? new Color(0, 0, 0) : CommonFunc.GetColorValue(DefaultTextColor.White));
        medal.SetActive(hasMedal);
        medal.Sprite = hasMedal ? medals[rank - 1] : null;
    }
}
