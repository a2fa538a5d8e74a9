/*
 * Dresses knights from a small served wardrobe and checks what they end up wearing, mostly by the
 * names of the bundles still held afterwards. A typical test builds an avatar with Show or Make,
 * changes it through its Setup methods, lets Wait settle the loading and compares Held with the
 * expected names. Since Held lists whatever is loaded, a replaced part that was not released fails
 * the comparison just as a missing one does. Three tests leave the avatar out and measure hair
 * models fitted under helmets, and one checks look names against the content.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class AvatarTests : WardrobeTest
{
    [Fact]
    public void Every_choice_of_a_look_exists()
    {
        // Both genders share an enum for skin, eyes and hair, with the men's values starting at
        // the offset isMale, so the index is added to it. Range takes a start and a count:
        // Range(-1, 8) gives the colours -1 to 6, and Range(-1, 11) gives -1 to 9. Brows and
        // mouths have no offset.
        var names = from isMale in (int[])[0, VelmoraAvatar.GENDER_ENUM_MALE_INDEX]
                    from name in (IEnumerable<string>)[
                        .. from i in Enumerable.Range(0, 3)
                            from name in (string[])[LookNames.BodySkin((ESkinColor)(isMale + i)), LookNames.FaceSkin((ESkinColor)(isMale + i))] select name,
                        .. from i in Enumerable.Range(0, 24) from color in Enumerable.Range(-1, 8) select LookNames.Eye((EEye)(isMale + i), (EEyeColor)color),
                        .. from i in Enumerable.Range(0, 20) from color in Enumerable.Range(-1, 11) select LookNames.EyeBrow((EEyeBrow)i, (EHairColor)color),
                        .. from i in Enumerable.Range(0, 20) select LookNames.Mouth((EMouth)i),
                        .. from i in Enumerable.Range(0, 21) from color in Enumerable.Range(-1, 11)
                            select LookNames.HairColor(LookNames.Hair((EHairStyle)(isMale + i)), (EHairColor)color)]
                    select $"character_material/{name}#{name}";

        // Brows and mouths come out the same in both gender passes, so Distinct keeps them from
        // being looked up twice.
        Assert.All(names.Distinct(), name => Assert.True(Content.Has(name), name));
        Assert.Equal("gh10303", LookNames.HairColor("gh103", EHairColor.C));
        Assert.Equal("bh121", LookNames.Hair(EHairStyle.Boy_21));
        Assert.Equal("g22801", LookNames.Eye(EEye.G228, EEyeColor.None));
    }

    // A knight without a head or trousers is worse than one in plain clothes.
    [Theory]
    [InlineData("character_body/a011_g", "a40601_g", "gh101 h011_g")]
    [InlineData("character_hair/h011_g", "a011_g", "gh101")]
    [InlineData("character_material/g21101", "a011_g", "gh101 h011_g")]
    public void A_missing_part_leaves_the_knight_whole(string missing, string body, string head)
    {
        Expect("HTTP/1.1 404", "資源載入失敗");
        Lose(missing);

        var avatar = Show(new KnightData { BodyItemId = Armour, HairItemId = Helmet });

        // The avatar counts as loaded and as makeshift at once. Lost armour is replaced by the
        // body a40601_g while the helmet stays on, a lost helmet leaves the hair gh101 alone, and
        // a lost eye material changes neither of these bundles.
        Assert.True(avatar is { IsAvatarLoadSuccess: true, IsMakeshift: true, Object.IsActive: true });
        Assert.Equal((body, head), (Held("character_body"), Held("character_hair")));
    }

    [Fact]
    public void Hair_keeps_inside_a_helmet_and_falls_from_under_its_rim()
    {
        // The models arrive through callbacks, possibly frames later, so the fitting has to wait
        // for both.
        Model? hair = null, helmet = null;
        ResourceManager.Load<Model>("character_hair", "gh101", (_, _, model) => hair = model);
        ResourceManager.Load<Model>("character_hair", "h011_g", (_, _, model) => helmet = model);
        Player.WaitFor(() => hair is not null && helmet is not null, "both");

        var worn = HairUnderHat.Fit(hair!, helmet!);

        // The top of the hair must sink by at least 0.05 to stay under the helmet, while its
        // lowest point may move by no more than 0.01.
        Assert.InRange(worn.Bounds.High.Y, 0, hair!.Bounds.High.Y - 0.05f);
        Assert.Equal(hair.Bounds.Low.Y, worn.Bounds.Low.Y, 0.01f);
        // Triangles holds three corners per triangle, so 300 means at least 100 triangles left,
        // and at least a quarter of the hair must be gone.
        Assert.InRange(worn.Mesh.Triangles.Length, 300, hair.Mesh.Triangles.Length * 3 / 4);         // the rest can't be seen
    }

    /// <summary>
    /// Reads the model straight from the content, without server or ResourceManager, so models that
    /// the small wardrobe doesn't serve can be measured too.
    /// </summary>
    static Model Read(string bundle) =>
        ModelReader.Read(bundle, Content.Assets.First(asset => asset.Place.Bundle == bundle && asset.Place.File.EndsWith(".glb")).Read());

    /// <summary>
    /// The query yields 42 models, gh101 to gh121 and bh101 to bh121. It reads the files again
    /// whenever it is enumerated, so put it into an array before looping over it more than once.
    /// </summary>
    static IEnumerable<Model> Hair => from letter in "gb" from style in Enumerable.Range(1, 21) select Read($"character_hair/{letter}h1{style:00}");

    [Fact]
    public void Nobody_looks_bald_in_a_helmet()
    {
        var helmet = Read("character_hair/h011_g");
        foreach (var hair in Hair)
        {
            var worn = HairUnderHat.Fit(hair, helmet).Mesh;
            // Goes through the corners of triangles and not through the vertices, because a vertex
            // that no triangle uses draws nothing. One corner in this box at the front, under the
            // brow, is enough.
            Assert.True(worn.Triangles.Any(corner => worn.Vertices[corner].Position is { X: > -0.12f and < 0.12f, Y: > 0.3f and < 0.38f, Z: > 0.2f }),
                $"{hair.Name} can't be seen under the brow.");
        }
    }

    /// <summary>Triangles: hats come on top of the hair, but hide most of it.</summary>
    [Fact]
    public void A_knight_in_a_helmet_stays_within_the_budget()
    {
        // Adds up the heaviest of three shapes for each kind. "0r" becomes w016r, w026r and w036r,
        // as the first character goes before the shape and the rest after the 6; "0r" and "1"
        // together give a one-handed weapon with a shield.
        int Heaviest(params string[] weapons) => weapons.Sum(kind => Enumerable.Range(1, 3).Max(shape => Count(Read($"weapon/w{kind[0]}{shape}6{kind[1..]}"))));
        static int Count(Model model) => model.Mesh.Triangles.Length / 3;

        var (face, twoHands, shield) = (Count(Read("character_face/gf01")), Heaviest("3"), Heaviest("0r", "1"));
        // Kept in an array because the loop below goes through all hair once per helmet.
        Model[] hair = [.. Hair];
        // Groups the looks by the two characters after the h and takes the last by name of each
        // group. From "h011" the group is "01" and best is "011", which leads to h011_g and
        // a011_g.
        foreach (var best in Content.Looks.Where(look => look.StartsWith('h')).GroupBy(look => look[1..3]).Select(type => type.Max()![1..]))
        {
            var helmet = Read($"character_hair/h{best}_g");
            var rest = face + Count(Read($"character_body/a{best}_g")) + Count(helmet) + (best.StartsWith("01") || best.StartsWith("02") ? shield : twoHands);
            // Only the hair is counted as fitted, since that is what remains to be drawn under the
            // helmet. The lower bound catches models that came out nearly empty.
            Assert.InRange(rest + hair.Max(style => Count(HairUnderHat.Fit(style, helmet))), 1000, 7000);
        }
    }

    /// <summary>
    /// a40601_g is the body that stands in for others, so once it is lost there is nothing left to
    /// fall back on.
    /// </summary>
    [Fact]
    public void Without_any_body_the_build_ends_and_says_so()
    {
        Expect("a40601_g", "找不到L11");
        Lose("character_body/a40601_g");

        var avatar = Show(new KnightData());

        Assert.False(avatar.IsAvatarLoadSuccess);
        bool? isOn = null;
        avatar.SetupEquipment(VelmoraTable.Item.Get(Helmet)!, isOk => isOn = isOk);
        // The callback has to come before SetupEquipment returns, as nothing waits here and a null
        // would fail too. The refused helmet must not be written into the knight's data either.
        Assert.False(isOn);
        Assert.Equal(0, avatar.KnightData.HairItemId);
    }

    /// <summary>
    /// Starts changes while earlier ones are still loading, with no wait in between. Just the last
    /// of each may remain: hair 2 is gh103, eye 1 is g21201, and the knife is w061r; whatever was
    /// overtaken has to be let go.
    /// </summary>
    [Fact]
    public void Quick_changes_end_with_the_last_look()
    {
        var avatar = Show(new KnightData());

        avatar.SetupHairStyle(1);
        avatar.SetupHairStyle(2);
        avatar.SetupHairStyle(0);
        avatar.SetupHairStyle(2);
        foreach (var eye in (int[])[1, 0, 2, 1])
            avatar.SetupEye(eye);
        avatar.SetupWeapon(VelmoraTable.Item.Get(Sword)!, true);
        avatar.SetupWeapon(VelmoraTable.Item.Get(Staff)!, true);
        avatar.SetupWeapon(VelmoraTable.Item.Get(Knife)!, true);
        Wait(avatar);

        Assert.Equal("gh103", Held("character_hair"));
        Assert.Equal("b11101 b31101 g001 g21201 gb01b01 gh10301", Held("character_material"));
        Assert.Equal("w061r", Held("weapon"));
    }

    /// <summary>
    /// The frame counts end the avatar at different moments of loading, from before the first frame
    /// to 30 frames in.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(30)]
    public void Nothing_stays_held_after_it_is_gone(int frames)
    {
        Expect("avatar正在載入中");
        var avatar = Make();
        avatar.SetupAvatar(new KnightData { HairItemId = Helmet });
        for (var i = 0; i < frames; i++)
            Host.Frame();
        avatar.SetupWeapon(VelmoraTable.Item.Get(Claws)!, true);
        Host.Frame();

        avatar.Object.Destroy();
        // Gives downloads that were still under way time to arrive, since they must be released as
        // well when their knight no longer exists.
        Player.Wait(1);

        Assert.Equal("", Held("avatar") + Held("character") + Held("weapon"));
    }

    /// <summary>
    /// A second look and a single change are both turned down while the first look loads, and they
    /// leave no trace in KnightData: the knight stays female with her first hair.
    /// </summary>
    [Fact]
    public void It_refuses_another_look_while_it_dresses()
    {
        Expect("avatar正在載入中");
        var avatar = Make();
        avatar.SetupAvatar(new KnightData());
        avatar.SetupAvatar(new KnightData { Gender = EGender.Male });
        avatar.SetupHairStyle(2);
        Wait(avatar);

        Assert.Equal((EGender.Female, EHairStyle.Girl_01), (avatar.KnightData.Gender, avatar.KnightData.HairStyle));
        Assert.Contains("Error: avatar正在載入中, 需要等完成後才能再設定", Lines);
    }

    // Whose knight, its suits, and what the owner wants seen, against what is seen.
    [Theory]
    [InlineData("", 11, 0, 0, 0, "s01_g", "gh101 t01_g")]
    [InlineData("me", 0, 0, 0, 1, "a011_g", "gh101 h011_g")]
    [InlineData("me", 0, 0, 0, 0, "a011_g", "gh101")]
    [InlineData("me", 11, 1, 1, 0, "s01_g", "gh101 t01_g")]
    [InlineData("me", 11, 1, 0, 1, "s01_g", "gh101")]
    [InlineData("me", 11, 0, 1, 1, "a011_g", "gh101 h011_g")]
    [InlineData("friend", 11, 1, 1, 0, "s01_g", "gh101 t01_g")]
    [InlineData("member", 11, 1, 1, 1, "a011_g", "gh101 h011_g")]             // the player chose for this one, and chose no suit
    public void Owners_decide_what_is_seen(string owner, int suit, int suitOn, int suitHead, int helmet, string body, string head)
    {
        // With fashion_all on and fashion_head off, the suit s01_g shows with bare hair even if
        // equipment_head is 1, because the helmet belongs to the armour that the suit covers. A
        // fashion_status of 1 is set for the member alone.
        var display = new DisplayData { fashion_all = suitOn, fashion_head = suitHead, equipment_head = helmet, fashion_status = owner == "member" ? 1 : 0 };
        List<int> suits = suit == 0 ? [] : [suit];
        (PlayerData.instance.Display, PlayerData.instance.Fashion_Dressed) = (display, suits);
        // The friend entry takes the owner's name in all cases, even "" and "me", so it is the
        // owner passed to Show that decides whose settings count.
        PlayerData.instance.FriendData = [new FriendData { user_id = owner, Display = display, Fashion = suits }];

        Show(new KnightData { BodyItemId = Armour, HairItemId = Helmet, Fashion = suits }, owner);

        Assert.Equal((body, head), (Held("character_body"), Held("character_hair")));
    }

    /// <summary>
    /// Weapons give way to what is put on later. Claws fill both hands although they are given to
    /// one, so a sword put into the left hand afterwards removes the pair and leaves w051l alone.
    /// </summary>
    [Theory]
    [InlineData(Sword, true, Shield, false, "w051r w141")]
    [InlineData(Knife, true, Knife, false, "w061l w061r")]
    [InlineData(Sword, true, Staff, true, "w341")]                      // takes both hands
    [InlineData(Claws, true, Sword, false, "w051l")]
    [InlineData(Sword, true, Claws, true, "w631l w631r")]
    [InlineData(Sword, true, Lute, true, "w531")]
    public void Hands_are_emptied_for_what_needs_them(int first, bool firstRight, int then, bool thenRight, string held)
    {
        var avatar = Show(new KnightData());
        var calls = 0;

        avatar.SetupWeapon(VelmoraTable.Item.Get(first)!, firstRight, (_, _, _, _) => calls++);
        Wait(avatar);
        avatar.SetupWeapon(VelmoraTable.Item.Get(then)!, thenRight, (_, _, _, _) => calls++);
        Wait(avatar);

        // Both calls must report back exactly once, also when the second weapon pushes out the
        // first.
        Assert.Equal((held, 2), (Held("weapon"), calls));
    }

    /// <summary>
    /// Layer and position change after the sword is in the hand, and the new hair then rebuilds the
    /// figure, so the sword has to move over to the new bones and keep the layer.
    /// </summary>
    [Fact]
    public void A_weapon_shares_what_happens_to_its_knight()
    {
        var avatar = Show(new KnightData());
        avatar.SetupWeapon(VelmoraTable.Item.Get(Sword)!, true);
        Wait(avatar);

        avatar.Layer = Layers.AvatarSnapshot;
        avatar.Object.LocalPosition = new(5, 0, 0);
        avatar.SetupHairStyle(2);                                       // another figure, the same hand
        Wait(avatar);
        var dissolving = Scheduler.Run(avatar.StartDissolveEffect(false));
        Player.WaitFor(() => dissolving.IsDone, "nothing to be left");

        var sword = avatar.Weapons[0].Object;
        Assert.Equal((avatar.Bone("L4")!.Position, Layers.AvatarSnapshot), (sword.Position, sword.Layer));
        // When the effect has run to its end, the weapon's own material must be dissolved as far
        // as 1, or the sword would be left hanging in the air.
        Assert.Equal(1, sword.Get<ModelRenderer>()!.Materials[0].Dissolve);
    }

    /// <summary>
    /// Both sets are loaded together, and a change of pose only shows or hides weapons. Sword and
    /// shield are seen first, TwoWeapon swaps the shield for the knife, Wand leaves the staff, and
    /// 8 matches none of them.
    /// </summary>
    [Fact]
    public void The_pose_decides_which_weapons_of_a_set_are_seen()
    {
        var avatar = Show(new KnightData());
        bool? isDone = null;
        LoadWeaponData Hold(int id, bool left = false) => new() { itemData = VelmoraTable.Item.Get(id)!, assignToLeftHand = left };
        string Seen() => string.Join(' ', avatar.Weapons.Where(weapon => weapon.IsShown).Select(weapon => weapon.Data.id));

        avatar.SetupMultiWeapon([Hold(Sword), Hold(Shield)], [Hold(Knife, left: true), Hold(Staff)], isOk => isDone = isOk);
        Player.WaitFor(() => isDone is not null, "the weapons");

        Assert.Equal($"{Sword} {Shield}", Seen());
        avatar.SwitchWeaponByLimit(WeaponPoseType.TwoWeapon);
        Assert.Equal($"{Sword} {Knife}", Seen());
        avatar.SwitchWeaponByLimit(WeaponPoseType.Wand);
        Assert.Equal($"{Staff}", Seen());
        avatar.SwitchWeaponByLimit(8);
        Assert.Equal("", Seen());
    }

    /// <summary>
    /// Numbers passed to SetupEye and SetupSkinColor count from 0 within the knight's gender: eye
    /// 19 is G230 for a woman, and skin 1 is Boy_02 after the change to a man.
    /// </summary>
    [Fact]
    public void Choices_count_within_the_knights_own_gender()
    {
        // Colour B on the first eye asks for g21102, which the wardrobe doesn't serve.
        Expect("g21102");
        var avatar = Show(new KnightData { EyeColor = EEyeColor.B });

        avatar.SetupEye(19);
        // Choosing another eye also resets its colour to None, so the material becomes g23001.
        Assert.Equal((EEye.G230, EEyeColor.None), (avatar.KnightData.Eye, avatar.KnightData.EyeColor));
        avatar.SetupEye(0);
        avatar.SetupGender(EGender.Male, true, false);
        Wait(avatar);
        avatar.SetupSkinColor(1);
        Wait(avatar);

        Assert.Equal((ESkinColor.Boy_02, EEye.B211, EHairStyle.Boy_01), (avatar.KnightData.SkinColor, avatar.KnightData.Eye, avatar.KnightData.HairStyle));
        Assert.Equal("b002 b11101 b21101 b31101 bb01b02 bh10101", Held("character_material"));
    }
}
