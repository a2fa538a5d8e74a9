/*
 * Takes a battle from its loading screen to its first turn, in coroutines that wait for each
 * other. LoadAllUI fetches the screens; BuildSceneByTable then sets up assets, effects and
 * cameras, and puts things and monsters on their places through Load. On the first stage building
 * ends with the choice of the party, while a later stage takes over the units of the one before
 * and goes straight on to InitBattleData. That shows the boss and the story or banner, and ends in
 * BeginTurns. The steps share _units, Assets and Effects, so nothing may load a figure before
 * BuildSceneByTable has set these.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The stage: its screens, its monsters and things, and the way to the first turn.
public partial class QuestBattle
{
    /// <summary>
    /// Bundles from which Load and InitBattleData fetch figures; the model's name comes separately.
    /// </summary>
    const string Monsters = "monster", Things = "unit", Advisers = "npc";

    /// <summary>
    /// Null until LoadAllUI has loaded it, and again once InitBattleData has sent it away; a later
    /// stage has none, so callers use ?. here.
    /// </summary>
    public RoleSelectionUI? selectionUIRef { get; private set; }
    public BattleUI? battleUIRef { get; private set; }
    public DamageUI? dmgUIRef { get; private set; }
    public BattleTalk? talkUIRef { get; private set; }
    public BattleResultUI? resultUIRef { get; private set; }

    /// <summary>
    /// Set first thing in BuildSceneByTable; before that it is null despite its type.
    /// </summary>
    protected BattleResourceContainer Assets { get; private set; } = null!;
    protected BattleEffects Effects { get; private set; } = null!;

    /// <summary>None where nobody looks.</summary>
    protected BattleCameras? Cameras { get; private set; }

    /// <summary>
    /// Stage 0 alone isn't enough: when a battle is handed over in args, the party comes from
    /// args.avatarDic and no selection is loaded.
    /// </summary>
    bool IsFirstStage => args.stageNum == 0 && args.battle is null;

    /// <summary>Loads the screens of the battle. They end with its scene.</summary>
    public virtual IEnumerator LoadAllUI(VelmoraSceneBase scene)
    {
        yield return LoadScreen<DamageUI>(scene, DamageUI.ASSET_NAME, screen => dmgUIRef = screen);
        yield return LoadScreen<BattleUI>(scene, BattleUI.ASSET_NAME, screen => battleUIRef = screen);
        yield return LoadScreen<BattleTalk>(scene, BattleTalk.ASSET_NAME, screen => talkUIRef = screen);
        yield return LoadScreen<BattleResultUI>(scene, BattleResultUI.ASSET_NAME, screen => resultUIRef = screen);
        // Doesn't go through LoadScreen: it gets the battle by battleMainRef instead of Watch, but
        // ends with the scene like the others.
        if (IsFirstStage)
            yield return UICanvasBase.Load<RoleSelectionUI>(RoleSelectionUI.ASSET_NAME, screen =>
            {
                (selectionUIRef, screen.battleMainRef) = (screen, this);
                scene.KillUiAfterLeave(screen);
            });
    }

    protected IEnumerator LoadScreen<T>(VelmoraSceneBase scene, string name, Action<T> loaded) where T : BattleScreen => UICanvasBase.Load<T>(name, screen =>
    {
        // Watch comes before the callback, so a screen knows its battle by the time a property
        // gives it out.
        screen.Watch(this);
        scene.KillUiAfterLeave(screen);
        loaded(screen);
    });

    /// <summary>Puts everybody who waits here on the stage. Then the party is chosen, or goes on as it came.</summary>
    public virtual IEnumerator BuildSceneByTable()
    {
        // The order matters: Effects needs Assets, and the target mark and BuffLooks are both made
        // with Effects.
        Assets = BattleResourceContainer.Of(args.transferPoolRef);
        Effects = Object.Add<BattleEffects>();
        Effects.Assets = Assets;
        _mark = new TargetMark(Effects);
        Happened += new BuffLooks(this, Effects).OnHappened;
        Cameras = Object.FindSpot("MainCamera")?.GetOrAdd<BattleCameras>();
        Cameras?.Cast = _units.Values;
        // A scene without a row or with an empty bgm_id leaves the music as it is.
        if (VelmoraTable.Scene.Get(args.sceneId.ElementAtOrDefault(args.stageNum)) is { bgm_id: { Length: > 0 } music })
            AudioManager.PlayBgm(music);

        // A stage number past the end of the list gives an empty stage instead of failing.
        var stage = Stages.ElementAtOrDefault(args.stageNum) ?? new([], []);
        foreach (var thing in stage.Things)
            yield return SceneObjSetup(thing);
        foreach (var monster in stage.Enemies)
            yield return EnemySetup(monster);
        Effects.Preload(stage.Enemies.SelectMany(static monster => monster.AiList).SelectMany(SkillsOf));

        if (IsFirstStage)
            yield return ChooseParty();
        else
            yield return StartLoadKnightStage23();
    }

    /// <summary>
    /// A mood without a row adds no skills; one with a row adds three entries, which may be null.
    /// </summary>
    IEnumerable<Entity_Skill.Param?> SkillsOf(AiSet mood) =>
        mood.Row is { } row ? [_rules.Skill(row.skill_id_01), _rules.Skill(row.skill_id_02), _rules.Skill(row.skill_id_03)] : [];

    /// <summary>Lets the player choose, in front of the stage.</summary>
    protected virtual IEnumerator ChooseParty()
    {
        selectionUIRef?.Open();
        yield return selectionUIRef?.SetupSavedAvatar();
        // Waits until the saved party is set up. The callback runs later, when the selection may
        // already be gone, hence Alive.
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true, () => selectionUIRef.Alive()?.BigLoadingFinish = true);
    }

    /// <summary>The party comes from the stage before, as it stood there.</summary>
    IEnumerator StartLoadKnightStage23()
    {
        foreach (var (fighter, unit) in args.avatarDic)
        {
            unit.Object.SetParent(Object);
            Put(unit.Object, $"KnightPos_{fighter.PosIndex}");
            _units[fighter] = unit;
        }
        // The flight starts before the loading screen goes, so both run together; waiting for it
        // afterwards keeps InitBattleData from moving the camera meanwhile.
        var flight = Run(PlayPreviewCam());
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true);
        yield return flight;
        yield return InitBattleData();
    }

    /// <summary>Flies over a new stage, unless its boss has an entrance of its own.</summary>
    IEnumerator PlayPreviewCam()
    {
        const int flights = 4;
        if (_units.Values.Any(static unit => unit.IsBoss) || VelmoraTable.Scene.Get(args.sceneId[args.stageNum]) is not { cam: 1 } stage)
            yield break;
        SceneObject? preview = null;
        yield return Assets.Load<SceneObject>("preview_camera", $"{stage.scene_name}_preview_camera", template => preview = template.Copy(null));
        if (preview?.GetBelow<Animator>() is not { } flight)
            yield break;
        flight.Play($"cam_c{Chance.Range(1, flights + 1)}");
        // Looks once a frame whether the clip has played through, which is at 1. A destroyed
        // animator ends the wait too.
        while (flight is { IsDestroyed: false, State.NormalizedTime: < 1 })
            yield return null;
        preview.Destroy();
    }

    /// <summary>A monster or opponent on its place. One whose figure can't be loaded fights unseen.</summary>
    protected virtual IEnumerator EnemySetup(Fighter enemy)
    {
        // A boss has one place whatever its PosIndex; another monster with PosIndex 2 stands on
        // EnemyPos_2.
        var place = enemy.IsBoss ? "EnemyBossPos" : $"EnemyPos_{enemy.PosIndex}";
        yield return Load(enemy, Monsters, VelmoraTable.Monster.Get(enemy.monsterId)?.tex_id, place, figure =>
        {
            // Without a model the box runs from 0 to 1 on each axis: its centre is at .5 and its
            // size is 1, so an unseen monster has a body too.
            var (low, high) = figure.GetBelow<ModelRenderer>()?.Model?.Bounds is { } bounds ? (bounds.Low, bounds.High) : (Vector3.Zero, Vector3.One);
            var body = figure.Add<BoxCollider>();
            (body.Center, body.Size) = ((low + high) / 2, high - low);
            figure.Add<MonsterTouch>().Battle = this;
        });
    }

    IEnumerator SceneObjSetup(Fighter thing) =>
        Load(thing, Things, VelmoraTable.Monster.Get(thing.monsterId)?.tex_id, $"SceneObjPos_{thing.PosIndex}");

    IEnumerator Load(Fighter fighter, string bundle, string? model, string place, Action<SceneObject>? made = null)
    {
        SceneObject? template = null;
        if (!string.IsNullOrEmpty(model))
            yield return Assets.Load<SceneObject>(bundle, model, loaded => template = loaded);
        // No model name, or nothing loaded, gives an empty object with the fighter's name, so the
        // fighter still enters the battle.
        var figure = template?.Copy(Object) ?? new SceneObject(fighter.Name, Object);
        figure.SetLayerBelow(Layers.Character);
        Put(figure, place);
        // Extras are added before Enter, which gets the figure complete and in its place.
        made?.Invoke(figure);
        Enter(fighter, figure);
    }

    /// <summary>Opens the stage: the view, the boss, the quest's own words or a banner, and then the first turn.</summary>
    protected virtual IEnumerator InitBattleData()
    {
        // BattleSkills holds indices into Skills, and those below 0 are skipped: 0, 2, -1 preloads
        // the skills 0 and 2.
        Effects.Preload(Battle.Setup.Party.SelectMany(static knight => knight.BattleSkills.Where(index => index >= 0).Select(index => knight.Skills.ElementAtOrDefault(index))));
        foreach (var adviser in Battle.Setup.Advisers)          // whoever is called comes at once
        {
            Effects.Preload(adviser.Skills);
            Run(Assets.Load<SceneObject>(Advisers, ModelOf(adviser)));
        }
        // Runs on the selection itself and isn't waited for; the local keeps hold of it while the
        // property is cleared.
        if (selectionUIRef is { } selection)
            selection.Run(selection.StartCloseAndUnload());
        selectionUIRef = null;
        resultUIRef?.Init();
        // A copy, because the loop below waits between bosses and _units may change meanwhile.
        var bosses = _units.Values.Where(static unit => unit.IsBoss).ToArray();
        // With a boss this is left out, since Awaken ends by going to the same view.
        if (bosses.Length == 0)
            Cameras?.GoToAerialViewCamera(IsFirstStage ? 1.2f : 0);
        foreach (var boss in bosses)
            yield return Awaken(boss);
        yield return IsToldAtStart ? SetStoryDialog(isStart: true) : ShowStartBattleInfo();
        battleUIRef?.InitQuestInfo();
        battleUIRef?.Open();
        // Decided before BeginTurns, so that it holds from the first turn on.
        _isAuto = FightsByItself || VelmoraSettingsBase.AutoBattleOn;
        BeginTurns();
    }

    /// <summary>The stage trembles, and its master shows itself.</summary>
    IEnumerator Awaken(CharacterMain boss)
    {
        Object.FindSpot("platform")?.GetBelow<Animator>()?.SetTrigger("goActivate");
        Cameras?.HurtCameraSwitcher(boss);
        // Holds only while the movement plays; the second call has to follow it, before the camera
        // goes back to the whole stage.
        HideLayer(boss, isAlone: true);
        yield return Movement.Play(boss, "goActivate", () =>
        {
            Effects.Show(EffectOf(boss, "activate"), boss.Object);
            Cameras?.ShakeCamera(.25f);
        });
        HideLayer(boss, isAlone: false);
        Cameras?.GoToAerialViewCamera(.5f);
    }

    /// <summary>
    /// Takes at most four characters of the model's name: "abcd_01" and "activate" give
    /// "abcd_activate", and a shorter name is used whole. Without a model the result is empty.
    /// </summary>
    static string EffectOf(CharacterMain boss, string moment) =>
        VelmoraTable.Monster.Get(boss.Fighter.monsterId) is { tex_id: { Length: > 0 } model } ? $"{model[..Math.Min(4, model.Length)]}_{moment}" : "";

    /// <summary>The quest's story is told until it has been won, well or not.</summary>
    protected virtual bool IsToldAtStart => !PlayerData.instance.RecordData.MainStory.complete.ContainsKey(args.questId);

    protected virtual IEnumerator ShowStartBattleInfo() => Within(dmgUIRef?.SetBattleStart());

    /// <summary>The quest's own words, with the whole stage behind them and no HUD in between.</summary>
    protected virtual IEnumerator SetStoryDialog(bool isStart)
    {
        // At the start the HUD isn't open yet and InitBattleData has already set the view. There
        // is no yield in this method, so these steps happen at the call itself, not when the
        // result is first run.
        if (!isStart)
        {
            battleUIRef?.StepAside(true);
            Cameras?.GoToAerialViewCamera(.5f);
        }
        return Within(dmgUIRef?.SetDialog(isStart, args.questId, args.stageNum));
    }

    /// <summary>Steps of a screen that may be missing.</summary>
    static IEnumerator Within(IEnumerator? steps)
    {
        // Without a screen this ends at once, so callers can wait for it without asking.
        if (steps is not null)
            yield return steps;
    }
}
