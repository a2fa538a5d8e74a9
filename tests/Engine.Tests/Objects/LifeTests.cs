/*
 * Pins down when the hooks of components run, and what copying, templates, destruction, a cleared
 * scene and a restart do to them. Witness writes each hook with its object's name into one static
 * list. The Seen property of the tests joins that list and empties it, so an assertion covers only
 * what happened since the last reading. As the list is shared by all instances, the constructor
 * empties it before each test.
 */
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class LifeTests : GameTest
{
    /// <summary>Writes down which of its hooks ran.</summary>
    class Witness : Component
    {
        public static readonly List<string> Seen = [];
        public string Mark = "";
        [NotCopied] public Action<string>? Then;

        void See(string hook)
        {
            // Noted before Then is called, so a hook that throws or hides its object is on record
            // all the same, and in the right order.
            Seen.Add($"{Name} {hook}");
            Then?.Invoke(hook);
        }

        protected override void Created() => See("created");
        protected override void Enabled() => See("enabled");
        protected override void FirstActive() => See("first");
        protected override void Step() => See("step");
        protected override void Disabled() => See("disabled");
        protected override void Destroyed() => See("destroyed");
    }

    /// <summary>As a manager that exists already: gone in its own creation.</summary>
    sealed class Duplicate : Component
    {
        protected override void Created() => Object.Destroy();
    }

    sealed class Panel : Component
    {
        public SceneObject? Row;
        public List<Witness> Rows = [];
        public Witness? Elsewhere;
        /// <summary>
        /// The copying test sets both to 5. The marked field arrives in the copy as 5, the unmarked
        /// one is back at its initial 1.
        /// </summary>
        [Authored] int _authored = 1;
        int _running = 1;

        public (int, int) State { get => (_authored, _running); set => (_authored, _running) = value; }
    }

    public LifeTests() => Witness.Seen.Clear();

    static string Seen
    {
        // Reading has a side effect: a second reading in a row gives an empty text. Tests use this
        // to throw away what their preparations have written.
        get
        {
            var seen = string.Join(", ", Witness.Seen);
            Witness.Seen.Clear();
            return seen;
        }
    }

    static SceneObject Make(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent);
        made.Add<Witness>();
        return made;
    }

    [Fact]
    public void A_screen_is_copied_hidden_and_then_shown()
    {
        var screen = Make("screen");
        Make("button", screen);
        screen.SetActive(false);
        _ = Seen;

        // Being made inactive, the copy runs only its creation hooks, parent before child.
        // Enabling follows inside SetActive, while first and step wait for the next frame.
        var copy = screen.Copy(active: false);
        Assert.Equal("screen(Clone) created, button created", Seen);

        copy.SetActive(true);
        Assert.Equal("screen(Clone) enabled, button enabled", Seen);

        Host.Frame();
        Assert.Equal("screen(Clone) first, button first, screen(Clone) step, button step", Seen);

        // Hidden and shown again between two frames, both are told of each change, but first is
        // not repeated because it has already run for them.
        copy.SetActive(false);
        copy.SetActive(true);
        Host.Frame();
        Assert.Equal("screen(Clone) disabled, button disabled, screen(Clone) enabled, button enabled, screen(Clone) step, button step", Seen);
    }

    [Fact]
    public void First_active_comes_before_the_next_routine_goes_on()
    {
        var shown = Make("shown");
        shown.SetActive(false);
        Scheduler.Run(Show());
        Scheduler.Run(Look());
        // Both routines reach their first yield inside Run and their second one in this frame, so
        // everything that is compared falls into the next frame.
        Host.Frame();
        _ = Seen;

        Host.Frame();
        Assert.Equal("shown enabled, after the call, shown first, next routine, shown step", Seen);

        System.Collections.IEnumerator Show()
        {
            yield return null;
            yield return null;
            // Only the enabled hook runs inside this call. The first hook comes when this routine
            // has yielded control, yet before Look is continued.
            shown.SetActive(true);
            Witness.Seen.Add("after the call");
        }

        System.Collections.IEnumerator Look()
        {
            yield return null;
            yield return null;
            Witness.Seen.Add("next routine");
        }
    }

    [Fact]
    public void Destroying_takes_effect_at_once()
    {
        var parent = Make("parent");
        var child = Make("child", parent);
        Host.Frame();
        _ = Seen;

        parent.Destroy();
        child.MoveToFront();                                        // too late to matter

        // The parent is finished with both hooks before the child gets its own, and no frame has
        // to pass.
        Assert.Equal("parent disabled, parent destroyed, child disabled, child destroyed", Seen);
        Assert.True(parent.IsGone() && child.IsGone() && child.Get<Witness>().IsGone());
        Assert.Null(World.First<Witness>(includeInactive: true));
        Host.Frame();
        Assert.Empty(Seen);
    }

    [Fact]
    public void Who_destroys_itself_in_creation_stops_nobody_else()
    {
        var scene = new SceneObject("scene");
        // Stands before the friend, so an object vanishes in the middle of Create; the friend must
        // still be created and enabled.
        new SceneObject("manager", scene).Attach(new Duplicate());
        new SceneObject("friend", scene).Attach(new Witness());

        Lifecycle.Create(scene);

        Assert.Equal("friend created, friend enabled", Seen);
        Assert.Single(scene.Children);
    }

    [Fact]
    public void Children_can_be_walked_while_they_come_and_go()
    {
        var parent = new SceneObject("parent");
        foreach (var name in "abcdef")
            new SceneObject(name.ToString(), parent);
        var seen = "";

        // Covers three changes during the walk: b and e remove themselves while being visited, c
        // removes a, which has been passed, and d adds g, which is still reached. No letter is
        // skipped or seen twice.
        foreach (var child in parent.Children)
        {
            seen += child.Name;
            if (child.Name is "b" or "e")
                child.Destroy();
            if (child.Name == "c")
                parent.Child("a")!.Destroy();
            if (child.Name == "d")
                new SceneObject("g", parent);
        }

        Assert.Equal("abcdefg", seen);
    }

    [Fact]
    public void A_copy_points_into_itself_and_starts_anew()
    {
        var template = new SceneObject("panel");
        var panel = template.Add<Panel>();
        panel.Row = Make("row", template);
        panel.Rows.Add(panel.Row.Get<Witness>()!);
        panel.Elsewhere = Make("elsewhere").Get<Witness>();
        panel.State = (5, 5);

        var copy = panel.Copy();

        // Row and Rows point inside the copied object and must lead to the copy's own parts.
        // Elsewhere lies outside and stays the same object for both. The panel's list keeps its
        // single entry, so the copy has filled a list of its own.
        Assert.Same(copy.Object.Child("row"), copy.Row);
        Assert.Same(copy.Row!.Get<Witness>(), copy.Rows.Single());
        Assert.Same(panel.Elsewhere, copy.Elsewhere);
        Assert.Equal((5, 1), copy.State);
        Assert.Single(panel.Rows);
    }

    [Fact]
    public void Nothing_runs_on_a_template_and_templates_inside_it_stay_templates()
    {
        var screen = new SceneObject("screen", template: true);
        var row = new SceneObject("row", template: true);
        row.Attach(new Witness());
        screen.Adopt(row);

        var copy = screen.Copy();
        Host.Frame();
        Assert.Empty(Seen);
        Assert.Null(World.First<Witness>());

        // The row inside the live copy is still a template and has run nothing. Only a copy of it,
        // placed under the live screen, gets its hooks.
        copy.Child("row")!.Copy(copy);
        Host.Frame();
        Assert.Equal("row(Clone) created, row(Clone) enabled, row(Clone) first, row(Clone) step", Seen);
    }

    [Fact]
    public void A_failing_hook_disturbs_nobody_else()
    {
        Expect("ouch");
        // Each hook of bad that runs from here on throws. Its entries still appear, as See writes
        // before it calls Then, and those of good must follow in the usual order.
        Make("bad").Get<Witness>()!.Then = hook => throw new InvalidOperationException("ouch");
        Make("good");
        Host.Frame();
        Assert.EndsWith("bad first, good first, bad step, good step", Seen);
        Assert.Contains("ouch", Lines[0]);
    }

    [Fact]
    public void Who_hides_itself_when_shown_gets_its_first_active_when_it_stays()
    {
        var shy = Make("shy");
        shy.SetActive(false);
        var once = true;
        shy.Get<Witness>()!.Then = hook =>
        {
            // Hides the object from within its own enabled hook, but only the first time. That
            // showing must yield no first hook; the second one, which lasts, gets it.
            if (hook == "enabled" && once)
            {
                once = false;
                shy.SetActive(false);
            }
        };
        _ = Seen;

        shy.SetActive(true);
        Host.Frame();
        Assert.Equal("shy enabled, shy disabled", Seen);

        shy.SetActive(true);
        Host.Frame();
        Assert.Equal("shy enabled, shy first, shy step", Seen);
    }

    [Fact]
    public void Nobody_who_is_called_up_at_the_end_gets_into_the_next_game()
    {
        // The hook creates an object while the old game is being taken down by Start. Even IsKept
        // must not carry it over into the new game.
        Make("last").Get<Witness>()!.Then = static hook =>
        {
            if (hook == "destroyed")
                new SceneObject("late") { IsKept = true }.Attach(new Witness());
        };
        Runtime.Start(Runtime.Options);
        Assert.Null(World.Find("late"));
    }

    [Fact]
    public void Only_what_is_kept_survives_a_scene()
    {
        Make("kept").IsKept = true;
        Make("scenery");
        World.Clear();
        Assert.Equal("kept", Assert.Single(World.All<Witness>()).Name);
    }
}
