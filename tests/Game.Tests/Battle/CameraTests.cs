/*
 * Checks what the cameras of a fight show, by projecting points of the characters into the
 * picture, where X and Y run from 0 to 1. Each test begins a fight on the stage, then either calls
 * the cameras directly or plays a skill and looks at the view that comes with it. Cuts, slides and
 * animations need time, so waits stand between a call and its check. Where a large skill is
 * needed, ordinary turns with skill 0 are played until one can be used.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class CameraTests : WholeGameTest
{
    const int WithBoss = 2038, Told = 2365;

    /// <summary>Five knights, two monsters and a large one: from near, everybody is whole in the picture, and nobody hides a face.</summary>
    [Fact]
    public void Whoever_strikes_or_is_hit_is_seen_whole_and_by_itself()
    {
        var battle = FightOnStage.Begin(StartOnStage(), WithBoss);
        var cameras = World.First<BattleCameras>()!;
        foreach (var unit in battle.Shown.characList)
        {
            // Somebody from the other side: a monster for a knight, a knight for a monster.
            var target = battle.Shown.characList.First(other => other.ObjType != unit.ObjType);
            Look(unit, () => cameras.FocusCharacter_CommonAtk(unit));
            Look(unit, () => cameras.HurtCameraSwitcher(unit));
            // The camera still has the view of HurtCameraSwitcher, the last one looked at. Whoever
            // is hit has to be near the middle, not just inside the picture; a boss is exempt.
            if (!unit.IsBoss)
                Assert.True(cameras.Get<Camera>()!.WorldToViewport((unit.Corner(0) + unit.Corner(7)) / 2) is { X: > .45f and < .75f, Y: > .4f and < .65f },
                    $"{unit.Name} is hit at the edge");
            if (unit.IsKnight)
                Look(unit, () => cameras.FocusCharacter_CommonAtk(unit, runsTo: target), target);
        }

        // Calls a view and checks it at once, without a wait after the call, so the view has to be
        // a cut. The unit and its target must be inside the picture, and no other character may
        // stand before the unit's face.
        void Look(CharacterMain unit, Action look, CharacterMain? target = null)
        {
            Player.Wait(.6f);                                   // cuts need some time between them
            look();
            var camera = cameras.Get<Camera>()!;
            // OfType drops the target when it is null, so views of one character pass through the
            // same loop.
            foreach (var shown in new[] { unit, target }.OfType<CharacterMain>())
                foreach (var end in new[] { shown.IsKnight ? shown.Object.Position : Middle(shown), shown.Top })     // some monsters fly
                    Assert.True(camera.WorldToViewport(end) is { X: > 0 and < 1, Y: > 0 and < 1 }, $"{shown.Name} is cut off");
            // The face is taken to be at seven tenths of the height: 1.4 above the feet for
            // somebody 2 high.
            var face = Vector3.Lerp(unit.Object.Position, unit.Top, .7f);
            Assert.DoesNotContain(battle.Shown.characList,
                other => other != unit && other != target && other.Object.Layer == Layers.Character && IsBefore(other, face, camera.Object.Position));
        }
    }

    [Fact]
    public void Whoever_chooses_sees_everybody()
    {
        var battle = FightOnStage.Begin(StartOnStage(), WithBoss);
        var cameras = World.First<BattleCameras>()!;
        foreach (var knight in battle.Shown.characList.Where(static unit => unit.IsKnight))
            foreach (var isBossThere in new[] { true, false, false, false })                            // chance has the choice of two views
            {
                cameras.FocusCharacter_Standby(knight, isBossThere);
                Player.Wait(.5f);
                Assert.All(battle.Shown.characList, unit => Assert.True(IsSeen(cameras.Get<Camera>()!, unit), $"{unit.Name} is cut off"));
            }
    }

    [Fact]
    public void A_flight_over_a_stage_never_loses_sight_of_those_who_stand_there()
    {
        const int flights = 4;
        var battle = FightOnStage.Begin(StartOnStage(), Told);
        SceneObject? preview = null;
        // The preview is set from within the callback and stays null until the asset has been
        // loaded, which is why the test waits for it below.
        battle.Run(battle.Field.Assets.Load<SceneObject>("preview_camera", $"{battle.args.Scene!.scene_name}_preview_camera",
            template => preview = template!.Copy(null))!);
        Player.WaitFor(() => preview is not null, "the flight");
        var (flight, camera) = (preview!.GetBelow<Animator>()!, preview!.GetBelow<Camera>()!);
        for (var number = 1; number <= flights; number++)
        {
            flight.Play($"cam_c{number}");
            // The short first wait lets the new flight begin. Without it, the time of the flight
            // before, already at 1 or more, could end the loop before anything is checked. After
            // that, the view is checked every 0.4 seconds until the flight is over.
            for (Player.Wait(.1f); flight.State!.NormalizedTime < 1; Player.Wait(.4f))
                Assert.True(battle.Shown.characList.Count(unit => IsSeen(camera, unit)) >= 2, $"flight {number}, {flight.State!.NormalizedTime:0.00}");
        }
    }

    /// <summary>
    /// Feet and top both have to be in the picture. Z must be positive because a point behind the
    /// eye can also land between 0 and 1 on X and Y.
    /// </summary>
    static bool IsSeen(Camera camera, CharacterMain unit) =>
        new[] { unit.Object.Position, unit.Top }.All(end => camera.WorldToViewport(end) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 });

    [Fact]
    public void A_stage_can_be_looked_over_from_its_numbered_sights()
    {
        FightOnStage.Begin(StartOnStage(), WithBoss);
        var cameras = World.First<BattleCameras>()!;
        var (camera, usual) = (cameras.Get<Camera>()!, cameras.Get<Camera>()!.FieldOfView);
        // Gives the second sight a lens of its own, so that the slide has to change the field of
        // view as well as the place.
        cameras.Object.FindSpot("cameraAnchors_1")!.GetOrAdd<CameraAnchorInfo>().fov = 50;

        cameras.DebugCameraAnchor(0, isSliding: true);
        var first = camera.Object.Position;
        cameras.DebugCameraAnchor(1, isSliding: true);
        Player.Wait(.2f);
        // After 0.2 seconds the lens must be on its way but not yet at 50, which tells a slide
        // from a cut. The wait below makes 0.6 seconds in all, and by then it has to have arrived
        // exactly.
        Assert.InRange(camera.FieldOfView, 35, 49);
        Player.Wait(.4f);

        Assert.Equal(50, camera.FieldOfView);
        Assert.Equal(cameras.Object.FindSpot("cameraAnchors_1")!.Position, camera.Object.Position);
        Assert.NotEqual(first, camera.Object.Position);
        cameras.GoToAerialViewCamera();
        // The wide view has to bring back the lens from before the sights, not keep the 50.
        Assert.Equal(usual, camera.FieldOfView);
    }

    /// <summary>Large things come before a backdrop, which the next view would look at from behind.</summary>
    [Fact]
    public void What_a_skill_for_everybody_shows_is_gone_when_the_next_knight_may_choose()
    {
        var battle = FightOnStage.Begin(StartOnStage(), WithBoss);
        // The first in the list is the one whose turn it is, the second comes next and must be a
        // knight, since the view at a knight's choice is what is tested. LargeSkill gives -1 when
        // there is none, and 0 is the ordinary attack, so only a number above 0 will do. If the
        // skill is refused, the loop plays an ordinary turn and tries again.
        while (!(battle.Shown.characList[1].IsKnight && LargeSkill() is > 0 and var large && battle.Turns.CheckSkillAnimationAndGoOn(large)))
        {
            Assert.True(battle.Turns.CheckSkillAnimationAndGoOn(0));
            Player.WaitFor(() => battle.Turns.IsChoosing, "the next turn", 60);
        }
        Player.WaitFor(() => Backdrop() is not null, "the large thing", 60);

        Player.WaitFor(() => battle.Turns.IsChoosing, "the next knight", 60);

        Assert.Null(Backdrop());

        int LargeSkill() => LargeSkillOf(battle);
        // Searched for anew at each call, in the battle first and then below the platform, so null
        // means that it is in neither place.
        SceneObject? Backdrop() => battle.Object.Find("backdrop") ?? World.Find("platform")!.Find("backdrop");
    }

    /// <summary>
    /// The place of the first skill whose pose has a range effect, or -1 if there is none. An empty
    /// slot is looked up as pose 0.
    /// </summary>
    static int LargeSkillOf(QuestBattle battle) =>
        SkillsNow(battle).ToList().FindIndex(static skill => VelmoraTable.PoseDialog.Get(skill?.posedialog_id ?? 0) is { range_effect.Length: > 0 });

    static IReadOnlyList<Entity_Skill.Param?> SkillsNow(QuestBattle battle) => battle.Shown.characList[0].Fighter.Skills;

    [Fact]
    public void A_skill_for_everybody_is_seen_where_the_only_one_stands_who_is_left()
    {
        const int bossAlone = 8003;
        var battle = FightOnStage.Begin(StartOnStage(), bossAlone);
        var boss = battle.Shown.characList.Single(static unit => !unit.IsKnight);
        // The skill must also be aimed at all enemies, since a large effect alone could belong to
        // one for the party.
        while (!(LargeSkillOf(battle) is > 0 and var large && (SkillType)SkillsNow(battle)[large]!.skill_type == SkillType.all_Enemy
            && battle.Turns.CheckSkillAnimationAndGoOn(large)))
        {
            Assert.True(battle.Turns.CheckSkillAnimationAndGoOn(0));
            Player.WaitFor(() => battle.Turns.IsChoosing, "the next turn", 60);
        }
        const float lensOfSkills = 36;
        var camera = World.First<BattleCameras>()!.Get<Camera>()!;
        // The lens tells when the skill's own view has begun; before that, the checks below would
        // judge another camera.
        Player.WaitFor(() => camera.FieldOfView == lensOfSkills, "the large thing", 60);

        Assert.InRange(camera.WorldToViewport(boss.Object.Position).X, .3f, .7f);
        Assert.True(camera.Object.Position.Y > 1, "it begins in the ground");
    }

    /// <summary>Other bosses shrink when they are beaten, and the camera comes nearer.</summary>
    [Fact]
    public void A_beaten_boss_that_sits_down_like_a_knight_keeps_its_head_in_the_picture()
    {
        const int withLady = 2368;
        var battle = FightOnStage.Begin(StartOnStage(), withLady);
        var boss = battle.Shown.characList.Single(static unit => unit.IsBoss);
        // One point of health is left and the boss is chosen as the target, so that the ordinary
        // attack below ends it.
        boss.Fighter.HP = 1;
        battle.Aim.MonsterClicker(boss);
        battle.Turns.CheckSkillAnimationAndGoOn(0);
        Player.WaitFor(() => boss.IsDead, "its end", 60);

        // Death is known before the boss has sat down, so the picture is judged only after this
        // wait.
        Player.Wait(2.2f);

        var neck = World.First<BattleCameras>()!.Get<Camera>()!.WorldToViewport(boss.Object.Find("L11")!.Position);
        Assert.InRange(neck.Y, .3f, .62f);
    }

    /// <summary>Whether somebody's middle is close to the line from the eye to a face.</summary>
    static bool IsBefore(CharacterMain other, Vector3 face, Vector3 eye)
    {
        const float body = .3f;
        var (way, middle) = (face - eye, Middle(other) - eye);
        // How far along the way to the face the middle is level with it. With the face 10 ahead of
        // the eye and a middle 4 ahead and 0.2 aside, the share is 40 / 100 = 0.4 and the distance
        // 0.2, less than body, so the face is hidden. At 0 or below somebody is behind the eye,
        // and from 0.95 on at the face or beyond it.
        var share = Vector3.Dot(middle, way) / way.LengthSquared();
        return share is > 0 and < .95f && (middle - way * share).Length() < body;
    }

    static Vector3 Middle(CharacterMain unit) => (unit.Object.Position + unit.Top) / 2;
}
