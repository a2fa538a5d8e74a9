using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Runs one stage of a battle: asks the rules what happens (<see cref="Battle"/>) and shows it, action by action. It decides no number itself.
/// Kinds of battle derive from it and replace single steps; a <see cref="BattleKind"/> says for which quests.
/// </summary>
public partial class QuestBattle : Component, IPartyBattle
{
    readonly BattleRecords _records = new();
    Rulebook _rules = null!;

    public BattleMainArgs args { get; set; } = new();

    /// <summary>The rules' side. Screens read what has been shown instead, beside what never changes.</summary>
    public Battle Battle { get; private set; } = null!;

    public Entity_Quest.Param Quest { get; private set; } = new();

    /// <summary>Who waits on each stage.</summary>
    public IReadOnlyList<BattleStage> Stages { get; private set; } = [];

    /// <summary>User ids of the party, in the order in which it was chosen.</summary>
    public List<string> groupList { get; set; } = [];

    /// <summary>The fight runs, from its first turn on.</summary>
    public bool IsBattleStart { get; private set; }
    public bool IsBattleEnd => Battle.IsBattleEnd;

    /// <summary>One battle follows another without the player, until it is stopped.</summary>
    public virtual bool GoesOnByItself => false;

    /// <summary>Nobody is asked what to do: everybody follows a plan, whatever the player has chosen for other battles.</summary>
    public virtual bool FightsByItself => GoesOnByItself;

    /// <summary>What this kind of battle changes in the rules.</summary>
    protected virtual BattleMode MakeMode(Rulebook rules) => new(Quest);

    protected virtual IReadOnlyList<BattleStage> MakeStages(Fighters fighters) => fighters.Stages(Quest);

    /// <summary>Knows the quest and who waits. The party is still to be chosen, except where a battle goes on.</summary>
    public virtual void InitSetting()
    {
        Quest = VelmoraTable.Quest.Get(args.questId) ?? new();
        _rules = args.battle?.Setup.Rules ?? new(VelmoraTable);
        Stages = args.battle?.Stages ?? MakeStages(new Fighters(_rules, Log.Error));
        if (args.battle is not { } running)
            return;
        (Battle, groupList) = (running, [.. running.Setup.Party.Select(knight => knight.Uid)]);
        running.dropInfo.CopyTo(dropInfo, 0);                   // what was found before
    }

    /// <summary>Decides what chance does in this battle.</summary>
    protected virtual int Seed => VelmoraUtility.GetRandomSeed();

    /// <summary>Makes the battle for the chosen party, without those who have just left the order. The log holds all that is needed to play it again.</summary>
    protected void Muster()
    {
        var (player, fighters, seed) = (PlayerData.instance, new Fighters(_rules, Log.Error), Seed);
        groupList = groupList.FindAll(player.IsOfOrder);
        var sheets = groupList.ConvertAll(SheetOf);
        var advisers = player.RecordData.HeroList.Where(hero => hero.Value.join_battle > 0).OrderBy(hero => hero.Value.join_battle)
            .Select(hero => VelmoraTableUtility.GetHeroByGroup(VelmoraTable.Hero, hero.Key).Find(row => row.level_0 == hero.Value.level)).OfType<Entity_Hero.Param>().ToList();
        Log.Info($"Battle {Quest.id}, seed {seed}, advisers {Json.Write(advisers.Select(row => row.id))}: {Json.Write(sheets)}");
        Battle = new Battle(new BattleSetup
        {
            Rules = _rules, Mode = MakeMode(_rules), Party = sheets.ConvertAll(sheet => fighters.Knight(sheet, advisers)), Stages = Stages,
            Advisers = advisers.ConvertAll(fighters.Adviser), Drops = args.dropList, Random = new SeededRandom(seed), Log = Log.Error,
        });
        Battle.Collect(args.previousDropInfo ?? []);
    }

    /// <summary>How one of the party goes into the battle.</summary>
    protected virtual KnightSheet SheetOf(string uid) => PlayerData.instance is var player && uid == player.Uid ? player.Sheet : player.SheetOf(player.GetFriendData(uid)!);

    /// <summary>The first turn of the stage, and then one after another.</summary>
    protected void BeginTurns()
    {
        _records.Clear();
        Battle.Open(_records);
        IsBattleStart = true;
        Run(ShowAll());
    }
}
