using System.Collections;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How a class is shown to players who choose one: in what it starts with, and ready to fight.</summary>
/// <param name="RightHand">Item ids, 0 for an empty hand.</param>
/// <param name="Stance">The battle stance that is seen first.</param>
/// <param name="Stances">All stances of the class.</param>
/// <param name="Medal">The frame of its sign.</param>
public sealed record ClassShow(int Armour, int Helmet, int RightHand, int LeftHand, int Stance, Range Stances, string Medal)
{
    static readonly Dictionary<EJob, ClassShow> ByJob = new()
    {
        [EJob.warrior] = new(11392, 11390, 10001, 10115, 3, 1..6, "medalRed"),
        [EJob.paladin] = new(11393, 11391, 10063, 10131, 1, 1..6, "medalBlue"),
        [EJob.mage] = new(11402, 11394, 10164, 0, 14, 11..16, "medalViolet"),
        [EJob.necromancer] = new(11403, 11395, 10154, 0, 18, 11..21, "medalPlum"),
        [EJob.ranger] = new(11404, 11396, 0, 10242, 25, 21..26, "medalGreen"),
        [EJob.bard] = new(11405, 11397, 10263, 0, 27, 26..31, "medalOrange"),
        [EJob.fighter] = new(11407, 11399, 10326, 0, 33, 31..36, "medalSand"),
        [EJob.assassin] = new(11406, 11398, 10071, 10071, 9, 6..11, "medalNight"),
        [EJob.priest] = new(11408, 11400, 10160, 0, 20, 11..21, "medalTeal"),
        [EJob.shaman] = new(11409, 11401, 10171, 0, 17, 11..21, "medalRust"),
    };

    public static ClassShow Of(EJob job) => ByJob[job];

    /// <summary>Puts everything on, one piece after the other.</summary>
    public IEnumerator Dress(VelmoraAvatar avatar)
    {
        foreach (var id in (int[])[Armour, Helmet])
        {
            var isOn = false;
            avatar.SetupEquipment(VelmoraTable.Item.Get(id)!, _ => isOn = true);
            while (!isOn)
                yield return null;
        }
        yield return Arm(avatar);
    }

    /// <summary>Gives it the weapons alone.</summary>
    public IEnumerator Arm(VelmoraAvatar avatar)
    {
        foreach (var (id, right) in new[] { (RightHand, true), (LeftHand, false) })
            if (id != 0)
            {
                var isHeld = false;
                avatar.SetupWeapon(VelmoraTable.Item.Get(id)!, right, (_, _, _, _) => isHeld = true);
                while (!isHeld)
                    yield return null;
            }
    }
}
