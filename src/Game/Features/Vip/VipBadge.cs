using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The groups of VIP levels, by their numbers in the table. The attached number is the Message id of the badge's name.</summary>
public enum VipBadge
{
    [IntegerValue(285)] White = 1,
    [IntegerValue(286)] Green,
    [IntegerValue(287)] Blue,
    [IntegerValue(288)] Orange,
    [IntegerValue(289)] Purple,
    [IntegerValue(290)] Gold,
    [IntegerValue(291)] Rainbow,
    [IntegerValue(292)] RainbowZel,
}

static class VipBadges
{
    extension(VipBadge badge)
    {
        public string Name => Messages.Text(CommonFunc.GetIntegerValue(badge));

        public DefaultTextColor Color => badge switch
        {
            VipBadge.Green => DefaultTextColor.Green,
            VipBadge.Blue => DefaultTextColor.Blue,
            VipBadge.Orange => DefaultTextColor.Orange,
            VipBadge.Purple => DefaultTextColor.Purple,
            VipBadge.Gold => DefaultTextColor.Gold,
            _ => DefaultTextColor.White,
        };
    }

    /// <summary>Names a level in the colour of its badge.</summary>
    public static void Show(Label name, Label level, Entity_Vip.Param? row)
    {
        var badge = (VipBadge)(row?.group_id ?? (int)VipBadge.White);
        (name.Text, level.Text) = (badge.Name, $"Lv. {row?.level ?? 0}");
        VelmoraUtility.SetColor(name, badge.Color);
    }
}

/// <summary>A level that the player has reached, and what it brings.</summary>
public sealed class UIVipLevelInfo : Component
{
    public Label BadgeName = null!, Level = null!, Content = null!;

    public void Set(int level)
    {
        var row = VelmoraTable.Vip.Get(level);
        VipBadges.Show(BadgeName, Level, row);
        Content.Text = row?.tip ?? "";
    }
}
