/*
 * Builds the glyph for a skill's icon from its name, and picks the enamel behind it. All maps the
 * name to a function that joins outlines, emblems and theme symbols on the field of 64 x 64.
 * EnamelOf looks only at the second part of the name, so "s03_fire_all" and "s04_fire" share one
 * colour, and parts without a case of their own, such as "up", get gold. A name therefore needs at
 * least one underscore, or the index fails. The small properties are shapes that entries use as
 * building blocks; each read makes a new path.
 */
using SkiaSharp;
using static Velmora.Builder.Icons.Signs.Glyph;
using static Velmora.Builder.Icons.Signs.Emblems;

namespace Velmora.Builder.Icons.Signs;

/// <summary>What each skill's icon shows: what the skill is called for, as a picture. The last part of its name says what it does.</summary>
static class SkillGlyphs
{
    /// <summary>
    /// The tip is at 61, 3, so the arrow points up and to the right, and a turn of -45 sets it
    /// upright. In s05_stab_all, -72 and -18 lean the outer two 27 degrees to either side. In
    /// s05_stab_big a half turn at scale .6 brings the tip to about 27.6, 36.4, the middle of the
    /// target at 28, 36.
    /// </summary>
    static SKPath Arrow => Of("M61 3 54 27 47 20 21 46 22 54 13 62 10 54 2 51 10 42 18 43 44 17 37 10Z");
    /// <summary>
    /// The rim lies at 34 so that the space above is free for what rises from the bowl: a flame of
    /// scale .5 round 32, 16 has its field from 0 to 32.
    /// </summary>
    static SKPath Bowl => Of("M4 34H60C60 46 54 54 46 57V61H18V57C10 54 4 46 4 34Z");
    /// <summary>
    /// Flat at y 38, with the rest of the field left for what falls out of it. In s03_thunder_all
    /// the underside moves to 33.9, and the fields of the outer bolts begin at 38.8.
    /// </summary>
    static SKPath Cloud => Of("M15 38A13 13 0 0 1 14 12 17 17 0 0 1 46 10 14 14 0 0 1 50 38Z");
    /// <summary>
    /// Each eye is one long arc that ends .1 beside its start, because an arc between two equal
    /// points draws nothing. Even-odd filling turns the two ovals into holes.
    /// </summary>
    static SKPath Ghost => Of("M32 3C46 3 54 13 54 28V60L46 53 39 60 32 53 25 60 18 53 10 60V28C10 13 18 3 32 3ZM23 21a5 7 0 1 0 .1 0ZM41 21a5 7 0 1 0 .1 0Z");
    /// <summary>
    /// The same symbol stands for a class in SignIcons, so a change in the theme alters that sign
    /// as well as the s06 icons. A missing symbol throws only when an icon is drawn, not when All
    /// is set up.
    /// </summary>
    static SKPath Note => OfTheme("bard");
    static SKPath Plus => OfTheme("plus");
    static SKPath Star => OfTheme("star");
    /// <summary>
    /// Both arcs join the same two points, but the one of radius 30 bulges about 14.7 units and the
    /// one of 38 only 10.1, which leaves a crescent some 4.6 thick. It curves round the upper left,
    /// and a blade goes in front of it.
    /// </summary>
    static SKPath Trail => Of("M3 40A38 38 0 0 1 38 2 30 30 0 0 0 3 40Z");
    /// <summary>
    /// The round ends reach 2.25 beyond the line, down to about 30.3. That stays clear of the
    /// bowl's rim at 34; And cuts no gap, so touching shapes would melt together.
    /// </summary>
    static SKPath Steam => Stroke("M20 28C15 21 25 16 20 7M32 27C27 20 37 14 32 4M44 28C39 21 49 16 44 7", 4.5f);

    /// <summary>
    /// Functions put off parsing and the look into the theme until an icon is asked for. A glyph is
    /// painted in one colour, so overlapping parts can only be told apart by a gap: a.Before(b)
    /// keeps a whole and cuts it out of b, 3 units wider by default, whereas And simply merges.
    /// Calls work from left to right, so what follows a Before is added to the finished pair. Later
    /// parts of an outline lying inside earlier ones are holes. A name entered twice would silently
    /// keep the later entry.
    /// </summary>
    public static readonly Dictionary<string, Func<SKPath>> All = new()
    {
        ["s01_cut"] = () => Sword.At(36, 30, .95f, 45).Before(Trail),
        ["s01_hit"] = () => Of("M12 3H20V28H52V38H50V61H42V42H20V61H12Z"),
        ["s01_hit_big"] = () => Fist.At(32, 20, .62f, 180).Before(Of("M2 42H62V50H56V62H48V50H16V62H8V50H2Z"), 3).And(Stroke("M8 34 3 26M56 34 61 26", 4.5f)),
        ["s01_cut_all"] = () => Of("M4 18H60V26H54V50H46V26H18V50H10V26H4Z").At(30, 40, .92f, -28).And(Circle(48, 12, 5)).And(Circle(34, 6, 3.5f))
            .And(Circle(58, 26, 3)),
        ["s01_taunt"] = () => OfTheme("roar"),

        ["s02_hit"] = () => Shield.At(41, 32, .86f, 12).Before(Stroke("M4 18H18M2 32H16M8 46H20", 5)),
        ["s02_heal"] = () => OfTheme("heal"),
        ["s02_light_big"] = () => OfTheme("eye").At(32, 42, .9f).And(Stroke("M32 5V15M13 9 18 18M51 9 46 18", 5.5f)),
        ["s02_guard"] = () =>
            Of(
                "M29 3H35V8C49 9 60 20 61 36 55 30 49 30 45 36 41 31 38 31 35 33V51A9 9 0 0 1 17 51H23A3 3 0 0 0 29 51V33C26 31 23 31 19 36 15 30 9 30 3 36 "
                + "4 20 15 9 29 8Z"),
        ["s02_light_all"] = () =>
            Of(
                "M29 4H35V11L53 15 62 39A10 9 0 0 1 42 39L49 20 35 17V53H46V60H18V53H29V17L15 20 22 39A10 9 0 0 1 2 39L11 15 29 11ZM12 27 8 38H16ZM52 27 48 "
                + "38H56Z"),

        ["s03_ice"] = () => Flake,
        ["s03_thunder"] = () => Bolt,
        ["s03_up"] = () => Of("M23 32H41V54H52V61H12V54H23Z").And(Flame.At(32, 16, .46f)),
        ["s03_fire_big"] = () => Bowl.And(Flame.At(32, 16, .5f)),
        ["s03_fire_all"] = () =>
            Of("M44 2 51 5 47 14C58 17 60 29 55 40 48 54 30 62 5 60 20 54 31 45 32 31 32 20 36 15 41 13ZM49 22C51 30 49 38 43 45 46 37 47 30 45 22Z"),
        ["s03_thunder_all"] = () => Cloud.At(32, 28, .98f).And(Bolt.At(18, 51, .38f)).And(Bolt.At(34, 53, .38f)).And(Bolt.At(50, 51, .38f)),

        ["s04_dark"] = () => Of("M32 2A21 21 0 0 1 44 40V46H20V40A21 21 0 0 1 32 2ZM21 49H43V54H21ZM25 57H39V62H25Z").Without(Moon.At(32, 23, .42f)),
        ["s04_fire"] = () => Of("M24 2H40V10H37V15C49 17 54 24 54 34V50C54 59 46 62 32 62S10 59 10 50V34C10 24 15 17 27 15V10H24Z")
            .Without(Flame.At(32, 39, .5f)),
        ["s04_dark_big"] = () =>
            Of("M6 17C3 9 9 6 16 10 26 14 38 14 48 10 55 6 61 9 58 17 54 27 54 37 58 47 61 55 55 58 48 54 38 50 26 50 16 54 9 58 3 55 6 47 10 37 10 27 6 17Z")
                .Without(Moon.At(32, 32, .5f)),
        ["s04_dark_all"] = () => Ghost.Three(),
        ["s04_ice_all"] = () => Flake.Three(),
        ["s04_steal"] = () => OfTheme("book").At(32, 38, .92f).And(Moon.At(32, 7, .3f)),

        ["s05_stab"] = () => Arrow,
        ["s05_dodge"] = () => Circle(32, 32, 28).Without(Circle(21, 26, 5)).Without(Stroke("M37 28Q43 21 49 28", 4.5f))
            .Without(Stroke("M20 40Q32 52 44 40", 5)),
        ["s05_stab_big"] = () => Arrow.At(45, 19, .6f, 180).Before(Circle(28, 36, 26).Without(Circle(28, 36, 18)).And(Circle(28, 36, 10)), 2.5f),
        ["s05_stab_all"] = () => Arrow.At(32, 30, .9f, -45).Before(Arrow.At(13, 36, .72f, -72), 1).Before(Arrow.At(51, 36, .72f, -18), 1),

        ["s06_hit"] = () => Note.At(22, 34, .82f).And(Stroke("M46 20Q54 32 46 44M54 12Q66 32 54 52", 5)),
        ["s06_up"] = () => Note.At(22, 36, .74f).And(OfTheme("up").At(50, 28, .56f)),
        ["s06_thunder_big"] = () => Note.At(22, 36, .74f).And(Bolt.At(50, 24, .66f)),
        ["s06_heal"] = () => Heart.Without(Note.At(31, 29, .52f)),
        ["s06_hit_all"] = () => Lute,
        ["s06_point"] = () => Stroke("M53 20A25 25 0 1 0 57 36", 7).And(Of("M60 4V25H39Z")).And(OfTheme("diamond").At(32, 33, .32f)),
        ["s06_light_all"] = () => Of("M22 2H42L47 12 61 61H3L17 12Z").Without(Star.At(32, 39, .56f)),

        ["s07_hit"] = () => Fist,
        ["s07_up"] = () =>
            Of(
                "M14 6C20 1 29 3 32 10L30 17 23 18 22 34C30 27 40 24 48 27 60 31 63 44 57 52 48 63 20 62 10 56 2 50 4 24 14 6ZM36 36C41 33 47 34 50 38 45 37 "
                + "41 38 38 41Z"),
        ["s07_hit_big"] = () => Fist.At(32, 33, .66f).Before(Burst.At(32, 32, 1.1f), 2.5f),
        ["s07_hit_all"] = () => Stroke("M33 33A5 5 0 0 1 28 27 12 12 0 0 1 45 30 18 18 0 0 1 27 49 23 23 0 0 1 11 22 28 28 0 0 1 55 12", 6.5f),
        ["s07_steal"] = () =>
            Of(
                "M43 3C58 3 64 18 58 31 52 42 39 46 29 43L19 53C20 61 11 64 8 57 1 55 3 46 11 45L21 35C18 22 27 4 43 3ZM47 11C53 14 55 20 53 26 50 20 47 16 "
                + "42 13Z"),

        ["s08_cut"] = () => Dagger.At(37, 29, .95f, 45).Before(Trail),
        ["s08_stab"] = () => Of("M20 16C20 4 44 4 44 16V20H20ZM18 24H46L50 60H14ZM29 9a2 2 0 1 0 .1 0ZM36 9a2 2 0 1 0 .1 0ZM32.500 13a2 2 0 1 0 .1 0Z")
            .At(40, 24, .76f, -135).And(Circle(8, 44, 3)).And(Circle(17, 54, 3)).And(Circle(7, 57, 2.5f)).And(Circle(27, 60, 2.5f)),
        ["s08_dodge"] = () =>
            Of(
                "M1 20C13 13 24 17 32 21 40 17 51 13 63 20 63 41 53 49 44 49 38 49 34 43 32 39 30 43 26 49 20 49 11 49 1 41 1 20ZM11 28C16 23 24 26 27 32 22 "
                + "36 14 36 11 28ZM53 28C48 23 40 26 37 32 42 36 50 36 53 28Z"),
        ["s08_stab_big"] = () => Of("M10 4H54Q61 4 61 12V38Q61 46 54 46H32L18 60V46H10Q3 46 3 38V12Q3 4 10 4Z").Without(Dagger.At(32, 25, .72f, 90)),
        ["s08_cut_all"] = () => Of("M11 3H53C55 22 47 34 36 36V52H48V60H16V52H28V36C17 34 9 22 11 3ZM18 10C18 15 19 19 21 22H43C45 19 46 15 46 10Z"),

        ["s09_light"] = () => Of("M8 46 24 30 34 40 18 56 8 60 4 56ZM26 26 36 20 44 28 38 38Z").And(Stroke("M46 18 56 8M38 13 42 3M51 26 61 22", 5)),
        ["s09_heal"] = () => Bowl.And(Steam),
        ["s09_stab_big"] = () => Of("M20 2H44V9H36V16H46V23H43V46H36V51H34V63H30V51H28V46H21V23H18V16H28V9H20ZM27 27V40H37V27Z").At(32, 32, 1, 45),
        ["s09_light_all"] = () => Sun.At(32, 32, .98f).And(Stroke("M8 8 12 12M56 8 52 12M8 56 12 52M56 56 52 52", 5)),
        ["s09_guard"] = () => Of("M12 17Q32 7 52 17V40Q47 54 32 57 17 54 12 40ZM19 27V31Q32 25 45 31V27Q32 21 19 27ZM20 39V43Q32 38 44 43V39Q32 34 20 39Z")
            .And(Stroke("M12 22Q1 18 3 29 6 39 13 39M52 22Q63 18 61 29 58 39 51 39", 4)),

        ["s10_nature"] = () => Emblems.Leaf,
        ["s10_regen"] = () => Emblems.Leaf.At(26, 42, .7f).Before(Sun.At(44, 20, .68f)),
        ["s10_nature_big"] = () => Stroke("M5 24H40A9 9 0 1 0 31 14M5 35H52A8 8 0 1 1 44 44M5 46H28A7 7 0 1 1 22 55", 6.5f),
        ["s10_nature_all"] = () => Emblems.Leaf.Three(),
        ["s10_thunder_all"] = () => Cloud.At(32, 27, .98f).And(Bolt.At(32, 51, .42f)).And(Stroke("M15 44 12 56M49 44 46 56", 5)),
        ["s10_guard"] = () =>
            Of("M32 2C44 2 50 10 49 17 60 20 62 34 52 40 47 44 40 44 36 42V53L45 61H19L28 53V42C24 44 17 44 12 40 2 34 4 20 15 17 14 10 20 2 32 2Z"),

        ["s00_hit"] = () => Claw.At(18, 34, .9f).And(Claw.At(34, 32)).And(Claw.At(50, 30, .9f)),
        ["s00_heal"] = () => Heart.Without(Plus.At(32, 30, .52f)),
        ["s00_heal_all"] = () => OfTheme("heal").Three(),
        ["s00_up"] = () => Of("M32 4 56 27 48 35 32 20 16 35 8 27ZM32 28 56 51 48 59 32 44 16 59 8 51Z"),
        ["s00_star_all"] = () => Star.Three(),
    };

    /// <summary>
    /// Pointed at both ends, from 37, 2 down to 24, 62. The s00_hit icon sets three of them 16
    /// units apart, the outer two at .9; as And leaves no gap, only that distance keeps them
    /// separate scratches.
    /// </summary>
    static SKPath Claw => Of("M37 2C42 20 38 44 24 62 30 42 31 22 37 2Z");

    /// <summary>By what the skill does: the part of its name behind the class.</summary>
    public static Enamel EnamelOf(string icon) => icon.Split('_')[1] switch
    {
        "hit" => Enamel.Clay, "cut" => Enamel.Steel, "stab" => Enamel.Teal, "fire" => Enamel.Fire, "ice" => Enamel.Ice, "thunder" => Enamel.Thunder,
        "nature" => Enamel.Nature, "light" => Enamel.Sunlight, "dark" => Enamel.Night, "heal" or "regen" => Enamel.Rose, "guard" => Enamel.Blue,
        "dodge" => Enamel.Sea, "steal" => Enamel.Plum, "star" => Enamel.Star, _ => Enamel.Gold,
    };
}
