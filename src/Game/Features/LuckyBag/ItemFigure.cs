using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>An item's model among the elements of a screen, as large as its rect. What has no model shows its picture.</summary>
[Needs(typeof(LoadModel))]
public sealed class ItemFigure : Component
{
    const float Tilt = 35, Sway = 20, SwayTime = 2.4f;              // degrees, degrees, seconds

    /// <summary>In place of a model.</summary>
    public ItemIcon Icon = null!;

    Entity_Item.Param? _wanted;

    /// <summary>Ends when it can be seen, or when there is nothing to see.</summary>
    public IEnumerator StartShow(Entity_Item.Param item)
    {
        Clear();
        _wanted = item;
        var hasModel = false;
        if (VelmoraModelCamera.GetWeaponOrOthersAbName(item) is { } bundle)
            yield return Get<LoadModel>()!.StartLoad(bundle, VelmoraTableUtility.GetTexId(item), model =>
            {
                hasModel = true;
                LoadModel.Fit(model, Get<UIRect>()!, Hang(VelmoraTableUtility.GetItemType(item)));
                model.LocalRotation *= Angles.ToRotation(new(0, -Sway, 0));
                model.TurnBy(new(0, 2 * Sway, 0), SwayTime).WithEase(Ease.InOutSine).WithLoops(-1, Loop.Yoyo);
            });
        if (_wanted != item || hasModel)
            yield break;
        Icon.SetActive(true);
        Icon.Set(item.id);
    }

    /// <summary>Weapons hang aslant, shields straight, and gloves upright, not as they are worn.</summary>
    static Vector3 Hang(ItemType type) => type switch
    {
        ItemType.SHIELD or ItemType.ATTRIBUTE_STONE => Vector3.Zero,
        ItemType.FIST_CLAWS => new(-90, 0, 0),
        _ => new(0, 0, Tilt),
    };

    /// <summary>By the finger.</summary>
    public void Turn(float degrees) => Object.LocalRotation *= Angles.ToRotation(new(0, degrees, 0));

    public void Clear()
    {
        _wanted = null;
        Icon.SetActive(false);
        Object.LocalRotation = Quaternion.Identity;
        Get<LoadModel>()!.Clear();
    }
}
