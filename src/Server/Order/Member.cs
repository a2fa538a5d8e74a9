using System.Globalization;
using System.Runtime.InteropServices;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What stands between the player and one member of the order.</summary>
public sealed class Member
{
    /// <summary>A change of membership that the player has yet to hear of.</summary>
    public const int Joined = 1;

    /// <summary>How long a present waits.</summary>
    internal const int PresentLasts = 7 * Seconds.Day;

    public FriendStatus Status;
    public int Change;

    /// <summary>Unix seconds.</summary>
    public int Since, Seen, NextGift;
    public int Friendship;

    /// <summary>It has said no once.</summary>
    public bool HasDeclined;

    /// <summary>When the player last gave it something; 0 for never.</summary>
    public int LastGift() => NextGift > 0 ? NextGift - Seconds.Day : 0;

    public bool HasRisen;

    /// <summary>The player's things, by their uids.</summary>
    public EquipmentData Equipment = new();
    public List<int> Suit = [];
    public int Pose;
    public DisplayData? Display;
    public BattleData? Battle;
    public Comments Comments = [];

    /// <summary>What it brought and the player has not taken, also what has run out: the clock may be wrong.</summary>
    public List<DeadlineItemData> Presents = [];

    internal List<DeadlineItemData> WaitingPresents(int now) => Presents.FindAll(present => present.deadline > now);

    /// <summary>What it wrote and the player has not read.</summary>
    public List<MessageData> Chat = [];

    /// <summary>How often it answered.</summary>
    public int Said;

    /// <summary>What it has said lately, and when.</summary>
    public Dictionary<string, int> Spoken = [];

    /// <summary>The item that the player gave it last.</summary>
    public int LastPresent;

    public FriendRecord Describe(Call call, CastKnight knight, int playerLevel)
    {
        var sheet = new Sheet(call.Tables, knight, playerLevel);
        var record = sheet.Fill(new FriendRecord());
        record.user_id = knight.id;
        record.status = Status;
        record.last_login = LastSeen(knight, call).ToString(CultureInfo.InvariantCulture);
        record.equipment = Json.Write(Equipment);
        record.danmaku = Json.Write(Comments.Describe(call.Tables, sheet.Skills));
        record.member_fashion = Json.Write(Suit);
        record.member_pose = Pose;
        record.friendship = Friendship;
        record.friendship_levelup = HasRisen;
        record.present_list = Json.Write(WaitingPresents(call.Now));
        record.present_time = LastGift();
        record.message = Chat.Exists(message => message.create_time <= call.Now);
        (record.change, Change) = (Change, 0);
        record.display = Display == null ? record.display : Json.Write(Display);
        record.battle = Battle == null ? record.battle : Json.Write(Battle);
        return record;
    }

    internal void SetRight(Call call)
    {
        call.SetRight(ref Since);
        call.SetRight(ref Seen);
        call.SetRight(ref NextGift, Seconds.Day);
        foreach (var present in Presents)
        {
            call.SetRight(ref present.obtainTime);
            call.SetRight(ref present.deadline, PresentLasts);
        }
        foreach (var message in Chat)
        {
            var isWrong = message.create_time - Sleep.Length > call.Now;
            call.SetRight(ref message.create_time, message.create_time > call.Now ? Sleep.Length : 0);
            if (isWrong)
                message.create_time = call.Now;                     // it had been written: nobody sleeps that long
        }
        foreach (var line in Spoken.Keys)
            call.SetRight(ref CollectionsMarshal.GetValueRefOrNullRef(Spoken, line));
    }

    public void Write(Call call, CastKnight knight, string text, int time) =>
        Chat.Add(new MessageData { user_id_from = knight.id, user_id_to = call.Account.UserId, content = text, create_time = time });

    /// <summary>Knights have a life of their own: each was last here at another time of the day.</summary>
    internal static int LastSeen(CastKnight knight, Call call) =>
        Math.Min(call.Now - knight.id.Sum(letter => letter) * 977 % 40_000, Sleep.SeenAtLatest(knight, call));
}
