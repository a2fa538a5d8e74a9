/*
 * Keeps the current town as text in the preferences, which every read and write goes through.
 */
using Velmora.Engine;

namespace Velmora.Game;

public sealed class ChangeSceneUI : UICanvasBase
{
    const string VELMORA_CURRENT_TOWN = "VELMORA_CURRENT_TOWN";

    /// <summary>The town with which the next start begins.</summary>
    public static string CurrentTown
    {
        // Until a town has been stored, the text of SceneName.s012 stands in.
        get => Preferences.GetText(VELMORA_CURRENT_TOWN, CommonFunc.GetStringValue(SceneName.s012)!);
        set => Preferences.Set(VELMORA_CURRENT_TOWN, value);
    }
}
