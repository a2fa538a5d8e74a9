/*
 * Gathers pictures, made small as they are added, and lays them out nine to a page. Show puts a
 * page on the stage and photographs it into the stage's pages only when the next one needs the
 * room, so the last page stays on the stage. With ten pictures, one page is photographed and the
 * second is left standing.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Many pictures of the whole screen on few pages, each with its name.</summary>
sealed class ContactSheet
{
    const int Across = 3, OnPage = Across * Across;

    readonly List<(string Name, Texture Picture)> _pictures = [];

    public void Add(string name, Texture picture) => _pictures.Add((name, Small(picture)));

    /// <summary>Shows one page after the other.</summary>
    public void Show(Stage stage)
    {
        SceneObject? shown = null;
        foreach (var page in _pictures.Chunk(OnPage))
        {
            if (shown is not null)
            {
                Renderer.Draw();
                stage.Pages.Add(Renderer.Photograph());
                shown.Destroy();
            }
            var cells = string.Concat(page.Select(static (shot, place) => Cell(shot.Name, place)));
            shown = stage.Show($"<Object with=\"Canvas\" Canvas.sortingOrder=\"100\"><Image color=\"2A2140\"/>{cells}</Object>");
            shown.MoveToFront();
            // Pictures meet their frames by order alone, so the cells must be found in the order
            // in which they were written.
            foreach (var (place, picture) in shown.AllBelow<RawImage>().Zip(page))
                place.Texture = picture.Picture;
        }
    }

    /// <summary>
    /// Places run from left to right, then down: place 5 is column 2, row 1, at 1280 and -360.
    /// </summary>
    static string Cell(string name, int place) => $"""
        <Object anchor="top left" pos="{place % Across * 640} {place / Across * -360}" size="640 360">
          <RawImage anchor="top" size="592 333"/>
          <Label color="FFF6E2" fontSize="24" align="center" wraps="false" anchor="bottom" size="640 27">{name}</Label>
        </Object>
        """;

    /// <summary>A third as wide, each pixel the middle of nine.</summary>
    static Texture Small(Texture picture)
    {
        // Whole division: up to two columns and rows at the right and lower edge are dropped.
        var (from, wide, high) = (picture.Pixels!, picture.Width / Across, picture.Height / Across);
        var pixels = new byte[wide * high * 4];
        for (var i = 0; i < pixels.Length; i++)
        {
            // Counts bytes, four to a pixel. If the small picture is 640 wide, byte 2565 belongs
            // to pixel 641, column 1 of row 1, so x and y are 3 and i % 4 picks the second
            // channel.
            var (x, y, sum) = (i / 4 % wide * Across, i / 4 / wide * Across, 0);
            for (var part = 0; part < Across * Across; part++)
                sum += from[((y + part / Across) * picture.Width + x + part % Across) * 4 + i % 4];
            pixels[i] = (byte)(sum / (Across * Across));
        }
        return new(wide, high, pixels);
    }
}
