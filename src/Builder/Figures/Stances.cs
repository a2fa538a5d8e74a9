namespace Velmora.Builder.Figures;

/// <summary>The sets of weapons that poses belong to, as in WeaponPoseType.</summary>
public enum Held { None, Shield, TwoWeapon, Lance, Guitar, Fist, Bow, Wand }

/// <summary>
/// The 35 ways of standing in a battle, five for each kind of fighter. What needs both hands lies in the left one,
/// and the right one helps.
/// </summary>
public static class Stances
{
    static readonly Func<Pose>[] All =
    [
        // Warrior and paladin: with a shield
        () => new Pose().Stride(18).Face(-28, 4).Arm("L", 34, 6, 56).Arm("R", 8, 34, 84).Aim("L", 0, 0, -6).Aim("R", 24, 22),
        () => new Pose().Stride(12, 8).Face(-18, 2).Arm("L", 28, 24, 62).Arm("R", -18, 30, 26).Aim("L", 0, 8, 12).Aim("R", 128, 24),
        () => new Pose().Stride(-10, 12).Face(14, -4, -4).Arm("L", 0, 26, 50).Arm("R", 16, 34, 122).Aim("L", 10, 16, 20).Aim("R", -62, 34),
        // and with one long weapon
        () => new Pose().Stride(16, 8).Face(-20, 4).Arm("L", 38, 10, 62, 14).Arm("R", 20, 8, 66, 34).Aim("L", 52, 16),
        () => new Pose().Stride(-8, 12).Face(10, -3, -3).Arm("L", 16, 36, 124).Arm("R", 0, 34, 62, 40).Aim("L", -56, 36),
        // Assassin
        () => new Pose().Stride(24, 6).Face(-16, 14).Arm("L", 44, 16, 62).Arm("R", 10, 34, 88).Aim("L", 66, -20).Aim("R", 78, 14),
        () => new Pose().Stride(-20, 8).Face(22, 10).Arm("L", -16, 30, 40).Arm("R", 56, 8, 70).Aim("L", 140, 30).Aim("R", 60, -20),
        () => new Pose().Stride(6, 14).Face(0, 8).Arms(20, 40, 84).Aim("L", 70, 60).Aim("R", 70, 60),
        () => new Pose().Stride(22, 8).Face(-30, 10).Arm("L", 66, 12, 60).Arm("R", -30, 30, 40).Aim("L", 90, -70).Aim("R", 150, 30),
        () => new Pose().Stride(0, 5).Face(6, -2).Arm("L", 18, 26, 108).Arm("R", 0, 14, 16).Aim("L", -10, 30).Aim("R", 160, 10),
        // Mage: the staff in the left hand
        () => new Pose().Stride(6).Face(-8).Arm("L", 20, 30, 66).Arm("R", 20, 26, 70).Aim("L", 0, 8),
        () => new Pose().Stride(12, 6).Face(-20, 4).Arm("L", 66, 22, 22).Arm("R", -10, 30, 50).Aim("L", 50, 10),
        () => new Pose().Stride(0, 5).Face(0, -4, -6).Arm("L", 14, 34, 66).Arm("R", 110, 34, 40).Aim("L", 0, 10),
        () => new Pose().Stride(10).Face(14, -2).Arm("L", 14, 36, 62).Arm("R", 60, 20, 50, 20).Aim("L", -6, 16),
        () => new Pose().Stride(-8, 8).Face(12, 6).Arm("L", 34, 14, 60, 16).Arm("R", 34, 6, 66, 34).Aim("L", 20, 58),
        // Necromancer, priest, shaman
        () => new Pose().Stride(4).Face(8).Arm("L", 16, 32, 68).Arm("R", 24, 10, 104, 20).Aim("L", 0, 6),
        () => new Pose().Stride(8, 10).Face(-12, 8).Arm("L", 24, 32, 60).Arm("R", 50, 34, 70).Aim("L", 10, 14),
        () => new Pose().Stride(10, 6).Face(-18, 12, 6).Arm("L", 24, 30, 62).Arm("R", 76, 30, 60).Aim("L", 12, 20),
        () => new Pose().Stride(-6, 6).Face(10, -6, -6).Arm("L", 124, 36, 24).Arm("R", 10, 26, 40).Aim("L", -4, 18),
        () => new Pose().Stride(2, 2).Face(0, 2, 5).Arm("L", 14, 30, 70).Arm("R", 36, -4, 92, 34).Aim("L", 0, 8),
        // Ranger: the bow upright in the left hand
        () => new Pose().Stride(14).Face(-40, 2).Arm("L", 44, 20, 30).Arm("R", 20, 22, 90, 20).Aim("L", 0, 14, -90),
        () => Drawn(),
        () => new Pose().Stride(0, 8).Face(-10, -2).Arm("L", 6, 24, 30).Arm("R", 130, 20, 110).Aim("L", 20, 26, -60),
        () => new Pose().Stride(26, 6).Face(-34, 14, -4).Arm("L", 56, 20, 26).Arm("R", 10, 30, 60).Aim("L", 20, 40, -90),
        () => new Pose().Stride(4, 8).Face(16, -3).Arm("L", 10, 36, 60).Arm("R", -10, 46, 92, 44).Aim("L", 0, 10, -120),
        // Bard: the lute's neck in the left hand, its belly before the own
        () => Playing().Stride(4).Strum(),
        () => Playing().Stride(8, 8).Face(12, -4, -8).Strum(10),
        () => Playing().Stride(-10, 6).Face(-14, 6).Strum(-14),
        () => Playing().Stride(0, 12).Turn("chest", 0, 0, 8).Turn("L11", 0, 0, -10).Strum(6),
        () => Playing().Stride(16, 6).Face(20, -8, -6).Strum(24),
        // Fighter
        () => new Pose().Stride(18, 6).Face(-26, 8).Arm("L", 56, 14, 84).Arm("R", 34, 22, 116),
        () => new Pose().Stride(-18, 6).Face(26, 8).Arm("R", 56, 14, 84).Arm("L", 34, 22, 116),
        () => new Pose().Stride(10, 12).Face(-14, 4).Arm("L", 44, 30, 100).Arm("R", 40, 26, 104),
        () => new Pose().Stride(20, 8).Face(-36, 2).Arm("L", 84, 10, 14).Arm("R", -6, 26, 110),
        () => new Pose().Stride(0, 16).Face(0, 12).Arms(30, 44, 70, 20),
    ];

    public static int Count => All.Length;

    /// <param name="number">1 to 35, the id of its row in PoseDialog.</param>
    public static Pose Of(int number) => All[number - 1]();

    /// <summary>What a stance is made for; PoseDialog says the same in its column weapon.</summary>
    public static Held HeldIn(int number) => number switch
    {
        <= 3 => Held.Shield, <= 5 => Held.Lance, <= 10 => Held.TwoWeapon, <= 20 => Held.Wand, <= 25 => Held.Bow, <= 30 => Held.Guitar, _ => Held.Fist,
    };

    /// <summary>Where attacks with these weapons begin and end.</summary>
    public static Pose ReadyWith(Held held) => Of(held switch
    {
        Held.Shield => 1, Held.TwoWeapon => 6, Held.Lance => 4, Held.Guitar => 26, Held.Fist => 31, Held.Bow => 21, _ => 11,
    });

    /// <summary>An arrow on the string, the right hand at the cheek.</summary>
    public static Pose Drawn() => new Pose().Stride(14, 6).Face(-60).Arm("L", 74, 40, 6).Arm("R", 72, 46, 126, 20).Aim("L", 0, 6, -90);

    static Pose Playing() => new Pose().Arm("L", 30, 32, 84).Arm("R", 14, 18, 84, 46);

    static Pose Strum(this Pose pose, float higher = 0) => pose.Aim("L", 0, 58 - higher, 0);
}
