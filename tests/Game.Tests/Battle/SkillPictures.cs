/*
 * Takes pictures of skill and buff effects on a battle stage, without running a battle. The
 * entries named after classes only choose a job or a pose id and hand it to Show or ShowLast,
 * while Buffs gathers its own list from the table. These three build their scene with StageProps,
 * place the figures, settle the camera and let a fixed time pass. A pose has the id 1000 + job *
 * 10 + slot, with slots 1 to 7 in Show and slot 8 in ShowLast.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>What each class's skills do to whoever they are meant for, a moment after they land; and the last ones, as their own cameras see them.</summary>
static class SkillPictures
{
    const float Moment = .42f, GrandMoment = 1.72f;

    [Picture(NeedsWholeGame = true)] static void Skills_warrior(Stage stage) => Show(stage, EJob.warrior);
    [Picture(NeedsWholeGame = true)] static void Skills_paladin(Stage stage) => Show(stage, EJob.paladin);
    [Picture(NeedsWholeGame = true)] static void Skills_mage(Stage stage) => Show(stage, EJob.mage);
    [Picture(NeedsWholeGame = true)] static void Skills_necromancer(Stage stage) => Show(stage, EJob.necromancer);
    [Picture(NeedsWholeGame = true)] static void Skills_ranger(Stage stage) => Show(stage, EJob.ranger);
    [Picture(NeedsWholeGame = true)] static void Skills_bard(Stage stage) => Show(stage, EJob.bard);
    [Picture(NeedsWholeGame = true)] static void Skills_fighter(Stage stage) => Show(stage, EJob.fighter);
    [Picture(NeedsWholeGame = true)] static void Skills_assassin(Stage stage) => Show(stage, EJob.assassin);
    [Picture(NeedsWholeGame = true)] static void Skills_priest(Stage stage) => Show(stage, EJob.priest);
    [Picture(NeedsWholeGame = true)] static void Skills_shaman(Stage stage) => Show(stage, EJob.shaman);

    [Picture(NeedsWholeGame = true)] static void LastSkill_warrior(Stage stage) => ShowLast(stage, 1008 + (int)EJob.warrior * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_paladin(Stage stage) => ShowLast(stage, 1008 + (int)EJob.paladin * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_mage(Stage stage) => ShowLast(stage, 1008 + (int)EJob.mage * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_necromancer(Stage stage) => ShowLast(stage, 1008 + (int)EJob.necromancer * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_ranger(Stage stage) => ShowLast(stage, 1008 + (int)EJob.ranger * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_bard(Stage stage) => ShowLast(stage, 1008 + (int)EJob.bard * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_fighter(Stage stage) => ShowLast(stage, 1008 + (int)EJob.fighter * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_assassin(Stage stage) => ShowLast(stage, 1008 + (int)EJob.assassin * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_priest(Stage stage) => ShowLast(stage, 1008 + (int)EJob.priest * 10);
    [Picture(NeedsWholeGame = true)] static void LastSkill_shaman(Stage stage) => ShowLast(stage, 1008 + (int)EJob.shaman * 10);

    /// <summary>Every effect that the table Buff gives to whoever has the buff.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Buffs(Stage stage)
    {
        var props = new StageProps(stage, "s151");
        var looks = VelmoraTable.Buff.param.SelectMany(static buff => (string[])[buff.effect, buff.trans_effect]);
        // Rows without an effect have an empty name and drop out, and a look shared by several
        // buffs is shown once.
        var effects = looks.Where(static name => name.Length > 0).Distinct().ToList();
        foreach (var (i, effect) in effects.Index())
        {
            // Spreads the knights evenly around the middle over a width of 8: four effects stand
            // at -3, -1, 1 and 3.
            var place = new SceneObject(effect) { LocalPosition = new((i - (effects.Count - 1) / 2f) * 8 / effects.Count, 0, 2) };
            props.Load("npc", "knight01", place);
            props.Load("effect", effect, place);
        }
        // Loosens the camera from its parent first, so that the position and angles set next count
        // from the world and not from the stage's own camera mount.
        props.Camera.Object.SetParent(null);
        (props.Camera.Object.LocalPosition, props.Camera.Object.LocalAngles) = (new(0, 2, 11), new(6, 180, 0));
        stage.Player.Wait(1);
    }

    /// <summary>The first seven in two rows, from the common attack on.</summary>
    static void Show(Stage stage, EJob job)
    {
        var props = new StageProps(stage, "s151");
        var effects = new List<SceneObject>();
        for (var slot = 1; slot < 8; slot++)
        {
            // The pose is found by its id and then the skill by that pose; a missing row in either
            // table ends the picture with an exception.
            var pose = VelmoraTable.PoseDialog.Get(1000 + (int)job * 10 + slot)!;
            // Skill types 0, 1 and 2 are shown on a knight, all others on a monster.
            var isMeantWell = VelmoraTable.Skill.param.Find(skill => skill.posedialog_id == pose.id)!.skill_type is 0 or 1 or 2;
            // Slots 1 to 4 stand at x -4.35, -1.45, 1.45 and 4.35 in the far row, slots 5 to 7 at
            // -2.9, 0 and 2.9 in the near one.
            var place = new SceneObject("place") { LocalPosition = slot < 5 ? new(slot * 2.9f - 7.25f, 0, -2.4f) : new(slot * 2.9f - 17.4f, 0, 2.4f) };
            props.Load(isMeantWell ? "npc" : "monster", isMeantWell ? $"knight0{(int)job % 2 + 1}" : "v201", place).LocalAngles =
                new(0, isMeantWell ? 30 : -40, 0);
            // Loaded switched off, since a load lets time pass and the earlier effects would
            // otherwise run ahead of the later ones.
            effects.Add(props.Load("effect", pose.hit_effect, place, active: false));
        }
        props.Camera.Object.SetParent(null);
        (props.Camera.Object.LocalPosition, props.Camera.Object.LocalAngles) = (new(0, 7, 12.4f), new(27, 180, 0));
        foreach (var effect in effects)
            effect.SetActive(true);
        stage.Player.Wait(Moment);
    }

    public static void ShowLast(Stage stage, int id)
    {
        var props = new StageProps(stage, "s121");
        var pose = VelmoraTable.PoseDialog.Get(id)!;
        // Skill type 4 plays its effect on the platform, others on the first enemy's spot.
        var isForAll = VelmoraTable.Skill.param.Find(skill => skill.posedialog_id == pose.id)!.skill_type is 4;
        foreach (var (monster, spot) in new[] { ("v121", "EnemyPos_0"), ("v122", "EnemyPos_1"), ("v121", "EnemyPos_2") })
            props.Load("monster", monster, props.Spot(spot));
        var place = isForAll ? World.Find("platform")! : props.Spot("EnemyPos_0");
        // The effect comes with its own camera, found under the effect's name plus "_camera"; both
        // stay off until they can start together.
        SceneObject[] parts = [props.Load("effect", pose.range_effect, place, active: false),
            props.Load("effect_camera", pose.range_effect + "_camera", place, active: false)];
        new Surroundings(props.Camera.Object).Hide();
        // The stage's camera gives way, so that the effect's own one shows the scene.
        props.Camera.Object.SetActive(false);
        foreach (var part in parts)
        {
            part.Rotation = Quaternion.Identity;                // towards the player, as in a fight
            part.SetActive(true);
        }
        stage.Player.Wait(GrandMoment);
    }
}
