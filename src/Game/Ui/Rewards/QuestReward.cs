using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Why a quest gives something: the flag at a row's left edge.</summary>
/// <param name="Word">A Message id.</param>
public sealed record RewardLabel(int Word, string Color)
{
    public static readonly RewardLabel First = new(30021, "red"), Reset = new(30022, "red"), Basic = new(30023, "blue"), Random = new(30024, "violet"),
        Open = new(30025, "green"), Get = new(30026, "green");
}

/// <summary>A row of what a quest gives. A tap explains it.</summary>
[Needs(typeof(UIRect))]
public class QuestReward : Component
{
    /// <summary>How experience is shown wherever it is gained: its name and what it is good for, both Message ids, and its icon.</summary>
    public const int Experience = 319, ExperienceTip = 1036;
    public const string ExperienceIcon = "ic_item_01";

    public ItemIcon _icon = null!;
    public Label _name = null!, _count = null!;
    public TipButtonAdvanced _tip = null!;
    public RewardFlag _label = null!;

    /// <summary>Where the tip lies.</summary>
    public Vector2 _tipPos = new(-240, 0);

    /// <summary>Experience.</summary>
    public void Set(int exp, RewardLabel? label, Vector2 tipOffset = default)
    {
        Show(Messages.Text(Experience), exp, label, tipOffset);
        _icon.Set(ExperienceIcon);
        _tip.SetupTextBoard(ExperienceTip, _tipPos, ETipButtonType.ClickDisplay, useBlur: true);
    }

    public void Set(ItemCoinType coin, int count, RewardLabel? label, Vector2 tipOffset = default)
    {
        Show(coin.Words, count, label, tipOffset);
        _icon.Set(coin);
        _tip.SetupTextBoard(coin.Tip, _tipPos, ETipButtonType.ClickDisplay);
    }

    public virtual void Set(Entity_Item.Param item, int count, RewardLabel? label, Vector2 tipOffset = default)
    {
        Show(item.name, count, label, tipOffset);
        _name.ShowQuality(item.color);
        _icon.Set(item.id);
        _tip.SetupItemBoard(item.id, _tipPos, ETipButtonType.ClickDisplay);
    }

    void Show(string name, int count, RewardLabel? label, Vector2 tipOffset)
    {
        (_name.Text, _count.Text) = (name, $"x{count}");
        _label.Set(label);
        if (tipOffset != default)
            _tipPos = tipOffset;
    }
}

/// <summary>The row of something to wear, with its stars.</summary>
public sealed class QuestEquipmentReward : QuestReward
{
    public StarIconUI _rank = null!;

    public override void Set(Entity_Item.Param item, int count, RewardLabel? label, Vector2 tipOffset = default)
    {
        base.Set(item, count, label, tipOffset);
        _rank.Setup(item);
    }
}

/// <summary>The row of something that a quest opens.</summary>
[Needs(typeof(UIRect))]
public sealed class QuestFunctionReward : Component
{
    public Label _name = null!;
    public RewardFlag _label = null!;

    public void Set(string name, RewardLabel? label)
    {
        _name.Text = name;
        _label.Set(label);
    }
}

/// <summary>Shows a <see cref="RewardLabel"/>.</summary>
[Needs(typeof(Sign))]
public sealed class RewardFlag : Component
{
    public Label Words = null!;

    /// <summary>None hides it.</summary>
    public void Set(RewardLabel? label)
    {
        SetActive(label is not null);
        if (label is null)
            return;
        Words.Text = Messages.Text(label.Word);
        if (Theme.Current.TryColor(label.Color, out var color))
            Get<Sign>()!.Color = color;
    }
}
