using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

public abstract partial class UICanvasBase
{
    const string RootTag = "UIRoot";

    /// <summary>A Message id: said when a screen doesn't come, for instance because the connection is lost.</summary>
    public const int NotLoaded = 30012;

    static SceneObject? uiRoot;

    /// <summary>All loaded screens, the latest last, hidden ones too.</summary>
    public static IReadOnlyList<UICanvasBase> LoadedUIs => listLoadedUI;

    /// <summary>What the player has opened last.</summary>
    public static UICanvasBase? Top => listLoadedUI.LastOrDefault(static screen => screen is { IsActive: true, IsClosing: false } and not RewardTipUI);

    /// <summary>Loads a new screen, always. The callback gets it hidden, sets it up and opens it; it isn't called when there is no such screen.</summary>
    public static IEnumerator Load<T>(string uiName, Action<T> callback) where T : UICanvasBase
    {
        if (ResourceManager.BuiltIn(uiName) is { } own)
            Arrive(own, uiName, isDownloaded: false, callback);
        else
            yield return ResourceManager.StartLoad<SceneObject>(ASSETBUNDLE_NAME, uiName, (_, _, template) =>
            {
                if (template is not null && !Arrive(template, uiName, isDownloaded: true, callback))
                    ResourceManager.Unload(ASSETBUNDLE_NAME, uiName);
            });
    }

    static bool Arrive<T>(SceneObject template, string uiName, bool isDownloaded, Action<T> callback) where T : UICanvasBase
    {
        var copy = template.Copy(Root, active: false);
        if (copy.Get<T>() is not { } screen)
        {
            Log.Error($"The screen '{uiName}' is no {typeof(T).Name}.");
            copy.Destroy();
            return false;
        }
        (screen.uiName, screen._isDownloaded) = (uiName, isDownloaded);
        listLoadedUI.Add(screen);
        screen.SubscribeEvent(EventID.SetSceneUI, screen.OnSetSceneUI);
        callback(screen);
        return true;
    }

    /// <summary>What all screens lie in.</summary>
    static SceneObject Root
    {
        get
        {
            if (uiRoot.Alive() is { } known)
                return known;
            if (World.FindByTag(RootTag) is { } found)
                return uiRoot = found;
            Log.Error("場景中需要有手動調整的UIRoot, 先自動產生暫代的");
            uiRoot = Canvas.Create("_tmp_UIRoot").Object;
            (uiRoot.Tag, uiRoot.IsKept) = (RootTag, true);
            return uiRoot;
        }
    }

    /// <summary>The first loaded screen of exactly this class.</summary>
    public static T? GetUI<T>() where T : UICanvasBase => (T?)listLoadedUI.Find(static screen => screen.GetType() == typeof(T));

    /// <summary>Lays it over all other screens, as if it were the latest: for those that are kept and opened again.</summary>
    protected void MoveToFront()
    {
        if (!listLoadedUI.Remove(this))
            return;                                               // part of another screen
        listLoadedUI.Add(this);
        Object.MoveToFront();
    }

    /// <summary>The latest loaded screen.</summary>
    public static UICanvasBase? GetCurrentUI()
    {
        if (listLoadedUI.Count == 0)
            Log.Error("GetCurrentUI: No CurrentUI");
        return listLoadedUI.LastOrDefault();
    }

    public static void UnloadAllUI()
    {
        foreach (var screen in listLoadedUI.ToArray())
            screen.Unload();
    }
}
