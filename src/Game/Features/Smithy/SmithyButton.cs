namespace Velmora.Game;

/// <summary>The smithy in the castle's hall, with its door.</summary>
public sealed class SmithyButton : ModelButton
{
    /// <summary>That of the running scene, if it has one.</summary>
    public static SmithyButton? InScene => Find(static button => button is SmithyButton) as SmithyButton;

    public bool IsOpen => animator?.State?.Name is "Open" or "CloseToOpen";
    public bool IsClose => animator?.State?.Name is "Close" or "OpenToClose";

    public void OpenDoor()
    {
        if (!IsOpen)
            animator?.SetTrigger("open");
    }

    public void CloseDoor()
    {
        if (!IsClose)
            animator?.SetTrigger("close");
    }
}
