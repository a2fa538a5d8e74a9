using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Plays the game as a person would: looks for what the screen shows, taps, drags, types, and reads. Works with and without a window.
/// Things are named by the words on them, by their object's name, or as "list/row". What can't be seen or is covered can't be tapped: it fails and says why.
/// </summary>
/// <param name="frame">Runs one frame: <see cref="HeadlessHost.Frame"/> or <see cref="WindowHost.Frame"/>.</param>
public sealed class TestPlayer(Action frame)
{
    const float FrameTime = HeadlessHost.FrameTime;

    public TestPlayer(HeadlessHost host) : this(host.Frame) { }

    /// <summary>Everything that can be read, from back to front, a line for each text.</summary>
    public string Screen => string.Join('\n', Labels().Select(label => label.PlainText));

    public bool Sees(string text) => Labels().Any(label => label.PlainText.Contains(text));

    /// <summary>Whether something is there and could be seen, though other things may cover it.</summary>
    public bool Sees(Component thing) => !thing.IsGone() && thing.IsActive && Sight.IsSeen(thing.Object);

    /// <summary>Lets the game run for some seconds of its time.</summary>
    public void Wait(float seconds)
    {
        for (var left = seconds; left > 0; left -= FrameTime)
            frame();
    }

    /// <summary>Lets the game run until something holds.</summary>
    /// <param name="holds">Asked in every frame.</param>
    /// <param name="what">For the message when it never does.</param>
    /// <param name="atMost">Seconds of the game's time.</param>
    public void WaitFor(Func<bool> holds, string what = "it", float atMost = 30)
    {
        for (var left = atMost; !holds(); left -= FrameTime)
            if (left > 0)
                frame();
            else
                throw Failure($"Waited {atMost} s for {what} in vain.");
    }

    public void WaitToSee(string text, float atMost = 30) => WaitFor(() => Sees(text), $"'{text}'", atMost);

    /// <summary>The component that shows these words or has this name, or the nearest one above that.</summary>
    public T Find<T>(string what) where T : class =>
        Sight.Find(what)?.GetAbove<T>() ?? throw Failure($"There is no {typeof(T).Name} '{what}'.");

    /// <summary>Taps what shows these words or has this name; waits a moment for it, as a person would.</summary>
    public void Tap(string what, float atMost = 5)
    {
        WaitFor(() => Sight.Find(what) is not null, $"'{what}'", atMost);
        Tap(Sight.Find(what)!);
    }

    public void Tap(Component thing) => Tap(thing.Object);

    public void Tap(SceneObject thing)
    {
        if (!thing.IsActive || !Sight.IsSeen(thing) && !Reveal(thing))
            throw Failure($"{thing.Name} can't be seen.");
        var target = PointerEvents.HandlerOf<IPointerClick>(thing) ?? PointerEvents.HandlerOf<IPointerDown>(thing)
            ?? throw Failure($"Nothing happens when {thing.Name} is tapped.");
        if (Sight.FreePointOf(target) is not { } point)
            throw Failure($"{target.Name} is covered by {Sight.CoverOf(target)?.Name ?? "something"}.");
        TapAt(point);
    }

    /// <summary>Taps a point, in canvas units from the middle.</summary>
    public void TapAt(Vector2 point)
    {
        Move(point);
        Input.Press();
        frame();
        Input.Release();
        frame();
    }

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.3f)
    {
        Move(from);
        Input.Press();
        frame();
        var steps = Math.Max(2, (int)(seconds / FrameTime));
        for (var i = 1; i <= steps; i++)
        {
            Move(Vector2.Lerp(from, to, (float)i / steps));
            frame();
        }
        Input.Release();
        frame();
    }

    public void Drag(Component thing, Vector2 way, float seconds = 0.3f)
    {
        var from = Sight.FreePointOf(thing.Object) ?? throw Failure($"{thing.Name} can't be touched.");
        Drag(from, from + way, seconds);
    }

    /// <summary>Turns the wheel over something; down is negative.</summary>
    public void Scroll(Component over, float turns)
    {
        Move(Sight.AreaOf(over.Object).Center);
        Input.Turn(turns);
        frame();
    }

    /// <summary>Types into the field that has been tapped.</summary>
    public void Type(string text)
    {
        if (InputField.Focused is null)
            throw Failure("No field is waiting for text.");
        Input.Type(text);
        frame();
    }

    /// <summary>Taps a field, replaces its text and presses Enter.</summary>
    public void Type(string field, string text)
    {
        Tap(field);
        Press(EditKey.SelectAll);
        Press(EditKey.Backspace);
        Type(text);
        Press(EditKey.Enter);
    }

    public void Press(EditKey key)
    {
        Input.Edit(key);
        frame();
    }

    /// <summary>Presses the back key.</summary>
    public void Back()
    {
        Input.GoBack();
        frame();
    }

    static void Move(Vector2 point) => Input.Move(PointerEvents.ToPixel(point));

    /// <summary>Scrolls the lists that it lies in until it can be seen.</summary>
    bool Reveal(SceneObject thing)
    {
        for (SceneObject? above = thing.Parent; above is not null; above = above.Parent)
            if (above.Get<ScrollView>() is { } view)
                view.Show(thing);
        frame();
        return Sight.IsSeen(thing);
    }

    static IEnumerable<Label> Labels() => World.All<Label>().Where(label => label.Text.Length > 0 && Sight.IsSeen(label.Object));

    InvalidOperationException Failure(string message) => new($"{message}\nThe screen says:\n{Screen}");
}
