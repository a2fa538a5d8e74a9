using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Who doesn't give in to whom: both teams are presented before their match.</summary>
sealed class MatchOpening(PVPBattle match) : StageOpening(match)
{
    readonly PVPBattle _match = match;

    /// <summary>Everybody rides on the arena's platform.</summary>
    public override IEnumerator Play()
    {
        if (Fight.Object.FindSpot("platform")?.Find("s006") is { } ground)
            foreach (var unit in Fight.Shown.Everybody)
                unit.Object.SetParent(ground);
        return base.Play();
    }

    /// <summary>Both teams first, then the banner of every fight.</summary>
    protected override IEnumerator ShowStartBattleInfo()
    {
        if (_match.Screens.pvpBattleStartRef is { } banner && Fight.args.pvpData is { } enemy)
        {
            banner.Set(SideOf(enemy.Name ?? "", enemy.Score, Fight.Stages[0].Enemies, looksRight: true),
                SideOf(PlayerData.instance.Name, Fight.args.pvpOriScore, Fight.Battle.Setup.Party, looksRight: false));
            yield return Wait.Until(static () => !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf);      // the arena is seen behind it
            yield return banner.Play();
        }
        yield return base.ShowStartBattleInfo();
    }

    PVPBattleStart.Side SideOf(string name, int points, IReadOnlyList<Fighter> team, bool looksRight) => new(name, points,
        [.. team.Select(static knight => knight.JOB)],
        TeamPicture.Take([.. team.Select(Fight.Shown.UnitOf).OfType<CharacterMain>().Select(static unit => unit.Object)], looksRight));
}
