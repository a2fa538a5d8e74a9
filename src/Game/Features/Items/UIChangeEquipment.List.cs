/*
 * Fills the list with the pieces of the bag that the knight can wear in this place, sorted by one
 * of four values. Open calls ChooseOrder to pick that value and then CreateEquipmentList; a tab
 * sets it through OrderBy and rebuilds the list in the same way. Cells come from a pool that
 * CreatePool must have made before, and go back to it with each rebuild and when the window is
 * disabled. Choosing a cell leads to Select, which fills the card, the buttons and the scales.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The pieces that fit the place and the knight, the best ones first.
public sealed partial class UIChangeEquipment
{
    public enum OrderType { Atk, Matk, Willpower, Hp }

    public SceneObject EquipmentListTarget = null!;
    public EquipmentToggle EquipmentSample = null!;
    public ScrollView ListScroll = null!;

    /// <summary>One for each <see cref="OrderType"/>.</summary>
    public VelmoraToggle[] OrderTabs = [];

    ObjectPool<EquipmentToggle> _pool = null!;
    OrderType _currentOrder;

    void CreatePool() => _pool = new(EquipmentSample, EquipmentListTarget);

    protected override void Disabled()
    {
        base.Disabled();
        _pool.ReleaseAll();
    }

    public void OrderByAtk() => OrderBy(OrderType.Atk);
    public void OrderByMatk() => OrderBy(OrderType.Matk);
    public void OrderByWillpower() => OrderBy(OrderType.Willpower);
    public void OrderByHp() => OrderBy(OrderType.Hp);

    void OrderBy(OrderType order)
    {
        _currentOrder = order;
        CreateEquipmentList();
    }

    static int ValueOf(Entity_Item.Param row, OrderType order) => order switch
    {
        OrderType.Atk => row.atk,
        OrderType.Matk => row.matk,
        OrderType.Willpower => row.willpower,
        _ => row.hp,
    };

    /// <summary>By what the worn piece is best at, or by what such a knight needs in this place; else as it was.</summary>
    void ChooseOrder(Entity_Item.Param? worn)
    {
        // The cast to a nullable type lets MaxBy return null when the worn piece has none of the
        // values, where a plain enum would throw. With atk 30 and hp 120 the result is Hp; on a
        // tie the earlier OrderType wins.
        OrderType? order = worn is null ? UsualOrder(_knight.Job, _equipmentId)
            : Enum.GetValues<OrderType>().Where(order => ValueOf(worn, order) > 0).Select(static order => (OrderType?)order)
            .MaxBy(order => ValueOf(worn, order!.Value));
        // Without a result the last order stays in force, but the loop below switches all tabs
        // off.
        _currentOrder = order ?? _currentOrder;
        for (var i = 0; i < OrderTabs.Length; i++)
            OrderTabs[i].isOn = i == (int?)order;
    }

    /// <summary>
    /// The order of the arms matters: a mage's left hand is caught by the second one and gives Hp,
    /// while the right hand falls through to Matk. Jobs outside the range give null.
    /// </summary>
    static OrderType? UsualOrder(EJob job, WeaponPosition place) => (job, place) switch
    {
        (< EJob.warrior or > EJob.shaman, _) => null,
        (_, >= WeaponPosition.Helmet) or (EJob.warrior or EJob.paladin or EJob.mage or EJob.priest, WeaponPosition.Lefthand) => OrderType.Hp,
        (EJob.mage or EJob.priest or EJob.necromancer or EJob.bard or EJob.shaman, _) => OrderType.Matk,
        _ => OrderType.Atk,
    };

    void CreateEquipmentList()
    {
        _pool.ReleaseAll();
        ListScroll.VerticalPosition = 1;
        _newInfo.SetActive(false);
        ShowButtons(isWorn: null);
        // With null the scales go level and don't read the empty array.
        Scales.Weigh(null, []);
        foreach (var item in Fitting())
        {
            var cell = _pool.Get();
            // A cell from the pool may still carry the handler of its last use, and one touch
            // would then select twice.
            cell.OnClick.Clear();
            cell.Set(new Equipment(item));
            cell.Clicked += () => Select((Equipment)cell.Data!);
            cell.isOn = false;
        }
        // With nothing worn the first cell is taken. Otherwise only the worn piece will do, and it
        // may be missing, since Fitting leaves out pieces without the current value; then nothing
        // is chosen.
        if (_pool.Active.FirstOrDefault(cell => _oldWeaponData is null || cell.Data!.Uid == _oldWeaponData.Uid) is not { } chosen)
            return;
        chosen.isOn = true;
        Select((Equipment)chosen.Data!);
    }

    /// <summary>
    /// Runs when it is looped over, with the knight, place and order of that moment. Equal values
    /// are settled by type, ascending, then by star, color, level and time, each descending.
    /// </summary>
    IEnumerable<ItemData> Fitting() =>
        from item in PlayerData.instance.ListItemData
        let row = item.Param
        where row is not null && VelmoraTableUtility.FitsSlot(row, (int)_equipmentId) && VelmoraTableUtility.CanWear(row, _knight.Gender, _knight.Job)
        && ValueOf(row, _currentOrder) > 0
        orderby ValueOf(row, _currentOrder) descending, row.type, row.star descending, row.color descending, row.level descending, item.obtainTime descending
        select item;
}
