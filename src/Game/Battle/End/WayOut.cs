using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The way out of a stage's scene: on to the next one, or back to where the player came from.</summary>
public sealed class WayOut(QuestBattle fight)
{
    const string Home = "s022";

    /// <summary>There is only one.</summary>
    public bool IsTaken { get; set; }

    /// <summary>Covers the stage with the loading screen; where the fight goes on in the same place, with its last picture.</summary>
    /// <param name="next">The stage to which this way leads.</param>
    public IEnumerator Close(Entity_Scene.Param? next)
    {
        while (IsTaken)
            yield return null;                                  // the player goes back: this scene ends, and nothing follows
        (IsTaken, var isCovered) = (true, false);
        if (next?.scene_name == fight.args.Scene?.scene_name)
            VelmoraUIRoot.instance.HoldPicture(() => isCovered = true);
        else
            VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () => isCovered = true);
        yield return Wait.Until(() => isCovered);
    }

    /// <summary>Takes the party and everything that the battle has loaded along.</summary>
    /// <param name="next">Says which quest and stage.</param>
    public void GoTo(BattleMainArgs next)
    {
        var party = fight.Battle.Setup.Party.Select(fight.Shown.UnitOf).OfType<CharacterMain>().ToDictionary(static unit => unit.Fighter);
        var assets = fight.Field.Assets.Object;
        foreach (var unit in party.Values)
            unit.Object.SetParent(assets);
        fight.Comments.SendDanmukuToServer();
        (next.battle, next.avatarDic, next.transferPoolRef) = (fight.Battle, party, assets);
        (next.previousSceneName, next.previousSceneSetting) = (fight.args.previousSceneName, fight.args.previousSceneSetting);
        VelmoraSceneManager.instance.LoadScene(next.Scene!.scene_name, next);
    }

    /// <summary>Gives back all that the battle has loaded.</summary>
    public void Forget()
    {
        fight.Comments.SendDanmukuToServer();
        fight.Field.Assets.Alive()?.Object.Destroy();
    }

    /// <summary>Gives everything back, and leads to where the player came from.</summary>
    public void GoHome()
    {
        if (IsTaken)
            return;
        IsTaken = true;
        var (back, screen) = (fight.args.previousSceneName, fight.args.previousSceneSetting);
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () =>
        {
            Forget();
            VelmoraSceneManager.instance.LoadScene(string.IsNullOrEmpty(back) ? Home : back, string.IsNullOrEmpty(screen)
                ? null : new UISceneArgs { UiName = screen });
        });
    }
}
