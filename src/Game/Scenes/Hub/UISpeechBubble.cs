using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What a knight says while a screen is open, beside the screen or over a point of the scene.</summary>
public sealed class UISpeechBubble : UICanvasBase
{
    public const string ASSET_NAME = "UISpeechBubble";

    [Authored] DialogBubble _bubbleTrans = null!;

    /// <summary>It goes by itself.</summary>
    public override bool StepBack() => true;

    public void Set(string content)
    {
        _bubbleTrans.SetActive(false);
        _bubbleTrans.Set(content);
        _bubbleTrans.SetActive(true);                               // which fits the balloon to its text
    }

    /// <param name="target">The speaker's mouth, in the scene.</param>
    public void Set(Vector3 target, string content)
    {
        _bubbleTrans.Object.Position = VelmoraUIRoot.instance.Position3DTo2D(target);
        Set(content);
    }
}
