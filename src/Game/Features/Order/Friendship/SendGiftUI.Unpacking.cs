/*
 * Plays the friend's reaction to a gift. After the server has taken the gift, OnSendGift calls
 * SayThanks and runs StartUnpacking as a coroutine, passing the friend, the gift and the returned
 * item as arguments; only the avatar is read from the screen's fields. StartUnpacking turns the
 * knight, zooms in and hands over to StartShow for the animation. Without a loaded avatar that
 * part is skipped, but the returned item is still shown. Both endings lead to ShowOrder, at once
 * or through the gift window's callback.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What happens on the friend's stage once it has the present.
public sealed partial class SendGiftUI
{
    const string Things = "others", GiftBox = "o015", LeftHand = "L5";
    const int FirstThanks = 415, Thanks = 4;                        // Message ids
    const float TurnTime = 1, LongestShow = 8;                      // seconds

    /// <summary>Half to the camera, half to the box; where that stands and looks, seen from the stage; and the friend's mouth.</summary>
    static readonly Vector3 Sideways = new(0, -24, 0), Eye = new(0.2f, 1.35f, 3.5f), Seen = new(0.1f, 1.12f, 0), Mouth = new(0.42f, 1.62f, 0);

    /// <summary>The player writes a line with it.</summary>
    static void SayThanks(FriendData friend)
    {
        var line = Messages.Text(FirstThanks + Chance.Range(0, Thanks));
        VelmoraMessageMgr.RequestSendMessage(new USendMessage { FriendId = friend.user_id, Content = line }, reply =>
        {
            // The line enters the local chat only when the server has accepted it, so a refused
            // message leaves no trace there.
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                MessageManager.instance.SetMessage(PlayerData.instance.Uid, friend.user_id, line, MessageManager.GetUnixTime(), needSave: true);
        });
    }

    IEnumerator StartUnpacking(FriendData friend, ItemData gift, ItemData? back, bool isLiked)
    {
        if (_avatar.Alive() is { IsAvatarLoadSuccess: true } knight)
        {
            knight.Object.TurnTo(Angles.ToRotation(Sideways), TurnTime).WithEase(Ease.OutExpo);
            // Eye and Seen are offsets in the stage's own space, so they are rotated with it
            // before its position is added. An unrotated stage at the origin puts the camera at
            // (0.2, 1.35, 3.5).
            var stage = ChivalryUIAnchor.CurrentAnchor;
            if (VelmoraCamera.instance is { } camera)
                yield return camera.ZoomIn(stage.Position + Vector3.Transform(Eye, stage.Rotation), stage.Position + Vector3.Transform(Seen, stage.Rotation),
                    VelmoraCamera.TIME);
            // The zoom takes time, so the knight may have gone since the first check.
            if (!knight.IsGone())
                yield return StartShow(knight, VelmoraTableUtility.GetDialog(VelmoraTable.Dialog, gift.item_id, friend), isLiked);
        }
        if (back is null)
            ShowOrder();
        else
            yield return Load<UIGetGift>(UIGetGift.ASSET_NAME, shown => shown.Open(UIGetGift.GetGiftType.Feedback, friend.name, Item.Of(back), ShowOrder));
    }

    static void ShowOrder() => EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));

    /// <summary>It puts its weapons away, opens the box, and says what it thinks of it.</summary>
    static IEnumerator StartShow(VelmoraAvatar knight, string line, bool isLiked)
    {
        VelmoraUIRoot.instance.SetEventSystem(false);
        SceneObject? box = null;
        UISpeechBubble? bubble = null;
        foreach (var weapon in knight.Weapons)
            weapon.Object.SetActive(false);
        yield return ResourceManager.StartLoad<SceneObject>(Things, GiftBox, (_, _, template) => box = template?.Copy(knight.Bone(LeftHand), active: true));
        yield return Load<UISpeechBubble>(UISpeechBubble.ASSET_NAME, loaded => bubble = loaded);
        try
        {
            knight.AnimatorBody.SetTrigger(isLiked ? "goGiftGood" : "goGiftBad");
            // A female knight who likes the gift plays girl_stand12, a male one who doesn't plays
            // boy_stand11.
            box?.GetBelow<Animator>()?.Play($"{(knight.KnightData.Gender == EGender.Female ? "girl" : "boy")}_{(isLiked ? "stand12" : "stand11")}");
            bubble?.Open();
            bubble?.Set(knight.Object.Position + Mouth, line);
            // Gives the animator a frame to take up the trigger. The wait below ends on a state
            // not tagged gift, so it could otherwise end at once on the old one.
            yield return null;
            var latest = GameTime.SinceStart + LongestShow;
            // LongestShow ends the wait even if the animation never leaves its gift state.
            yield return Wait.Until(() => knight.IsDestroyed || knight.AnimatorBody.State?.Tag != "gift" || GameTime.SinceStart > latest);
        }
        finally
        {
            VelmoraUIRoot.instance.SetEventSystem(true);
            bubble.Alive()?.Unload();
            if (box is not null)
            {
                // The copy goes before the asset that it was made from is unloaded.
                box.Alive()?.Destroy();
                ResourceManager.Unload(Things, GiftBox);
            }
            if (!knight.IsGone())
                foreach (var weapon in knight.Weapons)
                    weapon.Object.SetActive(true);
        }
    }
}
