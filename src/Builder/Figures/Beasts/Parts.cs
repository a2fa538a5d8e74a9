using System.Numerics;
using Velmora.Builder.Modelling;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Modelling.Shapes;

namespace Velmora.Builder.Figures;

/// <summary>What most creatures share: eyes that burn or plead, mouths, feet.</summary>
static class Parts
{
    public static readonly Vector3 Fire = Hex("FFC94A"), Dark = Hex("2E1B35");

    /// <summary>A burning eye in a dark socket under a heavy brow, looking to +z; for the left side.</summary>
    public static Mesh Eye(float size, Vector3? iris = null, Vector3? brow = null, float frown = 18) =>
        Finish.Join(
            Ball(size * 1.3f, size * 1.25f, size * .55f, 12, 7).Paint(Dark).WithoutOutline(),
            Ball(size, size * .95f, size * .5f, 12, 7).Move(0, -size * .04f, size * .28f).Paint(iris ?? Fire, Look.Glow).WithoutOutline(),
            Ball(size * .30f, size * .66f, size * .3f, 8, 6).Move(-size * .16f, -size * .02f, size * .56f).Paint(Hex("7A1F2A"), Look.Glow).WithoutOutline(),
            Ball(size * .16f, 6, 5).Move(size * .22f, size * .34f, size * .72f).Paint(Ivory, Look.Glow).WithoutOutline(),
            Lock([new(-size * 1.3f, size * .55f, size * .7f), new(0, size * 1.1f, size * .8f), new(size * 1.35f, size * .95f, size * .05f)], size * .42f,
                size * .42f,
                t => .75f + .35f * MathF.Sin(MathF.PI * t), new(0, 0, 1), along: 4).Turn(0, 0, frown).Paint(brow ?? Dark));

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
