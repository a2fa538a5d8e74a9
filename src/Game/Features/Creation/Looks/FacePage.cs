using System.Numerics;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A part of the face: a style that can be moved, and turned or scaled. Choice by choice can be taken back, or all begun anew.</summary>
public abstract class FacePage : LookPage
{
    /// <summary>The same for women and men.</summary>
    /// <param name="Last">How far it is turned, or its scale.</param>
    protected readonly record struct Feature(int Style, int Color, Vector2 Place, float Last);

    readonly Stack<Feature> _before = new();

    /// <summary>Grey when there is nothing to take back.</summary>
    public VelmoraButton backBtn = null!;

    protected KnightData Look => currentAvatar.KnightData;

    /// <summary>As the knight has it now.</summary>
    protected abstract Feature Own { get; set; }

    protected override void SetupDefaultLayout(KnightData knight) => ShowUndo();

    void ShowUndo() => backBtn.Interactable = _before.Count > 0;

    /// <summary>Comes before each change.</summary>
    public void Remember()
    {
        _before.Push(Own);
        ShowUndo();
    }

    /// <summary>The same for a slider, whose whole way is one change.</summary>
    protected void Remember<Step>(ref Step last, Step now) where Step : struct, Enum
    {
        if (!last.Equals(now))
            Remember();
        last = now;
    }

    protected void TakeBack()
    {
        if (!IsLoading() && _before.TryPop(out var last))
            Show(last);
    }

    /// <summary>The first style where it usually is, in the colour that was chosen.</summary>
    protected void BeginAnew(float usual)
    {
        if (IsLoading())
            return;
        Remember();
        Show(new(0, Own.Color, default, usual));
    }

    void Show(Feature feature)
    {
        Own = feature;
        Knight.SetupDefaultLayout(Look);
    }

    /// <summary>The larger a picture's scale, the smaller it is seen. On sliders, larger is to the right.</summary>
    protected static float Enlarged(float scale) => 2 - scale;
}
