/*
 * Lists the forbidden words, each with a flag for where it applies. Unlike the keyed tables, it
 * hands its base no key selector.
 */
namespace Velmora.Protocol;

public sealed class Entity_ForbiddenWord : PositionalTable<Entity_ForbiddenWord.Param>
{
    public const string ASSET_NAME = "ForbiddenWord";

    public sealed class Param
    {
        public int id;
        public string word = "";
        public int flag; // 0 names and chat, else names only
    }
}
