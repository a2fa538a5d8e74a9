/*
 * Builds the creatures of one stage as jointed models with their clips. A builder method declares
 * joints, hangs coloured meshes on them by name, and passes what Instincts.Of yields to Make. Two
 * functions go into Instincts.Of: the first moves the creature's own limbs in every clip, the
 * second adds a habit to the waiting clip alone. Both address joints by name, with L or R after
 * the name of a pair, so a renamed joint has to be changed in its meshes and its movements too.
 * Moth and Dragon both make their wings with Leaf, and no state is kept between calls.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Stage s131: what was borrowed and never came back.</summary>
static class Forest
{
    /// <summary>看完就還蛾: a moth whose wings are the book.</summary>
    public static Model Moth(string name)
    {
        var (fur, cover) = (Hex("F0E2C8"), Hex("7A5BB0"));
        // Joint positions are measured in the space of the whole figure, mesh positions from their
        // joint: the ball at .22 on the body joint at .85 has its middle at 1.07. One joint must
        // be called body, because Instincts squashes and leans it by that name. The gold knob
        // repeats the end point of the feeler's tube, so the two have to be moved together.
        var moth = new Creature(name).Joint("body", "root", 0, .85f, 0).Pair("wing", "body", .10f, 1.0f, -.14f).Pair("feeler", "body", .09f, 1.30f, .16f)
            .Add("body", Ball(.25f, .23f, .23f, 14, 9).Move(0, .22f, .06f), fur)
            .Add("body", SoftLathe([(0, -.42f), (.12f, -.34f), (.20f, -.10f), (.20f, .06f), (0, .14f)], 12, 7), fur.Shade(.9f))
            .Add("body", Ring(.165f, .035f, 12, 4).Move(0, -.16f, 0), cover).Add("body", Ring(.12f, .03f, 10, 4).Move(0, -.30f, 0), cover)
            .Add("body", Ring(.20f, .075f, 14, 6).Move(0, .06f, .02f), Ivory)
            .Add("body", new Mood(0, -.8f, 14, .25f) { Skin = fur }.Eyes(.095f, eye => eye.Move(.105f, .26f, .235f)))
            .Add("body", Mood.Mouth(.04f, .2f).Move(0, .11f, .285f))
            .Both("wing", () => Leaf(.62f, .78f, .05f, cover))
            .Both("feeler", () => Tube([new(0, 0, 0), new(.08f, .20f, .05f), new(.22f, .28f, .12f)], .025f, t => 1 - .4f * t, 5, 5), cover)
            .Both("feeler", () => Ball(.05f, 7, 5).Move(.23f, .28f, .12f), Gold);
        // The wings beat three times in 1.6 s with opposite signs. Waiting has an excitement of
        // .15, so they swing 29 degrees either way around 20; at full excitement it is 46. In the
        // habit one wing turns like a page between seconds 2 and 3, and with soft ends of .45 s it
        // is fully over for only a tenth of a second.
        return moth.Make(Instincts.Of(.9f, (pose, t, excited) => pose.Move("body", 0, .06f * Sway(t), 0)
            .Turn("wingL", 0, 20 + (26 + 20 * excited) * Sway(t, 3)).Turn("wingR", 0, -20 - (26 + 20 * excited) * Sway(t, 3)).Turn("feelerL", 8 * Sway(t))
            .Turn("feelerR", 8 * Sway(t, 1, 1)),
            Attack.Swoop, static (pose, t) => pose.Turn("wingR", 0, 64 * During(t, 2, 3, .45f)).Turn("body", 10 * During(t, .8f, 5.4f, .6f))));
    }

    /// <summary>Half an open book, its spine at x = 0: cover, pages, lines of print.</summary>
    static Mesh Leaf(float width, float height, float thick, Vector3 cover)
    {
        // The cover is moved by half its width, which puts its inner edge on the joint, so that
        // the wing turns about the spine. The pages span .01 to .93 of the width and .92 of the
        // height, which leaves a rim of cover showing.
        var leaf = Box(width, height, thick * .4f, .01f).Move(width / 2, .10f, -thick * .5f).Paint(cover)
            .Add(Box(width * .92f, height * .92f, thick, .01f).Move(width * .47f, .10f, thick * .1f).Paint(Ivory));
        // The sixth line is shorter and its middle lies further in, which keeps the left edges
        // flush: .47 - .34 and .33 - .20 both give .13. At .62 of the thickness the print stands
        // just proud of the pages, which end at .6. The result of Add is dropped, so the loop
        // relies on leaf itself being changed.
        for (var i = 0; i < 6; i++)
            leaf.Add(Box(width * (i == 5 ? .4f : .68f), height * .035f, .006f)
                .Move(width * (i == 5 ? .33f : .47f), .10f + height * (.32f - i * .12f), thick * .62f).Paint(Hex("A89AB0")).WithoutOutline());
        return leaf;
    }

    /// <summary>借一下松鼠: holds your acorn, wears your scarf, and has your key.</summary>
    public static Model Squirrel(string name)
    {
        var (fur, belly) = (Hex("C8704A"), Hex("F8E2C4"));
        // The acorn hangs on armL alone and the key on the tail, so each follows that joint's
        // swing. The tail's thickness factor starts near .79, peaks at 1.2 about two fifths along
        // and ends at .45; the Min keeps the sine from running past half a turn.
        var squirrel = new Creature(name).Joint("body", "root", 0, .10f, 0).Joint("head", "body", 0, .66f, .06f).Joint("tail", "body", 0, .24f, -.30f)
            .Pair("arm", "body", .26f, .52f, .12f).Pair("foot", "root", .17f, 0, .02f)
            .Add("body", Ball(.34f, .37f, .32f, 16, 10).Move(0, .32f, 0), fur)
            .Add("body", Ball(.24f, .27f, .12f, 12, 8).Move(0, .28f, .23f).WithoutOutline(), belly)
            .Add("head", Ball(.36f, .31f, .32f, 18, 11).Move(0, .18f, 0), fur)
            .Add("head", Ball(.17f, .12f, .10f, 12, 7).Move(.10f, .08f, .25f).AndMirrored(), belly)
            .Add("head", Ball(.045f, .035f, .04f, 7, 5).Move(0, .16f, .36f), Ink)
            .Add("head", new Mood(-.9f, 0, 24) { Blushes = true }.Eyes(.095f, eye => eye.Move(.15f, .24f, .255f)))
            .Add("head", Box(.05f, .08f, .03f, .008f).Move(.026f, .0f, .33f).AndMirrored(), Ivory)
            .Add("head", Lock([new(.20f, .40f, 0), new(.27f, .54f, -.02f), new(.30f, .68f, -.05f)], .10f, .06f).AndMirrored(), fur)
            .Add("tail", Tube([new(0, 0, 0), new(0, .20f, -.32f), new(0, .72f, -.42f), new(0, 1.10f, -.20f), new(0, 1.06f, .08f)], .25f,
                t => .45f + .75f * MathF.Sin(MathF.PI * MathF.Min(1, .15f + t * .85f)), 12, 9), fur.Shade(.86f))
            .Add("tail", Tube([new(0, .25f, -.26f), new(0, .70f, -.30f), new(0, 1.02f, -.12f)], .13f, t => .4f + .7f * MathF.Sin(MathF.PI * t), 8, 7), belly)
            .Add("body", Ring(.24f, .075f, 16, 6).Move(0, .62f, .03f).Paint(Teal))
            .Add("body", Lock([new(.14f, .60f, .24f), new(.18f, .42f, .34f), new(.14f, .26f, .36f)], .08f, .025f, up: new(0, .2f, 1)), Teal)
            .Both("foot", () => Parts.Foot(.12f), fur.Shade(.8f)).Both("arm", () => Limb(.075f, .065f, .18f, 8, 2).Turn(-62, 0, -16), fur)
            .Both("arm", () => Ball(.08f, 8, 6).Move(-.04f, -.09f, .20f), fur)
            .Add("armL", Ball(.14f, .17f, .14f, 12, 8).Move(-.20f, -.02f, .30f).Paint(Hex("D9983C"))
                .Add(Ball(.155f, .09f, .155f, 12, 6).Move(-.20f, .09f, .30f).Paint(DarkLeather))
                .Add(Cylinder(.02f, .02f, .08f, 5).Move(-.20f, .20f, .30f).Paint(DarkLeather)))
            .Add("head", Tube([new(0, .34f, .28f), new(.05f, .40f, .28f), new(.10f, .34f, .30f)], .01f, along: 4, around: 4).Paint(Gold))
            .Add("tail", Ring(.09f, .02f, 12, 4).Turn(90).Move(.0f, .92f, .12f).Paint(Gold, Look.Metal)
                .Add(Box(.03f, .22f, .03f).Move(0, .74f, .12f).Paint(Gold, Look.Metal))
                .Add(Box(.08f, .03f, .03f).Move(.05f, .66f, .12f).Paint(Gold, Look.Metal)));
        // The head looks one way until 2.4 s and the other way from 2.6 s, so it comes to rest in
        // the middle between the two glances. The acorn arm and the body stay turned through both,
        // and everything is back by 4.2 s, well before the waiting clip starts again at 6.4 s.
        return squirrel.Make(Instincts.Of(.9f, (pose, t, excited) => pose.Turn("tail", 6 * Sway(t) - 20 * excited, 0, 8 * Sway(t, 1, 1))
            .Turn("head", 0, 12 * Sway(t), 0)
            .Turn("armL", -70 * excited).Turn("armR", -60 * excited + 6 * Sway(t, 2)),
            Attack.Fling, static (pose, t) => pose.Turn("head", 0, 44 * During(t, 1, 2.4f) - 44 * During(t, 2.6f, 4.2f))
                .Turn("armL", 0, 70 * During(t, 1, 4.2f)).Turn("body", 0, -24 * During(t, 1, 4.2f))));
    }

    /// <summary>逾期書龍「下禮拜一定還」: a dragon of overdue books, stamped on the brow.</summary>
    public static Model Dragon(string name)
    {
        var (scales, belly, horn) = (Hex("4F7F8A"), Hex("F0DFB8"), Hex("F7ECD0"));
        // Neck, head and jaw form a chain, so a turn of the neck carries the other two along. The
        // stamp's three boxes share one tilt and get deeper and further forward step by step,
        // which lets each colour show in front of the last; a new tilt has to go into all three.
        var dragon = new Creature(name).Joint("body", "root", 0, 1.0f, -.3f).Joint("neck", "body", 0, 1.9f, .5f).Joint("head", "neck", 0, 2.75f, .95f)
            .Joint("jaw", "head", 0, 2.55f, 1.2f).Joint("tail", "body", 0, 1.0f, -1.3f)
            .Pair("wing", "body", .42f, 2.05f, -.55f).Pair("arm", "body", .72f, 1.35f, .45f).Pair("leg", "root", .62f, .55f, -.35f)
            .Point("atkPoint", "root", 0, 0, 2.4f).Point(name, "head", 0, 3.7f, 1.0f)
            .Add("body", Ball(.92f, .98f, .95f, 22, 14).Move(0, .25f, 0), scales)
            .Add("body", Ball(.66f, .78f, .40f, 16, 10).Move(0, .18f, .66f).WithoutOutline(), belly)
            .Add("neck", Tube([new(0, -.3f, -.35f), new(0, .25f, .05f), new(0, .85f, .30f)], .48f, t => 1.2f - .45f * t, 7, 12), scales)
            .Add("head", Ball(.52f, .44f, .50f, 20, 12), scales).Add("head", Ball(.36f, .24f, .44f, 16, 9).Move(0, -.10f, .48f), scales)
            .Add("head", Ball(.05f, .045f, .04f, 6, 5).Move(.13f, -.02f, .88f).AndMirrored().WithoutOutline(), Parts.Dark)
            .Add("head", new Mood(.3f, -.3f, 26) { Brow = Hex("2F5560"), Weeps = true }.Eyes(.15f, eye => eye.Turn(-6, 24).Move(.27f, .13f, .36f)))
            .Add("head", Tube([new(.24f, .32f, -.10f), new(.42f, .62f, -.26f), new(.40f, .92f, -.22f)], .11f, t => 1 - .85f * t, 6, 7).AndMirrored(), horn)
            .Add("head", Box(.42f, .24f, .04f, .01f).Turn(-32, 0, -10).Move(0, .38f, .30f).Paint(Ivory)
                .Add(Box(.36f, .18f, .05f).Turn(-32, 0, -10).Move(0, .385f, .305f).Paint(Red))
                .Add(Box(.28f, .03f, .06f).Turn(-32, 0, -10).Move(0, .385f, .31f).Paint(Ivory)))
            .Add("jaw", Ball(.32f, .12f, .42f, 14, 7).Move(0, -.02f, .22f), belly)
            .Both("arm", () => Limb(.20f, .15f, .42f, 10, 2).Turn(-50, 0, 14), scales).Both("arm", () => Ball(.18f, 10, 7).Move(.10f, -.30f, .38f), scales)
            .Both("leg", () => Ball(.42f, .50f, .52f, 14, 9), scales)
            .Both("leg", () => Ball(.26f, .18f, .44f, 12, 7).Move(.06f, -.38f, .30f), scales.Shade(.85f))
            .Add("tail", Tube([new(0, 0, .3f), new(0, -.45f, -.5f), new(.35f, -.75f, -1.1f), new(1.0f, -.72f, -1.35f), new(1.5f, -.45f, -1.1f)], .46f,
                t => 1.05f - .9f * t, 14, 10), scales)
            .Add("tail", Lock([new(1.45f, -.5f, -1.15f), new(1.72f, -.28f, -.95f), new(1.95f, .05f, -.9f)], .26f, .06f, up: new(0, 0, 1)), Red);
        // Three books make up each wing, fanned at 26, 0 and -26 degrees, each smaller, lower and
        // further back than the one before.
        for (var i = 0; i < 3; i++)
        {
            // The colour list has three entries, one for each round, so a fourth book needs a
            // fourth colour or the index fails.
            var (turn, drop, color) = (i * 26f, i * .14f, ((Vector3[])[Hex("B5432F"), Hex("3F6FB5"), Hex("6A55B8")])[i]);
            // This lambda reads the loop's own i, unlike turn, drop and color, which are new in
            // each round. It gives the right sizes only if it is called before i moves on.
            dragon.Both("wing", () => Leaf(1.15f - .12f * i, 1.30f - .16f * i, .10f, color).Turn(0, 0, 26 - turn).Move(.05f, -drop, -.06f * i));
        }
        // The first two plates sit on the neck and bend with it, the other four on the body. There
        // the height falls with the square of the step, 1.16, 1.05, .72 and .17, to follow the
        // round back.
        for (var i = 0; i < 6; i++)
            dragon.Add(i < 2 ? "neck" : "body", Box(.07f, .34f, .26f, .01f).Turn(-30 + i * 14)
                .Move(i < 2 ? new(0, .62f - i * .44f, -.16f - i * .28f) : new(0, 1.16f - (i - 2) * (i - 2) * .11f, -.10f - (i - 2) * .32f)),
                i % 2 == 0 ? Red : Gold);
        // The size of 1.9 multiplies leaps and lunges, so the Land entrance lifts it .8 * 1.9 =
        // 1.52. In the habit the head's sideways turn lies inside the time the neck is bent, so it
        // looks round only once it is down.
        return dragon.Make(Instincts.Of(1.9f, (pose, t, excited) =>
        {
            // Running a quarter turn ahead makes the second sway a cosine, so the neck circles
            // instead of swinging along one line.
            var (sin, cos) = (Sway(t), Sway(t, 1, MathF.PI / 2));
            // The beat is 8 degrees with no excitement, about 13 while waiting and 42 at the full.
            var flap = Sway(t) * (8 + 34 * excited);
            // The head turns back 3 of the neck's 4 degrees, which keeps the face nearly level
            // while the neck sways.
            return pose.Turn("neck", 4 * sin + 12 * excited, 5 * cos).Turn("head", -3 * sin).Turn("jaw", 4 + 30 * excited).Turn("tail", 0, 10 * sin)
                .Turn("wingL", 0, 20 + flap, 4 * sin).Turn("wingR", 0, -20 - flap, -4 * sin)
                .Turn("armL", -50 * excited).Turn("armR", -40 * excited);
        },
            Attack.Bite, static (pose, t) => pose.Turn("neck", 18 * During(t, 1.2f, 4.6f, .7f))
                .Turn("head", 12 * During(t, 1.2f, 4.6f, .7f), 22 * During(t, 2, 4, .5f)).Turn("wingL", 0, 26 * During(t, 1.2f, 4.6f))
                .Turn("wingR", 0, -26 * During(t, 1.2f, 4.6f)), entrance: Entrance.Land));
    }
}
