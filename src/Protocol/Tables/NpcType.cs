namespace Velmora.Protocol;

/// <summary>What somebody in a hub is there for, and the table whose row <c>p_1</c> is. The screen for it says so by its <c>Door</c>.</summary>
public enum NpcType
{
    [RefersTo<Entity_Quest>] Quest,
    Board,                                                  // p_1: a group of quests
    [RefersTo<Entity_Shop>] Shop,
    [RefersTo<Entity_Dialog>] Talking,
    [RefersTo<Entity_Buff>] Blessing,
    [RefersTo<Entity_Message>] Contract_0,
    [RefersTo<Entity_Dialog>] Pedestrian,
    [RefersTo<Entity_Message>] Contract_1,
    [RefersTo<Entity_Dialog>] Info,
}
