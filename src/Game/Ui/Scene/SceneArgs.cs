namespace Velmora.Game;

/// <summary>What a scene is told by those who send the player there.</summary>
public interface ILoadSceneArgs
{
    /// <summary>While it is true, the scene is seen but has not begun: the player still signs in.</summary>
    bool IsWaitLogin { get; set; }

    /// <summary>Seconds after which a hub scene begins all the same; 0 sets no limit.</summary>
    float WaitLoginMaxTime { get; set; }
}

public class UISceneArgs : ILoadSceneArgs
{
    public bool IsWaitLogin { get; set; }
    public float WaitLoginMaxTime { get; set; }

    /// <summary>The screen with which the scene opens.</summary>
    public string? UiName;

    /// <summary>What that screen shows first, as its code would say it in the scene.</summary>
    public int Parameter;
}

/// <param name="isRecreate">A knight pays for a new look; otherwise a new player makes the first one.</param>
public sealed class CreateCharacterSceneArgs(bool isRecreate) : UISceneArgs
{
    public bool IsRecreate = isRecreate;
}
