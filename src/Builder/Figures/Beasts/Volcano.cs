/*
 * Assembles a frog, a ram and a colt from simple solids, with glowing lava showing on or between
 * darker parts. Each method sets up named joints, attaches meshes to them, some placed by loops
 * over angles, and returns Make with a rest motion and an attack motion. The rest motion blends in
 * stronger movement as excited grows, so terms multiplied by it vanish at 0. Pair adds L and R to
 * a joint's name, hence "legF" becomes "legFL" and "legFR" in the motions. The colour fields are
 * the only thing the three methods share.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stage s141: boasts that glow in the dark.</summary>
static class Volcano
{
    /// <summary>
    /// Changing one of these recolours several creatures: Lava is used by all three, Rock by the
    /// ram and the colt, Ember by the colt's flames.
    /// </summary>
    static readonly Vector3 Lava = Hex("FF9A3C"), Ember = Hex("E8503A"), Rock = Hex("5A4660");

    /// <summary>我不怕蛙: a frog in a cooking-pot helmet, knees knocking.</summary>
    public static Model Frog(string name)
    {
        var (skin, belly) = (Hex("E8743F"), Hex("FFE2A8"));
        // Helmet dome and rim have the same tilt, -6 and 10, and nearly the same offset, so they
        // must be moved together. They sit on the body and not on a joint of their own, and so
        // shake along with it.
        var frog = new Creature(name).Joint("body", "root", 0, .12f, 0).Joint("chin", "body", 0, .28f, .28f).Pair("arm", "body", .34f, .30f, .16f)
            .Pair("leg", "root", .34f, .14f, -.06f)
            .Add("body", Ball(.46f, .38f, .44f, 18, 11).Move(0, .34f, 0), skin)
            .Add("body", Ball(.34f, .24f, .16f, 14, 8).Move(0, .24f, .33f).WithoutOutline(), belly)
            .Add("chin", Ball(.26f, .15f, .16f, 12, 7).Move(0, .02f, .08f), belly)
            .Add("body", Ball(.16f, 12, 8).Move(.21f, .68f, .14f).AndMirrored(), skin)
            .Add("body", new Mood(.3f, .1f, 28).Eyes(.12f, eye => eye.Move(.2f, .66f, .25f)))
            .Add("body", Mood.Mouth(.12f, .1f, wavy: true).Move(0, .40f, .47f))
            .Add("body", SoftLathe([(.42f, 0), (.42f, .06f), (.36f, .20f), (.20f, .32f), (0, .34f)], 18, 8).Turn(-6, 0, 10).Move(0, .74f, -.08f)
                .Paint(Hex("A9B6CF"), Look.Metal).Add(Ring(.42f, .03f, 18, 4).Turn(-6, 0, 10).Move(0, .75f, -.08f).Paint(Hex("8D9BB5"), Look.Metal))
                .Add(Box(.34f, .06f, .08f, .02f).Turn(0, 0, 10).Move(-.58f, .70f, -.08f).Paint(DarkLeather)))
            .Both("leg", () => Ball(.20f, .19f, .28f, 12, 8).Move(.04f, .06f, 0), skin)
            .Both("leg", () => Ball(.15f, .05f, .22f, 10, 5).Move(.10f, -.09f, .20f), Hex("C2502F"))
            .Both("arm", () => Limb(.075f, .065f, .22f, 8, 2).Turn(-24, 0, 10), skin)
            .Both("arm", () => Ball(.10f, .05f, .12f, 8, 5).Move(.05f, -.26f, .13f), Hex("C2502F"));
        // The spots are flat in z and Around lays them on an ellipsoid .01 inside the skin's .46,
        // .38, .44, leaving them half sunk. The lift of .34 is the skin ball's own.
        foreach (var (aside, up) in (ReadOnlySpan<(float, float)>)[(120, 20), (165, 34), (215, 16), (250, 30), (95, 2)])
            frog.Add("body", Ball(.08f, .08f, .03f, 8, 5).WithoutOutline().Around(new(.45f, .37f, .43f), aside, up).Move(0, .34f, 0), Lava, Look.Glow);
        // The knees knock through a fast, mirrored sway of 3 degrees. In the attack the body
        // trembles throughout, then the root hops up .26 in the short window from 3.4 to 3.7 while
        // it slips back .12 until 5.6. Root is moved rather than body because the legs hang from
        // root and would be left behind.
        return frog.Make(Instincts.Of(.9f, (pose, t, excited) => pose.Turn("legL", 0, 0, 3 * Sway(t, 6)).Turn("legR", 0, 0, -3 * Sway(t, 6))
            .Scale("chin", 1 + .12f * Sway(t) + .3f * excited, 1 + .2f * Sway(t) + .5f * excited, 1 + .2f * Sway(t) + .5f * excited)
            .Turn("armL", -70 * excited, 0, 30 * excited).Turn("armR", -70 * excited, 0, -30 * excited),
            Attack.Sit, static (pose, t) => pose.Turn("body", 0, 0, 2.5f * Sway(t, 11) * During(t, .2f, 6.2f))
                .Move("root", 0, .26f * During(t, 3.4f, 3.7f, .15f), -.12f * During(t, 3.4f, 5.6f, .2f)).Turn("armL", -70 * During(t, 3.4f, 5.6f))
                .Turn("armR", -70 * During(t, 3.4f, 5.6f))));
    }

    /// <summary>誰怕誰羊: wool of cooled lava, horns that look for a wall.</summary>
    public static Model Ram(string name)
    {
        var (face, hoof) = (Hex("F0DCC8"), Hex("3A2C40"));
        var ram = new Creature(name).Joint("body", "root", 0, .42f, 0).Joint("head", "body", 0, .82f, .42f).Pair("ear", "head", .22f, .86f, .42f)
            .Pair("legF", "root", .22f, .40f, .22f).Pair("legB", "root", .22f, .40f, -.26f)
            .Add("head", Ball(.25f, .27f, .27f, 16, 10).Move(0, 0, .10f), face).Add("head", Ball(.17f, .13f, .12f, 12, 7).Move(0, -.10f, .30f), Hex("E8B8A0"))
            .Add("head", Ball(.02f, 5, 4).Move(.06f, -.07f, .415f).AndMirrored().WithoutOutline(), hoof)
            .Add("head", new Mood(-.8f, .2f, 26) { Blushes = true }.Eyes(.082f, eye => eye.Move(.115f, .06f, .305f)))
            .Add("head", Tube([new(.14f, .18f, .02f), new(.36f, .30f, -.10f), new(.50f, .08f, -.12f), new(.42f, -.14f, .04f), new(.30f, -.08f, .16f)], .105f,
                t => 1.05f - .8f * t, 11, 7).AndMirrored(), Hex("D9A86A"))
            .Both("ear", () => Lock([new(0, 0, 0), new(.13f, -.03f, .02f), new(.24f, -.10f, .03f)], .07f, .035f, up: new(0, 1, .3f)), face);
        // Both fills in the left and right leg, so two names cover four legs.
        foreach (var leg in (ReadOnlySpan<string>)["legF", "legB"])
            ram.Both(leg, () => Limb(.09f, .075f, .24f, 8, 2), face).Both(leg, () => Cylinder(.10f, .085f, .12f, 8).Move(0, -.33f, 0), hoof);
        // The seed is fixed, so tuft sizes and shades repeat from build to build. Each tuft draws
        // its size first and its shade second.
        var dice = new Random(11);
        // This glowing core is what shows through the gaps between the tufts; its radii reach just
        // past the tufts' centres.
        ram.Add("body", Ball(.40f, .36f, .46f, 14, 9).Move(0, .26f, -.04f).WithoutOutline(), Lava, Look.Glow);
        for (var i = 0; i < 30; i++)
        {
            // Integer division puts seven tufts in a ring, with rings at -38, -7, 24, 55 and 86
            // degrees. Thirty tufts fill four rings and leave two for the crown.
            var up = -38 + 31 * (i / 7);
            // Seven steps of 51.4 degrees make about a full circle. The term in up twists each
            // ring against the one below, so that the tufts do not stand in columns.
            var aside = i % 7 * 51.4f + up * 1.7f;
            // The sine goes to x and the cosine to z, so an angle of 0 points to the front.
            var (x, z) = MathF.SinCos(aside * MathF.PI / 180);
            var (y, flat) = MathF.SinCos(up * MathF.PI / 180);
            // Flat shrinks the ring as it climbs. For i 8, up is -7 and aside 39.5, which puts the
            // tuft at about x .23, y .22, z .28.
            ram.Add("body", Ball(.16f + .03f * (float)dice.NextDouble(), 7, 5)
                .Move(x * flat * .36f, .26f + y * .33f, -.04f + z * flat * .42f), Rock.Shade(.9f + .25f * (float)dice.NextDouble()));
        }
        ram.Add("head", Finish.Join(((Vector3[])[new(0, .26f, .04f), new(.12f, .24f, 0), new(-.12f, .24f, 0), new(0, .22f, .15f)])
            .Select(at => Ball(.11f, 7, 5).Move(at))), Rock);
        return ram.Make(Instincts.Of(1, (pose, t, excited) =>
        {
            // One sway drives ears and legs, which keeps them in step.
            var sin = Sway(t, 2);
            // Front left moves with back right, and front right with back left, as in a trot. At
            // excited 0 only the front left leg still moves, and Max lets it paw on the positive
            // half of the sway alone.
            return pose.Turn("head", 6 * Sway(t) + 34 * excited).Turn("earL", 0, 0, -12 * sin * excited).Turn("earR", 0, 0, 12 * sin * excited)
                .Turn("legFL", -30 * excited * sin - 8 * MathF.Max(0, Sway(t)))
                .Turn("legFR", 30 * excited * sin).Turn("legBL", 26 * excited * sin).Turn("legBR", -26 * excited * sin);
        },
            Attack.Charge, static (pose, t) => pose.Turn("head", 0, 70 * During(t, 1.2f, 3, .4f)).Move("root", 0, 0, -.2f * During(t, 3, 5.6f, .5f))
                .Turn("legFL", -22 * During(t, 3, 5.6f) * Sway(t, 2))));
    }

    /// <summary>熔岩駒「放馬過來」: a colt of lava that answers every dare.</summary>
    public static Model Colt(string name)
    {
        // Neck, head and jaw form a chain, so turning the neck carries the other two along. The
        // joint heights are nonetheless given in model space, 1.75, 2.65 and 2.42, not as offsets
        // from the parent.
        var colt = new Creature(name).Joint("body", "root", 0, 1.35f, 0).Joint("neck", "body", 0, 1.75f, .75f).Joint("head", "neck", 0, 2.65f, 1.25f)
            .Joint("jaw", "head", 0, 2.42f, 1.45f).Joint("tail", "body", 0, 1.75f, -1.05f)
            .Pair("legF", "root", .38f, 1.25f, .62f).Pair("legB", "root", .38f, 1.25f, -.70f).Point("atkPoint", "root", 0, 0, 2.4f)
            .Point(name, "head", 0, 3.7f, 1.2f)
            .Add("body", Ball(.66f, .62f, 1.10f, 20, 13).Move(0, .08f, 0), Rock).Add("body", Ball(.60f, .58f, .60f, 18, 11).Move(0, .16f, .55f), Rock)
            .Add("body", Ball(.60f, .58f, .55f, 18, 11).Move(0, .16f, -.60f), Rock)
            .Add("neck", Tube([new(0, -.2f, -.1f), new(0, .4f, .18f), new(0, .95f, .42f)], .44f, t => 1.1f - .4f * t, 7, 12), Rock)
            .Add("head", Ball(.34f, .34f, .38f, 18, 11), Rock)
            .Add("head", Tube([new(0, -.02f, .1f), new(0, -.22f, .50f), new(0, -.34f, .74f)], .27f, t => 1 - .12f * t, 6, 10), Rock)
            .Add("head", Ball(.24f, .20f, .16f, 12, 7).Move(0, -.34f, .76f), Hex("8A6A80"))
            .Add("head", Ball(.05f, .06f, .03f, 7, 5).Move(.10f, -.30f, .91f).AndMirrored().WithoutOutline(), Lava, Look.Glow)
            .Add("head", new Mood(.2f, .3f, 30) { Brow = Hex("3A2C40"), Weeps = true }.Eyes(.15f, eye => eye.Turn(0, 34).Move(.23f, .06f, .22f)))
            .Add("head", Lock([new(.16f, .24f, -.04f), new(.24f, .48f, -.08f), new(.26f, .68f, -.04f)], .12f, .07f, up: new(0, 0, 1)).AndMirrored(), Rock)
            .Add("jaw", Ball(.19f, .10f, .30f, 12, 7).Move(0, -.16f, .28f), Hex("8A6A80"));
        // Adds one flame to a joint, from root to root + way * length; way need not have length 1.
        // The middle point takes .62 of the rise but only .4 of the z distance, which bends the
        // flame. Its width factor is .75 at the root, about .78 halfway and 0 at the tip. The
        // colour cycles with i, which should not be negative, since a negative remainder would
        // fall through to Ember.
        void Flame(string joint, Vector3 root, Vector3 way, float length, float width, int i) => colt.Add(joint,
            Lock([root, root + way * new Vector3(.5f, .62f, .4f) * length, root + way * length], width, width * .5f,
            t => MathF.Pow(1 - t, .8f) * (.75f + .6f * MathF.Max(0, MathF.Sin(t * 3.1f))), new(1, 0, .01f), along: 5),
            i % 3 == 0 ? Hex("FFE08A") : i % 3 == 1 ? Lava : Ember, Look.Glow);
        // Eight rows of three flames run down the neck, the side ones .15 shorter than the middle
        // one. The + 1 in the last argument keeps the colour index at 0 or above when side is -1.
        for (var i = 0; i < 8; i++)
            foreach (var side in (ReadOnlySpan<int>)[0, 1, -1])
                Flame("neck", new(side * .14f, 1.10f - .16f * i, .20f - .12f * i), new(side * .35f, .62f, -.95f), .78f - .02f * i - (side == 0 ? 0 : .15f),
                    .17f, i + side + 1);
        // Five flames fan out from one root, mirrored around i 2. The middle one is longest at
        // 1.25, its neighbours 1.13 and the outer two 1.01, and they droop more towards the
        // outside.
        for (var i = 0; i < 5; i++)
            Flame("tail", new(0, 0, 0), new((i - 2) * .28f, .18f - .32f * MathF.Abs(i - 2) * .3f, -1), 1.25f - .12f * MathF.Abs(i - 2), .24f, i);
        Flame("head", new(0, .32f, .06f), new(0, .7f, .7f), .5f, .13f, 1);
        foreach (var leg in (ReadOnlySpan<string>)["legF", "legB"])
        {
            // The lower limb starts at -.60, just inside the .62 long upper one, to hide the seam.
            // The hoof's sole is at 1.25 - 1.11 - .14 = 0, so the colt stands on the ground;
            // changing a length means changing the joint height too.
            colt.Both(leg, () => Limb(.24f, .15f, .62f, 10, 2), Rock).Both(leg, () => Limb(.15f, .13f, .34f, 8, 1).Move(0, -.60f, 0), Rock)
                .Both(leg, () => Lathe([(0, -.14f), (.25f, -.14f), (.15f, .16f), (0, .17f)], 12).Move(0, -1.11f, 0), Hex("3A2C40"));
            for (var i = 0; i < 3; i++)
            {
                // Gives 40, 110 and 180 degrees. Being declared inside the loop, turn is a
                // separate variable for each lambda, whereas i is shared by the whole loop.
                var turn = 40 + i * 70;
                colt.Both(leg, () => Lock([new(0, -.92f, .10f), new(0, -.84f, .26f), new(0, -.66f, .38f)], .10f, .05f, t => 1 - t, new(1, 0, 0), along: 4)
                    .Turn(0, turn), i % 2 == 0 ? Lava : Ember, Look.Glow);
            }
        }
        // These cracks lie on an ellipsoid slightly larger than the body ball, .665 against .66 in
        // x, so that they show on the surface. Turn spins the flat outline before Around places
        // it; afterwards it would swing the crack around the body.
        foreach (var (aside, up, turn) in (ReadOnlySpan<(float, float, float)>)[(80, 20, 30), (100, -10, -20), (262, 10, 10), (280, 26, 60), (70, -20, 80),
            (295, -18, -40)])
            colt.Add("body", Extrude([(-.26f, 0), (-.05f, .07f), (.10f, .02f), (.28f, .08f), (.12f, -.06f), (-.04f, -.02f)], .02f).Turn(0, 0, turn)
                .WithoutOutline().Around(new(.665f, .625f, 1.11f), aside, up).Move(0, .08f, 0), Lava, Look.Glow);
        return colt.Make(Instincts.Of(1.8f, (pose, t, excited) =>
        {
            // The second value is the same sway a quarter cycle ahead, which makes neck and tail
            // circle rather than swing along a line.
            var (sin, cos) = (Sway(t), Sway(t, 1, MathF.PI / 2));
            var gallop = Sway(t, 2) * excited;
            // The head's -4 * sin cancels the neck's 4 * sin, so the face keeps its pitch while
            // the neck nods. Legs pair up diagonally, and at excited 0 only the front left one
            // paws. In the attack the neck dips until 3.4 and is thrown back from 4, together with
            // the head's roll.
            return pose.Turn("neck", 4 * sin + 14 * excited, 4 * cos).Turn("head", -4 * sin, 0, 3 * cos).Turn("jaw", 24 * excited)
                .Turn("tail", 14 * sin + 10 * excited, 12 * cos)
                .Turn("legFL", -40 * gallop - 10 * MathF.Max(0, sin)).Turn("legFR", 40 * gallop).Turn("legBL", 34 * gallop).Turn("legBR", -34 * gallop);
        },
            Attack.Charge, static (pose, t) => pose.Turn("legFL", -44 * During(t, 1, 3.4f) * MathF.Max(0, Sway(t, 1.5f)))
                .Turn("neck", 16 * During(t, 1, 3.4f, .6f) - 10 * During(t, 4, 5.8f, .5f)).Turn("head", 0, 0, 14 * During(t, 4, 5.8f, .5f)),
                entrance: Entrance.Gallop));
    }
}
