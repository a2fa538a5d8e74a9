using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A quest that has to be won with a few commands. The HUD shows how many are left after each.</summary>
public sealed class CountdownQuestBattle : QuestBattle
{
    protected override BattleMode MakeMode(Rulebook rules) => new CountdownMode(Quest);
}

sealed class Countdown : BattleKind
{
    const int Limited = 1;

    protected override bool Fights(Entity_Quest.Param quest) => quest is { type: < 2 or > 8, conditions_id: Limited };
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<CountdownQuestBattle>();
}
