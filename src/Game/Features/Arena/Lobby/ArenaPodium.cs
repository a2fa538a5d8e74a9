using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The team on the arena's dais, ready to fight. The camera stands where the picture of the stands behind it was taken from.</summary>
public sealed class ArenaPodium : PictureStage
{
    static readonly Vector3 LooksAt = new(0, 2.5f, 0);

    /// <summary>For the player's own knight in the middle, then for the others.</summary>
    public SceneObject[] Places = [];

    readonly List<(string Uid, VelmoraAvatar Knight)> _team = [];
    Routine? _coming;

    /// <summary>The scene behind the lobby stands still, so there is time for it.</summary>
    protected override float CoarseShare => 1;

    protected override void Created()
    {
        base.Created();
        Cam.Object.LookAt(Object.ToWorld(LooksAt));
    }

    /// <summary>Who stays keeps standing; the others come one after the other.</summary>
    public void Show(IReadOnlyList<string> team)
    {
        _coming?.Kill();
        foreach (var gone in _team.FindAll(member => !team.Contains(member.Uid) || member.Knight.IsAvatarLoading))
        {
            _team.Remove(gone);
            gone.Knight.Object.Destroy();
        }
        _coming = Run(Gather([.. team.Take(Places.Length)]));
    }

    IEnumerator Gather(string[] team)
    {
        foreach (var (place, uid) in team.Index())
            if (_team.Find(member => member.Uid == uid).Knight is { } knight)
                Put(knight, place);
            else
                yield return Bring(uid, place);
    }

    void Put(VelmoraAvatar knight, int place) => knight.Object.SetParent(Places[place], keepWorld: false);

    IEnumerator Bring(string uid, int place)
    {
        var player = PlayerData.instance;
        if (player.KnightOf(uid) is not { } look)
            yield break;
        VelmoraAvatar? knight = null;
        yield return VelmoraAvatar.Make(Places[place], made => knight = made);
        if (knight is null)
            yield break;
        _team.Add((uid, knight));
        knight.Layer = Object.Layer;
        knight.SetupAvatar(look, uid);
        yield return Wait.Until(() => !knight.IsAvatarLoading);
        if (VelmoraTable.PoseDialog.Get(player.GetFriendData(uid)?.PoseUse ?? player.PoseUse) is { } pose)
            PoseWeapons.Arm(knight, pose, player.EquipmentOf(uid));
    }
}
