using System.Diagnostics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;

namespace Velmora.Bench;

/// <summary>
/// Whether play is smooth: scripts that are drawn frame by frame, as fast as the machine can.
/// Where other programs disturb, compare "smooth.work_ms", the time of the one thread that everything waits for.
/// </summary>
static class SmoothBench
{
    const double Late = 40;                                 // milliseconds
    const int FramesUntilFast = 40;                         // the code is compiled while it runs

    const int Quest = 2291;
    const float SecondsOfFight = 15;

    /// <summary>Each sets its scene up unseen, and then gives what is measured.</summary>
    static readonly (string Name, Func<Stage, Action> Begin)[] Scripts =
        [("smooth", WalkThroughTown), ("smooth.low", WalkAtLowQuality), ("smooth.fight", FightWithFive)];

    static readonly List<(double Whole, double Work)> Frames = [];
    static bool _isDrawn;

    public static int Run() => WholeGame.Play(Measure);

    static void Measure(Action frame)
    {
        var stage = new Stage(() => Play(frame));
        foreach (var (name, begin) in Scripts)
        {
            _isDrawn = false;
            var play = begin(stage);
            for (var i = 0; i < FramesUntilFast; i++)
                frame();
            _isDrawn = true;
            Frames.Clear();
            play();
            Console.WriteLine($"{name}.late: {Frames.Count(static frame => frame.Whole > Late) / (double)Frames.Count:0.000}");
            Console.WriteLine($"{name}.longest_ms: {Frames.Max(static frame => frame.Whole):0}");
            Console.WriteLine($"{name}.work_ms: {Frames.Select(static frame => frame.Work).Order().ElementAt(Frames.Count / 2):0.0}");
        }
    }

    static void Play(Action frame)
    {
        if (!_isDrawn)
        {
            WholeGame.FrameUnseen();
            return;
        }
        var (clock, work) = (Stopwatch.StartNew(), ThreadClock.Milliseconds);
        frame();
        Frames.Add((clock.Elapsed.TotalMilliseconds, ThreadClock.Milliseconds - work));
    }

    /// <summary>Among 20 knights from one person to the next, and back to the whole square each time.</summary>
    static Action WalkThroughTown(Stage stage)
    {
        stage.EnterTown("s012");
        Knights.Add(stage);
        stage.Player.Wait(3);                               // the hub's buttons have come in
        return Walk(stage);
    }

    /// <summary>The same once more as players of slow machines may choose it.</summary>
    static Action WalkAtLowQuality(Stage stage)
    {
        var walk = Walk(stage);
        Renderer.Quality = Quality.Low;
        return () =>
        {
            walk();
            Renderer.Quality = Quality.High;
        };
    }

    static Action Walk(Stage stage)
    {
        var town = World.First<TownScene>()!.Object;
        return () =>
        {
            foreach (var person in (ReadOnlySpan<string>)["npc1", "npc5", "npc3", "board"])
            {
                VelmoraCamera.instance!.ZoomIn(town.FindSpot(person + "_view")!, VelmoraCamera.TIME);
                stage.Player.Wait(VelmoraCamera.TIME);
                ModelButton.ZoomOutMainCamera();
                stage.Player.Wait(VelmoraCamera.TIME + 1);
            }
        };
    }

    /// <summary>Five knights against three monsters, with all their skills in turn.</summary>
    static Action FightWithFive(Stage stage)
    {
        var battle = FightOnStage.Enter(stage, Quest);
        FitParty.Train(battle.Quest.lv);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        FitParty.Plan(battle);
        return () =>
        {
            battle.Turns.IsAutoBattle = true;
            stage.Player.Wait(SecondsOfFight);
        };
    }
}
