/*
 * Takes the player from weapon to master to a choice between old and new buffs. SelectWeapon and
 * OnSelectMaster set _selectWeapon and _selectMaster, Modify sends both, and the reply starts
 * Work, which plays the effect, hands over to Progress and, when that ends, opens Result. KeepNew
 * or KeepOld then sends the verdict, and its reply ends in Unselect. _selectWeapon has to last
 * from the first touch to that verdict, as both requests take the weapon from it.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lets a master give a weapon of four stars or more two other buffs. The player sees old and new ones side by side before they are changed.</summary>
public sealed class UIRemodelEquipment : Component
{
    const int ALLOW_RANK = 4, POP_MSG_ID = 242;
    const int None = -1;
    const float LongestEffect = 3;

    public SceneObject WeaponListTarget = null!;
    public EquipmentToggle WeaponSample = null!;
    public UIRemodelInfo Info = null!;
    public UIMasterToggle[] Masters = [];
    public UIRemodelProgress Progress = null!;
    public UIRemodelResult Result = null!;
    public ParticleSystem Efx = null!;

    ObjectPool<EquipmentToggle> _list = null!;
    UISmithy _smithy = null!;
    EquipmentToggle? _selectWeapon;
    int _selectMaster = None;

    protected override void Created()
    {
        _smithy = Object.GetAbove<UISmithy>()!;
        _list = new(WeaponSample, WeaponListTarget);
    }

    protected override void Enabled()
    {
        _smithy.Show(0);
        var known = PlayerData.instance.RecordData.ModificationInfo.Keys.ToArray();
        // Known masters take the first places in order; with two known, the places from the third
        // on get None and show as not found yet.
        for (var i = 0; i < Masters.Length; i++)
            Masters[i].Set(i < known.Length ? known[i] : None);
        foreach (var item in Weapons())
        {
            var cell = _list.Get();
            cell.OnClick.Clear();
            cell.Clicked += () => SelectWeapon(cell);
            cell.isOn = false;
            cell.Set(new Equipment(item));
        }
        Unselect();
    }

    protected override void Disabled()
    {
        _selectWeapon = null;
        _list.ReleaseAll();
        // Closing the panel in the middle of the work would otherwise leave the forging started by
        // Work running.
        UICreateEquipment.StopForge();
        Progress.SetActive(false);
        Result.SetActive(false);                                   // without an answer the weapon stays as it was
    }

    static IEnumerable<ItemData> Weapons() =>
        from item in PlayerData.instance.ListWeaponItemData
        let row = item.Param!
        where row.star >= ALLOW_RANK
        orderby row.star descending, row.color, row.type descending, row.level descending, item.obtainTime descending
        select item;

    void Unselect()
    {
        foreach (var cell in _list.Active)
            cell.isOn = false;
        _selectWeapon = null;
        SetMasterInteractable(false);
        Info.SetActive(false);
        _smithy.Show(0);
    }

    void SetMasterInteractable(bool value)
    {
        // A new weapon also drops the chosen master, so one has to be picked again for it.
        _selectMaster = None;
        foreach (var master in Masters)
        {
            master.isOn = false;
            master.Interactable = value && master.MasterId >= 0;
        }
    }

    void SelectWeapon(EquipmentToggle cell)
    {
        if (!cell.isOn)
        {
            Unselect();
            return;
        }
        _selectWeapon = cell;
        Info.Set((Equipment)cell.Data!, selectMaster: false);
        _smithy.Show(cell.Data!.ItemId);
        SetMasterInteractable(true);
    }

    public void OnSelectMaster(UIMasterToggle master)
    {
        if (_selectWeapon is not { Data: Equipment weapon })
            return;
        _selectMaster = master.MasterId;
        Info.Set(weapon, selectMaster: true);
    }

    public void OnModification() => VelmoraUIRoot.instance.ShowMsgBox(true, Modify, null, POP_MSG_ID, _selectWeapon!.Data!.Name);

    void Modify()
    {
        // Both are read before sending, so that Work gets the master that was asked for even if
        // the selection changes.
        var (weapon, master) = (_selectWeapon!.Data!, _selectMaster);
        VelmoraMessageMgr.RequestWeaponModification(new UFurnaceModification { Weapons_Uid = weapon.Uid!, Modifcation_Id = master }, reply =>
        {
            // The item in the reply still holds the old buffs in buff_id; the new ones come apart
            // in BuffModify until the player decides.
            if (IsActive)
                Run(Work(master, reply.Item!.info!.buff_id, reply.BuffModify!));
        });
    }

    /// <summary>The smithy works behind closed doors, then the master talks.</summary>
    IEnumerator Work(int master, List<int> oldBuffs, List<int> newBuffs)
    {
        Info.SetActive(false);
        VelmoraUIRoot.instance.SetEventSystem(false);
        try
        {
            // A shut door is opened first, with half a second to move, so that CloseDoor below has
            // something to close.
            if (SmithyButton.InScene is { IsOpen: false } smithy)   // something else is being forged
            {
                smithy.OpenDoor();
                yield return Wait.Seconds(0.5f);
            }
            Efx.Play();
            yield return Wait.Seconds(0.5f);
            SmithyButton.InScene?.CloseDoor();
            // The wait ends with the effect, or after three seconds if it goes on longer, so input
            // can't stay blocked by it.
            var end = GameTime.SinceStart + LongestEffect;
            yield return Wait.Until(() => !Efx.IsAlive() || GameTime.SinceStart > end);
        }
        finally
        {
            VelmoraUIRoot.instance.SetEventSystem(true);
        }
        UICreateEquipment.PlayForge();
        Progress.Set(master, newBuffs, () =>
        {
            UICreateEquipment.StopForge();
            Result.Set(master, oldBuffs, newBuffs);
            Result.Open();
            SmithyButton.InScene?.OpenDoor();
        });
    }

    public void KeepNew() => OnModificationVertify(true);
    public void KeepOld() => OnModificationVertify(false);

    void OnModificationVertify(bool vertify)
    {
        var cell = _selectWeapon!;
        // Blocks a second verdict while the first is on its way.
        Result.uiCanvasGroup.Interactable = false;
        VelmoraMessageMgr.RequestWeaponModifyVerify(new UFurnaceModifyVerify { Weapons_Uid = cell.Data!.Uid!, Status = vertify ? 1 : 0 }, reply =>
        {
            if (!IsActive)
                return;
            Result.Run(Result.StartClose());
            // Without an item in the reply the cell keeps what it has; Unselect follows either
            // way.
            if (reply.Item is { } item)
                cell.Set(new Equipment(item));
            Unselect();
        });
    }
}
