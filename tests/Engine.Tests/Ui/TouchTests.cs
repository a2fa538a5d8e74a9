/*
 * Checks how touches travel through a screen: which object is hit, which component above it hears
 * of it, and when a press becomes a drag instead of a click. Each test shows a small screen from
 * markup, lets Player tap or drag at places measured from the middle of the canvas, and reads what
 * was recorded. Listener and Tapped are the recorders, attached by name in the markup's "with".
 * Other tests count events of buttons and toggles, or check that the test player itself refuses
 * what a person couldn't do.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>Writes down what reaches it.</summary>
public sealed class Listener : Component, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>
    /// One word for each event in the order of arrival, so a single comparison checks both which
    /// events came and in what order.
    /// </summary>
    public string Heard = "";
    /// <summary>
    /// Kept for clicks and ends of drags; after a mere press it still holds the earlier event, or
    /// null.
    /// </summary>
    public PointerEvent? Last;
    public void OnPointerDown(PointerEvent e) => Heard += "down ";
    public void OnPointerUp(PointerEvent e) => Heard += "up ";
    public void OnPointerClick(PointerEvent e) => (Heard, Last) = (Heard + "click ", e);
    public void OnBeginDrag(PointerEvent e) => Heard += "begin ";
    /// <summary>
    /// Moves leave no word, so Heard doesn't depend on how many of them a drag is made of.
    /// </summary>
    public void OnDrag(PointerEvent e) { }
    public void OnEndDrag(PointerEvent e) => (Heard, Last) = (Heard + "end ", e);
}

/// <summary>A row that only knows taps.</summary>
public sealed class Tapped : Component, IPointerClick
{
    public int Times;
    public void OnPointerClick(PointerEvent e) => Times++;
}

public sealed class TouchTests : ScreenTest
{
    [Fact]
    public void A_touch_goes_to_the_frontmost_thing_and_up_to_who_wants_it()
    {
        var screen = Show("""
            <Object>
              <Image name="Board" with="Listener" anchor="center" size="600 400">
                <Image name="Picture" anchor="center" size="100 100"/>
                <Label name="Words" anchor="center" pos="0 150" size="100 50">字</Label>
                <Image name="Deaf" catchesTouches="false" anchor="center" size="600 400"/>
              </Image>
              <Image name="Cover" anchor="center" pos="200 0" size="100 100"/>
              <Object canvasGroup.blocksTouches="false"><Image name="Ghost"/></Object>
              <Object touchReceiver.enabled="false"><Image name="Asleep"/></Object>
            </Object>
            """);
        var board = screen.Find("Board")!.Get<Listener>()!;

        Player.TapAt(Vector2.Zero);
        Assert.Equal("down up click ", board.Heard);
        // Picture has no handler of its own: it stays the pressed object while the Listener on its
        // parent gets the events.
        Assert.Equal("Picture", board.Last!.Pressed!.Name);

        Player.TapAt(new(200, 0));                          // the cover handles nothing, and nothing passes through it
        Assert.Equal("down up click ", board.Heard);

        var hits = new List<PointerHit>();
        PointerEvents.HitAll(new(0, 0), hits);
        // Deaf, Ghost and Asleep come later in the markup than Picture, yet a switch on each or on
        // its parent keeps them out of the hits. Words lies too high to be touched at the centre.
        Assert.Equal(["Picture", "Board"], hits.Select(hit => hit.Object.Name));

        PointerEvents.IsEnabled = false;
        Player.TapAt(Vector2.Zero);
        Assert.Equal("down up click ", board.Heard);
    }

    [Fact]
    public void A_drag_is_no_click_for_what_lies_in_the_list()
    {
        var screen = Show("""
            <ScrollView name="List" anchor="center" size="400 300">
              <Column name="Content" with="FitContent" anchor="wide top" fitContent.width="false">
                <Button caption="一" size="400 200"/><Image name="Row" with="Tapped" size="400 200"/>
                <Button caption="三" size="400 200"/><Button caption="四" size="400 200"/>
              </Column>
            </ScrollView>
            """);
        var clicks = 0;
        // The buttons share one counter, so it tells that a button was clicked but not which.
        foreach (var button in screen.AllBelow<Button>())
            button.Clicked += () => clicks++;
        var list = screen.Get<ScrollView>()!;
        // 1 is the top of the list and 0 its end.
        Assert.Equal(1, list.VerticalPosition);

        // The press lands on the tapped row, which at first reaches from -50 down to -250. The
        // finger then rises by 180; four rows of 200 in a window of 300 leave 500 to scroll, so
        // about 1 - 180 / 500 = 0.64 is expected.
        Player.Drag(new Vector2(0, -100), new(0, 80));
        Assert.Equal((0, 0), (clicks, screen.GetBelow<Tapped>()!.Times));
        Assert.InRange(list.VerticalPosition, 0.5f, 0.75f);

        Player.Wait(2);                                     // it glides on and stops
        // Two readings 0.2 seconds apart must be exactly equal, which fails if the list is still
        // gliding.
        var rest = list.VerticalPosition;
        Player.Wait(0.2f);
        Assert.Equal(rest, list.VerticalPosition);

        Player.Drag(new Vector2(0, 140), new(0, -140), 0.05f);
        Player.Drag(new Vector2(0, 140), new(0, -140), 0.05f);
        Player.Wait(2);
        Assert.Equal(1, list.VerticalPosition, 3);          // pulled beyond its end, it comes back

        // Back at the top, the row covers this point, but the window ends at -150.
        Player.TapAt(new(0, -200));                         // there lies a row that can't be seen
        Assert.Equal(0, screen.GetBelow<Tapped>()!.Times);

        Player.Tap("四");                                    // scrolls there, as a person would
        Assert.InRange(clicks, 1, 2);
    }

    [Fact]
    public void Controls_that_cannot_be_used_do_nothing()
    {
        var screen = Show("""
            <Object>
              <Button name="Off" interactable="false" anchor="left" size="100 100"/>
              <Object name="Group" with="CanvasGroup"><Button name="Grouped" anchor="right" size="100 100"/></Object>
            </Object>
            """);
        var (off, grouped) = (screen.Find("Off")!.Get<Button>()!, screen.Find("Grouped")!.Get<Button>()!);
        var clicks = "";
        off.Clicked += () => clicks += "off ";
        grouped.Clicked += () => clicks += "grouped ";

        // Tapping a control that is switched off raises no exception here, so only the recorded
        // clicks tell the two buttons apart.
        Player.Tap(off);
        Player.Tap(grouped);
        Assert.Equal("grouped ", clicks);
        Assert.Equal(ControlState.Disabled, off.State);

        screen.Find("Group")!.Get<CanvasGroup>()!.Interactable = false;
        // The group's change is given a frame to reach the button before its state is read.
        Host.Frame();
        Assert.Equal(ControlState.Disabled, grouped.State);
        Player.Tap(grouped);
        Assert.Equal("grouped ", clicks);
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        var screen = Show("""
            <Row with="ToggleGroup"><Toggle name="A" isOn="true" size="100 50"/><Toggle name="B" size="100 50"/><Toggle name="C" size="100 50"/></Row>
            """);
        var toggles = screen.AllBelow<Toggle>();
        var changes = "";
        foreach (var toggle in toggles)
            toggle.Changed += isOn => changes += $"{toggle.Name}:{(isOn ? 1 : 0)} ";

        Player.Tap("B");
        Player.Tap("B");
        toggles[2].IsOn = true;                             // by code, with the same effect

        // The tap on B first switches A off and then B on. The second tap switches B off and
        // leaves none on, so C comes on later without another toggle going off.
        Assert.Equal("A:0 B:1 B:0 C:1 ", changes);
        Assert.Equal("C", screen.Get<ToggleGroup>()!.Chosen!.Name);
    }

    [Fact]
    public void The_test_player_sees_only_what_a_person_would()
    {
        Show("""
            <Object>
              <Button caption="藏起來" active="false"/>
              <Object canvasGroup.alpha="0"><Button caption="看不見"/></Object>
              <Button caption="蓋住了" anchor="center" size="100 100"/>
              <Image name="Curtain" anchor="center" size="300 300"/>
            </Object>
            """);

        // A covered button still counts as seen; what is inactive or has no alpha doesn't.
        Assert.Equal("蓋住了", Player.Screen);
        Assert.Contains("covered by Curtain", Assert.Throws<InvalidOperationException>(() => Player.Tap("蓋住了")).Message);
        // The short limit matters because the player keeps looking for a caption until its time is
        // up.
        Assert.Contains("in vain", Assert.Throws<InvalidOperationException>(() => Player.Tap("看不見", atMost: 0.1f)).Message);
    }
}
