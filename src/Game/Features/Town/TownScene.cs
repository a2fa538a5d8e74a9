using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A town's square, where the player stands between all adventures.</summary>
public partial class TownScene : VelmoraNpcSceneBase
{
    const float PartingTime = 1;                                    // seconds
    const float OutOfSight = 14;                                    // metres up

    /// <summary>Who stands here while the title lies over the town.</summary>
    public SceneObject? titleCast;

    /// <summary>The travel balloon: it isn't in the picture with the title, and lands when the player comes.</summary>
    public SceneObject? Carrier;

    MainUI? _uiMain;

    public override int HintGroup => 0;

    /// <summary>Its people have no notices for the player, and the board's mark stays until somebody reads it.</summary>
    protected virtual bool IsPlain => false;

    public override void Enter(ILoadSceneArgs? args)
    {
        base.Enter(args);
        VelmoraSceneManager.instance.CurrentTownName = VelmoraSceneManager.instance.CurrentSceneName;
        titleCast?.SetActive(IsFromLoginScene);
        if (IsFromLoginScene)
        {
            Get<Daybreak>()?.ShowEvening();
            Carrier?.LocalPosition = new(0, OutOfSight, 0);
        }
        else if (UICanvasBase.GetUI<MainUI>() is { } main)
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
        PlayTownBgm();                                              // until now the title had its own
        Run(StartParting());
        Run(StartShowKnight());
        yield return GetLeaderboardData();
        if (UICanvasBase.GetUI<MainUI>() is null)
            yield return UICanvasBase.Load<MainUI>(MainUI.ASSET_NAME, main =>
            {
                if (!IsFromLoginScene)
                    OpenMain(main);
            });
        if (UICanvasBase.GetUI<MainUI>() is null)
        {
            VelmoraSceneManager.instance.ReportMissing(Name, args);
            yield break;
        }
        yield return StartLoadKept("UILeaderboard");
        yield return base.StartLoad(args);
        var isAwaited = true;                                       // else the player is with somebody already
        if (IsFromLoginScene)
        {
            if (GuideUI.IsIntroDue)
                GuideUI.SpecialInit();
            Get<Daybreak>()?.Begin(VelmoraCamera.DescentTime);
            Carrier?.LocalMoveTo(Vector3.Zero, VelmoraCamera.DescentTime).WithEase(Ease.OutSine);
            var descent = VelmoraCamera.instance!.ZoomDown();
            yield return descent;
            IsDescending = false;
            isAwaited = descent.IsComplete;
        }
        UpdateLeaderboardMark();
        if (_uiMain is null && UICanvasBase.GetUI<MainUI>() is { } main)
            OpenMain(main);
        ModelButton.RecheckLockModelButtonInScene(false);
        if (isAwaited)
            ModelButton.SetModelButtonInScene(true);
        yield return OpenUI(args);
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
        if (!IsPlain)
            Run(StartShowNotices());
        VelmoraResourcePreloader.instance.Begin();
    }

    /// <summary>The friends of the title go home for dinner.</summary>
    IEnumerator StartParting()
    {
        if (titleCast is not { ActiveSelf: true })
            yield break;
        var looks = titleCast.AllBelow<ModelRenderer>().SelectMany(static friend => friend.OwnMaterials()).ToArray();
        yield return Tween.Run(PartingTime, share =>
        {
            foreach (var look in looks)
                look.Dissolve = share;
        }).WithTarget(titleCast);
        titleCast.Alive()?.Destroy();
    }

    public override void Leave()
    {
        base.Leave();
        UICanvasBase.GetUI<MainUI>()?.Close();
    }
}
