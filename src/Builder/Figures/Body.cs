/*
 * Builds the model of a body from a costume. Make creates one Body, runs Legs, Torso and Arm for
 * both sides, then the method for the cut and Extras, and returns the two meshes they filled as
 * slots. Parts are shaped around the origin of a joint, then Cloth, Metal or Skin paints them and
 * puts them on it. Skirts go through Hang instead, which shares their vertices between hips, chest
 * and legs. The meshes keep what was added, so an instance serves for one model.
 */
namespace Velmora.Builder.Figures;

/// <summary>Everything below the neck: two slots, cloth and skin, on the joints of <see cref="Rig"/>.</summary>
public sealed partial class Body
{
    readonly Mesh _cloth = new();
    readonly Mesh _skin = new();
    readonly Costume _c;

    readonly bool _isMale;

    Body(Costume costume, bool isMale) => (_c, _isMale) = (costume, isMale);

    public static Model Make(string name, Costume costume, bool isMale = false)
    {
        var body = new Body(costume, isMale);
        body.Legs();
        body.Torso();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            body.Arm(side);
        switch (costume.Cut)
        {
            case Cut.Plate: body.Plate(); break;
            case Cut.Leather: body.Leather(); break;
            case Cut.Robe: body.Robe(); break;
            default: body.Tunic(); break;
        }
        body.Extras();
        // Dressed looks for the name "skin" to put the wearer's colour in place of
        // Skins.Colors[0], so the name has to stay the same in both.
        return new Model(name) { Bones = Rig.Bones }.With("cloth", body._cloth).With("skin", body._skin, Skins.Colors[0]);
    }

    void Cloth(Mesh part, Joint joint, Vector3 color, Look look = Look.Plain)
    {
        // The result is dropped, so this relies on Paint and PutOn changing the part itself.
        // WithWaist measures from the chest's place in the rig and therefore has to come after
        // PutOn.
        part.Paint(color, look).PutOn(joint);
        _cloth.Add(joint == Joint.Chest ? part.Each(WithWaist) : part);
    }

    /// <summary>The waist turns with the hips, or it would come through the belt.</summary>
    static Vertex WithWaist(Vertex v)
    {
        var up = Math.Clamp((v.Position.Y - Rig.At(Joint.Chest).Y - .10f) / .26f, 0, 1);
        // Weight is the share of BoneA, and the rest goes to BoneB. Up to .10 above the chest
        // joint the hips have it all, from .36 on BoneA does; at .23, up is .5 and the smooth
        // curve gives .25 * 2 = .5.
        return v with { BoneB = (byte)Joint.Hips, Weight = up * up * (3 - 2 * up) };
    }

    void Metal(Mesh part, Joint joint, Vector3 color) => Cloth(part, joint, color, Look.Metal);

    /// <summary>
    /// Painted white, so that the colour of the slot alone decides how skin looks.
    /// </summary>
    void Skin(Mesh part, Joint joint) => _skin.Add(part.Paint(Vector3.One, Look.Plain).PutOn(joint));

    void Torso()
    {
        Skin(Cylinder(.125f, .115f, .24f, 10, open: true).Move(0, 1.0f, 0), Joint.Chest);
        if (_c.Cut is Cut.Plate or Cut.Leather)
        {
            // The rest is hidden under what lies over it.
            Cloth(Lathe([(.255f, .0f), (.255f, .28f)], 12).Scale(1, 1, .84f), Joint.Chest, _c.Cut == Cut.Plate ? _c.Main : _c.Vest);
            return;
        }
        // The radius at height .26, the narrowest place between hips and chest; scaling z by .82
        // then makes the round body flatter from front to back.
        var waist = _isMale ? .262f : .238f;
        Cloth(SoftLathe([(0, -.10f), (.25f, -.08f), (.275f, .06f), (waist, .26f), (.285f, .50f), (.30f, .68f), (.235f, .86f), (.13f, .95f)], 16, 8)
            .Scale(1, 1, .82f), Joint.Chest, _c.Main);
    }

    /// <summary>The corners of a sole under its knee.</summary>
    internal static readonly Vector3[] Sole = [new(.14f, -.43f, .30f), new(-.14f, -.43f, .30f), new(.14f, -.43f, -.16f), new(-.14f, -.43f, -.16f)];

    void Legs()
    {
        var isHeavy = _c.Cut == Cut.Plate;
        var look = isHeavy ? Look.Metal : Look.Plain;
        foreach (var (leg, knee) in (ReadOnlySpan<(Joint, Joint)>)[(Joint.LegL, Joint.KneeL), (Joint.LegR, Joint.KneeR)])
        {
            // Thighs are left out under a robe or a long costume, whose cloth reaches past them.
            if (_c.Cut != Cut.Robe && !_c.Long)
                Cloth(Limb(.135f, .125f, .32f, 8, 1), leg, isHeavy ? _c.Metal : _c.Trousers, look);
            var boot = isHeavy ? _c.Metal : _c.Boots;
            Cloth(Lathe([(.15f, -.36f), (.155f, -.26f), (.135f, -.12f), (.15f, .02f), (.165f, .06f), (0, .07f)], 10), knee, boot, look);
            if (isHeavy)
                Metal(Ball(.13f, .12f, .12f, 6, 5).Move(0, .05f, .06f), knee, _c.Trim);
            else
                Cloth(Ring(.152f, .035f, 12, 4).Move(0, .035f, 0), knee, _c.Trim);
            Cloth(Ball(.155f, .115f, .25f, 10, 6).Move(0, -.31f, .085f), knee, boot, look);
            // The sole's underside lies at -.43 and reaches from about -.17 to .33 in z (.08 plus
            // or minus .17 * 1.48). The corners in Sole repeat this height and rough extent by
            // hand, so change both together.
            Cloth(Lathe([(0, -.43f), (.17f, -.43f), (0, -.226f)], 7).Scale(1, 1, 1.48f).Move(0, 0, .08f), knee, DarkLeather * .6f, Look.NoRim);
        }
    }

    /// <summary>
    /// Side is 1 for the left arm, at positive x, and -1 for the right. Multiplying by it mirrors
    /// the thumb, which lands .09 from the hand towards the body.
    /// </summary>
    void Arm(int side)
    {
        var (arm, elbow, hand) = side > 0 ? (Joint.ArmL, Joint.ElbowL, Joint.HandL) : (Joint.ArmR, Joint.ElbowR, Joint.HandR);
        // Without gloves and armour, arms are all there is to see.
        var around = _c.BareHands ? 12 : 8;
        if (_c.Sleeves is { } sleeve)
            Cloth(Limb(.125f, .10f, .33f, around, 2), arm, sleeve);
        else
            Skin(Limb(.125f, .10f, .33f, around, 2), arm);
        // Robes leave here, so their hands are bare whatever BareHands and Gloves say.
        if (_c.Cut == Cut.Robe)
        {
            // The profile runs downwards where the others run upwards, hence Inverted. Its last
            // point closes the wide sleeve .025 above the hem, so one looks into a shallow hollow
            // and not through the arm.
            Cloth(Lathe([(.10f, .06f), (.12f, -.08f), (.165f, -.29f), (.172f, -.325f), (0, -.30f)], 10).Inverted(), elbow, _c.Main);
            Cloth(Ring(.168f, .028f, 12, 4).Move(0, -.315f, 0), elbow, _c.Trim);
            Skin(Ball(.125f, 10, 6).Move(0, -.08f, 0), hand);
            Skin(Ball(.045f, .08f, .045f, 6, 5).Turn(25, 0, side * 28).Move(side * -.09f, -.07f, .06f), hand);
            return;
        }
        var isHeavy = _c.Cut == Cut.Plate;
        var (color, look) = isHeavy ? (_c.Metal, Look.Metal) : (_c.Gloves, Look.Plain);
        // Plate covers the forearm even without sleeves. If the costume isn't plate, only sleeves
        // can have led here, so their Value exists.
        if (_c.Sleeves is { } lower || isHeavy)
            Cloth(Limb(.105f, .095f, .30f, around, 1), elbow, isHeavy ? _c.Metal : _c.Sleeves!.Value, look);
        else
            Skin(Limb(.105f, .095f, .30f, around, 1), elbow);
        if (_c.BareHands)
        {
            // A cuff needs a sleeve to end; on a bare arm there is none.
            if (_c.Sleeves is not null)
                Cloth(Ring(.095f, .034f, 12, 5).Move(0, -.27f, 0), elbow, _c.Main);
            Skin(Ball(.12f, 12, 8).Move(0, -.04f, 0), hand);
            Skin(Ball(.045f, .08f, .045f, 6, 5).Turn(25, 0, side * 28).Move(side * -.09f, -.02f, .06f), hand);
            return;
        }
        Cloth(Lathe([(.10f, -.34f), (.115f, -.24f), (.15f, -.10f), (.155f, -.08f), (0, -.08f)], 10), elbow, color, look);
        Cloth(Ring(.147f, .024f, 10, 4).Move(0, -.09f, 0), elbow, _c.Trim, look);
        Cloth(Ball(.125f, 10, 6).Move(0, -.04f, 0), hand, color, look);
        Cloth(Ball(.05f, .085f, .05f, 6, 5).Turn(25, 0, side * 28).Move(side * -.09f, -.02f, .06f), hand, color, look);
    }

    void Belt(float height, Vector3 color)
    {
        Cloth(Lathe([(.262f, -.045f), (.287f, -.04f), (.287f, .04f), (.262f, .045f)], 14).Scale(1, 1, .86f).Move(0, height, 0), Joint.Hips, color);
        // The belt's front lies at .287 * .86 = .247, so a buckle centred at .245 stands half out
        // of it. A change to the belt's radius or scale has to move it too.
        Metal(Box(.13f, .12f, .05f, .02f).Move(0, height, .245f), Joint.Hips, _c.Trim);
    }

    /// <summary>A skirt with a trimmed hem that swings with the legs.</summary>
    void Skirt(float top, float bottom, float waist, float hem, Vector3 color, float waves = .03f)
    {
        hem += _isMale ? -.015f : .02f;
        // A point of the skirt relative to the hips: u goes once around from the front, v from 0
        // at the top to 1 at the hem. Top must be greater than bottom, as Hang divides by the
        // difference.
        Vector3 At(float u, float v)
        {
            var (side, front) = MathF.SinCos(u * MathF.Tau);
            // Eight folds that grow with the square of v: waves of .03 move the hem 3% in and out,
            // but the middle less than 1%, and the waist stays smooth.
            var radius = (waist + (hem - waist) * MathF.Pow(v, .85f)) * (1 + waves * MathF.Cos(u * MathF.Tau * 8) * v * v);
            return new(side * radius, top + (bottom - top) * v, front * radius * (.84f + .08f * v));
        }
        // They overlap, or the sun would shine through the seam; no outline runs along it.
        const float edge = .9f, lap = .04f;
        Vertex InSeam(Vertex v) => v with { Hull = Vector3.Zero };
        // Cloth covers v from 0 to .9, its rows running from the bottom up. Only the lowest row is
        // in the seam; the limit lies at .89 so that rounding can't leave that row out.
        var cloth = Grid((u, v) => At(u, edge * (1 - v)), 20, 2).Smooth(70).TwoSided().Paint(color)
            .Each(v => v.Position.Y < top + (bottom - top) * (edge - .01f) ? InSeam(v) : v);
        // The rim runs from 1 up to .86, so .04 of it lies over the cloth, and 2% wider to stay
        // outside it. Here the upper row is the one in the seam.
        var rim = Grid((u, v) => At(u, edge - lap * v + (1 - edge) * (1 - v)) * new Vector3(1.02f, 1, 1.02f), 20, 1).Smooth(70).TwoSided().Paint(_c.Trim)
            .Each(v => v.Position.Y > top + (bottom - top) * edge ? InSeam(v) : v);
        Hang(cloth.Add(rim), top, bottom);
    }

    /// <summary>
    /// Binds cloth round the hips: the lower and the further aside, the more it goes with a leg. In the middle it goes with none, or it would tear.
    /// What reaches above the top lies on the chest, and breathes with it.
    /// </summary>
    void Hang(Mesh cloth, float top, float bottom)
    {
        var hips = Rig.At(Joint.Hips);
        // This bypasses Cloth, so the mesh must come painted and in coordinates relative to the
        // hips.
        _cloth.Add(cloth.Move(hips).Each(v =>
        {
            var p = v.Position - hips;
            if (p.Y > top)
                return WithWaist(v with { BoneA = (byte)Joint.Chest });
            var low = Math.Clamp((top - p.Y) / (top - bottom), 0, 1);
            var aside = Math.Clamp(MathF.Abs(p.X) / .2f, 0, 1);
            // At the hem, .2 or more aside, the hips keep 1 - .8 = .2 and the leg takes the rest;
            // at .1 aside it is .6 to .4. At x = 0 the hips have everything, so changing from one
            // leg to the other there makes no jump.
            return v with
            {
                BoneA = (byte)Joint.Hips, BoneB = (byte)(p.X > 0 ? Joint.LegL : Joint.LegR),
                Weight = 1 - low * .8f * aside * aside * (3 - 2 * aside),
            };
        }));
    }

    static Vector3[] Points(params (float X, float Y, float Z)[] points) => [.. points.Select(p => new Vector3(p.X, p.Y, p.Z))];
}
