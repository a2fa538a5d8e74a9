using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The packs of sound effects, with their bundles.</summary>
public enum SoundABName
{
    [StringValue(AudioManager.AB_SOUNDFX_CHARA_MONSTER)] SoundFxCharaMonster,
    [StringValue(AudioManager.AB_SOUNDFX_ENV)] SoundFxEnv,
    [StringValue(AudioManager.AB_SOUNDFX_NPC)] SoundFxNPC,
    [StringValue(AudioManager.AB_SOUNDFX_UI)] SoundFxUI,
}
