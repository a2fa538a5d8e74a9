using Velmora.Protocol;

namespace Velmora.Game;

// What it is given to hold.
public sealed partial class VelmoraAvatar
{
    /// <param name="weapon">None when it could not be loaded.</param>
    /// <param name="rightOrLeftHand">True is right.</param>
    public delegate void OnCompleteSetupWeapon(Entity_Item.Param data, HeldWeapon? weapon, bool rightOrLeftHand, bool isVisible);

    /// <summary>What it holds, seen or not.</summary>
    public IReadOnlyList<HeldWeapon> Weapons => _hands.Weapons;

    /// <summary>Gives it a weapon. Two-handed ones empty both hands, and are taken out of both.</summary>
    public void SetupWeapon(Entity_Item.Param data, bool rightOrLeftHand, OnCompleteSetupWeapon? onComplete = null)
    {
        if (RefusesChange())
            onComplete?.Invoke(data, null, rightOrLeftHand, true);
        else
            _hands.SetupWeapon(data, rightOrLeftHand, onComplete);
    }

    /// <summary>Gives it the weapons that are seen first, and spare ones for other poses. Always calls back, once.</summary>
    public void SetupMultiWeapon(List<LoadWeaponData> mainDataList, List<LoadWeaponData> subDataList, Action<bool>? OnCompleteSetWeapon = null)
    {
        if (RefusesChange())
            OnCompleteSetWeapon?.Invoke(false);
        else
            _hands.SetupMultiWeapon(mainDataList, subDataList, OnCompleteSetWeapon);
    }

    public void UnloadWeapon(bool rightOrLeftHand) => _hands.UnloadWeapon(rightOrLeftHand);

    /// <summary>Takes all sets out of both hands.</summary>
    public void UnloadMultiWeapon() => _hands.EmptyHands();

    /// <summary>Shows the weapons for a pose and hides the others.</summary>
    /// <param name="weaponLimit">Skill.weapon_type or PoseDialog.weapon.</param>
    public void SwitchWeaponByLimit(int weaponLimit) => SwitchWeaponByLimit((WeaponPoseType)weaponLimit);
    public void SwitchWeaponByLimit(WeaponPoseType weaponLimit) => _hands.SwitchWeaponByLimit(weaponLimit);
}
