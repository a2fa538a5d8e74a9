using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game.Tests;

/// <summary>A moment of a fight that is worth a picture.</summary>
/// <param name="Who">Whom it is about; nobody when it is about all.</param>
sealed record Shot(string What, CharacterMain? Who);

/// <summary>Plays a fight in which everybody does everything, an adviser helps, somebody of each side falls and the party wins.</summary>
/// <param name="look">Gets every telling moment.</param>
sealed class Film(Stage stage, Action<Shot> look)
{
    const int Level = 30, PartySize = 5, FirstAdviser = 101, Advisers = 11;
    const int Lasting = 40;                                         // times the HP of a monster
    const float Longest = 1200;                                     // seconds

    /// <summary>Seconds from an event to the moments that tell it.</summary>
    static readonly float[] Running = [.45f], Casting = [.75f], Coming = [2.6f], Struck = [.22f], AllStruck = [.22f, .6f],
        Falling = [.35f, 1.1f], Farewell = [2.2f], Winning = [.9f, 2];

    readonly List<(double At, Shot Shot)> _plan = [];
    readonly HashSet<string> _seen = [];

    /// <summary>What everybody still has to do: knights by the index of the skill, monsters by its id.</summary>
    readonly Dictionary<Fighter, Queue<int>> _toDo = [];

    QuestBattle _battle = null!;
    string _action = "";
    CharacterMain[] _targets = [];
    bool _hasLanded, _isAdvised, _hasFallen, _isOver;

    /// <param name="quest">With a boss and two monsters.</param>
    /// <param name="second">The model of the second monster: the quest has two of the same.</param>
    /// <param name="others">The five classes that the other films leave out.</param>
    public void Shoot(int quest, string second, bool others = false)
    {
        Enter(quest, second, others);
        look(new("party", null));
        foreach (var enemy in _battle.Stages[0].Enemies)
            _toDo[enemy] = new(enemy.AiList.SelectMany(static mood => SkillsOf(mood.Row!)).Distinct());
        _battle.Shown.Happened += OnHappened;
        _battle.StartMainBattle();
        foreach (var knight in _battle.Battle.Setup.Party)
        {
            knight.Skills = [.. knight.Skills.Select(static skill => skill?.Changed(static free => free.energy = 0))];
            _toDo[knight] = new(Enumerable.Range(0, knight.Skills.Count).Where(index => knight.Skills[index] is not null && IsSeenIn(quest, index)));
        }
        for (stage.Player.Wait(.5f); !_battle.Turns.IsChoosing; stage.Player.Wait(.75f))
            look(new("entrance", null));
        stage.Player.WaitFor(Step, "the victory", Longest);
        _battle.Object.Destroy();                                   // it would go on with the result
    }

    /// <summary>Watches a battle that fights by itself, from its first turn to its end. Every action is seen.</summary>
    public void Watch(QuestBattle battle)
    {
        _battle = battle;
        _battle.Shown.Happened += OnHappened;
        stage.Player.WaitFor(Step, "the end", Longest);
        _battle.Object.Destroy();
    }

    void Enter(int quest, string second, bool others)
    {
        var order = SampleOrder.Meet(PartySize * 2 - 1, Level);
        var party = order[..PartySize];
        PlayerData.instance.RecordData.HeroList = new() { [FirstAdviser + quest % Advisers] = new() { level = 1, join_battle = 1 } };
        var scene = VelmoraTable.Scene.Get(VelmoraTable.Quest.Get(quest)!.scene_id_01)!;
        var usual = VelmoraTable.Monster.Get(scene.monster_id_02)!;
        scene.monster_id_02 = VelmoraTable.Monster.param.Where(row => row.tex_id == second).MinBy(row => Math.Abs(row.level - usual.level))!.id;
        var monsters = new[] { scene.monster_id_01, scene.monster_id_02, scene.monster_id_boss }.Select(static id => VelmoraTable.Monster.Get(id)!).ToList();
        monsters.ForEach(static row => row.hp *= Lasting);
        _battle = FightOnStage.Enter(stage, new() { questId = quest }, [.. party]);
        monsters.ForEach(static row => row.hp /= Lasting);
        scene.monster_id_02 = usual.id;
        if (!others)
            return;
        party.ForEach(_battle.Party.HideKnight);
        _battle.Party.groupList = order[PartySize..];
        _battle.Party.AvatarLoadingCount = PartySize;
        _battle.Party.groupList.ForEach(_battle.Party.PreloadKnight);
        stage.Player.WaitFor(() => _battle.Party.AvatarLoadingCount == 0, "the others", 60);
        stage.Player.Wait(1);
    }

    static IEnumerable<int> SkillsOf(Entity_Ai.Param mood) => new[] { mood.skill_id_01, mood.skill_id_02, mood.skill_id_03 }.Where(static id => id > 0);

    /// <summary>The common attack is seen everywhere, each other skill in every third film.</summary>
    static bool IsSeenIn(int quest, int skill) => skill == 0 || skill % 3 == quest % 3;

    /// <summary>Looks once a frame whether there is something to see or to decide.</summary>
    /// <returns>Whether all is over.</returns>
    bool Step()
    {
        foreach (var (_, shot) in _plan.Where(static shot => shot.At <= GameTime.SinceStart).ToList())
            look(shot);
        _plan.RemoveAll(static shot => shot.At <= GameTime.SinceStart);
        if (_plan.Count == 0 && _battle.Turns.IsChoosing)
            Choose();
        return _isOver && _plan.Count == 0;
    }

    void Choose()
    {
        var (actor, rules) = (_battle.Battle.Actor, _battle.Battle);
        if (_seen.Add($"{NameOf(actor)} chooses"))
        {
            stage.Player.Wait(.7f);
            look(new($"{NameOf(actor)} chooses", _battle.Shown.UnitOf(actor)));
        }
        if (!_isAdvised && rules.CurRound > 1)
        {
            rules.SetGauge(Battle.FullGauge);
            _isAdvised = _battle.Turns.PlayStaffSkillAnimation();
        }
        else if (!_hasFallen)
            _battle.Turns.CheckSkillAnimationAndGoOn(_toDo[actor].TryDequeue(out var skill) ? skill : 0);
        else
        {
            var prey = _battle.Shown.characList.Where(static unit => unit.ObjType == ObjectType.Enemy).MinBy(static unit => unit.IsBoss)!;
            prey.Fighter.HP = 1;
            _battle.Aim.MonsterClicker(prey);
            _battle.Turns.CheckSkillAnimationAndGoOn(0);
        }
    }

    void OnHappened(in BattleRecord record)
    {
        var unit = _battle.Shown.UnitOf(record.By ?? record.Who);
        switch (record.What)
        {
            case BattleEvent.TurnBegan when _battle.FightsByItself:
                _seen.Clear();
                Plan(new($"{NameOf(record.Who!)}'s turn", null), Running);
                break;
            case BattleEvent.TurnBegan:
                Prepare(_battle.Battle.Actor);
                break;
            case BattleEvent.ActionChosen:
                var skill = VelmoraTable.Skill.Get(record.Id)!;
                _action = $"{NameOf(record.By ?? record.Who!)} {skill.name}";
                _targets = [.. _battle.Shown.TargetsOf(record).ToArray().Select(_battle.Shown.UnitOf).OfType<CharacterMain>()];
                _hasLanded = !_seen.Add(_action);
                if (_hasLanded)
                    break;
                var isOwnView = skill.skill_flag < 20 && unit is not { IsBoss: true };
                Plan(new(_action, unit), isOwnView ? Casting : Running);
                if (isOwnView && VelmoraTable.PoseDialog.Get(skill.posedialog_id) is { range_effect.Length: > 0 })
                    Plan(new($"{_action}, comes", null), Coming);
                break;
            case BattleEvent.Hit or BattleEvent.Healed or BattleEvent.Reached or BattleEvent.BuffGained or BattleEvent.ObjectHit when !_hasLanded:
                _hasLanded = true;
                Plan(new($"{_action}, lands", _targets is [var target] ? target : null),
                    _targets.Length == 1 && !_battle.FightsByItself ? Struck : AllStruck);
                break;
            case BattleEvent.Down:
                _hasFallen |= record.Who!.ObjType == ObjectType.Knight;
                Plan(new($"{NameOf(record.Who!)} falls", _battle.Shown.UnitOf(record.Who)), Falling);
                if (record.Who!.IsBoss)
                    Plan(new("farewell", null), Farewell);
                break;
            case BattleEvent.BattleLost:
                _isOver = true;
                break;
            case BattleEvent.BattleWon:
                _isOver = true;
                Plan(new("victory", null), Winning);
                break;
        }
    }

    /// <summary>Nobody falls before everybody has done everything; then monsters strike until one of two has fallen, and never all.</summary>
    void Prepare(Fighter next)
    {
        var isLast = _toDo.Values.All(static left => left.Count == 0) && !_hasFallen && next.ObjType == ObjectType.Enemy;
        foreach (var unit in _battle.Battle.characList)
            unit.HP = isLast && unit is { ObjType: ObjectType.Knight, PosIndex: < 2 } ? 1 : unit.FullHp;
        if (next.ObjType == ObjectType.Enemy && _toDo[next].TryDequeue(out var skill))
            next.AiList = [new(0, 1, 0, new() { skill_id_01 = skill, skill_prob_01 = 1 })];
    }

    static string NameOf(Fighter unit) => unit.Uid.Length > 0 ? $"{unit.JOB}" : unit.ObjType == ObjectType.Knight ? unit.Name
        : VelmoraTable.Monster.Get(unit.monsterId)!.tex_id;

    void Plan(Shot shot, float[] moments)
    {
        foreach (var moment in moments)
            _plan.Add((GameTime.SinceStart + moment, shot));
    }
}
