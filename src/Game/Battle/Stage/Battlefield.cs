using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The place where a stage is fought. Puts everybody there with a figure, and has the effects that they show and the cameras that see them.</summary>
/// <param name="battle">Its object holds everything that is there; what runs here ends with it.</param>
public class Battlefield(Component battle, ShownBattle shown, Aim aim)
{
    const string Monsters = "monster", Things = "unit", Advisers = "npc";

    public SceneObject Object => battle.Object;

    public BattleResourceContainer Assets { get; private set; } = null!;
    public BattleEffects Effects { get; private set; } = null!;

    public Surroundings Surroundings { get; } = new(battle.Object);

    /// <summary>None where nobody looks.</summary>
    public BattleCameras? Cameras { get; private set; }

    public Routine Run(IEnumerator steps) => battle.Run(steps);

    /// <summary>Puts everybody who waits here on the stage.</summary>
    public IEnumerator BuildSceneByTable(BattleMainArgs args, BattleStage stage, Rulebook rules)
    {
        Assets = BattleResourceContainer.Of(args.transferPoolRef);
        Effects = Object.Add<BattleEffects>();
        Effects.Assets = Assets;
        aim.Changed += new TargetMark(Effects).Show;
        shown.Happened += new BuffLooks(shown, Effects).OnHappened;
        Cameras = Object.FindSpot("MainCamera")?.GetOrAdd<BattleCameras>();
        Cameras?.Cast = shown.Everybody;
        if (args.Scene is { bgm_id: { Length: > 0 } music })
            AudioManager.PlayBgm(music);

        foreach (var thing in stage.Things)
            yield return SceneObjSetup(thing);
        foreach (var monster in stage.Enemies)
            yield return EnemySetup(monster);
        Effects.Preload(from monster in stage.Enemies from mood in monster.AiList where mood.Row is not null
            from skill in new[] { mood.Row!.skill_id_01, mood.Row.skill_id_02, mood.Row.skill_id_03 } select rules.Skill(skill));
    }

    /// <summary>Stands somebody on a named place of the stage.</summary>
    public void Put(SceneObject figure, string place)
    {
        if (Object.FindSpot(place) is { } spot)
            (figure.Position, figure.Rotation) = (spot.Position, spot.Rotation);
        else
            Log.Error($"The stage has no place '{place}'.");
    }

    /// <summary>A monster or opponent on its place. One whose figure can't be loaded fights unseen.</summary>
    public virtual IEnumerator EnemySetup(Fighter enemy)
    {
        var place = enemy.IsBoss ? "EnemyBossPos" : $"EnemyPos_{enemy.PosIndex}";
        yield return Load(enemy, Monsters, VelmoraTable.Monster.Get(enemy.monsterId)?.tex_id, place, figure =>
        {
            TakeRoom(figure);
            figure.Add<MonsterTouch>().Aim = aim;
        });
    }

    /// <summary>A figure is as large as its model, for touches and cameras.</summary>
    static void TakeRoom(SceneObject figure)
    {
        var (low, high) = figure.GetBelow<ModelRenderer>()?.Model?.Bounds is { } bounds ? (bounds.Low, bounds.High) : (Vector3.Zero, Vector3.One);
        var body = figure.Add<BoxCollider>();
        (body.Center, body.Size) = ((low + high) / 2, high - low);
    }

    IEnumerator SceneObjSetup(Fighter thing) =>
        Load(thing, Things, VelmoraTable.Monster.Get(thing.monsterId)?.tex_id, $"SceneObjPos_{thing.PosIndex}");

    /// <summary>An adviser comes for one skill, and stands in the middle, where nobody else is.</summary>
    public IEnumerator? AdviserSetup(Fighter adviser)
    {
        if (shown.UnitOf(adviser) is not { } known)
            return Load(adviser, Advisers, ModelOf(adviser), "KnightPos_4", figure =>
            {
                figure.Position = Object.Position;
                TakeRoom(figure);
            });
        known.SetActive(true);
        return null;
    }

    static string ModelOf(Fighter adviser)
    {
        const int modelCode = 4;
        var model = VelmoraTable.Hero.Get(adviser.monsterId)?.tex_id ?? "";
        return model[..Math.Min(modelCode, model.Length)];
    }

    IEnumerator Load(Fighter fighter, string bundle, string? model, string place, Action<SceneObject>? made = null)
    {
        SceneObject? template = null;
        if (!string.IsNullOrEmpty(model))
            yield return Assets.Load<SceneObject>(bundle, model, loaded => template = loaded);
        var figure = template?.Copy(Object) ?? new SceneObject(fighter.Name, Object);
        figure.SetLayerBelow(Layers.Character);
        Put(figure, place);
        made?.Invoke(figure);
        shown.Enter(fighter, figure);
    }

    /// <summary>Fetches what the party will show, in the background; an adviser who is called comes at once.</summary>
    public void Preload(BattleSetup setup)
    {
        Effects.Preload(from knight in setup.Party from index in knight.BattleSkills where index >= 0 select knight.Skills.ElementAtOrDefault(index));
        foreach (var adviser in setup.Advisers)
        {
            Effects.Preload(adviser.Skills);
            Run(Assets.Load<SceneObject>(Advisers, ModelOf(adviser)));
        }
    }
}
