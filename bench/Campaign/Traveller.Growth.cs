/*
 * Turns what was won into strength: experience, companions, skills, beans, knowledge and gear.
 * Improve is the way in and runs the steps so that each can use what the one before brought in:
 * Shop buys what Train uses up, and Arm gets the money that is left. Buy and OnSale also serve the
 * forge and the hammer, and Savings, set by Save, limits what may be spent ahead of skills. Counts
 * and coins are read from shared state that Look renews, so it follows requests whose outcome
 * matters for the next choice.
 */
using Velmora.Game;
using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

// Everything that makes the knight and its friends stronger.
sealed partial class Traveller
{
    const int HighestKnowledge = 6, BagTicket = 15010;

    /// <summary>The quests that open the other towns.</summary>
    static readonly Dictionary<string, int> TownsOpen = new() { ["s013"] = 2038, ["s014"] = 2138 };

    async Task Improve()
    {
        if (Knight.ExpTank is { Count: > 0 })
            await Ask<DReceiveExp>(new UReceiveExp());
        await Recruit();
        // Shop begins with SellJunk, which sells unworn armour, so useful pieces must be put on
        // first.
        await Dress();
        await Shop();
        await Train();
        await Arm();
    }

    async Task Train()
    {
        await Look();
        // Raises a skill as far as books and money allow before turning to the next, so earlier
        // slots are served first. An empty slot or a skill without a next level ends its loop.
        for (var slot = 0; slot < 8; slot++)
            while (Own.Sheet.Skills[slot] is { } skill && NextLevel(skill) is { } next)
            {
                // What is missing is noted on the current page, and the other slots still get
                // their turn.
                if (Lacking(next) is { } lacking)
                {
                    Page.Miss(lacking);
                    break;
                }
                // Slots count from 0, the ids from 1: slot 0 is "skill_01". A refusal must end the
                // loop, because the same level would be asked for again.
                if (await Ask<DSkillUpgrade>(new USkillUpgrade { SkillId = $"skill_{slot + 1:00}" }) == null)
                    break;
                await Look();
            }
        // Companions get the skills that Parties.Choose picks for their job. The request is sent
        // only if that differs from what they have set.
        foreach (var one in Order.Where(one => one.Member == null || one.IsFriend))
            if (Parties.Choose(one.Sheet.Job, one.Sheet.Skills) is var best && !best.ToIndexList().SequenceEqual(one.Sheet.Battle.ToIndexList()))
                await Ask<DChangeBattle>(new UChangeBattle { User_ID = one.Sheet.Uid, SkillList = Json.Write(best) });

        if (IsOpen(ProgressLockType.Attribute))
            await Plant();
        // The place in the list of bookmarks is also the index into Knowledge. At level 2 the
        // price is read from KNOWLEDGE_UPGRADE_3. Each field rises by one level at most per call;
        // as each has its own bookmark, no Look is needed in between.
        if (IsOpen(ProgressLockType.Knowledge))
            foreach (var (place, bookmark) in VelmoraTableUtility.GetByType(_tables.Item, (int)ItemType.KNOWLEDGE_FRAGMENT).Index())
                if (Own.Sheet.Knowledge[place] is { Level: < HighestKnowledge } known
                    && Count(bookmark.id) >= VelmoraTableUtility.GetIntValue(_tables.Parameter, $"KNOWLEDGE_UPGRADE_{known.Level + 1}"))
                    await Ask<DKnowledgeUpgrade>(new UKnowledgeUpgrade { KnowledgeId = $"knowledge_{place + 1:00}" });
        await Look();
    }

    /// <summary>All beans that can still grow.</summary>
    async Task Plant()
    {
        // Three lists are matched by position alone: these six attributes, the limits from
        // GetMostBeans and the stones by type. Changing the order of one would feed beans to the
        // wrong attribute.
        var (grown, most) = (Own.Sheet.Attributes, VelmoraTableUtility.GetMostBeans(_tables.Parameter, _tables.Job.Get((int)_job)!));
        // Attributes are stored as shares, one bean being 0.01: at 0.25 with a limit of 40, 15 are
        // left. Rounding keeps a float such as 28.9999 from counting as 28.
        var room = new[] { grown.Str, grown.Int, grown.Vit, grown.Men, grown.Spd, grown.Dex }.Zip(most,
            static (share, most) => most - (int)MathF.Round(share * 100));
        // Stops at the smaller of beans in the bag and room left; at zero or less nothing is sent.
        // Attribute_ID counts from 1.
        foreach (var (place, (bean, left)) in VelmoraTableUtility.GetByType(_tables.Item, (int)ItemType.ATTRIBUTE_STONE).Zip(room).Index())
            for (var beans = Math.Min(Count(bean.id), left); beans > 0; beans--)
                await Ask<DAttributesUpgrade>(new UAttributesUpgrade { Attribute_ID = place + 1, Amount = 1 });
    }

    /// <summary>
    /// A skill at level 0 is not learnt yet, so its own row holds the price. After that the next
    /// level is the row of the same group that names this one in privious_id. Null means that the
    /// skill is unknown or at its top.
    /// </summary>
    Entity_Skill.Param? NextLevel(SkillData skill) => _tables.Skill.Get(skill.id) is not { } known ? null
        : skill.level == 0 ? known : _tables.Skill.param.Find(row => row.group_id == known.group_id && row.privious_id == known.id);

    /// <summary>
    /// Books are tested before money, so if both are short, only "books" is reported. Null means
    /// that the level can be paid.
    /// </summary>
    string? Lacking(Entity_Skill.Param next) => Count(next.item_id_01) < next.item_count_01 ? "books" : Coins(ItemCoinType.money) < next.gold ? "money" : null;

    /// <summary>What the class learns its skills from.</summary>
    int OwnBook => _tables.Skill.Get(Own.Sheet.Skills[0]!.id)!.item_id_01 is > 0 and var book ? book : NextLevel(Own.Sheet.Skills[0]!)?.item_id_01 ?? 0;

    async Task Shop()
    {
        // Selling comes before Save, so that Savings is worked out from the purse including the
        // proceeds.
        await SellJunk();
        Save();
        // Buys up to the smallest number of books that a next level needs: if that is 5 and 3 are
        // in the bag, 2 are bought. Savings stays back, as the level costs gold besides.
        await Buy(item => item.id == OwnBook, most: Own.Sheet.Skills.Min(skill => NextLevel(skill!)?.item_count_01 ?? 0) - Count(OwnBook), left: Savings);
        if (IsOpen(ProgressLockType.Attribute))
            await Buy(static item => item.type == (int)ItemType.ATTRIBUTE_STONE, most: 20);
        if (IsOpen(ProgressLockType.Knowledge))
            await Buy(item => item.type == (int)ItemType.KNOWLEDGE_FRAGMENT && !IsLearnt(item), most: 20);
        await Buy(static item => item.id == BagTicket, most: 10);
        // One present for each companion, less those already in the bag: with 4 in Order and 3
        // presents, one is bought.
        await Buy(static item => item.price_type == (int)ItemCoinType.ululu && item.return_id > 0,
            most: Order.Count - Items.Where(static item => item.present_status).Sum(static item => item.amount));
        await DrawFromBags();
    }

    /// <summary>One piece after another, the kinds in turn, as long as the purse allows it.</summary>
    /// <param name="left">What has to stay in it.</param>
    async Task Buy(Func<Entity_Item.Param, bool> isWanted, int most, int left = 0)
    {
        var wanted = OnSale().Where(one => isWanted(one.Item)).ToList();
        // A most of zero or less buys nothing, so callers can pass a plain difference without
        // checking it.
        for (var bought = 0; bought < most && wanted.Count > 0; bought++)
        {
            // The remainder goes round the list: with three kinds, the fourth purchase is the
            // first kind again.
            var (counter, item) = wanted[bought % wanted.Count];
            // Left is held back in the coin of the item itself. With 500 coins, 200 to keep and a
            // price of 150, two are bought. The first piece that can't be paid ends the purchase,
            // even if a cheaper kind would come next.
            if (Coins((ItemCoinType)item.price_type) - left < item.price_count
                || await Ask<DBuyItem>(new UBuyItem { ShopID = counter, ItemID = item.id }) == null)
                break;
            // The next round compares the price with Coins, which must already show this payment.
            await Look();
        }
    }

    /// <summary>At the counters of everybody whom the player has met, as far as they show it.</summary>
    IEnumerable<(int Counter, Entity_Item.Param Item)> OnSale() =>
        from seller in _tables.Npc.param
        where seller.type == NpcType.Shop && Has(seller.quest_id_0) && Has(TownsOpen.GetValueOrDefault(seller.scene_name))
        let shop = _tables.Shop.Get(seller.p_1)
        from id in new[] { shop.item_id_1, shop.item_id_2, shop.item_id_3, shop.item_id_4, shop.item_id_5, shop.item_id_6, shop.item_id_7, shop.item_id_8 }
        where id > 0 && VelmoraTableUtility.GetItemType(_tables.Item.Get(id)!) != ItemType.TROPHY           // shown to those who have beaten its owner
        let item = _tables.Item.Get(id)
        where item.prestige_type == 0 || Coins((ItemCoinType)item.prestige_type) >= item.prestige_count
        select (shop.id, item);

    /// <summary>For all tickets, the day's free one, and ten whenever the diamonds are enough for them.</summary>
    async Task DrawFromBags()
    {
        if (!IsOpen(ProgressLockType.ChivalryGate) || await Ask<DGetMallList>(new UGetMallList()) is not { MallList: { } mall })
            return;
        // Among the bags for diamonds, the one with the highest luckybag_bag_num is used for both
        // the free draw and the ten.
        var best = mall.Where(static product => product is { luckybag_bag_num: > 0, price_type: ItemCoinType.diamondFree })
            .MaxBy(static product => product.luckybag_bag_num)!;
        // A bag without an entry counts as not drawn yet, so its free draw is still open.
        if (Knight.LuckyBagCount!.GetValueOrDefault(best.id) < best.lucky_bag_count)
            await Ask<DBuyGacha>(new UBuyGacha { MallID = best.id, BuyCount = 1 });
        // Tickets are counted once before the loop and spent in single draws; the count isn't
        // renewed in between.
        if (mall.Find(static product => product is { luckybag_bag_num: > 0, price_type: ItemCoinType.item }) is { } forTicket)
            for (var tickets = Count(forTicket.item_id); tickets > 0; tickets--)
                await Ask<DBuyGacha>(new UBuyGacha { MallID = forTicket.id, BuyCount = 1 });
        // Ten are drawn at most once per call, so further diamonds wait for the next visit.
        if (Coins(ItemCoinType.diamondFree) >= best.price_ten_count)
            await Ask<DBuyGacha>(new UBuyGacha { MallID = best.id, BuyCount = 10 });
        await Look();
    }
}
