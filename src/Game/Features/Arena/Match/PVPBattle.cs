using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A match in the arena: knights against knights, and each of them acts by its plan. Nobody chooses, so watching is the game.</summary>
public sealed class PVPBattle : ReportedBattle
{
    /// <summary>The review hears everything before the screens that ask it.</summary>
    public PVPBattle()
    {
        Review = new(this);
        Shown.Happened += Review.Hear;
    }

    public MatchReview Review { get; }

    /// <summary>The opponents' records, in the order of the match, by the id that each has in this battle only.</summary>
    public Dictionary<string, MatchData> MatchDataWithUID { get; } = [];

    public override bool FightsByItself => true;

    public override MatchScreens Screens => field ??= new(this);
    public override Battlefield Field => field ??= new MatchField(this);
    public override PartyArrival Party => field ??= new MatchParty(this);
    public override StageOpening Opening => field ??= new MatchOpening(this);
    public override BattlePlans Plans => field ??= new MatchPlans(this);
    public override BattleTurns Turns => field ??= new MatchTurns(this);
    public override BattleEnd End => field ??= new MatchEnd(this);

    protected override BattleMode MakeMode(Rulebook rules) => new ArenaMode(Quest, rules.Tuning);

    /// <summary>All opponents fight at the level of the first.</summary>
    protected override IReadOnlyList<BattleStage> MakeStages(Fighters fighters)
    {
        foreach (var (place, opponent) in (args.pvpData?.Match ?? []).Index())
            MatchDataWithUID[$"opponent_{place}"] = opponent;
        var sheets = MatchDataWithUID.Keys.Select(SheetOf).ToList();
        Log.Detail($"Opponents: {Json.Write(sheets)}");
        return [BattleStage.Of(sheets.ConvertAll(sheet => fighters.Knight(sheet, side: ObjectType.Enemy)))];
    }

    /// <summary>How an opponent goes into the match.</summary>
    public KnightSheet SheetOf(string uid) =>
        KnightSheet.Opponent(MatchDataWithUID[uid], MatchDataWithUID.Values.First().level) with { Uid = uid, Pose = MatchDataWithUID[uid].PoseUse };
}

/// <summary>The arena's plans are made in its lobby; those of other battles stay as they are.</summary>
sealed class MatchPlans(QuestBattle fight) : BattlePlans(fight)
{
    public override void InitStrategyData() { }
}

/// <summary>Beside those of every battle: both teams before the match, and whose plan says what during it.</summary>
public sealed class MatchScreens(QuestBattle fight) : BattleScreens(fight)
{
    public PVPBattleStart? pvpBattleStartRef { get; private set; }

    public override IEnumerator LoadAllUI(VelmoraSceneBase scene)
    {
        yield return base.LoadAllUI(scene);
        yield return Load<PVPRoundHint>(scene, PVPRoundHint.ASSET_NAME, static _ => { });
        yield return Load<PVPBattleStart>(scene, PVPBattleStart.ASSET_NAME, screen => pvpBattleStartRef = screen);
    }
}

sealed class ArenaQuests : BattleKind
{
    const int Arena = 7;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Arena;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<PVPBattle>();
}
