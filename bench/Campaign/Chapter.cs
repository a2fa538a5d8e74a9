namespace Velmora.Bench;

/// <summary>What a chapter of the story was like for one player, or the way to a level after it.</summary>
sealed class Chapter
{
    public string Name = "";
    public int Level, Gold, Fights, Won, Again;

    /// <summary>Evenings, and those with a quest that was won for the first time.</summary>
    public int Evenings, WithNews;

    /// <summary>Hours of play since the beginning, and days on the calendar.</summary>
    public double Hours, Days;

    /// <summary>The most hours of play between the first defeat in a quest of the story and the victory.</summary>
    public double Stopped;

    /// <summary>Currencies and kinds of things that the player has at the end.</summary>
    public Dictionary<string, int> Unused = [];

    /// <summary>How often something could not be improved for want of this.</summary>
    public Dictionary<string, int> Missing { get; } = [];

    public void Count(bool isWon)
    {
        Fights++;
        Won += isWon ? 1 : 0;
    }

    public void Miss(string what) => Missing[what] = Missing.GetValueOrDefault(what) + 1;
}
