namespace Velmora.Builder.Modelling;

/// <summary>Outlines to cut out or to give depth, standing on y = 0 or round the origin.</summary>
static class Shape
{
    /// <summary>A door or window with a round top.</summary>
    public static (float, float)[] Arch(float width, float height, int round = 8) =>
        [(-width / 2, 0), (width / 2, 0), .. Arc(width / 2, 0, MathF.PI, round).Select(p => (p.X, p.Y + height - width / 2))];

    /// <summary>From one angle to another, counter-clockwise from the right.</summary>
    public static IEnumerable<(float X, float Y)> Arc(float radius, float from, float to, int parts) =>
        Enumerable.Range(0, parts + 1).Select(i => from + (to - from) * i / parts).Select(a => (MathF.Cos(a) * radius, MathF.Sin(a) * radius));

    public static (float, float)[] Star(float radius, int points = 5, float waist = .42f) =>
        [.. Enumerable.Range(0, points * 2).Select(i =>
        {
            var (x, y) = MathF.SinCos(i * MathF.PI / points);
            var r = i % 2 == 0 ? radius : radius * waist;
            return (x * r, y * r);
        })];

    public static (float, float)[] Diamond(float width, float height) => [(0, -height / 2), (width / 2, 0), (0, height / 2), (-width / 2, 0)];
}
