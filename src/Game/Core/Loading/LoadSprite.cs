using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows a picture from a bundle on an image, and gives it back when another takes its place or the image goes.</summary>
public class LoadSprite : Component
{
    public Image? MImage;

    /// <summary>Free for the widgets that derive from this.</summary>
    public int ID;

    /// <summary>From a screen's file, as "bundle#asset": fetched when it is first seen, not with the screen.</summary>
    public string From = "";

    (string Bundle, string Asset)? _held;
    (string Bundle, string Asset)? _wanted;
    Sprite? _sprite;

    public Image Image => MImage ??= GetOrAdd<Image>();

    protected override void FirstActive()
    {
        if (_wanted is null && From.Split('#') is [var bundle, var asset])
            LoadResource(bundle, asset);
    }

    /// <param name="onComplete">Runs when the load has ended, well or badly, or at once when the picture is here already.</param>
    public void LoadResource(string assetbundleName, string assetName, Action? onComplete = null)
    {
        if (string.IsNullOrEmpty(assetbundleName))
            Log.Error("::LoadSprite:: Assetbundle name is not assigned!");
        else if (string.IsNullOrEmpty(assetName))
            Log.Error("::LoadSprite:: Asset name is not assigned!");
        else if (_held == (_wanted = (assetbundleName, assetName)))
            Show();
        else
        {
            ResourceManager.Load<Sprite>(assetbundleName, assetName, (_, _, sprite) =>
            {
                Arrive((assetbundleName, assetName), sprite);
                onComplete?.Invoke();
            });
            return;
        }
        onComplete?.Invoke();
    }

    /// <summary>The old picture stays until the new one is there; one that comes too late, or for nobody, is given back.</summary>
    void Arrive((string Bundle, string Asset) name, Sprite? sprite)
    {
        if (IsDestroyed || name != _wanted || name == _held)
        {
            if (sprite is not null)
                ResourceManager.Unload(name.Bundle, name.Asset);
            return;
        }
        UnloadResource();
        if (sprite is null)
            return;
        (_held, _wanted, _sprite) = (name, name, sprite);
        Show();
    }

    void Show()
    {
        Image.Sprite = _sprite;
        Image.IsEnabled = true;
    }

    /// <summary>Gives the picture back.</summary>
    public void UnloadResource()
    {
        _wanted = null;
        if (_held is not { } held)
            return;
        if (MImage.Alive() is { } image && image.Sprite == _sprite)
            image.Sprite = null;
        (_held, _sprite) = (null, null);
        ResourceManager.Unload(held.Bundle, held.Asset);
    }

    protected override void Destroyed() => UnloadResource();
}
