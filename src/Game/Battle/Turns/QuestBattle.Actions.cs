using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// A skill: who uses it, the way there, the blow, and what it does.
public partial class QuestBattle
{
    /// <summary>Common attacks for which a knight runs to its target: swaying, or straight.</summary>
    const int Sways = 21, Dashes = 22;

    /// <summary>Seconds of the way there; the blow lands right after it.</summary>
    const float WayThere = .6f, WayBack = .33f;

    /// <summary>Whether the blow is seen where it lands, in the view of whoever strikes. Other skills have a view of their own first.</summary>
    protected virtual bool IsVariant(SkillUse use) => use.IsCommon || use.Actor.IsBoss || use.Actor.ObjType == ObjectType.SceneObj;

    /// <summary>Shows an action up to its last wound.</summary>
    protected virtual IEnumerator PlaySkillAnimation()
    {
        var chosen = _records[_at];
        var targets = new List<CharacterMain>();
        foreach (var target in _records.UnitsOf(chosen))
            if (UnitOf(target) is { } unit)
                targets.Add(unit);
        if (chosen.By is { ObjType: ObjectType.Knight } adviser && UnitOf(adviser) is null)
            yield return AdviserSetup(adviser);
        var skill = VelmoraTable.Skill.Get(chosen.Id) ?? new();
        var use = new SkillUse(UnitOf(chosen.By ?? chosen.Who) ?? targets.First(), skill, targets);
        var pose = VelmoraTable.PoseDialog.Get(skill.posedialog_id) ?? new();

        Follow(_at++);
        while (!IsShown && _records[_at].What is BattleEvent.PointsChanged or BattleEvent.GaugeChanged)
            Follow(_at++);

        var isSeenAtOnce = IsVariant(use);
        var avatar = use.Actor.Get<VelmoraAvatar>();
        avatar?.SwitchWeaponByLimit(skill.weapon_type);
        Effects.Show(pose.effect, use.Actor.Object);
        if (isSeenAtOnce)
        {
            if (use.Actor.IsBoss && use.Targets.Count > 1)
                Cameras?.GoToAerialViewCamera();                // it leaps higher than a near view reaches
            else
                Cameras?.FocusCharacter_CommonAtk(use.Actor, Runs(use) ? use.Targets[0] : null);
            if (Runs(use))
                Approach(use);
            yield return Movement.Play(use.Actor, TriggerOf(use, pose), () =>
            {
                LookAtTargets(use);
                Strike(use, pose);
            });
        }
        else
        {
            YouAreSoLonely(use, isAlone: true);
            talkUIRef?.SetSkillDetail(use);
            var landsLater = pose.range_effect.Length > 0;
            yield return Movement.Play(use.Actor, TriggerOf(use, pose), () =>
            {
                if (landsLater)
                    return;
                YouAreSoLonely(use, isAlone: false);
                Strike(use, pose);
            });
            talkUIRef?.CloseAllDanmuku();
            if (landsLater)
            {
                YouAreSoLonely(use, isAlone: false);
                yield return PlayAfterSkillEffect(use, pose, () => Strike(use, pose));
            }
        }
        avatar?.SwitchWeaponByLimit(VelmoraTable.PoseDialog.Get(avatar.AnimatorBody.GetInteger("battleState"))?.weapon ?? 0);
        if (isSeenAtOnce && pose.range_effect.Length > 0)
            yield return PlayAfterSkillEffect(use, pose);
        yield return Deaths();
        if (use.IsAdvisers)
            use.Actor.SetActive(false);
        else if (use.Actor.ObjType == ObjectType.SceneObj)
            use.Actor.Run(Fade(use.Actor));                     // it broke as it did what it did
    }

    static string TriggerOf(SkillUse use, Entity_PoseDialog.Param pose)
    {
        if (use.Actor.ObjType == ObjectType.SceneObj)
            return "goDeath";
        if (use.Actor.Get<VelmoraAvatar>() is null)
            return use.IsCommon && !use.Actor.IsBoss ? "goattack" : "go" + pose.anim;
        use.Actor.MAnimator?.SetInteger("attackState", pose.id);
        return "goAttack";
    }

    static bool Runs(SkillUse use) => use.Skill.skill_flag is Sways or Dashes && use.Actor.Get<VelmoraAvatar>() is not null && use.Targets.Count > 0;

    /// <summary>Runs to the first target, strikes, and comes back.</summary>
    void Approach(SkillUse use)
    {
        var (figure, home, target) = (use.Actor.Object, use.Actor.Object.Position, use.Targets[0]);
        var place = target.Object.Find("atkPoint")?.Position ?? target.Object.ToWorld(new Vector3(0, 0, .9f));
        place.Y = home.Y;
        var way = Sequence.Create().Append(figure.MoveTo(place, WayThere).WithEase(use.Skill.skill_flag == Dashes ? Ease.InQuad : Ease.InOutSine));
        if (use.Skill.skill_flag == Sways)
        {
            var turn = Angles.ToRotation(new(0, place.Z > home.Z ? 10 : -10, 0));
            way.Join(figure.TurnTo(figure.LocalRotation * turn, WayThere / 2).WithEase(Ease.OutCubic));
            way.Insert(WayThere / 2, figure.TurnTo(figure.LocalRotation, WayThere / 2).WithEase(Ease.OutCubic));
        }
        way.AppendDelay(.6f).Append(figure.MoveTo(home, WayBack)).WithTarget(figure);
    }

    /// <summary>Whoever has a view of its own is alone in it: others would be cut off at its edges.</summary>
    void HideLayer(CharacterMain shown, bool isAlone)
    {
        foreach (var unit in _units.Values)
            unit.Object.SetLayerBelow(isAlone && unit != shown ? Layers.HideCharacter : Layers.Character);
    }

    /// <summary>Whoever casts turns to the player, in a view of its own; then everybody is there again.</summary>
    void YouAreSoLonely(SkillUse use, bool isAlone)
    {
        if (!isAlone)
            HideLayer(use.Actor, isAlone: false);
        battleUIRef?.uiCanvasGroup.FadeTo(isAlone ? 0 : 1, .15f);
        if (isAlone)
        {
            _facing = use.Actor.Object.Rotation;
            FaceThePlayer(use.Actor);
            return;
        }
        use.Actor.Object.Rotation = _facing;
        LookAtTargets(use);
    }

    /// <summary>Turns to the camera, and is alone in the picture.</summary>
    void FaceThePlayer(CharacterMain unit)
    {
        Cameras?.CloseUp(unit);
        HideLayer(unit, isAlone: true);
        unit.Object.LookTo(Cameras?.Object.Position ?? Vector3.Zero, .2f, upright: true);
    }

    void LookAtTargets(SkillUse use)
    {
        if (use.Targets.Count == 1)
            Cameras?.HurtCameraSwitcher(use.Targets[0], by: Runs(use) ? use.Actor : null);
        else
            Cameras?.GoToAerialViewCamera();
    }

    /// <summary>Where whoever casts looked before.</summary>
    Quaternion _facing;

    /// <summary>The blow: everything that it does is seen in this moment.</summary>
    void Strike(SkillUse use, Entity_PoseDialog.Param pose)
    {
        var (struck, isCritical, hasMissed) = (new List<CharacterMain> { use.Actor }, false, false);
        while (!IsShown && _records[_at].What is BattleEvent.BuffGained or BattleEvent.BuffLengthened or BattleEvent.BuffRefused
            or BattleEvent.ObjectHit or BattleEvent.Hit or BattleEvent.Healed or BattleEvent.Drained or BattleEvent.Down or BattleEvent.Dropped)
        {
            var record = _records[_at];
            if (UnitOf(record.Who) is { } unit && record.What is BattleEvent.Hit or BattleEvent.ObjectHit or BattleEvent.Healed)
            {
                isCritical |= record.Is(BattleFlags.Critical);
                hasMissed |= record.Is(BattleFlags.Dodged);
                if (!record.Is(BattleFlags.Dodged | BattleFlags.Reflected))
                    for (var i = 0; i < Math.Max(record.Amounts.Count, 1); i++)
                        Effects.Show(pose.hit_effect, unit.Object, after: i * DamageUI.BetweenNumbers);
                if (record.What == BattleEvent.Hit && !record.Is(BattleFlags.Dodged))
                    struck.Add(unit);
            }
            Land(_at++);
        }
        if (pose.hit_sound.Length > 0 && !(hasMissed && struck.Count == 1))                // a blow through the air hits nothing
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, pose.hit_sound);
        if (struck.Count == 1)
            return;
        if (isCritical)
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "critical");
        Cameras?.ShakeCamera(isCritical ? .3f : .12f);
        Run(Movement.HoldStill(isCritical ? .12f : .05f, [.. struck]));
    }

    /// <summary>Shows what one record means for a figure.</summary>
    void Land(int index)
    {
        var record = _records[index];
        Follow(index);
        if (UnitOf(record.Who) is not { } unit)
            return;
        switch (record.What)
        {
            case BattleEvent.Hit or BattleEvent.ObjectHit when !unit.IsDead:
                Movement.Show(unit, record.Is(BattleFlags.Dodged) ? "goDodge" : record.Is(BattleFlags.Blocked) ? "goBlock" : "goHurt");
                if (record.Is(BattleFlags.Dodged) && !unit.IsKnight)                 // monsters have no movement for it
                    AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "dodge");
                if (record.Is(BattleFlags.Blocked))
                    Effects.Show("e12103", unit.Object);
                break;
            case BattleEvent.Down:
                _deaths.Add(unit.Run(Fall(unit)));
                break;
            case BattleEvent.Dropped:
                Run(DropTreasure(unit, record.Value));
                break;
        }
    }

    /// <summary>What follows a skill, over its target or the whole field, seen through the camera that it brings along.</summary>
    /// <param name="atBlow">Runs a second before the end.</param>
    IEnumerator PlayAfterSkillEffect(SkillUse use, Entity_PoseDialog.Param pose, Action? atBlow = null)
    {
        const float blowBeforeEnd = 1;
        var isForAll = (SkillType)use.Skill.skill_type is SkillType.all_Enemy or SkillType.all_Allies;             // made for a whole side, even if one alone is left of it
        var at = use.Targets.Count == 1 && !isForAll ? use.Targets[0].Object : Object.FindSpot("platform") ?? Object;
        var shown = new List<SceneObject>();
        yield return Effects.StartShowWithCamera(pose.range_effect, at, shown);
        var camera = shown.Select(static part => part.GetBelow<Camera>()).FirstOrDefault(static camera => camera is not null);
        if (camera is null)
            Cameras?.GoToAerialViewCamera();
        if (pose.range_sound.Length > 0)
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, pose.range_sound);
        for (var left = pose.range_time - blowBeforeEnd; left > 0; left -= GameTime.Delta)
        {
            if (camera.Alive() is { } eye)
                Cameras?.LookThrough(eye);
            yield return null;
        }
        atBlow?.Invoke();
        yield return Wait.Seconds(blowBeforeEnd);
        Cameras?.GoToAerialViewCamera();
        foreach (var part in shown)
            part.Alive()?.Destroy();                            // the next view would look at its backdrop from behind
    }

    /// <summary>An adviser comes for one skill, and stands in the middle, where nobody else is.</summary>
    IEnumerator AdviserSetup(Fighter adviser) => Load(adviser, Advisers, ModelOf(adviser), "KnightPos_4", figure => figure.Position = Object.Position);

    static string ModelOf(Fighter adviser)
    {
        const int modelCode = 4;
        var model = VelmoraTable.Hero.Get(adviser.monsterId)?.tex_id ?? "";
        return model[..Math.Min(modelCode, model.Length)];
    }
}
