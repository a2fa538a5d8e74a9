/*
 * Builds the creatures of two stages, each a chain of joints, meshes and movements that ends in
 * Make. Instincts.Of supplies the clips they have in common; a builder gives it a size, a function
 * for its own limbs, an attack, a habit for the waiting clip and, where the default roar won't do,
 * an entrance. Meshes on the body joint are squashed with it, while those on root or its other
 * children keep their shape. Sways at half speed take 3.2 s, which still fits twice into the 6.4 s
 * of waiting. The methods are independent of each other and keep no state.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stages s201 and s203: letters never sent, and those who must have the last word.</summary>
static class Islands
{
    /// <summary>到了寫信蟹: a crab in an envelope.</summary>
    public static Model Crab(string name)
    {
        var shell = Hex("E8664A");
        // The flap and the seal are first placed on the flat envelope, then given the same Turn
        // and Move as the paper. Those two calls stand here three times and must stay equal, or
        // the parts come off the envelope. Their depths of .06 and .075 put them outside the
        // paper, whose half depth is .05.
        var crab = new Creature(name).Joint("body", "root", 0, .26f, 0).Pair("eye", "body", .17f, .50f, .24f).Pair("claw", "body", .46f, .34f, .20f)
            .Pair("legs", "root", .36f, .26f, 0)
            .Add("body", Ball(.52f, .27f, .40f, 18, 10).Move(0, .08f, 0), shell)
            .Add("body", Ball(.38f, .15f, .20f, 14, 7).Move(0, 0, .24f).WithoutOutline(), Hex("FFE2C0"))
            .Add("body", Mood.Mouth(.07f, .4f, wavy: true).Move(0, .10f, .41f))
            .Add("body", Box(.80f, .52f, .10f, .02f).Turn(-64).Move(0, .40f, -.16f).Paint(Ivory)
                .Add(Extrude([(-.38f, .25f), (.38f, .25f), (0, -.08f)], .02f).Move(0, 0, .06f).Turn(-64).Move(0, .40f, -.16f).Paint(Hex("EADFC4")))
                .Add(Ball(.085f, .085f, .03f, 12, 6).Move(0, -.06f, .075f).Turn(-64).Move(0, .40f, -.16f).Paint(Red)))
            .Both("eye", () => Cylinder(.035f, .035f, .26f, 6).Move(0, .10f, 0), shell).Both("eye", () => new Mood(0, .5f, 22).Eye(.115f).Move(0, .29f, .02f))
            .Both("eye", () => Ball(.115f, 10, 7).Move(0, .27f, -.03f), shell)
            .Both("claw", () => Limb(.08f, .08f, .20f, 8, 2).Turn(-60, 0, 50), shell)
            .Both("claw", () => Ball(.21f, .16f, .15f, 12, 8).Move(.30f, .10f, .24f), shell)
            .Both("claw", () => Lock([new(.34f, .18f, .26f), new(.40f, .38f, .30f), new(.26f, .46f, .30f)], .09f, .07f, up: new(0, 0, 1))
                .Add(Lock([new(.20f, .18f, .26f), new(.10f, .30f, .30f), new(.18f, .44f, .30f)], .07f, .06f, up: new(0, 0, 1))), shell.Shade(1.15f));
        // The three legs of a side hang on one joint under root, so they stay as they are while
        // the body above them squashes.
        for (var i = 0; i < 3; i++)
        {
            // The knee takes 1.5 times this value and the foot 1.8 times, so the legs spread
            // outwards: the front foot stands at .288, the hind one at -.36. Being declared inside
            // the loop, z belongs to its own round, whenever the lambda is called.
            var z = .16f - .18f * i;
            crab.Both("legs", () => Tube([new(.04f, 0, z), new(.30f, .06f, z * 1.5f), new(.42f, -.25f, z * 1.8f)], .045f, t => 1 - .5f * t, 5, 5),
                shell.Shade(.82f));
        }
        // Both eyes lean 8 degrees apart but sway with the same sign, so they swing side by side,
        // while the claws mirror each other. The habit multiplies one slow sway into the eyes and
        // into root, so the crab steps sideways in time with its glance. During brings that
        // product to zero at 1 s and 4.6 s, although the sway itself isn't zero there.
        return crab.Make(Instincts.Of(.8f, (pose, t, excited) => pose.Turn("eyeL", 0, 0, -8 + 6 * Sway(t)).Turn("eyeR", 0, 0, 8 + 6 * Sway(t))
            .Turn("clawL", -50 * excited, 0, 10 * Sway(t, 2)).Turn("clawR", -50 * excited, 0, -10 * Sway(t, 2)),
            Attack.Bite, static (pose, t) => pose.Turn("eyeL", 0, 0, 34 * During(t, 1, 4.6f) * Sway(t, .5f))
                .Turn("eyeR", 0, 0, 34 * During(t, 1, 4.6f) * Sway(t, .5f)).Move("root", .22f * During(t, 1, 4.6f) * Sway(t, .5f), 0, 0)));
    }

    /// <summary>燈塔鯨「我會常回來」: a whale with a lighthouse that waits.</summary>
    public static Model Whale(string name)
    {
        var (skin, belly) = (Hex("4F6FA8"), Hex("DCE8F4"));
        // The water hangs on root, so it isn't squashed and doesn't bob with the body, yet it goes
        // along when an entrance or attack moves the whole figure. The fluke is a child of the
        // tail and adds its own turn to the tail's. The lamp joint stands at 4.24, measured in the
        // whole figure, while the tower's parts count from the body at .7.
        var whale = new Creature(name).Joint("body", "root", 0, .7f, 0).Joint("jaw", "body", 0, .75f, .9f).Joint("tail", "body", 0, 1.0f, -1.3f)
            .Joint("fluke", "tail", 0, 1.75f, -2.15f).Pair("fin", "body", 1.15f, .65f, .25f).Joint("lamp", "body", 0, 4.24f, -.25f)
            .Point("atkPoint", "root", 0, 0, 2.6f).Point(name, "lamp", 0, 4.7f, -.25f).Point("face", "body", 0, 1.15f, 1.2f)
            .Add("root", Lathe([(2.1f, 0), (1.95f, .10f), (1.5f, .16f), (0, .18f)], 26), Hex("7FC8E0"))
            .Add("root", Ring(1.92f, .08f, 26, 4).Move(0, .10f, 0), Hex("E8F8FC"))
            .Add("body", Ball(1.30f, 1.08f, 1.55f, 26, 15).Move(0, .45f, 0), skin).Add("jaw", Ball(1.12f, .52f, .92f, 20, 10).Move(0, -.10f, -.18f), belly)
            .Add("body", Tube([new(-1.12f, .34f, .86f), new(-.62f, .20f, 1.38f), new(0, .15f, 1.56f), new(.62f, .20f, 1.38f), new(1.12f, .34f, .86f)], .05f,
                along: 12, around: 4).WithoutOutline(), Hex("2E2A50"))
                    .Add("body", new Mood(.3f, .2f, 24) { White = Hex("FFF2C8"), Brow = Hex("2F4A80"), Weeps = true }
                        .Eyes(.22f, eye => eye.Turn(0, 34).Move(.78f, .62f, 1.0f)))
            .Add("tail", Tube([new(0, -.25f, .6f), new(0, .05f, -.10f), new(0, .40f, -.60f), new(0, .80f, -.90f)], .82f, t => 1.1f - .78f * t, 9, 12), skin)
            .Add("fluke", Extrude([(0, -.12f), (.30f, .06f), (.78f, .12f), (1.05f, .42f), (.55f, .46f), (0, .26f), (-.55f, .46f), (-1.05f, .42f),
                (-.78f, .12f), (-.30f, .06f)], .16f, .05f).Turn(-30), skin)
            .Both("fin", () => Lock([new(0, 0, 0), new(.42f, -.14f, -.10f), new(.78f, -.10f, -.34f)], .34f, .09f, up: new(0, 1, 0)), skin.Shade(.85f))
            .Add("body", Ball(.62f, .22f, .62f, 16, 7).Move(0, 1.50f, -.25f), Hex("B9A88E"))
            .Add("body", Ball(.30f, .14f, .26f, 9, 5).Move(.50f, 1.46f, .10f), Moss);
        // Each drum is .25 high and set .25 above the last, and its upper radius is the lower
        // radius of the next, .325 on .325 for the first pair, so the tower tapers without steps.
        // The lowest one starts at 1.635, a little inside the rock, whose top is at 1.72.
        for (var i = 0; i < 5; i++)
            whale.Add("body", Cylinder(.36f - .035f * i, .325f - .035f * i, .25f, 14).Move(0, 1.76f + .25f * i, -.25f), i % 2 == 0 ? Ivory : Red);
        // The gallery belongs to the body and ends at .7 + 2.955 = 3.655. The glowing lamp begins
        // just above it, at 4.24 - .42 - .15 = 3.67, and the roof starts where the lamp ends, at
        // 3.97. Changing the number of drums means moving the gallery, the lamp joint and the
        // point named after the creature as well.
        whale.Add("body", Cylinder(.30f, .30f, .07f, 14).Move(0, 2.92f, -.25f).Paint(Night))
            .Add("lamp", Cylinder(.16f, .16f, .30f, 10).Move(0, -.42f, 0), Hex("FFE9A0"), Look.Glow)
            .Add("lamp", Cylinder(.27f, 0, .26f, 12).Move(0, -.14f, 0), Red);
        // The fluke runs one radian behind the tail, about a quarter of a second, so the beat
        // travels backwards through the body. In the habit only finL is raised, by 60 degrees, and
        // waves four times in the 3.2 s while the body tips slightly. Burst takes the figure 1.5 *
        // 1.6 = 2.4 below the ground.
        return whale.Make(Instincts.Of(1.6f, (pose, t, excited) => pose.Move("body", 0, .06f * Sway(t), 0).Turn("jaw", 3 + 20 * excited)
            .Turn("tail", 6 * Sway(t) - 14 * excited).Turn("fluke", 14 * Sway(t, 1, -1) - 20 * excited)
            .Turn("finL", 0, 0, 12 * Sway(t) + 30 * excited).Turn("finR", 0, 0, -12 * Sway(t) - 30 * excited).Turn("lamp", 0, 50 * Sway(t, .5f)),
            Attack.Sit, static (pose, t) => pose.Turn("finL", 0, 0, 60 * During(t, 1.4f, 4.6f) + 22 * During(t, 1.4f, 4.6f) * Sway(t, 2))
                .Turn("body", 0, 0, -5 * During(t, 1.4f, 4.6f)), entrance: Entrance.Burst));
    }

    /// <summary>最後一句鸚鵡: a parrot that says it last.</summary>
    public static Model Parrot(string name)
    {
        var (red, green, beak) = (Hex("E0483F"), Hex("4FA86A"), Hex("F0B64A"));
        // The upper beak is part of the head and only the lower half hangs on the beak joint, so
        // turning that joint opens the mouth without moving the rest of the face.
        var parrot = new Creature(name).Joint("body", "root", 0, .16f, 0).Joint("head", "body", 0, .78f, .04f).Joint("beak", "head", 0, .88f, .32f)
            .Joint("tail", "body", 0, .28f, -.22f).Pair("wing", "body", .28f, .64f, 0).Pair("foot", "root", .11f, 0, .04f)
            .Add("body", SoftLathe([(0, 0), (.22f, .04f), (.33f, .26f), (.28f, .52f), (.18f, .68f), (0, .74f)], 16, 9), red)
            .Add("body", Ball(.22f, .26f, .12f, 12, 8).Move(0, .28f, .20f).WithoutOutline(), Hex("F8D070"))
            .Add("head", Ball(.31f, .29f, .30f, 18, 11).Move(0, .12f, 0), red)
            .Add("head", Ball(.14f, .13f, .06f, 12, 6).Turn(0, 26).Move(.15f, .13f, .22f).AndMirrored().WithoutOutline(), Ivory)
            .Add("head", new Mood(.3f, .2f, 14).Eyes(.085f, eye => eye.Turn(0, 20).Move(.145f, .16f, .245f)))
            .Add("head", Tube([new(0, .10f, .22f), new(0, .12f, .40f), new(0, -.02f, .50f), new(0, -.10f, .46f)], .115f, t => 1 - .82f * t, 7, 8), beak)
            .Add("beak", Ball(.085f, .05f, .10f, 10, 6).Move(0, -.10f, .02f), beak.Shade(.8f))
            .Both("wing", () => Lock([new(0, .04f, .04f), new(.10f, -.20f, .02f), new(.04f, -.50f, -.08f)], .19f, .05f, up: new(1, .1f, 0)), green)
            .Both("wing", () => Lock([new(.02f, -.14f, -.02f), new(.08f, -.32f, -.06f), new(.02f, -.60f, -.16f)], .12f, .045f, up: new(1, .1f, 0)),
                Hex("3F86D0")).Both("foot", () => Parts.Foot(.07f), beak);
        // One loop makes both the crest and the tail, three feathers each.
        for (var i = 0; i < 3; i++)
        {
            // The crest stands in a row from front to back. The tips move back by .14 a feather
            // but the roots only by .08, which opens it like a fan.
            parrot.Add("head", Lock([new(0, .36f, .04f - .08f * i), new(0, .58f, -.04f - .12f * i), new(0, .68f + .02f * i, .04f - .14f * i)], .08f, .05f,
                up: new(1, 0, 0)), i == 1 ? beak : green);
            // Taking 1 from i gives -1, 0 and 1, so the tail spreads evenly to both sides, .10
            // halfway and .20 at the tip. The colours are picked by the same i and have to be as
            // many as the rounds.
            parrot.Add("tail", Lock([new(0, .02f, 0), new((i - 1) * .10f, -.12f, -.30f), new((i - 1) * .20f, -.16f, -.68f)], .10f, .03f, up: new(0, 1, 0)),
                ((Vector3[])[green, red, Hex("3F86D0")])[i]);
        }
        // The absolute value turns three sways into six openings in 1.6 s and keeps the beak from
        // closing past its rest. The wings open up to 16 degrees while waiting and up to 84 at
        // full excitement. The habit comes in two parts: the head tilts as if listening until 2.6
        // s, and the beak starts chattering at 3 s.
        return parrot.Make(Instincts.Of(.9f, (pose, t, excited) => pose.Turn("head", 0, 0, 12 * Sway(t))
            .Turn("beak", (8 + 20 * excited) * MathF.Abs(Sway(t, 3))).Turn("wingL", 0, 0, 4 + 80 * excited * MathF.Abs(Sway(t, 3)))
            .Turn("wingR", 0, 0, -4 - 80 * excited * MathF.Abs(Sway(t, 3)))
            .Turn("tail", 8 * Sway(t)),
            Attack.Shout, static (pose, t) => pose.Turn("head", 0, 34 * During(t, 1, 2.6f), 30 * During(t, 1, 2.6f))
                .Turn("beak", 24 * During(t, 3, 5.6f) * MathF.Abs(Sway(t, 3))).Turn("body", 8 * During(t, 3, 5.6f))));
    }

    /// <summary>回音巨像「我再說一句」: a tower that answers itself.</summary>
    public static Model Colossus(string name)
    {
        var (stone, dark, light) = (Hex("8E8AB0"), Hex("5A5680"), Hex("8FF0FF"));
        // The horns at the ears are turned and moved into place before AndMirrored, so that the
        // copy lands on the other side of the head. The jaw is a joint below the head and follows
        // its turns.
        var colossus = new Creature(name).Joint("body", "root", 0, 1.0f, 0).Joint("head", "body", 0, 2.75f, .25f).Joint("jaw", "head", 0, 2.60f, .75f)
            .Pair("arm", "body", 1.28f, 2.35f, 0).Pair("leg", "root", .52f, .95f, 0).Point("atkPoint", "root", 0, 0, 2.4f).Point(name, "head", 0, 4.1f, .2f)
            .Point("face", "head", 0, 3.2f, .7f).Add("body", Box(2.0f, 1.25f, 1.35f, .22f).Move(0, 1.0f, 0), stone)
            .Add("body", Box(1.35f, .70f, 1.0f, .18f).Move(0, .12f, 0), dark)
            .Add("body", Ring(.38f, .07f, 20, 5).Turn(90).Move(0, 1.02f, .68f).Paint(dark))
            .Add("body", Ring(.22f, .05f, 16, 5).Turn(90).Move(0, 1.02f, .70f).Paint(light, Look.Glow))
            .Add("body", Ball(.10f, 8, 6).Move(0, 1.02f, .70f), light, Look.Glow)
            .Add("head", Box(1.10f, .95f, .95f, .20f).Move(0, .36f, 0), stone)
            .Add("head", new Mood(0, .4f, 24) { White = Hex("BDF4FF"), Brow = dark, Weeps = true }.Eyes(.165f, eye => eye.Move(.26f, .46f, .46f)))
            .Add("jaw", Box(.95f, .30f, .42f, .08f).Move(0, -.10f, -.08f), dark)
            .Add("head", Lathe([(.12f, 0), (.15f, .18f), (.44f, .52f), (.40f, .52f), (.10f, .16f)], 16).Turn(0, 0, -66).Move(.56f, .48f, 0)
                .AndMirrored(), Hex("D9A24A"), Look.Metal)
            .Both("arm", () => Box(.62f, .62f, .70f, .16f).Move(.16f, .06f, 0), dark)
            .Both("arm", () => Box(.46f, .85f, .52f, .13f).Move(.22f, -.58f, .06f), stone)
            .Both("arm", () => Box(.74f, .66f, .78f, .18f).Move(.24f, -1.24f, .14f), dark)
            .Both("arm", () => Box(.60f, .10f, .64f, .03f).Move(.24f, -.92f, .10f), light, Look.Glow)
            .Both("leg", () => Box(.58f, .66f, .62f, .14f).Move(0, -.34f, 0), stone).Both("leg", () => Box(.74f, .36f, .95f, .12f).Move(0, -.77f, .12f), dark);
        // Even blocks stand at the front edge and odd ones at the back, three and two. Their
        // undersides reach .78, below the head's top at .835, so no gap shows.
        for (var i = 0; i < 5; i++)
            colossus.Add("head", Box(.20f, .24f, .20f, .03f).Move(-.42f + .21f * i, .90f, .38f - .76f * (i % 2)), stone);
        // The height also picks the joint, and is then measured from it: 1.62 and 1.60 lie on the
        // shoulders, whose top is at 1.625, and .86 on the head. A patch meant for the body but
        // lower than 1 would end up on the head.
        foreach (var (x, y, z, size) in (ReadOnlySpan<(float, float, float, float)>)[(.7f, 1.62f, .4f, .26f), (-.8f, 1.60f, -.2f, .30f),
            (-.4f, .86f, .1f, .18f)])
            colossus.Add(y < 1 ? "head" : "body", Ball(size, size * .4f, size, 9, 5).Move(x, y, z), Moss);
        // The listening habit lifts one arm first and turns the head .2 s later; both are back by
        // 5 s. Grow scales the whole figure from .35 up to .86, and full size comes at 1.6 s,
        // together with the shaking ground.
        return colossus.Make(Instincts.Of(1.9f, (pose, t, excited) =>
        {
            // Arms and legs take this one sway with opposite signs for left and right, which gives
            // them the swing of a walk.
            var sin = Sway(t);
            // At 1.5 sways the absolute value opens the jaw exactly three times in 1.6 s, so it
            // still closes the loop. The leg swing is multiplied by the excitement: 14 degrees at
            // the full, about 2 while waiting and none when it is zero.
            return pose.Turn("head", 3 * sin, 6 * Sway(t, .5f)).Turn("jaw", (6 + 24 * excited) * MathF.Abs(Sway(t, 1.5f)))
                .Turn("armL", 5 * sin - 110 * excited, 0, 8 * excited).Turn("armR", -5 * sin - 110 * excited, 0, -8 * excited)
                .Turn("legL", -14 * excited * sin).Turn("legR", 14 * excited * sin);
        },
            Attack.Swing, static (pose, t) => pose.Turn("armR", -118 * During(t, 1.4f, 5, .6f), 0, -14 * During(t, 1.4f, 5, .6f))
                .Turn("head", 0, -28 * During(t, 1.6f, 5, .6f), -10 * During(t, 1.6f, 5, .6f)), entrance: Entrance.Grow));
    }
}
