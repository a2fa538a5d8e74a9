using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's knight order: its members, and who asked to join.</summary>
public sealed class Order
{
    /// <summary>By user id, in the order in which they came.</summary>
    public Dictionary<string, Member> Members = [];
    public List<string> Invitations = [];

    /// <summary>Everybody who ever was a member: they bring their things only once.</summary>
    public List<string> Known = [];

    /// <summary>The day on which somebody last asked to join.</summary>
    public int LastInvitation;

    /// <summary>Nobody asks to join an order that nobody has heard of.</summary>
    public const int QuestsToBeKnown = 5;

    public bool IsFull(Call call) => Members.Count >= Vip.Of(call).Members;

    public Member Find(string userId) => Members.GetValueOrDefault(userId) ?? throw new RefusedException(EReturnCode.NOT_FRIENDSHIP);

    /// <summary>Whoever joins for the first time brings what its class begins with, if there is room for it.</summary>
    public void Join(Call call, CastKnight knight, FriendStatus status)
    {
        var member = new Member { Status = status, Since = call.Now };
        if (!Known.Contains(knight.id) && Bag.MostEntries - call.Own<Bag>().Items.Count >= Member.RoomForThings && call.Tables.Job.Get((int)knight.job) is { } job)
            member.Equipment = Wardrobe.BeginnersThings(call, job, knight.id);
        Members.Add(knight.id, member);
        Invitations.Remove(knight.id);
        if (!Known.Contains(knight.id))
            Known.Add(knight.id);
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
