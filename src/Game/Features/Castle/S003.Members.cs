/*
 * Seats friends in the hall and lets them talk. StartShowMembers draws friends by lot until the
 * places or the friends run out, and Seat notes each knight that was made. StartRefreshMembers
 * then dresses and shows them, and runs again whenever looks may have changed. A touch on a place
 * ends in Talk, which picks a line and opens a balloon.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Friends who came by. A touch lets them speak: at first their own line, then one of their class.
public sealed partial class S003
{
    const int Joined = 1, HasJoined = 6315, HasLeft = 6316;         // FriendRecord.change; Message ids
    const int Normal = 0;                                           // emotion of a balloon

    static readonly Vector3 AboveHead = new(0, 0.05f, 0);

    /// <summary>Places for friends.</summary>
    public List<ModelButton> Members = [];

    /// <summary>
    /// One index means the same place in Members, MemberAvatars and _members. Entries are only
    /// added, so the number that Talk was given stays right.
    /// </summary>
    readonly List<VelmoraAvatar> MemberAvatars = [];
    readonly List<FriendData> _members = [];
    readonly HashSet<int> _showedDialogMemberIndexs = [];

    static void TellWhoCameAndWent()
    {
        foreach (var friend in PlayerData.instance.FriendData.Where(static friend => friend.change != 0))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, friend.change == Joined ? HasJoined : HasLeft, friend.name);
            // Cleared once told, or the next visit would tell it again.
            friend.change = 0;
        }
    }

    IEnumerator StartShowMembers()
    {
        var friends = PlayerData.instance.FriendData.ToList();
        // MemberAvatars grows only in Seat. If no knight comes of a friend, the next one drawn
        // gets the same place.
        while (MemberAvatars.Count < Members.Count && friends.Count > 0)
        {
            var friend = Chance.Of(friends);
            friends.Remove(friend);
            yield return VelmoraAvatar.Make(Members[MemberAvatars.Count].Object, knight => Seat(friend, knight));
        }
        yield return StartRefreshMembers();
    }

    void Seat(FriendData friend, VelmoraAvatar knight)
    {
        // Taken before the knight is added, so the count is its index: the first gets 0.
        var place = MemberAvatars.Count;
        _members.Add(friend);
        MemberAvatars.Add(knight);
        // Hidden until StartRefreshMembers has dressed it.
        knight.SetActive(false);
        Members[place].OnTweenComplete.Add(() => Talk(place));
    }

    /// <summary>Friends dress as they are now, and those who have left go.</summary>
    /// <param name="updatePlayer">The player's own knight looks different, too.</param>
    public void RefreshMemberAvatars(bool updatePlayer)
    {
        if (updatePlayer && Player is { IsAvatarLoading: false } knight)
        {
            knight.SetupAvatar(PlayerData.instance.KnightWithEquipment, PlayerData.instance.Uid);
            Run(SetAfterAvatarReady(knight));
        }
        Run(StartRefreshMembers());
    }

    IEnumerator StartRefreshMembers()
    {
        // The count is read anew on each turn, so knights seated during a wait are dressed as
        // well.
        for (var i = 0; i < MemberAvatars.Count; i++)
        {
            var (knight, friend) = (MemberAvatars[i], _members[i].user_id);
            var look = PlayerData.instance.GetFriendData(friend)?.KnightWithEquipment;
            SetTouch(Members[i], look is not null);
            if (look is null)
            {
                // Whoever has left is only hidden. Removing the entry would shift the places of
                // those behind.
                knight.SetActive(false);
                continue;
            }
            // Another refresh may still be dressing this knight; it has to finish before the next
            // look goes on.
            yield return Wait.Until(() => !knight.IsAvatarLoading);
            knight.SetupAvatar(look, friend, _defaultEnable: false);
            yield return SetAfterAvatarReady(knight);
        }
    }

    /// <summary>Where nobody stands, a touch reaches what lies behind.</summary>
    static void SetTouch(ModelButton place, bool isThere) => place.Get<Collider>()?.IsEnabled = isThere;

    void Talk(int place)
    {
        var (friend, knight) = (_members[place], MemberAvatars[place]);
        knight.PlayAnimation(Chance.Of(["Stand06", "Stand07", "Stand08"]));
        // Add is true only for the first touch of a place, so a friend's own line comes once. A
        // friend without a Dialog uses up that first touch with a line of the class.
        Run(StartTalk(_showedDialogMemberIndexs.Add(place) && friend.Dialog is { } own ? own.Idle : ClassLine(friend.job), Mouth(Members[place])));
    }

    static string ClassLine(EJob job) =>
        VelmoraTable.Job.Get((int)job) is { } row ? VelmoraTable.Dialog.Get(Chance.Of(VelmoraTableUtility.GetMemberDialogIds(row)))?.dialog_a ?? "" : "";

    /// <summary>
    /// A collider 1.8 high puts the balloon 1.85 above the place's position; without a collider
    /// only the 0.05 remains.
    /// </summary>
    static Vector3 Mouth(ModelButton place) => place.Object.Position + new Vector3(0, place.Get<Collider>()?.Bounds.Size.Y ?? 0, 0) + AboveHead;

    IEnumerator StartTalk(string line, Vector3 mouth)
    {
        var isThere = false;
        yield return UICanvasBase.Load<DialogUI>(DialogUI.ASSET_NAME, balloon =>
        {
            isThere = true;
            balloon.Open();
            balloon.Setup(line, Normal, mouth, null);
        });
        // With no balloon there is none to close later, so the word that no screen is open goes
        // out from here.
        if (!isThere)
            EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
    }
}
