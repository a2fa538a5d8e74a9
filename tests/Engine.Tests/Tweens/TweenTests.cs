/*
 * Checks how tweens and sequences move a value, repeat, wait, turn back and tell of their end.
 * Move drives the field _value and counts OnEnd and OnComplete separately, so a test can tell a
 * tween that was cut off from one that got to its end. Each test has its own instance, so the
 * value and both counters begin at 0.
 */
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class TweenTests : GameTest
{
    float _value;
    int _ended, _completed;

    Tween Move(float to, float seconds) => Tween.To(() => _value, value => _value = value, to, seconds).OnEnd(() => _ended++).OnComplete(() => _completed++);

    [Fact]
    public void It_moves_softly_out_by_default()
    {
        Move(10, 1);
        Host.Run(0.5f);
        // Halfway through the time, three quarters of the way are done: 1 - 0.5 * 0.5 = 0.75, of
        // 10.
        Assert.Equal(7.5f, _value, 0.01f);
        Host.Run(0.6f);
        Assert.Equal(10, _value);
    }

    [Theory]
    [InlineData("complete", 1)]
    [InlineData("kill", 0)]
    [InlineData("kill by id", 0)]
    [InlineData("destroy target", 0)]
    [InlineData("destroy paused target", 0)]
    [InlineData("finish at once", 1)]
    [InlineData("kill twice", 0)]
    [InlineData("restart on completion", 2)]
    public void The_end_is_told_exactly_once_on_every_way_out(string way, int completed)
    {
        var target = new SceneObject("target");
        var tween = Move(1, 1).WithId("id").WithTarget(target);
        // Joins the counter set by Move and does not replace it. The second tween takes over the
        // id while the first one is ending and must survive that, which makes two completions and
        // two ends.
        if (way == "restart on completion")
            tween.OnComplete(() => Move(0, 0.1f).WithId("id"));
        Host.Run(0.5f);
        switch (way)
        {
            case "kill": tween.Kill(); break;
            case "kill by id": Tween.Kill("id"); break;
            case "destroy target": target.Destroy(); break;
            case "destroy paused target": tween.Pause(); target.Destroy(); break;
            case "finish at once": tween.Complete(); break;
            case "kill twice": tween.Kill(); tween.Kill(); break;
        }
        Host.Run(1);
        // A tween that is cut off still ends once, with no completion, hence the Max: (1, 0) for a
        // kill, (1, 1) for a finish and (2, 2) for the restart.
        Assert.Equal((Math.Max(1, completed), completed), (_ended, _completed));
        Assert.Null(Tween.Find("id"));
    }

    [Theory]
    [InlineData(2, Loop.Restart, 1f)]
    [InlineData(2, Loop.Yoyo, 0f)]
    [InlineData(3, Loop.Yoyo, 1f)]
    [InlineData(3, Loop.Incremental, 3f)]
    public void Rounds_end_where_they_should(int rounds, Loop kind, float end)
    {
        Move(1, 0.1f).WithLoops(rounds, kind);
        Host.Run(1);
        // Yoyo turns round each time, so an even number of rounds ends at 0 and an odd one at 1.
        // Incremental adds the distance of each round, 3 in all.
        Assert.Equal(end, _value, 0.0001f);

        _value = 0;
        // Complete must jump to the end of the last round and not of the current one. Completion
        // is told once for the whole tween, so both runs together count 2.
        Move(1, 0.1f).WithLoops(rounds, kind).Complete();
        Assert.Equal(end, _value, 0.0001f);
        Assert.Equal(2, _completed);
    }

    [Fact]
    public void Real_time_goes_on_when_the_game_stands_still()
    {
        GameTime.Scale = 0;
        float other = 0;
        Move(1, 0.1f);
        Tween.To(() => other, value => other = value, 1, 0.1f).InRealTime();
        Host.Run(0.2f);
        Assert.Equal((0, 1), (_value, other));
    }

    [Fact]
    public void A_failing_one_ends_and_the_others_go_on()
    {
        Expect("ouch");
        Tween.To(() => 0f, _ => throw new InvalidOperationException("ouch"), 1, 1).OnEnd(() => _ended++);
        Sequence.Create().InsertCall(0, () => throw new InvalidOperationException("ouch")).Append(Move(1, 0.1f));
        Host.Run(0.3f);
        // The failing tween ends and is counted. The failing call doesn't stop its sequence, whose
        // Move still gets to 1 and brings the second end.
        Assert.Equal((1, 2), (_value, _ended));
        Assert.Equal(2, Lines.Count(line => line.Contains("ouch")));
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_order()
    {
        var told = new List<string>();
        float other = 0;
        // The first Move fills 0 to 0.3 with its delay, the joined tween runs beside it, the pause
        // lasts until 0.4 and the second Move until 0.6. InsertCall takes a time from the start of
        // the sequence, so the call at 0.15 comes before the middle one though it is added last.
        Sequence.Create()
            .InsertCall(0, () => told.Add($"begin {_value}"))
            .Append(Move(4, 0.2f).WithDelay(0.1f))
            .Join(Tween.To(() => other, value => other = value, 1, 0.1f))
            .InsertCall(0.3f, () => told.Add($"middle {_value} {other}"))
            .AppendDelay(0.1f)
            .Append(Move(8, 0.2f))                      // begins where the first one ended
            .InsertCall(0.15f, () => told.Add("inserted"))
            .OnComplete(() => told.Add($"end {_value}"));
        Host.Run(1);
        Assert.Equal(["begin 0", "inserted", "middle 4 1", "end 8"], told);
        Assert.Equal((2, 2), (_ended, _completed));
    }

    [Fact]
    public void A_movement_to_and_fro_can_begin_on_its_way_back()
    {
        // A negative delay starts 1.5 seconds in, halfway through the way back, at 2. After
        // another 0.1 seconds 0.4 of the way is left, and 4 * 0.4 = 1.6.
        Move(4, 1).WithEase(Ease.Linear).WithLoops(-1, Loop.Yoyo).WithDelay(-1.5f);
        Host.Run(0.1f);
        Assert.Equal(1.6f, _value, 0.1f);
    }

    [Fact]
    public void A_killed_sequence_ends_the_parts_that_had_started()
    {
        var sequence = Sequence.Create().Append(Move(1, 1)).Append(Move(2, 1));
        Host.Run(0.5f);
        sequence.Kill();
        Host.Run(3);
        // The second part had not begun, so it reports no end; the value stays where the kill left
        // the first part.
        Assert.Equal((1, 0), (_ended, _completed));
        Assert.InRange(_value, 0.1f, 0.9f);
    }

    [Fact]
    public void A_kept_one_plays_back()
    {
        var rewound = 0;
        // A kept tween is not over when it gets to its end, so it can be played either way again.
        // OnEnd is held back until Kill.
        var tween = Move(1, 0.2f).Keep().OnRewound(() => rewound++);
        Host.Run(0.5f);
        Assert.Equal(1, _value);
        tween.PlayBackward();
        Host.Run(0.5f);
        Assert.Equal((0, 1), (_value, rewound));
        tween.PlayForward();
        Host.Run(0.5f);
        Assert.Equal((1, 0), (_value, _ended));
        tween.Kill();
        Assert.Equal(1, _ended);
    }

    [Theory]
    [MemberData(nameof(AllEases))]
    public void Every_ease_leads_from_the_beginning_to_the_end(Ease ease)
    {
        Assert.Equal(0, ease.At(0), 0.002f);
        Assert.Equal(1, ease.At(1), 0.002f);
    }

    public static TheoryData<Ease> AllEases => [.. Enum.GetValues<Ease>().Where(ease => ease != Ease.Custom)];
}
