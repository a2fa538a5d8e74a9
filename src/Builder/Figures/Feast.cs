/*
 * Builds four models for a feast: a round blanket, a long table, a row of signs for its front, and
 * a bowl. List pairs each name with its builder, which runs only when the file's delegate is
 * called. Blanket and Signs both draw on Sign, so crown and tick alternate in each. Flat parts lie
 * a few thousandths apart, because faces in one plane would flicker.
 */
namespace Velmora.Builder.Figures;

/// <summary>
/// Where every battle ends: one embroidered cloth, first on the ground, then on a
/// long table, and a bowl for everybody. Crowns and kept promises are sewn on it.
/// </summary>
public sealed class Feast : IMaker
{
    const float Radius = 3.55f, Width = 16, Depth = 1.45f, Height = .8f, Drop = .62f;
    const int Scallops = 22;

    static readonly (float, float)[] Crown = [(-.066f, -.05f), (-.08f, .034f), (-.038f, 0), (0, .062f), (.038f, 0), (.08f, .034f), (.066f, -.05f)];
    static readonly (float, float)[] Tick = [(-.075f, .005f), (-.055f, .022f), (-.014f, -.03f), (.06f, .06f), (.08f, .045f), (-.014f, -.066f)];

    static readonly (string Name, Func<string, Model> Make)[] All =
        [("feast_blanket", Blanket), ("feast_table", Table), ("feast_signs", Signs), ("feast_bowl", Bowl)];

    public IEnumerable<MadeFile> List(Content content) =>
        All.Select(thing => new MadeFile($"others/{thing.Name}.glb", "", () => GltfWriter.Write(thing.Make(thing.Name))));

    /// <summary>Sewn on, standing upright: a crown, a tick, a crown …</summary>
    static Mesh Sign(int number, float size) => (number % 2 == 0 ? Cut(Crown).Paint(Red, Look.NoRim) : Cut(Tick).Paint(Green, Look.NoRim)).Scale(size);

    static Model Blanket(string name)
    {
        var (height, cloth) = (0f, new Mesh());
        // Each call raises height by .003 before placing its part, so the order of calls is the
        // order of stacking: the eight discs reach .024 and the star .027.
        void Lay(Mesh part, string color) => cloth.Add(part.Move(0, height += .003f, 0).Paint(color, Look.NoRim));
        const int edge = 36, signs = 28;
        for (var i = 0; i < edge; i++)
            cloth.Add(Disc(Radius * .083f, 14).Move(0, 0, Radius * .915f).Turn(0, i * 360f / edge).Paint("E9B557", Look.NoRim));
        // Radii must fall from one disc to the next, as each hides the middle of the one below and
        // leaves a ring: cream .815 on red .84 shows a red band .025 of Radius wide.
        foreach (var (radius, color) in new[] { (.93f, "E9B557"), (.905f, "F6E6CC"), (.84f, "C8434A"), (.815f, "F6E6CC"), (.585f, "C8434A"), (.57f, "F6E6CC"),
            (.5f, "E9B557"), (.49f, "F1DDBF") })
            Lay(Disc(Radius * radius, 72), color);
        Lay(Cut([.. Enumerable.Range(0, 16).Select(i =>
        {
            var (x, y) = MathF.SinCos(i * MathF.PI / 8);
            // Points are 22.5 degrees apart. Odd ones are the notches at .12, i = 2, 6, 10, 14
            // give short rays at .24, and i = 0, 4, 8, 12 long ones at .40.
            var length = Radius * (i % 2 == 1 ? .12f : i % 4 == 2 ? .24f : .40f);
            return (x * length, y * length);
        })]).Turn(-90), "E9B557");
        // The even number of signs keeps crown and tick alternating where the ring closes, 27
        // beside 0.
        for (var i = 0; i < signs; i++)
            cloth.Add(Sign(i, 2.1f).Turn(-90).Move(0, height, Radius * .70f).Turn(0, i * 360f / signs));
        return new Model(name) { Outline = false }.With("cloth", cloth);
    }

    static Model Table(string name)
    {
        var (front, cloth) = (Depth / 2 + .02f, Hex("F1DFC4"));
        // Runs from .18 between two scallops down to .08 in the middle of each. The front cloth
        // and both strips take it from here, so their edges follow one curve.
        float Hem(float u) => Height - Drop - .10f * MathF.Abs(MathF.Sin(u * Scallops * MathF.PI));
        Mesh Strip(float from, float to, float before) =>
            Sheet((u, v) => new((u - .5f) * Width, Hem(u) + (v < .5f ? from : to), front + before), Scallops * 8, 1);

        var table = Box(Width, .05f, Depth, .02f).Move(0, Height - .025f, 0).Paint(cloth * .95f, Look.NoRim)
            .Add(Box(Width, .008f, Depth * .46f).Move(0, Height + .004f, -.10f).Paint(Hex("C8434A"), Look.NoRim));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            table.Add(Box(Width, .01f, .022f).Move(0, Height + .005f, side * Depth * .21f - .10f).Paint(Gold, Look.NoRim));
        table.Add(Sheet((u, v) => new((u - .5f) * Width, v > .5f ? Height - .01f : Hem(u), front), Scallops * 8, 1).Paint(cloth, Look.NoRim))
            .Add(Strip(0, .035f, .004f).Paint(Gold, Look.NoRim)).Add(Strip(.06f, .072f, .004f).Paint(Hex("C8434A"), Look.NoRim));
        foreach (var (y, thick, color) in new[] { (.045f, .012f, "D9A04A"), (.07f, .008f, "C8434A") })
            table.Add(Box(Width, thick, .004f).Move(0, Height - y, front).Paint(color, Look.NoRim));
        return new Model(name) { Outline = false }.With("cloth", table);
    }

    /// <summary>Along the front of the table. They are left out where cards lie half over them.</summary>
    static Model Signs(string name)
    {
        // At .751 the signs stand .002 before the table's strips (.749) and .006 before its cloth
        // (.745). If Table's front moves, this has to move with it.
        const float height = Height - .27f, front = Depth / 2 + .026f;
        var signs = new Mesh();
        for (var i = 0; i < 28; i++)
            signs.Add(Sign(i, 1.5f).Move((i - 13.5f) * .56f, height, front))
                .Add(Cut([(-.03f, 0), (0, -.03f), (.03f, 0), (0, .03f)]).Move((i - 14) * .56f, height, front).Paint("D9A04A", Look.NoRim));
        return new Model(name) { Outline = false }.With("cloth", signs);
    }

    /// <summary>The slot "glaze" is white, for everybody has a colour.</summary>
    static Model Bowl(string name)
    {
        // The radius lies between the bowl's inner wall at this height, about .170, and its outer
        // one, about .194, so the edge ends inside the wall and leaves no gap.
        var soup = Disc(.178f, 20).Move(0, .145f, 0).Paint("F0A83F", Look.NoRim);
        foreach (var (x, z, color) in new[] { (.06f, .05f, "7FAE4A"), (-.07f, .03f, "FBE7B0"), (0, -.08f, "7FAE4A"), (-.03f, .1f, "E8604F") })
            soup.Add(Ball(.028f, .012f, .028f, 8, 4).Move(x, .150f, z).Paint(color));
        return new Model(name).With("glaze", Lathe([(0, 0), (.09f, 0), (.09f, .025f), (.17f, .09f), (.205f, .17f), (.185f, .17f), (.15f, .11f), (0, .10f)], 22))
            .With("soup", soup.WithoutOutline());
    }
}
