/*
 * Builds 54 flowerpot models, six kinds in nine stages, each made when its file's delegate is
 * called. List turns stages 0 to 8 into a growth from 0 to 1, and Make derives stem height, number
 * of leaves, bud, bloom and side shoots from that one number. Kinds supplies the colours and a
 * function for the bloom, built on Petals or Bells.
 */
using System.Numerics;
using Velmora.Builder.Bundles;
using Velmora.Builder.Modelling;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Modelling.Shapes;

namespace Velmora.Builder.Figures;

/// <summary>花開's six pots, one for each attribute, from bare soil (00) to full bloom (08).</summary>
public sealed class Flowerpots : IMaker
{
    /// <summary>
    /// Bloom takes the colour as an argument because Make calls it again with a darker shade for
    /// the side shoots. Gold and leather centres keep their own colour.
    /// </summary>
    static readonly (string Name, Vector3 Pot, Vector3 Flower, Func<Vector3, Mesh> Bloom)[] Kinds =
    [
        ("power", Hex("C2503C"), Hex("F0643F"), color => Petals(color, 9, .17f, .05f, 30)),
        ("magic", Hex("6A55B8"), Hex("B48CF0"), color => Petals(color, 5, .18f, .09f, 10)),
        ("vit", Hex("B87A44"), Hex("FFC83C"), color => Petals(color, 13, .16f, .035f, 4).Add(Ball(.10f, .05f, .10f, 10, 5).Paint(DarkLeather))),
        ("spr", Hex("4F90A8"), Hex("8FD8F0"), Bells),
        ("speed", Hex("5F9450"), Hex("F49AB8"), color => Petals(color, 6, .20f, .045f, 55)),
        ("dex", Hex("D8A840"), Hex("F8F0E0"), color => Petals(color, 7, .13f, .06f, 20).Add(Petals(color.Shade(.92f), 7, .08f, .05f, 55))),
    ];

    public IEnumerable<MadeFile> List(Content content) =>
        from kind in Kinds from growth in Enumerable.Range(0, 9)
        select new MadeFile($"flowerpot/quality_{kind.Name}_{growth:00}.glb", "",
            () => GltfWriter.Write(Make($"quality_{kind.Name}_{growth:00}", kind.Pot, kind.Flower, kind.Bloom, growth / 8f)));

    static Model Make(string name, Vector3 pot, Vector3 flower, Func<Vector3, Mesh> bloom, float growth)
    {
        var plant = new Creature(name).Joint("plant", "root", 0, .34f, 0)
            .Add("root", Lathe([(0, 0), (.19f, 0), (.25f, .28f), (.29f, .28f), (.29f, .37f), (.25f, .37f), (0, .34f)], 16), pot)
            .Add("root", Ring(.292f, .018f, 16, 4).Move(0, .325f, 0), Gold, Look.Metal)
            .Add("root", Ball(.24f, .05f, .24f, 12, 5).Move(0, .34f, 0), Hex("6D4A36"));
        if (growth > 0)
        {
            var height = .14f + .62f * growth;
            plant.Add("plant", Tube([new(0, 0, 0), new(.05f * growth, height * .5f, 0), new(0, height, .03f)], .022f, along: 8, around: 5), Green);
            // Gives one leaf at growth 1/8, four at 1/2 and seven at 1. Turning 137 degrees from
            // leaf to leaf keeps any of the seven from standing straight above another.
            for (var i = 0; i < 1 + (int)(growth * 6); i++)
            {
                var (at, size) = (.04f + height * .13f * i, .10f + .10f * growth);
                plant.Add("plant", Lock([new(.01f, 0, 0), new(size * .8f, size * .5f, 0), new(size * 1.6f, size * .2f, 0)], size * .38f, .012f,
                    up: Vector3.UnitY, along: 4).Turn(0, i * 137).Move(0, at, 0), i % 2 == 0 ? Green : Leaf);
            }
            // The bloom's scale goes from .45 at stage 4 to 1.2 at stage 8. Only stage 3 (.375)
            // shows a bud, since stage 2 (.25) falls short of .3.
            if (growth >= .5f)
                plant.Add("plant", bloom(flower).Scale(.45f + .75f * (growth - .5f) * 2).Turn(24).Move(0, height + .02f, .04f));
            else if (growth >= .3f)
                plant.Add("plant", Ball(.035f, .06f, .035f, 8, 6).Move(0, height + .03f, .03f), flower);
            if (growth >= 1)
                foreach (var side in (ReadOnlySpan<int>)[1, -1])
                    plant.Add("plant", Tube([new(0, height * .45f, 0), new(side * .12f, height * .62f, 0), new(side * .20f, height * .72f, .04f)], .016f,
                        along: 5, around: 5).Paint(Green))
                            .Add("plant", bloom(flower.Shade(.94f)).Scale(.6f).Turn(24, 0, side * -24).Move(side * .21f, height * .74f, .06f));
        }
        // Both sines make one whole cycle in 3.2 seconds, so the clip loops without a jump. The
        // offset of 1 radian makes the plant circle a little instead of rocking along a line.
        return plant.Make([new("Idle", 3.2f, t => new Pose().Turn("plant", 2 * MathF.Sin(t / 3.2f * MathF.Tau), 0, 4 * MathF.Sin(t / 3.2f * MathF.Tau + 1)))]);
    }

    /// <summary>
    /// Each petal is laid along x, tilted by lift, and only then turned to its place; in the other
    /// order all would tilt about one fixed axis. The profile starts at .37 of the width, is
    /// fullest near t = .45 and ends at .13.
    /// </summary>
    static Mesh Petals(Vector3 color, int count, float length, float width, float lift) =>
        Finish.Join(Enumerable.Range(0, count).Select(i => Lock([new(.02f, 0, 0), new(length * .55f, .025f, 0), new(length, 0, 0)], width, .014f,
            t => MathF.Sin(MathF.PI * (.12f + .84f * t)), Vector3.UnitY, along: 4)
            .Turn(0, 0, lift).Turn(0, i * 360f / count).Paint(i % 2 == 0 ? color : color.Shade(.93f))))
            .Add(Ball(.04f, .03f, .04f, 8, 5).Move(0, .015f, 0).Paint(Gold));

    /// <summary>
    /// Each bell is tilted before it is moved outwards, so it leans about its own top and not about
    /// the stem.
    /// </summary>
    static Mesh Bells(Vector3 color) => Finish.Join(Enumerable.Range(0, 5)
        .Select(i => Lathe([(.075f, -.10f), (.055f, -.05f), (.045f, 0), (0, .02f)], 8).Turn(0, 0, 30).Move(.09f, .02f, 0).Turn(0, i * 72)
            .Paint(i % 2 == 0 ? color : color.Shade(.92f))));
}
