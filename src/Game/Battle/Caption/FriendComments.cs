/*
 * Copies a template once for each comment on the skill being cast, strews the copies over fixed
 * places and lets them pop up one after another. BattleTalk calls ShowComments when a skill begins
 * and CloseAllDanmuku when it is over; the copies are only hidden then, and filled anew for the
 * next skill. The knight and skill of the latest call are kept for the button that opens the
 * input.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What friends have written about a skill: it comes in on both sides of whoever casts it.</summary>
public sealed class FriendComments : BattlePanel
{
    const int Hide = 30118, Show = 30119;                         // Message ids
    const string Coming = "comments";                             // tag of those that are on their way
    const float BetweenComments = 0.2f;

    /// <summary>Two ways to strew ten comments, never over the knight's face or the skill's own lines.</summary>
    static readonly Vector2[][] SpreadInfo =
    [
        [new(-600, -320), new(610, 170), new(-560, -140), new(570, -10), new(-640, 50), new(630, 80), new(-580, -410), new(600, -100),
            new(-520, -50), new(-630, -230)],
        [new(-560, -230), new(585, 80), new(-620, -40), new(640, 170), new(-530, 60), new(560, -100), new(-640, -410), new(620, -10),
            new(-550, -320), new(-610, -135)],
    ];

    public SceneObject danmakuBtnArea = null!, danmakuPostArea = null!, danmakuCanvasArea = null!;
    public VelmoraButton danmakuActiveBtn = null!;
    public DanmakuItem danmakuRef = null!;

    readonly List<DanmakuItem> danmakuItemList = [];
    DanmakuInput? _input;
    CharacterMain _knight = null!;
    int currentSkillId;

    /// <summary>Only friends who are friends of the player, too, can be written to.</summary>
    public void ShowComments(CharacterMain knight, int skill)
    {
        (_knight, currentSkillId) = (knight, skill);
        // Null for a fighter without a member record: both button areas are hidden then, and the
        // list below is empty.
        var member = knight.Member;
        danmakuBtnArea.SetActive(member is not null);
        danmakuPostArea.SetActive(member is { IsTwoWayFriend: true });
        var comments = member?.Comments.GetValueOrDefault($"{currentSkillId}") ?? [];
        danmakuActiveBtn.SetActive(comments.Count > 0);
        UpdateDanmakuBtnState();
        // A random start in a random layout; the index wraps, so with first = 7 the fifth comment
        // (i = 4) takes place 1. An eleventh would share the first one's place.
        var (places, first) = (Chance.Of(SpreadInfo), Chance.Range(0, SpreadInfo[0].Length));
        for (var i = 0; i < comments.Count; i++)
        {
            if (i == danmakuItemList.Count)
                danmakuItemList.Add(danmakuRef.Copy(danmakuCanvasArea, active: false));
            danmakuItemList[i].Set(comments[i]);
            danmakuItemList[i].Object.LocalPosition = new(places[(first + i) % places.Length], 0);
            // The third comment waits 0.4 seconds. The tag lets CloseAllDanmuku stop those still
            // waiting, which would otherwise pop up after the skill.
            danmakuItemList[i].Run(DelayActive(danmakuItemList[i].Object, i * BetweenComments), Coming);
        }
    }

    static IEnumerator DelayActive(SceneObject comment, float sec)
    {
        yield return Wait.Seconds(sec);
        // Shrunk before it is shown, so that it isn't seen at full size first.
        comment.LocalScale = new(0.3f, 0.3f, 1);
        comment.SetActive(true);
        comment.ScaleTo(Vector3.One, 0.3f).WithEase(Ease.OutBack);
    }

    public void CloseAllDanmuku()
    {
        Scheduler.Kill(Coming);
        foreach (var comment in danmakuItemList)
            comment.SetActive(false);
        danmakuBtnArea.SetActive(false);
    }

    void UpdateDanmakuBtnState() => danmakuActiveBtn.Caption = Messages.Text(danmakuCanvasArea.ActiveSelf ? Hide : Show);

    /// <summary>Holds for later skills, too.</summary>
    public void OnClickActiveDanmaku()
    {
        danmakuCanvasArea.SetActive(!danmakuCanvasArea.ActiveSelf);
        UpdateDanmakuBtnState();
    }

    public void OnClickPostDanmaku()
    {
        // Loading takes a while and another skill may begin meanwhile, so the knight and skill of
        // the click are held here.
        var (knight, skill) = (_knight, currentSkillId);
        if (_input.Alive() is { } known)
            Ask(known);
        else
            Run(UICanvasBase.Load<DanmakuInput>(DanmakuInput.ASSET_NAME, input => Ask(_input = input)));

        void Ask(DanmakuInput input)
        {
            input.Set(Fight.Comments, knight, skill);
            input.Open();
        }
    }

    protected override void Destroyed() => _input.Alive()?.Unload();
}
