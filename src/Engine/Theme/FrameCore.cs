/*
 * Finds the inner area of a layered frame that a plain run from one colour to another can fill. Of
 * goes through the layers from last to first, widening the inset for each until a filled layer
 * decides the result. Find then applies that inset to an actual area and takes the layer's colours
 * at its upper and lower edge.
 */
using System.Numerics;

namespace Velmora.Engine;

/// <summary>The middle of a frame, where nothing is seen but one layer's colour.</summary>
sealed record FrameCore(Vector4 Inset, FrameLayer Layer)
{
    /// <summary>Null when something reaches the middle, or its colour isn't simple.</summary>
    public static FrameCore? Of(ReadOnlySpan<FrameLayer> layers)
    {
        var inset = Vector4.Zero;
        for (var i = layers.Length - 1; i >= 0; i--)
        {
            ref readonly var layer = ref layers[i];
            var (shape, paint, size) = ((FrameShape)(layer.Kinds & 15), (FramePaint)(layer.Kinds >> 4 & 15), BitConverter.UInt32BitsToSingle(layer.Size));
            if (shape == FrameShape.Diamond && size == 0 || size == 0 && layer.Place != default || layer.Kinds >> 8 != 0 || layer.Form.X > 100)
                return null;
            if (size > 0)
            {
                if (layer.Place.X != 1 || layer.Place.Z != 1)
                    return null;
                inset = Vector4.Max(inset, new Vector4(size - layer.Place.Y, size - layer.Place.W, size - layer.Place.Y, size - layer.Place.W));
                continue;
            }
            // Room for the full drop, so the inset holds for any press from 0 to 1.
            var drop = new Vector4(0, layer.Form.W, 0, 0);
            inset = Vector4.Max(inset, layer.Inset + new Vector4(layer.Form.X + layer.Form.Y + 1) + drop);
            if (layer.Form.Y > 0)
                continue;                                   // a line leaves the middle free
            // A layer that lets others shine through will do only when none lies beneath it.
            var isOpaque = layer.Top >> 24 == 255 && layer.Bottom >> 24 == 255;
            return paint == FramePaint.Down && (isOpaque || i == 0) ? new(inset, layer) : null;
        }
        return null;
    }

    public bool Find(Area area, float scale, float press, float hover, out Area inner, out Color top, out Color bottom)
    {
        var inset = Inset * scale;
        inner = new(area.Min + new Vector2(inset.X, inset.W), area.Max - new Vector2(inset.Z, inset.Y));
        // Shares are measured over the whole layer, not the inner area: with height 100, scale 1,
        // layer inset 2, total inset 11 and no drop, the top gets 9/96 and the bottom 87/96.
        var from = area.Max.Y - (Layer.Inset.Y + Layer.Form.W * press) * scale;
        var length = area.Size.Y - (Layer.Inset.Y + Layer.Inset.W) * scale;
        top = At((from - inner.Max.Y) / length, press, hover);
        bottom = At((from - inner.Min.Y) / length, press, hover);
        // False when the insets leave no room; the area and colours are then of no use.
        return inner.Min.X < inner.Max.X && inner.Min.Y < inner.Max.Y;
    }

    /// <summary>
    /// Press and hover change the colour only of layers with a drop. A full press takes 7% of red,
    /// 13% of green and 15% of blue.
    /// </summary>
    Color At(float share, float press, float hover)
    {
        var color = Color.Mix(Color.FromBytes(Layer.Top), Color.FromBytes(Layer.Bottom), share);
        if (Layer.Form.W == 0)
            return color;
        return Color.Mix(new(color.R * (1 - 0.07f * press), color.G * (1 - 0.13f * press), color.B * (1 - 0.15f * press), color.A),
            Color.White.WithAlpha(color.A), 0.12f * hover);
    }
}
