/*
 * Checks the Animator by playing a small controller text on a chest with a lid. The constructor
 * builds both objects and parses States anew for each test, and Host then moves the time on.
 * Results are read from the current state, from the lid's position and from the pages that Diary
 * writes when a state begins or ends.
 */
using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>Writes down when its state begins and ends.</summary>
public sealed class Diary : StateBehaviour
{
    public string Prefix = "";
    /// <summary>
    /// The controller text brings in the Diary by name, so a test holds no instance of it. The
    /// pages are static for that reason, and the constructor of the tests clears them.
    /// </summary>
    public static readonly List<string> Pages = [];

    public override void Enter(Animator animator, AnimatorState state) => Pages.Add($"{Prefix}{state.Name} begins");
    public override void Exit(Animator animator, AnimatorState state) => Pages.Add($"{Prefix}{state.Name} ends");
}

public sealed class AnimatorTests : GameTest
{
    /// <summary>
    /// The name after an arrow can be made from a value: with kind = 2, Open{kind:00} gives Open02,
    /// which the pattern Open* has made a state from the clip of that name. Lifting takes 0.5 s and
    /// then fades out over 0.2 s.
    /// </summary>
    const string States = """
        # Every state here moves the lid of a chest.
        start closed
        value pace 1
        clip closed 1
            lid/rot.x 0 0
        clip lifting 0.5
            lid/pos.y 0 0, 0.5 2        # it rises
        clip Open02 1
            lid/pos.y 0 2
        clip walk 1
        state closed Open* walk loop
        state walk speed=pace
        state lifting tag=busy
            with Diary Prefix=the_
        closed -> lifting on open
        lifting -> Open{kind:00} at end over 0.2
        any -> closed when isShut = 1
        """;

    readonly SceneObject _lid;
    readonly Animator _animator;

    public AnimatorTests()
    {
        Diary.Pages.Clear();
        var chest = new SceneObject("chest");
        _lid = new SceneObject("lid", chest);
        _animator = chest.Add<Animator>();
        _animator.Controller = AnimatorController.Parse(States);
    }

    [Fact]
    public void States_follow_triggers_ends_and_values()
    {
        Assert.Equal("closed", _animator.State!.Name);
        _animator.SetInteger("kind", 2);
        _animator.SetTrigger("open");
        // Half of the lifting clip has passed, so the lid is near 1, halfway to 2. The wide range
        // allows for the length of a frame.
        Host.Run(.25f);
        Assert.Equal(("lifting", "busy"), (_animator.State.Name, _animator.State.Tag));
        Assert.InRange(_lid.LocalPosition.Y, .5f, 1.5f);

        // 0.6 s have passed: lifting ended at 0.5 and fades until about 0.7. State already names
        // the new state during the fade, while Exit waits for its end.
        Host.Run(.35f);
        Assert.Equal("Open02", _animator.State.Name);
        Assert.Equal(["the_lifting begins"], Diary.Pages);          // it ends only when it has faded out
        Host.Run(.3f);
        Assert.Equal(["the_lifting begins", "the_lifting ends"], Diary.Pages);
        Assert.Equal(2, _lid.LocalPosition.Y);

        // A bool counts as 1 when it is true, which fulfils "isShut = 1". That way starts from any
        // state.
        _animator.SetBool("isShut", true);
        Host.Frame();
        Assert.Equal("closed", _animator.State.Name);
    }

    // Whoever waits for the end of a state hears of it even when no other state follows.
    [Fact]
    public void A_state_without_a_way_on_still_ends()
    {
        _animator.SetInteger("kind", 7);                            // there is no Open07
        _animator.Play("lifting");
        Host.Run(2);

        Assert.Equal("lifting", _animator.State!.Name);
        Assert.Equal(["the_lifting begins", "the_lifting ends"], Diary.Pages);
    }

    [Fact]
    public void Unknown_names_do_no_harm()
    {
        _animator.Play("flying");
        _animator.SetTrigger("fly");
        _animator.SetFloat("height", 3);
        Host.Frame();

        Assert.Equal("closed", _animator.State!.Name);
        Assert.Empty(Lines);
    }

    [Fact]
    public void A_value_sets_the_pace()
    {
        _animator.Play(Animator.Hash("walk"));
        Host.Run(1);
        Assert.Equal(1, _animator.State!.NormalizedTime, .01f);
        // The clip lasts 1 s, so 1 s at a pace of 0.2 adds 0.2. NormalizedTime counts on past 1
        // although the state loops.
        _animator.SetFloat("pace", .2f);
        Host.Run(1);
        Assert.Equal(1.2f, _animator.State.NormalizedTime, .01f);
    }

    /// <summary>
    /// Each text has one mistake, and the message must name its line, the word at fault or what is
    /// lacking.
    /// </summary>
    [Theory]
    [InlineData("state a loop\nwings", "line 2")]
    [InlineData("a -> b", "when it is taken")]
    [InlineData("state a\n  with Nobody", "'Nobody'")]
    [InlineData("state a\n  with Diary Weight=3", "Weight=3")]
    [InlineData("clip a 1\n  wings.x 0 1", "wings.x")]
    public void Mistakes_are_named(string text, string part) =>
        Assert.Contains(part, Assert.Throws<FormatException>(() => AnimatorController.Parse(text)).Message);
}
