namespace Velmora.Engine;

/// <summary>Layers by number: cameras draw the ones in their mask.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Ui = 5;
    public const int Character = 10;

    /// <summary>Those who are left out of somebody else's view.</summary>
    public const int HideCharacter = 11;
    public const int ShadowCaster = 12;
    public const int ModelToRenderTexture = 17;
    public const int AvatarSnapshot = 18;
    public const int UiEffect = 19;

    public static uint Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0u;
        foreach (var layer in layers)
            mask |= 1u << layer;
        return mask;
    }
}
