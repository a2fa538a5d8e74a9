using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The player's own knight on the square.
public partial class TownScene
{
    static readonly Vector3 Floor = new(0, 0.14f, 0);               // of the basket

    /// <summary>Where it stands.</summary>
    public SceneObject? ownKnight;

    VelmoraAvatar? _knight;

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
        knight.Object.Add<StepsAside>();
        yield return knight.StartDissolveEffect(true);
        _knight = knight;
    }

    /// <summary>Takes the knight along in the balloon's basket. It waves.</summary>
    public void Board()
    {
        if (_knight.Alive() is not { } knight || Carrier?.Get<ModelRenderer>()?.Bone("body") is not { } basket)
            return;
        knight.Object.SetParent(basket);
        (knight.Object.LocalPosition, knight.Object.LocalRotation) = (Floor, Quaternion.Identity);
        knight.PlayAnimation("Hello");
        Run(knight.StartDissolveEffect(true));
    }
}
