/*
 * Checks that screens keep working when the window takes another shape after they were built. Each
 * of the six window sizes is put through two tests: one taps edge-anchored buttons at raw pixels,
 * the other opens a guide over the main screen and checks that its lit hole sits on the control it
 * points at. In both, the screen is shown first and Screen.FitInto comes after, so the layout has
 * to follow a change and not just start out right.
 */
using System.Numerics;
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>The window has whatever shape the player likes, and takes another one while a screen is open.</summary>
public sealed class ShapeTests : StageTest
{
    /// <summary>
    /// The button without anchor or size takes the taps that miss the other four, so a wrong hit is
    /// recorded as "Anywhere" and not lost.
    /// </summary>
    const string Edges = """
        <Object>
          <Button name="Anywhere"/>
          <Button name="Left" anchor="left" size="60 60"/><Button name="Right" anchor="right" size="60 60"/>
          <Button name="Top" anchor="top" size="60 60"/><Button name="Bottom" anchor="bottom" size="60 60"/>
        </Object>
        """;

    public static TheoryData<int, int> Windows => new() { { 1440, 1080 }, { 1366, 768 }, { 1728, 1080 }, { 2560, 1080 }, { 1200, 1600 }, { 3000, 900 } };

    [Theory, MemberData(nameof(Windows))]
    public void Buttons_at_the_edges_are_touched_where_they_are_seen(int width, int height)
    {
        var touched = new List<string>();
        foreach (var button in Stage.Show(Edges).Children.Select(static child => child.Get<Button>()!))
            button.Clicked += () => touched.Add(button.Name);

        Screen.FitInto(width, height);
        var (right, top) = (Screen.Width - 3, Screen.Height - 3);
        TapPixel(3, top / 2);
        TapPixel(right, top / 2);
        TapPixel(right / 2, top);
        TapPixel(right / 2, 3);
        TapPixel(3, 3);
        Assert.Equal(["Left", "Right", "Top", "Bottom", "Anywhere"], touched);

        // The five taps above filled indexes 0 to 4, so this one has to add index 5; if it reached
        // no button, the lookup below would throw.
        TapPixel(-Screen.Left - 20, top / 2 - Screen.Bottom - 20);      // in a bar, if there is one, beside a button
        Assert.Equal("Anywhere", touched[5]);
    }

    /// <summary>
    /// A frame runs while the pointer is down and another after it is up, so press and release
    /// never fall into the same frame.
    /// </summary>
    void TapPixel(int x, int y)
    {
        Input.Move(new Vector2(x, y));
        Input.Press();
        Host.Frame();
        Input.Release();
        Host.Frame();
    }

    [Theory, MemberData(nameof(Windows))]
    public void The_guides_light_finds_its_control(int width, int height)
    {
        Expect("No key has been agreed", "velmora_avatar", "there is no portrait");             // there is no server
        Stage.Settle();
        VelmoraSceneManager.instance.CurrentSceneName = "s012";
        Stage.Load<MainUI>(MainUI.ASSET_NAME).Open();
        GuideUI.SetGuide1(new() { id = 3, ui_name_1 = "Guide3_Chivalry", dialog_id_1 = 501150 });
        GuidePictures.Read(Player);

        Screen.FitInto(width, height);
        Player.Wait(0.1f);
        var hole = World.First<RaycastHole>()!;
        // The hole need not match the control exactly: up to 60 units between the two positions
        // pass.
        Assert.InRange(Vector3.Distance(hole.Object.Position, hole.Target!.Position), 0, 60);
        Player.Tap(hole);
        Player.WaitFor(static () => UICanvasBase.GetUI<GuideUI>() is null, "the end");
    }
}
