/*
 * Paints the interface into quads and sends them to OpenGL, one draw for each batch. Draw fills
 * the shared Painter, repeating while new letters get their pictures; Send then uploads the
 * corners and draws the batches in the order they were added, which decides what lies on top. The
 * OpenGL objects are static and made on first use, and Forget resets their marks so that the next
 * Send makes them again.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmora.Engine;

public sealed unsafe partial class Painter
{
    static readonly Painter Whole = new();
    static Shader? _shader;
    static uint _vertices, _array, _indices, _layers;
    static int _indexedQuads, _themeSent = -1;

    /// <summary>Draws the whole interface over what is there.</summary>
    internal static void Draw()
    {
        do
        {
            Whole.Begin();
            UITree.Paint(Whole);
            Whole.EndBatch();
        }
        while (GlyphAtlas.Fill());                      // letters seen for the first time have been made: paint again with them
        if (Whole._batches.Count > 0)
            Whole.Send();
    }

    void Send()
    {
        if (_array == 0)
            Make();
        // After Make, because SendTheme fills the layer buffer made there, and before SetState,
        // which uses the shader.
        if (_themeSent != Theme.Version)
            SendTheme();
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices);
        fixed (void* corners = _corners)
            Gl.BufferData(Gl.ArrayBuffer, _count * sizeof(QuadCorner), corners, Gl.StreamDraw);
        // The index pattern never changes, so it is sent again only when the quads outgrow it, and
        // then for the whole corner array: 4096 corners are 1024 quads and 6144 indices.
        if (_indexedQuads < _count / 4)
            SendIndices(_corners.Length / 4);
        SetState();
        foreach (var batch in _batches)
            if (batch.Thing is { } thing)
            {
                thing.DrawInPlace(ToClip, batch.Alpha);
                // Sets the state again so that the next quads don't depend on what the thing left
                // behind.
                SetState();
            }
            else
            {
                if (batch.Texture is PictureAtlas.Page page)
                    page.Bind();
                else
                    Gl.BindTexture(Gl.Texture2D, batch.Texture?.Id ?? 0);
                // First counts quads, the offset bytes: quad 10 starts at index 60, byte 240.
                Gl.DrawElements(Gl.Triangles, batch.Count * 6, Gl.UnsignedInt, batch.First * 6 * sizeof(uint));
            }
        Gl.BindVertexArray(0);
        Gl.UseProgram(0);
    }

    /// <summary>The canvas lies in the world round its origin; things between its elements reach 2000 units to the front and back.</summary>
    static readonly Matrix4x4 ToClip = Matrix4x4.CreateScale(2 / Canvas.Size.X, 2 / Canvas.Size.Y, -1 / 2000f);

    static void SetState()
    {
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFaces);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSrcAlpha);
        _shader!.Use();
        Gl.BindBufferBase(Gl.UniformBuffer, Shader.LayersBlock, _layers);
        Gl.ActiveTexture(Gl.Texture1);
        GlyphAtlas.Bind();
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindVertexArray(_array);
    }

    static void Make()
    {
        fixed (uint* array = &_array, vertices = &_vertices, indices = &_indices, layers = &_layers)
        {
            Gl.GenVertexArrays(1, array);
            Gl.GenBuffers(1, vertices);
            Gl.GenBuffers(1, indices);
            Gl.GenBuffers(1, layers);
        }
        // The vertex array must be bound first, as it records the index buffer and the attribute
        // settings; those take the buffer bound to ArrayBuffer at that moment.
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices);
        Gl.BindBuffer(Gl.ElementArrayBuffer, _indices);
        Part(0, 2, Gl.Float, false, nameof(QuadCorner.Position));
        Part(1, 2, Gl.Float, false, nameof(QuadCorner.Local));
        Part(2, 4, Gl.Float, false, nameof(QuadCorner.Form));
        Part(3, 4, Gl.UnsignedByte, true, nameof(QuadCorner.Color));
        // Four single bytes from Kind on: Kind, Press, Hover and Grey. They reach the shader as 0
        // to 255, while the colour is scaled to 0 to 1.
        Part(4, 4, Gl.UnsignedByte, false, nameof(QuadCorner.Kind));
        Part(5, 4, Gl.UnsignedByte, false, nameof(QuadCorner.Layers));
    }

    static void Part(uint place, int count, uint type, bool toOne, string field)
    {
        Gl.EnableVertexAttribArray(place);
        Gl.VertexAttribPointer(place, count, type, (byte)(toOne ? 1 : 0), sizeof(QuadCorner), Marshal.OffsetOf<QuadCorner>(field));
    }

    static void SendIndices(int quads)
    {
        var indices = new uint[quads * 6];
        // The two triangles of a quad share its first and third corner: quad 1 gives 4 5 6 and 4 6
        // 7.
        for (uint i = 0, corner = 0; i < indices.Length; i += 6, corner += 4)
            (indices[i], indices[i + 1], indices[i + 2], indices[i + 3], indices[i + 4], indices[i + 5]) =
                (corner, corner + 1, corner + 2, corner, corner + 2, corner + 3);
        Gl.BindBuffer(Gl.ElementArrayBuffer, _indices);
        fixed (void* data = indices)
            Gl.BufferData(Gl.ElementArrayBuffer, indices.Length * sizeof(uint), data, Gl.StaticDraw);
        _indexedQuads = quads;
    }

    /// <summary>The theme's layers go into the shader, whose list is as long as theirs.</summary>
    static void SendTheme()
    {
        var layers = Theme.Current.Layers.ToArray();
        _themeSent = Theme.Version;
        // The layer count is compiled in, so a changed theme needs a new shader. The dot after
        // Reach makes a whole number a float literal.
        _shader = new Shader("interface", ["interface.vert"], ["interface.frag"], $"LAYERS {layers.Length}", $"REACH {DistanceField.Reach}.");
        _shader.ReadFrom("picture", 0);
        _shader.ReadFrom("letters", 1);
        Gl.Uniform2f(_shader.Find("halfCanvas"), Canvas.Size.X / 2, Canvas.Size.Y / 2);
        Gl.BindBuffer(Gl.UniformBuffer, _layers);
        fixed (void* data = layers)
            Gl.BufferData(Gl.UniformBuffer, layers.Length * sizeof(FrameLayer), data, Gl.StaticDraw);
    }

    /// <summary>The window has gone, and everything on the graphics card with it.</summary>
    internal static void Forget()
    {
        (_shader, _array, _themeSent, _indexedQuads) = (null, 0, -1, 0);
        GlyphAtlas.Lose();
        PictureAtlas.Lose();
    }
}
