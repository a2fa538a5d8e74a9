using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Six flowerpots, one for each attribute. A bean planted in one raises its attribute for good.</summary>
public sealed class UIAttribute : CharacterPage
{
    const string Ambience = "sound012";

    /// <summary>Shows the pots, and whatever a row lets fly to them.</summary>
    public RawImage Flowerpot = null!;

    internal static UIFlowerpotCam? Pots => CastleHall.Instance?.FlowerpotCam as UIFlowerpotCam;

    protected override HintId Hint => HintId.Character_Attribute;
    protected override VelmoraModelCamera? Viewer => Pots;

    protected override void Enabled()
    {
        base.Enabled();
        Flowerpot.Texture = Viewer?.GetTexture();
        AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, Ambience);
    }

    protected override void Disabled()
    {
        base.Disabled();
        AudioManager.StopSoundLoop();
    }
}
