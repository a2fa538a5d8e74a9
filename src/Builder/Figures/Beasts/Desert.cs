/*
 * Builds three creatures in code: a scorpion with an alarm clock for a sting, a ribbed cactus and
 * a worm with a clock face. Each method places the joints in the model's space, adds meshes
 * relative to them, some in loops, and ends in Make with one function for idle and excited
 * movement and one for the attack. Those functions address joints by name, with L or R added for a
 * Pair, so names and movements have to be changed together. The only randomness has a fixed seed.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stage s121: promises made with the eyes still shut.</summary>
static class Desert
{
    /// <summary>再五分鐘蠍: a scorpion in its nightcap; the sting is an alarm clock that nobody hears.</summary>
    public static Model Scorpion(string name)
    {
        var (shell, pale) = (Hex("C8785A"), Hex("EBC9A0"));
        // The nightcap is made to fit a knight's head. It is first brought to the origin by taking
        // off Head.Middle, then shrunk to .52 and mirrored, and only then set on the body; scaling
        // before the first move would shift it.
        var creature = new Creature(name).Joint("body", "root", 0, .24f, 0).Joint("tail", "body", 0, .44f, -.46f).Joint("sting", "tail", 0, 1.18f, -.62f)
            .Pair("claw", "body", .40f, .34f, .34f).Pair("legs", "root", .34f, .26f, 0).Point("face", "body", 0, .40f, .45f)
            .Add("body", Ball(.50f, .32f, .56f, 18, 11).Move(0, .10f, 0), shell)
            .Add("body", Ball(.36f, .18f, .30f, 14, 8).Move(0, .02f, .30f).WithoutOutline(), pale)
            .Add("body", new Mood(0, -.5f, 12, .8f) { Skin = shell, Blushes = true }.Eyes(.125f, eye => eye.Turn(-14).Move(.18f, .20f, .49f)))
            .Add("body", Ball(.05f, .06f, .03f, 10, 6).Move(0, .03f, .60f).Paint("7A2438").WithoutOutline())
            .Add("body", new Hat(HatKind.Nightcap, Hex("7F9FD0")) { Trim = Ivory }.Make().Move(-Head.Middle).Scale(-.52f, .52f, .52f).Move(0, .24f, .06f))
            .Both("claw", () => Limb(.10f, .09f, .26f, 8, 2).Turn(-70, 0, 36), shell)
            .Both("claw", () => Ball(.16f, .11f, .20f, 12, 7).Move(.22f, .02f, .32f), shell)
            .Both("claw", () => Lock([new(.14f, .02f, .44f), new(.10f, .03f, .62f), new(.20f, .02f, .72f)], .075f, .06f)
                .Add(Lock([new(.30f, .02f, .42f), new(.38f, .03f, .58f), new(.28f, .02f, .70f)], .065f, .06f)), shell.Shade(1.15f));
        // Each side has a single joint "legs" that carries three legs, so they can't be moved one
        // by one.
        for (var i = 0; i < 3; i++)
        {
            // Gives .22, -.02 and -.26. The factors 1.2 and 1.4 below push knee and foot further
            // out along z, so the front legs spread forward and the hind ones back. Declared
            // inside the loop, so each function handed to Both keeps its own value.
            var z = .22f - .24f * i;
            creature.Both("legs", () => Tube([new(.06f, 0, z), new(.32f, .10f, z * 1.2f), new(.46f, -.24f, z * 1.4f)], .05f, t => 1 - .5f * t, 5, 5),
                shell.Shade(.8f));
        }
        // Four shrinking balls, rising and curving backwards. The last one lies at .44 + .62 =
        // 1.06, just below the joint "sting" at 1.18; if the tail is reshaped, that joint has to
        // follow.
        foreach (var (y, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, 0, .20f), (.20f, -.15f, .18f), (.42f, -.22f, .16f), (.62f, -.18f, .145f)])
            creature.Add("tail", Ball(size, size * .85f, size, 10, 7).Move(0, y, z), shell);
        // No colour is given, as Clock paints each of its parts before joining them. Its measures
        // grow with the size passed in, except for the hands' thickness of .02.
        creature.Add("sting", Clock(.24f).Turn(14).Move(0, .10f, .30f));
        // The clock's rattle is multiplied by the excitement up to a third, so a sleeping scorpion
        // is quite still: at .1 the swing is 6 * .3 = 1.8, at a third about 10.7. In the attack
        // the body leans first, the clock rings from 4.6, and the hop from 4.9 to 5.3 falls within
        // the ringing.
        return creature.Make(Instincts.Of(.8f, (pose, t, excited) => pose.Turn("tail", 6 * Sway(t) + 30 * excited)
            .Turn("sting", 30 * excited, 0, (4 + 20 * excited) * Sway(t, 8) * MathF.Min(1, excited * 3))
            .Turn("clawL", 0, 8 * Sway(t) - 24 * excited).Turn("clawR", 0, -8 * Sway(t) + 24 * excited),
            Attack.Sting, static (pose, t) => pose.Turn("body", 12 * During(t, .8f, 4.8f, 1.6f))
                .Turn("sting", 0, 0, 26 * During(t, 4.6f, 5.6f, .1f) * Sway(t, 10)).Move("body", 0, .1f * During(t, 4.9f, 5.3f, .12f), 0)));
    }

    /// <summary>An alarm clock with two bells, its face to +z.</summary>
    static Mesh Clock(float size) => Cylinder(size, size, size * .7f, 16).Turn(90).Paint(Red)
        .Add(Cylinder(size * .82f, size * .82f, size * .1f, 16).Turn(90).Move(0, 0, size * .34f).Paint(Ivory))
        .Add(Box(size * .1f, size * .6f, .02f).Move(0, size * .24f, size * .42f).Paint(Ink))
        .Add(Box(size * .44f, size * .1f, .02f).Move(-size * .16f, 0, size * .42f).Paint(Ink))
        .Add(Ball(size * .42f, size * .30f, size * .42f, 10, 6).Turn(0, 0, -32).Move(size * .55f, size * .92f, 0).AndMirrored().Paint(Gold, Look.Metal))
        .Add(Ball(size * .1f, 6, 5).Move(0, size * 1.2f, 0).Paint(Gold, Look.Metal));

    /// <summary>下次請你仙人掌: a cactus that has left its purse at home.</summary>
    public static Model Cactus(string name)
    {
        var green = Hex("6FA85A");
        var creature = new Creature(name).Joint("body", "root", 0, .10f, 0).Pair("arm", "body", .32f, .62f, 0).Pair("foot", "root", .17f, 0, 0)
            .Add("body", SoftLathe([(0, 0), (.28f, .03f), (.37f, .28f), (.37f, .72f), (.28f, 1.02f), (0, 1.12f)], 32, 8).Each(v =>
            {
                // Eight ribs round the body, swelling and shrinking the radius by 5 percent: .37
                // becomes .39 on a rib and .35 between two. The 32 steps of the lathe give four to
                // a rib; fewer would blur them. On the axis the angle comes out as 0 and the point
                // stays where it is.
                var ridge = 1 + .05f * MathF.Cos(MathF.Atan2(v.Position.X, v.Position.Z) * 8);
                // Only the position changes and the height is kept. Smooth comes afterwards, so it
                // works on the ribbed shape and not on the round one.
                return v with { Position = v.Position * new Vector3(ridge, 1, ridge) };
            }).Smooth(70), green, Look.Face)
            .Add("body", new Mood(-.8f, .7f, 22) { Blushes = true }.Eyes(.105f, eye => eye.Move(.145f, .70f, .345f)))
            .Add("body", Mood.Mouth(.10f, -.35f).Move(0, .45f, .395f))
            .Add("body", Lathe([(.62f, .02f), (.60f, .07f), (.34f, .05f), (.30f, .30f), (.14f, .40f), (0, .41f)], 20).Turn(0, 0, -8).Move(0, .95f, 0)
                .Paint(Hex("EBCF8A")).Add(Ring(.34f, .035f, 18, 4).Turn(0, 0, -8).Move(0, 1.03f, 0).Paint(Red)))
            .Both("foot", () => Parts.Foot(.13f), Hex("A8693C"))
            .Both("arm", () => Tube([new(0, 0, 0), new(.24f, 0, .04f), new(.30f, .22f, .06f)], .115f, t => 1 - .15f * t, 7, 8), green)
            .Both("arm", () => Ball(.11f, 8, 6).Move(.30f, .26f, .06f), green)
            .Add("armL", Ball(.065f, 7, 5).Move(.30f, .40f, .06f).Paint(Pink)
                .Add(Finish.Join(Enumerable.Range(0, 5).Select(i => Ball(.05f, .03f, .05f, 6, 4).Move(0, 0, .07f).Turn(0, i * 72).Move(.30f, .38f, .06f)))
                    .Paint(Rose)))
            .Add("armR", Box(.24f, .42f, .02f).Turn(-10, 0, 8).Move(-.32f, .28f, .20f).Paint(Ivory)
                .Add(Finish.Join(Enumerable.Range(0, 4).Select(i => Box(.16f, .02f, .024f).Turn(-10, 0, 8).Move(-.33f, .38f - i * .06f, .205f)))
                    .Paint(DarkSteel)));
        // The fixed seed puts the spines in the same places at each build. One more draw, or
        // another order of draws, would move all that follow.
        var dice = new Random(3);
        for (var i = 0; i < 26; i++)
        {
            // Angles run from 70 to 289, with 0 straight ahead, so 70 degrees on either side of
            // the front stay free for the face. Heights run from .16 to just under .91.
            var (aside, height) = (dice.Next(70, 290), .16f + .75f * (float)dice.NextDouble());
            // The spine is laid along z and moved out before it is turned round the body; turned
            // first, all of them would end up at the front.
            creature.Add("body", Cylinder(.014f, 0, .10f, 3).Turn(90).Move(0, height, .40f).Turn(0, aside), Ivory);
        }
        // The attack flicks the arms in turn: the left takes the positive half of the sway, the
        // right the negative half, and the other one rests meanwhile.
        return creature.Make(Instincts.Of(1.1f, (pose, t, excited) => pose.Turn("armL", -30 * excited, 0, 6 * Sway(t) + 20 * excited)
            .Turn("armR", -40 * excited, 0, -6 * Sway(t) - 10 * excited),
            Attack.Fling, static (pose, t) => pose.Turn("armL", 26 * During(t, 1, 4) * MathF.Max(0, Sway(t, 2)), 0, -24 * During(t, 1, 4))
                .Turn("armR", 26 * During(t, 1, 4) * MathF.Max(0, -Sway(t, 2)), 0, 24 * During(t, 1, 4))));
    }

    /// <summary>鬧鐘沙蟲「明天開始早起」: a worm as long as the snooze, bells for ears.</summary>
    public static Model Worm(string name)
    {
        var (sand, pale, dark) = (Hex("D9A25A"), Hex("F4DCA8"), Hex("8A5A3C"));
        // The positions of body and neck are repeated in Place below; change them in both.
        var worm = new Creature(name).Joint("body", "root", 0, .1f, -.5f).Joint("neck", "body", 0, 1.30f, -.7f).Joint("head", "neck", 0, 2.30f, .1f)
            .Joint("jaw", "head", 0, 1.98f, .5f).Pair("bell", "head", .62f, 3.05f, .3f)
            .Point("atkPoint", "root", 0, 0, 2.2f).Point(name, "head", 0, 3.6f, .5f);
        // The heap of sand hangs on the root, so it lies still while the worm sways out of it.
        worm.Add("root", Lathe([(1.9f, 0), (1.5f, .16f), (1.1f, .30f), (.95f, .12f), (0, .10f)], 22).Move(0, 0, -.6f), Hex("EBC98A"));
        // The rings of the body are listed in the model's space. Taking off the joint's place
        // first makes them relative to it: the ball at 1.90 on the neck, whose joint is at 1.30,
        // ends up .60 above it. Neighbours overlap, so no gap opens when the neck bends.
        foreach (var (joint, y, z, size) in (ReadOnlySpan<(string, float, float, float)>)[("body", .54f, -.55f, .98f), ("body", .90f, -.70f, .95f),
            ("neck", 1.42f, -.70f, .92f), ("neck", 1.90f, -.45f, .90f)])
            worm.Add(joint, Ball(size, size * .52f, size * .95f, 20, 9).Move(-Place(joint)).Move(0, y, z), sand)
                .Add(joint, Ring(size * .97f, .055f, 20, 5).Move(-Place(joint)).Move(0, y - .27f, z), dark);
        // The dial is turned by 82, not 90, and so looks up by 8 degrees. The marks, eyes and
        // mouth get the matching turn of -8; without it they would sink into the dial or stand off
        // from it.
        worm.Add("head", Ball(1.0f, .86f, .92f, 22, 14).Move(0, .12f, .04f), sand)
            .Add("head", Ring(.74f, .11f, 22, 6).Turn(82).Move(0, .12f, 1.0f), Gold, Look.Metal)
            .Add("head", Cylinder(.72f, .72f, .1f, 22).Turn(82).Move(0, .12f, .98f), Ivory, Look.Face);
        // Twelve marks, 30 degrees apart, every third one red. The order counts: out from the
        // centre, round the dial, tilted with it, and only then forward to its place.
        for (var i = 0; i < 12; i++)
            worm.Add("head", Box(.05f, .13f, .03f).Move(0, .58f, 0).Turn(0, 0, i * 30).Turn(-8).Move(0, .12f, 1.05f), i % 3 == 0 ? Red : Ink);
        worm.Add("head", new Mood(0, -.3f, 26, .45f) { Brow = dark, Skin = sand, Weeps = true }.Eyes(.16f, eye => eye.Turn(-8).Move(.27f, .24f, 1.03f)))
            .Add("head", Mood.Mouth(.22f, .55f).Turn(-8).Move(0, -.16f, 1.09f))
            .Add("jaw", Ball(.52f, .20f, .30f, 14, 7).Move(0, -.06f, .30f), pale)
            .Both("bell", () => Ball(.44f, .34f, .44f, 16, 8).Turn(0, 0, -30), Gold, Look.Metal).Both("bell", () => Ball(.09f, 7, 5).Move(.17f, .32f, 0), dark);
        worm.Add("head", Cylinder(.04f, .04f, .34f, 6).Move(0, .96f, .2f).Paint(dark).Add(Ball(.13f, 8, 6).Move(0, 1.14f, .2f).Paint(Red)));
        return worm.Make(Instincts.Of(1.9f, (pose, t, excited) =>
        {
            var (sin, cos) = (Sway(t), Sway(t, 1, MathF.PI / 2));
            // The fast shake grows with the excitement and is nothing at rest. Both bells take it
            // with the same sign, so they swing to the same side instead of mirroring each other,
            // and the head shakes along.
            var ringing = excited * Sway(t, 10);
            return pose.Turn("neck", 5 * sin + 12 * excited, 6 * cos, 4 * cos).Turn("head", 4 * sin, 0, 5 * cos + 5 * ringing).Turn("jaw", 20 * excited)
                .Turn("bellL", 0, 0, 12 * ringing).Turn("bellR", 0, 0, 12 * ringing);
        },
            Attack.Sting, static (pose, t) => pose.Turn("neck", -14 * During(t, 1.4f, 4, .9f)).Turn("jaw", 40 * During(t, 1.8f, 3.6f, .6f))
                .Turn("head", 24 * During(t, 4.4f, 6, .6f)), entrance: Entrance.Burst));

        // Anything but "body" gets the neck's place, so a ring on another joint needs a case of
        // its own here.
        static Vector3 Place(string joint) => joint == "body" ? new(0, .1f, -.5f) : new(0, 1.30f, -.7f);
    }
}
