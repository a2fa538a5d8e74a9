/*
 * Checks that MatchReview can say why a knight did something other than planned. A sample fight
 * runs by itself while two listeners hear its records: the review, and the test's own Listen,
 * which sets the plans and collects the reasons.
 */
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class MatchReviewTests : StageTest
{
    const int Quest = 2038, Dear = 7;

    /// <summary>Everybody wants the dearest skill in every round, and a side has few points.</summary>
    [Fact]
    public void A_plan_that_costs_too_much_is_explained_and_remembered()
    {
        var fight = SampleFight.Begin(Quest);
        var (review, reasons) = (new MatchReview(fight), new HashSet<string>());
        // The review must subscribe first: handlers run in the order they were added, and Listen
        // reads the reason the review has just formed. Both subscribe before Start, so the
        // beginning of the first stage isn't missed.
        fight.Shown.Happened += review.Hear;
        fight.Shown.Happened += Listen;
        fight.Turns.IsAutoBattle = true;
        fight.Start();
        // Waits for a reason that speaks of using something else instead, the sign that a plan
        // couldn't be paid for.
        Player.WaitFor(() => reasons.Any(static reason => reason.Contains("改用")), "a knight that can't pay", 60);

        Assert.Contains(reasons, static reason => reason.StartsWith("照計畫用") && reason.EndsWith("點"));
        Assert.Contains(review.Lessons(), static lesson => lesson.Contains("次點數不夠"));

        void Listen(in BattleRecord record)
        {
            if (record.What == BattleEvent.StageBegan)
                foreach (var knight in fight.Battle.Setup.Party)
                    knight.Strategy = [Dear];
            if (record is { What: BattleEvent.ActionChosen, By: null, Who.ObjType: ObjectType.Knight })
                reasons.Add(review.Reason);
        }
    }
}
