using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Portraits of knights for lists: photographed once, kept as files, one for each user, and taken anew when the knight has another look.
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
        var knight = playerData.KnightWithEquipment with { Fashion = playerData.Fashion_Dressed };
        GetOrCreateOwned(playerData.Uid, knight, onComplete);
    }

    /// <inheritdoc cref="GetOrCreateSnapshot(PlayerData, Action{Texture?})"/>
    public void GetOrCreateSnapshot(FriendData friendData, Action<Texture?> onComplete)
    {
        var knight = (friendData.KnightWithEquipment ?? new()) with { Fashion = friendData.FashionUse };
        GetOrCreateOwned(friendData.user_id, knight, onComplete);
    }

    /// <summary>The same for somebody who is neither the player nor a member.</summary>
    /// <param name="uid">Under which the portrait is kept.</param>
    /// <param name="knight">With all that it wears.</param>
    public void GetOrCreateSnapshot(string uid, KnightData knight, Action<Texture?> onComplete)
    {
        if (Kept(uid, LookOf(knight, display: null)) is { } known)
            onComplete(known);
        else
            Run(StartSnapshot(uid, knight, display: null, onComplete, keepsOld: true, isStranger: true));
    }

    void GetOrCreateOwned(string uid, KnightData knight, Action<Texture?> onComplete)
    {
        if (Kept(uid, LookOf(knight, DisplayOf(uid))) is { } known)
            onComplete(known);
        else
            CreateSnapshot(uid, knight, onComplete, keepsOld: true);
    }

    Texture? Kept(string uid, string look) => Preferences.GetText(LookKey(uid)) == look ? GetCachedSnapshot(uid) : null;

    static string LookKey(string uid) => $"AvatarSnapshot_{uid}";

    /// <summary>A short text that is another one as soon as anything about the knight is.</summary>
    static string LookOf(KnightData knight, DisplayData? display) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Json.Write(knight) + Json.Write(display))).AsSpan(0, 8));

    static DisplayData? DisplayOf(string uid) => PlayerData.instance.GetFriendData(uid) is { } friend ? friend.Display : PlayerData.instance.Display;

    /// <summary>Makes a new portrait in any case.</summary>
    public void CreateSnapshot(string uid, KnightData knightData, Action<Texture?>? onComplete = null) =>
        CreateSnapshot(uid, knightData, onComplete, keepsOld: false);

    void CreateSnapshot(string uid, KnightData knightData, Action<Texture?>? onComplete, bool keepsOld)
    {
        var display = TempDisplaySetting ?? DisplayOf(uid);
        TempDisplaySetting = null;
        Run(StartSnapshot(uid, knightData, display, onComplete, keepsOld));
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

    /// <param name="keepsOld">Whether a portrait that somebody else asked for in the meantime will do.</param>
    /// <param name="isStranger">It wears what its record says; nobody has wishes.</param>
    IEnumerator StartSnapshot(string uid, KnightData knight, DisplayData? display, Action<Texture?>? onComplete, bool keepsOld, bool isStranger = false)
    {
        while (waitCreateSnapshot)
            yield return null;
        var look = LookOf(knight, display);
        if (keepsOld && Kept(uid, look) is { } known)
        {
            onComplete?.Invoke(known);
            yield break;
        }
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
                made.SetupAvatar(knight, isStranger ? "" : uid);
            });
            while (avatar is { IsAvatarLoading: true })
                yield return null;
            if (avatar is not null && !isStranger)
                ShowHead(avatar, display);
            while (avatar is { IsAvatarLoading: true })
                yield return null;
            if (avatar is { IsAvatarLoadSuccess: true })
                picture = Photograph();
            if (picture is null)
                Log.Error($"AvatarSnapshot: the knight of {uid} could not be dressed, there is no portrait.");
            else if (!avatar!.IsMakeshift)
            {
                PlayerFiles.Write(GetPngPath(uid), picture.ToPng());
                Preferences.Set(LookKey(uid), look);
            }
        }
        finally
        {
            avatar?.Object.Destroy();
            SetActive(false);
            waitCreateSnapshot = false;
        }
        onComplete?.Invoke(picture);
    }

    static void ShowHead(VelmoraAvatar avatar, DisplayData? display)
    {
        if (avatar.FashionSuit is null)
            avatar.EnableHairItem(display is { equipment_head: 1 });
        else
            avatar.SetupFashionHead(display is { fashion_head: 1 });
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
