using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How parts of the game that are still closed look, and what they say when they are touched.</summary>
public static class FeatureLock
{
    const int GiftsNeedLevel = 255, NeedsQuest = 463;             // Message ids
    const float Size = 0.46f;                                     // of the control's height

    /// <summary>Tells the player what opens it.</summary>
    public static void Explain(ProgressLockType type)
    {
        if (type == ProgressLockType.Gift)
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, GiftsNeedLevel, VelmoraTableUtility.GetGivePresentLevelLimit(VelmoraTable.Parameter));
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, NeedsQuest, VelmoraTable.Quest.Get(ProgressLock.instance.Ids.GetValueOrDefault(type))?.name);
    }

    /// <summary>A lock in the middle of a control.</summary>
    internal static Graphic Mark(Control on)
    {
        var mark = new SceneObject("Lock", on.Object) { Layer = on.Object.Layer }.Add<Sign>();
        mark.Symbol = "lock";
        mark.Rect.Size = new(on.Get<UIRect>()!.Height * Size);
        return mark;
    }
}
