using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Checks what players type. Until its table has arrived it lets nothing through.</summary>
public static class ForbiddenWord
{
    const string NotReady = "需要先執行ForbiddenWord.Setup();";

    static Entity_ForbiddenWord? Table => TableManager.instance.GetTable<Entity_ForbiddenWord>(Entity_ForbiddenWord.ASSET_NAME);

    /// <summary>Fetches the words; whoever lets players type calls it on opening.</summary>
    public static void Setup() => TableManager.instance.LoadTable<Entity_ForbiddenWord>(Entity_ForbiddenWord.ASSET_NAME, null);

    public static bool Validate(string word, bool isCreatCharacter = true)
    {
        if (Table is { } table)
            return WordFilter.Allows(table, word, isCreatCharacter);
        Log.Error(NotReady);
        return false;
    }

    /// <summary>The text without blanks and with forbidden words masked.</summary>
    public static string ValidateAndReplace(string word)
    {
        if (Table is { } table)
            return WordFilter.Mask(table, word);
        Log.Error(NotReady);
        return "";
    }
}
