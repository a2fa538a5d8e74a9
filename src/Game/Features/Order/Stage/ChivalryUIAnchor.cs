using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Where the order's stage stands: a place of that name in the castle's model.</summary>
public static class ChivalryUIAnchor
{
    /// <summary>That of the running scene.</summary>
    public static SceneObject CurrentAnchor
    {
        get
        {
            if ((VelmoraSceneBase.Running?.Object.FindSpot(nameof(ChivalryUIAnchor)) ?? World.Find(nameof(ChivalryUIAnchor))) is { } place)
                return place;
            Log.Warning("場上沒有ChivalryUIAnchor, 預設會放原點");
            return new SceneObject(nameof(ChivalryUIAnchor));
        }
    }
}
