using Velmora.Engine;

namespace Velmora.Game;

/// <summary>One of several that can be chosen: the chosen one can't be pressed again, and lights up where other buttons would turn grey.</summary>
public class ChosenButton : VelmoraButton
{
    /// <summary>Seen only while it is chosen.</summary>
    public Graphic? Mark;

    public bool IsChosen => !Interactable;

    protected override void ShowState(ControlState state, bool instant)
    {
        base.ShowState(state, instant);
        Mark?.SetActive(IsChosen);
        if (TargetGraphic is not Image image)
            return;
        image.Show(FrameLook.On, IsChosen);
        if (IsChosen)
            image.Show(FrameLook.Disabled, false);
    }
}
