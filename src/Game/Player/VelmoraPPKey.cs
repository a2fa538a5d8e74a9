using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Preferences that belong to the player, not to this machine.</summary>
public static class VelmoraPPKey
{
    /// <summary>Unix seconds from which other heroes speak, and a JSON list of the ids of those who do.</summary>
    public const string ROUNDTABLE_DIALOG_UPDATE_TIME = "ROUNDTABLE_DIALOG_UPDATE_TIME", ROUNDTABLE_DIALOG_LIST = "ROUNDTABLE_DIALOG_LIST";

    /// <summary>The chapter with which the story opens, and how far the player has been shown it.</summary>
    public const string STORY_DEFAULT_CHAPTER = "STORY_DEFAULT_CHAPTER", STORY_LAST_CHAPTER = "STORY_LAST_CHAPTER", STORY_LAST_STAGE = "STORY_LAST_STAGE";

    /// <summary>1 once the player has been shown the first stage.</summary>
    public const string IntroGuide = "IntroGuide";

    /// <summary>Advisers that the player knows, what waits for it, and the town to which it comes home.</summary>
    public const string HERO_NEW = "HERO_NEW", PROMPT_CACHE = "PROMPT_CACHE", VELMORA_CURRENT_TOWN = "VELMORA_CURRENT_TOWN";

    /// <summary>Somebody new begins where another has played.</summary>
    public static void Forget()
    {
        foreach (var key in (ReadOnlySpan<string>)[ROUNDTABLE_DIALOG_UPDATE_TIME, ROUNDTABLE_DIALOG_LIST, STORY_DEFAULT_CHAPTER, STORY_LAST_CHAPTER,
            STORY_LAST_STAGE, IntroGuide, HERO_NEW, PROMPT_CACHE, VELMORA_CURRENT_TOWN])
            Preferences.Delete(key);
    }
}
