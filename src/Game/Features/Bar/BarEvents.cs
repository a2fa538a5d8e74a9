namespace Velmora.Game;

/// <summary>What the bar's scene and its screen tell each other.</summary>
public static class BarEvents
{
    /// <summary>Guests of the bars, by their user ids: the one to face (or ""), one who has joined, one whose figure is ready.</summary>
    public static readonly GameEvent<string> SwitchLoungeBarTargetGuest = new(), RecruitSuccess = new(), RecruitModelFinish = new();

    /// <summary>Somebody found by name.</summary>
    public static readonly GameEvent<FriendData> SearchStart = new();
    public static readonly GameEvent SearchEnd = new(), RecruitUpdate = new(), SwitchBartenderAction = new();
}
