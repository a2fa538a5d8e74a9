using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

public static class GeneralUtility
{
    /// <summary>Rounds to <paramref name="d"/> decimal places; an exact half goes to the even side.</summary>
    public static float LimitFloat(float f, int d)
    {
        var power = MathF.Pow(10, d);
        return MathF.Round(f * power, MidpointRounding.ToEven) / power;
    }

    /// <summary>A sprite over the whole picture, held at its middle moved by <paramref name="offV2"/> (shares of its size).</summary>
    public static Sprite? CreateSprite(Texture? tex, Vector2 offV2) =>
        tex is null ? null : new Sprite("", tex) { Pivot = new Vector2(0.5f) + offV2 };

    /// <summary>Folds an angle in degrees into the range that ends at <paramref name="limitation"/>.</summary>
    public static float ClampRotDegree(float value, float limitation) => value > limitation ? value - 360 : value;

    /// <summary>The first active component of this type on an object of this name, here or below.</summary>
    public static T? GetTypeInChildren<T>(SceneObject parent, string name) where T : Component =>
        parent.AllBelow<T>(includeInactive: false).Find(component => component.Name == name);

    /// <summary>The value of a public field by its name.</summary>
    public static T? GetValueFromType<T>(object type, string fieldName) =>
        type.GetType().GetField(fieldName)?.GetValue(type) is T value ? value : default;
}
