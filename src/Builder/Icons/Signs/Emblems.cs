/*
 * Keeps the shapes that several signs share, drawn in a field of 64 by 64 with y growing
 * downwards. The properties compute their path at each access instead of storing it, and some take
 * it from the theme by name.
 */
using SkiaSharp;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Signs;

/// <summary>What several signs are made of.</summary>
static class Emblems
{
    public static SKPath Burst => Of("M32 2 37 18 50 7 47 23 62 22 50 33 62 44 46 43 48 58 36 47 30 62 26 47 12 56 17 42 2 40 16 31 4 20 19 22 16 7 28 18Z");
    public static SKPath Slash => OfTheme("slash");
    public static SKPath Thrust => Of("M61 3 53 31 46 24 16 54 10 48 40 18 33 11ZM6 30 22 14 26 18 10 34ZM30 54 46 38 50 42 34 58Z");
    public static SKPath Flame => OfTheme("flame");
    /// <summary>
    /// Just one arm is drawn, from the centre (32, 32) upwards with two twigs; Round(6) has to
    /// supply the rest of the flake.
    /// </summary>
    public static SKPath Flake => Stroke("M32 32V5M32 16 24 9M32 16 40 9", 5).Round(6);
    public static SKPath Bolt => Of("M38 2 10 37H27L21 62 54 24H36L45 2Z");
    public static SKPath Leaf => Of("M59 5C62 34 48 55 23 51L12 60 5 53 15 43C8 20 30 6 59 5ZM47 16C34 22 25 31 19 45 33 39 42 30 47 16Z");
    public static SKPath Sun => Circle(32, 32, 13).And(Of("M27 15 32 1 37 15Z").Round(8));
    public static SKPath Heart => Of("M32 59C12 45 4 34 4 22 4 12 12 5 20 5 26 5 30 9 32 13 34 9 38 5 44 5 52 5 60 12 60 22 60 34 52 45 32 59Z");
    public static SKPath Moon => Of("M40 5A28 28 0 1 0 60 43 25 25 0 0 1 40 5Z").And(Of("M50 8 53 16 61 19 53 22 50 30 47 22 39 19 47 16Z").At(47, 27, .8f));

    public static SKPath Sword => OfTheme("warrior");
    public static SKPath Shield => OfTheme("guard");
    /// <summary>
    /// The pommel is a circle made of two half arcs, as an arc that ends where it starts draws
    /// nothing.
    /// </summary>
    public static SKPath Dagger => Of("M32 2 41 16V36H23V16ZM14 39H50V46H37V56H27V46H14ZM32 56a4 4 0 1 1 0 8 4 4 0 0 1 0-8Z");
    public static SKPath Lance => Of("M32 1 42 18 35 25V62H29V25L22 18Z");
    /// <summary>
    /// The sound hole is a single arc whose ends lie .1 apart, which looks like a full circle.
    /// </summary>
    public static SKPath Lute =>
        Of("M52 2 62 12 55 19 52 17 41 28C47 38 43 46 36 53 27 62 13 62 7 56 1 50 2 36 11 28 18 21 26 17 36 23L47 12 45 9ZM26 34a6 6 0 1 0 .1 0Z");
    public static SKPath Fist => OfTheme("fighter");
    public static SKPath Bow => OfTheme("ranger");
    public static SKPath Wand => Of("M44 3 48 14 59 18 48 22 44 33 40 22 29 18 40 14ZM34 25 39 30 12 59 5 52Z");

    /// <summary>Two of them crossed.</summary>
    public static SKPath Crossed(SKPath left, SKPath right) => right.At(32, 32, 1, 45).Before(left.At(32, 32, 1, -45), 2);
}
