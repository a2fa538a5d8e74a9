using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's knight order: its members, and who asked to join.</summary>
public sealed class Order : ITimed
{
    /// <summary>Nobody asks to join an order that nobody has heard of.</summary>
    internal const int QuestsToBeKnown = 5;

    /// <summary>Free entries in the bag that a newcomer's things need, so that the player keeps room for its own.</summary>
    const int RoomForThings = 80;

    /// <summary>Who had something to say about a newcomer before.</summary>
    const int OldFriends = 3;

    /// <summary>By user id, in the order in which they came.</summary>
    public OrderedDictionary<string, Member> Members = [];
    public List<string> Invitations = [];

    /// <summary>Who has brought its things.</summary>
    public List<string> Moved = [];

    /// <summary>The day on which somebody last asked to join.</summary>
    public int LastInvitation;

    void ITimed.SetRight(Call call)
    {
        foreach (var member in Members.Values)
            member.SetRight(call);
    }

    public bool IsFull(Call call) => Members.Count >= Vip.Of(call).Members;

    public Member Find(string userId) => Members.GetValueOrDefault(userId) ?? throw new RefusedException(EReturnCode.NOT_FRIENDSHIP);

    internal Member Join(Call call, CastKnight knight, FriendStatus status)
    {
        Invitations.Remove(knight.id);
        var member = Members[knight.id] = new Member { Status = status, Since = call.Now };
        for (var friend = 0; friend < OldFriends; friend++)
            Life.Comment(call, Cast.All[Random.Shared.Next(Cast.All.Count)], Person.Get(call, knight.id));
        return member;
    }

    /// <summary>Whoever was asked to come brings what its class begins with, once and if there is room for it.</summary>
    internal void Recruit(Call call, CastKnight knight, FriendStatus status)
    {
        var member = Join(call, knight, status);
        if (Moved.Contains(knight.id) || Bag.MostEntries - call.Own<Bag>().Items.Count < RoomForThings || call.Tables.Job.Get((int)knight.job) is not { } job)
            return;

        member.Equipment = Wardrobe.BeginnersThings(call, job, knight.id);
        Moved.Add(knight.id);
    }

    /// <summary>The members by their user id, as the client reads them.</summary>
    public Dictionary<string, FriendRecord> Describe(Call call)
    {
        var level = call.Own<Knight>().Level(call.Tables);
        return Members.Where(member => Cast.Find(member.Key) != null)
            .ToDictionary(member => member.Key, member => member.Value.Describe(call, Cast.Find(member.Key)!, level));
    }

    /// <summary>Knights who are no members.</summary>
    public Dictionary<string, FriendRecord> Describe(Call call, IEnumerable<string> others) =>
        others.Select(Cast.Find).OfType<CastKnight>().ToDictionary(knight => knight.id, knight => Describe(call, knight));

    public FriendRecord Describe(Call call, CastKnight knight)
    {
        var record = new Sheet(call.Tables, knight, call.Own<Knight>().Level(call.Tables)).Fill(new FriendRecord());
        record.user_id = knight.id;
        record.status = Members.GetValueOrDefault(knight.id)?.Status ?? FriendStatus.NOT_FRIEND;
        record.last_login = Member.LastSeen(knight, call).ToString(CultureInfo.InvariantCulture);
        return record;
    }
}
