/*
 * Builds the shaders that draw models and keeps one for each combination of ShaderKind. A caller
 * gets one from For, which builds it at the first request, then calls Use and after that Set for
 * each material, since uniforms go to the program in use. Set must get the kind the shader was
 * built for, because the flags decide which values are sent. After Forget everything is built anew
 * on demand.
 */
namespace Velmora.Engine;

/// <summary>What a shader for models has to do; each combination in use is built once.</summary>
[Flags]
enum ShaderKind
{
    /// <summary>
    /// Each name in capitals is also a switch in the shader sources, so renaming one here changes
    /// what they see.
    /// </summary>
    Skinned = 1, Picture = 2, Metal = 4, Lamps = 8, Shadow = 16, Effects = 32, Sky = 64, Double = 128, Glass = 256, Outline = 512, ShadowMap = 1024,
}

/// <summary>One of the shaders that draw models, with the places of its values.</summary>
sealed unsafe class ModelShader
{
    /// <summary>
    /// The combined flags are the index. Eleven flags reach at most 2047, so a twelfth needs an
    /// array twice as long.
    /// </summary>
    static readonly ModelShader?[] Built = new ModelShader?[2048];

    readonly Shader _shader;
    readonly int _tint, _pictureTurn, _pictureMove, _effects, _emission, _outlineColor, _glass;

    ModelShader(ShaderKind kind)
    {
        // The shadow map wins over the outline if both are set.
        var fragment = (kind & ShaderKind.ShadowMap) != 0 ? "shadow.frag" : (kind & ShaderKind.Outline) != 0 ? "outline.frag" : "model.frag";
        var switches = Enum.GetValues<ShaderKind>().Where(need => kind.HasFlag(need)).Select(need => need.ToString().ToUpperInvariant());
        // Softer edges of shadows take a sixth of a frame where the processor draws.
        _shader = new Shader($"model ({kind})", ["frame.glsl", "lamps.glsl", "model.vert"], ["frame.glsl", "lamps.glsl", "effects.glsl", fragment],
            [.. switches, Gpu.IsSoftware ? "HARD" : "SOFT"]);
        _shader.ReadFrom("picture", 0);
        _shader.ReadFrom("shadowMap", 1);
        _tint = _shader.Find("tint");
        _pictureTurn = _shader.Find("pictureTurn");
        _pictureMove = _shader.Find("pictureMove");
        _effects = _shader.Find("effects");
        _emission = _shader.Find("emission");
        _outlineColor = _shader.Find("outlineColor");
        _glass = _shader.Find("glass");
    }

    public static ModelShader For(ShaderKind kind) => Built[(int)kind] ??= new ModelShader(kind);

    /// <summary>The window is gone, and all shaders with it.</summary>
    public static void Forget() => Array.Clear(Built);

    public void Use() => _shader.Use();

    public void Set(Material material, ShaderKind kind)
    {
        var color = material.Color;
        Gl.Uniform4f(_tint, color.R, color.G, color.B, color.A);
        if ((kind & ShaderKind.Picture) != 0)
        {
            // A turn and a scale as one matrix of two by two: a quarter turn with scale (2, 3)
            // sends about (0, -3, 2, 0). Picture must not be null when the flag is set.
            var (sin, cos) = MathF.SinCos(material.PictureTurn);
            var scale = material.PictureScale;
            Gl.BindTexture(Gl.Texture2D, material.Picture!.Id);
            Gl.Uniform4f(_pictureTurn, cos * scale.X, -sin * scale.Y, sin * scale.X, cos * scale.Y);
            Gl.Uniform2f(_pictureMove, material.PictureOffset.X, material.PictureOffset.Y);
        }
        if ((kind & (ShaderKind.Glass | ShaderKind.Sky)) != 0)
            Gl.Uniform1f(_glass, color.A);
        if ((kind & ShaderKind.Effects) != 0)
        {
            // For glass and sky the third number is 1, as their alpha went out in glass above;
            // other kinds send the alpha here.
            Gl.Uniform4f(_effects, material.Dissolve, material.Grey, (kind & (ShaderKind.Glass | ShaderKind.Sky)) != 0 ? 1 : color.A, 0);
            Gl.Uniform4f(_emission, material.Emission.R, material.Emission.G, material.Emission.B, 0);
            Gl.Uniform4f(_outlineColor, material.OutlineColor.R, material.OutlineColor.G, material.OutlineColor.B, material.OutlineColor.A);
        }
    }
}
