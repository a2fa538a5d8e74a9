namespace Velmora.Protocol;

/// <summary>How client and server number who stands where in a quest: 11 × stage + 0 to 5 for monsters, 6 to 9 for things to break.</summary>
public static class BattlePlaces
{
    public const int OfStage = 11, FirstThing = 6;
}
