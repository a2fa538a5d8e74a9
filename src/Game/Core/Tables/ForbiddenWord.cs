using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Checks what players type. Until its table has arrived it lets nothing through.</summary>
public static class ForbiddenWord
{
    /// <summary>Fetches the words; whoever lets players type calls it on opening.</summary>
    public static void Setup() => TableManager.instance.LoadTable<Entity_ForbiddenWord>(Entity_ForbiddenWord.ASSET_NAME, null);

    public static bool Validate(string word, bool isCreatCharacter = true) =>
        Find() is { } table && WordFilter.Allows(table, word, isCreatCharacter);

    /// <summary>The text without blanks and with forbidden words masked.</summary>
    public static string ValidateAndReplace(string word) =>
        Find() is { } table ? WordFilter.Mask(table, word) : "";

    /// <summary>Asks for the words once more when they could not be fetched, so that the player's next try can succeed.</summary>
    static Entity_ForbiddenWord? Find()
    {
        if (TableManager.instance.GetTable<Entity_ForbiddenWord>(Entity_ForbiddenWord.ASSET_NAME) is { } table)
            return table;
        Setup();
        Log.Error("需要先執行ForbiddenWord.Setup();");
        return null;
    }
}
