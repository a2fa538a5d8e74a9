using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets a material glow and fade, over and over, while it is seen.</summary>
public sealed class FlashLight : Component
{
    /// <summary>Left out, the <see cref="slot"/> of the model on its own object.</summary>
    public Material? matTraget;
    public string slot = "";

    /// <summary>The number of the material that swings.</summary>
    public string property = "_Glow";
    public Vector2 valueStartEnd = new(0.2f, 0.45f);

    /// <summary>Seconds from one value to the other.</summary>
    public float duration = 2;
    public Ease easeType = Ease.InOutSine;

    Tween? tweener;

    protected override void Enabled()
    {
        matTraget ??= Array.Find(Get<ModelRenderer>()?.Materials ?? [], material => material.Name == slot);
        Set(valueStartEnd.X);
        tweener = Tween.To(() => valueStartEnd.X, Set, valueStartEnd.Y, duration).WithEase(easeType).WithLoops(-1, Loop.Yoyo).WithTarget(this);
    }

    void Set(float value) => matTraget?.Set(property, value);

    protected override void Disabled()
    {
        tweener?.Kill();
        tweener = null;
    }
}
