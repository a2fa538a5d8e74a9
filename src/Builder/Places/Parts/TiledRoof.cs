/*
 * Builds a curved roof as one mesh, from strips that run from the ridge down to the eaves on both
 * sides. Build takes the ends of each strip from Profile, hands them to AddTiles or lays one plain
 * face, and lets AddBoards close the strip below and at its ends. Caps along the ridge come last.
 * One Random runs through all rows, so the order of the draws decides the look for a given Seed.
 */
namespace Velmora.Builder.Places.Parts;

/// <summary>A swept roof of thick tiles, its ridge along z, standing on y = 0.</summary>
sealed record TiledRoof(float Span, float Length, float Height, Vector3 Color, Vector3 Timber, int Seed)
{
    /// <summary>Nobody sees the slope towards -x: it has no tiles of its own.</summary>
    public bool IsHalf { get; init; }

    const int Rows = 9;
    const float TileWidth = .42f;

    /// <summary>Half the section: from the ridge, 0, to the eaves, 1.</summary>
    public Vector2 Profile(float t) => new(Span * t, Height * MathF.Pow(MathF.Max(0, 1 - t), 1.28f) - .1f);

    public Mesh Build()
    {
        var mesh = new Mesh();
        var dice = new Random(Seed);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var row = 0; row < Rows; row++)
            {
                Vector2 top = Profile(row / (float)Rows), bottom = Profile((row + 1) / (float)Rows);
                // The plain slope draws nothing from the dice, so with the same Seed the tiles on
                // the other side differ between a half and a full roof.
                if (IsHalf && side < 0)
                    mesh.Facet(Color, new(-top.X, top.Y + .05f, -Length / 2), new(-bottom.X, bottom.Y + .05f, -Length / 2),
                        new(-bottom.X, bottom.Y + .05f, Length / 2), new(-top.X, top.Y + .05f, Length / 2));
                else
                    AddTiles(mesh, dice, side, row, top, bottom);
                AddBoards(mesh, side, top, bottom);
            }
        // Rounding to whole caps lets them fill the ridge exactly: a Length of 10 gives 12 caps of
        // .83 m.
        var ridge = (int)MathF.Round(Length / .8f);
        for (var i = 0; i < ridge; i++)
            mesh.Add(Cylinder(.13f, .11f, Length / ridge, 6).Turn(90).Move(0, Height - .04f, (i + .5f - ridge / 2f) * Length / ridge)
                .Paint(Color.Shade(.84f + .06f * (i & 1))));
        return mesh;
    }

    void AddTiles(Mesh mesh, Random dice, int side, int row, Vector2 top, Vector2 bottom)
    {
        var slope = Vector2.Normalize(bottom - top);
        var up = new Vector2(-slope.Y, slope.X);
        // The tile reaches 5 cm over the next row. Only this method's copy of the point moves, so
        // AddBoards still gets the true section.
        bottom += slope * .05f;
        var count = (int)MathF.Round(Length / TileWidth);
        // A Length of 10 gives 24 tiles of .417 m. Length must be large enough for at least one
        // tile.
        var width = Length / count;
        // One step more than count, since a shifted row needs a half tile at both ends. In an
        // unshifted row the last tile is clipped to no width and skipped below.
        for (var i = 0; i <= count; i++)
        {
            // Every other row starts with half a tile.
            float from = (i - (row & 1) * .5f) * width - Length / 2, to = from + width;
            (from, to) = (MathF.Max(from, -Length / 2), MathF.Min(to, Length / 2));
            if (to - from < width * .2f)
                continue;
            (from, to) = (from + .01f, to - .01f);
            var color = Color.Shade(1 + (dice.NextSingle() - .5f) * .1f + ((row & 1) == 0 ? -.03f : .02f));
            // The lower edge is raised by 8.5 to 10.5 cm and the upper by 2 cm, so each row rides
            // over the one beneath and shows its thickness.
            var lift = .085f + .02f * dice.NextSingle();
            Vector3 P(Vector2 p, float high, float z) => new(side * (p.X + up.X * high), p.Y + up.Y * high, z);
            Vector3 a = P(top, .02f, from), b = P(top, .02f, to), c = P(bottom, lift, to), d = P(bottom, lift, from), e = P(bottom, 0, to),
                f = P(bottom, 0, from);
            var edge = new Mesh();
            // Mirroring x turns the winding round, so this side lists the same corners in reverse.
            if (side < 0)
            {
                mesh.Facet(color, a, d, c, b);
                edge.Facet(color * .93f, d, f, e, c).Facet(color, b, c, e).Facet(color, a, f, d);
            }
            else
            {
                mesh.Facet(color, a, b, c, d);
                edge.Facet(color * .93f, d, c, e, f).Facet(color, b, e, c).Facet(color, a, d, f);
            }
            mesh.Add(edge.Each(v => v with { Look = Look.NoRim }));
        }
    }

    /// <summary>The underside, and the boards that close both ends.</summary>
    void AddBoards(Mesh mesh, int side, Vector2 top, Vector2 bottom)
    {
        Vector3 P(Vector2 p, float down, float z) => new(side * p.X, p.Y - down, z);
        void Face(Vector3 color, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            if (side > 0) mesh.Facet(color, a, b, c, d);
            else mesh.Facet(color, a, d, c, b);
        }
        // The boards end 4 cm inside the tiles, which therefore jut out over them.
        var half = Length / 2 - .04f;
        Face(Timber, P(top, .02f, -half), P(bottom, .02f, -half), P(bottom, .02f, half), P(top, .02f, half));
        foreach (var end in (ReadOnlySpan<int>)[-1, 1])
        {
            float outer = end * half, inner = end * (half - .12f);
            if (end > 0)
                Face(Timber, P(top, .2f, outer), P(bottom, .2f, outer), P(bottom, -.03f, outer), P(top, -.03f, outer));
            else
                Face(Timber, P(top, -.03f, outer), P(bottom, -.03f, outer), P(bottom, .2f, outer), P(top, .2f, outer));
            // Near is the larger z at either end, so one order of corners serves the underside of
            // both boards.
            var (near, far) = end > 0 ? (outer, inner) : (inner, outer);
            Face(Timber, P(top, .2f, far), P(bottom, .2f, far), P(bottom, .2f, near), P(top, .2f, near));
        }
    }
}
