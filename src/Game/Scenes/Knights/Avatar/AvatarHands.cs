/*
 * Loads weapon models, hangs them on the hand bones of an AvatarFigure and keeps the list of what
 * is held. SetupWeapon replaces what is in the hands, while SetupMultiWeapon adds several weapons,
 * some of them hidden, among which SwitchWeaponByLimit then chooses by pose. Both load through
 * StartSetupWeapon, which needs the figure's hand bones, so a body must have been joined first.
 * Loads take time, so each carries the _grips counts of its start and is dropped if its hand was
 * emptied since.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a knight holds: one weapon in each hand, or in battles several sets, of which the one that fits the pose is seen.</summary>
sealed class AvatarHands(VelmoraAvatar avatar, AvatarFigure figure)
{
    const string RightHandBone = "L4", LeftHandBone = "L5";

    /// <summary>How a weapon is held: Item.flag_0.</summary>
    const int OneHanded = 1, LeftHanded = 2, TwoHanded = 3, Special = 4;

    readonly List<HeldWeapon> _weapons = [];
    /// <summary>
    /// The last weapon given to SetupWeapon; emptying the hands doesn't clear it.
    /// </summary>
    Entity_Item.Param? currentWeapon;
    (int Right, int Left) _grips;                           // a weapon that arrives after its hand was emptied is too late

    /// <summary>Seen or not.</summary>
    public IReadOnlyList<HeldWeapon> Weapons => _weapons;

    bool HasHands => figure.HasBone(RightHandBone) && figure.HasBone(LeftHandBone);

    public void SetupWeapon(Entity_Item.Param data, bool right, VelmoraAvatar.OnCompleteSetupWeapon? onComplete)
    {
        // A two-handed or special weapon, new or previous, concerns both hands; otherwise the
        // other hand keeps its weapon.
        if (data.flag_0 is TwoHanded or Special || currentWeapon?.flag_0 is TwoHanded or Special)
            EmptyHands();
        else
            UnloadWeapon(right);
        currentWeapon = data;
        // _grips is read after the unloading above, so this load counts as current and earlier
        // ones for that hand as late.
        avatar.Run(StartSetupWeapon(data, right, isVisible: true, _grips, onComplete));
    }

    IEnumerator StartSetupWeapon(
        Entity_Item.Param data, bool right, bool isVisible, (int Right, int Left) grips, VelmoraAvatar.OnCompleteSetupWeapon? onComplete)
    {
        HeldWeapon? held = null;
        if (!HasHands)
            Log.Error("找不到模型的 L4, L5 不會設定武器");
        else if (data is { flag_0: Special, type: (int)ItemType.FIST_CLAWS })
        {
            yield return Hold("r", inRight: true);
            // The assignment inside the argument also changes what onComplete is told. For claws
            // it hears of the left hand, and held is the left claw, or null if that one didn't
            // load.
            yield return Hold("l", inRight: right = false);
        }
        else if (data.flag_0 == OneHanded)
            yield return Hold(right ? "r" : "l", right);
        else if (data.flag_0 is LeftHanded or TwoHanded || data is { flag_0: Special, type: (int)ItemType.GUITAR })
            yield return Hold("", inRight: right = false);
        else if (data.flag_0 != Special)
            Log.Error($"裝備旗標錯誤: flag_0={data.flag_0}");
        // Called after errors too, with held null, so the receiver has to check it. The hand
        // reported is the one used, which for left-handed and two-handed weapons is the left
        // whatever was asked.
        onComplete?.Invoke(data, held, right, isVisible);

        IEnumerator Hold(string postFix, bool inRight)
        {
            var name = data.tex_id + postFix;
            yield return ResourceManager.StartLoad<Model>(VelmoraAvatar.AB_NAME_WEAPON, name, (_, _, model) =>
            {
                // Cleared for each load, so that a failed second claw doesn't report the first.
                held = null;
                if (model is null)
                    Log.Error($"無法載入武器資源 assetName={name}");
                else if (avatar.IsDestroyed || (inRight ? grips.Right != _grips.Right : grips.Left != _grips.Left))
                    ResourceManager.Unload(VelmoraAvatar.AB_NAME_WEAPON, name);
                else
                    _weapons.Add(held = new(data, inRight, Hang(model, name, inRight)) { IsShown = isVisible });
            });
        }
    }

    /// <summary>Puts it into a hand. It shares the figure's material, and so whatever happens to the figure: tint, grey, dissolving.</summary>
    SceneObject Hang(Model model, string name, bool inRight)
    {
        // The object bears the asset's name because UnloadWeapon unloads by it; another name would
        // leave the asset loaded.
        var weapon = new SceneObject(name, figure.Bone(inRight ? RightHandBone : LeftHandBone)) { Layer = avatar.Layer };
        var shown = weapon.Add<ModelRenderer>();
        (shown.Model, shown.Materials, shown.IsHeld) = (model, [figure.Look], true);
        return weapon;
    }

    public void UnloadWeapon(bool right)
    {
        // Counted even if the hand is empty, to catch loads under way. Two quick calls for the
        // right hand give (1, 0) and (2, 0); the first weapon arrives with 1, finds 2 and is
        // unloaded.
        _grips = right ? (_grips.Right + 1, _grips.Left) : (_grips.Right, _grips.Left + 1);
        foreach (var weapon in _weapons)
            if (weapon.InRightHand == right)
            {
                weapon.Object.Destroy();
                ResourceManager.Unload(VelmoraAvatar.AB_NAME_WEAPON, weapon.Object.Name);
            }
        _weapons.RemoveAll(weapon => weapon.InRightHand == right);
    }

    public void EmptyHands()
    {
        UnloadWeapon(true);
        UnloadWeapon(false);
    }

    public void SetupMultiWeapon(List<LoadWeaponData> shown, List<LoadWeaponData> spare, Action<bool>? onComplete) =>
        avatar.Run(StartSetupMultiWeapon(shown, spare, onComplete));

    IEnumerator StartSetupMultiWeapon(List<LoadWeaponData> shown, List<LoadWeaponData> spare, Action<bool>? onComplete)
    {
        // One snapshot serves the whole set, so emptying a hand midway drops the weapons still to
        // come for it. Nothing is emptied here; the set joins what is already held.
        var (all, grips) = (shown.Concat(spare).ToArray(), _grips);
        // Loaded one after the other, the shown ones first: with 2 shown and 3 spare, indexes 0
        // and 1 are visible and 2 to 4 hidden.
        for (var i = 0; i < all.Length; i++)
            yield return StartSetupWeapon(all[i].itemData, right: !all[i].assignToLeftHand, isVisible: i < shown.Count, grips, null);
        // Tells whether there are hands, not whether each weapon loaded.
        onComplete?.Invoke(HasHands);
    }

    public void SwitchWeaponByLimit(WeaponPoseType weaponLimit)
    {
        var grips = PoseWeapons.Of(weaponLimit);
        // Only one-handed weapons must match the hand as well as the type: a grip for the right
        // hand leaves one in the left hidden. Other types match in either hand, and a pose without
        // grips hides everything.
        foreach (var weapon in _weapons)
            weapon.IsShown = Array.Exists(grips, grip =>
                (int)grip.Type == weapon.Data.type && (grip.InRightHand == weapon.InRightHand || grip.Type != ItemType.ONE_HANDED_WEAPONS));
    }
}

/// <summary>A weapon in a knight's hand.</summary>
public sealed class HeldWeapon(Entity_Item.Param data, bool inRightHand, SceneObject weapon)
{
    public Entity_Item.Param Data => data;
    public bool InRightHand => inRightHand;

    /// <summary>On the hand's bone, named after its model.</summary>
    public SceneObject Object => weapon;

    /// <summary>
    /// A hidden weapon is only inactive and stays loaded until its hand is emptied.
    /// </summary>
    public bool IsShown
    {
        get => weapon.ActiveSelf;
        internal set => weapon.SetActive(value);
    }
}

/// <summary>One weapon of a set.</summary>
public sealed class LoadWeaponData
{
    public required Entity_Item.Param itemData;
    /// <summary>
    /// Decides only for one-handed weapons; for the others flag_0 and the type settle the hand.
    /// </summary>
    public bool assignToLeftHand;
}

/// <summary>The set of weapons that a pose or skill shows.</summary>
public enum WeaponPoseType { None = 0, Shield, TwoWeapon, Lance, Guitar, Fist, Bow, Wand }
