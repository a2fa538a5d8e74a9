using Velmora.Builder.Modelling;

namespace Velmora.Builder.Figures;

/// <summary>What knights wear.</summary>
public static class Costumes
{
    /// <summary>Without any armour: what one cooks soup in.</summary>
    public static readonly Costume Plain = new(Cut.Tunic, Palette.Hex("6FA0C8")) { BareHands = true, Trim = Palette.Ivory, Second = Palette.Ivory };
}
