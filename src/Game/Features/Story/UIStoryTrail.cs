using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Somebody has carried soup from bowl to bowl, and spilt some: as far as the player has come.</summary>
public sealed class UIStoryTrail : Component
{
    const int Drops = 12;                                           // between two stages
    const float Below = 34;                                         // the middle of a bowl

    static readonly Color Soup = Color.Parse("F2A03E"), ToCome = Color.Parse("FFF6E2B0");
    static readonly Vector2[] Sizes = [new(20, 15), new(14, 10), new(16, 12)];

    /// <summary>Copied for each.</summary>
    [Authored] Image _drop = null!;

    readonly List<Image> _drops = [];

    public void Lay(IReadOnlyList<SceneObject> stages)
    {
        Vector3[] places = [.. stages.Select(static stage => stage.LocalPosition)];
        var last = (places.Length - 1) * Drops;
        for (var i = 0; i <= last; i++)
        {
            var drop = _drop.Copy(Object, active: true);
            drop.Object.LocalPosition = SmoothLine.At(places, (float)i / last) - new Vector3(0, Below, 0);
            drop.Rect.Size = Sizes[i % Sizes.Length];
            _drops.Add(drop);
        }
    }

    /// <param name="stages">How many there are in this chapter.</param>
    /// <param name="reached">How many of them are done.</param>
    public void Show(int stages, int reached)
    {
        foreach (var (i, drop) in _drops.Index())
        {
            drop.SetActive(i <= (stages - 1) * Drops);
            drop.Color = i <= reached * Drops ? Soup : ToCome;
        }
    }
}
