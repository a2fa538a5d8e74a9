using System.Text.Json.Serialization;

namespace Velmora.Protocol;

public sealed class MailData
{
    public string messageId = "";
    public string subject = "";
    public string body = "";
    public MailStatus status;
    /// <summary>Unix seconds.</summary>
    public int deadline, obtainTime;
    /// <summary>"coins" with coin keys and "items" with item ids, each to an amount.</summary>
    public Dictionary<string, Dictionary<string, int>> reward_data = [];

    public override string ToString() =>
        $"messageId: {messageId}\nsubject: {subject}\nbody: {body}\nstatus: {status}\ndeadline: {deadline}"
            + $"\nobtainTime: {obtainTime}\nreward_data: {Json.Write(reward_data)}";
}

/// <summary>A contract that the player holds for a time.</summary>
public sealed class ContractData
{
    const int OneDay = 24 * 60 * 60;

    /// <summary>The type of one that never ends.</summary>
    public const int ForLife = 4;

    public int mall_id;
    public string name = "";
    public int type;
    /// <summary>The beginning of its last day, in Unix seconds.</summary>
    public int deadline;
    public int npc_id;
    public int[] buff_list = [];
    public int daily_reward_group_id;
    public int[] daily_reward_list = [];

    /// <summary>Until its last day is over. Another one can be bought as soon as that begins.</summary>
    public bool HoldsAt(int time) => type == ForLife || time - OneDay < deadline;

    public override string ToString() =>
        $"mall_id: {mall_id}\nname: {name}\ntype: {type}\ndeadline: {deadline}\nnpc_id: {npc_id}\nbuff_list: {string.Join(", ", buff_list)}\n"
        + $"daily_reward_group_id: {daily_reward_group_id}\ndaily_reward_list: {string.Join(", ", daily_reward_list)}";
}

/// <summary>A product of the mall.</summary>
public sealed class ProductData
{
    public int id;
    public string name = "";
    /// <summary>7 is fashion.</summary>
    public int type;
    public string icon = "";
    /// <summary>Address of the banner picture.</summary>
    public string img_url = "";
    public ItemCoinType price_type;
    public int item_id;
    public int price_count, price_ten_count;
    /// <summary>Free draws a day.</summary>
    public int lucky_bag_count;
    public int fashion_id;
    /// <summary>The product whose contract this one upgrades.</summary>
    public int upgrade_id;
    /// <summary>Purchases allowed; 0 for any number.</summary>
    public int product_limit;
    public int position, order;
    public int on_sale;
    /// <summary>Unix seconds at which the offer ends, or 0.</summary>
    public int off_time;
    /// <summary>The store's name of the product.</summary>
    public string product_id = "";
    public int diamond, diamondfree, topaz, money, zelpoint;
    /// <summary>A bonus of gift_count coins with each of the first gift_time purchases.</summary>
    public ItemCoinType gift_coin_type;
    public int gift_count, gift_time;
    public int dailyreward_group;
    public int npc_id;
    public int luckybag_bag_num;
    public int[] array_buff_id = [];
    public int[] array_posedialog_id = [];
    public string tip = "", prob_tip = "", mail_tip = "";
}

public sealed class LuckyBagData
{
    public int id, bag_num, item_id;
}

/// <summary>What the player's VIP level gives.</summary>
public sealed class VipData
{
    public int recruit, npc, member;
    public Dictionary<string, List<int>>? appearance;

    [JsonIgnore] public List<int>? hairList, eyeList, mouthList;

    /// <summary>Takes the parts for hair, eyes and mouth out of the map of looks.</summary>
    public VipData Complete()
    {
        hairList = appearance?.GetValueOrDefault("hair") ?? hairList;
        eyeList = appearance?.GetValueOrDefault("eye") ?? eyeList;
        mouthList = appearance?.GetValueOrDefault("mouth") ?? mouthList;
        return this;
    }
}

/// <summary>A blessing on the player.</summary>
public sealed class NpcBuffData
{
    public int buff_id;
    /// <summary>Unix seconds.</summary>
    public int deadline;

    public override string ToString() => $"buff_id: {buff_id}\ndeadline: {deadline}";
}

public sealed class AdvertiseData
{
    /// <summary>The page that the banner opens, and its picture.</summary>
    public string url = "", img = "";
    public int status;

    public override string ToString() => $"[url]: {url}\n[img]: {img}\n[status]: {status}";
}

public sealed class BannerData
{
    public int id;
    public string icon = "";
    public int show;
    public string bn = "", text = "", pic = "";
    public int order;
}

/// <summary>Which ways to sign in lead to the account.</summary>
public sealed class BindData
{
    public bool member, facebook, google;

    public override string ToString() => $"member: {member}\nfacebook: {facebook}\ngoogle: {google}";
}
