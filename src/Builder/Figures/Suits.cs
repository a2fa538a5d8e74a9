/*
 * Builds six costumes as pairs of models, one for the body and one for the head, each found by a
 * number that counts from 1. A suit holds a costume record and two functions: one lists extra
 * parts with the joint each belongs to, the other shapes the headgear. Body has the costume made
 * for a gender and then sews the extras into the same mesh, while Head puts its mesh on the bones
 * that hair uses. The suits are set up once, but their functions run again for each model, so
 * every call shapes its meshes anew.
 */
namespace Velmora.Builder.Figures;

/// <summary>The wardrobe: whole suits, each a body and a head piece for both genders.</summary>
public static class Suits
{
    /// <param name="More">Sewn on, each part made round its joint.</param>
    /// <param name="Head">In heads round the middle of the skull.</param>
    sealed record Suit(Costume Costume, Func<IEnumerable<(Joint Joint, Mesh Part)>> More, Func<Mesh> Head);

    /// <summary>
    /// A suit's number is its place here plus one, so Cook is 1 and Librarian is 6. A new suit
    /// belongs at the end, as one put in the middle would shift the numbers of those after it.
    /// </summary>
    static readonly Suit[] All = [Cook, Postman, Pyjamas, Raincoat, Piglet, Librarian];

    /// <summary>
    /// Also the highest number that Body and Head accept.
    /// </summary>
    public static int Count => All.Length;

    /// <summary>
    /// The gender reaches the costume alone; the sewn-on parts keep the same size and place for
    /// both.
    /// </summary>
    public static Model Body(string name, int number, bool isMale)
    {
        // Numbers run from 1 to Count; 0 or Count + 1 falls outside the array and throws.
        var suit = All[number - 1];
        // Body has to be written with Figures before it, because in this class the bare name means
        // the method above.
        var body = Figures.Body.Make(name, suit.Costume, isMale);
        // Each part is modelled round the origin of its joint, so PutOn must come before it joins
        // the mesh. What Add returns is dropped here: the part goes into the mesh of the first
        // slot itself, not into a new one.
        foreach (var (joint, part) in suit.More())
            body.Slots[0].Mesh.Add(part.PutOn(joint));
        return body;
    }

    /// <summary>
    /// Head shapes are made round the middle of the skull and moved out to it here. Those that come
    /// from Hat are already in place, so their suits first move them by minus Middle and the two
    /// moves cancel out. Both bone indices of every vertex become 0, so the whole piece follows the
    /// first of the hair's bones stiffly and does not bend like hair.
    /// </summary>
    public static Model Head(string name, int number) =>
        new Model(name) { Bones = Hair.Bones }.With("hat", All[number - 1].Head().Move(Figures.Head.Middle).Each(v => v with { BoneA = 0, BoneB = 0 }));

    /// <summary>廚師圍裙</summary>
    static Suit Cook => new(new(Cut.Tunic, Hex("FBF6EA")) { Second = Red, Sleeves = Hex("FBF6EA"), BareHands = true, Apron = Hex("F4E6CF"), Trim = Red,
        Scarf = Red },
        () => [(Joint.Hips, Lathe([(0, 0), (.13f, 0), (.15f, .12f), (.16f, .12f), (0, .10f)], 10).Turn(20, 0, -30).Move(-.36f, -.12f, .12f)
            .Paint(Hex("A9B6CF"), Look.Metal)), (Joint.Hips, Box(.03f, .34f, .03f).Turn(0, 0, 12).Move(-.40f, .10f, .14f).Paint(DarkLeather))],
        () => Lathe([(.60f, .26f), (.61f, .50f)], 18).Add(Finish.Join(Enumerable.Range(0, 7)
            .Select(i => Ball(.30f, .26f, .30f, 9, 7).Move(0, .68f, .40f).Turn(0, i * 51.4f)))).Add(Ball(.52f, .30f, .52f, 14, 7).Move(0, .74f, 0))
            .Scale(1, 1, .95f).Paint(Hex("FFFAF0")).Add(Ring(.61f, .03f, 18, 4).Scale(1, 1, .95f).Move(0, .28f, 0).Paint(Red)));

    /// <summary>郵差制服</summary>
    static Suit Postman => new(new(Cut.Leather, Blue) { Vest = Blue, Second = Gold, Sleeves = Blue, Gloves = Ivory, Trim = Gold, Trousers = Night },
        () => [(Joint.Hips, Ball(.24f, .22f, .13f, 12, 7).Move(.38f, .02f, .06f).Paint(Leather)),
            (Joint.Hips, Box(.20f, .14f, .02f).Turn(-8, 0, 6).Move(.38f, .20f, .10f).Paint(Ivory)),
            (Joint.Chest, Finish.Join(Enumerable.Range(0, 3).Select(i => Ball(.026f, 5, 4).Move(-.12f, .72f - i * .14f, .29f))).Paint(Gold, Look.Metal))],
        () => Ball(.62f, .32f, .60f, 18, 8).Move(0, .30f, -.02f).Paint(Blue).Add(Ring(.60f, .04f, 20, 5).Scale(1, 1, .95f).Move(0, .26f, 0).Paint(Gold))
            .Add(Visor(Night)).Add(Box(.20f, .13f, .03f, .01f).Turn(-14).Move(0, .40f, .56f).Paint(Ivory)));

    /// <summary>條紋睡衣</summary>
    static Suit Pyjamas => new(new(Cut.Tunic, Hex("9FC0E8")) { Second = Ivory, Sleeves = Hex("9FC0E8"), BareHands = true, Trim = Ivory, Boots = Hex("F4C6CE"),
        Trousers = Hex("9FC0E8") },
        () => [.. Enumerable.Range(0, 4).Select(i => (Joint.Chest, Ring(.268f + (i == 2 ? .022f : i == 3 ? .008f : 0), .018f, 16, 4).Scale(1, .8f, .84f)
            .Move(0, .32f + i * .15f, 0).Paint(Ivory))),
            .. from arm in (Joint[])[Joint.ArmL, Joint.ArmR, Joint.ElbowL, Joint.ElbowR] from i in (int[])[0, 1] select (arm,
                Ring(.108f - i * .004f, .014f, 10, 4).Move(0, -.10f - i * .13f, 0).Paint(Ivory)),
            .. from foot in (Joint[])[Joint.KneeL, Joint.KneeR] select (foot, Ball(.05f, 6, 5).Move(0, -.24f, .32f).Paint(Ivory))],
() => new Hat(HatKind.Nightcap, Hex("9FC0E8")) { Trim = Ivory }.Make().Move(-Figures.Head.Middle));

    /// <summary>黃色雨衣</summary>
    static Suit Raincoat => new(new(Cut.Tunic, Hex("FFCE4A")) { Second = Hex("FFCE4A"), Sleeves = Hex("FFCE4A"), BareHands = true, Trim = Hex("F0A030"),
        Boots = Hex("E8664A"), Long = true },
        () => [(Joint.Chest, Finish.Join(Enumerable.Range(0, 3).Select(i => Box(.14f, .035f, .03f, .01f).Move(0, .70f - i * .17f, .27f)))
            .Paint(Hex("E8664A")))],
        () => new Hat(HatKind.Hood, Hex("FFCE4A")) { Trim = Hex("F0A030") }.Make().Move(-Figures.Head.Middle));

    /// <summary>小豬布偶裝</summary>
    static Suit Piglet => new(new(Cut.Tunic, Hex("F4A8B0")) { Second = Hex("FFD6DA"), Sleeves = Hex("F4A8B0"), Gloves = Hex("E8808E"), Trim = Hex("FFD6DA"),
        Boots = Hex("E8808E"), Trousers = Hex("F4A8B0") },
        () => [(Joint.Chest, Ball(.24f, .30f, .10f, 12, 8).Move(0, .42f, .22f).Paint(Hex("FFD6DA"))),
            (Joint.Hips, Tube([new(0, .02f, -.30f), new(.10f, .10f, -.42f), new(0, .18f, -.48f), new(-.08f, .08f, -.52f), new(.04f, .02f, -.60f)], .04f,
                along: 10, around: 5).Paint(Hex("E8808E")))],
        () => new Hat(HatKind.Hood, Hex("F4A8B0")) { Trim = Hex("FFD6DA") }.Make().Move(-Figures.Head.Middle)
            .Add(Cylinder(.17f, .15f, .14f, 12).Turn(70).Move(0, .62f, .46f).Paint(Hex("E8808E")))
            .Add(Ball(.03f, .045f, .02f, 6, 5).Turn(-20).Move(.06f, .655f, .535f).AndMirrored().Paint(Hex("8A3A50")))
            .Add(Lock([new(.34f, .52f, 0), new(.50f, .76f, .04f), new(.62f, .70f, .16f)], .16f, .06f, up: new(0, 0, 1)).AndMirrored().Paint(Hex("F4A8B0")))
            .Add(Paper()));

    /// <summary>圖書館員</summary>
    static Suit Librarian => new(new(Cut.Robe, Hex("5A4FA0")) { Second = Hex("F4E6CF"), Mantle = Hex("8A5A3C"), Trim = Hex("FFD584"), Gem = Hex("8FF0FF") },
        () => [(Joint.Hips, Box(.10f, .34f, .26f, .015f).Turn(0, 0, 6).Move(.38f, -.10f, .08f).Paint(Red)),
            (Joint.Hips, Box(.07f, .31f, .27f).Turn(0, 0, 6).Move(.38f, -.10f, .09f).Paint(Ivory))],
        () => Extrude([(-.62f, 0), (-.30f, .07f), (0, -.02f), (.30f, .07f), (.62f, 0), (.62f, .10f), (.30f, .17f), (0, .08f), (-.30f, .17f), (-.62f, .10f)],
            .86f, .02f).Turn(6).Move(0, .52f, -.02f).Paint(Hex("8A3F5A"))
            .Add(Extrude([(-.56f, .08f), (-.30f, .15f), (0, .06f), (.30f, .15f), (.56f, .08f), (.56f, .16f), (.28f, .26f), (0, .15f), (-.28f, .26f),
                (-.56f, .16f)], .78f).Turn(6).Move(0, .52f, -.02f).Paint(Ivory))
                    .Add(Lock([new(0, .66f, .34f), new(.02f, .58f, .50f), new(.02f, .40f, .58f)], .05f, .015f, Even, new(0, .3f, 1)).Paint(Red)));

    /// <summary>
    /// The peak of a cap, a curved strip in which u runs from side to side and v from the outer
    /// edge (0) to the cap (1). It is thin and open, hence TwoSided, so that it also shows from
    /// below.
    /// </summary>
    static Mesh Visor(Vector3 color) => Grid((u, v) =>
    {
        // The angle goes from -1.1 to 1.1 radians, about 63 degrees to either side. Sine goes to x
        // and cosine to z, so u = .5 points straight ahead.
        var (x, z) = MathF.SinCos((u - .5f) * 2.2f);
        // At v = 1 the strip has radii .60 and .57 at height .24; at v = 0 they have grown to .82
        // and .83 and the height has sunk to .17, so the peak slopes down and outwards.
        return new(x * (.60f + .22f * (1 - v)), .24f - .07f * (1 - v), z * (.57f + .26f * (1 - v)));
    }, 10, 2).Smooth(70).TwoSided().Paint(color);

    /// <summary>The paper crown of a birthday that was kept.</summary>
    static Mesh Paper() => Grid((u, v) =>
    {
        // One full turn, so the columns at u = 0 and u = 1 meet and close the ring.
        var (x, z) = MathF.SinCos(u * MathF.Tau);
        // The lower edge is level at .74. The upper one zigzags six times a turn: where u * 6 is
        // whole the paper is .24 high, and halfway between it is .10. With 24 columns each point
        // gets four steps, so tips and valleys fall right on vertices; a count that is no multiple
        // of 12 would cut the valleys off.
        return new(x * .24f, .74f + v * (.10f + .14f * MathF.Abs(u * 6 % 1 - .5f) * 2), z * .24f - .10f);
    }, 24, 1).Smooth(70).TwoSided().Paint(Gold);
}
