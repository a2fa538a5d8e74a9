using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Helmets, armour and suits.
public sealed partial class VelmoraAvatar
{
    /// <summary>How a piece is worn: Item.flag_0.</summary>
    const int Helmet = 5, Armour = 6, LastWithoutModel = 9;

    static Entity_Item.Param? ItemOf(int id) => id == 0 ? null : VelmoraTable.Item.Get(id);

    string BodyName(Entity_Fashion.Param? suit) =>
        suit?.body_id ?? (ItemOf(KnightData.BodyItemId) is { } armour ? armour.tex_id + LookNames.Suffix(KnightData.Gender) : LookNames.Body(KnightData.Body));

    /// <summary>What is worn over the hair, if anything.</summary>
    string HatName(Entity_Fashion.Param? suit, bool showsHelmet) =>
        suit?.head_id ?? (showsHelmet && ItemOf(KnightData.HairItemId) is { } helmet ? helmet.tex_id + LookNames.Suffix(KnightData.Gender) : "");

    /// <summary>Puts on a helmet or armour. The callback is told whether it is seen.</summary>
    public void SetupEquipment(Entity_Item.Param data, Action<bool>? onComplete = null)
    {
        if (RefusesChange())
        {
            onComplete?.Invoke(false);
            return;
        }
        if (data.flag_0 == Helmet && !_parts.HasHead)
            Log.Error("找不到L11, 會導致無法設定Face, Hair位置");
        else if (data.flag_0 == Helmet)
        {
            KnightData.HairItemId = data.id;
            Run(StartSetupHair(HatName(null, true), onComplete));
            return;
        }
        else if (data.flag_0 == Armour)
        {
            KnightData.BodyItemId = data.id;
            Run(StartSetupBody(BodyName(null), onComplete));
            return;
        }
        else if (data.flag_0 is < Helmet or > LastWithoutModel)
            Log.Warning($"道具裝備旗標錯誤: flag_0={data.flag_0}");
        onComplete?.Invoke(false);
    }

    /// <summary>Shows the helmet, or the hair.</summary>
    public void EnableHairItem(bool enable, Action? _onCompleted = null)
    {
        if (IsAvatarLoading)
            Log.Error("EnableHairItem: 需要等avatar載入完成");
        else
            Run(StartChangeHead(HatName(null, enable), _onCompleted));
    }

    /// <summary>Shows the head of the suit, or the hair.</summary>
    public void SetupFashionHead(bool _enable, Action? _onComplete = null)
    {
        if (IsAvatarLoading)
            Log.Warning("SetupFashionHead: 需要等avatar載入完成");
        else
            Run(StartChangeHead(HatName(_enable ? FashionSuit : null, false), _onComplete));
    }

    /// <summary>Tries a suit on, or takes it off and shows what is worn below.</summary>
    public void SetupFashionSuit(bool _isOn, Entity_Fashion.Param? _suitData, Action? _onComplete = null, bool _defaultActive = true)
    {
        if (IsAvatarLoading)
        {
            Log.Warning("SetupFashionSuit: 需要等avatar載入完成");
            return;
        }
        IsAvatarLoading = true;
        FashionSuit = _suitData;
        Run(StartChangeSuit(_isOn ? _suitData : null, _onComplete, _defaultActive));
    }

    IEnumerator StartChangeSuit(Entity_Fashion.Param? suit, Action? onComplete, bool defaultActive)
    {
        SetActive(false);
        _hands.EmptyHands();
        var showsHead = ShowsHeadWear || suit != OwnersSuit();      // what is tried on is seen whole
        yield return _parts.LoadAll(BodyName(suit), HatName(showsHead ? suit : null, showsHead));
        _figure.Refresh();
        yield return _figure.WaitForFigure();
        if (defaultActive)
            SetActive(true);
        PlayDefault();
        IsAvatarLoading = false;
        onComplete?.Invoke();
    }

    IEnumerator StartChangeHead(string name, Action? onComplete)
    {
        IsAvatarLoading = true;
        yield return StartSetupHair(name, null);
        IsAvatarLoading = false;
        onComplete?.Invoke();
    }

    /// <summary>The old hair stays until the new one has its colour.</summary>
    IEnumerator StartSetupHair(string hat, Action<bool>? onComplete)
    {
        var before = (_parts.Hair.Name, _parts.Hat.Name, _parts.HairColor.Name);
        yield return _parts.LoadHead(hat);
        if (before != (_parts.Hair.Name, _parts.Hat.Name, _parts.HairColor.Name))
            _figure.Refresh();
        yield return _figure.WaitForFigure();
        onComplete?.Invoke(_parts.Hat.Name == hat);
    }

    /// <summary>Weapons belong to the body that held them.</summary>
    IEnumerator StartSetupBody(string name, Action<bool>? onComplete)
    {
        yield return _parts.Body.Load(name);
        var isThere = _parts.Body.Name == name;
        if (isThere)
            _hands.EmptyHands();
        _figure.Refresh();
        yield return _figure.WaitForFigure();
        onComplete?.Invoke(isThere);
    }
}
