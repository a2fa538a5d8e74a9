using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets something be heard whenever it appears. <c>&lt;UIBoard with="CanvasGroup Chime" Chime.soundId="page"&gt;</c></summary>
public sealed class Chime : Component
{
    /// <summary>In the interface's pack.</summary>
    public string soundId = "open";

    protected override void Enabled() => AudioManager.PlaySound(SoundABName.SoundFxUI, soundId);
}
