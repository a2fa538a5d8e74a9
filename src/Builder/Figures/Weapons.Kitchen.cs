/*
 * Adds kitchen and household shapes to the weapons. Each method sets simple solids together,
 * paints them with the colours of _star or with fixed ones, and joins them into one mesh. The
 * table Kinds calls the methods without parameters; those with a size, length or radius hold the
 * geometry that two shapes share. Paint colours the whole mesh gathered so far, so a part of
 * another colour is added only after it.
 */
namespace Velmora.Builder.Figures;

// What hung in the kitchen when the first knights set out. Stars shine on it as on any weapon.
public sealed partial class Weapons
{
    /// <summary>
    /// The same at each star, unlike Blade, Wood and the rest.
    /// </summary>
    static readonly Vector3 Soup = Hex("F0A94A"), Dough = Hex("E8C48E"), Rubber = Hex("E8746A"), Bamboo = Hex("C9B25E");

    /// <summary>
    /// Star 1 has a colour of its own here; from star 2 on a pan takes the colour of the blades.
    /// </summary>
    Vector3 Pan => _star == 1 ? Hex("5A5F78") : Blade;

    Mesh Rivets(float from, float to) => Gold(Ball(.016f, 5, 4).Scale(1, 1, 2.4f).Move(0, from, 0).Add(Ball(.016f, 5, 4).Scale(1, 1, 2.4f).Move(0, to, 0)));

    /// <summary>Broad enough for a whole noodle.</summary>
    Mesh NoodleKnife() => NoodleKnife(1);

    /// <summary>
    /// Scaling is about the origin, so the hand stays on the handle while the blade's top goes from
    /// .94 to 1.52.
    /// </summary>
    Mesh BoardKnife() => NoodleKnife(1.62f);

    /// <summary>
    /// The back strip runs from x = -.09 to -.045 and the blade starts at -.07, so they overlap by
    /// .025 and no gap shows.
    /// </summary>
    Mesh NoodleKnife(float size) => Join(
        Extrude([(-.07f, .16f), (.04f, .14f), (.23f, .20f), (.25f, .30f), (.25f, .86f), (.20f, .94f), (-.07f, .94f)], .034f, .014f).Paint(Blade, Look.Metal),
        Extrude([(-.09f, .15f), (-.045f, .15f), (-.045f, .95f), (-.09f, .95f)], .052f, .012f).Paint(Blade.Shade(.8f), Look.Metal),
        Gold(Ring(.035f, .014f, 10, 4).Turn(90).Move(.15f, .83f, .012f)),
        Cylinder(.050f, .043f, .36f, 8).Move(-.02f, -.01f, 0).Paint(Wood), Rivets(-.08f, .08f)).Scale(size);

    Mesh FruitKnife() => Join(
        Extrude([(-.045f, .10f), (.055f, .10f), (.06f, .34f), (.02f, .50f), (-.045f, .56f)], .026f, .011f).Paint(Blade, Look.Metal),
        Gold(Ring(.036f, .02f, 8, 4).Move(0, .10f, 0)), Cylinder(.046f, .038f, .28f, 8).Move(0, -.03f, 0).Paint(Stone.Mix(Red, .7f)),
        Ball(.046f, 8, 5).Move(0, -.17f, 0).Paint(Stone.Mix(Red, .7f)));

    Mesh RollingPin() => RollingPin(.58f);

    Mesh LongPin() => RollingPin(1.15f);

    /// <summary>
    /// The roller fills y = .14 to length + .14, and the far handle starts at length + .13, sunk
    /// .01 into it. For .58 that is .72 and .71, with the last knob at .88. The profile turns in
    /// .07 from each end, so length must stay above .14 or its points change order.
    /// </summary>
    Mesh RollingPin(float length) => Join(
        Cylinder(.040f, .040f, .32f, 6).Move(0, -.02f, 0).Paint(Red), Ball(.052f, 6, 4).Move(0, -.19f, 0).Paint(Red),
        Lathe([(0, 0), (.09f, .02f), (.115f, .07f), (.115f, length - .07f), (.09f, length - .02f), (0, length)], 12).Move(0, .14f, 0)
            .Paint(Dough.Mix(Wood, .35f)),
        Gold(Ring(.117f, .016f, 10, 3).Move(0, .25f, 0)),
        Cylinder(.036f, .036f, .16f, 6).Move(0, length + .21f, 0).Paint(Red), Ball(.052f, 6, 4).Move(0, length + .30f, 0).Paint(Red));

    /// <summary>
    /// One arm is drawn and mirrored. Ball and ring sit on the middle line and are joined
    /// afterwards, so they aren't doubled.
    /// </summary>
    Mesh FireTongs() =>
        Join(Tube([new(0, -.16f, 0), new(.05f, .16f, 0), new(.13f, .55f, 0), new(.07f, .92f, 0), new(.015f, 1.0f, 0)], .026f, along: 7, around: 4)
        .AndMirrored().Paint(Blade, Look.Metal), Gold(Ball(.055f, 8, 5).Move(0, -.17f, 0)), Gold(Ring(.075f, .016f, 10, 4).Scale(1, 1, .5f).Move(0, .20f, 0)));

    /// <summary>
    /// The knob comes painted and placed in the lid's own space, before the last shift of .15. The
    /// inner ring, at .62 of the radius, lies on the dome: .13 high in the middle, its profile is
    /// at about .10 there. A change of the dome's height has to move the ring and the knobs too.
    /// </summary>
    Mesh Lid(float radius, Vector3 color, Mesh knob) => Join(
        Dome(radius, .13f).Paint(color, Look.Metal), Gold(Ring(radius - .01f, .032f, 16, 4).Turn(90)),
        Ring(radius * .62f, .014f, 11, 3).Turn(90).Move(0, 0, .10f).Paint(color.Shade(.78f), Look.Metal), knob).Move(0, 0, .15f);

    Mesh PotLid() => Lid(.39f, Blade, Cylinder(.05f, .035f, .10f, 6).Turn(90).Move(0, 0, .15f).Paint(Fitting, Look.Metal)
        .Add(Ball(.085f, .085f, .055f, 7, 4).Move(0, 0, .22f).Paint(Red)));

    Mesh BigLid() => Lid(.47f, Blade.Mix(Hex("E08A52"), _star == 1 ? .8f : .25f),
        Gold(Cylinder(.18f, .14f, .05f, 8).Turn(90).Move(0, 0, .13f)).Add(Ball(.11f, .11f, .06f, 7, 4).Move(0, 0, .18f).Paint(Wood)));

    /// <summary>Still full.</summary>
    Mesh Ladle() => Join(Pole(-.75f, .92f), Gold(Ring(.05f, .02f, 8, 4).Move(0, .90f, 0)),
        Lathe([(0, -.15f), (.10f, -.135f), (.18f, -.06f), (.215f, .04f), (.215f, .06f), (.19f, .06f), (.185f, .02f), (0, .02f)], 14).Paint(Blade, Look.Metal)
            .Add(Lathe([(.18f, .022f), (0, .030f)], 14).Paint(Soup)).Add(Ball(.035f, .018f, .035f, 6, 4).Move(.06f, .03f, .05f).Paint(Leaf))
            .Add(Ball(.045f, .02f, .045f, 6, 4).Move(-.06f, .03f, -.02f).Paint(Ivory)).Turn(34).Move(0, 1.08f, .08f));

    /// <summary>Lifts washing to the line.</summary>
    Mesh WashingFork() =>
        Join(Pole(-.75f, .92f).Paint(Bamboo), Gold(Ring(.052f, .022f, 8, 4).Move(0, .90f, 0)), Gold(Ring(.045f, .014f, 8, 4).Move(0, .35f, 0)),
        Tube([new(0, .90f, 0), new(.15f, .98f, 0), new(.19f, 1.14f, 0), new(.16f, 1.30f, 0)], .036f, t => 1 - .25f * t, 7, 6)
            .Add(Ball(.05f, 8, 5).Move(.16f, 1.31f, 0)).AndMirrored().Paint(Stone.Mix(Red, .6f)));

    /// <summary>
    /// The bowl is made upright round its own origin, with its contents at .052 to .06, just above
    /// the inner floor at .05. Only then is it tilted by 30 and lifted to the pole's end, so that
    /// the contents tilt with it.
    /// </summary>
    Mesh Dipper() => Join(Pole(-.75f, 1.14f).Paint(Bamboo),
        Lathe([(0, -.13f), (.15f, -.13f), (.165f, .13f), (.135f, .13f), (.13f, .05f), (0, .05f)], 14).Paint(Bamboo.Shade(1.12f))
            .Add(Lathe([(.13f, .052f), (0, .06f)], 14).Paint(Sky))
            .Add(Ring(.160f, .016f, 14, 4).Move(0, -.05f, 0).Paint(Fitting, Look.Metal)).Turn(30).Move(0, 1.12f, .15f));

    /// <summary>A shirt was left on it.</summary>
    Mesh DryingPole() =>
        Join(Cylinder(.042f, .036f, 2.2f, 8).Move(0, .30f, 0).Paint(Bamboo), Gold(Ball(.055f, 8, 5).Move(0, 1.40f, 0)),
            Gold(Ball(.05f, 8, 5).Move(0, -.80f, 0)),
        Extrude([(.03f, 1.32f), (.20f, 1.34f), (.36f, 1.24f), (.30f, 1.12f), (.24f, 1.16f), (.25f, .84f), (.03f, .86f)], .045f, .016f)
            .Paint(Stone.Mix(Ivory, .55f)),
        Extrude([(.03f, 1.02f), (.245f, 1.02f), (.247f, .95f), (.03f, .95f)], .05f, .004f).Paint(Rose));

    /// <summary>
    /// Modelled with the grip at x = .14; the last shift brings it to the origin, where the hand
    /// is. The tube is .75 of its radius at both ends and 1.1 in the middle.
    /// </summary>
    Mesh RubberBow() =>
        Join(
            Tube([new(-.10f, -.74f, 0), new(.04f, -.50f, 0), new(.13f, -.20f, 0), new(.14f, 0, 0), new(.13f, .20f, 0), new(.04f, .50f, 0), new(-.10f, .74f, 0)],
            .052f, t => .75f + .35f * MathF.Sin(MathF.PI * t), 16, 6).Paint(Wood), Cylinder(.066f, .066f, .24f, 8).Move(.14f, 0, 0).Paint(Stone.Mix(Teal, .6f)),
        Cylinder(.022f, .022f, 1.42f, 5).Move(-.11f, 0, 0).Paint(Rubber),
        Ball(.055f, 8, 5).Move(-.10f, .73f, 0).Add(Ball(.055f, 8, 5).Move(-.10f, -.73f, 0)).Paint(Rubber))
            .Move(-.14f, 0, 0);

    /// <summary>Four strings over a frying pan.</summary>
    Mesh PanLute() => Join(
        Lathe([(0, -.05f), (.25f, -.05f), (.31f, .05f), (.285f, .055f), (.24f, 0), (0, 0)], 18).Turn(90).Move(0, 0, .05f).Paint(Pan, Look.Metal),
        Gold(Ring(.30f, .016f, 18, 4).Turn(90).Move(0, 0, .10f)),
        Box(.085f, .60f, .05f, .02f).Move(0, .60f, .05f).Paint(Pan, Look.Metal), Box(.11f, .24f, .065f, .025f).Move(0, .94f, .05f).Paint(Wood),
        Join(Enumerable.Range(0, 3).Select(i => Cylinder(.007f, .007f, 1.02f, 3).Move(-.026f + i * .026f, .38f, .115f).Paint(Ivory))),
        Box(.17f, .035f, .06f, .01f).Move(0, -.13f, .085f).Paint(Fitting, Look.Metal),
        Ball(.03f, 6, 4).Move(.08f, .98f, .05f).Add(Ball(.03f, 6, 4).Move(-.08f, .90f, .05f)).Paint(Red))
            .Move(0, -.62f, .06f);

    Mesh OvenMitt()
    {
        // The stone's colour gets a strong share of red at star 1 and a slight one at the others.
        var cloth = Stone.Mix(Red, _star == 1 ? .85f : .2f);
        // The thumb points to +x for the left hand; Make mirrors the mitt for the right. The star
        // is laid flat at y = .335, the top of the ball: .09 + .245.
        return Join(Ball(.195f, .245f, .19f, 12, 8).Move(0, .09f, 0).Paint(cloth),
            Ball(.075f, .13f, .08f, 8, 5).Turn(0, 0, -28).Move(.18f, .05f, .05f).Paint(cloth),
            Charges.Shape(Charge.Star, .02f).Scale(.20f, .20f, 1).Turn(-90).Move(0, .335f, 0).Paint(Ivory),
            Ring(.155f, .05f, 12, 5).Move(0, -.11f, 0).Paint(Ivory), Gold(Ring(.035f, .012f, 8, 4).Turn(90).Move(-.17f, -.16f, 0)));
    }
}
