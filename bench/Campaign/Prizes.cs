using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>What an evening's fights brought, and how much of it was used within a week.</summary>
sealed record Evening(int Day, int Level)
{
    public int Won, Used;
}

/// <summary>
/// What became of all that a player won. Used is what was worn, planted, read, worked into something or given away; what was sold was not,
/// except finds that are there to be sold.
/// </summary>
sealed class Prizes(Tables tables)
{
    const int Week = 7;

    /// <summary>A piece of gear has a uid; of other things there may be several.</summary>
    sealed record Prize(Evening Evening, int Item, string? Uid)
    {
        public int Left = 1;
    }

    readonly List<Prize> _open = [];

    /// <summary>What lay in the bag when it was last seen, without gear.</summary>
    Dictionary<int, int> _things = [];

    public List<Evening> Evenings { get; } = [];

    /// <summary>Those after which there was a week to use what they brought.</summary>
    public IEnumerable<Evening> PastEvenings => Evenings.Where(evening => evening.Day + Week <= Evenings[^1].Day);

    public void BeginEvening(int day, int level)
    {
        _open.RemoveAll(prize => prize.Evening.Day + Week <= day);
        Evenings.Add(new(day, level));
    }

    /// <param name="amounts">By item id.</param>
    /// <param name="entries">The bag's entries that have changed.</param>
    public void Win(Dictionary<string, int>? amounts, List<ItemData>? entries)
    {
        foreach (var (id, amount) in amounts ?? [])
            if (int.Parse(id, CultureInfo.InvariantCulture) is var item && !VelmoraTableUtility.IsEquipment(tables.Item.Get(item)!))
                Keep(new(Evenings[^1], item, null) { Left = amount });
        foreach (var gear in (entries ?? []).Where(static entry => entry.info != null))
            Keep(new(Evenings[^1], gear.item_id, gear.uid));
    }

    void Keep(Prize prize)
    {
        prize.Evening.Won += prize.Left;
        _open.Add(prize);
    }

    /// <summary>The player is about to sell so many of these.</summary>
    public void Sell(ItemData entry, int amount)
    {
        if (entry.info != null)
            _open.RemoveAll(prize => prize.Uid == entry.uid);
        else if (tables.Item.Get(entry.item_id)!.type != (int)ItemType.GEM)
        {
            _things[entry.item_id] -= amount;
            Take(entry.item_id, amount, isUse: false);
        }
    }

    /// <summary>Whatever is gone by now was used, the oldest first.</summary>
    public void Look(List<ItemData> bag)
    {
        var entries = bag.ToDictionary(static entry => entry.uid);
        foreach (var gear in _open.FindAll(prize => prize.Uid is { } uid
            && (!entries.TryGetValue(uid, out var entry) || !string.IsNullOrEmpty(entry.info!.user_id))))
        {
            gear.Evening.Used++;
            _open.Remove(gear);
        }
        var things = bag.Where(static entry => entry.info == null).GroupBy(static entry => entry.item_id)
            .ToDictionary(static kind => kind.Key, static kind => kind.Sum(static entry => entry.amount));
        foreach (var (item, amount) in _things)
            Take(item, amount - things.GetValueOrDefault(item), isUse: true);
        _things = things;
    }

    void Take(int item, int amount, bool isUse)
    {
        foreach (var prize in _open.Where(prize => prize.Uid == null && prize.Item == item))
        {
            if (amount <= 0)
                break;
            var taken = Math.Min(prize.Left, amount);
            (prize.Left, amount) = (prize.Left - taken, amount - taken);
            prize.Evening.Used += isUse ? taken : 0;
        }
        _open.RemoveAll(static prize => prize.Left == 0);
    }
}
