using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Portraits of knights for lists: photographed once, kept as files, one for each user. A changed look shows only after <see cref="CreateSnapshot"/>.
/// Whoever gets a picture disposes of it.
/// </summary>
public sealed class AvatarSnapshot : TSingleton<AvatarSnapshot>
{
    const int SNAPSHOT_RES = 256;
    const string Folder = ".AvatarSnapshot";

    public Camera snapshotCamera = null!;

    bool waitCreateSnapshot;

    /// <summary>What the owner wants seen in the next portrait that is asked for, when that is not stored yet.</summary>
    public DisplayData? TempDisplaySetting { get; set; }

    protected override void Created()
    {
        base.Created();
        snapshotCamera.Mask = Layers.Mask(Layers.AvatarSnapshot);
        SetActive(false);
    }

    /// <param name="onComplete">Gets nothing when the knight could not be dressed.</param>
    public void GetOrCreateSnapshot(PlayerData playerData, Action<Texture?> onComplete)
    {
        if (GetCachedSnapshot(playerData.Uid) is { } known)
        {
            onComplete(known);
            return;
        }
        var knight = playerData.KnightWithEquipment;
        knight.Fashion = playerData.Fashion_Dressed;
        CreateSnapshot(playerData.Uid, knight, onComplete);
    }

    /// <inheritdoc cref="GetOrCreateSnapshot(PlayerData, Action{Texture?})"/>
    public void GetOrCreateSnapshot(FriendData friendData, Action<Texture?> onComplete)
    {
        if (GetCachedSnapshot(friendData.user_id) is { } known)
        {
            onComplete(known);
            return;
        }
        var knight = friendData.KnightWithEquipment ?? new KnightData();
        knight.Fashion = friendData.Display is null or { fashion_status: 0 } ? friendData.Fashion : friendData.MemberFashion;
        CreateSnapshot(friendData.user_id, knight, onComplete);
    }

    /// <summary>Makes a new portrait in any case.</summary>
    public void CreateSnapshot(string uid, KnightData knightData, Action<Texture?>? onComplete = null)
    {
        var display = TempDisplaySetting;
        TempDisplaySetting = null;
        Run(StartSnapshot(uid, knightData, display, onComplete));
    }

    public Texture? GetCachedSnapshot(string uid)
    {
        try
        {
            return PlayerFiles.Read(GetPngPath(uid)) is { } file ? Texture.Decode(file, ".png") : null;
        }
        catch (InvalidDataException)
        {
            return null;                                    // a new one takes its place
        }
    }

    /// <summary>Among the player's files.</summary>
    public static string GetPngPath(string uid) => $"{Folder}/{uid.Replace('/', '%')}.png";

    IEnumerator StartSnapshot(string uid, KnightData knight, DisplayData? display, Action<Texture?>? onComplete)
    {
        while (waitCreateSnapshot)
            yield return null;
        waitCreateSnapshot = true;
        SetActive(true);
        VelmoraAvatar? avatar = null;
        Texture? picture = null;
        try
        {
            yield return VelmoraAvatar.Make(Object, made =>
            {
                avatar = made;
                made.EnableAnimator = false;
                made.Layer = Layers.AvatarSnapshot;
                made.SetupAvatar(knight, uid);
            });
            while (avatar is { IsAvatarLoading: true })
                yield return null;
            if (avatar is not null)
                ShowHead(avatar, uid, display);
            while (avatar is { IsAvatarLoading: true })
                yield return null;
            if (avatar is { IsAvatarLoadSuccess: true })
                picture = Photograph();
            if (picture is null)
                Log.Error($"AvatarSnapshot: the knight of {uid} could not be dressed, there is no portrait.");
            else if (!avatar!.IsMakeshift)
                PlayerFiles.Write(GetPngPath(uid), picture.ToPng());
        }
        finally
        {
            avatar?.Object.Destroy();
            SetActive(false);
            waitCreateSnapshot = false;
        }
        onComplete?.Invoke(picture);
    }

    static void ShowHead(VelmoraAvatar avatar, string uid, DisplayData? display)
    {
        var player = PlayerData.instance;
        var friend = uid == player.Uid ? null : player.GetFriendData(uid);
        display ??= friend is null ? player.Display : friend.Display;
        var hasFashion = friend is null ? player.Fashion_Dressed.Count > 0 : friend.Fashion.Count + friend.MemberFashion.Count > 0;
        if (hasFashion && display is { fashion_all: 1 })
            avatar.SetupFashionHead(display.fashion_head == 1);
        else
            avatar.EnableHairItem(display is { equipment_head: 1 });
    }

    Texture Photograph()
    {
        using var target = new RenderTexture(SNAPSHOT_RES, SNAPSHOT_RES);
        snapshotCamera.Target = target;
        snapshotCamera.Draw();
        snapshotCamera.Target = null;
        return target.Read();
    }
}
