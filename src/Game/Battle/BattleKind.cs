using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Which quests are fought by which <see cref="QuestBattle"/>. Stands beside it, and takes part by being there.</summary>
public abstract class BattleKind
{
    static readonly Lazy<BattleKind[]> Known = new(Parts.All<BattleKind>);

    protected abstract bool Fights(Entity_Quest.Param quest);
    protected abstract QuestBattle AddTo(SceneObject scene);

    /// <summary>Puts the quest's battle into its scene: an ordinary one, unless a kind says that it is its own.</summary>
    public static QuestBattle Begin(Entity_Quest.Param quest, SceneObject scene) =>
        Array.Find(Known.Value, kind => kind.Fights(quest))?.AddTo(scene) ?? scene.Add<QuestBattle>();
}
