/*
 * Answers with the player's stored Progress, written into one payload under the names the client
 * reads; only att_leaderboard is worked out elsewhere, by Leaderboard.Places. Nothing in the
 * request is used.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The whole record of what the player has done.</summary>
sealed class GetProgress : Handler<UGetRecord>
{
    protected override Reply Handle(UGetRecord request, Call call) => Describe(call);

    public static Payload Describe(Call call)
    {
        var progress = call.Own<Progress>();
        // Plain numbers go in by Value; lists, dictionaries and data objects go in by Text. A new
        // field has to follow the same split.
        return new Payload()
            .Text("killed_monsters", progress.Monsters)
            .Text("quest_list", progress.Quests)
            .Text("modification_list", progress.Remodelling)
            .Text("modification_info", progress.Masters)
            .Text("challenge", progress.Challenges)
            .Value("island_anchor", progress.Island)
            .Text("mainstory", progress.Story)
            .Text("hero_list", progress.Heroes)
            .Value("win_count", progress.ArenaWins)
            .Value("highest_score", progress.BestScore)
            .Value("highest_order", progress.BestPlace)
            .Text("att_leaderboard", Leaderboard.Places(call))
            .Text("weapons_collection", progress.Weapons)
            .Text("coins_collection", progress.Coins);
    }
}
