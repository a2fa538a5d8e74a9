using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>All that the game needs of the player to begin.</summary>
sealed class SceneLogin : Handler<USceneLogin>
{
    protected override Reply Handle(USceneLogin request, Call call) => new Payload()
        .Value("userData", GetKnight.Describe(call))
        .Value("userRecord", GetProgress.Describe(call))
        .Value("userInventory", GetInventory.Describe(call))
        .Value("userQuestCount", GetPlays.Describe(call));
}
