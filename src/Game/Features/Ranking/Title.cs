using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What a rank is called, in which colour, and on which picture.</summary>
public readonly record struct Title(string Text, DefaultTextColor Color, Sprite? Bg)
{
    const int FirstMessage = 5001;                                  // four for each attribute

    static readonly (int LastRank, DefaultTextColor Color)[] Bands =
        [(1, DefaultTextColor.PurpleRedGradient), (5, DefaultTextColor.GoldGradient), (15, DefaultTextColor.BlueGradient),
            (UILeaderboard.MAX_RANK, DefaultTextColor.GreenGradient)];

    /// <summary>The titles of all ranks, by attribute.</summary>
    /// <param name="pictures">One for each band of ranks.</param>
    public static Dictionary<AttributeType, List<Title>> CreateTitleTable(List<Sprite> pictures)
    {
        var table = new Dictionary<AttributeType, List<Title>>();
        for (var type = AttributeType.Str; type <= AttributeType.Dex; type++)
        {
            var titles = table[type] = [];
            for (var band = 0; band < Bands.Length; band++)
            {
                var text = Messages.Text(FirstMessage + Bands.Length * ((int)type - 1) + band);
                while (titles.Count < Bands[band].LastRank)
                    titles.Add(new(text, Bands[band].Color, pictures.ElementAtOrDefault(band)));
            }
        }
        return table;
    }
}
