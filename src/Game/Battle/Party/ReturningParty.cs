using System.Collections;

namespace Velmora.Game;

/// <summary>With automatic start the last party for such a battle comes again, without a question.</summary>
public class ReturningParty(QuestBattle fight) : PartyArrival(fight)
{
    public override IEnumerator ChooseParty()
    {
        var isChosen = VelmoraSettingsBase.AutoStartBattleOn && Selection is { IsRemembered: true };
        Selection?.SetTitleActive(!isChosen);
        Selection?.SetSelectionActive(!isChosen);
        yield return base.ChooseParty();
        if (!isChosen || Selection is not { } selection)
            yield break;
        groupList = selection.selectList;
        StartMainBattle();
    }
}
