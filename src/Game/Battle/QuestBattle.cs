using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// One stage of a battle, from the party's choice to its end. The rules decide what happens (<see cref="Battle"/>), and the parts show it, each its own piece.
/// A kind of battle derives from this, puts parts of its own in their place, and has a <see cref="BattleKind"/> beside it that says for which quests.
/// </summary>
public class QuestBattle : Component
{
    Rulebook _rules = null!;

    public QuestBattle() => Aim = new(Shown);

    public BattleMainArgs args { get; set; } = new();
    public Entity_Quest.Param Quest { get; private set; } = new();
    public bool IsFirstStage => args.stageNum == 0 && args.battle is null;

    /// <summary>Who waits on each stage.</summary>
    public IReadOnlyList<BattleStage> Stages { get; private set; } = [];

    /// <summary>The rules' side. Screens read what has been shown instead, beside what never changes.</summary>
    public Battle Battle { get; private set; } = null!;
    public ShownBattle Shown { get; } = new();
    public Aim Aim { get; }
    public SkillComments Comments { get; } = new();

    public virtual BattleScreens Screens => field ??= new(this);
    public virtual Battlefield Field => field ??= new(this, Shown, Aim);
    public virtual PartyArrival Party => field ??= new(this);
    public virtual StageOpening Opening => field ??= new(this);
    public virtual BattlePlans Plans => field ??= new(this);
    public virtual BattleTurns Turns => field ??= new(this);
    public virtual BattleEnd End => field ??= new(this);

    /// <summary>Knows the quest and who waits. The party is still to be chosen, except where a battle goes on.</summary>
    public void InitSetting()
    {
        Quest = VelmoraTable.Quest.Get(args.questId) ?? new();
        _rules = args.battle?.Setup.Rules ?? new(VelmoraTable);
        Stages = args.battle?.Stages ?? MakeStages(new Fighters(_rules, Log.Error));
        if (args.battle is not { } running)
            return;
        Battle = Shown.Battle = running;
        Party.groupList = [.. running.Setup.Party.Select(knight => knight.Uid)];
    }

    /// <summary>Builds the stage. On the first one the player then chooses the party; to the others it comes as it stood before.</summary>
    public IEnumerator Begin(VelmoraSceneBase scene)
    {
        yield return Screens.LoadAllUI(scene);
        yield return Field.BuildSceneByTable(args, Stages.ElementAtOrDefault(args.stageNum) ?? new([], []), _rules);
        if (IsFirstStage)
            yield return Party.ChooseParty();
        else
        {
            Party.StartLoadKnightStage23();
            yield return Opening.ShowStage();
            yield return InitBattleData();
        }
    }

    /// <summary>The party is chosen: the fight begins.</summary>
    public void StartMainBattle()
    {
        Muster();
        Party.TakePlaces(Battle.Setup.Party);
        Run(InitBattleData());
    }

    /// <summary>Makes the rules' side. The detailed log holds all that is needed to play the battle again.</summary>
    protected void Muster()
    {
        var (fighters, seed, party, advisers) = (new Fighters(_rules, Log.Error), Seed, Party.Sheets(), PartyArrival.Advisers());
        Log.Info($"Battle {Quest.id} begins with {string.Join('、', party.Select(static sheet => sheet.Name))}.");
        Log.Detail($"Battle {Quest.id}, seed {seed}, advisers {Json.Write(advisers.Select(row => row.id))}: {Json.Write(party)}");
        Battle = new Battle(new BattleSetup
        {
            Rules = _rules, Mode = MakeMode(_rules), Party = party.ConvertAll(sheet => fighters.Knight(sheet, advisers)), Stages = Stages,
            Advisers = advisers.ConvertAll(fighters.Adviser), Drops = args.dropList, Random = new SeededRandom(seed), Log = Log.Error,
        });
        Battle.Collect(args.previousDropInfo ?? []);
        Shown.Battle = Battle;
    }

    /// <summary>Everybody stands there: the stage opens, and then one turn follows another.</summary>
    IEnumerator InitBattleData()
    {
        Field.Preload(Battle.Setup);
        Screens.CloseSelection();
        Screens.resultUIRef?.Init();
        Screens.battleUIRef?.Portraits.Prepare(Shown.Everybody);
        yield return Opening.Play();
        Screens.battleUIRef?.InitQuestInfo();
        Screens.battleUIRef?.Open();
        Turns.IsAutoBattle = FightsByItself || VelmoraSettingsBase.AutoBattleOn;
        Turns.Begin();
    }

    /// <summary>The last turn has been seen.</summary>
    public IEnumerator Finish()
    {
        Log.Info($"Battle {Quest.id}, stage {args.stageNum + 1}: {Battle.State} in round {Battle.CurRound}.");
        return Battle.State switch
        {
            BattleState.StageWon => End.TransferBattleStage(),
            BattleState.Won => End.WinResult(),
            _ => End.LoseResult(),
        };
    }

    /// <summary>What this kind of battle changes in the rules.</summary>
    protected virtual BattleMode MakeMode(Rulebook rules) => new(Quest);

    protected virtual IReadOnlyList<BattleStage> MakeStages(Fighters fighters) => fighters.Stages(Quest);

    /// <summary>Decides what chance does in this battle.</summary>
    public int Seed { private get; set; } = VelmoraUtility.GetRandomSeed();

    /// <summary>What the place is called.</summary>
    public virtual string StageName => args.Scene?.name ?? "";

    /// <summary>One battle follows another without the player, until it is stopped.</summary>
    public virtual bool GoesOnByItself => false;

    /// <summary>Nobody is asked what to do: everybody follows a plan, whatever the player has chosen for other battles.</summary>
    public virtual bool FightsByItself => GoesOnByItself;

    /// <summary>The quest's story is told, before a stage or after it, until the quest has been won, well or not.</summary>
    public virtual bool IsTold(bool isStart) => !PlayerData.instance.RecordData.MainStory.complete.ContainsKey(args.questId);
}
