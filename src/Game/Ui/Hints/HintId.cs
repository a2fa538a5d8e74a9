/*
 * Ties each help page to two keys: its number and its text. UIHint casts the member to int to find
 * the Wiki row, while UIHintButton reads the text as the preference that keeps a page from opening
 * by itself twice. A changed text therefore makes that page open by itself once more for players
 * who have seen it.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The help pages: rows of the VelmoraWiki table. The text is the preference that remembers that a page has opened by itself.</summary>
public enum HintId
{
    /// <summary>
    /// Only this number is written out; the others count up from it, so Challenge is 102 and
    /// Character_Career 128. A member put in between would shift those after it onto other rows.
    /// </summary>
    [StringValue("hint_story")] Story = 101,
    [StringValue("hint_challenge")] Challenge,
    [StringValue("hint_pvp")] Pvp,
    [StringValue("hint_island")] Island,
    [StringValue("hint_mall")] Mall,
    [StringValue("hint_vip")] Vip,
    [StringValue("hint_leaderboard")] Leaderboard,
    [StringValue("hint_board")] Board,
    [StringValue("hint_recruit")] Recruit,
    [StringValue("hint_mailbox")] MailBox,
    [StringValue("hint_gacha")] Gacha,
    [StringValue("hint_smithy_improve")] Smithy_Improve,
    [StringValue("hint_craft")] Smithy_Craft,
    [StringValue("hint_remodel")] Smithy_Remodel,
    [StringValue("hint_inventory")] Inventory,
    [StringValue("hint_roundtable")] RoundTable,
    [StringValue("hint_char_statistic")] Character_Statistic,
    [StringValue("hint_char_knowledge")] Character_Knowledge,
    [StringValue("hint_char_attribute")] Character_Attribute,
    [StringValue("hint_char_skill")] Character_Skill,
    [StringValue("hint_chivalry_info")] Chivalry_Info,
    [StringValue("hint_chivalry_equipment")] Chivalry_Equipment,
    [StringValue("hint_chivalry_chat")] Chivalry_Chat,
    [StringValue("hint_chivalry_gift")] Chivalry_Gift,
    [StringValue("hint_chivalry_skin")] Chivalry_Skin,
    [StringValue("hint_shop")] Shop,
    [StringValue("hint_char_dialog")] Character_Dialog,
    [StringValue("hint_char_career")] Character_Career,
}
