/*
 * Measures the letters of visible labels as they come out after scaling and describes those below
 * the limit.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>What a reader would complain about, in the texts that can be seen now.</summary>
static class Readability
{
    const float Smallest = 24;

    /// <summary>
    /// The smallest letter decides for the whole label. A layout without letters has no minimum,
    /// falls back to the limit and passes. With the tolerance 23.5 passes and 23.4 is reported.
    /// </summary>
    public static IEnumerable<string> Complaints() =>
        from label in World.All<Label>()
        where label.IsActive && label.Text.Length > 0 && Sight.IsSeen(label.Object)
        let size = label.Layout().Letters.Min(letter => (float?)letter.Size) * ScaleOf(label) ?? Smallest
        where size < Smallest - 0.5f
        select $"{size:0.#} is too small to read: {label.PlainText} ({PathOf(label.Object)})";

    static float ScaleOf(Label label) => new System.Numerics.Vector2(label.Object.Matrix.M21, label.Object.Matrix.M22).Length();

    static string PathOf(SceneObject thing) => thing.Parent is { } parent && thing.Get<UICanvasBase>() is null ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;
}
