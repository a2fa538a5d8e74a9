/*
 * Reads the player's own Stats from the "attributes" text of the user reply.
 */
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

// The player's own knight.
public static class UserReplies
{
    extension(DGetUserData reply)
    {
        public Stats? Attributes => reply.FromText<Stats>("attributes", "can't get Attributes");
    }
}
