/*
 * Runs the town's square, from the title's descent or from another scene up to the open MainUI.
 * Enter sets music and light and, unless the player comes from the login, opens a MainUI that
 * already exists. StartLoad loads a missing one, lets the camera descend after a login and opens
 * MainUI if that hasn't happened yet. Leave closes it.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A town's square, where the player stands between all adventures.</summary>
public sealed class TownScene : VelmoraNpcSceneBase
{
    const int Morning = 6, Evening = 18;                            // local hours

    /// <summary>Who stands here while the title lies over the town.</summary>
    public SceneObject? titleCast;

    /// <summary>
    /// Stays null until OpenMain has run, which is how StartLoad knows that MainUI still has to be
    /// opened.
    /// </summary>
    MainUI? _uiMain;

    public override int HintGroup => 0;

    /// <summary>
    /// Hours 18 to 23 and 0 to 5 are evening; 6 and 17 are not.
    /// </summary>
    static bool IsEvening => Clock.LocalNow.Hour is < Morning or >= Evening;

    public override void Enter(ILoadSceneArgs? args)
    {
        base.Enter(args);
        VelmoraSceneManager.instance.CurrentTownName = VelmoraSceneManager.instance.CurrentSceneName;
        PlayTownBgm();
        titleCast?.SetActive(IsFromLoginScene);
        if (IsFromLoginScene || IsEvening)
            Get<Daybreak>()?.ShowEvening();
        if (!IsFromLoginScene && UICanvasBase.GetUI<MainUI>() is { } main)
            OpenMain(main);
    }

    void OpenMain(MainUI main)
    {
        _uiMain = main;
        main.Open();
        main.InitMainUITip();
        main.ShowMainUITip();
    }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        titleCast?.Destroy();
        if (UICanvasBase.GetUI<MainUI>() is null)
            yield return UICanvasBase.Load<MainUI>(MainUI.ASSET_NAME, main =>
            {
                // After a login the screen is loaded now but opened only once the camera is down,
                // so it doesn't cover the descent.
                if (!IsFromLoginScene)
                    OpenMain(main);
            });
        yield return base.StartLoad(args);
        if (IsFromLoginScene)
        {
            // Enter has shown the evening for every login. By day the dawn now runs along with the
            // camera; in the evening it simply stays dark.
            if (!IsEvening)
                Get<Daybreak>()?.Begin(VelmoraCamera.DescentTime);
            yield return VelmoraCamera.instance!.ZoomDown();
        }
        if (_uiMain is null && UICanvasBase.GetUI<MainUI>() is { } main)
            OpenMain(main);
        ModelButton.RecheckLockModelButtonInScene(false);
        ModelButton.SetModelButtonInScene(true);
        yield return OpenUI(args);
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
        ShowNpcFullScreenInfoUI();
    }

    public override void Leave()
    {
        base.Leave();
        UICanvasBase.GetUI<MainUI>()?.Close();
    }

    /// <summary>Progress may have opened something here.</summary>
    public void RefreshNpcLockState()
    {
        UICanvasBase.GetUI<MainUI>()?.ShowMainUITip();
        ModelButton.RecheckLockModelButtonInScene(true);
        ModelButton.SetModelButtonInScene(true);
    }

    public void OnClickModelButton() => UICanvasBase.GetUI<MainUI>()?.HideMainUITip();

    public void OnClickLeaderboard() => EventManager.Send(EventID.SetSceneUI, SceneUI.Leaderboard);
}
