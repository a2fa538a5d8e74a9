/*
 * Writes the text of two state files, one for each rig. Both hold the same states and differ only
 * in the first line, which names the rig's clips. Write sets the fixed Ways after that line, then
 * adds an attack line for each fitting row of PoseDialog, once the file's bytes are asked for.
 */
using System.Text;

namespace Velmora.Builder.Figures;

/// <summary>
/// When a knight does what: the states for each gender's movements, with a way to the blow of each row of PoseDialog. "job" is the class of whoever moves.
/// </summary>
public sealed class KnightStates : IMaker
{
    /// <summary>
    /// Not an interpolated string, so names such as {job} reach the file as they stand. The blank
    /// line at the end gives the last rule its line break; without it the first attack would run on
    /// in the same line.
    /// </summary>
    const string Ways = """
        start Stand01
        value standState 1
        value battleState 1
        value job 0
        value isSeated 0

        state Stand01 Stand02 Stand03 Stand04 Stand05 Sit* Battle* Condition* Talk Quest06 Dead* loop
        state Gift* tag=gift

        any -> Sit{standState:00} on goStand when isSeated = 1 over 0.25
        any -> SitTalk on goTalk when isSeated = 1 over 0.25
        any -> Stand{standState:00} on goStand over 0.25
        any -> Battle{battleState:00} on goBattle over 0.2
        any -> Hello on goHello
        any -> Talk on goTalk
        any -> Quest{questState:00} on goQuest
        any -> GiftGood on goGiftGood
        any -> GiftBad on goGiftBad
        Stand06 Stand07 Stand08 Hello Gift* -> Stand01 at end over 0.25

        any -> Hurt{job} on goHurt over 0.05
        any -> Hurt on goHurt over 0.05
        any -> Block on goBlock over 0.05
        any -> Dodge on goDodge over 0.05
        any -> Death{job} on goDeath over 0.1
        any -> Death on goDeath over 0.1
        any -> WinPose{job} on goWinPose over 0.2
        any -> WinPose on goWinPose over 0.2
        Death* -> Dead{job} at end
        Death* -> Dead at end
        Battle* -> Condition{conditionState} when isInCondition = 1 over 0.2
        Hurt* Block Dodge common* strike* heavy* area* cast* -> Condition{conditionState} when isInCondition = 1 at end over 0.2
        Hurt* Block Dodge common* strike* heavy* area* cast* -> Battle{battleState:00} at end over 0.2

        """;

    public IEnumerable<MadeFile> List(Content content) =>
        from rig in (string[])["rig_g", "rig_b"]
        select new MadeFile($"avatar/{rig}.states", "", () => Encoding.UTF8.GetBytes(Write(content, rig))) { Uses = ["tables/PoseDialog.json"] };

    static string Write(Content content, string rig)
    {
        var text = new StringBuilder($"clips avatar/{rig}#{rig}\n").Append(Ways);
        // Rows with no positive weapon, an empty anim or "stance" get no way. The clip's number
        // comes from the middle of the id: 1234 / 10 % 100 = 23.
        foreach (var pose in content.Tables.PoseDialog.param)
            if (pose is { weapon: > 0, anim: not ("" or "stance") })
                text.Append($"any -> {pose.anim}{pose.id / 10 % 100} on goAttack when attackState = {pose.id} over 0.1\n");
        return text.ToString();
    }
}
