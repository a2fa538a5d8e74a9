using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Between two turns of a match one sees who is next; and when it gets long, its platform rises.</summary>
sealed class MatchTurns(QuestBattle fight) : BattleTurns(fight)
{
    /// <summary>Seconds in which one sees who is next.</summary>
    const float Thought = .5f;

    /// <summary>Metres by which the platform rises each time, and how long one looks.</summary>
    const float Rise = .5f, CutTime = 3;

    /// <summary>The actions at which it rises.</summary>
    const int FirstCut = 20, SecondCut = 30;

    int TotalActionCounts;

    /// <summary>1 at the beginning, then 2 and 3: the platform's rest is called after it.</summary>
    int CutSceneStep = 1;

    /// <summary>Watching is the game here.</summary>
    protected override bool IsHurried => false;

    protected override void CheckInstructionMode()
    {
        if (!Fight.End.IsOver)
            Fight.Run(ProcessInstructionMode());
    }

    IEnumerator ProcessInstructionMode()
    {
        if (!Fight.Battle.Actor.isSkipTurn)
        {
            if (++TotalActionCounts is FirstCut or SecondCut)
                yield return ProcessCutSceneStuff();
            if (Fight.Battle.Actor.ObjType == ObjectType.Enemy)
            {
                Fight.Field.Cameras?.GoToAerialViewCamera(.35f);
                yield return Wait.Seconds(Thought);
            }
        }
        base.CheckInstructionMode();
    }

    /// <summary>The platform rises, and everybody looks.</summary>
    IEnumerator ProcessCutSceneStuff()
    {
        var stage = Fight.Object;
        if (Fight.Field.Cameras is not { } camera || stage.FindSpot("platform")?.Get<Animator>() is not { } platform)
            yield break;
        var (hud, show) = (Fight.Screens.battleUIRef, $"s006_show{CutSceneStep:00}");
        hud?.StepAside(true);
        camera.Fly("StandbyCam_K0_0", "AerialViewCameraAnchor", CutTime);
        platform.Play($"pvp_show{CutSceneStep:00}");
        AudioManager.PlaySound(SoundABName.SoundFxEnv, show);
        stage.FindSpot(show)?.SetActive(true);
        yield return Wait.Seconds(CutTime);
        camera.Rise = Rise * CutSceneStep++;
        platform.Play($"pvp{CutSceneStep}");
        stage.FindSpot(show)?.SetActive(false);
        stage.FindSpot($"s006_loop{CutSceneStep - 1:00}")?.SetActive(false);
        stage.FindSpot($"s006_loop{CutSceneStep:00}")?.SetActive(true);
        hud?.StepAside(false);
    }
}
