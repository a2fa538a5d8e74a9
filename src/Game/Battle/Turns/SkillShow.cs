using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Shows a skill: who uses it and how, what is seen over its targets, and how long the next action waits.</summary>
sealed class SkillShow(ShownBattle shown, Battlefield field, BattleScreens screens, Blows blows, Deaths deaths)
{
    /// <summary>Common attacks for which a knight runs to its target: swaying, or straight.</summary>
    const int Sways = 21, Dashes = 22;

    /// <summary>Seconds of the way there; the blow lands right after it.</summary>
    const float WayThere = .6f, WayBack = .33f;

    /// <summary>Whether the blow is seen where it lands, in the view of whoever strikes. Other skills have a view of their own first.</summary>
    static bool IsVariant(SkillUse use) => use.IsCommon || use.Actor.IsBoss || use.Actor.ObjType == ObjectType.SceneObj;

    /// <summary>Shows an action up to its last wound.</summary>
    public IEnumerator PlaySkillAnimation()
    {
        var chosen = shown.Next;
        var targets = new List<CharacterMain>();
        foreach (var target in shown.TargetsOf(chosen))
            if (shown.UnitOf(target) is { } unit)
                targets.Add(unit);
        if (chosen.By is { ObjType: ObjectType.Knight } adviser)
            yield return field.AdviserSetup(adviser);
        var skill = VelmoraTable.Skill.Get(chosen.Id) ?? new();
        var use = new SkillUse(shown.UnitOf(chosen.By ?? chosen.Who) ?? targets.First(), skill, targets);
        var pose = VelmoraTable.PoseDialog.Get(skill.posedialog_id) ?? new();

        shown.Follow();
        while (!shown.IsShown && shown.Next.What is BattleEvent.PointsChanged or BattleEvent.GaugeChanged)
            shown.Follow();

        var avatar = use.Actor.Get<VelmoraAvatar>();
        avatar?.SwitchWeaponByLimit(skill.weapon_type);
        field.Effects.Show(pose.effect, use.Actor.Object);
        yield return IsVariant(use) ? ShowBlow(use, pose) : ShowArt(use, pose);
        avatar?.SwitchWeaponByLimit(VelmoraTable.PoseDialog.Get(avatar.AnimatorBody.GetInteger("battleState"))?.weapon ?? 0);
        if (IsVariant(use) && pose.range_effect.Length > 0)
            yield return PlayAfterSkillEffect(use, pose);
        yield return deaths.AllFallen();
        if (use.IsAdvisers)
            use.Actor.SetActive(false);
        else if (use.Actor.ObjType == ObjectType.SceneObj)
            use.Actor.Run(Deaths.Fade(use.Actor));              // it broke as it did what it did
    }

    /// <summary>Whoever strikes is seen among all others, on the way to its target, too.</summary>
    IEnumerator ShowBlow(SkillUse use, Entity_PoseDialog.Param pose)
    {
        if (use.Actor.IsBoss && use.Targets.Count > 1)
            field.Cameras?.GoToAerialViewCamera();                    // it leaps higher than a near view reaches
        else
            field.Cameras?.FocusCharacter_CommonAtk(use.Actor, Runs(use) ? use.Targets[0] : null);
        if (Runs(use))
            Approach(use);
        yield return Movement.Play(use.Actor, TriggerOf(use, pose), () =>
        {
            LookAtTargets(use);
            blows.Strike(use, pose);
        });
    }

    /// <summary>Whoever casts turns to the player, in a view of its own, with the skill's caption; then one sees what it does.</summary>
    IEnumerator ShowArt(SkillUse use, Entity_PoseDialog.Param pose)
    {
        var (figure, facing, landsLater) = (use.Actor.Object, use.Actor.Object.Rotation, pose.range_effect.Length > 0);
        screens.battleUIRef?.StepAside(true);
        field.Cameras?.FaceThePlayer(use.Actor, isAlone: use.Skill.hide_flag == 1);
        screens.talkUIRef?.SetSkillDetail(use);
        yield return Movement.Play(use.Actor, TriggerOf(use, pose), () =>
        {
            if (landsLater)
                return;
            figure.Rotation = facing;
            LookAtTargets(use);
            if (use.Actor.Member is null)                       // else its friends' comments are still there
                screens.battleUIRef?.StepAside(false);
            blows.Strike(use, pose);
        });
        screens.talkUIRef?.CloseAllDanmuku();
        if (!landsLater)
        {
            if (!deaths.HasFarewell)
                screens.battleUIRef?.StepAside(false);
            yield break;
        }
        figure.Rotation = facing;
        yield return PlayAfterSkillEffect(use, pose, () => blows.Strike(use, pose));
        yield return deaths.AllFallen();
        screens.battleUIRef?.StepAside(false);
    }

    static string TriggerOf(SkillUse use, Entity_PoseDialog.Param pose)
    {
        if (use.Actor.ObjType == ObjectType.SceneObj)
            return "goDeath";
        if (!use.Actor.IsKnight)
            return use.IsCommon && !use.Actor.IsBoss ? "goattack" : "go" + pose.anim;
        use.Actor.MAnimator?.SetInteger("attackState", pose.id);
        return "goAttack";
    }

    static bool Runs(SkillUse use) => use.Skill.skill_flag is Sways or Dashes && use.Actor.Get<VelmoraAvatar>() is not null && use.Targets.Count > 0;

    /// <summary>Runs to the first target, round whoever stands in between, strikes, and comes back.</summary>
    void Approach(SkillUse use)
    {
        var (figure, home, target) = (use.Actor.Object, use.Actor.Object.Position, use.Targets[0]);
        var place = target.Object.Find("atkPoint")?.Position ?? target.Object.ToWorld(new Vector3(0, 0, .9f));
        place.Y = home.Y;
        var bow = Bow(home, place, shown.Everybody.Where(unit => unit.IsActive && unit != use.Actor && unit != target));
        var way = Sequence.Create().Append(Run(WayThere, 0, 1).WithEase(use.Skill.skill_flag == Dashes ? Ease.InQuad : Ease.InOutSine));
        if (use.Skill.skill_flag == Sways)
        {
            var turn = Angles.ToRotation(new(0, place.Z > home.Z ? 10 : -10, 0));
            way.Join(figure.TurnTo(figure.LocalRotation * turn, WayThere / 2).WithEase(Ease.OutCubic));
            way.Insert(WayThere / 2, figure.TurnTo(figure.LocalRotation, WayThere / 2).WithEase(Ease.OutCubic));
        }
        way.AppendDelay(.6f).Append(Run(WayBack, 1, 0)).WithTarget(figure);

        Tween Run(float seconds, float from, float to) => Tween.Run(seconds, share =>
        {
            var gone = float.Lerp(from, to, share);
            figure.Position = Vector3.Lerp(home, place, gone) + bow * MathF.Sin(MathF.PI * gone);
            if (to < from)
                field.Cameras?.LetPass(use.Actor);
        });
    }

    /// <summary>How far the middle of a way has to lie aside, so that it passes everybody.</summary>
    static Vector3 Bow(Vector3 from, Vector3 to, IEnumerable<CharacterMain> others)
    {
        const float apart = 1, near = .15f;                     // metres between two; the share of the way in which nobody gets round
        var (way, most) = (to - from, 0f);
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        foreach (var other in others)
        {
            var there = other.Object.Position - from;
            var (share, distance) = (Vector3.Dot(there, way) / way.LengthSquared(), Vector3.Dot(there, aside));
            if (share is > near and < 1 - near && MathF.Abs(distance) < apart
                && (distance - MathF.CopySign(apart, distance)) / MathF.Sin(MathF.PI * share) is var bow && MathF.Abs(bow) > MathF.Abs(most))
                most = bow;
        }
        return aside * most;
    }

    void LookAtTargets(SkillUse use)
    {
        const float number = .12f, thing = .5f;                 // over the head: what a blow costs, and what a knight's skill brings
        if (use.Targets.Count == 1)
            field.Cameras?.HurtCameraSwitcher(use.Targets[0], by: Runs(use) ? use.Actor : null, use.Actor.IsKnight && !use.IsCommon ? thing : number);
        else
            field.Cameras?.GoToAerialViewCamera();
    }

    /// <summary>What follows a skill, over its target or the whole field, seen through the camera that it brings along.</summary>
    /// <param name="atBlow">Runs a second before the end.</param>
    IEnumerator PlayAfterSkillEffect(SkillUse use, Entity_PoseDialog.Param pose, Action? atBlow = null)
    {
        const float blowBeforeEnd = 1;
        var isForAll = (SkillType)use.Skill.skill_type is SkillType.all_Enemy or SkillType.all_Allies;       // a whole side, even if one alone is left of it
        var at = use.Targets.Count == 1 && !isForAll ? use.Targets[0].Object : field.Object.FindSpot("platform") ?? field.Object;
        var parts = new List<SceneObject>();
        yield return field.Effects.StartWithCamera(pose.range_effect, at, parts);
        yield return null;                                      // only now its camera is where its way begins
        var camera = parts.Select(static part => part.GetBelow<Camera>()).FirstOrDefault(static camera => camera is not null);
        if (camera is null)
            field.Cameras?.GoToAerialViewCamera();
        else
        {
            field.Cameras?.ShowOnly(use.Targets);
            field.Surroundings.Hide();
        }
        foreach (var part in parts)
            part.SetActive(true);
        if (pose.range_sound.Length > 0)
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, pose.range_sound);
        for (var left = pose.range_time - blowBeforeEnd - GameTime.Delta; left > 0; left -= GameTime.Delta)
        {
            if (camera.Alive() is { } eye)
                field.Cameras?.LookThrough(eye);
            yield return null;
        }
        atBlow?.Invoke();
        yield return Wait.Seconds(blowBeforeEnd);
        if (!deaths.HasFarewell)
            field.Cameras?.GoToAerialViewCamera();
        foreach (var part in parts)
            part.Alive()?.Destroy();                            // the next view would look at its backdrop from behind
        field.Surroundings.Show();
    }
}
