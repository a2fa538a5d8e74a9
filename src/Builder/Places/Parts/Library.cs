/*
 * Builds two kinds of Piece for the city of magic: a house of stacked books and a hollow tree.
 * Tower climbs the stack with a rising y, lets Book make every storey from its own base, then adds
 * the door and a Hat from Magic. Tree joins trunk, roots, windows and boughs, and hands one random
 * generator first to AddHollow and then to AddCrown, so another number of draws in the former can
 * reshape the leaves in the latter. Panes of windows and door go to the Piece's Panes, apart from
 * its painted meshes.
 */
using static Velmora.Builder.Places.Parts.Magic;

namespace Velmora.Builder.Places.Parts;

/// <summary>Houses stacked from closed books, and the hollow tree that lends them.</summary>
static class Library
{
    /// <summary>
    /// Indexed by the cover numbers given to Tower, 0 to 5; any other throws. AddHollow wraps its
    /// index with a literal 6, so the length here and that number must change together.
    /// </summary>
    public static readonly Vector3[] Covers = [Hex("7A4FC0"), Hex("2F7FA8"), Hex("C2497A"), Hex("3F5FC0"), Hex("3A9A9A"), Hex("9A56B8")];
    static readonly Vector3 Pages = Hex("F6E6CC");

    /// <param name="books">From the ground up: height, number of its cover, and whether its spine looks to the front.</param>
    public static Piece Tower(int seed, Vector3 hat, float bend, params ReadOnlySpan<(float Height, int Cover, bool Spine)> books)
    {
        const float Width = 4.3f, Depth = 3.9f;
        var dice = new Random(seed);
        var tower = new Piece();
        // The top of the stack so far and thus the base of the next book; after the loop it
        // carries the hat.
        var y = 0f;
        for (var i = 0; i < books.Length; i++)
        {
            var (height, cover, spine) = books[i];
            // Every storey loses 5% of the ground size, so the third book is .9 as wide and deep
            // as the first.
            var size = 1 - .05f * i;
            // The ground book lies straight and draws no number. Those above turn by 6 to 14
            // degrees, odd and even ones in opposite directions: with draws of .5, book 1 gets 10
            // and book 2 gets -10.
            var turn = i == 0 ? 0 : (i % 2 == 0 ? -1 : 1) * (6 + 8 * dice.NextSingle());
            tower.Add(Book(Width * size, Depth * size, height, Covers[cover], spine, i == 0 ? 0 : 2).At(0, 0, turn, 1, y));
            y += height;
        }
        // The door is set for a page side: z is 1.69, just before the pages of the ground book at
        // 1.67. A spine would bulge out past it, so the first book should not show one.
        AddDoor(tower, Depth / 2 - .26f);
        return tower.Add(Hat(Width * .44f, 3.2f, hat, bend).Move(0, y + .1f, 0));
    }

    /// <summary>
    /// Stands on y = 0 with its front at +z. The branch for a spine returns early, so the number of
    /// windows counts only when the pages show.
    /// </summary>
    static Piece Book(float width, float depth, float height, Vector3 cover, bool spine, int windows)
    {
        const float Thick = .26f;
        var book = new Piece();
        foreach (var y in (ReadOnlySpan<float>)[Thick / 2, height - Thick / 2])
            book.Add(Box(width, Thick, depth, .08f).Move(0, y, 0).Paint(cover));
        if (spine)
        {
            // A strip bent by half a cosine: flat at top and bottom, .18 of the height further out
            // in the middle. Growing height and bulge together lets the gold bands lie over the
            // cover.
            Mesh Band(float wide, float grow) =>
                Grid((u, v) => new((u - .5f) * wide, (v - .5f) * height * grow, MathF.Cos((v - .5f) * MathF.PI) * height * .18f * grow), 1, 8).Smooth(70);
            book.Add(Box(width - .1f, height - Thick, depth - .5f).Move(0, height / 2, -.2f).Paint(Pages))
                .Add(Band(width, 1).Move(0, height / 2, depth / 2 - .14f).Paint(cover));
            foreach (var x in (ReadOnlySpan<float>)[-.4f, -.24f, .24f, .4f])
                book.Add(Band(.13f, 1.03f).Move(x * width, height / 2, depth / 2 - .13f).Paint(Gold, Look.Metal));
            book.Add(Cut(Shape.Star(height * .24f)).Move(0, height / 2 - .03f, depth / 2 - .1f + height * .18f).Paint(Gold, Look.Metal));
            return book;
        }
        book.Add(Box(width - .46f, height - Thick, depth - .56f).Move(0, height / 2, 0).Paint(Pages));
        // About one line for every .13 m between the covers: a height of 2 leaves 1.48, which
        // gives 11 lines.
        var lines = (int)MathF.Round((height - 2 * Thick) / .13f);
        for (var i = 0; i < lines; i++)
            book.Add(Plate(width - .48f, .026f).Move(0, Thick + (height - 2 * Thick) * (i + .5f) / lines, depth / 2 - .275f)
                .Paint(i % 2 == 0 ? "E8D0BC" : "DCC0AE"));
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
            foreach (var y in (ReadOnlySpan<float>)[Thick / 2, height - Thick / 2])
                book.Add(Box(.46f, Thick + .05f, .46f, .05f).Move(x * (width / 2 - .19f), y, depth / 2 - .19f).Paint(Gold, Look.Metal));
        // Low books get lower windows: a height of 1.5 gives .64, and from 1.78 on it stays at
        // .92. A book with windows must be higher than .86, or nothing is left for them.
        var high = MathF.Min(.92f, height - 2 * Thick - .34f);
        for (var i = 0; i < windows; i++)
            Window(book, (i - (windows - 1) / 2f) * width * .36f, height / 2 - high / 2, depth / 2 - .28f, .54f, high);
        return book;
    }

    static void AddDoor(Piece tower, float z)
    {
        // Leaf, star and knob lie .1, .11 and .14 before z, so that none is hidden by the one
        // behind it.
        tower.Add(Extrude(Pointed(1.4f, 1.62f), .18f).Move(0, .1f, z).Paint(Frame)).Add(Cut(Pointed(1.1f, 1.42f)).Move(0, .1f, z + .1f).Paint("9A5F4A"));
        tower.Add(Ball(.06f, 8, 5).Move(.3f, .74f, z + .14f).Paint(Gold, Look.Metal)).Add(Box(1.9f, .16f, .9f, .05f).Move(0, .04f, z + .6f).Paint(PaleStone));
        tower.Panes.Add(Cut(Shape.Star(.17f)).Move(0, 1.05f, z + .11f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Window(tower, side * 1.3f, .58f, z, .46f, .84f);
    }

    /// <summary>The library: shelves in its trunk, hats on its boughs.</summary>
    public static Piece Tree()
    {
        // The fixed seed makes every call give the same tree.
        var dice = new Random(12);
        var bark = Hex("9A6F9A");
        var tree = new Piece()
            .Add(SoftLathe([(2.9f, 0), (2.35f, .5f), (1.95f, 1.6f), (1.8f, 3.2f), (1.85f, 4.6f), (2.2f, 5.8f), (1.4f, 6.6f)], 16, 14).Paint(bark));
        foreach (var (turn, length, thick) in (ReadOnlySpan<(float, float, float)>)[(-1.25f, 3.9f, .62f), (1.25f, 4, .62f), (-2.3f, 3.6f, .6f),
            (2.3f, 3.6f, .6f), (-.72f, 3.4f, .46f), (.72f, 3.4f, .46f)])
        {
            // Sine goes to x and cosine to z, so angle 0 points to the front. The roots keep .72
            // or more away from it, where the hollow opens, and end below the ground.
            var (x, z) = MathF.SinCos(turn);
            tree.Add(Tube([new(x * 1.4f, 1.5f, z * 1.4f), new(x * 2.4f, .55f, z * 2.4f), new(x * length, -.1f, z * length)], thick * .9f, t =>
                1.05f - .65f * t, 6, 7).Paint(bark));
        }
        AddHollow(tree, dice);
        foreach (var (turn, y, width) in (ReadOnlySpan<(float, float, float)>)[(-1, 2.2f, .55f), (1.02f, 2.6f, .55f), (-.52f, 3.98f, .62f),
            (.46f, 4.18f, .52f), (1.25f, 3.9f, .46f), (-1.35f, 3.6f, .46f)])
        {
            // The trunk widens upwards, so windows above 3.9 stand further out; the one at exactly
            // 3.9 still gets 1.83. The factor 57 below turns radians into degrees.
            var out_ = y > 3.9f ? 1.9f : 1.83f;
            Window(tree, MathF.Sin(turn) * out_, y, MathF.Cos(turn) * out_, width, width * 1.55f, turn * 57);
        }
        foreach (var bough in new Vector3[][] { [new(0, 5, 0), new(-2.2f, 6.3f, .3f), new(-4.3f, 7.1f, .4f)],
            [new(0, 5, 0), new(2.2f, 6.5f, .3f), new(4.4f, 7.6f, .2f)], [new(0, 5.4f, 0), new(.3f, 7.2f, 0), new(-.2f, 9, 0)] })
            tree.Add(Tube(bough, .95f, t => 1 - .55f * t, 6, 8).Paint(bark));
        AddCrown(tree, dice);
        tree.Add(Spire(.8f, 2.7f, Hex("C2497A"), -.4f).At(-4.1f, 1.2f, 0, 1, .2f)).Add(Spire(.86f, 3.2f, Hex("2F7FA8"), .45f).At(4.2f, 1, 0, 1, .2f));
        return tree;
    }

    static void AddCrown(Piece tree, Random dice)
    {
        string[] leaves = ["7F6FF0", "9A80F6", "6A86EE", "B58CF4"];
        foreach (var (x, y, z, radius, leaf) in (ReadOnlySpan<(float, float, float, float, int)>)
            [(-4.6f, 7.5f, -.6f, 2, 0), (-2.6f, 8.8f, -.8f, 2.2f, 2), (0, 9.9f, -.8f, 2.5f, 1), (2.8f, 9.1f, -.8f, 2.2f, 0), (4.9f, 8, -.6f, 2, 3),
                (-3.5f, 6.9f, .9f, 1.35f, 1),
             (3.6f, 7.3f, .9f, 1.45f, 2), (-1, 8.3f, 1, 1.65f, 3), (1.4f, 8.5f, 1.1f, 1.6f, 1), (-5.9f, 6.6f, .2f, 1.15f, 3), (6.2f, 7.1f, .1f, 1.1f, 0)])
            tree.Add(Greenery.Clump(dice, radius, 2, 1.04f, .82f).Move(x, y, z).Paint(leaves[leaf]));
        // The cord runs from y + .3 to y + 1.4 and the crystal's upper tip reaches y + .44, so the
        // cord ends inside the crystal.
        foreach (var (x, y, z, color) in (ReadOnlySpan<(float, float, float, Vector3)>)[(-4.9f, 5, 1.3f, Cyan), (-2.4f, 6.2f, 1.9f, Rosy),
            (2.6f, 6.1f, 1.9f, Cyan), (5.2f, 5.5f, 1.2f, Rosy)])
            tree.Add(Cylinder(.025f, .025f, 1.1f, 4).Move(x, y + .85f, z).Paint(Gold)).Add(Crystal(.22f, .78f, color).Move(x, y, z));
    }

    /// <summary>Warm light, three shelves of books.</summary>
    static void AddHollow(Piece tree, Random dice)
    {
        static (float, float)[] Hollow(float width, float height) =>
            [(-width / 2, 0), (width / 2, 0), (width * .56f, height * .3f), (width * .5f, height * .58f), (width * .32f, height * .84f),
                (0, height * .97f), (-width * .3f, height * .84f), (-width * .5f, height * .58f), (-width * .56f, height * .3f)];
        tree.Add(Extrude(Hollow(2.5f, 3.75f), .5f, .06f).Move(0, .1f, 1.92f).Paint("7C5688"));
        tree.Add(Cut(Hollow(2.02f, 3.34f)).Move(0, .12f, 2.2f).Paint(Hex("FFD88A"), Look.Glow))
            .Add(Box(1.5f, .14f, .6f, .04f).Move(0, .12f, 2.75f).Paint(PaleStone));
        for (var shelf = 0; shelf < 3; shelf++)
        {
            // The boards lie at .95, 1.73 and 2.51; the top one is shorter because the hollow
            // closes in there.
            var (y, width) = (.95f + shelf * .78f, shelf == 2 ? 1.3f : 1.86f);
            tree.Add(Box(width, .09f, .2f).Move(0, y, 2.36f).Paint("8A5A4A"));
            var x = -width / 2 + .12f;
            for (var i = 0; x < width / 2 - .12f; i++)
            {
                // Both numbers are drawn even where i % 6 is 4 and no book is placed, so the gap
                // is as wide as the book left out. Covers advance by two: shelves 0 and 2 show
                // numbers 0, 2 and 4, shelf 1 shows 1, 3 and 5.
                float wide = .09f + .07f * dice.NextSingle(), high = .36f + .2f * dice.NextSingle();
                if (i % 6 != 4)
                    tree.Add(Box(wide, high, .16f).Move(x + wide / 2, y + .05f + high / 2, 2.38f).Paint(Covers[(i * 2 + shelf) % 6]));
                x += wide + .025f;
            }
        }
    }
}
