using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What stands beside the party's deeds for one kind of battle. It takes part by standing in the result's file.</summary>
[Needs(typeof(UIRect))]
public abstract class ResultPanel : Component
{
    /// <summary>Before the battle's reply changes anything.</summary>
    public virtual void Prepare(Entity_Quest.Param quest, RecordData before) { }

    /// <summary>Shows a result; false when it is of another kind of battle.</summary>
    public abstract bool Show(ResultOfBattle result);

    /// <summary>All deeds have been counted before the player's eyes.</summary>
    public virtual void DeedsShown() { }
}
