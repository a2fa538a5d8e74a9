/*
 * Checks where rects end up: by their anchors, after a change of parent or pivot, and inside
 * columns, rows and grids. The tests build rects with Rect or read a screen from markup with Show,
 * then compare UITree.AreaOf with numbers worked out by hand. Areas are measured from the middle
 * of the canvas with y upwards, so the expected values put its lower left corner at (-960, -540).
 * Show runs one frame itself; a later change to a layout needs its own Host.Frame before sizes are
 * read.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class RectTests : ScreenTest
{
    /// <summary>
    /// Without a parent the rect hangs below Root. Position comes before size here and both are
    /// vectors, so swapping them compiles and only shows up as a wrong area.
    /// </summary>
    UIRect Rect(UIRect? parent, Vector2 min, Vector2 max, Vector2 pivot, Vector2 position, Vector2 size)
    {
        var rect = new SceneObject("rect", parent?.Object ?? Root).Add<UIRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta, rect.AnchoredPosition) = (min, max, pivot, size, position);
        return rect;
    }

    static Vector2 V(float x, float y) => new(x, y);

    [Fact]
    public void Anchors_follow_the_parent()
    {
        // The pivot is the upper left corner, so the panel covers (-100, -100) to (300, 100).
        var panel = Rect(null, V(.5f, .5f), V(.5f, .5f), V(0, 1), V(-100, 100), V(400, 200));
        var corner = Rect(panel, V(1, 1), V(1, 1), V(1, 1), V(-10, -10), V(50, 50));
        // The anchors span the panel's lower half, 400 by 100. The negative size takes 20 and 10
        // off that, half on each side, which leaves 380 by 90.
        var stretched = Rect(panel, V(0, 0), V(1, .5f), V(.5f, .5f), V(0, 0), V(-20, -10));
        Assert.Equal(new Area(V(240, 40), V(290, 90)), UITree.AreaOf(corner.Object));
        Assert.Equal(new Area(V(-90, -95), V(290, -5)), UITree.AreaOf(stretched.Object));

        // The upper left pivot stays at (-100, 100), so the panel grows right and down to (500,
        // -300).
        panel.Size = V(600, 400);

        Assert.Equal(new Area(V(440, 40), V(490, 90)), UITree.AreaOf(corner.Object));
        Assert.Equal((V(580, 190), V(10, 5), V(-10, -5)), (stretched.Size, stretched.OffsetMin, stretched.OffsetMax));
    }

    [Fact]
    public void A_rect_keeps_its_place_when_that_is_asked()
    {
        var left = Rect(null, V(0, 0), V(0, 0), V(0, 0), V(100, 100), V(300, 300));
        var right = Rect(null, V(1, 1), V(1, 1), V(1, 1), V(-50, -50), V(200, 500));
        var moved = Rect(left, V(.5f, 1), V(.5f, 1), V(.5f, 1), V(7, -9), V(40, 20));
        var before = UITree.AreaOf(moved.Object);

        moved.Object.SetParent(right.Object);
        Assert.Equal(before, UITree.AreaOf(moved.Object));

        // The pivot moves and the rect stays, as a feature does it that turns a board about another corner.
        var shift = moved.Size * (moved.Pivot - V(0, 0));
        // The new pivot alone would push the rect by (40, 20) * (.5, 1) = (20, 20), as its lower
        // left corner would go where the old pivot was. Taking the shift off the position cancels
        // that.
        moved.Pivot = V(0, 0);
        moved.Object.LocalPosition -= new Vector3(shift, 0);
        Assert.Equal(before, UITree.AreaOf(moved.Object));

        moved.Object.SetParent(left.Object, keepWorld: false);
        // The anchor is the middle of the left panel's upper edge, 250 and 400 from the canvas
        // corner. With a pivot of (0, 0) the position leads straight to Min.
        Assert.Equal(V(100 + 150, 100 + 300) + moved.AnchoredPosition - Canvas.Size / 2, UITree.AreaOf(moved.Object).Min);
    }

    /// <summary>A panel at the side shows what lies behind it, not the whole screen squeezed into it.</summary>
    [Fact]
    public void Part_of_a_picture_of_the_screen_is_shown_as_that_part()
    {
        var behind = Show<RawImage>("<RawImage/>");
        (behind.Texture, behind.Part) = (new RenderTexture(Screen.Width, Screen.Height) { FillsScreen = true }, new(V(.75f, 0), V(1, 1)));
        Assert.Equal(behind.Part, behind.ShownPart);
    }

    [Fact]
    public void Rows_columns_and_grids_place_what_is_shown()
    {
        var screen = Show("""
            <Object>
              <Column name="List" with="FitContent" spacing="10" padding="5 5 5 5" anchor="top left">
                <Label name="Long" with="FitContent" fitContent.width="false" fontSize="30" size="300 1">這一段文字太長，放不進一行，所以要換行。</Label>
                <Image name="A" size="100 40"/>
                <Image name="Hidden" active="false" size="100 400"/>
                <Row name="Shares" size="300 50" spacing="20"><Image name="Fixed" size="80 50"/><Image name="Rest" layoutItem.flexible="1" size="1 50"/></Row>
              </Column>
              <Grid name="Grid" cellSize="100 50" spacing="10" anchor="bottom right" size="330 200"><Image/><Image/><Image/><Image name="Fourth"/></Grid>
            </Object>
            """);
        Area Of(string name) => UITree.AreaOf(screen.Find(name)!);
        var line = Of("Long").Size.Y;

        Assert.Equal(2 * 30 * 1.184f, line, 1);
        Assert.Equal(V(310, 5 + line + 10 + 40 + 10 + 50 + 5), Of("List").Size);
        Assert.Equal(Of("Long").Min.Y - 10, Of("A").Max.Y, 2);
        Assert.Equal(200, Of("Rest").Size.X, 2);
        // Three cells and two gaps take 320 of the 330, so the fourth image begins a second row,
        // one cell of 50 and one gap of 10 below the grid's top at -340.
        Assert.Equal(V(960 - 330, -540 + 200 - 60), V(Of("Fourth").Min.X, Of("Fourth").Max.Y));

        screen.Find("Hidden")!.SetActive(true);
        screen.Find("A")!.Destroy();
        Host.Frame();
        Assert.Equal(5 + line + 10 + 400 + 10 + 50 + 5, Of("List").Size.Y, 2);

        var (layouts, texts) = (LayoutGroup.Count, TextLayout.Count);
        Host.Run(0.5f);
        Assert.Equal((layouts, texts), (LayoutGroup.Count, TextLayout.Count));      // nothing changed, nothing is done
    }
}
