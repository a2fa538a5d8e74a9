/*
 * Ties the number of a skill or adviser to a joke prop: each entry holds a way of moving, a
 * function that builds the mesh, and in some cases one more number. SkillEffects walks both
 * tables, drops the keys that no skill row carries as its posedialog_id, and turns the rest into
 * models and effect files. The functions run only when such a file is written, so filling the
 * tables builds no mesh. Shapes come mostly from Props and are then placed by chained calls, whose
 * order matters: a Turn after a Move also swings the thing round the origin.
 */
using Velmora.Builder.Icons.Goods;
using Velmora.Builder.Icons.Signs;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Effects.Props;
using static Velmora.Builder.Effects.Way;

namespace Velmora.Builder.Effects;

/// <summary>The thing of each skill, by the row in PoseDialog that shows it: 1000 + class × 10 + slot, 9100 + adviser.</summary>
static class Gags
{
    /// <summary>The last skill of each class, and the advisers': they get a stage of their own.</summary>
    public static readonly Dictionary<int, Gag> Grand = new()
    {
        [1018] = new(Topple, () => Wilds.PartyTable(2.7f).Turn(0, 90).Move(1.2f, 0, 0).Turn(0, 0, -90).Move(-1, 2.6f, 0).Scale(.55f)),
        [1028] = new(Drop, () => Weapon(2, 1, down: true), .9f),
        [1038] = new(Drop, () => Bolt().Move(0, .5f, 0).Add(Cloud("8E86B8").Scale(1.1f).Move(0, 1.15f, -.05f)).Add(Sun().Scale(.6f).Move(.55f, 1.5f, -.2f))),
        [1048] = new(Stand, () => Ghost().Add(Ghost(-.95f).Scale(.8f)).Add(Ghost(.95f).Scale(.8f))),
        [1058] = new(Stand, Target, 1.1f),
        [1068] = new(Drop, () => Weapon(5, 1).Turn(0, 0, 9).Add(Toys.Plate(Glyph.OfTheme("bard"), .5f, .1f).Paint(Gold, Look.Glow).Move(-.7f, 1, 0)
            .Add(Toys.Plate(Glyph.OfTheme("bard"), .4f, .1f)
            .Paint("FFE08A", Look.Glow).Move(.7f, 1.2f, 0)))),
        [1078] = new(Clap, () => Glove(Red), .55f),
        [1088] =
            new(Drop, () =>
                Bill(1.5f)
                    .Add(Finish.Join(Enumerable.Range(0, 9).Select(i => Toys.Disc(.13f, .05f, 12).Turn(70, i * 40)
                        .Move(MathF.Sin(i * 2.2f) * .55f, .06f + i % 3 * .05f, .25f + MathF.Cos(i * 2.2f) * .2f)))
            .Paint(Gold, Look.Metal))),
        [1098] = new(Drop, () => Cylinder(.4f, .4f, .16f, 24).Move(0, .08f, 0).Paint(Red)
            .Add(SoftLathe([(.36f, .16f), (.12f, .36f), (.12f, .62f), (.24f, .8f), (.2f, 1), (0, 1.08f)], 18, 14).Paint("B5764A"))
            .Add(Toys.Plate(Glyph.OfTheme("heal"), .4f, .06f).Move(0, .66f, .2f).Paint(Ivory, Look.Glow)), 1.1f),
        [1108] = new(Drop, () => Tree().Add(Tree("9CC45E").Scale(.6f).Turn(0, 40).Move(-.7f, 0, .2f))
            .Add(Tree("5F9A50").Scale(.7f).Turn(0, 90).Move(.7f, 0, .1f)), .8f),

        [9101] = new(Poke, () => Box(1.2f, .8f, .08f, .02f).Paint(Ivory)
            .Add(Extrude([(-.58f, .38f), (.58f, .38f), (0, -.08f)], .03f).Move(0, 0, .05f).Paint("F0E0BC"))
            .Add(Toys.Disc(.12f, .05f).Move(0, -.06f, .08f).Paint(Red))
            .Turn(0, 0, 8).Move(0, .8f, 0)),
        [9102] = new(Drop, () => Finish.Join(((float[])[-.3f, .3f])
            .Select(x => Lathe([(0, .34f), (.1f, .36f), (.2f, 1.2f), (0, 1.26f)], 12, 50).Add(Ball(.13f, 10, 7).Move(0, .13f, 0)).Move(x, 0, 0))).Paint(Red)),
        [9103] = new(Poke, () => Arrow("F0B64A"), .6f),
        [9104] = new(Wipe, () => Lock([new(0, 0, 0), new(.1f, .6f, 0), new(.4f, 1.2f, 0)], .2f, .03f, up: new(0, 0, 1)).Paint(Ivory)
            .Add(Cylinder(.02f, .005f, .3f, 5).Turn(180).Move(0, -.1f, 0).Paint(Ink)), 1.1f),
        [9105] = new(Drop, () => Toys.Plate(Glyph.OfTheme("plus"), 1.1f, .3f, .05f).Move(0, .55f, 0).Paint("F0B98A")
            .Add(Box(.34f, .34f, .32f, .02f).Move(0, .55f, .02f).Paint("FFE6C8"))),
        [9106] = new(Drop, () => Magic.Hat(.5f, 1, Violet, .3f)),
        [9107] = new(Drop, () => Market.Crate().Scale(.9f).Move(0, .45f, 0)
            .Add(Toys.Plate("M12 4H52L48 26C46 34 38 36 35 37V52H46V60H18V52H29V37C26 36 18 34 16 26Z", .5f, .06f).Move(0, .45f, .48f).Paint(Red))),
        [9108] = new(Drop, () => Good("i15120").Add(Box(.05f, .34f, .03f).Move(0, .15f, 0).Turn(0, 0, 8)
            .Add(Box(.06f, .24f, .03f).Move(0, .1f, 0).Turn(0, 0, -64))
            .Move(0, -.06f, .21f).Turn(-4, -20).Move(0, .75f, 0).Paint(Ink)), 1.1f),
        [9109] = new(Drop, () => Toys.Plate("M22 4H42L62 18 54 32 48 28V62H16V28L10 32 2 18Z", 1.2f, .14f, .03f).Move(0, .6f, 0).Paint("8A86A0")
            .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Ball(.04f, 7, 5).Move(0, .34f + i * .2f, .09f))).Paint(Gold, Look.Metal))),
        [9110] = new(Drop, () => Furniture.Pot().Move(0, .72f, 0)),
        [9111] = new(Drop, () => Box(.95f, 1.1f, .1f, .02f).Move(0, .55f, 0).Paint(Ivory).Add(Box(.95f, .24f, .12f, .02f).Move(0, 1, 0).Paint(Red))
            .Add(Toys.Plate(Glyph.OfTheme("star"), .5f, .06f).Move(0, .45f, .08f).Paint(Gold, Look.Glow))),
    };

    /// <summary>
    /// Slots 2 to 7 of the ten classes, so 1037 is class 3, slot 7; slot 8 is in Grand, and a key
    /// belongs in one table only, as each yields files of its own. Entries are set by index, so a
    /// repeated key silently replaces the earlier one. The way of moving decides where the mesh
    /// should sit: Drop and Stand things have their foot near height 0, while Over things lie round
    /// the origin. That is why 1053 lowers Good, which lifts by .75, by .6 and keeps .15, and 1056
    /// takes the lift off before turning and then raises by .8.
    /// </summary>
    public static readonly Dictionary<int, Gag> Small = new()
    {
        // Warrior
        [1012] = new(Drop, () => Weapon(2, 4, down: true)),
        [1013] = new(Stand, () => Furniture.Door(Red).Scale(.62f).Move(-.85f, 0, -.3f)),
        [1014] = new(Drop, () => Furniture.Table(Red), .85f),
        [1015] = new(Stand, () => Furniture.Chair(Red, 1.5f).Move(0, 0, -.3f)),
        [1016] = new(Drop, () => Bill()),
        [1017] = new(Poke, () => Glove(Red), .8f),
        // Paladin
        [1022] = new(Topple, () => Cylinder(.05f, .05f, 1.1f, 8).Move(0, .55f, 0).Paint(Leather)
            .Add(Cylinder(.2f, .2f, .6f, 14).Turn(0, 0, 90).Move(0, 1.15f, 0).Paint("8A4F32")).Add(Ring(.205f, .04f, 14, 5).Turn(0, 0, 90)
            .Move(.2f, 1.15f, 0).AndMirrored().Paint(Gold, Look.Metal))),
        [1023] = new(Stand, () => Weapon(1, 1).Move(-.5f, .1f, .6f)),
        [1024] = new(Stand, () => Box(1.3f, 1.6f, .06f).Move(0, .95f, 0).Paint("FFF2B0", Look.Glow)
            .Add(Box(1.45f, .1f, .14f).Move(0, .95f, 0).Add(Box(.1f, 1.7f, .14f).Move(0, .95f, 0)).Add(Box(.12f, 1.8f, .16f).Move(.7f, .95f, 0).AndMirrored())
            .Add(Box(1.6f, .12f, .18f).Move(0, 1.8f, 0)).Add(Box(1.7f, .14f, .3f).Move(0, .1f, .05f)).Paint(Ivory)).Move(0, 0, -.7f)),
        [1025] = new(Over, Umbrella),
        [1026] = new(Over, () => Sign("s02_light_all", "F0B64A", Look.Metal).Move(0, -.3f, 0), .8f),
        [1027] = new(Wipe, () => Patchwork(.8f, .8f, 6, Sky, Ivory)),
        // Mage
        [1032] = new(Stand, IceBlock),
        [1033] = new(Wipe, () => Cylinder(.14f, .14f, .8f, 10).Move(0, .5f, 0).Paint("FFE14A", Look.Glow)
            .Add(Cylinder(.05f, .12f, .16f, 6).Move(0, .02f, 0).Paint("C8E83A", Look.Glow)).Add(Cylinder(.15f, .15f, .26f, 10).Move(0, 1, 0).Paint(Ink))
            .Turn(0, 0, -30)),
        [1034] = new(Drop, () => Good("i17006"), .8f),
        [1035] = new(Over, Phone),
        [1036] = new(Drop, () => Tube([new(.1f, 1, 0), new(0, .7f, 0), new(.02f, .35f, 0), new(.25f, .05f, 0)], .2f, t => 1 - .85f * t * t, 9, 9)
            .Paint("E0402F").Add(Tube([new(.1f, .98f, 0), new(.08f, 1.15f, 0), new(.2f, 1.28f, 0)], .05f, along: 5, around: 5).Paint(Moss))),
        [1037] = new(Over, () => Gifts.Cup("8A5A3C", 1.1f).Whole),
        // Necromancer
        [1042] = new(Over, () => Sign("s04_dark", "4A3A6A").Add(Cylinder(.02f, .02f, .8f, 5).Move(0, 1.4f, 0).Paint(Ivory)), .8f),
        [1043] = new(Drop, () => Sign("s04_fire", "E0584A")),
        [1044] = new(Drop, () => Box(1.2f, .34f, .8f, .16f)
            .Each(v => v with { Position = v.Position * new System.Numerics.Vector3(1, 1.4f - 1.2f * MathF.Abs(v.Position.X), 1) }).Smooth(70).Move(0, .3f, 0)
            .Paint(p => MathF.Sin(p.X * 22) > 0 ? Ivory : Hex("B9A7D0"))),
        [1045] = new(Over, () => Keepsakes.Clock("6A55B8", "F0B64A").Whole, .6f),
        [1046] = new(Wipe, () => Patchwork(1.3f, 1, 5, Hex("8FC4E8"), Ivory, Hex("B9A7E0"))),
        [1047] = new(Over, () => Good("i17003").Move(0, -.6f, 0), .7f),
        // Ranger
        [1052] = new(Drop, () => Ball(.42f, .42f, .42f, 16, 10).Move(0, .42f, 0).Paint(p => Hex("F9C08A").Mix(Hex("F0787A"), Math.Clamp(p.Y, 0, 1)))
            .Add(Lock([new(0, .82f, 0), new(.2f, .96f, 0), new(.4f, .9f, 0)], .1f, .03f).Paint(Moss))
            .Add(Arrow("5F9450").Scale(.6f).Turn(0, 0, -50).Move(-.5f, .6f, .2f))),
        [1053] = new(Over, () => Good("i13040").Move(0, -.6f, 0), .8f),
        [1054] = new(Poke, () => Arrow("5F9450"), 1.2f),
        [1055] = new(Drop, () => Good("i16001"), .8f),
        [1056] = new(Poke, () => Good("i17002").Move(0, -.75f, 0).Turn(0, 0, -90).Move(0, .8f, 0), .8f),
        [1057] = new(Over, () => Good("i15110").Move(0, -.6f, 0).Add(Arrow("5F9450").Scale(.7f).Turn(0, 0, -14).Move(-.1f, -.5f, .1f)), .8f),
        // Bard
        [1062] = new(Wipe, () => Toys.Plate(Glyph.OfTheme("bard"), .9f, .14f, .02f).Move(0, .45f, 0).Paint(Orange)),
        [1063] = new(Over, () => SoftLathe([(.08f, 0), (.1f, .3f), (.2f, .6f), (.46f, .9f), (.42f, .9f), (.1f, .5f)], 18, 14).Turn(50, 0, 0)
            .Paint(Gold, Look.Metal), .9f),
        [1064] = new(Over, () => SoftLathe([(.26f, 0), (.05f, .06f), (.04f, .5f), (.3f, .7f), (.34f, 1.1f), (.3f, 1.1f), (.24f, .74f), (0, .66f)], 16, 18)
            .Paint("D8F4FC", Look.Glow).Add(Bolt().Scale(.4f).Move(.1f, .9f, .32f)).Move(0, -.4f, 0), .9f),
        [1065] = new(Over, () => Toys.Plate(Emblems.Moon, .9f, .14f, .03f).Paint("FFE08A", Look.Glow)),
        [1066] = new(Drop, () => Good("i17007"), .8f),
        [1067] = new(Over, () => Toys.Disc(.5f, .05f, 28).Paint("4C4678").Add(Toys.Hoop(.36f, .02f, 24).Move(0, 0, .03f).Paint("8A7FC0"))
            .Add(Toys.Disc(.18f, .07f, 18).Paint(Orange)).Add(Toys.Disc(.04f, .09f, 8).Paint(Ink))),
        // Fighter
        [1072] = new(Poke, () => Glove(Hex("F2B48A"))),
        [1073] = new(Over, () => Cylinder(.05f, .05f, 1, 8).Turn(0, 0, 90).Paint(Steel, Look.Metal)
            .Add(Cylinder(.26f, .26f, .16f, 14).Turn(0, 0, 90).Move(.42f, 0, 0).Add(Cylinder(.18f, .18f, .12f, 14).Turn(0, 0, 90).Move(.56f, 0, 0))
                .AndMirrored().Paint("D98A4A"))),
        [1074] = new(Drop, () => Good("i17010"), .8f),
        [1075] = new(Poke, () => Finish.Join(Enumerable.Range(0, 5)
            .Select(i => Glove(i % 2 == 0 ? Red : Hex("D98A4A")).Scale(.6f).Move(-.25f * MathF.Abs(i - 2), -.5f + i * .34f, .1f * (i % 2))))),
        [1076] = new(Stand, () => SoftLathe([(0, 0), (.08f, .1f), (.44f, .42f), (.4f, .58f), (.08f, .68f), (.05f, .95f), (0, .96f)], 20, 16)
            .Paint(p => p.Y > .62f ? Gold : p.Y > .42f ? Ivory : Red).Move(.8f, 0, .4f)),
        [1077] = new(Rise, () => Good("i17001").Move(0, -.6f, 0), .7f),
        // Assassin
        [1082] = new(Drop, () => Good("i15150"), .8f),
        [1083] = new(Stand, () => Box(1.2f, 1.2f, 1, .02f).Move(0, .62f, 0).Paint("C89A6A").Add(Box(.34f, .07f, .02f).Move(0, .82f, .51f).Paint(Ink))
            .Add(Box(1.22f, .08f, .2f).Move(0, .6f, .42f).Paint("E8C898"))),
        [1084] = new(Drop, () => Extrude([.. Shape.Arc(1, 0, MathF.Tau * 27 / 28, 27).Select(p => (p.X * .62f, p.Y * .4f))], .14f, .03f)
            .Add(Extrude([(-.1f, -.3f), (.16f, -.34f), (-.04f, -.85f)], .12f)).Move(0, .85f, 0).Paint(Ivory)
            .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Ball(.07f, 9, 6).Move(-.24f + i * .24f, .86f, .08f))).Paint(Ink))),
        [1085] = new(Wipe, Scissors),
        [1086] = new(Drop, () => Furniture.Mug(Hex("A8683C")).Scale(4).Add(Ball(.36f, .12f, .36f, 12, 6).Move(0, .8f, 0).Paint(Ivory)), .9f),
        [1087] = new(Over, () => Lathe([(0, 0), (.2f, 0), (.16f, .5f), (.2f, .54f), (.16f, .74f), (0, .8f)], 14, 40)
            .Paint(p => p.Y > .52f ? Steel : Hex("5A4660")).Add(Toys.Plate("M18 8H36C50 8 50 36 36 36H28V56H18ZM28 16V28H34C40 28 40 16 34 16Z", .26f, .03f)
                .Move(0, .28f, .19f).Paint(Ivory)).Turn(0, 0, 150).Move(0, .5f, 0)),
        // Priest
        [1092] = new(Over, () => Toys.Disc(.4f, .04f, 26).Paint("FFF6C8", Look.Glow).Add(Toys.Hoop(.42f, .07f, 26).Paint(Gold, Look.Metal))
            .Add(Cylinder(.06f, .06f, .55f, 8).Move(0, -.7f, 0).Paint(DarkLeather))),
        [1093] = new(Rise, SoupBowl),
        [1094] = new(Poke, Syringe),
        [1095] = new(Rise, () => Furniture.Pot().Move(0, .4f, 0).Add(Cylinder(.5f, .5f, .04f, 18).Move(0, .36f, 0).Paint("F0A050")), .8f),
        [1096] = new(Drop, () => Box(.8f, 1.05f, .06f, .02f).Move(0, .53f, 0).Paint("B5764A").Add(Box(.66f, .86f, .04f).Move(0, .48f, .03f).Paint(Ivory))
            .Add(Box(.3f, .1f, .08f, .02f).Move(0, .98f, .03f).Paint(Steel, Look.Metal))
            .Add(Finish.Join(Enumerable.Range(0, 3).Select(i => Box(.36f, .05f, .02f).Move(.06f, .28f + i * .2f, .06f)
                .Add(Ball(.05f, .05f, .02f, 8, 4).Move(-.22f, .28f + i * .2f, .06f)))).Paint(Teal))),
        [1097] = new(Over, () => Sheet((u, v) => new((u - .5f) * .9f, (v - .5f) * (.56f - .2f * MathF.Abs(u - .5f)), .16f * MathF.Cos((u - .5f) * 3)), 8, 5)
            .Paint(p => MathF.Sin(p.Y * 34) > .6f ? Hex("BFE0E8") : Ivory)
            .Add(Ring(.12f, .02f, 12, 4).Turn(90).Move(.54f, 0, 0).AndMirrored().Paint(Ivory))),
        // Shaman
        [1102] = new(Topple, () => Tree(), .9f),
        [1103] = new(Over, () =>
            Sun().Add(Box(.26f, .14f, .06f, .03f).Move(.16f, .05f, .13f).AndMirrored().Add(Box(.2f, .04f, .05f).Move(0, .09f, .13f)).Paint(Ink))),
        [1104] = new(Drop, Dice),
        [1105] = new(Drop, () => Box(1, 1.14f, .14f, .02f).Move(0, .57f, 0).Paint("FFFDF4").Add(Box(1.02f, .28f, .16f, .02f).Move(0, 1.01f, 0).Paint(Red))
            .Add(Toys.Plate("M40 6A26 26 0 1 0 58 40 22 22 0 0 1 40 6Z", .6f, .06f).Move(0, .42f, .08f).Paint(Gold, Look.Glow)), .8f),
        [1106] =
            new(Over, () =>
                Cloud("A8A4C8")
                    .Add(Finish.Join(Enumerable.Range(0, 7).Select(i => Ball(.03f, .09f, .03f, 6, 5).Move(-.45f + i * .15f, -.38f - i % 3 * .14f, .1f)))
                        .Paint("8FD8F4", Look.Glow)).Add(Bolt().Scale(.5f).Move(.1f, -.5f, .2f))),
        [1107] = new(Stand, () => Tree("6FA558").Move(-.2f, 0, -.8f)),
    };
}
