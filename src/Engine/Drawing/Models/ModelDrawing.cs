using System.Numerics;

namespace Velmora.Engine;

/// <summary>Draws models pass by pass. The bones of all go to the graphics card in one piece, once for all passes.</summary>
static unsafe class ModelDrawing
{
    const int RowsInShader = 768;           // as in model.vert

    /// <summary>The share of the depth for what is no sky. Each sky gets some of the rest, so that a later one fades in over an earlier one.</summary>
    public const double Scene = .5;
    const double SkyDepth = .125;

    static readonly List<ModelRenderer> Sent = [];
    static Vector4[] _rows = new Vector4[4096];
    static uint _buffer;
    static int _step;                       // rows between which a figure may begin

    /// <summary>How many stand in the place that was drawn last, seen or not.</summary>
    public static int FigureCount => Sent.Count(static figure => !figure.IsStiff && !figure.IsHeld);

    /// <summary>Writes the bones of models on these layers, except what stands in the interface.</summary>
    public static void SendBones(uint mask)
    {
        Sent.Clear();
        foreach (var figure in ModelRenderer.Active)
        {
            figure.FirstRow = -1;
            if (figure.Model is not null && (mask & 1u << figure.Object.Layer) != 0 && figure.Object.GetAbove<Canvas>() is null)
                Sent.Add(figure);
        }
        SendBones(Sent);
    }

    /// <summary>Writes the bones of these models in place of all others.</summary>
    public static void SendBones(List<ModelRenderer> figures)
    {
        if (_buffer == 0)
            Create();
        var used = 0;
        foreach (var figure in figures)
        {
            if (used + figure.RowCount + RowsInShader > _rows.Length)
                Array.Resize(ref _rows, _rows.Length * 2);
            figure.FirstRow = used;
            figure.WriteRows(_rows.AsSpan(used));
            used = (used + figure.RowCount + _step - 1) / _step * _step;
        }
        Gl.BindBuffer(Gl.UniformBuffer, _buffer);
        // The shader's array is longer than most figures: the buffer ends late enough for the last one, too.
        fixed (void* data = _rows)
            Gl.BufferData(Gl.UniformBuffer, (used + RowsInShader) * sizeof(Vector4), data, Gl.StreamDraw);
    }

    static void Create()
    {
        fixed (uint* buffer = &_buffer)
            Gl.GenBuffers(1, buffer);
        int bytes;
        Gl.GetIntegerv(Gl.UniformBufferAlignment, &bytes);
        _step = Math.Max(1, bytes / sizeof(Vector4));
    }

    /// <summary>Draws the slots of these models that the pass is about.</summary>
    /// <param name="figures">Their bones have been sent.</param>
    /// <param name="pass">ShadowMap, Outline, Sky, Glass, or none of them for what is solid.</param>
    /// <param name="also">What the place needs besides: Shadow, Lamps.</param>
    /// <param name="toClip">Where the camera is, for what is solid and for glass.</param>
    public static void Draw(List<ModelRenderer> figures, ShaderKind pass, ShaderKind also = 0, in Matrix4x4 toClip = default)
    {
        ModelShader? shader = null;
        MeshDetails? details = null;
        var depth = 1.0;
        foreach (var figure in figures)
        {
            if (figure.FirstRow < 0)
                continue;
            var model = figure.Model!;
            var isBound = false;
            for (var i = 0; i < model.Slots.Length; i++)
            {
                var material = figure.Materials[i];
                if (!Belongs(figure, material, pass))
                    continue;
                if (!isBound)
                {
                    isBound = true;
                    details = model.Mesh.Bind();
                    if (figure.IsMirrored)
                        Gl.FrontFace(Gl.Clockwise);
                    if (pass == ShaderKind.Sky)
                        Gl.DepthRange(depth - SkyDepth, depth);
                    depth = Math.Max(depth - SkyDepth, Scene + SkyDepth);
                    Gl.BindBufferRange(Gl.UniformBuffer, Shader.BonesBlock, _buffer, figure.FirstRow * sizeof(Vector4), RowsInShader * sizeof(Vector4));
                }
                var (first, count, hasMetal) = (model.Slots[i].First, model.Slots[i].Count, model.Mesh.HasMetal && model.Slots[i].HasMetal);
                while (pass == ShaderKind.ShadowMap && i + 1 < model.Slots.Length && Belongs(figure, figure.Materials[i + 1], pass))
                    count += model.Slots[++i].Count;

                var kind = KindOf(figure, hasMetal, material, pass, also);
                var wanted = ModelShader.For(kind);
                if (wanted != shader)
                    (shader = wanted).Use();
                shader.Set(material, kind);
                var isFading = pass == ShaderKind.Sky && material.Color.A < 1;
                if (isFading)
                    Gl.Enable(Gl.Blend);
                if (material.IsDouble)
                    Gl.Disable(Gl.CullFaces);
                var isShort = model.Mesh.HasFewVertices;
                if (pass is 0 or ShaderKind.Glass && model.Slots[i].Seen is { } seen)
                    (first, count, isShort) = (0, seen.Bind(figure.FromRest(0) * toClip, material.IsDouble), false);
                else
                    (first, count) = details!.Find(DetailOf(figure, pass), first, count);
                Portions.Add(count);
                Gl.DrawElements(Gl.Triangles, count, isShort ? Gl.UnsignedShort : Gl.UnsignedInt, first * (isShort ? sizeof(ushort) : sizeof(int)));
                if (material.IsDouble)
                    Gl.Enable(Gl.CullFaces);
                if (isFading)
                    Gl.Disable(Gl.Blend);
            }
            if (isBound && figure.IsMirrored)
                Gl.FrontFace(Gl.CounterClockwise);
        }
        if (pass == ShaderKind.Sky)
            Gl.DepthRange(0, Scene);
    }

    static bool Belongs(ModelRenderer figure, Material material, ShaderKind pass) => material.Dissolve < 1 && material.Color.A > 0 && pass switch
    {
        ShaderKind.ShadowMap => !material.IsSky && !material.IsGlass && material.Dissolve < .5f,
        ShaderKind.Outline => material.HasOutline && (!figure.IsInCrowd || material.OutlineColor.A > 0)
            && material.Dissolve < .02f,        // it would show through the holes
        ShaderKind.Sky => material.IsSky,
        ShaderKind.Glass => material.IsGlass,
        _ => !material.IsSky && !material.IsGlass,
    };

    static Detail DetailOf(ModelRenderer figure, ShaderKind pass) => pass switch
    {
        ShaderKind.ShadowMap => Detail.Shadow,
        ShaderKind.Outline => figure.IsFar ? Detail.FarOutline : Detail.Outline,
        _ => figure.IsFar ? Detail.Far : Detail.Full,
    };

    static ShaderKind KindOf(ModelRenderer figure, bool hasMetal, Material material, ShaderKind pass, ShaderKind also)
    {
        var kind = pass | (figure.IsHeld || figure.Model!.Joints.Length > 1 ? ShaderKind.Skinned : 0);
        if (pass == ShaderKind.ShadowMap)
            return kind;
        if (material.HasEffects)
            kind |= ShaderKind.Effects;
        if (pass == ShaderKind.Outline)
            return kind;
        if (material.Picture is not null)
            kind |= ShaderKind.Picture;
        if (pass == ShaderKind.Sky)
            return kind;
        return kind | also | (material.IsDouble ? ShaderKind.Double : 0) | (hasMetal ? ShaderKind.Metal : 0);
    }

    /// <summary>The window is gone, and the buffer with it.</summary>
    public static void Forget()
    {
        _buffer = 0;
        Portions.Forget();
    }
}
