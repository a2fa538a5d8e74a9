/*
 * Gives tests of knights a local bundle server with a small choice of real pieces, and helpers to
 * dress an avatar and see what is loaded. The constructor resets the shared player, fills the
 * server, points the game to it and only then restarts ResourceManager, which has to find the
 * pieces there. Show joins Make, SetupAvatar and Wait; tests that want to interfere during loading
 * call these themselves. Held reads the shared AssetBundleManager, so it covers all avatars alive
 * at that moment.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A test of knights, with a few real pieces to wear.</summary>
public abstract class WardrobeTest : StageTest
{
    /// <summary>
    /// Items and the bundles they lead to: Armour a011_g, Helmet h011_g, Sword w051, Knife w061,
    /// Shield w141, Staff w341, Claws w631, Lute w531.
    /// </summary>
    protected const int Armour = 11392, Helmet = 11390, Sword = 10001, Knife = 10071, Shield = 10115, Staff = 10164, Claws = 10326, Lute = 10263;

    protected static readonly Content Content = new(Repository.Root);

    readonly BundleServer _wardrobe = new();

    protected WardrobeTest()
    {
        // PlayerData is a single instance that outlives a test, so what an earlier one set is
        // replaced here.
        var player = PlayerData.instance;
        (player.Uid, player.Display, player.Fashion_Dressed, player.FriendData) = ("me", new(), [], []);
        _wardrobe.AddTemplate("avatar/velmora_avatar",
            "<VelmoraAvatar name='velmora_avatar'><ModelRenderer name='figure' with='Animator SpringBones'/></VelmoraAvatar>");
        // A look that needs anything else can't be loaded, so a test with a new hair, eye or
        // weapon has to add its bundle here.
        foreach (var name in (string[])["character_body/a40601_g", "character_body/a40601_b", "character_body/a011_g", "character_body/s01_g",
            "character_face/gf01", "character_face/bf01",
            "character_hair/gh101", "character_hair/gh102", "character_hair/gh103", "character_hair/bh101", "character_hair/h011_g", "character_hair/t01_g",
            "weapon/w051r", "weapon/w051l", "weapon/w061r", "weapon/w061l", "weapon/w141", "weapon/w341", "weapon/w631r", "weapon/w631l", "weapon/w531",
            .. Materials("gb01b01", "g001", "b11101", "b31101", "g21101", "g21201", "g21301", "g23001", "gh10101", "gh10201", "gh10301", "bb01b01", "bb01b02",
                "b001", "b002", "b21101", "bh10101")])
            Add(name);
        NetworkConnectSettings.Use("", _wardrobe.Address, "");
        ResourceManager.ReInitialize();
        Player.WaitFor(() => ResourceManager.IsInitialized, "the wardrobe");
    }

    static IEnumerable<string> Materials(params string[] names) => names.Select(name => $"character_material/{name}");

    void Add(string bundle)
    {
        var files = Content.Assets.Where(asset => asset.Place.Bundle == bundle).Select(asset => (asset.Place.File, asset.Read())).ToArray();
        _wardrobe.Add(bundle, files);
    }

    /// <summary>The manifest still names it, but it can't be downloaded.</summary>
    protected void Lose(string bundle) => _wardrobe.Lose(bundle);

    /// <summary>
    /// The server goes last, so it still answers while the stage is taken down.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        _wardrobe.Dispose();
    }

    protected VelmoraAvatar Make()
    {
        VelmoraAvatar? made = null;
        Scheduler.Run(VelmoraAvatar.Make(null, avatar => made = avatar));
        Player.WaitFor(() => made is not null, "an avatar");
        return made!;
    }

    protected VelmoraAvatar Show(KnightData look, string owner = "")
    {
        var avatar = Make();
        avatar.SetupAvatar(look, owner);
        Wait(avatar);
        return avatar;
    }

    /// <summary>
    /// The avatar can be ready while a bundle is still on its way. A held entry without
    /// m_AssetBundle has not arrived yet; the short waits let further requests start and replaced
    /// pieces be released before a test looks at Held.
    /// </summary>
    protected void Wait(VelmoraAvatar avatar)
    {
        Player.WaitFor(() => !avatar.IsAvatarLoading, "a knight");
        Player.Wait(.1f);
        Player.WaitFor(() => AssetBundleManager.Held.Values.All(bundle => bundle.m_AssetBundle is not null), "all that was asked for");
        Player.Wait(.3f);
    }

    /// <summary>What is loaded for knights, without their usual skin and face.</summary>
    protected static string Held(string folder) =>
        string.Join(' ', AssetBundleManager.Held.Keys.Where(name => name.StartsWith(folder, StringComparison.Ordinal)).Select(Path.GetFileName).Order());
}
