using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Shows a model from a bundle among the elements of a screen, as large as its rect allows, and gives it back when another takes its place or the rect goes.
/// </summary>
[Needs(typeof(UIRect))]
public sealed class LoadModel : Component
{
    (string Bundle, string Asset)? _held, _wanted;
    SceneObject? _model;
    Action<SceneObject>? _shown;

    /// <param name="shown">Runs when the model is there, each time.</param>
    public void LoadResource(string bundle, string asset, Action<SceneObject>? shown = null) => Run(StartLoad(bundle, asset, shown));

    /// <inheritdoc cref="LoadResource"/>
    public IEnumerator StartLoad(string bundle, string asset, Action<SceneObject>? shown)
    {
        _shown = shown;
        if (_wanted == (bundle, asset))
        {
            if (_model is not null)
                shown?.Invoke(_model);
            yield break;
        }
        Clear();
        _wanted = (bundle, asset);
        yield return ResourceManager.StartLoad<SceneObject>(bundle, asset, (_, _, template) => Arrive((bundle, asset), template));
    }

    void Arrive((string Bundle, string Asset) name, SceneObject? template)
    {
        if (template is null)
            return;
        if (IsDestroyed || name != _wanted || _held is not null)
        {
            ResourceManager.Unload(name.Bundle, name.Asset);
            return;
        }
        _held = name;
        _model = template.Copy(Object);
        _model.SetLayerBelow(Object.Layer);
        Fit(_model, Get<UIRect>()!, Vector3.Zero);
        _shown?.Invoke(_model);
    }

    /// <summary>Makes a model below a rect as large as that allows, their middles one on the other.</summary>
    /// <param name="turn">Degrees.</param>
    public static void Fit(SceneObject model, UIRect rect, Vector3 turn)
    {
        (model.LocalPosition, model.LocalScale, model.LocalRotation) = (Vector3.Zero, Vector3.One, Angles.ToRotation(turn));
        var figure = model.GetBelow<ModelRenderer>(includeInactive: true)!;
        var (bounds, scale) = (figure.Bounds, rect.Object.Matrix.GetRow(0).AsVector3().Length());
        model.LocalScale = new(scale * MathF.Min(rect.Size.X / bounds.Size.X, rect.Size.Y / bounds.Size.Y));
        model.Position += rect.Object.ToWorld(new Vector3(rect.Area.Center, 0)) - figure.Bounds.Middle;
    }

    public void Clear()
    {
        _wanted = null;
        _model.Alive()?.Destroy();
        if (_held is { } held)
            ResourceManager.Unload(held.Bundle, held.Asset);
        (_model, _held) = (null, null);
    }

    protected override void Destroyed() => Clear();
}
