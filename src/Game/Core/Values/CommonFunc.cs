using System.Globalization;
using System.Reflection;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What many parts share: values attached to enumeration members, the time as text, the id of this device, searches below an object.</summary>
public static class CommonFunc
{
    const string PRENDAL_GUID = "PRENDAL_GUID";

    /// <summary>Null when the member carries none.</summary>
    public static string? GetStringValue<T>(T value) where T : struct, Enum => Attached<T, StringValueAttribute>.To(value)?.StringValue;

    /// <summary>0 when the member carries none.</summary>
    public static int GetIntegerValue<T>(T value) where T : struct, Enum => Attached<T, IntegerValueAttribute>.To(value)?.IntegerValue ?? 0;

    /// <summary>White when the member carries none.</summary>
    public static Color GetColorValue<T>(T value) where T : struct, Enum => Attached<T, ColorValueAttribute>.To(value)?.ColorValue ?? Color.White;

    /// <summary>Clear black in all corners when the member carries none.</summary>
    public static TextGradient GetColorGradientValue<T>(T value) where T : struct, Enum =>
        Attached<T, ColorGradientValueAttribute>.To(value)?.ColorValue ?? default;

    /// <summary>Looks each member up once.</summary>
    static class Attached<T, TAttribute> where T : struct, Enum where TAttribute : Attribute
    {
        static readonly Dictionary<T, TAttribute?> Known = [];

        public static TAttribute? To(T value)
        {
            if (!Known.TryGetValue(value, out var attribute))
                Known[value] = attribute = typeof(T).GetField(value.ToString())?.GetCustomAttribute<TAttribute>();
            return attribute;
        }
    }

    /// <summary>Seconds since 1970.</summary>
    public static long GetNowDateUtc() => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();

    /// <summary>Local time as "261218-0305".</summary>
    public static string GetNowDateString()
    {
        var now = Clock.LocalNow;
        return $"{now.Year - 2000}{now:MMdd-HHmm}";
    }

    /// <summary>The id of this device. A guest's account hangs on it, so it is made once and kept.</summary>
    public static string CreateGuid()
    {
        var id = Preferences.GetText(PRENDAL_GUID);
        if (id.Length > 0)
            return id;
        id = Guid.NewGuid().ToString("N");
        Preferences.Set(PRENDAL_GUID, id);
        Preferences.Save();
        return id;
    }

    /// <inheritdoc cref="CreateGuid"/>
    public static string GetIntGuidString() => CreateGuid();

    /// <summary>The first of this name below, depth first.</summary>
    public static SceneObject? GetGObjChildByName(SceneObject gObj, string name)
    {
        foreach (var child in gObj.Children)
            if ((child.Name == name ? child : GetGObjChildByName(child, name)) is { } found)
                return found;
        return null;
    }

    /// <summary>The first of this name below; a child comes before what is below the other children.</summary>
    public static SceneObject? GetTransfromInChildren(SceneObject parent, string targetName)
    {
        if (parent.Child(targetName) is { } near)
            return near;
        foreach (var child in parent.Children)
            if (GetTransfromInChildren(child, targetName) is { } found)
                return found;
        return null;
    }

    /// <summary>Whether its text is a number, with blanks, sign, thousands or exponent.</summary>
    public static bool IsNumeric(object? Expression) =>
        double.TryParse(Convert.ToString(Expression, CultureInfo.InvariantCulture), NumberStyles.Any, CultureInfo.InvariantCulture, out _);
}
