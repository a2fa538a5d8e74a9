namespace Velmora.Builder.Places;

/// <summary>Something that is set up in a place: its body, and the glass that shines at night.</summary>
public sealed class Piece
{
    public Mesh Body { get; } = new();
    /// <summary>White windows; their slot gives them the colour of the hour.</summary>
    public Mesh Panes { get; } = new();
    /// <summary>White glass of lamps, alike.</summary>
    public Mesh Lamps { get; } = new();

    public Piece Add(Mesh part)
    {
        Body.Add(part);
        return this;
    }

    public Piece Add(Piece part)
    {
        Body.Add(part.Body);
        Panes.Add(part.Panes);
        Lamps.Add(part.Lamps);
        return this;
    }

    public Piece Transform(Matrix4x4 matrix)
    {
        Body.Transform(matrix);
        Panes.Transform(matrix);
        Lamps.Transform(matrix);
        return this;
    }

    /// <summary>Sets it up in metres, turned to the left by degrees.</summary>
    public Piece At(float x, float z, float turn = 0, float scale = 1, float y = 0) =>
        Transform(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, y, z));
}

static class Pieces
{
    /// <summary>Sets up a thing without glass; see <see cref="Piece.At"/>.</summary>
    public static Piece At(this Mesh mesh, float x, float z, float turn = 0, float scale = 1, float y = 0) => new Piece().Add(mesh).At(x, z, turn, scale, y);
}
