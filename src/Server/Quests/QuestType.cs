namespace Velmora.Server;

/// <summary>Kinds of quests, the type in their table.</summary>
static class QuestType
{
    public const int Person = 0, Board = 1, Story = 2, Island = 3, Challenge = 5, Arena = 7, Team = 8;
}
