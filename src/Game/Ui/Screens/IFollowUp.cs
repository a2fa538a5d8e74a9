namespace Velmora.Game;

/// <summary>A screen that another opens at its own end, and that goes on with what was to come after that one.</summary>
public interface IFollowUp
{
    /// <param name="onComplete">Must run when this screen is done.</param>
    void Open(Action? onComplete);
}
