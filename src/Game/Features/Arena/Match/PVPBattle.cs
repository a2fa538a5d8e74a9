using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A match in the arena: knights against knights, and each of them acts by its plan. Nobody chooses, so watching is the game.</summary>
public sealed partial class PVPBattle : ReportedBattle
{
    const int Lost = 0, Won = 1;
    const int Failed = 341, Again = 431, GiveIn = 6031;         // Message ids

    public bool PVPEnd { get => IsOver; private set => IsOver = value; }

    /// <summary>The points after the match, with which the next one begins.</summary>
    int _score;

    /// <summary>What the first win of a day brings.</summary>
    List<CoinData> _gains = [];

    public MatchReview Review { get; private set; } = null!;

    public override bool FightsByItself => true;
    public override int LeaveQuestion => GiveIn;

    /// <summary>The review hears everything before the screens that ask it.</summary>
    public override void InitSetting()
    {
        base.InitSetting();
        Review = new(this);
        Happened += Review.Hear;
    }

    protected override BattleMode MakeMode(Rulebook rules) => new ArenaMode(Quest, rules.Tuning);

    protected override IEnumerator WinResult()
    {
        if (PVPEnd)
            yield break;
        PVPEnd = true;
        yield return base.WinResult();
    }

    /// <summary>The opponents have their moment, too.</summary>
    protected override IEnumerator LoseResult()
    {
        if (!PVPEnd && characList.Find(static unit => unit.ObjType == ObjectType.Enemy) is { } winner)
            yield return Cheer(winner);
        yield return base.LoseResult();
    }

    /// <summary>Whoever leaves has lost.</summary>
    protected override void Report()
    {
        var (status, before) = (Battle.State == BattleState.Won ? Won : Lost, PlayerData.instance.GetCoins());
        VelmoraMessageMgr.RequestPvpResult(new UPvpResult { Status = status }, reply =>
        {
            if (IsDestroyed)
                return;
            _gains = Gains.Coins(PlayerData.instance.GetCoins().Select(coin => KeyValuePair.Create(coin.Key, coin.Value - before[coin.Key])).Where(static gain => gain.Value > 0));
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                ShowResult(status, reply);
            else
                VelmoraUIRoot.instance.ShowMsgBox(false, LeaveBattle, null, Failed, (int)reply.ReturnCode);         // it was settled elsewhere
        });
    }

    protected override ResultOfBattle ResultOf(DMessageBase reply)
    {
        var result = (DPvpResult)reply;
        _score = result.Score;
        return new ResultOfArena(result, args.pvpOriScore)
        {
            PlayAgain = PlayAgainLaGan, Gains = _gains, Lessons = Battle.State == BattleState.Won ? [] : [.. Review.Lessons()],
        };
    }

    /// <summary>Once more, with the same team and plans.</summary>
    void PlayAgainLaGan() => ArenaMatch.Offer(Again, new BattleMainArgs
    {
        previousSceneName = args.previousSceneName, previousSceneSetting = args.previousSceneSetting, pvpStrategyList = args.pvpStrategyList, pvpOriScore = _score,
    }, begun: Forget);
}

sealed class ArenaQuests : BattleKind
{
    const int Arena = 7;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Arena;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<PVPBattle>();
}
