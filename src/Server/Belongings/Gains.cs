using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Gives the player things and keeps what a reply has to tell about them.</summary>
/// <param name="sendsRest">What has no room in the bag comes by mail. Otherwise it refuses the request.</param>
/// <param name="letter">Brings all items, where the reply can't tell of them.</param>
sealed class Gains(Call call, bool sendsRest = false, Letter? letter = null)
{
    static readonly Letter Rest = Authored.Read<Letter>("rest");

    readonly Dictionary<string, ItemData> _entries = [];
    Dictionary<string, int>? _rest;

    /// <summary>Amounts gained, by item id and by coin.</summary>
    public Dictionary<int, int> Items { get; } = [];
    public Dictionary<ItemCoinType, int> Coins { get; } = [];
    public int Exp { get; private set; }

    /// <summary>The changed entries of the bag.</summary>
    public List<ItemData> Entries => [.. _entries.Values];

    /// <summary>What the table does not know is not given.</summary>
    public void Item(int itemId, int amount)
    {
        if (amount <= 0 || call.Tables.Item.Get(itemId) is not { } row)
            return;

        var key = itemId.ToString(CultureInfo.InvariantCulture);
        if (letter != null || sendsRest && !call.Own<Bag>().HasRoom(call.Tables, new() { [key] = amount }))
        {
            _rest ??= call.Own<Mailbox>().Post(call, letter ?? Rest).reward_data["items"];
            _rest[key] = _rest.GetValueOrDefault(key) + amount;
        }
        else
        {
            foreach (var entry in call.Own<Bag>().Add(row, amount, call.Now))
                _entries[entry.uid] = entry;
            if (VelmoraTableUtility.IsWeapon(row))
                call.Own<Progress>().Collect(row, amount);
        }
        Items[itemId] = Items.GetValueOrDefault(itemId) + amount;
    }

    public void Coin(ItemCoinType coin, int amount)
    {
        if (amount <= 0 || coin is ItemCoinType.currency or ItemCoinType.item || !Enum.IsDefined(coin))
            return;

        call.Own<Purse>().Add(coin, amount);
        call.Own<Progress>().Collect(coin, amount);
        Coins[coin] = Coins.GetValueOrDefault(coin) + amount;
    }

    /// <summary>A reward as the tables write it.</summary>
    /// <param name="type">1 an item, 2 a currency.</param>
    public void Reward(int type, int id, int amount)
    {
        if (type == 1)
            Item(id, amount);
        else if (type == 2)
            Coin((ItemCoinType)id, amount);
    }

    public void Experience(int exp)
    {
        var knight = call.Own<Knight>();
        Exp += exp;
        knight.Exp = (int)Math.Min(int.MaxValue, (long)knight.Exp + exp);
    }

    /// <summary>One piece of a drop, each as likely as the others.</summary>
    public void Drop(int dropId)
    {
        if (call.Draw(dropId) is var item and > 0)
            Item(item, 1);
    }
}

static class Drawing
{
    /// <summary>Of a thousand pieces of gear, how many are of quality 0, 1 … 5.</summary>
    static readonly int[] Qualities = [600, 300, 70, 20, 8, 2];

    /// <summary>An item out of a drop; 0 when there is no such drop.</summary>
    public static int Draw(this Call call, int dropId) =>
        dropId > 0 && call.Tables.Drop.Get(dropId) is { } drop && VelmoraTableUtility.ItemList(drop) is { Count: > 0 } items
            ? items[Random.Shared.Next(items.Count)] : 0;

    /// <summary>What lies with monsters: for whom gear is, and how good, is luck.</summary>
    public static int Find(this Call call, int dropId)
    {
        if (call.Draw(dropId) is not (> 0 and var drawn) || call.Tables.Item.Get(drawn) is not { } drop)
            return 0;
        return Lucky(VelmoraTableUtility.GetFinds(call.Tables.Item, drop));
    }

    /// <summary>What the smithy makes by a plan: that piece, or, with luck, the same in a better quality.</summary>
    public static int Make(this Call call, int dropId)
    {
        if (call.Draw(dropId) is not (> 0 and var drawn) || call.Tables.Item.Get(drawn) is not { } plain)
            return 0;
        return Lucky(call.Tables.Item.param.FindAll(piece => piece.color >= plain.color
            && (piece.type, piece.job, piece.star, piece.level) == (plain.type, plain.job, plain.star, plain.level)));
    }

    static int Lucky(List<Entity_Item.Param> choice)
    {
        var kinds = choice.GroupBy(static piece => piece.color).ToList();
        var luck = Random.Shared.Next(kinds.Sum(static kind => Qualities[kind.Key]));
        var pieces = kinds.First(kind => (luck -= Qualities[kind.Key]) < 0).ToList();
        return pieces[Random.Shared.Next(pieces.Count)].id;
    }
}
