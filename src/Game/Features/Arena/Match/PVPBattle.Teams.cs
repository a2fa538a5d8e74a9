using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Both teams: who they are, and how they come onto the stage.
public sealed partial class PVPBattle
{
    /// <summary>The opponents' records, in the order of the match, by the id that each has in this battle only.</summary>
    public Dictionary<string, MatchData> MatchDataWithUID { get; } = [];

    /// <summary>All of them fight at the level of the first.</summary>
    protected override IReadOnlyList<BattleStage> MakeStages(Fighters fighters)
    {
        var opponents = args.pvpData?.Match ?? [];
        foreach (var (place, opponent) in opponents.Index())
            MatchDataWithUID[$"opponent_{place}"] = opponent;
        var sheets = MatchDataWithUID.Select(opponent => SheetOf(opponent.Key, opponent.Value)).ToList();
        Log.Info($"Opponents: {Json.Write(sheets)}");
        return [BattleStage.Of(sheets.ConvertAll(sheet => fighters.Knight(sheet, side: ObjectType.Enemy)))];
    }

    KnightSheet SheetOf(string uid, MatchData opponent) =>
        KnightSheet.Opponent(opponent, MatchDataWithUID.Values.First().level) with { Uid = uid, Pose = opponent.PoseUse };

    public override KnightData? LookOf(string uid) => MatchDataWithUID.GetValueOrDefault(uid)?.KnightWithEquipment;

    public override Dialog? LinesOf(CharacterMain unit) => MatchDataWithUID.GetValueOrDefault(unit.Uid)?.Dialog ?? base.LinesOf(unit);

    protected override KnightSheet SheetOf(string uid) => base.SheetOf(uid) with { Strategy = args.pvpStrategyList[uid] };

    /// <summary>The arena's plans are made in its lobby; those of other battles stay as they are.</summary>
    protected override void InitStrategyData() { }

    protected override IEnumerator EnemySetup(Fighter enemy)
    {
        var opponent = MatchDataWithUID[enemy.Uid];
        SceneObject? figure = null;
        yield return BattleKnight.Make(Object, opponent.KnightWithEquipment ?? new(), owner: "", SheetOf(enemy.Uid, opponent), knight => figure = knight.Object);
        figure ??= new SceneObject(enemy.Name, Object);         // it fights unseen
        Put(figure, $"EnemyPos_{enemy.PosIndex}");
        Enter(enemy, figure);
    }

    /// <summary>The team was chosen in the lobby, as far as it is still in the order. The loading screen stays until everybody is here.</summary>
    protected override IEnumerator ChooseParty()
    {
        groupList = [.. args.pvpStrategyList.Keys.Where(PlayerData.instance.IsOfOrder)];
        AvatarLoadingCount = groupList.Count;
        foreach (var uid in groupList)
            PreloadKnight(uid);
        while (AvatarLoadingCount > 0)
            yield return null;
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true);
        StartMainBattle();
    }

    IEnumerable<Fighter> Everybody => Battle.Setup.Party.Concat(Stages[0].Enemies);
}
