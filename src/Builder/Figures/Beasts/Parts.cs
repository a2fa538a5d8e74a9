namespace Velmora.Builder.Figures;

/// <summary>What most creatures share: eyes, mouths, feet.</summary>
static class Parts
{
    public static readonly Vector3 Dark = Hex("2E1B35");

    /// <summary>A round eye that means no harm.</summary>
    public static Mesh Bead(float size) =>
        Finish.Join(Ball(size, size * 1.25f, size * .6f, 10, 7).Paint(Hex("33233A"), Look.Glow).WithoutOutline(), Ball(size * .34f, 6, 5)
            .Move(size * .22f, size * .5f, size * .5f).Paint(Ivory, Look.Glow).WithoutOutline());

    /// <summary>A wide mouth with teeth, looking to +z.</summary>
    public static Mesh Mouth(float width, float height, int teeth = 2)
    {
        var mouth = Extrude([(-width, height * .4f), (0, height * .15f), (width, height * .4f), (width * .72f, -height * .5f), (0, -height),
            (-width * .72f, -height * .5f)], width * .12f).Paint(Hex("7A2438")).WithoutOutline();
        for (var i = 0; i < teeth; i++)
        {
            var x = width * (teeth == 1 ? 0 : -.62f + 1.24f * i / (teeth - 1));
            mouth.Add(Extrude([(-width * .15f, 0), (width * .15f, 0), (0, -height * .5f)], width * .16f).Move(x, height * .30f, width * .03f).Paint(Ivory)
                .WithoutOutline());
        }
        return mouth;
    }

    public static Mesh Foot(float size) => Ball(size, size * .66f, size * 1.45f, 10, 6).Move(0, size * .55f, size * .4f);

    /// <summary>Lies on a surface that looks to +z, and is turned so to lie on a round body at these degrees.</summary>
    public static Mesh Around(this Mesh part, Vector3 size, float aside, float up)
    {
        var (x, z) = MathF.SinCos(aside * MathF.PI / 180);
        var (y, flat) = MathF.SinCos(up * MathF.PI / 180);
        return part.Turn(-up).Turn(0, aside).Move(new Vector3(x * flat, y, z * flat) * size);
    }
}
