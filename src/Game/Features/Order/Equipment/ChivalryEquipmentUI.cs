/*
 * Fills one row per equipment slot from the shown knight's uid list and leads a tapped row to the
 * screen where its item is changed. Set must run before a click, since the handlers read the stage
 * it keeps. The change screen is loaded on the first tap and opened again later for as long as it
 * isn't destroyed.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What the knight wears: all of it the player's, also on members.</summary>
public sealed class ChivalryEquipmentUI : Component
{
    const string ChangeScreen = "UIEquipment";

    ChivalryStage _stage = null!;
    IChangeEquipment? _uiEquipment;

    /// <summary>In the order of the slots.</summary>
    public ChivalryEquipItemUI[] listChivalryEquipItemUI = [];

    /// <summary>Lies over the whole screen.</summary>
    public ChivalryAutoDressUI layoutChangeAllEqiup = null!;

    public void Set(ChivalryStage stage)
    {
        _stage = stage;
        var worn = stage.Equipment?.GetList() ?? [];
        for (var slot = 0; slot < listChivalryEquipItemUI.Length; slot++)
        {
            // A list shorter than the slots gives null here, so with 2 uids slot 2 and those after
            // it are set up empty.
            var uid = worn.ElementAtOrDefault(slot);
            var item = string.IsNullOrEmpty(uid) ? null : PlayerData.instance.GetItemByUid(uid);
            if (item is null && !string.IsNullOrEmpty(uid))
                Log.Error($"身上穿的裝備uid在玩家所有道具資料卻找不到　uid={uid}");
            listChivalryEquipItemUI[slot].Setup(slot, item);
        }
    }

    public void OnClickEquipItem(ChivalryEquipItemUI row)
    {
        if (!_stage.IsReady)
            return;
        if (_uiEquipment is UICanvasBase { IsDestroyed: false })
        {
            _uiEquipment.Open(row.itemIndex, _stage.Friend, row.itemData);
            return;
        }
        VelmoraUIRoot.instance.SetEventSystem(false);
        Run(StartLoadChangeScreen(row));
    }

    IEnumerator StartLoadChangeScreen(ChivalryEquipItemUI row)
    {
        // Cleared first, so that null after the load means no usable screen came. Input, switched
        // off by the click, is given back before that is told.
        _uiEquipment = null;
        yield return UICanvasBase.Load<UICanvasBase>(ChangeScreen, screen =>
        {
            VelmoraSceneBase.Running?.KillUiAfterLeave(screen);
            _uiEquipment = screen as IChangeEquipment;
            _uiEquipment?.Open(row.itemIndex, _stage.Friend, row.itemData);
        });
        VelmoraUIRoot.instance.SetEventSystem(true);
        if (_uiEquipment is null)
            VelmoraUIRoot.instance.ShowMsgBox(false, UICanvasBase.NotLoaded);
    }

    public void OnClickBtnChangeAllEquip()
    {
        if (_stage.IsReady)
            layoutChangeAllEqiup.Open(_stage);
    }
}
