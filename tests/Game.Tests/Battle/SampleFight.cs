using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game.Tests;

/// <summary>
/// A real battle without figures or a stage: for screens that watch one. Everybody acts as soon as its turn comes, and the player's knights wait for a choice.
/// </summary>
sealed class SampleFight : QuestBattle
{
    /// <summary>The player with some friends of different classes, as strong as is usual for the quest.</summary>
    /// <param name="quest">Row of the Quest table.</param>
    public static SampleFight Begin(int quest, int friends = 4)
    {
        var fight = new SceneObject("BattleScene").Add<SampleFight>();
        fight.args = new() { questId = quest, sceneId = VelmoraTableUtility.GetSceneIds(VelmoraTable.Quest.Get(quest)!) };
        fight.Seed = 1;                                             // the same fight each time
        fight.Party.groupList = SampleOrder.Meet(friends, LevelFor(quest));
        fight.InitSetting();
        fight.Muster();
        foreach (var fighter in fight.Battle.Setup.Party.Concat(fight.Stages[0].Enemies).Concat(fight.Stages[0].Things))
            fight.Shown.Enter(fighter, new SceneObject(fighter.Name, fight.Object));
        return fight;
    }

    /// <summary>That of the quest, but one at which everybody has learnt four skills.</summary>
    public static int LevelFor(int quest) => Math.Max(VelmoraTable.Quest.Get(quest)!.lv, 10);

    public override SampleEnd End => field ??= new(this);

    /// <summary>The first turn. Screens should watch by now.</summary>
    public void Start() => Turns.Begin();

    /// <summary>Everybody acts as planned, and nobody looks.</summary>
    public void PlayToEnd()
    {
        var records = new BattleRecords();
        Battle.Open(records);
        do
        {
            while (Battle.Act(Decision.Planned, records))
            {
            }
        } while (Battle.State == BattleState.StageWon && Open(records));
    }

    bool Open(BattleRecords records)
    {
        Battle.Open(records);
        return true;
    }
}

sealed class SampleEnd(QuestBattle fight) : BattleEnd(fight)
{
    /// <summary>What the result of another kind of battle says.</summary>
    public Func<DMessageBase, ResultOfBattle>? Kind { get; set; }

    public override ResultOfBattle ResultOf(DMessageBase reply) => Kind?.Invoke(reply) ?? base.ResultOf(reply);
}
