/*
 * Builds FriendData from several replies by parsing the texts inside each record, and files
 * incoming chat messages. Members of the order get the fullest treatment and inviters only a few
 * parts, while search results and recruits share Meet. Parsing fills the records in place, and
 * within a record the order counts, because Dialog is made from parts that were read before it.
 * Chat messages go to MessageManager instead, first set one by one and then saved by talk.
 */
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

// Friends, inviters, recruits and search results; each reply needs other parts of them.
public static class FriendReplies
{
    extension(DGetFriendList reply)
    {
        /// <summary>The members of the order, in the reply's order.</summary>
        public List<FriendData> ParseMainData()
        {
            var members = reply.Members<FriendData>();
            foreach (var member in members)
            {
                // Must come before Dialog: with no pose chosen, PoseUse asks this look for the
                // class.
                member.KnightData = KnightTexts.Look(member);
                member.Stats = KnightTexts.Read<Stats>(member.attributes);
                member.KnowledgeData = KnightTexts.Read<KnowledgeParseData>(member.knowledge);
                member.SkillData = KnightTexts.Read<SkillParseData>(member.skill);
                member.Danmaku = KnightTexts.Read<Dictionary<string, List<BulletData>>>(member.danmaku);
                member.BattleData = KnightTexts.Read<BattleData>(member.battle);
                member.PoseDialogData = KnightTexts.Read<PoseDialogData>(member.dialog);
                member.Dialog = KnightTexts.Speech(member.PoseDialogData, member.SkillData, member.PoseUse);
                // The setter sends PlayerDataEquipmentData for this member, even when there is no
                // text and the value is null. Presents, fashion and display are assigned only
                // after that.
                member.EquipmentData = KnightTexts.Read<EquipmentData>(member.equipment);
                member.PresentList = KnightTexts.Read<List<DeadlineItemData>>(member.present_list);
                member.Fashion = KnightTexts.Read<List<int>>(member.fashion) ?? [];
                member.MemberFashion = KnightTexts.Read<List<int>>(member.member_fashion) ?? [];
                member.Display = KnightTexts.Read<DisplayData>(member.display);
            }

            return members;
        }
    }

    extension(DGetInvitationList reply)
    {
        /// <summary>Who wants to join the order; without a look.</summary>
        public List<FriendData> ParseMainData()
        {
            var inviters = reply.Members<FriendData>();
            foreach (var inviter in inviters)
            {
                inviter.Stats = KnightTexts.Read<Stats>(inviter.attributes);
                inviter.SkillData = KnightTexts.Read<SkillParseData>(inviter.skill);
                inviter.KnowledgeData = KnightTexts.Read<KnowledgeParseData>(inviter.knowledge);
                // The parsed lines go into Dialog alone. PoseDialogData stays unset, so PoseHave
                // is empty for an inviter.
                inviter.Dialog = KnightTexts.Speech(KnightTexts.Read<PoseDialogData>(inviter.dialog), inviter.SkillData, inviter.PoseUse);
            }

            return inviters;
        }
    }

    extension(DSearchPlayer reply)
    {
        // Null when the reply holds no player; otherwise the found record itself, filled by Meet.
        public FriendData? GetSearchResult() => reply.Whole<FriendData>() is { } found ? Meet(found) : null;
    }

    extension(DRecommendPlayer reply)
    {
        /// <summary>The recruits of each bar, by its scene name.</summary>
        public Dictionary<string, RecruitData> RecruitList
        {
            get
            {
                var bars = reply.FromValue<Dictionary<string, RecruitData>>("recruit_list") ?? [];
                // Meet returns the object it was given, so the equipment lands on the recruit
                // inside bars. It is read here because Meet leaves it out, and search results go
                // without it.
                foreach (var recruit in bars.Values.SelectMany(bar => bar.list))
                    Meet(recruit).DetailEquipmentData = KnightTexts.Read<DetailEquipmentData>(recruit.equipment);
                return bars;
            }
        }
    }

    extension(DReceiveMessage reply)
    {
        /// <summary>Files new chat messages and keeps them.</summary>
        public void SortNewMessage()
        {
            var chats = MessageManager.instance;
            // Holds each talk once, however many of its messages are new. SetMessage is told not
            // to save, so five messages in two talks lead to two saves in the loop below, not
            // five.
            var talks = new HashSet<string>();
            foreach (var message in reply.NewMsgList ?? [])
                talks.Add(chats.SetMessage(message.user_id_from, message.user_id_to, message.content, message.create_time, needSave: false));
            foreach (var talk in talks)
                chats.SaveMessageToROM(talk);
        }
    }

    /// <summary>What can be seen of a knight that is no member.</summary>
    static FriendData Meet(FriendData knight)
    {
        knight.Stats = KnightTexts.Read<Stats>(knight.attributes);
        knight.SkillData = KnightTexts.Read<SkillParseData>(knight.skill);
        knight.KnightData = KnightTexts.Read<KnightData>(knight.appearance);
        knight.PoseDialogData = KnightTexts.Read<PoseDialogData>(knight.dialog);
        knight.Fashion = KnightTexts.Read<List<int>>(knight.fashion) ?? [];
        knight.Display = KnightTexts.Read<DisplayData>(knight.display);
        return knight;
    }
}
