/*
 * Shows a tower's name and its rules, which Set fills in before the panel is opened.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What holds in a tower.</summary>
public sealed class UIChallengeStageRule : UIBlurCanvasBase
{
    const int FirstRules = 6201;                                // Message id of the first tower's

    public Label Title = null!, Content = null!;

    public void Set(int groupId)
    {
        Title.Text = TowerQuests.Of(groupId)[0].name;
        // Group 103 reads message 6203. The messages hold a backslash and an n as two characters,
        // which become a real line break here; other groups get no text.
        Content.Text = groupId is >= (int)ChallengeGroup.Stage1 and <= (int)ChallengeGroup.Stage3
            ? Messages.Text(FirstRules + groupId - (int)ChallengeGroup.Stage1).Replace("\\n", "\n") : "";
    }

    public void OnClose() => Run(StartClose());
}
