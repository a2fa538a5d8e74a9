namespace Velmora.Builder.Icons.Signs;

/// <summary>An enamel colour: light at the upper left, dark below, and the colour of the glyph on it.</summary>
sealed record Enamel(string Light, string Dark, string Glyph = "FFF6DC")
{
    public static readonly Enamel
        Clay = new("F2B07A", "A8553A"), Steel = new("C6CFE4", "6D7BA6"), Teal = new("8ADCC8", "2F8480"), Fire = new("FF9A6A", "B8303A"),
        Ice = new("A4E2FF", "3F7FD0"), Thunder = new("A68CF0", "5238A0", "FFEC8A"), Nature = new("B4DC78", "4C8A42"),
        Sunlight = new("FFDF8A", "E0922E", "FFFFF4"),
        Night = new("8A74B8", "33244E", "E2CCFF"), Rose = new("FFB0B8", "C8506A"), Blue = new("86B8F2", "3561A8"), Gold = new("FFCF6A", "C9702A"),
        Sea = new("9CDCF0", "3A80A8"), Plum = new("D88AB0", "6E2C60"), Star = new("C09AF4", "5D3A9C");

    /// <summary>Of the damage types: hit, cut, stab, fire, ice, lightning, nature, light, dark.</summary>
    public static readonly Enamel[] Elements = [Clay, Steel, Teal, Fire, Ice, Thunder, Nature, Sunlight, Night];

    /// <summary>Of the classes, the referee first.</summary>
    public static readonly Enamel[] Classes =
    [
        new("C6CFE4", "6D7BA6"), new("F07A62", "B5343A"), new("7FB2EE", "3561A8"), new("A68CF0", "5D44A8"), new("8FBF60", "4A5A3A"), new("A0D070", "4C8A42"),
        new("FFC06A", "D9702E"), new("E0A878", "A05A3A"), new("8A80A8", "433A5E"), new("A6E4E4", "3F97A0"), new("64C4B4", "2C7A78"),
    ];
}
