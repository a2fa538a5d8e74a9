using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The guests. A touch brings the camera to one, who talks, and opens recruiting.
public sealed partial class LoungeBarScene
{
    /// <summary>So many of the places are stools; the first guests take them.</summary>
    public int seats;

    /// <summary>Copied for each guest.</summary>
    public BarGuest guestModel = null!;

    readonly OrderedDictionary<string, BarGuest> guestDic = [];
    SceneObject? _company;                                          // all guests of this round; what still arrives for an earlier one ends with it
    Routine? _seating;

    /// <param name="isUpdateMode">The player has asked for others: the first one gets the attention.</param>
    void LoadGuest(bool isUpdateMode)
    {
        _seating?.Kill();
        _company?.Destroy();
        guestDic.Clear();
        _company = new SceneObject("guests", Object);
        _seating = Run(StartLoadGuest(_company, isUpdateMode));
    }

    IEnumerator StartLoadGuest(SceneObject company, bool isUpdateMode)
    {
        if (Recruits.Recommended is null)
            yield return VelmoraMessageMgr.RequestRecommendPlayer(new URecommendPlayer { AreaId = Recruits.Bar, Refresh = false });
        if (Recruits.Recommended is null)
            Log.Warning("Net Connection failed when ---RecommendPlayer---");
        EventManager.Send(BarEvents.SwitchBartenderAction);
        foreach (var (place, knight) in Recruits.Here.ToArray())
        {
            var guest = Seat(company, $"guestPosAnchor_{place}");
            yield return guest.Run(guest.StartFeast(knight, isSeated: place < seats));
            guest.Button.OnClick.Add(() => ShowRecruitUI(guest));
            guest.Button.Interactive = true;
            guestDic[knight.user_id] = guest;
            EventManager.Send(BarEvents.RecruitModelFinish, knight.user_id);
            if (place == 0 && isUpdateMode)
                OnSwitchLoungeBarTargetGuest(knight.user_id);
        }
        VelmoraUIRoot.instance.SetConnectingUI(false);
    }

    /// <summary>Somebody new at a place of the scene's model, who can't be touched yet.</summary>
    BarGuest Seat(SceneObject company, string place)
    {
        var guest = guestModel.Copy(company, active: true);
        if (Object.FindSpot(place) is { } spot)
            (guest.Object.Position, guest.Object.Rotation) = (spot.Position, spot.Rotation);
        (guest.Button.targetAnchor, guest.Button.Interactive) = (Object.FindSpot(place + "_view"), false);
        return guest;
    }

    void ShowRecruitUI(BarGuest guest)
    {
        Run(StartGoto(new(RecruitUI.ASSET_NAME, UserId: guest.Knight.user_id)));
        guest.Talk();
    }

    /// <summary>Turns to a guest, or to the first that is left when that one has joined.</summary>
    void OnSwitchLoungeBarTargetGuest(string userId)
    {
        if (guestDic.TryGetValue(userId, out var guest) && (guest.HasJoined
            ? guestDic.Values.FirstOrDefault(static other => !other.HasJoined) : guest) is { } next)
            next.Button.OnPointerClickPort();
    }
}
