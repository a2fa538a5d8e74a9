/*
 * Sends the requests about the player's own data: knight, attributes, knowledge, skills, VIP
 * state, lessons and experience. Most replies are partial, and a null part then keeps what Player
 * holds, but some values are taken as they come, even 0. Two operations take what they store from
 * the request, because the reply has nothing to offer. Failures go to the caller only where
 * Refusal.AnyIsForTheCaller is passed.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The player's knight.
public static partial class VelmoraMessageMgr
{
    /// <summary>The caller shows every failure itself.</summary>
    public static Answer<DCreateUser> RequestCreateUser(UCreateUser request, Action<DCreateUser>? callback = null) =>
        Send(request, callback, Indicator.None, refusals: Refusal.AnyIsForTheCaller);

    public static Answer<DGetUserData> RequestGetUserData(UGetUserData request, Action<DGetUserData>? callback = null) =>
        Send(request, callback, Indicator.Last, Player.InitDataFromServer);

    /// <summary>The caller gets the reply whatever its code.</summary>
    public static Answer<DSearchPlayer> RequestSearchPlayer(USearchPlayer request, Action<DSearchPlayer>? callback = null) =>
        Send(request, callback, Indicator.First, refusals: Refusal.AnyIsForTheCaller);

    public static Answer<DRecommendPlayer> RequestRecommendPlayer(URecommendPlayer request, Action<DRecommendPlayer>? callback = null) =>
        Send(request, callback, Indicator.None, InitRecommendFromServer);

    public static void InitRecommendFromServer(DRecommendPlayer d)
    {
        // Entries are merged by their key: a bar in the reply replaces its recruits, and bars the
        // reply leaves out keep theirs. The count logged below is therefore that of the whole
        // table, not of the reply.
        foreach (var (bar, recruits) in d.RecruitList)
            Player.RecommendData[bar] = recruits;
        Log.Detail($"<b>[InitRecommendFromServer]</b> recruitList:{Player.RecommendData.Count}");
        Player.SetCoins(d.Coins);
    }

    public static Answer<DAttributesUpgrade> RequestAttributesUpgrade(UAttributesUpgrade request, Action<DAttributesUpgrade>? callback = null) =>
        Send(request, callback, Indicator.First, static reply =>
        {
            if (reply.Attributes is { } values)
            {
                var stats = Player.Stats;
                // The held value is the fallback for each stat, so the reply may name only those
                // that changed. With only "str" at 14, Str becomes 14 and the other five stay.
                stats.Str = values.GetValueOrDefault("str", stats.Str);
                stats.Int = values.GetValueOrDefault("int", stats.Int);
                stats.Vit = values.GetValueOrDefault("vit", stats.Vit);
                stats.Men = values.GetValueOrDefault("men", stats.Men);
                stats.Spd = values.GetValueOrDefault("spd", stats.Spd);
                stats.Dex = values.GetValueOrDefault("dex", stats.Dex);
            }

            // The amounts are what is left, not what was used: a stack of 10 of which 3 were spent
            // comes as 7.
            foreach (var left in reply.Items ?? [])
                Player.SetItemAmount(left.uid, left.amount);
        }, [new(EReturnCode.ATTRIBUTE_MAX_ERROR, CallsBack: false)]);

    public static Answer<DKnowledgeUpgrade> RequestKnowledgeUpgrade(UKnowledgeUpgrade request, Action<DKnowledgeUpgrade>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            // Thrown before anything is assigned, so a reply without its data leaves Player
            // unchanged.
            var data = reply.KnowledgeUpgradeData ?? throw new FormatException("[RequestKnowledgeUpgrade] KnowledgeUpgradeData is null");
            // ToList gives Player a list of its own, apart from the collection in the reply. Null
            // keeps the held one.
            Player.Knowledges = data.Knowledges?.ToList() ?? Player.Knowledges;
            Player.SetListItemData(data.Items);
        });

    public static Answer<DSkillUpgrade> RequestSkillUpgrade(USkillUpgrade request, Action<DSkillUpgrade>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
        {
            var data = reply.SkillUpgradeData ?? throw new FormatException("[RequestSkillUpgrade] SkillUpgradeData is null");
            Player.Skills = data.Skills?.ToList() ?? Player.Skills;
            // Money has no fallback, so 0 is stored as 0, while null skills or danmaku keep what
            // is held.
            Player.Money = data.Money;
            Player.SetListItemData(data.Items);
            Player.Danmaku = data.Danmaku ?? Player.Danmaku;
            if (data.PoseDialog != null)
                Player.Speak(data.PoseDialog);
        });

    /// <summary>The reply is empty: the lines are those of the request.</summary>
    public static Answer<DPoseDialogUpdate> RequestChangePoseDialog(UPoseDialogUpdate request, Action<DPoseDialogUpdate>? callback = null) =>
        Send(request, callback, Indicator.Last, _ => Player.Speak(request.Data));

    public static Answer<DGetVip> RequestGetVip(UGetVip request, Action<DGetVip>? callback = null) => Send(request, callback, Indicator.None, static reply =>
    {
        Player.VipLevel = reply.Vip;
        // The level is taken as it comes, but the parameters and buffs stay when the reply leaves
        // them out.
        Player.VipData = reply.VipParams ?? Player.VipData;
        Player.VipBuffs = reply.BuffListVip ?? Player.VipBuffs;
    });

    /// <summary>A lesson of which the server didn't hear comes again: the player needn't know.</summary>
    public static Answer<DUpdateInitTeach> RequestUpdateInitTeach(UUpdateInitTeach request, Action<DUpdateInitTeach>? callback = null) =>
        Send(request, callback, Indicator.None, _ => Player.GuideRecord.Add(request.quest_id), Refusal.AnyIsForTheCaller);

    public static Answer<DReceiveExp> RequestReceiveExp(UReceiveExp request, Action<DReceiveExp>? callback = null) =>
        Send(request, callback, Indicator.Last, static reply =>
    {
        // Unlike in Reward, 0 counts here: level and experience are both set as they come. A null
        // ExpTank empties the tank instead of keeping it.
        Player.Level = reply.Level;
        Player.Exp = reply.Exp;
        Player.ExpTank = reply.ExpTank ?? [];
    });

    public static Answer<DChangeAppearance> RequestChangeAppearance(UChangeAppearance request, Action<DChangeAppearance>? callback = null) =>
        Send(request, callback, Indicator.Last, SetAppearance);

    public static Answer<DChangeAppearance> RequestReCreateKnight(UChangeAppearance request, Action<DChangeAppearance>? callback = null) =>
        Send(request, callback, Indicator.Last, SetAppearance);

    /// <summary>A new look changes no class, whether or not the look names one.</summary>
    static void SetAppearance(DChangeAppearance reply)
    {
        // Coins are set before the look is checked, so a reply without one still updates them.
        Player.SetCoins(reply.Coins);
        if (reply.Appearance is not { } look)
            return;
        // The class is copied from the current knight before that knight is replaced; after the
        // assignment below, the old class would be gone.
        look.Job = Player.Knight.Job;
        Player.Knight = look;
    }
}
