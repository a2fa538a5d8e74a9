using System.Collections;

namespace Velmora.Game;

/// <summary>A stage's scene. Puts the quest's kind of battle into it, which then runs everything up to its end.</summary>
public sealed class BattleManager : VelmoraSceneBase
{
    /// <summary>The running battle; none outside of one.</summary>
    public QuestBattle? questBattle { get; private set; }

    public override bool IsBattle => true;

    public override void Enter(ILoadSceneArgs? args) => UICanvasBase.GetUI<MainUI>()?.Close();

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        if (args is not BattleMainArgs { questId: var id } battle || VelmoraTable.Quest.Get(id) is not { } quest)
            throw new ArgumentException("Nobody has said which quest is fought here.");
        questBattle = BattleKind.Begin(quest, Object);
        questBattle.args = battle;
        questBattle.InitSetting();
        yield return questBattle.Begin(this);
    }

    /// <summary>The way out of a fight asks first, once nothing else lies over it.</summary>
    public override bool GoBack() => UICanvasBase.Top is null or { IsPartOfScene: true }
        && questBattle is { Shown.IsBattleStart: true, Battle.IsBattleEnd: false, Screens.battleUIRef: { } hud } && hud.StepBack();

    public override void Leave() => AudioManager.PlayBgm(BgmName.NONE);
}
