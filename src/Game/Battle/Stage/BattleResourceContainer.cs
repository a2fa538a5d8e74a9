using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Everything that a battle has loaded. Outlives the scenes of its stages.</summary>
public sealed class BattleResourceContainer : AssetKeeper
{
    /// <summary>That of the running battle, or a new one.</summary>
    public static BattleResourceContainer Of(SceneObject? kept)
    {
        if (kept.Alive() is { } known)
            return known.GetOrAdd<BattleResourceContainer>();
        var made = new SceneObject("BattleResourceContainer") { IsKept = true };
        return made.Add<BattleResourceContainer>();
    }
}
