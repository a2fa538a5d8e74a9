/*
 * Fills one row of the vault's list with a friend's name, experience and portrait.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What one friend has put by.</summary>
public sealed class FriendExpDonation : Component
{
    const int NameText = 7002, ExpText = 7003;                      // Message ids; both take a colour

    public RawImage CharIcon = null!;
    public Label CharName = null!, Exp = null!;

    public void Set(StoreExp data)
    {
        CharName.Text = Messages.Text(NameText, data.name, CommonFunc.GetStringValue(DefaultTextColor.Blue));
        Exp.Text = Messages.Text(ExpText, data.exp, CommonFunc.GetStringValue(DefaultTextColor.Orange));
        // Name and amount come with the donation, but the portrait needs the friend's own data.
        // Without it CharIcon keeps what it had.
        if (PlayerData.instance.GetFriendData(data.user_id) is { } friend)
            AvatarSnapshot.instance.GetOrCreateSnapshot(friend, portrait => OwnPicture.Show(CharIcon, portrait));
    }
}
