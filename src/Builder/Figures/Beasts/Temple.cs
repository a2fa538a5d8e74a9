/*
 * Builds the three creatures of another stage: an ant, a statue and a lion with three heads. Each
 * is put together from joints and meshes, then made with what Instincts.Of returns for its size,
 * its two pose functions and its attack; the lion also asks for an entrance of its own. Poses
 * reach the joints by name alone, and the lion's heads by number, so names used in building and
 * posing must stay the same.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stage s181: the small print, the rules, and the undersigned.</summary>
static class Temple
{
    /// <summary>
    /// This Dark is not Parts.Dark, which Mood uses for brows and lids unless told otherwise; that
    /// is why the statue and the lion pass their own Brow.
    /// </summary>
    static readonly Vector3 Stone = Hex("A8A4B8"), Dark = Hex("6A6680");

    /// <summary>小字蟻: an ant with a reading glass and a clause on its back.</summary>
    public static Model Ant(string name)
    {
        var shell = Hex("8A3F3A");
        // The lids get the shell's colour, so that at .35 they look like part of the head. Glass,
        // rim and handle all hang on armL and rise with it. Of the seven lines of the clause, each
        // third one is shorter, .22 against .34, like the end of a paragraph.
        var ant = new Creature(name).Joint("body", "root", 0, .34f, 0).Joint("head", "body", 0, .66f, .34f).Joint("rear", "body", 0, .36f, -.26f)
            .Pair("arm", "body", .18f, .46f, .22f).Pair("legs", "root", .14f, .32f, 0).Pair("feeler", "head", .10f, .94f, .38f)
            .Add("body", Ball(.20f, .18f, .24f, 14, 9).Move(0, .04f, .04f), shell).Add("rear", Ball(.31f, .29f, .38f, 16, 10).Move(0, .10f, -.28f), shell)
            .Add("rear", Ring(.30f, .03f, 16, 4).Turn(90).Move(0, .10f, -.30f), shell.Shade(.7f))
            .Add("head", Ball(.30f, .27f, .28f, 18, 11), shell)
            .Add("head", new Mood(.5f, -.6f, 16, .35f) { Skin = shell }.Eyes(.105f, eye => eye.Move(.12f, .06f, .225f)))
            .Add("head", Lock([new(.08f, -.16f, .20f), new(.14f, -.26f, .32f), new(.04f, -.28f, .40f)], .05f, .04f).AndMirrored(), Hex("F0DFB8"))
            .Both("feeler", () => Tube([new(0, 0, 0), new(.06f, .18f, .04f), new(.20f, .24f, .16f)], .025f, along: 5, around: 5), shell.Shade(.7f))
            .Both("feeler", () => Ball(.045f, 6, 5).Move(.21f, .24f, .17f), shell)
            .Both("arm", () => Tube([new(0, 0, 0), new(.16f, .02f, .10f), new(.16f, .16f, .22f)], .04f, along: 5, around: 5), shell.Shade(.8f))
            .Add("armL", Ring(.13f, .025f, 16, 5).Turn(90).Move(.14f, .36f, .26f).Paint(Gold, Look.Metal)
                .Add(Cylinder(.11f, .11f, .015f, 14).Turn(90).Move(.14f, .36f, .26f).Paint(Hex("CFEFF2"), Look.Glow))
                .Add(Cylinder(.02f, .02f, .14f, 5).Move(.15f, .18f, .25f).Paint(DarkLeather)))
            .Add("rear", Box(.46f, .03f, .56f, .008f).Turn(10).Move(0, .42f, -.28f).Paint(Ivory)
                .Add(Finish.Join(Enumerable.Range(0, 7).Select(i => Box(i % 3 == 2 ? .22f : .34f, .008f, .018f).Turn(10)
                    .Move(0, .478f - .012f * i, -.08f - .062f * i))).Paint(DarkSteel).WithoutOutline()));
        // All three pairs of legs share the joints legsL and legsR, so they can only be turned
        // together; the poses below leave them still.
        for (var i = 0; i < 3; i++)
        {
            // The factors 1.6 and 2.2 spread the legs: roots at .12, -.02 and -.16 end in feet at
            // about .26, -.04 and -.35. The feet are .30 below a joint that is .32 up, and the
            // tube's thin end fills the last .02 to the ground.
            var z = .12f - .14f * i;
            ant.Both("legs", () => Tube([new(0, .02f, z), new(.22f, .08f, z * 1.6f), new(.36f, -.30f, z * 2.2f)], .035f, t => 1 - .4f * t, 5, 5),
                shell.Shade(.7f));
        }
        // The feelers sway a quarter of a cycle apart, so they never look like one part. In the
        // second function one window raises the glass and bows the head, which sways slowly from
        // side to side only while it lasts.
        return ant.Make(Instincts.Of(.8f, (pose, t, excited) => pose.Turn("head", 8 * Sway(t)).Turn("rear", -5 * Sway(t) - 20 * excited)
            .Turn("feelerL", 14 * Sway(t, 2)).Turn("feelerR", 14 * Sway(t, 2, MathF.PI / 2)).Turn("armL", -50 * excited),
            Attack.Bite, static (pose, t) => pose.Turn("armL", -34 * During(t, .8f, 5.4f))
                .Turn("head", 18 * During(t, .8f, 5.4f), 16 * During(t, .8f, 5.4f) * Sway(t, .5f))));
    }

    /// <summary>依規定石像: moves only as far as the rules allow.</summary>
    public static Model Statue(string name)
    {
        // The plinth hangs on root and not on body. The arms reach down from their joints, so a
        // turn swings them from the shoulder. The hammer's head is placed along the tilted shaft:
        // .42 from its middle at 70 degrees is .14 up and .40 forward, from (-.60, .24) to (-.46,
        // .64), just short of the end at .45.
        var statue = new Creature(name).Joint("body", "root", 0, .30f, 0).Joint("head", "body", 0, 1.12f, 0).Pair("arm", "body", .46f, .95f, .02f)
            .Add("root", Box(.92f, .26f, .80f, .05f).Move(0, .13f, 0), Dark)
            .Add("body", Box(.74f, .84f, .54f, .14f).Move(0, .42f, 0), Stone).Add("body", Box(.40f, .44f, .06f, .02f).Move(0, .42f, .27f).Paint(Dark))
            .Add("body", Finish.Join(Enumerable.Range(0, 4).Select(i => Box(i == 3 ? .16f : .28f, .03f, .02f).Move(0, .56f - i * .09f, .31f)))
                .Paint(Gold, Look.Metal))
            .Add("head", Box(.72f, .60f, .58f, .15f).Move(0, .28f, 0), Stone)
            .Add("head", new Mood(0, -.3f, 4, .55f) { White = Hex("BDF4FF"), Skin = Stone, Brow = Dark }.Eyes(.11f, eye => eye.Move(.155f, .30f, .27f)))
            .Add("head", Box(.30f, .05f, .04f, .01f).Move(0, .12f, .30f), Dark)
            .Add("head", Box(.82f, .10f, .68f, .03f).Move(0, .60f, 0).Paint(Dark)).Add("head", Cylinder(.34f, .26f, .14f, 8).Move(0, .70f, 0), Stone)
            .Both("arm", () => Box(.24f, .66f, .28f, .08f).Move(.10f, -.30f, .02f), Stone)
            .Both("arm", () => Box(.28f, .22f, .32f, .08f).Move(.10f, -.62f, .04f), Dark)
            .Add("body", Ball(.10f, .05f, .08f, 7, 5).Move(.30f, .82f, .20f), Moss).Add("head", Ball(.13f, .06f, .12f, 8, 5).Move(-.24f, .66f, .18f), Moss)
            .Add("armR", Cylinder(.05f, .05f, .9f, 8).Turn(70).Move(-.10f, -.60f, .24f).Paint(Hex("8A4F32")))
            .Add("armR", Cylinder(.15f, .15f, .14f, 10).Turn(70).Move(-.10f, -.46f, .64f), Red);
        // Rounding makes the head jump instead of glide: a sway of .4 gives 0 degrees, one of .6
        // gives 10. The second function lifts the hammer in two windows that lie a second apart,
        // so their sum makes two separate strokes.
        return statue.Make(Instincts.Of(1.1f, (pose, t, excited) => pose.Turn("head", 0, MathF.Round(Sway(t)) * 10).Turn("armR", -100 * excited)
            .Turn("armL", -30 * excited),
            Attack.Swing, static (pose, t) => pose.Turn("armR", -90 * (During(t, 1.6f, 2.2f, .2f) + During(t, 3.2f, 3.8f, .2f)))));
    }

    /// <summary>三頭石獅「以上同意」: three heads, one signature.</summary>
    public static Model Lion(string name)
    {
        var (mane, gold) = (Hex("5F9A98"), Hex("E0B050"));
        // head0 is the middle one, head1 stands at +x and head2 at -x. The loops below rely on
        // these numbers for angle, size, face and timing.
        var lion = new Creature(name).Joint("body", "root", 0, 1.1f, 0).Joint("head0", "body", 0, 2.15f, .85f).Joint("head1", "body", .95f, 1.95f, .50f)
            .Joint("head2", "body", -.95f, 1.95f, .50f).Joint("tail", "body", 0, 1.5f, -1.05f).Pair("legF", "root", .55f, 1.0f, .55f)
            .Pair("legB", "root", .58f, .9f, -.65f)
            .Point("atkPoint", "root", 0, 0, 2.4f).Point(name, "head0", 0, 3.4f, .8f)
            .Add("body", Ball(.85f, .80f, 1.10f, 22, 13).Move(0, .30f, -.10f), Stone).Add("body", Ball(.82f, .80f, .62f, 18, 11).Move(0, .44f, .42f), Stone);
        // Degrees for each head, in the order of the joints: the outer two look away from the
        // middle.
        var turns = (float[])[0, 26, -26];
        for (var i = 0; i < 3; i++)
        {
            var (joint, turn, size) = ($"head{i}", turns[i], i == 0 ? 1.1f : .94f);
            for (var curl = 0; curl < 14; curl++)
            {
                // Sine goes to x and cosine to y, so the first curl is at the top. Fourteen is
                // even, so the change of shade and depth also fits where the ring closes.
                var (x, y) = MathF.SinCos(curl * MathF.Tau / 14);
                lion.Add(joint, Ball(.22f, 7, 6).Move(x * .56f, .04f + y * .54f, -.10f - .05f * (curl % 2)).Scale(size)
                    .Turn(0, turn), curl % 2 == 0 ? mane : mane.Shade(.85f));
            }
            // Each part is moved, then scaled and turned about the head's joint, which keeps the
            // face together at either size. For the eyes this must happen outside the placing
            // function: inside it the turn would be mirrored, and the two eyes would look apart.
            // Only the middle head weeps, and Eyes leaves it a single tear.
            lion.Add(joint, Ball(.54f, .50f, .48f, 18, 11).Scale(size).Turn(0, turn), Stone)
                .Add(joint, Ball(.32f, .22f, .26f, 14, 8).Move(0, -.14f, .40f).Scale(size).Turn(0, turn), Hex("C4C0D0"))
                .Add(joint, Ball(.12f, .08f, .08f, 8, 5).Move(0, -.02f, .64f).Scale(size).Turn(0, turn), Dark)
                .Add(joint, new Mood(i * (i - 1.5f) * -1.6f, i == 0 ? .3f : 0, 26) { White = Hex(i == 0 ? "FFE08C" : "BDF4FF"), Brow = Dark, Weeps = i == 0 }
                    .Eyes(.145f, eye => eye.Move(.21f, .14f, .40f)).Scale(size).Turn(0, turn))
                .Add(joint, Mood.Mouth(.15f, .6f).Move(0, -.19f, .66f).Scale(size).Turn(0, turn));
        }
        // The back joints are .1 lower than the front ones, .9 against 1.0, so the back paws hang
        // .1 less far down and all four soles end at the same height.
        foreach (var leg in (ReadOnlySpan<string>)["legF", "legB"])
            lion.Both(leg, () => Limb(.34f, .24f, .58f, 12, 2), Stone)
                .Both(leg, () => Ball(.32f, .18f, .42f, 12, 7).Move(0, leg == "legF" ? -.84f : -.74f, .12f), Hex("C4C0D0"))
                .Both(leg, () => Ring(.26f, .045f, 14, 5).Move(0, -.62f, 0), gold, Look.Metal);
        lion.Add("tail", Tube([new(0, 0, 0), new(0, .40f, -.42f), new(0, 1.05f, -.38f)], .11f, along: 8), Stone);
        // The tuft must turn about the tail's end, not its joint. Each lock is therefore moved
        // forward by .38 to the axis, turned by its multiple of 60 degrees and moved back.
        for (var i = 0; i < 6; i++)
            lion.Add("tail", Lock([new(0, .98f, -.38f), new(.26f, 1.28f, -.42f), new(.14f, 1.66f, -.40f)], .17f, .08f).Move(0, 0, .38f).Turn(0, i * 60)
                .Move(0, 0, -.38f), i % 2 == 0 ? mane : mane.Shade(.85f));
        lion.Add("body", Ring(.78f, .10f, 20, 6).Turn(64).Move(0, .60f, .60f).Paint(Red))
            .Add("body", Ball(.18f, 10, 7).Move(0, .14f, 1.10f).Paint(gold, Look.Metal));
        // In the second function the middle head nods from 1 and the outer two from 1.6, as if
        // they agreed after it. The absolute value lets them only bow, never rear up.
        return lion.Make(Instincts.Of(1.8f, (pose, t, excited) =>
        {
            // The phase grows with the head's number, so the three heads nod and turn out of step.
            for (var i = 0; i < 3; i++)
                pose.Turn($"head{i}", (4 + 16 * excited) * Sway(t, 1, i * 2), 6 * Sway(t, 1, i));
            // The two Max calls share out one sway: at .5 the left foreleg is at -20 degrees times
            // excited and the right one at 0, at -.5 the other way round. The hind legs use the
            // whole sway in opposite directions.
            var sin = Sway(t, 2);
            return pose.Turn("tail", 0, 0, 14 * Sway(t)).Turn("legFL", -40 * excited * MathF.Max(0, sin)).Turn("legFR", -40 * excited * MathF.Max(0, -sin))
                .Turn("legBL", 14 * excited * sin).Turn("legBR", -14 * excited * sin);
        },
            Attack.Bite, static (pose, t) => pose.Turn("head0", 18 * During(t, 1, 3.4f) * MathF.Abs(Sway(t, 1)))
                .Turn("head1", 26 * During(t, 1.6f, 4) * MathF.Abs(Sway(t, 1))).Turn("head2", 26 * During(t, 1.6f, 4) * MathF.Abs(Sway(t, 1))),
                entrance: Entrance.Wake));
    }
}
