namespace Velmora.Engine;

/// <summary>Shows a picture with its steps softened: cheaper than several samples a pixel, but it softens fine lines, too.</summary>
sealed unsafe class EdgeSmoothing
{
    readonly Shader _shader = new("smoothing", ["smooth.vert"], ["smooth.frag"]);
    readonly int _pixel;
    readonly uint _empty;                   // a vertex array without vertices: the shader makes them

    public EdgeSmoothing()
    {
        _pixel = _shader.Find("pixel");
        fixed (uint* empty = &_empty)
            Gl.GenVertexArrays(1, empty);
    }

    /// <summary>Fills the viewport with it.</summary>
    public void Draw(Texture picture)
    {
        _shader.Use();
        Gl.Uniform2f(_pixel, 1f / picture.Width, 1f / picture.Height);
        Gl.BindTexture(Gl.Texture2D, picture.Id);
        Gl.BindVertexArray(_empty);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }
}
