/*
 * Sets up one tower's card when it first becomes active, either locked or with the player's record
 * and working buttons. The buttons pass the card's group to the parent UIChallenge, which opens
 * the panels. Later the parent calls ShowBest with the ranks, and the leader's pennant is hung on
 * the tower by the same Hang as the player's own.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A tower's card, and the pennants on the tower that show how far the player and the best have come.</summary>
public sealed class UIChallengeStageButton : Component
{
    const int Farthest = 6000, You = 30242;                     // Message ids

    public ChallengeGroup Group;
    public UIChallenge Parent = null!;
    public SceneObject InfoPanel = null!, LockPanel = null!;
    public Label Title = null!, Record = null!, Progress = null!, LockHint = null!;
    public VelmoraButton StageBtn = null!, LeaderboardBtn = null!, RuleBtn = null!;

    /// <summary>Climb along the tower, which is as high as <see cref="Wall"/>.</summary>
    public UIRect Own = null!, Best = null!, Wall = null!;
    public Label OwnText = null!, BestText = null!;

    /// <summary>
    /// A tower is open once the quest named by the quest_id of its first quest is in the player's
    /// QuestList. The test for None comes first, so no quests are looked up for group 0.
    /// </summary>
    bool IsOpen => Group != ChallengeGroup.None && PlayerData.instance.RecordData.QuestList.Contains(TowerQuests.Of((int)Group)[0].quest_id);

    protected override void FirstActive()
    {
        // Leaves before the buttons get their handlers, so a locked card opens nothing. This is
        // checked once, at the first activation, and the handlers are therefore added only once.
        if (!IsOpen)
        {
            LockStage();
            return;
        }
        var quests = TowerQuests.Of((int)Group);
        InfoPanel.SetActive(true);
        LockPanel.SetActive(false);
        StageBtn.Interactable = true;
        Title.Text = quests[0].name;
        var (record, farthest) = (TowerQuests.Record((int)Group), Messages.Text(Farthest));
        Record.Text = record is null ? "-" : $"{MathF.Floor(record.score)}";
        // FindIndex counts from 0, hence the 1 added. A recorded quest that isn't in this tower
        // gives -1 and is shown as 0.
        Progress.Text = $"{farthest} {(record is null ? "-" : quests.FindIndex(quest => quest.id == record.quest) + 1)}";
        if (record is not null)
            Hang(Own, OwnText, Messages.Text(You), record.quest);
        StageBtn.Clicked += () => Parent.OnOpenInfo((int)Group);
        LeaderboardBtn.Clicked += () => Parent.OnOpenLeaderboard((int)Group);
        RuleBtn.Clicked += () => Parent.OnOpenStageRule((int)Group);
    }

    public void LockStage()
    {
        InfoPanel.SetActive(false);
        LockPanel.SetActive(true);
        StageBtn.Interactable = false;
    }

    /// <summary>Names whoever holds the first rank, unless that is the player.</summary>
    public void ShowBest(List<LeaderboardUserData> ranks)
    {
        // An empty list doesn't match the pattern, so before the boards arrive the pennant stays
        // as it was. If the player leads, the Own pennant already marks that place.
        if (IsOpen && ranks is [{ } first, ..] && first.name != PlayerData.instance.Name)
            Hang(Best, BestText, first.name, first.quest);
    }

    void Hang(UIRect pennant, Label text, string who, int quest)
    {
        var (place, all) = (TowerQuests.PlaceOf((int)Group, quest), TowerQuests.Of((int)Group).Count);
        text.Text = $"{who} {place}";
        // Spreads the quests evenly from foot to top: with 21 quests and a wall 400 high, place 1
        // hangs at 0, place 6 at 400 * 5 / 20 = 100, and place 21 at 400.
        pennant.AnchoredPosition = new Vector2(pennant.AnchoredPosition.X, Wall.Height * (place - 1) / (all - 1));
        // Place 0 means that the quest isn't in this tower, and the pennant is hidden.
        pennant.SetActive(place > 0);
    }
}
