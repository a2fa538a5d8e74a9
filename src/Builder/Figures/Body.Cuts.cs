/*
 * Dresses the figure's torso in one of four cuts, Plate, Leather, Robe or Tunic, and lets Extras
 * lay apron, scarf, cloak and quiver over it. Single-coloured pieces go through Metal or Cloth
 * with a joint and a colour, in that joint's space. Pieces of several colours are painted part by
 * part, merged, and passed to Hang, or added to _cloth directly. Curved sheets come from local At
 * functions that map u across and v along the cloth to a point, which Grid then samples.
 */
namespace Velmora.Builder.Figures;

public sealed partial class Body
{
    void Plate()
    {
        // The depth factor .86 makes the chest oval, and the waist ring repeats it so that it
        // fits. At y .60 the front lies near z .286, which is why the emblem is set at .293.
        Metal(SoftLathe([(.262f, .22f), (.275f, .24f), (.315f, .46f), (.335f, .62f), (.30f, .80f), (.22f, .90f), (.12f, .92f)], 16, 6)
            .Scale(1, 1, .86f), Joint.Chest, _c.Metal);
        Metal(Ring(.205f, .032f, 14, 4).Scale(1, 1, .84f).Move(0, .905f, 0), Joint.Chest, _c.Trim);
        Metal(Ring(.272f, .026f, 16, 4).Scale(1, 1, .86f).Move(0, .235f, 0), Joint.Chest, _c.Trim);
        Metal(Extrude([(0, .13f), (.085f, .05f), (.07f, -.06f), (0, -.13f), (-.07f, -.06f), (-.085f, .05f)], .035f, .012f)
            .Turn(-6).Move(0, .60f, .293f), Joint.Chest, _c.Trim);
        Belt(.12f, DarkLeather);
        Skirt(.10f, -.34f, .27f, .40f, _c.Main, .035f);
        Tabard();
        foreach (var (side, arm) in (ReadOnlySpan<(int, Joint)>)[(1, Joint.ArmL), (-1, Joint.ArmR)])
        {
            Metal(Ball(.225f, .20f, .22f, 12, 6).Move(side * .03f, .03f, 0), arm, _c.Metal);
            Metal(Ring(.215f, .028f, 14, 4).Move(side * .045f, -.035f, 0), arm, _c.Trim);
            Metal(Ball(.155f, .13f, .16f, 8, 5).Move(side * .03f, .145f, 0), arm, _c.Metal);
            Metal(Ball(.045f, 6, 5).Move(side * .03f, .265f, 0), arm, _c.Trim);
            // Shoulder spikes appear from Star 5 up and taper to a point through 1 - t.
            if (_c.Star >= 5)
                Metal(Lock(Points((side * .05f, .16f, 0), (side * .22f, .28f, -.02f), (side * .30f, .46f, -.08f)), .075f, .05f, t => 1 - t, new(0, 0, 1),
                    along: 4), arm, _c.Trim);
        }
    }

    /// <summary>The pointed cloth in front, with its border and the knight's charge.</summary>
    void Tabard()
    {
        // Here v runs from top to hem. The term in u is greatest in the middle, so with wide 1 the
        // hem hangs at -.475 in the centre and -.40 at the sides, which makes the point. Wide
        // narrows the cloth and lift brings it forward.
        Vector3 At(float u, float v, float wide, float lift) => new(
            (u - .5f) * (.31f + .07f * v) * wide,
            .10f - .50f * v - .075f * v * (1 - MathF.Abs(2 * u - 1)) * wide,
            .268f + .135f * v + .02f * MathF.Cos((u - .5f) * 3) + lift);
        // Running v backwards reverses the winding of the grid and so the way it faces, which
        // matters for the cloth on top, as that is not two-sided.
        var border = Grid((u, v) => At(u, 1 - v, 1, 0), 4, 3).Smooth(70).TwoSided().Paint(_c.Trim);
        // Narrower, shorter and .02 further forward than the border, so that the trim shows around
        // it.
        var cloth = Grid((u, v) => At(u, .94f * (1 - v), .78f, .02f), 4, 3).Smooth(70).WithoutOutline().Paint(_c.Second);
        // The tilt of -15 matches the cloth's slope, .135 forward over .50 down, and z .384 keeps
        // the charge just in front of it.
        Hang(border.Add(cloth).Add(Charges.Shape(_c.Charge, .012f).Scale(.2f, .2f, 1).Turn(-15).Move(0, -.20f, .384f).Paint(_c.Main)), .10f, -.5f);
    }

    void Leather()
    {
        Cloth(SoftLathe([(.27f, .18f), (.275f, .24f), (.305f, .48f), (.325f, .64f), (.29f, .80f), (.21f, .90f), (.12f, .92f)], 16, 6)
            .Scale(1, 1, .86f), Joint.Chest, _c.Vest);
        Belt(.14f, DarkLeather);
        Skirt(.14f, _c.Long ? -.58f : -.24f, .265f, _c.Long ? .47f : .40f, _c.Main);
        Cloth(Lock(Points((-.22f, .86f, .10f), (-.13f, .74f, .255f), (.02f, .54f, .292f), (.17f, .32f, .235f), (.25f, .20f, .10f)),
            .05f, .02f, Even, new(0, .15f, 1), along: 8), Joint.Chest, DarkLeather);
        // The buckle is placed where the strap crosses the middle of the chest, near y .565, so it
        // must move with the strap's points.
        Metal(Box(.10f, .085f, .04f, .02f).Turn(0, 0, 50).Move(0, .565f, .305f), Joint.Chest, _c.Trim);
        Collar(_c.Second);
        foreach (var (side, arm) in (ReadOnlySpan<(int, Joint)>)[(1, Joint.ArmL), (-1, Joint.ArmR)])
        {
            Cloth(Ball(.175f, .15f, .18f, 10, 6).Move(side * .015f, .05f, 0), arm, _c.Vest);
            if (_c.Star >= 3)
                Metal(Ring(.165f, .024f, 12, 4).Move(side * .015f, .0f, 0), arm, _c.Trim);
        }
    }

    void Robe()
    {
        Skirt(.22f, -.60f, .262f, .46f, _c.Main);
        Belt(.20f, _c.Trim);
        // Here v 1 is the top and 0 the bottom. The panel widens from .17 to .24 and ends at -.58,
        // .02 above the skirt's hem, while its z grows from .284 to .474 to stay in front of the
        // flaring skirt.
        var front = Grid((u, v) => new((u - .5f) * (.17f + .07f * (1 - v)), .16f - .74f * (1 - v), .284f + .19f * MathF.Pow(1 - v, .85f)), 2, 4)
            .Smooth(70).WithoutOutline().Paint(_c.Second);
        Hang(front, .22f, -.60f);
        Mantle(_c.Mantle ?? _c.Second);
        Metal(Ball(.065f, .065f, .04f, 10, 6).Move(0, .83f, .285f), Joint.Chest, _c.Gem);
    }

    void Mantle(Vector3 color)
    {
        Vector3 At(float u, float v)
        {
            // A full turn in u, starting at the front, closes the mantle around the neck. Its
            // radius grows from .15 to .45 as v goes from 0 to 1.
            var (side, front) = MathF.SinCos(u * MathF.Tau);
            var radius = .15f + .30f * MathF.Pow(v, .72f);
            return new(side * radius * 1.02f, .97f - .36f * MathF.Pow(v, 1.5f), front * radius * .80f);
        }
        Cloth(Grid((u, v) => At(u, .88f * (1 - v)), 18, 3).Smooth(70).TwoSided(), Joint.Chest, color);
        // The trim takes over at v .88, where the cloth ends, and is 2 percent wider so that it
        // covers the edge.
        Cloth(Grid((u, v) => At(u, .88f + .13f * (1 - v)) * new Vector3(1.02f, 1, 1.02f), 18, 1).Smooth(70).TwoSided(), Joint.Chest, _c.Trim);
    }

    void Tunic()
    {
        Belt(.16f, DarkLeather);
        Skirt(.16f, _c.Long ? -.58f : -.26f, .262f, _c.Long ? .47f : .40f, _c.Main, .035f);
        Collar(_c.Second);
        // A default Charge means no emblem.
        if (_c.Charge != default)
            Cloth(Charges.Shape(_c.Charge, .012f).Scale(.21f, .21f, 1).Turn(-6).Move(0, .55f, .243f).WithoutOutline(), Joint.Chest, _c.Second);
    }

    void Collar(Vector3 color) => Cloth(Ring(.175f, .048f, 14, 5).Scale(1, 1, .9f).Move(0, .925f, 0), Joint.Chest, color);

    void Extras()
    {
        if (_c.Apron is { } apron)
        {
            Vector3 At(float u, float v, float inset)
            {
                // An inset of 1 covers the whole apron. With .9, aside spans -.9 to .9 and down
                // .05 to .95, which leaves an even border on all four sides.
                var (aside, down) = ((u - .5f) * 2 * inset, 1 - (v - .5f) * inset - .5f);
                // The sixth power is tiny except near the edges, so it rounds the lower corners:
                // at down 1 the corner is at y -.30 and the middle at -.40. Below down .44 the
                // cloth swings forward, and the inset panel gets .008 of extra z to lie above its
                // border.
                return new(aside * (.18f + .10f * MathF.Min(1, down * 1.6f)), .60f - 1.0f * down + .10f * MathF.Pow(MathF.Abs(aside), 6) * down,
                    .29f + MathF.Max(0, down - .44f) * .24f + .03f * MathF.Cos(aside * 1.5f) + (1 - inset) * .08f);
            }
            var cloth = Grid((u, v) => At(u, v, 1), 6, 6).Smooth(70).TwoSided().Paint(apron.Shade(.78f));
            cloth.Add(Grid((u, v) => At(u, v, .9f), 6, 6).Smooth(70).WithoutOutline().Paint(apron));
            Hang(cloth, .16f, -.4f);
        }
        if (_c.Scarf is { } scarf)
        {
            Cloth(Ring(.235f, .095f, 14, 6).Scale(1, 1, .94f).Turn(3).Move(0, .955f, 0), Joint.Chest, scarf);
            Cloth(Lock(Points((-.12f, .92f, -.2f), (-.28f, .86f, -.42f), (-.5f, .78f, -.62f), (-.72f, .62f, -.66f)), .10f, .035f, up: new(0, 1, .3f)),
                Joint.Chest, scarf);
        }
        if (_c.Cloak is { } cloak)
            Cloak(cloak);
        if (_c.Quiver)
            Quiver();
    }

    void Cloak(Vector3 color)
    {
        // Used both for the shape and for the bone weights, which must agree.
        const float length = 1.30f;
        Vector3 At(float u, float v)
        {
            var aside = (u - .5f) * 2;
            // The folds from cos(aside * 9) grow with v, so the cloak is smooth at the shoulders
            // and wavy at the hem, and its upper corners curl forward.
            return new(aside * (.32f + .30f * v), .90f - length * v + .06f * MathF.Abs(aside) * v,
                -.20f - .10f * MathF.Cos(aside * 1.4f) - .26f * MathF.Pow(v, 1.3f) + MathF.Cos(aside * 9) * .035f * v + .12f * MathF.Abs(aside) * (1 - v));
        }
        const float edge = .93f;
        // Mirroring u turns the sheet to face backwards, unlike the tabard.
        var cloth = Grid((u, v) => At(1 - u, edge * (1 - v)), 8, 4).Smooth(70).TwoSided().Paint(color);
        var hem = Grid((u, v) => At(1 - u, edge + .07f * (1 - v)) - new Vector3(0, 0, .004f), 8, 1).Smooth(70).TwoSided().Paint(_c.Trim);
        // The cloak spans several bones, so it is moved to the chest's place by hand and weighted
        // vertex by vertex.
        _cloth.Add(cloth.Add(hem).Move(Rig.At(Joint.Chest)).Each(v =>
        {
            // Recovers how far down a vertex lies from its height, taking off the chest offset
            // just added.
            var down = Math.Clamp((.90f - (v.Position.Y - Rig.At(Joint.Chest).Y)) / length, 0, 1);
            // The weight belongs to BoneA. At down 0 the vertex follows Chest, at .25 half Chest
            // and half Cloak, at .5 Cloak alone from either branch, and at 1 Hem, so the cloth
            // bends without a break.
            return down < .5f
                ? v with { BoneA = (byte)Joint.Cloak, BoneB = (byte)Joint.Chest, Weight = down * 2 }
                : v with { BoneA = (byte)Joint.Hem, BoneB = (byte)Joint.Cloak, Weight = down * 2 - 1 };
        }));
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            Metal(Ball(.06f, .06f, .045f, 8, 6).Move(side * .22f, .86f, .17f), Joint.Chest, _c.Trim);
    }

    void Quiver()
    {
        var quiver = Cylinder(.10f, .12f, .62f, 10).Paint(Palette.Leather).Add(Ring(.12f, .025f, 10, 5).Move(0, .30f, 0).Paint(_c.Trim));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.05f, 0), (.05f, .02f), (0, -.05f)])
        {
            quiver.Add(Cylinder(.012f, .012f, .3f, 4).Move(x, .42f, z).Paint(Palette.Bone));
            quiver.Add(Box(.10f, .16f, .014f).Move(x, .55f, z).Paint(Red)).Add(Box(.014f, .16f, .10f).Move(x, .55f, z).Paint(Red));
        }
        // Quiver and arrows are tilted as one piece only after assembly, so the arrows stay in
        // line with it.
        _cloth.Add(quiver.Turn(9, 0, -26).Move(.14f, .62f, -.36f).PutOn(Joint.Chest));
    }
}
