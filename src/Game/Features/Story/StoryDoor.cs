/*
 * Describes two ways to a screen by overriding what Door offers: the story chart has a button in
 * the main row, the quest screen a person in town.
 */
using Velmora.Protocol;

namespace Velmora.Game;

sealed class StoryDoor : Door
{
    public override string Screen => UIStory.ASSET_NAME;
    public override MainButton Button => new(MainRow.Features, 2, "story", 30353);
    public override bool TakesOver => true;
    public override bool IsLong => true;
    public override string ArrivalName => Screen;
    public override void Open(UICanvasBase screen) => screen.Open();
}

/// <summary>What somebody in town asks for.</summary>
sealed class QuestDoor : Door
{
    public override string Screen => "UIQuest";
    public override NpcType[] People => [NpcType.Quest];
}
