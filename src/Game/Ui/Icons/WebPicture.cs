using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Pictures that lie somewhere in the net: banners and adverts.</summary>
public static class WebPicture
{
    /// <param name="address">Of a PNG or JPEG file.</param>
    /// <param name="onLoaded">Gets the picture, or none; it is the caller's to dispose of.</param>
    public static IEnumerator Load(string address, Action<Texture?> onLoaded)
    {
        var call = WebCall.Get(address);
        yield return call;
        if (!call.IsSuccess)
            Log.Error($"{address}: {call.Error}");
        onLoaded(call.IsSuccess ? Decode(call.Bytes) : null);
    }

    /// <summary>None for what is no picture.</summary>
    public static Texture? Decode(byte[] file)
    {
        try
        {
            return Texture.Decode(file, file is [0xFF, 0xD8, ..] ? ".jpg" : ".png");
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
