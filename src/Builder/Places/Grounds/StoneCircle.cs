/*
 * Supplies the forest with its standing stones, and forest and prairie with grass. Add places the
 * stones from the Circle table and dresses two of them with a lintel and moss; AddGrass works
 * without the table. Both write into the Piece they are given.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>The old stones in the forest, and the grass that grows there and in the prairie.</summary>
static class StoneCircle
{
    static readonly (float X, float Z, float Height, float Width, float Turn)[] Circle =
        [(-7.6f, -5, 3.3f, 1.15f, 20), (-4.9f, -6.2f, 3.7f, 1.25f, 11), (-1.9f, -6.9f, 3.9f, 1.3f, 5), (1.9f, -6.9f, 3.9f, 1.3f, -5),
            (4.9f, -6.2f, 3.6f, 1.25f, -11), (7.8f, -5, 3, 1.15f, -20)];

    /// <summary>Two of them under a lintel.</summary>
    public static void Add(Piece ground, Vector3 stone, Vector3 moss, Vector3 rune)
    {
        for (var i = 0; i < Circle.Length; i++)
            ground.Add(Wilds.Menhir(i, Circle[i].Height, Circle[i].Width, stone, moss, rune).At(Circle[i].X, Circle[i].Z, Circle[i].Turn));
        // Rests on the two middle stones, 3.9 high at z = -6.9. The numbers here and for the moss
        // are not read from Circle, so they have to follow if those stones change.
        ground.Add(Wilds.Tapered(5.6f, .78f, 1, .03f).Move(0, 3.86f, -6.9f).Paint(stone * 1.04f));
        ground.Add(Ball(1.5f, .16f, .45f, 14, 5).Move(-.9f, 4.55f, -6.9f).Paint(moss * .92f))
            .Add(Ball(.9f, .14f, .42f, 12, 5).Move(1.6f, 4.56f, -6.8f).Paint(moss));
        // Strands hang .65 or 1 long in turn.
        for (var i = 0; i < 5; i++)
            ground.Add(Lock([new(0, 0, 0), new(.05f, -.35f - .2f * (i % 2), .04f), new(0, -.65f - .35f * (i % 2), .02f)], .1f, .04f,
                up: Vector3.UnitZ).Move(-2.2f + i * .95f, 3.85f, -6.38f).Paint(moss * .85f));
    }

    /// <summary>Grass and flowers on the rim of the floor, but not before the camera.</summary>
    public static void AddGrass(Piece ground, Vector3 grass, Vector3[] flowers)
    {
        var dice = new Random(21);
        for (var i = 0; i < 90; i++)
        {
            var far = 9.2f + dice.NextSingle() * 3.4f;
            var (x, z) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            // Drops tufts that would stand at 3.4 or nearer to the viewer. Every fifth try carries
            // a flower if kept, and the colours rotate, so flowers must not be empty.
            if (z * far * .72f < 3.4f)
                ground.Add(Greenery.Tuft(dice, grass * (.92f + .16f * dice.NextSingle()), i % 5 == 0 ? flowers[i / 5 % flowers.Length] : null)
                    .At(x * far * 1.05f, z * far * .72f - .2f));
        }
    }
}
