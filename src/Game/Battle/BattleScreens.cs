using System.Collections;

namespace Velmora.Game;

/// <summary>The screens over a battle, which end with its scene. One that isn't there is left out, unless nobody could play without it.</summary>
public class BattleScreens(QuestBattle fight)
{
    /// <summary>Only while the party is chosen.</summary>
    public RoleSelectionUI? selectionUIRef { get; private set; }
    public BattleUI? battleUIRef { get; private set; }
    public DamageUI? dmgUIRef { get; private set; }
    public BattleTalk? talkUIRef { get; private set; }
    public BattleResultUI? resultUIRef { get; private set; }

    public virtual IEnumerator LoadAllUI(VelmoraSceneBase scene)
    {
        yield return Load<DamageUI>(scene, DamageUI.ASSET_NAME, screen => dmgUIRef = screen);
        yield return Load<BattleUI>(scene, BattleUI.ASSET_NAME, screen => battleUIRef = screen);
        yield return Load<BattleTalk>(scene, BattleTalk.ASSET_NAME, screen => talkUIRef = screen);
        yield return Load<BattleResultUI>(scene, BattleResultUI.ASSET_NAME, screen => resultUIRef = screen);
        if (fight.IsFirstStage)
            yield return UICanvasBase.Load<RoleSelectionUI>(RoleSelectionUI.ASSET_NAME, screen =>
            {
                (selectionUIRef, screen.battleMainRef) = (screen, fight.Party);
                scene.KillUiAfterLeave(screen);
            });
        if (battleUIRef is null || fight.IsFirstStage && selectionUIRef is null)
            throw new InvalidOperationException("The battle has no controls.");        // the scene's change tells the player, and leads back
    }

    protected IEnumerator Load<T>(VelmoraSceneBase scene, string name, Action<T> loaded) where T : BattleScreen => UICanvasBase.Load<T>(name, screen =>
    {
        screen.Watch(fight);
        scene.KillUiAfterLeave(screen);
        loaded(screen);
    });

    /// <summary>The quest's own words, before the stage's first turn or after its last.</summary>
    public IEnumerator? SetStoryDialog(bool isStart) => dmgUIRef?.talk.SetDialog(isStart, fight.args.questId, fight.args.stageNum);

    /// <summary>The party is chosen.</summary>
    public void CloseSelection()
    {
        if (selectionUIRef is { } selection)
            selection.Run(selection.StartCloseAndUnload());
        selectionUIRef = null;
    }
}
