using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>An item that comes in numbers.</summary>
public sealed class TipGroceryBoard : BaseTipBoard
{
    public UIItemInfo Info = null!;

    public bool Set(Item item)
    {
        Info.Set(item);
        return true;
    }
}

/// <summary>A weapon or another worn thing, with all that it improves, and signs of who can wear it and what can be done with it.</summary>
public sealed class TipWeaponAndEquipBoard : BaseTipBoard
{
    const float Width = 540, LongWidth = 1016;

    public UIEquipmentDetailInfo EquipInfoBoard = null!;

    /// <summary>Grey where the answer is no.</summary>
    public Image Icon_CanEnhance = null!, Icon_CanGive = null!, Icon_CanSell = null!;

    /// <summary>Only there for things that not everybody can wear.</summary>
    public Sign Icon_Gender = null!, Icon_Job = null!;

    public bool Set(ItemData item)
    {
        if (item.Param is not { } row)
            return false;
        var piece = new Equipment(item);
        if (piece.BuffId.Count == 0)
            piece.BuffId.Add(row.buff_id);
        EquipInfoBoard.Set(piece);
        Get<UIRect>()!.Width = EquipInfoBoard.IsLong ? LongWidth : Width;

        Icon_Gender.Object.Parent!.SetActive(row.gender != 0);
        Icon_Gender.Symbol = row.gender == 1 ? "male" : "female";
        Icon_Job.Object.Parent!.SetActive(row.job != 0);
        Show(Icon_CanEnhance, row.flag_1 is >= 1 and <= 3);
        Show(Icon_CanGive, row.return_id != 0);
        Show(Icon_CanSell, row.des_count != 0);
        return true;
    }

    static void Show(Image badge, bool can) => badge.Style = can ? "badgeGreen" : "badgeGrey";
}
