using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The player's settings. They are kept in the preferences alone, so a change shows everywhere at the next look.</summary>
/// <remarks>Scene behaviours derive from it to set themselves up once, when they are created, for the quality that is set then.</remarks>
public abstract class VelmoraSettingsBase : Component
{
    public const int SETTINGS_ON = 1, SETTINGS_OFF = 0;
    public const float DEFAULT_VOLUME = 1;

    const string VELMORA_SETTINGS_QUALITY = "VELMORA_SETTINGS_QUALITY";
    const string VELMORA_SETTINGS_VIBRATION = "VELMORA_SETTINGS_VIBRATION";
    const string VELMORA_SETTINGS_VOL_BGM = "VELMORA_SETTINGS_VOL_BGM";
    const string VELMORA_SETTINGS_VOL_SOUNDFX = "VELMORA_SETTINGS_VOL_SOUNDFX";
    const string VELMORA_SETTINGS_MAINUITIP_ON = "VELMORA_SETTINGS_MAINUITIP_ON";
    const string VELMORA_BATTLE_AUTO_ON = "VELMORA_BATTLE_AUTO_ON";
    const string VELMORA_BATTLE_AUTO_START_ON = "VELMORA_BATTLE_AUTO_START_ON";

    public enum VelmoraQuality { High, Low }

    public static VelmoraQuality QualityLevel
    {
        get => (VelmoraQuality)Preferences.GetInt(VELMORA_SETTINGS_QUALITY);
        set
        {
            Preferences.Set(VELMORA_SETTINGS_QUALITY, (int)value);
            Draw(value);
        }
    }

    public static bool Vibration { get => IsOn(VELMORA_SETTINGS_VIBRATION, SETTINGS_ON); set => Switch(VELMORA_SETTINGS_VIBRATION, value); }

    /// <summary>0 to 1.</summary>
    public static float BgmVolume
    {
        get => Preferences.GetFloat(VELMORA_SETTINGS_VOL_BGM, DEFAULT_VOLUME);
        set => Preferences.Set(VELMORA_SETTINGS_VOL_BGM, value);
    }

    /// <summary>0 to 1.</summary>
    public static float SoundFxVolume
    {
        get => Preferences.GetFloat(VELMORA_SETTINGS_VOL_SOUNDFX, DEFAULT_VOLUME);
        set => Preferences.Set(VELMORA_SETTINGS_VOL_SOUNDFX, value);
    }

    /// <summary>The hints on the buttons of the hub.</summary>
    public static bool MainUITipOn { get => IsOn(VELMORA_SETTINGS_MAINUITIP_ON, SETTINGS_ON); set => Switch(VELMORA_SETTINGS_MAINUITIP_ON, value); }

    public static bool AutoBattleOn { get => IsOn(VELMORA_BATTLE_AUTO_ON, SETTINGS_OFF); set => Switch(VELMORA_BATTLE_AUTO_ON, value); }

    public static bool AutoStartBattleOn { get => IsOn(VELMORA_BATTLE_AUTO_START_ON, SETTINGS_OFF); set => Switch(VELMORA_BATTLE_AUTO_START_ON, value); }

    static bool IsOn(string key, int otherwise) => Preferences.GetInt(key, otherwise) == SETTINGS_ON;

    static void Switch(string key, bool on) => Preferences.Set(key, on ? SETTINGS_ON : SETTINGS_OFF);

    /// <summary>Draws with the quality that the player chose; called once when the game starts.</summary>
    public static void SetupQualityLevel()
    {
        Log.Detail($"SetupQualityLevel: {(int)QualityLevel}");
        Draw(QualityLevel);
    }

    static void Draw(VelmoraQuality level) => Renderer.Quality = level >= VelmoraQuality.Low ? Quality.Low : Quality.High;

    protected override void Created() => Setup(QualityLevel);

    protected abstract void Setup(VelmoraQuality level);
}

/// <summary>Hides what a scene can do without on slow machines.</summary>
public sealed class VelmoraSettingsObject : VelmoraSettingsBase
{
    public List<SceneObject> listVelmoraQualityLowExclude = [];

    protected override void Setup(VelmoraQuality level)
    {
        if (level >= VelmoraQuality.Low)
            foreach (var extra in listVelmoraQualityLowExclude)
                extra.SetActive(false);
    }
}
