/*
 * Checks the lines shown with a skill and the comments that players write on it. Most of it needs
 * a fight that has come to a choice, because the first in the list is then the one whose turn it
 * is; only the marks in a text are tested without one. Comment lays ready comments under the
 * skill's number before the caption is told of the skill. A new comment is followed from typing to
 * the next showing and to what is written for the server.
 */
using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class CaptionTests : StageTest
{
    const int First = 99;

    /// <summary>A friend's skill, which others have written about.</summary>
    [Picture(NeedsWholeGame = true)]
    static void CaptionComments(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, First);
        var knight = battle.Shown.characList[0];
        var skill = VelmoraTable.Skill.Get(knight.Fighter.Skills[1]!.id)!;
        Comment(battle, skill.id, "冷氣不用開了 高估 1", "她真的有查 柯氣 0", "我的湯也冷靜了 溫吞 4", "五分鐘到了叫我 賴床 5");
        battle.Turns.CheckSkillAnimationAndGoOn(1);
        stage.Player.Wait(.8f);
    }

    [Picture(NeedsWholeGame = true)]
    static void CaptionInput(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, First);
        var knight = battle.Shown.characList[0];
        stage.Open<DanmakuInput>(DanmakuInput.ASSET_NAME, input => input.Set(battle.Comments, knight, knight.Fighter.Skills[1]!.id));
        stage.Player.Tap("Color_4");
        stage.Player.Tap("contentInput");
        stage.Player.Type("我的湯也冷靜了");
    }

    /// <summary>
    /// Each comment is text, writer and colour with a space between: "冷氣不用開了 高估 1" is a text by 高估
    /// in colour 1. The text itself can therefore have no space. Whatever was there for this skill
    /// is replaced, and the knight must have a Member.
    /// </summary>
    static void Comment(QuestBattle battle, int skill, params string[] comments)
    {
        battle.Shown.characList[0].Member!.Comments[$"{skill}"] = [.. comments.Select(static comment => comment.Split(' '))
            .Select(static parts => new BulletData { content = parts[0], friend_user_name = parts[1], color = int.Parse(parts[2]) })];
    }

    /// <summary>
    /// With these stats, mark 1 gives the health, marks 2 and 3 both give the attack, rounded from
    /// 1234.56 to 1,234.6, and mark 0 gives 0.0. A mark without a value, such as 12, stays as it is
    /// written.
    /// </summary>
    [Theory]
    [InlineData("斬擊 #2#", "斬擊 1,234.6")]
    [InlineData("#1# #3# #0#", "5,000.0 1,234.6 0.0")]
    [InlineData("#12# 100%", "#12# 100%")]
    public void Marks_in_a_skills_lines_become_values(string text, string shown)
    {
        var stats = new Stats { MaxHpMonster = 5000, PatkMonster = 1234.56f };
        Assert.Equal(shown, SkillLines.WithValues(text, stats, new() { dependent = 1 }));
    }

    [Fact]
    public void A_skills_lines_go_when_the_next_skill_begins()
    {
        var fight = SampleFight.Begin(First);
        var caption = Stage.Load<BattleTalk>(BattleTalk.ASSET_NAME, caption => caption.Watch(fight));
        fight.Start();
        Player.WaitFor(() => fight.Turns.IsChoosing, "a turn");
        var (knight, first, next) = (fight.Shown.characList[0], fight.Shown.characList[0].Fighter.Skills[1]!, fight.Shown.characList[0].Fighter.Skills[2]!);

        caption.SetSkillDetail(new(knight, first, []));
        Player.WaitToSee(first.dialog_01);
        caption.SetSkillDetail(new(knight, next, []));

        // There is no wait before this, so the old lines have to go in the same moment in which
        // the next skill is set.
        Assert.False(Player.Sees(first.dialog_01));
        Player.WaitToSee(next.dialog_01);
    }

    [Fact]
    public void A_comment_on_a_friends_skill_is_seen_the_next_time_and_goes_to_the_server()
    {
        var fight = SampleFight.Begin(First);
        var caption = Stage.Load<BattleTalk>(BattleTalk.ASSET_NAME, caption => caption.Watch(fight));
        fight.Start();
        Player.WaitFor(() => fight.Turns.IsChoosing && fight.Shown.characList[0].Uid != PlayerData.instance.Uid, "a friend's turn");
        var friend = fight.Shown.characList[0];
        var skill = VelmoraTable.Skill.Get(friend.Fighter.Skills[1]!.id)!;
        // Ten comments, 第0句 to 第9句, fill the list, so one more has to push out the first.
        Comment(fight, skill.id, [.. Enumerable.Range(0, 10).Select(i => $"第{i}句 甲 0")]);

        caption.SetSkillDetail(new(friend, skill, []));
        Player.WaitToSee("第0句");
        Player.Tap("danmakuPostArea");
        Player.Tap("Color_4");
        Player.Tap("contentInput");
        Player.Type("<b>好冷</b>");
        Player.Tap("送出");
        // Clears the comments that are still on the screen, so that the check for 第0句 sees only
        // what the second showing brings.
        caption.CloseAllDanmuku();
        caption.SetSkillDetail(new(friend, skill, []));

        Player.WaitToSee("<b>好冷</b>");                            // as it was typed
        Assert.False(Player.Sees("第0句"));                         // ten are kept
        // Exactly one comment may be waiting for the server, although the skill was shown twice.
        var sent = Assert.Single(fight.Comments.Written);
        Assert.Equal((friend.Uid, skill.id, "<b>好冷</b>", 4), (sent.friend_user_id, sent.skill_id, sent.content, sent.color));
    }
}
