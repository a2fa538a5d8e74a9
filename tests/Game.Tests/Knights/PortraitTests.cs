/*
 * Checks how AvatarSnapshot makes portraits of knights, keeps them and notices that one is out of
 * date. The requests answer through callbacks, at once if a portrait is kept and otherwise after
 * an avatar has been dressed and photographed. The tests therefore let the player's time run and
 * watch three things meanwhile: the avatars in the world, the bundles held for them, and the
 * cached result.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PortraitTests : WardrobeTest
{
    /// <summary>
    /// Shared by the tests, so one that hands it to code which may change it passes a copy made
    /// with "with { }".
    /// </summary>
    static readonly KnightData Look = new() { BodyItemId = Armour, HairItemId = Helmet };

    /// <summary>
    /// Waits for a flag and not for the picture, because null is a valid answer when no portrait
    /// could be made.
    /// </summary>
    Texture? Ask(Action<Action<Texture?>> ask)
    {
        var (isDone, picture) = (false, default(Texture));
        ask(made => (isDone, picture) = (true, made));
        Player.WaitFor(() => isDone, "a portrait");
        return picture;
    }

    /// <summary>
    /// Counts the bundles held for bodies, faces, hair and materials; 0 means that the knight
    /// behind a portrait has been let go completely.
    /// </summary>
    static int Built => AssetBundleManager.Held.Keys.Count(name => name.StartsWith("character", StringComparison.Ordinal));

    [Fact]
    public void A_portrait_is_made_once_and_kept()
    {
        // The id contains a path on purpose: the portrait must still end up as the one file in the
        // snapshot folder.
        PlayerData.instance.FriendData = [new FriendData { user_id = "../k1", KnightData = Look, Display = new() }];
        var friend = PlayerData.instance.FriendData[0];

        Assert.Equal(256, Ask(done => AvatarSnapshot.instance.GetOrCreateSnapshot(friend, done))!.Width);
        Player.Wait(.2f);
        Assert.Equal(0, Built);
        Assert.Single(Directory.GetFiles(Path.Combine(Folder, ".AvatarSnapshot")));

        var isThere = false;
        AvatarSnapshot.instance.GetOrCreateSnapshot(friend, picture => isThere = picture is not null);
        // No time passes after the request, so only a portrait that is already kept can have
        // answered.
        Assert.True(isThere);                                       // at once
    }

    [Fact]
    public void A_knight_who_looks_different_is_photographed_anew()
    {
        var player = PlayerData.instance;
        foreach (var change in (Action[])[() => player.Knight = Look with { }, () => player.Knight.HairStyle = EHairStyle.Girl_02,
            () => player.Display.equipment_head = 1, () => player.Fashion_Dressed = [11]])
        {
            change();
            // The first call of IsKept does two things: it shows that the old portrait no longer
            // counts, and it starts the new one that is then waited for.
            Assert.False(IsKept());
            Player.WaitFor(IsKept, "a new portrait");
        }

        bool IsKept()
        {
            var isThere = false;
            // Asking again while a knight is being dressed would queue further portraits with each
            // check.
            if (World.All<VelmoraAvatar>().Count == 0)                  // none is being made
                AvatarSnapshot.instance.GetOrCreateSnapshot(player, picture => isThere = picture is not null);
            return isThere;
        }
    }

    [Fact]
    public void A_member_in_its_own_clothes_is_seen_with_its_helmet()
    {
        PlayerData.instance.FriendData = [new FriendData { user_id = "k1", MemberFashion = [11], Display = new() { equipment_head = 1, fashion_all = 1 } }];
        var (head, isDone) = ("", false);
        AvatarSnapshot.instance.CreateSnapshot("k1", Look with { }, _ => isDone = true);
        Player.WaitFor(() =>
        {
            // The bundles are released once the portrait is done, so the last head seen while the
            // avatar existed is remembered.
            head = World.All<VelmoraAvatar>().Count > 0 ? Held("character_hair") : head;
            return isDone;
        }, "a portrait");
        Assert.Equal("gh101 h011_g", head);
    }

    [Fact]
    public void Portraits_are_made_one_after_another_each_with_its_own_wishes()
    {
        var done = new List<string>();
        var heads = new List<string>();
        AvatarSnapshot.instance.CreateSnapshot("a", Look with { }, _ => done.Add("a"));
        // Set after "a" was requested and before "b", while neither is made. It must reach "b"
        // only, although "a" is dressed later than this line.
        AvatarSnapshot.instance.TempDisplaySetting = new DisplayData { equipment_head = 1 };
        AvatarSnapshot.instance.CreateSnapshot("b", Look with { }, _ => done.Add("b"));

        Player.WaitFor(() =>
        {
            // Matches when exactly one avatar exists and has finished loading. The number in front
            // tells whose it is: 0 while "a" is made, 1 while "b" is.
            if (World.All<VelmoraAvatar>() is [{ IsAvatarLoading: false } avatar])
                heads.Add($"{done.Count} {Held("character_hair")}");
            Assert.True(World.All<VelmoraAvatar>().Count < 2);
            return done.Count == 2;
        }, "both");

        Assert.Equal(["a", "b"], done);
        Assert.DoesNotContain("0 gh101 h011_g", heads);
        Assert.Contains("1 gh101 h011_g", heads);
    }

    [Theory]
    [InlineData("character_body/a40601_g", false)]                  // nothing to photograph
    [InlineData("character_body/a011_g", true)]                     // in other clothes: not to be kept
    public void A_knight_who_lacks_something_leaves_no_file(string missing, bool isShown)
    {
        Expect("HTTP/1.1 404", "資源載入失敗", "could not be dressed");
        Lose(missing);
        var look = isShown ? Look with { } : new KnightData();

        Assert.Equal(isShown, Ask(done => AvatarSnapshot.instance.CreateSnapshot("a", look, done)) is not null);
        Assert.Null(AvatarSnapshot.instance.GetCachedSnapshot("a"));
    }
}
