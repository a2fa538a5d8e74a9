/*
 * Builds round towers with pointed roofs, and a castle that sets seven of them round two blocks of
 * wall. Tower makes the shaft, battlements and windows and leaves the roof to AddRoof, which
 * writes into the tower's body. Castle calls Tower in its distant form, with fewer sides and less
 * detail. Window panes are kept apart from the stone in Panes.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>Round towers, and the castle made of them.</summary>
static class Fortress
{
    static readonly Vector3 Pale = Hex("DED7D8");

    /// <summary>
    /// The height must be well above 1.5: the profile has fixed points at .6 and 1.2 and the next
    /// at .8 of the height, and they must keep rising. Without a stone colour the walls are a pale
    /// grey.
    /// </summary>
    public static Piece Tower(int seed, float radius, float height, Vector3 roof, Vector3? stone = null, bool distant = false)
    {
        // Only the loose stones below draw from it, so the seed makes no difference to a distant
        // tower.
        var dice = new Random(seed);
        var wall = stone ?? Hex("D9D3CF");
        var around = distant ? 12 : 18;
        var tower = new Piece()
            .Add(Lathe([(radius * 1.15f, 0), (radius * 1.04f, .6f), (radius, 1.2f), (radius * .97f, height * .8f), (radius * 1.02f, height * .9f),
            (radius * 1.22f, height * .95f), (radius * 1.22f, height)], around).Paint(wall));
        for (var i = 0; i < 20 && !distant; i++)
        {
            var turn = dice.Next(360);
            tower.Add(Box(.5f, .22f, .1f).Move(0, .6f + dice.NextSingle() * (height - 1.4f), radius * .985f).Turn(0, turn)
                .Paint(wall * (.88f + .05f * dice.NextSingle())));
        }
        // Ten blocks, 36 degrees apart. They start .03 below the top of the wall, so no gap shows
        // under them.
        for (var i = 0; i < 10; i++)
            tower.Add(Box(radius * .4f, .42f, .22f).Move(0, height + .18f, radius * 1.14f).Turn(0, i * 36).Paint(wall));
        AddRoof(tower.Body, radius, height, roof, around, distant);
        for (var i = 0; i < 3; i++)
        {
            // The middle window sits at .42 of the height, the two beside it at .64 and 50 degrees
            // to either side.
            var (turn, y) = ((i - 1) * 50, height * (i == 1 ? .42f : .64f));
            tower.Add(Box(.55f, 1, .2f).Move(0, y, radius * .98f).Turn(0, turn).Paint(House.DarkStone));
            // The frame reaches .1 out from its centre and the pane stands at .11, so it is not
            // hidden in the stone.
            tower.Panes.Add(Plate(.34f, .78f).Move(0, y, radius * .98f + .11f).Turn(0, turn));
        }
        return tower;
    }

    static void AddRoof(Mesh tower, float radius, float height, Vector3 color, int around, bool distant)
    {
        var high = radius * 2.6f;
        var rows = distant ? 4 : 8;
        // The roof's radius at share t of its height: 1.28 times the tower's at the eaves, and .02
        // at the tip.
        float Width(float t) => radius * 1.28f * MathF.Pow(1 - t, 1.12f) + .02f;
        for (var i = 0; i < rows; i++)
        {
            // Every row starts .07 wider than the roof line and reaches 4 percent into the next,
            // so the rows overlap like shingles. A distant tower of radius 2 has four rows of 1.3.
            float low = height + .25f + high * i / rows, step = high / rows;
            tower.Add(Lathe([(Width(i / (float)rows) * .97f, low), (Width(i / (float)rows) + .07f, low),
                (Width((i + 1f) / rows), low + step * 1.04f)], around).Paint(color * (i % 2 == 0 ? .95f : 1)));
        }
        tower.Add(Ball(.12f, 8, 5).Move(0, height + .3f + high, 0).Paint(Gold, Look.Metal));
        if (!distant)
            tower.Add(Cylinder(.035f, .035f, 1.2f, 5).Move(0, height + .8f + high, 0).Paint(DarkLeather));
    }

    /// <summary>Thirty metres wide and as high, its gate towards +z. Meant for the distance.</summary>
    public static Piece Castle(Vector3 roof)
    {
        var castle = new Piece();
        // The position is the middle of the box: the front block, at y 4 and 8 high, stands on the
        // ground.
        void Wall(float x, float y, float z, float width, float height, float depth) => castle.Add(Box(width, height, depth).Move(x, y, z).Paint(Pale));
        void Battlements(float from, float y, float z, int count, float step)
        {
            for (var i = 0; i < count; i++)
                Wall(from + i * step, y, z, .62f, .8f, .5f);
        }
        Wall(0, 4, 0, 15, 8, 5);
        // Thirteen blocks of 1.16 apart reach from -7 to 6.92, nearly the same on both sides.
        Battlements(-7, 8.35f, 2.3f, 13, 1.16f);
        Wall(0, 9, -3.5f, 8, 14, 6);
        Battlements(-3.5f, 16.4f, -.7f, 7, 1.16f);
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> towers =
            [(-8, 1.5f, 2, 11), (8, 1.5f, 2, 11), (-4.4f, -2, 1.7f, 18), (4.6f, -4, 2.1f, 22), (0, -6, 1.5f, 27), (-12, -1, 1.5f, 8), (12, -1, 1.5f, 8)];
        foreach (var (x, z, radius, height) in towers)
            castle.Add(Tower(1, radius, height, roof, Pale, distant: true).At(x, z));
        // The front wall ends at z 2.5, so the gate and the windows beside it stand .05 before it.
        castle.Add(Cut(Shape.Arch(3, 4.5f)).Move(0, 0, 2.55f).Paint("5A4A5E"));
        foreach (var x in (ReadOnlySpan<float>)[-5, -2.8f, 2.8f, 5])
            castle.Panes.Add(Plate(.6f, 1.3f).Move(x, 5.2f, 2.55f));
        // These belong to the block behind, whose face is at -.5. Both rows lie above the front
        // block's top at 8.
        foreach (var y in (ReadOnlySpan<float>)[11, 13.6f])
            foreach (var x in (ReadOnlySpan<float>)[-2.4f, 0, 2.4f])
                castle.Panes.Add(Plate(.55f, 1.3f).Move(x, y, -.45f));
        return castle;
    }
}
