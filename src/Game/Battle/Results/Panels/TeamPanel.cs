using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What is left of the monster that a whole team wears down, and where the reward waits in the end.</summary>
public sealed class TeamPanel : ResultPanel
{
    const int StillStands = 30334, HasFallen = 30335;           // Message ids

    public Label QuestName = null!, HpLeft = null!, HpWhole = null!, RewardText = null!;
    public UIBar HpBar = null!;

    TeamQuestData _team = new();

    public override void Prepare(Entity_Quest.Param quest, RecordData before) => QuestName.Text = quest.name;

    public override bool Show(ResultOfBattle result)
    {
        if (result is not ResultOfTeam { Team: { totalHp: > 0 } team } attempt)
            return false;
        _team = team;
        (HpLeft.Text, HpWhole.Text) = ($"{team.HpLeft}", $"／{team.totalHp}");
        RewardText.Text = Messages.Text(team.HpLeft > 0 ? StillStands : HasFallen);
        HpBar.SetValue(attempt.HpBefore / (float)team.totalHp, false);
        return true;
    }

    public override void DeedsShown() => HpBar.SetValue(_team.HpLeft / (float)_team.totalHp, true);
}
