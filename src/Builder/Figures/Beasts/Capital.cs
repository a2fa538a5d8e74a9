/*
 * Builds three creatures wholly in code: a folding chair, a rolled poster and an ox in a coat.
 * Each method names the joints of a Creature, hangs painted meshes on them and finishes with Make,
 * handing over one function for the idle and excited movement and one for the attack. Joints are
 * placed in the model's space, meshes relative to their joint. The joint names are plain strings
 * that tie the shapes to the movements, and a Pair called "arm" is moved as "armL" and "armR", so
 * a rename has to be made in both places. The methods share no state.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stage s151: seats kept, shows announced, tickets sold twice.</summary>
static class Capital
{
    /// <summary>保留席: a chair that bites whoever wants to sit.</summary>
    public static Model Chair(string name)
    {
        var (wood, seat) = (Hex("8A4F32"), Hex("B5384A"));
        // Eyes and mouth hang on the back, not on the seat, so the face goes down with the back
        // when the chair folds.
        var chair = new Creature(name).Joint("body", "root", 0, .48f, 0).Joint("back", "body", 0, .52f, -.24f).Pair("legF", "root", .25f, .46f, .24f)
            .Pair("legB", "root", .25f, .46f, -.24f)
            .Add("body", Box(.68f, .12f, .64f, .04f), wood).Add("body", Ball(.36f, .14f, .34f, 16, 7).Move(0, .08f, 0), seat)
            .Add("back", Extrude([(-.32f, 0), (.32f, 0), (.36f, .80f), (.20f, .96f), (0, 1.04f), (-.20f, .96f), (-.36f, .80f)], .11f, .03f), wood)
            .Add("back", Extrude([(-.24f, .10f), (.24f, .10f), (.27f, .74f), (0, .88f), (-.27f, .74f)], .08f, .03f).Move(0, 0, .05f), seat)
            .Add("back", new Mood(.5f, .5f, 24).Eyes(.10f, eye => eye.Move(.125f, .62f, .08f))).Add("back", Parts.Mouth(.20f, .22f, 4).Move(0, .34f, .10f))
            .Add("back", Ball(.08f, 8, 6).Move(.34f, .88f, 0).AndMirrored(), Gold, Look.Metal)
            .Add("back", Extrude([(-.20f, .07f), (.20f, .07f), (.20f, -.07f), (-.20f, -.07f)], .03f, .008f).Turn(0, 0, -8).Move(0, .90f, .09f).Paint(Ivory)
                .Add(Box(.28f, .025f, .01f).Turn(0, 0, -8).Move(0, .90f, .11f).Paint(Red)));
        // Front and back legs get the same parts. The foot's centre lies .40 below a joint at .46,
        // and its own .06 reaches just to the floor; change one of the three and the chair floats
        // or sinks.
        foreach (var leg in (ReadOnlySpan<string>)["legF", "legB"])
            chair.Both(leg, () => Limb(.065f, .045f, .30f, 8, 2), wood).Both(leg, () => Ball(.08f, .06f, .10f, 8, 5).Move(0, -.40f, .03f), Gold, Look.Metal);
        // The attack snaps the back forward by 58 twice, from 2 and from 2.5, and the small hop of
        // the root spans both bites.
        return chair.Make(Instincts.Of(1, (pose, t, excited) =>
        {
            var sin = Sway(t, 2);
            // At rest the back lies folded forward by 62. The fold shrinks eight times as fast as
            // the excitement grows: at .0625 it is 31, from .125 on it is gone and the chair
            // stands open. Front left goes with back right and the other two against them, as in a
            // trot; with no excitement the legs keep still.
            return pose.Turn("back", 4 * Sway(t) + 62 * MathF.Max(0, 1 - excited * 8)).Turn("legFL", -24 * excited * sin)
                .Turn("legFR", 24 * excited * sin).Turn("legBL", 20 * excited * sin).Turn("legBR", -20 * excited * sin);
        },
            Attack.Bite, static (pose, t) => pose.Turn("back", 58 * (During(t, 2, 2.24f, .12f) + During(t, 2.5f, 2.74f, .12f)))
                .Move("root", 0, .08f * During(t, 2, 2.8f, .1f), 0)));
    }

    /// <summary>敬請期待: a poster for something that never opened.</summary>
    public static Model Poster(string name)
    {
        // The paper is two sheets so that it can fold at the joint "top". The lower one ends at
        // .22 + .70 = .92 and the upper one begins at .90 - .02 = .88, so they overlap a little.
        // Both carry the same ripple, .03 times the cosine of u * 6, and their edges meet within
        // .006; change the ripple or the width .80 in both.
        var poster = new Creature(name).Joint("body", "root", 0, .22f, 0).Joint("top", "body", 0, .90f, 0).Pair("arm", "body", .40f, .72f, 0)
            .Pair("foot", "root", .16f, 0, 0)
            .Add("body", Sheet((u, v) => new((u - .5f) * .80f, .04f + .66f * v, .04f * MathF.Sin(v * 3) + .03f * MathF.Cos(u * 6)), 6, 5), Hex("F4E6B8"))
            .Add("top", Sheet((u, v) => new((u - .5f) * .80f, .62f * v - .02f, .03f * MathF.Cos(u * 6) - .10f * v * v), 6, 5), Hex("F4E6B8"))
            .Add("top", Tube([new(-.44f, .58f, -.10f), new(.44f, .58f, -.10f)], .065f, along: 1, around: 8), Hex("EBCF8A"))
            .Add("body", Tube([new(-.44f, .04f, .02f), new(.44f, .04f, .02f)], .065f, along: 1, around: 8), Hex("EBCF8A"))
            .Add("top", Box(.66f, .13f, .012f).Move(0, .43f, .005f).Paint(Red))
            .Add("top", new Mood(0, .6f, 22) { Blushes = true }.Eyes(.105f, eye => eye.Move(.15f, .22f, .04f)))
            .Add("body", Mood.Mouth(.11f, -.5f).Move(0, .60f, .11f))
            .Add("body", Finish.Join(Enumerable.Range(0, 3)
                .Select(i => Charges.Shape(Charge.Star, .02f).Scale(.17f, .17f, 1).Move(-.22f + .22f * i, .24f, .08f))), Blue)
            .Both("arm", () => Tube([new(0, 0, 0), new(.16f, -.06f, .08f), new(.22f, .08f, .18f)], .04f, along: 5), Hex("5A4A60"))
            .Both("arm", () => Ball(.075f, 8, 6).Move(.22f, .10f, .20f), Ivory)
            .Both("foot", () => Tube([new(0, .24f, 0), new(.01f, .10f, 0), new(0, .05f, 0)], .035f, along: 3), Hex("5A4A60"))
            .Both("foot", () => Parts.Foot(.085f), Red);
        // The arms mirror each other, hence the opposite signs. In the attack they spread from 1
        // to 2.8, and only after that, from 3, does the top fold over by 74.
        return poster.Make(Instincts.Of(1, (pose, t, excited) => pose.Turn("top", -6 + 8 * Sway(t) + 30 * excited * Sway(t, 2.5f))
            .Turn("armL", 0, 0, 10 * Sway(t) + 50 * excited).Turn("armR", 0, 0, -10 * Sway(t) - 50 * excited),
            Attack.Shout, static (pose, t) => pose.Turn("top", 74 * During(t, 3, 5.4f, .7f)).Turn("armL", 0, 0, 70 * During(t, 1, 2.8f))
                .Turn("armR", 0, 0, -70 * During(t, 1, 2.8f))));
    }

    /// <summary>黃牛「最後兩張」: a yellow ox with a coat full of tickets.</summary>
    public static Model Ox(string name)
    {
        var (hide, muzzle, coat) = (Hex("E0A84A"), Hex("F4DCB0"), Hex("5A3A50"));
        // atkPoint hangs on the root, 2 ahead, so it keeps its place while body and head move. The
        // point that bears the creature's own name hangs on the head and goes along with it.
        var ox = new Creature(name).Joint("body", "root", 0, .95f, 0).Joint("head", "body", 0, 2.45f, .42f).Joint("jaw", "head", 0, 2.25f, .85f)
            .Pair("ear", "head", .52f, 2.72f, .30f).Pair("arm", "body", .95f, 2.05f, .05f).Pair("leg", "root", .45f, .90f, 0)
            .Point("atkPoint", "root", 0, 0, 2.0f).Point(name, "head", 0, 3.7f, .4f)
            .Add("body", SoftLathe([(0, -.25f), (.72f, -.12f), (.98f, .45f), (1.05f, .95f), (.70f, 1.45f), (0, 1.62f)], 22, 12).Scale(1, 1, .86f), hide)
            .Add("body", Ball(.62f, .70f, .30f, 16, 10).Move(0, .55f, .66f).WithoutOutline(), muzzle)
            .Add("head", Ball(.54f, .50f, .50f, 20, 12), hide).Add("head", Ball(.40f, .30f, .32f, 16, 10).Move(0, -.18f, .42f), muzzle)
            .Add("head", Ball(.07f, .055f, .04f, 8, 5).Move(.14f, -.12f, .72f).AndMirrored().WithoutOutline(), Hex("7A4A3C"))
            .Add("head", Ring(.13f, .032f, 14, 5).Turn(80).Move(0, -.30f, .74f), Gold, Look.Metal)
            .Add("head", new Mood(-.7f, 0, 26) { Brow = Hex("8A5A2C"), Weeps = true }.Eyes(.15f, eye => eye.Turn(-6, 16).Move(.23f, .12f, .41f)))
            .Add("head", Tube([new(.34f, .32f, 0), new(.74f, .40f, .04f), new(.98f, .72f, .16f), new(.86f, 1.02f, .26f)], .16f, t => 1 - .9f * t, 8, 8)
                .AndMirrored(), Hex("F7ECD0")).Add("head", Ring(.155f, .04f, 10, 4).Turn(0, 0, 80).Move(.58f, .365f, .02f).AndMirrored(), Gold, Look.Metal)
            .Add("jaw", Ball(.30f, .11f, .24f, 12, 6).Move(0, -.10f, .02f), muzzle)
            .Both("ear", () => Lock([new(0, 0, 0), new(.22f, -.06f, 0), new(.42f, -.18f, .04f)], .14f, .06f, up: new(0, .4f, 1)), hide)
            .Add("head", Lathe([(.62f, .36f), (.60f, .41f), (.38f, .42f), (.40f, .74f), (.30f, .80f), (0, .78f)], 20).Turn(-6, 0, -10).Paint(coat)
                .Add(Ring(.40f, .04f, 18, 4).Turn(-6, 0, -10).Move(.08f, .47f, -.04f).Paint(Red)));
        // The coat is an open surface, so it is made two-sided; otherwise its inside could vanish
        // where it gapes at the front.
        ox.Add("body", Grid((u, v) =>
        {
            // The sine goes to x and the cosine to z, so angle 0 looks straight ahead. Running
            // from .13 to .87 of a turn leaves about 94 degrees open in front.
            var (x, z) = MathF.SinCos((.13f + .74f * u) * MathF.Tau);
            // Wide at the hem and drawn in at the shoulders: 1.18 at v = 0, about 1.06 halfway,
            // .68 at the top. The fourth power keeps the narrowing to the upper end; halfway it
            // takes off only .02.
            var radius = .98f + .20f * (1 - v) - .30f * MathF.Pow(v, 4);
            return new(x * radius, -.10f + 1.50f * v, z * radius * .92f);
        }, 20, 6).Smooth(70).TwoSided(), coat);
        // Eight tickets in four rows of two, since i / 2 drops the remainder. The turn by 44 comes
        // after the move and so carries them round the body, to just inside the coat's edges at
        // about 47 degrees. i * 37 % 30 - 15 scatters the tilt (-15, -8, -1, 6, 13, ...) yet gives
        // the same ox at each build.
        for (var i = 0; i < 8; i++)
            ox.Add("body", Box(.24f, .14f, .02f, .005f).Turn(0, 0, i * 37 % 30 - 15).Move(0, 1.10f - .27f * (i / 2), 1.02f + .05f * (i / 2))
                .Turn(0, i % 2 == 0 ? 44 : -44), i % 3 == 0 ? Hex("F4A8A0") : i % 3 == 1 ? Ivory : Hex("A8D8E0"));
        // The hoof ends level with the floor: a joint at .90, less .76 for the move and .14 for
        // its lower half. The slips are added to "armL" alone, so they swing with that hand.
        ox.Both("arm", () => Limb(.30f, .22f, .62f, 12, 3).Turn(-24, 0, 22), coat).Both("arm", () => Ball(.25f, 10, 7).Move(.30f, -.74f, .36f), hide)
            .Both("leg", () => Limb(.34f, .24f, .46f, 12, 2), hide)
            .Both("leg", () => Lathe([(0, -.14f), (.32f, -.14f), (.24f, .12f), (0, .14f)], 12).Move(0, -.76f, .04f), Hex("5A3A34"))
            .Add("armL", Box(.46f, .24f, .03f, .008f).Turn(-10, 0, 20).Move(.34f, -.44f, .62f).Paint(Ivory)
                .Add(Box(.30f, .05f, .04f).Turn(-10, 0, 20).Move(.34f, -.44f, .63f).Paint(Red)))
                .Add("armL", Box(.46f, .24f, .03f, .008f).Turn(-10, 0, 44).Move(.26f, -.38f, .58f), Hex("F4A8A0"));
        // The left hand stays out from 1 to 4, and its wave is multiplied by the same span, so it
        // fades with the gesture. Meanwhile the head turns 34 to one side, then 34 to the other.
        return ox.Make(Instincts.Of(1.8f, (pose, t, excited) =>
        {
            var sin = Sway(t);
            // The head's second axis runs a quarter out of step with its first, so it circles
            // gently. The legs' swing is multiplied by the excitement, so a calm ox stands firm.
            return pose.Turn("head", 4 * sin + 22 * excited, 5 * Sway(t, 1, MathF.PI / 2)).Turn("jaw", 4 + 20 * excited).Turn("earL", 0, 0, 8 * sin)
                .Turn("earR", 0, 0, -8 * sin).Turn("armL", 6 * sin - 70 * excited, 0, 12 * excited).Turn("armR", -6 * sin - 80 * excited, 0, -12 * excited)
                .Turn("legL", -16 * excited * sin).Turn("legR", 16 * excited * sin);
        },
            Attack.Swing, static (pose, t) => pose.Turn("armL", -60 * During(t, 1, 4), 0, 10 * During(t, 1, 4) * Sway(t, 3))
                .Turn("head", 0, 34 * During(t, 1.4f, 2.6f) - 34 * During(t, 2.8f, 4)), entrance: Entrance.Stamp));
    }
}
