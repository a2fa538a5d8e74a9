using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How parts of the game that are still closed look, and what they say when they are touched.</summary>
public static class FeatureLock
{
    const int GiftsNeedLevel = 255, NeedsQuest = 463;             // Message ids

    /// <summary>Tells the player what opens it.</summary>
    public static void Explain(ProgressLockType type)
    {
        if (type == ProgressLockType.Gift)
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, GiftsNeedLevel, VelmoraTableUtility.GetGivePresentLevelLimit(VelmoraTable.Parameter));
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, WhatOpens(VelmoraTable.Quest.Get(ProgressLock.QuestOf(type))));
    }

    public static string WhatOpens(Entity_Quest.Param? quest) => Messages.Text(NeedsQuest, quest?.name);

    /// <summary>A lock in the place of a control's caption, or before it.</summary>
    internal static Graphic Mark(Control on, bool besideCaption)
    {
        var mark = new SceneObject("Lock", on.Object) { Layer = on.Object.Layer }.Add<Sign>();
        mark.Symbol = "lock";
        mark.Rect.AnchorMin = besideCaption ? new(0.05f, 0.3f) : new(0, 0.27f);
        mark.Rect.AnchorMax = besideCaption ? new(0.28f, 0.7f) : new(1, 0.73f);
        mark.Rect.SizeDelta = default;
        return mark;
    }
}
