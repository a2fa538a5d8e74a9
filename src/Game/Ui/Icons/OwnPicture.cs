using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets an image own its picture, one that was taken or fetched for it: that goes when another comes, and with the image.</summary>
public sealed class OwnPicture : Component
{
    RawImage _place = null!;

    /// <param name="picture">None leaves the place empty.</param>
    public static void Show(RawImage place, Texture? picture)
    {
        if (place.IsDestroyed)
        {
            picture?.Dispose();
            return;
        }
        place.Texture?.Dispose();
        (place.Texture, place.IsEnabled) = (picture, picture is not null);
        place.GetOrAdd<OwnPicture>()._place = place;
    }

    protected override void Destroyed() => _place.Texture?.Dispose();
}
