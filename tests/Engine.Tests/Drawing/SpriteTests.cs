/*
 * Checks that, without a window, JPEG and PNG sprites from a bundle know their size as soon as
 * they load, and that the PNG gives its pixels back unchanged.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class SpriteTests : GameTest
{
    /// <summary>
    /// The bytes end after the frame header, with no picture data, so the size can only come from
    /// there. Rows stand before columns: 0, 2, 0, 3 is 3 wide and 2 high.
    /// </summary>
    static readonly byte[] Jpeg =
    [
        0xFF, 0xD8,                                             // begins
        0xFF, 0xE0, 0, 4, 1, 2,                                 // a note
        0xFF, 0xC0, 0, 17, 8, 0, 2, 0, 3, 3, 1, 34, 0, 2, 17, 1, 3, 17, 1,      // the frame: 8 bits, 2 rows, 3 columns
    ];

    [Fact]
    public void Without_a_window_a_picture_has_its_size_at_once_and_its_pixels_when_somebody_asks()
    {
        var pixels = Enumerable.Repeat((byte)255, 3 * 2 * 4).ToArray();
        using var bundle = Bundle.Open("icon", BundleBytes.Of(("photo.jpg", Jpeg), ("drawing.png", new Texture(3, 2, pixels).ToPng())))!;

        Assert.Equal(new Vector2(3, 2), bundle.Load<Sprite>("photo")!.Size);
        Assert.Equal(new Vector2(3, 2), bundle.Load<Sprite>("drawing")!.Size);
        Assert.Equal(pixels, bundle.Load<Sprite>("drawing")!.Pixels);
    }
}
