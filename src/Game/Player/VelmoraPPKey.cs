namespace Velmora.Game;

/// <summary>Preferences of the round table and the story.</summary>
public static class VelmoraPPKey
{
    /// <summary>Unix seconds from which other heroes speak, and a JSON list of the ids of those who do.</summary>
    public const string ROUNDTABLE_DIALOG_UPDATE_TIME = "ROUNDTABLE_DIALOG_UPDATE_TIME", ROUNDTABLE_DIALOG_LIST = "ROUNDTABLE_DIALOG_LIST";

    /// <summary>The chapter with which the story opens, and how far the player has been shown it.</summary>
    public const string STORY_DEFAULT_CHAPTER = "STORY_DEFAULT_CHAPTER", STORY_LAST_CHAPTER = "STORY_LAST_CHAPTER", STORY_LAST_STAGE = "STORY_LAST_STAGE";
}
