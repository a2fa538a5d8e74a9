using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows effects by their names, at somebody's feet. One that is missing is left out.</summary>
public sealed class BattleEffects : Component
{
    const string Effect = "effect", EffectCamera = "effect_camera";

    /// <summary>A thing that stays over somebody's head.</summary>
    const string HangsOver = "Over";

    /// <summary>Seconds after which the last particle of any effect has gone.</summary>
    const float LongEnough = 5;

    /// <summary>Seconds after which the thing that a skill's name speaks of has shrunk to nothing. Left there, it would be drawn.</summary>
    const float ThingEnds = 1.4f;

    public BattleResourceContainer Assets { get; set; } = null!;

    public void Show(string name, SceneObject at, float after = 0, float seconds = LongEnough)
    {
        if (name.Length > 0)
            Run(StartShow(name, at, after, seconds));
    }

    /// <summary>
    /// A blow on somebody. What the skill's name speaks of comes with it, as large as suits whoever is hit; of several blows only with the first.
    /// </summary>
    /// <param name="number">Which blow of its skill it is.</param>
    public void ShowBlow(string name, CharacterMain target, int number)
    {
        const float least = .6f, most = 1.3f;
        if (name.Length > 0)
            Run(StartShow(name, target.Object, number * HitTexts.BetweenNumbers, LongEnough, blow =>
            {
                if (blow.GetBelow<ModelRenderer>() is not { } thing)
                    return;
                thing.SetActive(number == 0);
                Run(End(thing.Object, ThingEnds));
                var size = Math.Clamp(target.Height / CharacterMain.KnightsHeight, least, most);
                thing.Object.LocalScale = new(size);
                if (Camera.Main is { } camera)              // what lies aside does so for the player, too
                    thing.Object.Rotation = Angles.Towards(-camera.Object.Forward with { Y = 0 });
                if (thing.Object.Name != HangsOver)
                    return;
                thing.Object.Position += new Vector3(0, MathF.Max(HeadOf(target) - CharacterMain.KnightsHeight * size, 0), 0);
                thing.Object.Add<KeptClear>();
            }));
    }

    /// <summary>Metres up to where a face ends: on some there is more above it, and a boss draws itself up, or opens its lid.</summary>
    static float HeadOf(CharacterMain unit)
    {
        const float half = .17f, risen = .12f;              // of its height
        if (unit.Object.Find("face") is { } face)
            return face.Position.Y - unit.Object.Position.Y + half * unit.Height;
        return unit.Height * (unit.IsBoss ? 1 + risen : 1);
    }

    /// <summary>Bosses have effects of their own for great moments, named after their model.</summary>
    public void ShowOwn(CharacterMain boss, string moment)
    {
        if (VelmoraTable.Monster.Get(boss.Fighter.monsterId) is { tex_id: { Length: > 0 } model })
            Show($"{model[..Math.Min(4, model.Length)]}_{moment}", boss.Object);
    }

    IEnumerator StartShow(string name, SceneObject at, float after, float seconds, Action<SceneObject>? made = null)
    {
        if (after > 0)
            yield return Wait.Seconds(after);
        SceneObject? shown = null;
        yield return Attach(name, at, effect => shown = effect);
        if (shown is null)
            yield break;
        shown.Rotation = Quaternion.Identity;               // towards the player, wherever those look whom it strikes
        made?.Invoke(shown);
        Run(End(shown, seconds));
        while (!shown.IsDestroyed)
        {
            shown.Rotation = Quaternion.Identity;           // also while whoever casts turns round
            yield return null;
        }
    }

    /// <summary>Brings an effect, not seen yet, and the camera made for it, if it has one, for whoever shows it and takes both away again.</summary>
    public IEnumerator StartWithCamera(string name, SceneObject at, List<SceneObject> shown)
    {
        yield return Assets.Load<SceneObject>(EffectCamera, CameraOf(name), template =>
        {
            var view = template.Copy(at, active: false);
            view.GetBelow<Camera>(includeInactive: true)?.IsEnabled = false;         // the battle's own camera looks through it
            view.Rotation = Quaternion.Identity;
            view.SetActive(true);
            shown.Add(view);
        });
        yield return Assets.Load<SceneObject>(Effect, name, template =>
        {
            var effect = template.Copy(at, active: false);
            effect.Rotation = Quaternion.Identity;
            shown.Add(effect);
        });
    }

    static IEnumerator End(SceneObject shown, float seconds)
    {
        yield return Wait.Seconds(seconds);
        shown.Alive()?.Destroy();
    }

    /// <summary>Hangs an effect on somebody, for whoever takes it off again.</summary>
    public IEnumerator Attach(string name, SceneObject at, Action<SceneObject> attached) => Assets.Load<SceneObject>(Effect, name, template =>
    {
        if (!at.IsDestroyed)
            attached(template.Copy(at));
    });

    /// <summary>Fetches what skills will show, in the background.</summary>
    public void Preload(IEnumerable<Entity_Skill.Param?> skills)
    {
        var wanted = new HashSet<(string Bundle, string Name)>();
        foreach (var skill in skills)
            if (skill is not null && VelmoraTable.PoseDialog.Get(skill.posedialog_id) is { } pose)
            {
                wanted.UnionWith([(Effect, pose.effect), (Effect, pose.range_effect), (Effect, pose.hit_effect)]);
                if (pose.range_effect.Length > 0)
                    wanted.Add((EffectCamera, CameraOf(pose.range_effect)));
            }
        foreach (var (bundle, name) in wanted.Where(static one => one.Name.Length > 0))
            Run(Assets.Load<SceneObject>(bundle, name));
    }

    static string CameraOf(string effect) => effect + "_camera";
}
