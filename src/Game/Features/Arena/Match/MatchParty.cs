using System.Collections;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The player's team was chosen in the lobby, with a plan for everybody.</summary>
sealed class MatchParty(QuestBattle fight) : PartyArrival(fight)
{
    protected override KnightSheet SheetOf(string uid) => base.SheetOf(uid) with { Strategy = args.pvpStrategyList[uid] };

    /// <summary>It comes as far as it is still in the order. The loading screen stays until everybody is here.</summary>
    public override IEnumerator ChooseParty()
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
}
