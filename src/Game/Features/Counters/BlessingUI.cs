using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Somebody wishes the player well, which helps for a while. The next time is when it has passed.</summary>
public sealed class BlessingUI : NpcCounterUI
{
    public const string ASSET_NAME = "ui_blessing";

    const int HoldsUntil = 30215, Accept = 30216;                   // Message ids

    public BuffIcon Icon = null!;

    Entity_Buff.Param buffParam = null!;

    private protected override void SetupLayout()
    {
        buffParam = VelmoraTable.Buff.Get(Giver.ShownParam!.p_1)!;
        textContent.Text = buffParam.tip_content;
        Icon.Set(buffParam.id, isTrans: false);
        SetupBuffDeadline();
    }

    void SetupBuffDeadline()
    {
        var held = PlayerData.instance.ListNpcBuff.Find(blessing => blessing.buff_id == buffParam.id);
        if (held is not null && VelmoraFormula.UnixTimeNow() < held.deadline)
            ShowButton(false, Messages.Text(HoldsUntil, VelmoraFormula.UnixTimeToLocalDateTime(held.deadline)));
        else
            ShowButton(true, Messages.Text(Accept));
    }

    public void OnClickGetBtn()
    {
        var before = PlayerData.instance.ListNpcBuff.ConvertAll(static blessing => blessing.buff_id);
        VelmoraMessageMgr.RequestGetNpcBuff(new UGetNpcBuff { Npc_Id = Giver.ShownParam!.id }, reply =>
        {
            if (!IsDestroyed)
                SetupBuffDeadline();
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            var gained = PlayerData.instance.ListNpcBuff.FindAll(blessing => !before.Contains(blessing.buff_id));
            RewardTipUI.Show(tip => tip.Setup(gained));
            Giver.Alive()?.OnGetBuff();
        });
    }
}
