/*
 * Produces one glTF file for each row of Paints, with the same sword shape in that row's colours.
 * List pairs the row's index, the rank, with a file name and a function that builds and writes the
 * model when called, so listing builds nothing. Make gathers blade, guard, gems, grip and button
 * into one mesh, while the lettered board goes into a slot of its own with its picture.
 */
namespace Velmora.Builder.Growth;

/// <summary>
/// The sword that shows how far a knight's skills have come, in five paints: wood, steel, blue, gold, sun. It hangs point down from the origin in its guard.
/// </summary>
public sealed class SkillSword : IMaker
{
    /// <summary>
    /// The row index is the rank in file and model names, so inserting a row renames those after
    /// it.
    /// </summary>
    static readonly (string Blade, string Fuller, string Guard, string Gem, string Letters)[] Paints =
    [
        ("C99A6A", "A8764A", "8A5F3C", "6F8FAE", "5B2F2A"), ("B9C4D6", "8D9BB5", "C98A54", "5F9450", "3B2C47"),
        ("A9CDF0", "6F9FD6", "E0E6F4", "3F86D0", "2B3A67"),
        ("A3B8EA", "4A66B8", "F0B64A", "D2463F", "2B3A7A"), ("FFF3D0", "FFD37A", "F0B64A", "8A5FC8", "A8431C"),
    ];

    public IEnumerable<MadeFile> List(Content content) =>
        Paints.Select(static (_, rank) => new MadeFile($"others/skillsword_{rank}.glb", "", () => GltfWriter.Write(Make(rank))));

    static Model Make(int rank)
    {
        var (blade, fuller, guard, gem, letters) = Paints[rank];
        var metal = rank == 0 ? Look.Plain : Look.Metal;
        // The fuller is extruded .2 deep against the blade's .18, or it would vanish inside the
        // blade.
        var sword = Extrude([(-.3f, -.34f), (-.33f, -.6f), (-.27f, -1.2f), (-.3f, -2.35f), (-.25f, -2.72f), (0, -3.18f), (.25f, -2.72f), (.3f, -2.35f),
            (.27f, -1.2f), (.33f, -.6f), (.3f, -.34f)], .18f, .05f).Paint(blade, metal)
            .Add(Extrude([(-.155f, -.5f), (-.155f, -2.46f), (0, -2.8f), (.155f, -2.46f), (.155f, -.5f)], .2f, .01f).Paint(fuller, metal));
        // Crown scales about y = -.18, so the smaller copy stays within the larger: at .8 the
        // point (.56, .32) becomes (.448, .22). The smaller copy is also the deeper one, which
        // keeps it visible.
        sword.Add(Extrude(Crown(1), .22f, .04f).Paint(guard, metal)).Add(Extrude(Crown(.8f), .28f, .03f).Paint(Hex(guard) * .92f, metal))
            .Add(Extrude([(-.97f, -.36f), (-.99f, -.45f), (-.46f, -.53f), (0, -.67f), (.46f, -.53f), (.99f, -.45f), (.97f, -.36f), (.46f, -.44f), (0, -.56f),
                (-.46f, -.44f)], .34f, .01f).Paint(Hex(guard) * .68f));
        // These sit .06 above the crown's four high points and must follow any change to them.
        foreach (var (x, y) in new[] { (-1.14f, .26f), (1.14f, .26f), (-.56f, .38f), (.56f, .38f) })
            sword.Add(Ball(.1f, 10, 7).Move(x, y, 0).Paint(gem, Look.Metal));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            sword.Add(Cut(Shape.Diamond(.16f, .26f)).Move(side * .5f, -.2f, .16f).Paint("7FE0F0", Look.Glow | Look.NoRim));
        sword.Add(Ball(.155f, .155f, .1f, 14, 9).Move(0, -.24f, .15f).Paint(gem, Look.Metal))
            .Add(Ring(.17f, .03f, 18, 5).Turn(90).Move(0, -.24f, .17f).Paint(Hex(guard) * .8f, metal));
        sword.Add(Cylinder(.12f, .105f, .86f, 12).Move(0, .5f, 0).Paint(DarkLeather)).Add(Ball(.2f, .2f, .16f, 14, 9).Move(0, 1.05f, 0).Paint(guard, metal))
            .Add(Ball(.11f, .11f, .07f, 10, 7).Move(0, 1.05f, .13f).Paint(gem, Look.Metal));
        for (var i = 0; i < 5; i++)
            sword.Add(Ring(.118f, .028f, 14, 5).Turn(14).Move(0, .2f + .16f * i, 0).Paint(guard, metal));
        AddButton(sword);
        return new Model($"skillsword_{rank}") { Bones = [new("root", null, default)], Slots = { new("sword", sword), Words(fuller, letters) } };
    }

    /// <summary>The guard is the crown that nobody wears.</summary>
    static (float, float)[] Crown(float size) =>
        [.. new[] { (-.98f, -.44f), (-1.14f, .2f), (-.82f, -.1f), (-.56f, .32f), (-.32f, -.06f), (-.16f, .04f), (.16f, .04f), (.32f, -.06f), (.56f, .32f),
            (.82f, -.1f), (1.14f, .2f), (.98f, -.44f), (.46f, -.52f), (0, -.66f), (-.46f, -.52f) }
            .Select(p => (p.Item1 * size, (p.Item2 + .18f) * size - .18f))];

    /// <summary>A button on a thread: a kept promise hangs on every sword.</summary>
    static void AddButton(Mesh sword)
    {
        // The thread ends at y = .5, just inside the rim of the button, which is centred at .38
        // with radius .13. Paint comes last, so it colours both.
        sword.Add(Tube([new(-.06f, 1.16f, .06f), new(-.28f, 1.02f, .12f), new(-.36f, .72f, .14f), new(-.34f, .5f, .14f)], .02f, Even, 9, 5)
            .Add(Cylinder(.13f, .13f, .05f, 18).Turn(90).Move(-.34f, .38f, .14f)).Paint(Red));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            sword.Add(Ball(.02f, 6, 4).Move(-.34f + side * .04f, .38f, .175f).Paint(Ivory));
    }

    static Slot Words(string ground, string edge)
    {
        const string promise = "說到做到";
        // The board lies at z = .104, just in front of the fuller's face at .1. Its .3 by 1.9
        // shape and the 128 by 810 picture share a ratio of about .158, so change them together to
        // keep the letters from stretching.
        return new("words", Lettering.Board(.3f, 1.9f).Paint(ground, Look.Face | Look.NoRim)
            .Move(0, -1.55f, .104f)) { Picture = Lettering.WriteDown(promise, 128, 810, Hex("FFE9A0"), Hex(edge)) };
    }
}
