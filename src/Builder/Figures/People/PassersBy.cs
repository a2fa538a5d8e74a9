/*
 * Derives twelve walkers from their index alone, so the same crowd comes out every time. Make
 * picks clothes, face, hair and size by remainders with different steps, so that neighbours
 * differ, and Load gives some of them something to carry.
 */
namespace Velmora.Builder.Figures;

/// <summary>Twelve people with somewhere to be.</summary>
static class PassersBy
{
    /// <summary>
    /// Make indexes this directly and by remainders of 12, so it needs at least twelve entries.
    /// </summary>
    static readonly Vector3[] Clothes = [Hex("7FA65A"), Hex("6FA0C8"), Hex("E8A05A"), Hex("B07AC0"), Hex("E8746A"), Hex("5FA8A0"), Hex("D8B45A"),
        Hex("8A8FC0"), Hex("C8785A"), Hex("9CC35C"), Hex("E89AA8"), Hex("7A8FB0")];

    public static IEnumerable<Person> All => Enumerable.Range(0, 12).Select(Make);

    static Person Make(int i)
    {
        var isMale = i % 2 == 1;
        // One girl (4), one boy (9), one old woman (6) and one old man (11), since odd numbers are
        // male.
        var (isChild, isOld) = (i is 4 or 9, i is 6 or 11);
        var hair = isOld ? Hex("D9D6E8") : Skins.Hair[(i * 3 + 1) % 6];
        var cloth = Clothes[i];
        return new($"walker{i + 1:00}",
            new(i % 3 == 2 ? Cut.Leather : Cut.Tunic, cloth)
            {
                Vest = cloth.Mix(DarkLeather, .5f), Second = Clothes[(i + 5) % 12]
                    .Shade(1.3f), Trim = Clothes[(i + 3) % 12], BareHands = true, Long = !isMale && !isChild,
                Apron = i is 2 or 7 ? Ivory : null, Scarf = i is 3 or 6 or 8 ? Clothes[(i + 4) % 12] : null, Sleeves = i % 4 == 0 ? null : Ivory,
            },
            new((isMale ? Eyes.Male : Eyes.Female)[(i * 5 + 2) % 16], Skins.Eyes[i % 7], i % 8, hair.Shade(.6f), isChild ? 8 : i % 4 == 1 ? 0 : 6)
            {
                More = isOld ? BookTownPeople.Glasses : null,
            })
        {
            // The first test wins: walkers 3 and 8 get skin 2, then 1, 4, 7 and 10 get skin 1.
            // Grown-ups stand .98 to 1.04 tall; number 7 gets .98 + .06.
            IsMale = isMale, Skin = Skins.Colors[i % 5 == 3 ? 2 : i % 3 == 1 ? 1 : 0], HairColor = hair,
            Height = isChild ? .74f : isOld ? .94f : .98f + .02f * (i % 4),
            Hair = (isMale ? HairStyles.Male : HairStyles.Female)[(i * 4 + 1) % 20],
            Hat = i is 5 or 10 ? new Hat(HatKind.Cap, Clothes[(i + 2) % 12]) { Trim = Leather } : null,
            With = Load(i),
        };
    }

    /// <summary>
    /// The numbers belong to those in Make: 6 and 11 are the old ones with a stick, 4 is a child
    /// with a kite. Null means empty hands.
    /// </summary>
    static Action<Belongings>? Load(int i) => i switch
    {
        0 => b => b.Add(Joint.ElbowL, Basket.Move(0, -.44f, .06f)),
        1 => b => b.Add(Joint.Chest, Box(.56f, .58f, .28f, .08f).Move(0, .56f, -.40f), Leather),
        4 => b => b.Hold(Joint.HandR, Cylinder(.012f, .012f, 1.0f, 4).Turn(-60).Move(0, .2f, -.4f).Paint(Ivory)
            .Add(Extrude([(0, .3f), (-.22f, 0), (0, -.3f), (.22f, 0)], .03f).Turn(-60).Move(0, .45f, -.95f).Paint(Red))),
        6 or 11 => b => b.Hold(Joint.HandR, Cylinder(.03f, .035f, 1.05f, 6).Turn(90).Move(0, -.02f, -.46f).Paint(Leather)),
        7 => b => b.Add(Joint.ElbowR, Basket.Move(0, -.44f, .06f)),
        _ => null,
    };

    /// <summary>
    /// Built anew for each carrier; the callers lower it by a further .44 from the elbow.
    /// </summary>
    static Mesh Basket => Lathe([(0, 0), (.20f, 0), (.26f, .20f), (.24f, .20f), (0, .12f)], 10).Move(0, -.30f, 0).Paint(Hex("C9955A"))
        .Add(Ring(.22f, .02f, 12, 4).Turn(90).Move(0, -.06f, 0).Paint(Hex("A8743C")))
        .Add(Ball(.10f, 6, 5).Move(.07f, -.12f, .04f).Paint(Red)).Add(Ball(.10f, 6, 5).Move(-.07f, -.12f, -.03f).Paint(Hex("9CC35C")));
}
