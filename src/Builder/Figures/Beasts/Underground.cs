/*
 * Builds four monsters, a bat, a chest, a water drop and a toad, out of simple meshes. Each public
 * method declares a Creature's joints, hangs shapes on them, and ends in Make, which receives a
 * rest motion and an attack motion through Instincts.Of. Shapes and motions find their joints by
 * name, so renaming a joint means changing the lambdas as well. Pair and Both address a left and a
 * right joint at once, which is why "wing" is later turned as "wingL" and "wingR". The methods
 * share no state, and helper Tap serves only the toad.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stages s161 and s171: secrets, and leaks.</summary>
static class Underground
{
    /// <summary>我只跟你說蝠: a bat that tells only you. And you. And you.</summary>
    public static Model Bat(string name)
    {
        var (fur, skin) = (Hex("6A5488"), Hex("B088B8"));
        // Shapes given to Both are written for the left, +x, side. The wing outline has its tip at
        // x .86, so the single ball added straight to wingR has to carry its own minus sign to sit
        // on the tip at -.86. The inner ear lies .05 further forward in z than the fur, or it
        // would be buried in it.
        var bat = new Creature(name).Joint("body", "root", 0, .80f, 0).Joint("jaw", "body", 0, .92f, .22f).Pair("wing", "body", .26f, 1.08f, -.02f)
            .Pair("ear", "body", .17f, 1.34f, 0)
            .Add("body", Ball(.36f, .35f, .33f, 18, 11).Move(0, .28f, 0), fur)
            .Add("body", Ball(.23f, .20f, .10f, 12, 8).Move(0, .15f, .26f).WithoutOutline(), skin)
            .Add("body", new Mood(.9f, .2f, 18) { Blushes = true }.Eyes(.115f, eye => eye.Move(.145f, .38f, .275f)))
            .Add("body", Parts.Mouth(.08f, .08f).Move(0, .16f, .36f)).Add("body", Ball(.05f, .04f, .04f, 7, 5).Move(0, .28f, .36f), Hex("4A3560"))
            .Add("body", Ball(.06f, .05f, .08f, 7, 5).Move(.10f, -.06f, .05f).AndMirrored(), Hex("4A3560"))
            .Both("ear", () => Lock([new(0, -.10f, 0), new(.10f, .18f, 0), new(.18f, .50f, .02f)], .17f, .06f, up: new(0, 0, 1)), fur)
            .Both("ear", () => Lock([new(.01f, 0, .05f), new(.10f, .18f, .05f), new(.16f, .38f, .05f)], .10f, .03f, up: new(0, 0, 1), along: 4)
                .WithoutOutline(), skin)
            .Both("wing", () => Extrude([(0, -.10f), (.12f, -.26f), (.22f, -.12f), (.40f, -.24f), (.52f, -.06f), (.74f, -.12f), (.86f, .22f), (.60f, .34f),
                (.30f, .26f), (0, .14f)], .03f), skin)
            .Both("wing", () => Tube([new(0, .10f, .02f), new(.32f, .27f, .02f), new(.62f, .35f, .02f), new(.87f, .22f, .02f)], .035f, along: 6, around: 5),
                fur)
            .Add("wingR", Ball(.07f, 8, 6).Move(-.86f, .22f, .04f), fur);
        // Left and right turns have opposite signs, so the wings beat as mirror images, by 24
        // times Sway at rest and 48 times once excited is 1. The attack's turns share one window,
        // 1 to 4.4, so body, wing and ear start and finish together.
        return bat.Make(Instincts.Of(.9f, (pose, t, excited) => pose.Move("body", 0, .07f * Sway(t), 0)
            .Turn("wingL", 0, -10, (24 + 24 * excited) * Sway(t, 3)).Turn("wingR", 0, 10, -(24 + 24 * excited) * Sway(t, 3))
            .Turn("earL", 0, 0, 6 * Sway(t)).Turn("earR", 0, 0, -6 * Sway(t)),
            Attack.Swoop, static (pose, t) => pose.Turn("body", 0, 20 * During(t, 1, 4.4f), 16 * During(t, 1, 4.4f)).Turn("wingR", 0, -50 * During(t, 1, 4.4f))
                .Turn("earL", 0, 0, -20 * During(t, 1, 4.4f))));
    }

    /// <summary>大嘴寶箱「我絕對不講」: a treasure chest that can't keep its lid shut.</summary>
    public static Model Chest(string name)
    {
        var (wood, dark) = (Hex("A8683C"), Hex("5A2A44"));
        // Joint positions are in model space, while shapes are placed relative to their joint. The
        // body box is 1.0 high around y .45, so its top is at .30 + .45 + .50 = 1.25, exactly the
        // height of the lid's joint. That joint lies at the back, z -.72, and so works as the
        // hinge; moving one number without the other opens a gap.
        var chest = new Creature(name).Joint("body", "root", 0, .30f, 0).Joint("lid", "body", 0, 1.25f, -.72f).Joint("eyes", "lid", 0, 1.75f, .43f)
            .Joint("tongue", "body", 0, 1.15f, .30f).Pair("arm", "body", 1.12f, .75f, .2f).Pair("foot", "root", .70f, 0, .2f)
            .Point("atkPoint", "root", 0, 0, 2.1f).Point(name, "lid", 0, 3.2f, .4f).Point("face", "eyes", 0, 1.8f, .55f)
            .Add("body", Box(2.1f, 1.0f, 1.5f, .08f).Move(0, .45f, 0), wood).Add("body", Box(1.86f, .06f, 1.28f).Move(0, .94f, 0).WithoutOutline(), dark)
            .Add("lid", Grid((u, v) =>
            {
                // SinCos returns the sine first, so y is the height of the arch and z its depth.
                // At v 0 the point is the front edge, z 1.47; at v .5 the crown, y .72; at v 1 the
                // back edge, z -.03, next to the hinge.
                var (y, z) = MathF.SinCos(v * MathF.PI);
                return new((u - .5f) * 2.1f, y * .72f, .72f + z * .75f);
            }, 2, 8).Smooth(50).TwoSided(), wood);
        // Both ends get the same parts; side only flips the x offset.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // Nine points at steps of 22.5 degrees trace the same half ellipse as the lid, .75 by
            // .72. The outline is drawn in x and y, so it needs the quarter turn about y to close
            // the lid's end.
            chest.Add("lid", Extrude([.. Enumerable.Range(0, 9).Select(i => (MathF.Cos(i * MathF.PI / 8) * .75f, MathF.Sin(i * MathF.PI / 8) * .72f))], .06f)
                .Turn(0, 90).Move(side * 1.03f, 0, .72f), wood.Shade(.85f));
            chest.Add("lid", Grid((u, v) =>
            {
                var (y, z) = MathF.SinCos(v * MathF.PI);
                // The strap follows the lid's arch with radii .03 larger, .75 and .78, so that it
                // lies over the wood instead of sharing its surface.
                return new((u - .5f) * .20f + side * .72f, y * .75f, .72f + z * .78f);
            }, 1, 8).Smooth(50).TwoSided(), Gold, Look.Metal);
            chest.Add("body", Box(.20f, 1.04f, 1.56f, .03f).Move(side * .72f, .45f, 0), Gold, Look.Metal);
        }
        chest.Add("body", Box(2.14f, .13f, 1.54f, .03f).Move(0, .90f, 0).Paint(Gold, Look.Metal))
            .Add("lid", Box(2.14f, .13f, .08f, .02f).Move(0, .04f, 1.50f).Paint(Gold, Look.Metal))
            .Add("eyes", new Mood(.4f, -.5f, 26) { Weeps = true }.Eyes(.22f, eye => eye.Turn(-28).Move(.38f, .02f, .12f)));
        // Lid teeth have radius 0 at the bottom and point down, body teeth have it at the top and
        // point up. The lid row runs from -.90 to about .90 in steps of .257, the body row from
        // -.78 to .76 in steps of .22, so the rows stay offset and centred. A different count
        // needs new steps.
        for (var i = 0; i < 8; i++)
            chest.Add("lid", Cylinder(0, .095f, .32f, 5).Move(-.90f + .257f * i, -.14f, 1.42f).Paint(Ivory))
                .Add("body", Cylinder(.085f, 0, .26f, 5).Move(-.78f + .22f * i, 1.06f, .66f).Paint(Ivory));
        // Each squeezes the finished tube to .8 of its height, which flattens the tongue but also
        // lifts its drooping tip from y -.78 to about -.62.
        chest.Add("tongue", Tube([new(0, 0, -.5f), new(0, .10f, .1f), new(.05f, -.10f, .62f), new(.10f, -.62f, .80f), new(.20f, -.78f, 1.0f)], .34f,
            t => 1 - .35f * t, 10, 9).Each(v => v with { Position = v.Position with { Y = v.Position.Y * .8f } }), Hex("E8667A"))
            .Add("body", Extrude([(-.20f, .18f), (.20f, .18f), (.20f, -.16f), (0, -.26f), (-.20f, -.16f)], .10f, .03f).Move(0, .62f, .78f)
                .Paint(Gold, Look.Metal).Add(Box(.06f, .16f, .04f).Move(0, .60f, .84f).Paint(Ink)))
            .Both("foot", () => Parts.Foot(.24f), Gold, Look.Metal)
            .Both("arm", () => Tube([new(0, 0, 0), new(.26f, -.05f, .20f), new(.30f, .20f, .44f)], .11f, along: 6), dark)
            .Both("arm", () => Ball(.21f, 10, 7).Move(.30f, .28f, .48f), Ivory);
        // The fixed seed gives the same heap of coins on each build.
        var dice = new Random(4);
        // Five draws are made per coin, two for tilt and three for place, so an added or reordered
        // draw rearranges the coins after it. Tilts run from -30 to 29, as Next leaves out its
        // upper bound; x stays within .8 of the middle and z between -.55 and .35, inside the
        // walls.
        for (var i = 0; i < 12; i++)
            chest.Add("body", Cylinder(.13f, .13f, .035f, 10).Turn(dice.Next(60) - 30, 0, dice.Next(60) - 30)
                .Move(1.6f * (float)dice.NextDouble() - .8f, 1.0f + .06f * (float)dice.NextDouble(), .9f * (float)dice.NextDouble() - .55f), Gold, Look.Metal);
        // A negative turn raises the lid's front. The eyes are children of the lid and would tip
        // back with it: at excited 1 and Sway 0 the lid stands at -22, and their +30 more than
        // makes up for that. In the attack the +30 presses the lid down until 3.8, then -34 throws
        // it open from 4.
        return chest.Make(Instincts.Of(1.5f, (pose, t, excited) => pose.Turn("lid", -22 - 9 * Sway(t) - 10 * excited * MathF.Abs(Sway(t, 1.5f)))
            .Turn("eyes", 30 * excited).Move("eyes", 0, .15f * excited, .04f * excited)       // which look over its edge, however wide it opens
            .Turn("tongue", 0, 16 * Sway(t), 0).Turn("armL", -50 * excited, 0, 10 * Sway(t)).Turn("armR", -50 * excited, 0, -10 * Sway(t)),
            Attack.Bite, static (pose, t) => pose.Turn("lid", 30 * During(t, 1, 3.8f, .4f) - 34 * During(t, 4, 4.8f, .12f))
                .Turn("armL", -70 * During(t, 1, 3.8f), 0, -20 * During(t, 1, 3.8f)).Turn("armR", -70 * During(t, 1, 3.8f), 0, 20 * During(t, 1, 3.8f)),
                entrance: Entrance.Wake));
    }

    /// <summary>會修的水滴: will be mended, says the drop, and drips on.</summary>
    public static Model Drop(string name)
    {
        var water = Hex("7FC8E8");
        // The tip's tube starts .12 below its joint, inside the top of the body, and is wider
        // there than the neck, .17 against .12, so no gap shows as it sways. The wrench-shaped
        // outline belongs to armR alone and is therefore placed at negative x by hand.
        var drop = new Creature(name).Joint("body", "root", 0, .10f, 0).Joint("tip", "body", 0, .85f, 0).Pair("arm", "body", .36f, .40f, .08f)
            .Pair("foot", "root", .15f, 0, 0)
            .Add("body", SoftLathe([(0, 0), (.30f, .04f), (.42f, .28f), (.34f, .58f), (.18f, .82f), (.12f, .92f)], 18, 10), water, Look.Face)
            .Add("tip", Tube([new(0, -.12f, 0), new(.02f, .12f, 0), new(.12f, .26f, .02f)], .17f, t => 1 - .92f * t, 6, 10), water, Look.Face)
            .Add("body", Ball(.07f, .12f, .03f, 8, 6).Turn(0, 0, 20).Move(-.24f, .50f, .29f).WithoutOutline(), Ivory, Look.Glow)
            .Add("body", new Mood(0, -.3f, 28) { Weeps = true, Blushes = true }.Eyes(.105f, eye => eye.Move(.145f, .40f, .37f)))
            .Add("body", Mood.Mouth(.06f, .5f).Move(0, .20f, .42f))
            .Both("arm", () => Limb(.07f, .06f, .17f, 8, 2).Turn(-34, 0, 40), water).Both("arm", () => Ball(.085f, 8, 6).Move(.14f, -.15f, .13f), water)
            .Both("foot", () => Parts.Foot(.11f), Hex("4A90B8"))
            .Add("armR", Extrude([(-.035f, -.24f), (.035f, -.24f), (.035f, .16f), (.12f, .24f), (.12f, .40f), (.05f, .40f), (.05f, .29f), (-.05f, .29f),
                (-.05f, .40f), (-.12f, .40f), (-.12f, .24f), (-.035f, .16f)], .07f, .015f).Turn(30, 0, 18).Move(-.17f, -.04f, .18f), Hex("C3CBDA"), Look.Metal)
            .Add("body", Cylinder(.17f, .20f, .16f, 12).Turn(0, 0, 14).Move(-.04f, .90f, 0).Paint(Red))
            .Add("body", Ring(.21f, .03f, 14, 4).Turn(0, 0, 14).Move(-.02f, .83f, 0), Red);
        // Abs turns both halves of the sway into blows in the same direction, so the arm strikes
        // twice per cycle and never swings behind its start. The tip's nod begins at 3.6, just as
        // the arm's window closes.
        return drop.Make(Instincts.Of(.9f, (pose, t, excited) => pose.Turn("tip", 8 * Sway(t, 2), 0, 12 * Sway(t))
            .Turn("armR", -12 * Sway(t) - 90 * excited).Turn("armL", 0, 0, 30 * excited),
            Attack.Swing, static (pose, t) => pose.Turn("armR", -80 * During(t, 1, 3.6f) * MathF.Abs(Sway(t, 1.5f)))
                .Turn("tip", 30 * During(t, 3.6f, 5.2f, .4f))));
    }

    /// <summary>漏水蟾「這禮拜就修」: a toad with taps and buckets all over.</summary>
    public static Model Toad(string name)
    {
        var (skin, belly, brass) = (Hex("5F9A8A"), Hex("D8E8C0"), Hex("D9A24A"));
        // The chin has its own joint because it is scaled later; the mouth line is on the body so
        // that swelling does not stretch it.
        var toad = new Creature(name).Joint("body", "root", 0, .35f, -.1f).Joint("chin", "body", 0, .85f, .75f).Pair("arm", "body", .95f, .95f, .40f)
            .Pair("leg", "root", .98f, .55f, -.35f).Point("atkPoint", "root", 0, 0, 2.3f).Point(name, "body", 0, 2.9f, .2f)
            .Add("body", Ball(1.20f, .95f, 1.12f, 24, 14).Move(0, .75f, 0), skin)
            .Add("body", Ball(.95f, .62f, .50f, 18, 10).Move(0, .45f, .80f).WithoutOutline(), belly)
            .Add("chin", Ball(.72f, .36f, .40f, 16, 9).Move(0, -.10f, .10f), belly)
            .Add("body", Ball(.36f, 14, 9).Move(.58f, 1.62f, .48f).AndMirrored(), skin)
            .Add("body", new Mood(.2f, .2f, 26, .3f) { Brow = Hex("3F6A60"), Skin = skin, Weeps = true }.Eyes(.24f, eye => eye.Move(.58f, 1.64f, .72f)))
            .Add("body", Tube([new(-.95f, .95f, .62f), new(-.5f, .80f, 1.03f), new(0, .76f, 1.14f), new(.5f, .80f, 1.03f), new(.95f, .95f, .62f)], .045f,
                along: 12, around: 4).WithoutOutline(), Hex("4A2A44"))
            .Both("arm", () => Limb(.24f, .19f, .60f, 10, 3).Turn(-16, 0, 14), skin)
            .Both("arm", () => Ball(.32f, .13f, .38f, 12, 6).Move(.16f, -.84f, .34f), skin.Shade(.85f))
            .Both("leg", () => Ball(.46f, .50f, .62f, 14, 9).Move(.06f, 0, 0), skin)
            .Both("leg", () => Ball(.34f, .12f, .48f, 12, 6).Move(.22f, -.42f, .52f), skin.Shade(.85f));
        // The ellipsoid is .03 smaller than the skin ball on each axis, which sinks the taps'
        // roots into the skin. The final lift of .75 repeats the skin ball's own offset and must
        // change with it.
        foreach (var (aside, up, turn) in (ReadOnlySpan<(float, float, float)>)[(70, 34, 0), (-80, 26, 0), (150, 44, 0), (205, 30, 0)])
            toad.Add("body", Tap(brass).Turn(0, 0, turn).Around(new(1.17f, .92f, 1.09f), aside, up).Move(0, .75f, 0));
        // The water disc takes the bucket's tilt, and its offset follows from that tilt. Going .43
        // up the leaning axis shifts x by about -.045 and z by about -.06, which takes -.05 and
        // -.12 to roughly -.10 and -.18.
        toad.Add("body", Lathe([(0, 0), (.34f, 0), (.44f, .46f), (.48f, .46f), (.48f, .50f), (.42f, .50f), (0, .42f)], 16, 40).Turn(-8, 0, 6)
            .Move(-.05f, 1.62f, -.12f).Paint(Hex("A9B6CF"), Look.Metal))
            .Add("body", Cylinder(.40f, .40f, .03f, 14).Turn(-8, 0, 6).Move(-.10f, 2.05f, -.18f), Sky, Look.Glow);
        return toad.Make(Instincts.Of(1.6f, (pose, t, excited) =>
        {
            // With excited 1 and Sway 0 the swell is .5, so the chin grows to 1.5 in height and
            // depth but only 1.3 in width.
            var swell = .05f * Sway(t) + .5f * excited;
            // The right arm's sway is shifted by a quarter cycle, so one arm is at its highest
            // while the other is down, and they pat in turn.
            return pose.Scale("chin", 1 + swell * .6f, 1 + swell, 1 + swell).Turn("armL", -30 * excited * MathF.Abs(Sway(t, 1.5f)))
                .Turn("armR", -30 * excited * MathF.Abs(Sway(t, 1.5f, MathF.PI / 2)));
        },
            Attack.Sit, static (pose, t) => pose.Turn("armR", -60 * During(t, 1.2f, 4), 0, -14 * During(t, 1.2f, 4) * Sway(t, 2))
                .Turn("body", 0, 0, 5 * During(t, 1.2f, 4)), entrance: Entrance.Land));
    }

    /// <summary>A tap that grows out towards +z, with a drop on its mouth.</summary>
    static Mesh Tap(Vector3 brass) => Cylinder(.10f, .10f, .34f, 8).Turn(90).Move(0, 0, .12f)
        .Add(Tube([new(0, 0, .26f), new(0, 0, .42f), new(0, -.14f, .46f)], .08f, along: 5)).Add(Box(.34f, .05f, .08f, .02f).Move(0, .20f, .20f))
        .Add(Cylinder(.035f, .035f, .16f, 6).Move(0, .12f, .20f))
        .Paint(brass, Look.Metal).Add(Ball(.06f, .09f, .06f, 7, 6).Move(0, -.28f, .46f).Paint(Hex("8FF0FF"), Look.Glow));
}
