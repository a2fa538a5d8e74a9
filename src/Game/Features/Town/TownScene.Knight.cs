using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// The player's own knight on the square.
public sealed partial class TownScene
{
    /// <summary>Where it stands.</summary>
    public SceneObject? ownKnight;

    /// <summary>It comes when the player has signed in, dressed as it is now.</summary>
    IEnumerator StartShowKnight()
    {
        if (ownKnight is null)
            yield break;
        VelmoraAvatar? knight = null;
        yield return VelmoraAvatar.Make(ownKnight, made => knight = made);
        if (knight is null)
            yield break;
        knight.DefaultAnimatorStateNameHash = Animator.Hash("Stand01");
        knight.SetupAvatar(PlayerData.instance.KnightWithEquipment, PlayerData.instance.Uid, _defaultEnable: false);
        yield return Wait.Until(() => !knight.IsAvatarLoading);
        knight.SetActive(true);
        yield return knight.StartDissolveEffect(true);
    }
}
