/*
 * Describes two knights as Person values and lists them in All; reading a property makes them
 * anew, and no model is built here.
 */
namespace Velmora.Builder.Figures;

/// <summary>Two knights who have stopped to look at the king's sword behind the title.</summary>
static class Wayfarers
{
    public static IEnumerable<Person> All => [Warrior, Paladin];

    static Person Warrior => new("knight01", Costumes.Of(1, 3), new(Eyes.Female[4], Hex("3C9F78"), 1, Hex("8A3F22"), 8))
    {
        // Waves names the left hand, because the right one holds the weapon.
        HairColor = Hex("B5562C"), Hair = h => h.Cap(46, 70, -30).WildFringe().ShortSides().ShortBack(),
        Stands = new Pose().Stride(6, 8).Face(0, 4).Arm("L", 8, 20, 14).Arm("R", 6, 26, 12).Aim("R", 128, 0, -16),
        Waves = "L",
        With = b => b.Hold(Joint.HandR, Weapons.Of(0, 1, 3).Scale(1.25f)),
    };

    static Person Paladin => new("knight02", Costumes.Of(2, 3), new(Eyes.Male[3], Hex("3F86D0"), 1, Hex("8A6F3A"), 6))
    {
        // He carries his in the left hand, so that arm has the larger last angle, 60 against 12;
        // move both if it changes hands.
        IsMale = true, HairColor = Hex("F3BF5C"), Hair = HairStyles.Male[1],
        Hat = new(HatKind.Wings, Blue) { Feather = Ivory, Metal = Hex("DFE6F4") },
        Stands = new Pose().Stride(4, 8).Face(0, -4).Arm("L", 20, 18, 60).Arm("R", 6, 22, 12),
        With = b => b.Hold(Joint.HandL, Weapons.Of(1, 1, 3)),
    };
}
