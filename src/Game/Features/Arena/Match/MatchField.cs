/*
 * Builds an opponent's figure from its record in the match, puts it at the spot for its position
 * and enters it among the shown units with its lines and look.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The opponents are knights, too.</summary>
sealed class MatchField(PVPBattle match) : Battlefield(match, match.Shown, match.Aim)
{
    readonly PVPBattle _match = match;

    public override IEnumerator EnemySetup(Fighter enemy)
    {
        var opponent = _match.MatchDataWithUID[enemy.Uid];
        SceneObject? figure = null;
        // figure stays null unless the callback delivers a knight, so Put and Enter need the
        // substitute below.
        yield return BattleKnight.Make(Object, opponent.KnightWithEquipment ?? new(), owner: "", _match.SheetOf(enemy.Uid), knight => figure = knight.Object);
        figure ??= new SceneObject(enemy.Name, Object);         // it fights unseen
        Put(figure, $"EnemyPos_{enemy.PosIndex}");
        var unit = _match.Shown.Enter(enemy, figure);
        (unit.Lines, unit.Look) = (opponent.Dialog, opponent.KnightWithEquipment);
    }
}
