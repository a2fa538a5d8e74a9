using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A piece of a battle's screen that looks after itself. It takes part by standing in the screen's file.</summary>
public abstract class BattlePanel : Component
{
    protected BattleScreen Screen => field ??= Object.GetAbove<BattleScreen>()!;
    protected QuestBattle Fight => Screen.battleMainRef;
    protected ShownBattle Shown => Fight.Shown;

    /// <summary>Puts an effect there, hidden, as soon as it is loaded.</summary>
    protected void LoadEffect(int id, SceneObject place, Action<ParticleSystem> keep) => Screen.GetOrAdd<ParticleLoader>().Get(id, template =>
    {
        if (!IsDestroyed)
            keep(template.Copy(place, active: false));
    });

    /// <summary>The first turn is near.</summary>
    public virtual void InitQuestInfo() { }

    /// <inheritdoc cref="BattleScreen.OnHappened"/>
    public virtual void OnHappened(in BattleRecord record) { }

    /// <inheritdoc cref="BattleScreen.OnChoiceChanged"/>
    public virtual void OnChoiceChanged() { }

    /// <inheritdoc cref="BattleScreen.OnAimed"/>
    public virtual void OnAimed(CharacterMain? monster) { }
}
