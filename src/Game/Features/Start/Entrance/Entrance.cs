using System.Collections;

namespace Velmora.Game;

/// <summary>Opens the title screen and at once loads the player's town behind it, which waits there for the sign-in.</summary>
public sealed class Entrance : VelmoraSceneBase
{
    public override void Enter(ILoadSceneArgs? args) { }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        var isLoaded = false;
        yield return UICanvasBase.Load<UIEntrance>(UIEntrance.ASSET_NAME, title =>
        {
            isLoaded = true;
            var town = new UISceneArgs { IsWaitLogin = true };
            title.Setup(town);
            AudioManager.PlayBgm(BgmName.MainTheme);
            VelmoraSceneManager.instance.LoadScene(VelmoraSceneManager.HomeTown, town);
        });
        if (!isLoaded)
            VelmoraSceneManager.instance.ReportMissing(Name, args);
    }

    public override void Leave() { }
}
