using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Six ways to earn points, each with the way there.</summary>
public sealed class UIVipGetInfo : UICanvasBase
{
    const float FADE_TIME = 0.3f;
    const int Varies = 390;                                         // Message id

    /// <summary>Where points are earned, and the parameter that says how many; none where it depends.</summary>
    static readonly (string Screen, string? Points)[] Ways =
        [("ui_pvp", "VIP_GET_ZEL_4"), ("UIStory", null), ("UIIsland", null), ("UIChallenge", null), ("ui_chivalry", "VIP_GET_ZEL_6"),
            ("ui_mall", "VIP_GET_ZEL_1")];

    public Label[] AddPoints = [];
    public VelmoraButton[] Btns = [];

    protected override void FirstActive()
    {
        base.FirstActive();
        for (var i = 0; i < Ways.Length; i++)
        {
            var (screen, points) = Ways[i];
            AddPoints[i].Text = points is null ? Messages.Text(Varies) : $"+{VelmoraTableUtility.GetValue(VelmoraTable.Parameter, points)}";
            Btns[i].UnlockType = Door.To(screen).Gate;
            Btns[i].UpdateLockState();
        }
    }

    public override void Open()
    {
        uiCanvasGroup.Alpha = 0;
        base.Open();
        uiCanvasGroup.FadeTo(1, FADE_TIME);
    }

    /// <summary>Leaves this screen, and goes as the main screen's own button would.</summary>
    /// <param name="way">From 0.</param>
    public void OnClickBtn(int way)
    {
        Object.GetAbove<UIVip>()!.OnClickClose();
        GetUI<MainUI>()?.Enter(Door.To(Ways[way].Screen));
    }
}
