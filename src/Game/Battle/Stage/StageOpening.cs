using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How a stage begins, up to its first turn: a flight over it, the entrance of its master, and the quest's own words or a banner.</summary>
public class StageOpening(QuestBattle fight)
{
    protected QuestBattle Fight => fight;
    Battlefield Field => fight.Field;

    /// <summary>Shows a later stage as the loading screen goes.</summary>
    public IEnumerator ShowStage()
    {
        var flight = fight.Run(PlayPreviewCam());
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true);
        yield return flight;
    }

    /// <summary>Flies over it, unless its boss has an entrance of its own.</summary>
    IEnumerator PlayPreviewCam()
    {
        const int flights = 4;
        if (fight.Shown.Everybody.Any(static unit => unit.IsBoss) || fight.args.Scene is not { cam: 1 } stage)
            yield break;
        SceneObject? preview = null;
        yield return Field.Assets.Load<SceneObject>("preview_camera", $"{stage.scene_name}_preview_camera", template => preview = template.Copy(null));
        if (preview?.GetBelow<Animator>() is not { } flight)
            yield break;
        flight.Play($"cam_c{Chance.Range(1, flights + 1)}");
        while (flight is { IsDestroyed: false, State.NormalizedTime: < 1 })
            yield return null;
        preview.Destroy();
    }

    /// <summary>The party stands on its places.</summary>
    public virtual IEnumerator Play()
    {
        var bosses = fight.Shown.Everybody.Where(static unit => unit.IsBoss).ToArray();
        if (bosses.Length == 0)
            Field.Cameras?.GoToAerialViewCamera(fight.IsFirstStage ? 1.2f : 0);
        foreach (var boss in bosses)
            yield return Awaken(boss);
        yield return fight.IsTold(isStart: true) ? fight.Screens.SetStoryDialog(isStart: true) : ShowStartBattleInfo();
    }

    /// <summary>The stage trembles, and its master shows itself.</summary>
    IEnumerator Awaken(CharacterMain boss)
    {
        Field.Object.FindSpot("platform")?.GetBelow<Animator>()?.SetTrigger("goActivate");
        Field.Cameras?.LookAt(boss, above: .35f);            // they leap
        yield return Movement.Play(boss, "goActivate", () =>
        {
            Field.Effects.ShowOwn(boss, "activate");
            Field.Cameras?.ShakeCamera(.25f);
        });
        Field.Cameras?.GoToAerialViewCamera(.5f);
    }

    protected virtual IEnumerator? ShowStartBattleInfo() => fight.Screens.dmgUIRef?.FirstCut.SetBattleStart();
}
