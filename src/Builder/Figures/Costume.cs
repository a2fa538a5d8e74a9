namespace Velmora.Builder.Figures;

public enum Cut { Tunic, Plate, Leather, Robe }

/// <summary>What somebody wears below the neck: a cut, its colours, and what is added.</summary>
public sealed record Costume(Cut Cut, Vector3 Main)
{
    public Vector3 Second { get; init; } = Ivory;
    public Vector3 Trim { get; init; } = Gold;
    public Vector3 Metal { get; init; } = Steel;
    public Vector3 Boots { get; init; } = DarkLeather;
    public Vector3 Trousers { get; init; } = Charcoal;
    public Vector3 Gloves { get; init; } = Leather;
    public Vector3 Vest { get; init; } = Leather;
    public Vector3 Gem { get; init; } = Sky;

    /// <summary>Null shows the skin of the arm.</summary>
    public Vector3? Sleeves { get; init; } = Ivory;
    public Vector3? Cloak { get; init; }
    public Vector3? Scarf { get; init; }
    public Vector3? Apron { get; init; }
    public Vector3? Mantle { get; init; }
    public Charge Charge { get; init; }
    public bool BareHands { get; init; }
    public bool Quiver { get; init; }

    /// <summary>Reaches the ankles instead of the knees.</summary>
    public bool Long { get; init; }

    /// <summary>From 3 on shoulders, from 5 on hem and belt get more to shine.</summary>
    public int Star { get; init; } = 1;
}
