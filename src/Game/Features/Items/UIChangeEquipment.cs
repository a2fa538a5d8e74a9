using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Changes what a knight wears in one place: the player's own or a member of the order, always out of the player's bag.</summary>
public sealed partial class UIChangeEquipment : UIBlurCanvasBase, IChangeEquipment
{
    public const string ASSET_NAME = "UIEquipment";

    /// <summary>The places, in the order of <see cref="EquipmentData"/>.</summary>
    public enum WeaponPosition { Righthand, Lefthand, TwoHand, Special, Helmet, Body, Accessory, Cloak, Trophy }

    /// <summary>Copied for what is worn now and for what is chosen.</summary>
    public UIEquipmentDetailInfo InfoModel = null!;
    public Scales Scales = null!;
    public VelmoraButton ConfirmButton = null!, RemoveButton = null!;

    /// <summary>Said in place of a card: nothing is worn, or nothing else is chosen.</summary>
    public SceneObject NothingWorn = null!, NothingChosen = null!;

    UIEquipmentDetailInfo _currentInfo = null!, _newInfo = null!;
    WeaponPosition _equipmentId;
    FriendData? _friendData;                                        // none for the player's own knight
    EquipmentData _equipmentData = new();                           // what the knight wears now
    Equipment? _oldWeaponData, _newWeaponData;
    bool _isAsking;

    string _userId => _friendData?.user_id ?? PlayerData.instance.Uid;
    KnightData _knight => _friendData is { } friend ? friend.KnightData ?? new() { Job = friend.job } : PlayerData.instance.Knight;

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.PlayerDataEquipmentData, OnPlayerDataEquipmentData);
        (_currentInfo, _newInfo) = (InfoModel.Copy(Scales.Left.Object, active: false), InfoModel.Copy(Scales.Right.Object, active: false));
        CreatePool();
    }

    public void Open(int slot, FriendData? friend, ItemData? worn)
    {
        imageBg?.IsEnabled = false;
        (_equipmentId, _friendData, _newWeaponData) = ((WeaponPosition)slot, friend, null);
        _equipmentData = (friend is null ? PlayerData.instance.EquipmentData : friend.EquipmentData) ?? new();
        _oldWeaponData = worn is null ? null : new Equipment(worn);
        if (_oldWeaponData is null)
            _currentInfo.SetActive(false);
        else
            _currentInfo.Set(_oldWeaponData, null);
        NothingWorn.SetActive(_oldWeaponData is null);
        ChooseOrder(worn?.Param);
        CreateEquipmentList();
        Open();
    }

    /// <summary>It stays loaded as long as its scene.</summary>
    public override void OnClickReturn() => Run(StartClose());

    public override void GoBack() => OnClickReturn();

    public override IEnumerator StartClose()
    {
        EventManager.Send(EventID.SetBlurUICamera, 0);
        yield return base.StartClose();
    }

    /// <summary>A piece of the list was chosen: beside what is worn it says what would change.</summary>
    void Select(Equipment piece)
    {
        _newWeaponData = piece;
        var isWorn = piece.Uid == _equipmentData.GetList()[(int)_equipmentId];
        if (isWorn)
            _newInfo.SetActive(false);
        else
            _newInfo.Set(_userId, piece, _oldWeaponData);
        ShowButtons(isWorn);
        Scales.Weigh(isWorn ? null : Powers(_equipmentData), Powers(With(piece.Uid!)));
    }

    void ShowButtons(bool? isWorn)
    {
        ConfirmButton.SetActive(isWorn == false);
        RemoveButton.SetActive(isWorn == true);
        NothingChosen.SetActive(isWorn != false);
        ConfirmButton.Interactable = RemoveButton.Interactable = !_isAsking;
    }

    int[] Powers(EquipmentData equipment) =>
        ((_friendData is null ? PlayerData.instance.Stats : _friendData.Stats) ?? new()).With(KnightSheet.Pieces(equipment, PlayerData.instance.GetItemByUid));

    /// <summary>The same clothes with another piece in this place, or none; it leaves any other place where it was.</summary>
    EquipmentData With(string uid)
    {
        var worn = _equipmentData.GetList().ConvertAll(other => other == uid ? "" : other ?? "");
        worn[(int)_equipmentId] = uid;
        var changed = new EquipmentData();
        changed.Save([.. worn]);
        return changed;
    }

    public void OnChangeEquipment()
    {
        if (_newWeaponData?.Uid is { } uid)
            Ask(With(uid), uid);
    }

    public void OnRemoveEquipment() => Ask(With(""), "");

    /// <summary>Until the server has answered nothing changes, neither here nor in what the player chooses meanwhile.</summary>
    void Ask(EquipmentData wanted, string uid)
    {
        var (friend, userId, place) = (_friendData, _userId, _equipmentId);
        var before = _equipmentData.GetList()[(int)place];
        _isAsking = true;
        ConfirmButton.Interactable = RemoveButton.Interactable = false;
        VelmoraMessageMgr.RequestChangeEquipment(new UChangeEquipment { User_ID = userId, EquipmentList = Json.Write(wanted) }, reply =>
        {
            _isAsking = false;
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            Log.Detail($"<b>[UIEquipment]</b>  裝備欄[{place}]{(uid.Length > 0 ? "更換" : "卸下")}裝備成功。");
            if (!string.IsNullOrEmpty(before) && PlayerData.instance.GetItemByUid(before)?.info is { } old)
                old.user_id = "";
            if (PlayerData.instance.GetItemByUid(uid) is { info: not null } item)
                PutOn(item, userId);
            if (friend is null)
                PlayerData.instance.EquipmentData = wanted;
            else
                friend.EquipmentData = wanted;
            if (!IsDestroyed)
                Run(StartClose());
        });
    }

    /// <summary>Whoever wore it until now has to do without.</summary>
    static void PutOn(ItemData item, string userId)
    {
        if (item.info!.user_id != userId)
            PlayerData.instance.TakeOff(item.uid, item.info.user_id);
        item.info.user_id = userId;
        PromptCacheMgr.Instance.SetSeen(item);
    }

    void OnPlayerDataEquipmentData(object owner)
    {
        var (stats, equipment) = _friendData is null ? (PlayerData.instance.Stats, PlayerData.instance.EquipmentData)
            : (_friendData.Stats, _friendData.EquipmentData);
        if (stats is null || equipment is null || owner != (object?)_friendData && owner != PlayerData.instance)
            return;
        var before = stats.Ratings;
        stats.SetByEquipment(equipment);
        if (!before.SequenceEqual(stats.Ratings))       // else whoever shows the knight has told it already
            EventManager.Send(EventID.PlayerDataStats, new(stats, _userId));
    }
}
