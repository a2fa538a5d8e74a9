using System.Numerics;

namespace Velmora.Engine;

/// <summary>The models that the picture being drawn shows.</summary>
static class Shown
{
    const float PixelsOff = 2.8f;           // by which a figure's surface may be elsewhere
    const int Near = 10;                    // figures before a crowd, where the processor draws

    public static readonly List<ModelRenderer> All = [];

    /// <summary>Nothing but this one.</summary>
    public static void ChooseOnly(ModelRenderer figure)
    {
        All.Clear();
        All.Add(figure);
        figure.IsFar = false;
        figure.IsInCrowd = false;
    }

    /// <summary>
    /// The models in front of the camera. What moves comes first, because it stands before the place, and the nearest of it before all:
    /// what is hidden need not be coloured.
    /// </summary>
    public static void Choose(in FrameBlock block, int height)
    {
        All.Clear();
        foreach (var isStiff in (ReadOnlySpan<bool>)[false, true])
            foreach (var figure in ModelRenderer.Active)
                if (figure.FirstRow >= 0 && figure.IsStiff == isStiff && IsIn(figure, block.ToClip))
                {
                    var distance = figure.Distance = Vector4.Transform(new Vector4(figure.Object.Position, 1), block.ToClip).W;
                    // Hardly a pixel would differ if it had fewer corners.
                    figure.IsFar = distance * block.FogRange.Z * 2 / height * PixelsOff > Mesh.FarDeviation * figure.Object.Matrix.GetRow(1).Length();
                    var place = All.Count;
                    while (!isStiff && place > 0 && All[place - 1].Distance > distance)
                        place--;
                    All.Insert(place, figure);
                }
        var figures = 0;
        foreach (var isSomebody in (ReadOnlySpan<bool>)[true, false])       // before effects and what lies about
            foreach (var figure in All)
                if (figure.Object.Layer == Layers.Character == isSomebody)
                    figure.IsInCrowd = Gpu.IsSoftware && (figure.IsHeld ? figures : ++figures) > Near;
    }

    static bool IsIn(ModelRenderer figure, in Matrix4x4 toClip)
    {
        var (middle, radius) = figure.Sphere;
        var p = Vector4.Transform(new Vector4(middle, 1), toClip);
        var across = radius * new Vector3(toClip.M11, toClip.M21, toClip.M31).Length();
        var up = radius * new Vector3(toClip.M12, toClip.M22, toClip.M32).Length();
        return p.W > -radius && MathF.Abs(p.X) - across <= p.W + radius && MathF.Abs(p.Y) - up <= p.W + radius;
    }

    /// <summary>Its shadow may fall on something in the picture: it is not beside it on a side from which the sun's rays lead away.</summary>
    public static bool IsShadowIn(Vector3 middle, float radius, Vector3 sun, in Matrix4x4 toClip)
    {
        var (place, back) = (Vector4.Transform(new Vector4(middle, 1), toClip), Vector4.Transform(new Vector4(sun, 0), toClip));
        var across = radius * (1 + new Vector3(toClip.M11, toClip.M21, toClip.M31).Length());
        var up = radius * (1 + new Vector3(toClip.M12, toClip.M22, toClip.M32).Length());
        return !IsPast(place.W - place.X, back.W - back.X, across) && !IsPast(place.W + place.X, back.W + back.X, across)
            && !IsPast(place.W - place.Y, back.W - back.Y, up) && !IsPast(place.W + place.Y, back.W + back.Y, up);

        static bool IsPast(float inside, float towardsSun, float size) => inside < -size && towardsSun >= 0;
    }
}
