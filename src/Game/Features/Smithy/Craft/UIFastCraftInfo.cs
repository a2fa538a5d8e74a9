/*
 * Keeps the countdown and the diamond price of the running craft on screen for one blueprint cell.
 * Set remembers the cell and draws at once through Step, which then follows CraftTimer and redraws
 * only when the remaining seconds change. The price that Step last worked out is the one that
 * OnCompleteNow checks and asks about; after a yes, the reply turns the cell into finished work.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How long a craft still takes, and for how many diamonds it is done now.</summary>
public sealed class UIFastCraftInfo : Component
{
    const int POP_MSG_ID = 241, TooFewDiamonds = 13100;             // Message ids

    public Label ItemName = null!, Time = null!, Price = null!;
    public VelmoraButton Button = null!;

    UIBlueprint? _current;
    int _diamond, _shown = -1;

    public void Set(UIBlueprint blueprint)
    {
        SetActive(blueprint.isOn);
        (_current, _shown) = (blueprint, -1);
        ItemName.Text = VelmoraTable.Item.Get(blueprint.DeadlineData!.Source)?.name ?? "";
        Step();
    }

    protected override void Step()
    {
        if (_current.Alive() is not { } blueprint || CraftTimer.RemainTime == _shown)
            return;
        _shown = CraftTimer.RemainTime;
        _diamond = VelmoraFormula.FastCraftDiamondAmount(_shown);
        (Time.Text, Price.Text) = ($"{TimeSpan.FromSeconds(_shown)}", $"{_diamond}");
        if (_shown < 1)
            Leave(blueprint);
    }

    void Leave(UIBlueprint blueprint)
    {
        blueprint.isOn = false;
        SetActive(false);
    }

    public void OnCompleteNow()
    {
        if (PlayerData.instance.DiamondAll < _diamond)
            VelmoraUIRoot.instance.ShowMsgBox(true, TooFewDiamonds, GoToMall);
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, CompleteNow, null, POP_MSG_ID, _diamond);
    }

    static void GoToMall()
    {
        EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        UICanvasBase.GetUI<MainUI>()?.Enter(Door.To("ui_mall"));
    }

    void CompleteNow()
    {
        // Held here because Set may put another blueprint into _current before the reply comes.
        var blueprint = _current!;
        VelmoraMessageMgr.RequestWeaponForgingDone(new UFurnaceForgingDone { Seat_Uid = 0 }, reply =>
        {
            if (blueprint.Alive() is { IsActive: true } cell)
            {
                cell.Set(new DeadlineItem(reply.Item!), UIBlueprint.CraftState.Done);
                Leave(cell);
            }
            Scheduler.Run(VipRise.StartAnnounce());
        });
    }
}
