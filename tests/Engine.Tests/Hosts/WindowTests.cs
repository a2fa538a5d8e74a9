/*
 * Checks the window host on a virtual 640 x 480 display: a photograph of a markup screen, a window
 * manager that is slow to show the window, quick taps, and a scene with many kinds of drawing. The
 * tap test calls Frame itself inside the callback of Run, while the scene test lets Run go on
 * until Drawn quits. Its pictures are then judged by At, which reads one pixel, and IsMostly,
 * which asks for the leading colour.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

[Collection("Game")]
public sealed class WindowTests : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly Desktop _desktop = new(640, 480);

    [DesktopFact("Xvfb")]
    public void Makers_see_a_screen_with_the_pictures_that_come_with_the_program()
    {
        string In(string file) => Path.Combine(_folder.Path, file);
        File.WriteAllBytes(In("builtin"), BundleBytes.Of(("red.png", new Texture(1, 1, [255, 0, 0, 255]).ToPng())));
        File.WriteAllText(In("UIRed.xml"), """<Image sprite="builtin#red"/>""");
        new ScreenPhoto { Screen = In("UIRed.xml"), Picture = In("red.png"), Width = 64, Height = 36, BuiltIn = In("builtin") }.Take();
        // The first four bytes are one corner pixel, so the red picture has to reach the edge of
        // the photograph.
        Assert.Equal([255, 0, 0, 255], Texture.Decode(File.ReadAllBytes(In("red.png")), ".png").Pixels![..4]);
    }

    [DesktopFact("Xvfb")]
    public void A_player_gets_the_window_that_a_busy_window_manager_has_missed()
    {
        // Has to come before Run: it signs up for the window's requests to be shown before there
        // is a window.
        var showing = BusyWindowManager.ShowOne();
        new WindowHost().Run(new RuntimeOptions { PlayerFolder = _folder.Path }, Runtime.Quit);
        // The task ends only after a second request, so this holds only if the host asked again
        // and had its window shown before Run returned.
        Assert.True(showing.IsCompleted);
    }

    [DesktopFact("Xvfb", "xdotool")]
    public void Quick_taps_count_where_they_were_done_however_slowly_the_game_draws()
    {
        var host = new WindowHost { Width = 640, Height = 360 };
        host.Run(new RuntimeOptions { PlayerFolder = _folder.Path }, () =>
        {
            var (taps, screen) = ("", Canvas.Create("UIRoot").Object);
            foreach (var (name, x) in new[] { ("left", -600), ("right", 600) })
            {
                var button = Markup.Read($"""<Button anchor="center" pos="{x} 0" size="400 400"/>""", name).Copy(screen, active: true);
                button.Get<Button>()!.Clicked += () => taps += name + " ";
            }
            Draw();

            // Ask blocks until xdotool is done, so no frame is drawn meanwhile and all the taps
            // wait for the next Draw. The last press begins on the left button but is let go at 0,
            // between the two, so it is no tap and four names remain. Were the mouse's final place
            // used for all, they would read "right".
            _desktop.Ask("xdotool", $"{Tap(-600)} {Tap(600)} {Tap(-600)} {Tap(-600)} {To(-600)} mousedown 1 sleep .05 {To(0)} mouseup 1 {To(600)}".Split(' '));
            Draw();

            Assert.Equal("left right left left ", taps);
            Runtime.Quit();
        });

        static string Tap(float x) => $"{To(x)} mousedown 1 sleep .05 mouseup 1 sleep .05";

        static string To(float x)
        {
            // These window pixels are given to xdotool as places on the display, which fits only
            // while the window lies in the display's top left corner.
            var place = WindowHost.InWindow(new(x, 0));
            return $"mousemove {(int)place.X} {(int)place.Y} sleep .05";
        }

        void Draw()
        {
            for (var i = 0; i < 10; i++)
                host.Frame();
        }
    }

    // All passes at once: sun and shadow, outline, particles, a camera of its own, the interface, a blurred picture and a sharp one.
    [DesktopFact("Xvfb")]
    public void A_window_shows_the_scene_and_the_interface()
    {
        Texture? picture = null, portrait = null, sharp = null;
        var blurred = 0;
        var frames = 0;
        var host = new WindowHost
        {
            Width = 640, Height = 600, IsHidden = true,             // nearly upright: bars above and below
            Drawn = () =>
            {
                // Three frames go by and the fourth is photographed. The answers from ScreenBlur
                // must have come by then as well, since Run ends here.
                if (++frames < 4)
                    return;
                picture = Renderer.Photograph();
                Runtime.Quit();
            },
        };
        host.Run(new RuntimeOptions { PlayerFolder = _folder.Path }, () =>
        {
            new SceneObject("light").Add<SceneLight>();
            var sign = new SceneObject("sign") { LocalPosition = new(-.5f, -2.5f, 0) }.Add<ModelRenderer>();
            sign.Model = Sign.Read();
            sign.OwnMaterials()[1].Color = new Color(1, 0, 0);
            var sky = new SceneObject("sky") { LocalPosition = new(1.5f, -2.5f, 0) }.Add<ModelRenderer>();
            sky.Model = Sign.Read();
            (sky.OwnMaterials()[1].Color, sky.Materials[1].IsSky) = (new Color(1, 0, 0, .5f), true);
            new SceneObject("sparks").Add<ParticleSystem>();
            var camera = new SceneObject("camera") { LocalPosition = new(0, 0, 5) }.Add<Camera>();
            camera.Object.LookAt(default);
            camera.Background = new Color(0, 0, 1);
            var other = new SceneObject("other") { LocalPosition = new(0, 0, 5) }.Add<Camera>();
            other.Object.LookAt(default);
            other.Target = new RenderTexture(64, 64);
            // Drawn by hand, since the portrait is read on the next line, before the first frame
            // of the window.
            other.Draw();
            portrait = other.Target.Read();
            ScreenBlur.Ask(1, BlurSource.SceneAndInterface, (_, answer) => blurred = ((RenderTexture)answer).Read().Pixels![3]);
            ScreenBlur.Ask(2, BlurSource.SceneAndInterface, (_, answer) => sharp = ((RenderTexture)answer).Read(), isSharp: true);
            var button = new SceneObject("button", Canvas.Create("screen").Object).Add<Image>();
            (button.Color, button.Get<UIRect>()!.Size) = (new Color(0, 1, 0), new Vector2(100, 100));
            button.Object.LocalPosition = new(-900, 0, 0);
            // Lies on the green button, so the check for green further down would fail if a
            // disposed sprite drew anything there.
            var lost = new Sprite("its bundle was closed", 1, 1, new byte[4]);
            lost.Dispose();
            new SceneObject("shows nothing", button.Object).Add<Image>().Sprite = lost;
            var group = new SceneObject("group", button.Object.Parent).Add<CanvasGroup>();
            // The group has to fade as one. Green hides red first and then mixes half and half
            // with the blue behind: 0, 127.5, 127.5. Fading each image by itself would let red
            // through, at about 64, 127, 64.
            group.Alpha = .5f;
            foreach (var color in (ReadOnlySpan<Color>)[new(1, 0, 0), new(0, 1, 0)])
                new SceneObject("covers the last one", group.Object).Add<Image>().Color = color;
            group.Object.LocalPosition = new(-900, -400, 0);
        });

        Assert.Equal((640, 480), (picture!.Width, picture.Height));
        Assert.True(IsMostly(0, picture, .5f, .5f), "the sign is red");
        Assert.True(IsMostly(2, picture, .1f, .9f), "the background is blue");
        Assert.True(IsMostly(1, picture, .03f, .5f), "the button is green");
        Assert.True(IsMostly(0, portrait!, .5f, .5f), "the other camera sees the sign");
        Assert.Equal(0, portrait!.Pixels![3]);                      // and nothing in its corner
        // It stays 0 until the answer comes, so 255 shows both that it came and that the blurred
        // picture's first pixel is opaque.
        Assert.Equal(255, blurred);
        Assert.Equal((640, 480), (sharp!.Width, sharp.Height));
        Assert.True(IsMostly(0, sharp, .5f, .5f) && IsMostly(1, sharp, .03f, .5f), "a sharp picture shows what the screen does");
        Assert.Equal((0, 127.5f, 127.5f), At(picture, .03f, .22f),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) + MathF.Abs(a.Item3 - b.Item3) < 4);
        // Half of the background's 255 blue should come through the half-clear red, about 127,
        // hence the bounds of 100 and 200. Red depends on the light and need only be there.
        var faint = At(picture, .87f, .5f);
        Assert.True(faint is { Red: > 20, Blue: > 100 and < 200 }, $"the sky behind is seen through a fading one: {faint}");
        // One pixel further each time. A fade made by leaving out single pixels would give
        // neighbours that differ.
        Assert.All(Enumerable.Range(1, 3), i => Assert.Equal(faint, At(picture, .87f + i / 640f, .5f)));      // without dots
    }

    /// <summary>
    /// Takes shares of width and height, both below 1, as 1 would leave the row or the picture.
    /// Photographs count rows from the bottom: the group 400 units below the middle is 133 pixels
    /// down at a third of the size, row 107 of 480, and .22 reads row 105.
    /// </summary>
    static (float Red, float Green, float Blue) At(Texture picture, float x, float y)
    {
        var pixel = picture.Pixels.AsSpan(((int)(y * picture.Height) * picture.Width + (int)(x * picture.Width)) * 4, 3);
        return (pixel[0], pixel[1], pixel[2]);
    }

    static bool IsMostly(int channel, Texture picture, float x, float y)
    {
        var (red, green, blue) = At(picture, x, y);
        float[] pixel = [red, green, blue];
        // More than 60 keeps near-black from passing, and the channel must be over twice each of
        // the others. The remainder wraps round: for blue, 2, they are 0 and 1.
        return pixel[channel] > 60 && pixel[channel] > 2 * pixel[(channel + 1) % 3] && pixel[channel] > 2 * pixel[(channel + 2) % 3];
    }

    public void Dispose()
    {
        _desktop.Dispose();
        _folder.Dispose();
    }
}
