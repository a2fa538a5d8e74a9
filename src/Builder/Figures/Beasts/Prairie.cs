/*
 * Builds the three creatures of one stage, two small ones and a large boar, each as joints with
 * painted meshes hung on them. Every build ends in Make, fed by Instincts.Of with a size, a pose
 * function that takes time and excitement, an attack and a second pose function that takes time
 * alone. The pose functions find joints by the strings used while building, so a renamed joint
 * must be renamed in both places. Mane and Crown serve only the boar: the first hands its flames
 * to a callback, the second returns one painted mesh.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stage s111: promises made over a picnic.</summary>
static class Prairie
{
    /// <summary>等一下菇: a mushroom with a club, always just about to.</summary>
    public static Model Mushroom(string name)
    {
        // The cap's profile is written at its height on the stem, with its rim near .60. It is
        // lowered by .6, tilted by 13 degrees and raised by .70, so that it tips about its rim and
        // not about the foot of the stem.
        var creature = new Creature(name).Joint("body", "root", 0, .16f, 0).Pair("arm", "body", .36f, .62f, .04f).Pair("foot", "root", .19f, 0, 0)
            .Add("body", SoftLathe([(0, 0), (.32f, .03f), (.42f, .22f), (.37f, .52f), (.28f, .78f), (.21f, .9f)], 16, 8)
                .Scale(1, 1, .92f), Hex("F6E6C8"), Look.Face)
            .Add("body", SoftLathe([(.26f, .68f), (.50f, .61f), (.72f, .60f), (.76f, .68f), (.67f, .90f), (.46f, 1.11f), (.20f, 1.23f), (0, 1.25f)], 20, 12)
                .Move(0, -.6f, 0).Turn(-13).Move(0, .70f, 0), Red)
            .Add("body", new Mood(.8f, -.2f, 24) { Blushes = true }.Eyes(.11f, eye => eye.Move(.155f, .44f, .335f)))
            .Add("body", Mood.Mouth(.07f, .3f, wavy: true).Move(0, .24f, .39f));
        // Spots are laid on an ellipsoid close to the cap and then get the cap's own tilt and
        // lift; change one and the other must follow. At 36 degrees up a spot lies .57 out and .39
        // high, where the cap's profile is about .58 wide.
        foreach (var (aside, up, size) in (ReadOnlySpan<(float, float, float)>)[(20, 36, .14f), (-32, 24, .16f), (69, 26, .15f), (-86, 40, .12f),
            (132, 29, .16f), (206, 34, .15f), (0, 78, .15f), (-5, 10, .10f), (48, 9, .10f), (-120, 12, .13f)])
            creature.Add("body", Ball(size, size, size * .4f, 10, 5).WithoutOutline().Around(new(.70f, .62f, .70f), aside, up).Move(0, .03f, 0).Turn(-13)
                .Move(0, .70f, 0), Hex("FFF6E2"));
        // Nine blades, 40 degrees apart, close the circle. Each starts inside the stem at z .30
        // and bends out and down to .48. Nine is odd, so blades 8 and 0 are neighbours of the same
        // colour.
        for (var i = 0; i < 9; i++)
            creature.Add("body", Lock([new(0, .26f, .30f), new(0, .12f, .44f), new(0, -.05f, .48f)], .14f, .03f, along: 3)
                .Turn(0, i * 40), i % 2 == 0 ? Moss : Hex("86B057"));
        // The club's grip lies close to the right hand, which is the mirror image of the ball at x
        // .19. Since it hangs on armR, each turn of that arm swings it too.
        creature.Both("foot", () => Parts.Foot(.15f), Hex("7A5A4A")).Both("arm", () => Limb(.08f, .07f, .24f, 8, 2).Turn(-30, 0, 40), Hex("F6E6C8"))
            .Both("arm", () => Ball(.105f, 8, 6).Move(.19f, -.20f, .14f), Hex("F6E6C8"))
            .Add("armR", Lathe([(0, -.14f), (.05f, -.13f), (.07f, .15f), (.16f, .50f), (.14f, .66f), (0, .72f)], 10).Turn(36, 0, 16)
                .Move(-.20f, -.18f, .18f), Hex("94603F"));
        // The feet are multiplied by excited, so they stay still at 0, while the club arm goes
        // from -20 degrees to -90 at 1. In the second function both turns share one window, 1.6 to
        // 4.4, so that the free arm rises as the body leans back.
        return creature.Make(Instincts.Of(1.1f, (pose, t, excited) => pose.Turn("armR", -20 - 70 * excited, 0, -10 * Sway(t))
            .Turn("armL", 14 * Sway(t) - 40 * excited, 0, 30 * excited)
            .Turn("footL", 12 * excited * Sway(t, 2)).Turn("footR", -12 * excited * Sway(t, 2)),
            Attack.Swing, static (pose, t) => pose.Turn("armL", -95 * During(t, 1.6f, 4.4f), 0, 26 * During(t, 1.6f, 4.4f))
                .Turn("body", -5 * During(t, 1.6f, 4.4f))));
    }

    /// <summary>改天兔: a hare in a waistcoat with calendar and watch, for whom today never suits.</summary>
    public static Model Hare(string name)
    {
        var (fur, belly) = (Hex("B9A7D0"), Hex("F4E6F0"));
        // The front of the waistcoat is pushed forward by .01: at height .30 it would otherwise
        // reach about z .41, behind the belly's .42. In the ear's width the Max is needed because
        // the float sine of pi comes out slightly below 0, and its root would be NaN at the tip.
        // Watch face, calendar heading and cross are each a little thicker than what they lie on,
        // so they show on its surface.
        var creature = new Creature(name).Joint("body", "root", 0, .14f, 0).Joint("head", "body", 0, .80f, .06f).Pair("ear", "head", .13f, 1.22f, -.02f)
            .Pair("arm", "body", .32f, .60f, .08f).Pair("foot", "root", .20f, 0, .02f)
            .Add("body", Ball(.40f, .44f, .38f, 16, 10).Move(0, .34f, 0), fur)
            .Add("body", Ball(.29f, .32f, .16f, 12, 8).Move(0, .30f, .26f).WithoutOutline(), belly)
            .Add("body", SoftLathe([(.42f, .22f), (.43f, .40f), (.36f, .62f), (.24f, .72f)], 16, 6).Scale(1, 1, .97f)
                .Each(v => v with { Position = v.Position with { Z = v.Position.Z > .1f ? v.Position.Z + .01f : v.Position.Z } }), Hex("E8664A"))
            .Add("body", Ball(.13f, 8, 6).Move(0, .26f, -.40f), belly)
            .Add("head", Ball(.40f, .34f, .35f, 18, 11).Move(0, .20f, 0), fur).Add("head", Ball(.19f, .12f, .12f, 12, 7).Move(0, .08f, .28f), belly)
            .Add("head", Ball(.05f, .035f, .04f, 8, 5).Move(0, .15f, .39f), Pink)
            .Add("head", new Mood(.8f, -.7f, 20) { Skin = fur }.Eyes(.10f, eye => eye.Move(.165f, .25f, .275f)))
            .Add("head", Box(.055f, .10f, .03f, .008f).Move(.03f, -.03f, .36f).AndMirrored(), Ivory)
            .Both("ear", () => Lock([new(0, -.08f, 0), new(.07f, .26f, -.04f), new(.12f, .62f, -.02f)], .13f, .06f,
                t => MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * (.1f + .9f * t)))), new(0, 0, 1)), fur)
            .Both("ear", () => Lock([new(.01f, .06f, .04f), new(.075f, .28f, .02f), new(.11f, .54f, .035f)], .075f, .03f, null, new(0, 0, 1), along: 4)
                .WithoutOutline(), Pink)
            .Both("foot", () => Parts.Foot(.15f).Scale(1, 1, 1.3f), belly).Both("arm", () => Limb(.075f, .065f, .22f, 8, 2).Turn(-40, 0, 24), fur)
            .Both("arm", () => Ball(.09f, 8, 6).Move(.10f, -.18f, .17f), belly)
            .Add("armL", Cylinder(.125f, .125f, .05f, 16).Turn(70, 0, 0).Paint(Gold, Look.Metal).Add(Cylinder(.1f, .1f, .056f, 14).Turn(70).Paint(Ivory))
                .Add(Box(.018f, .08f, .07f).Turn(-20).Paint(Ink))
                .Add(Ball(.03f, 6, 4).Move(0, .14f, -.05f).Paint(Gold, Look.Metal)).Move(.11f, -.12f, .27f))
            .Add("armR", Box(.34f, .40f, .05f, .012f).Paint(Ivory).Add(Box(.34f, .09f, .056f).Move(0, .16f, 0).Paint(Red))
                .Add(Box(.16f, .035f, .06f).Turn(0, 0, 45).Move(0, -.05f, 0).Paint(Red))
                .Add(Box(.16f, .035f, .06f).Turn(0, 0, -45).Move(0, -.05f, 0).Paint(Red)).Turn(-14, -12, 8).Move(-.14f, -.06f, .26f));
        // At rest the right ear hangs 40 degrees aside; at excited 1 only 4 remain and it stands
        // up. In the second function the watch arm moves first, at .8, the head bends down and
        // towards it from 1.1, and the foot taps from 1.5. The absolute value lets the foot tap
        // one way only.
        return creature.Make(Instincts.Of(1, (pose, t, excited) => pose.Turn("earL", -14 + 10 * Sway(t) - 30 * excited, 0, -6)
            .Turn("earR", 6 * Sway(t, 1, 1) - 30 * excited, 0, 40 - 36 * excited)
            .Turn("armR", -60 * excited).Turn("armL", -40 * excited + 8 * Sway(t), 0, 20 * excited).Turn("head", 4 * Sway(t), 8 * Sway(t)),
            Attack.Swing, static (pose, t) => pose.Turn("armL", -52 * During(t, .8f, 5.6f), 0, -26 * During(t, .8f, 5.6f))
                .Turn("head", 16 * During(t, 1.1f, 5.4f), 26 * During(t, 1.1f, 5.4f)).Turn("footR", -26 * During(t, 1.5f, 5.2f) * MathF.Abs(Sway(t, 2)))));
    }

    /// <summary>荊冠野豬「說好的生日會」: thorns, roses, and a mane on fire.</summary>
    public static Model Boar(string name)
    {
        var (hide, dark, belly, orange, yellow, horn) = (Hex("7D5878"), Hex("513757"), Hex("A47C90"), Hex("E8663A"), Hex("F4A23F"), Hex("F7ECD0"));
        // The legs are four separate joints, as the front and back ones stand at different depths
        // and each is posed alone. The jaw hangs on the head and so follows its turns. One point
        // takes the model's own name, so that it changes with the argument.
        var boar = new Creature(name).Joint("body", "root", 0, 1.05f, 0).Joint("head", "body", 0, 1.62f, 1.12f).Joint("jaw", "head", 0, 1.20f, 1.50f)
            .Pair("ear", "head", .52f, 2.06f, 1.22f).Joint("tail", "body", 0, 1.7f, -1.85f)
            .Joint("legFL", "root", .62f, 1.05f, .58f).Joint("legFR", "root", -.62f, 1.05f, .58f).Joint("legBL", "root", .62f, 1.05f, -1.17f)
            .Joint("legBR", "root", -.62f, 1.05f, -1.17f)
            .Point("atkPoint", "root", 0, 0, 2.6f).Point(name, "head", 0, 2.9f, 1.1f);
        // Body parts are given in heights above the ground; this takes off the 1.05 at which the
        // body joint sits. Head parts skip it, being written from the head joint.
        void Body(Mesh part, Vector3 color) => boar.Add("body", part.Move(0, -1.05f, 0), color);
        void Head(Mesh part, Vector3 color, Look look = Look.Plain) => boar.Add("head", part, color, look);

        Body(Ball(1.02f, 1.0f, 1.35f, 22, 14).Move(0, 1.42f, -.55f), hide);
        // The shoulders overlap the hindquarters and rise higher, to 2.83 against 2.42, which
        // gives the back its hump.
        Body(Ball(.98f, 1.05f, .95f, 22, 14).Move(0, 1.78f, .30f), hide);
        Body(Ball(.80f, .62f, 1.1f, 16, 10).Move(0, 1.10f, -.35f).WithoutOutline(), belly);
        Head(Ball(.80f, .74f, .74f, 20, 13), hide);
        Head(Ball(.60f, .42f, .52f, 16, 10).Move(0, -.30f, .34f), hide);
        // The snout is squeezed in z before it is laid forward, because z becomes its height after
        // the turn: .47 to each side but only about .39 up and down.
        Head(Lathe([(0, -.40f), (.44f, -.38f), (.40f, 0), (.47f, .40f), (0, .42f)], 18, 60).Scale(1, 1, .82f).Turn(87).Move(0, -.12f, .62f), hide);
        Head(Ball(.43f, .36f, .15f, 18, 8).Move(0, -.15f, 1.02f), Hex("E58F8F"));
        Head(Ball(.085f, .12f, .05f, 8, 6).Move(.16f, -.13f, 1.155f).AndMirrored().WithoutOutline(), Hex("6A2F4A"));
        // This sits on its own joint, apart from the snout, so that the mouth can open.
        boar.Add("jaw", Ball(.42f, .16f, .40f, 14, 7).Move(0, -.08f, .14f), belly);
        // The square keeps the tusk thick for longer: half way it still has .79 of its width, at
        // the tip .15.
        Head(Tube([new(.36f, -.44f, .74f), new(.68f, -.46f, .98f), new(.90f, -.20f, 1.08f), new(.88f, .12f, 1.02f)], .125f, t => 1 - .85f * t * t, 8, 7)
            .AndMirrored(), horn);
        Head(Tube([new(.44f, -.40f, .45f), new(.74f, -.34f, .62f), new(.84f, -.12f, .70f)], .09f, t => 1 - .9f * t, 5, 6).AndMirrored(), horn);
        // The ring's centre is on the tusk's path between its first two points, so the tusk passes
        // through it.
        Head(Ring(.14f, .045f, 12, 5).Turn(0, 50, 70).Move(.60f, -.43f, .92f).AndMirrored(), Gold, Look.Metal);
        // Eyes drops the tears for the mirrored side, so only the left eye weeps. The outward turn
        // of 28 degrees stands inside the placing function and is therefore mirrored with the eye.
        boar.Add("head", new Mood(.2f, .4f, 26) { Brow = dark, Weeps = true }.Eyes(.19f, eye => eye.Turn(-8, 28).Move(.40f, .21f, .58f)));
        // The pink lining follows the same curve but is shorter, narrower and further forward, so
        // that a rim of hide remains around it.
        boar.Both("ear", () => Lock([new(0, 0, 0), new(.32f, .22f, -.08f), new(.60f, .18f, -.12f), new(.76f, -.04f, -.06f)], .24f, .07f, null, new(0, .3f, 1)),
            hide)
            .Both("ear", () => Lock([new(.14f, .08f, .05f), new(.36f, .18f, .01f), new(.58f, .12f, -.02f)], .13f, .03f, null, new(0, .3f, 1), along: 4)
                .WithoutOutline(), Hex("C56F80"));

        // The mane goes through Body, so its roots too are heights above the ground.
        Mane((part, color) => Body(part, color), orange, yellow);
        // The hoof's sole is at -.30 - .75 = -1.05 below the joint, and the joint is 1.05 up, so
        // the boar stands at height 0. Change one and the other must change. The ring hides the
        // seam between leg and hoof.
        foreach (var joint in (ReadOnlySpan<string>)["legFL", "legFR", "legBL", "legBR"])
            boar.Add(joint, Limb(.42f, .25f, .66f, 14, 3), hide)
                .Add(joint, Lathe([(0, -.30f), (.30f, -.30f), (.26f, -.02f), (0, .04f)], 12).Move(0, -.75f, 0), dark)
                .Add(joint, Ring(.25f, .05f, 14, 5).Move(0, -.70f, 0), Gold, Look.Metal);
        boar.Add("tail", Tube([new(0, 0, 0), new(.1f, .25f, -.35f), new(.35f, 0, -.5f), new(.2f, -.2f, -.65f)], .08f, t => 1 - .4f * t), hide)
            .Add("tail", Ball(.16f, 8, 6).Move(.2f, -.2f, -.67f), orange);
        // No colour is given, since Crown has painted its parts already.
        boar.Add("head", Crown().Turn(-10, 0, 6).Move(0, .60f, .06f));
        // The second function scrapes with the right foreleg while the head is lowered, from 1 to
        // 3.2, then throws the head up and aside from 4 to 5.8. Max drops the negative half of the
        // sway, so the leg rests between scrapes.
        return boar.Make(Instincts.Of(1.8f, (pose, t, excited) =>
        {
            // The second sway runs a quarter of a cycle apart from the first, so legs and ears
            // that use different ones do not move in step.
            var (sin, cos) = (Sway(t), Sway(t, 1, MathF.PI / 2));
            return pose.Turn("head", 4 * sin + 10 * excited, 3 * cos).Turn("jaw", 6 + 26 * excited).Turn("earL", 0, 0, 8 * cos).Turn("earR", 0, 0, -8 * cos)
                .Turn("tail", 0, 24 * sin)
                .Turn("legFL", -34 * excited * sin).Turn("legFR", 26 * excited * cos).Turn("legBL", 20 * excited * sin).Turn("legBR", -20 * excited * cos);
        },
            Attack.Charge, static (pose, t) => pose.Turn("legFR", -38 * During(t, 1, 3.2f) * MathF.Max(0, Sway(t, 2)))
                .Turn("head", 12 * During(t, 1, 3.2f) - 14 * During(t, 4, 5.8f), 16 * During(t, 4, 5.8f)), entrance: Entrance.Gallop));
    }

    /// <summary>Three rows of flames down the back, and whiskers of fire.</summary>
    static void Mane(Action<Mesh, Vector3> add, Vector3 orange, Vector3 yellow)
    {
        // The middle point takes .62 of the way's height but only .30 of its depth, so a flame
        // rises first and then sweeps back. For way (0, .95, -.75) and length .95 the middle is at
        // (0, .56, -.21) and the tip at (0, .90, -.71). The width starts at .75, swells to about
        // .93 near a third and ends in a point.
        void Flame(Vector3 root, Vector3 way, float length, float width, Vector3 color) => add(
            Lock([root, root + way * new Vector3(.45f, .62f, .30f) * length, root + way * length], width, width * .55f,
                t => MathF.Pow(1 - t, .8f) * (.75f + .6f * MathF.Max(0, MathF.Sin(t * 3.1f))), new(1, 0, .01f), along: 5), color);
        for (var i = 0; i < 9; i++)
        {
            var t = i / 8f;
            // Follows the back from the neck to the rump: 2.48 high at the first flame, about 2.74
            // at the third, 1.96 at the last. Min holds the sine from about the middle on, and
            // from there the square alone brings the line down.
            var root = new Vector3(0, 2.18f + .62f * MathF.Sin(MathF.Min(1, t * 1.5f + .22f) * 2.3f) - .68f * t * t, 1.18f - t * 2.75f);
            // Roots are sunk by .10 to hide their ends in the hide. Towards the tail flames get
            // shorter, from .95 to .70.
            Flame(root - new Vector3(0, .10f, 0), new(0, .95f - .25f * t, -.75f), .95f - .25f * t, .24f, i % 2 == 0 ? yellow : orange);
            // Side flames take the other colour than the middle one of their row, so that
            // neighbours stand apart.
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
                Flame(root + new Vector3(side * .30f, -.20f, -.12f), new(side * .42f, .72f, -.72f), .78f - .2f * t, .20f, i % 2 == 0 ? orange : yellow);
        }
        // The whiskers point down, and each is set lower, further back and .05 further out than
        // the one before. They too belong to the body, so a turn of the head leaves them behind.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            for (var i = 0; i < 4; i++)
                Flame(new(side * (.70f + .05f * i), 1.50f - .18f * i, 1.02f - .18f * i), new(side * .55f, -.35f, -.35f), .55f, .17f,
                    i % 2 == 0 ? yellow : orange);
    }

    /// <summary>Two twisted brambles with thorns and five roses.</summary>
    static Mesh Crown()
    {
        var crown = new Mesh();
        for (var k = 0; k < 2; k++)
        {
            // Dividing by 24 puts the last of 25 points on the first, which closes the ring.
            var path = Enumerable.Range(0, 25).Select(i =>
            {
                var (x, z) = MathF.SinCos(i / 24f * MathF.Tau);
                // Half a turn between the two brambles puts one up where the other is down, and
                // out where the other is in, so they twine. The 7 must stay whole, or the ends
                // would not meet.
                var (wave, swell) = MathF.SinCos(i / 24f * MathF.Tau * 7 + k * MathF.PI);
                return new Vector3(x * (.60f + .05f * swell), .07f * wave, z * (.52f + .05f * swell));
            });
            crown.Add(Tube([.. path], .055f, along: 48, around: 5).Paint(k == 0 ? Hex("7A5A3A") : Hex("5F7A3F")));
        }
        // Even thorns are short and point outwards, odd ones long and nearly upright. The scale
        // comes after the turn around the ring, so that it makes their circle an ellipse, .63 by
        // .55, like that of the brambles.
        for (var i = 0; i < 12; i++)
            crown.Add(Cylinder(.055f, 0, i % 2 == 0 ? .26f : .44f, 5).Turn(i % 2 == 0 ? 70 : 16).Move(0, i % 2 == 0 ? .05f : .22f, .58f).Turn(0, i * 30 + 12)
                .Scale(1.08f, 1, .94f).Paint(Hex("7A5A3A")));
        // Five petals, 72 degrees apart, surround each red heart. The rose is finished at the
        // centre, then moved out to .66, beyond the brambles, and turned to its place.
        foreach (var aside in (ReadOnlySpan<float>)[20, -32, 86, -97, 155])
            crown.Add(Ball(.14f, .13f, .14f, 8, 6).Paint(Red)
                .Add(Finish.Join(Enumerable.Range(0, 5).Select(i => Ball(.095f, .075f, .095f, 7, 5).Move(0, -.03f, .12f).Turn(0, i * 72))).Paint(Hex("EE6F62")))
                .Move(0, .06f, .66f).Turn(0, aside));
        return crown;
    }
}
