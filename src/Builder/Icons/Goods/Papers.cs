/*
 * Pairs item names with functions that model bookmarks, notebooks, drawings and seed packets. All
 * walks the tables of colours and signs and yields a name with a deferred call, so a model is
 * built when the receiver runs that function and not during the walk. The builders share one
 * pattern: loose parts go to the Good, the marks go onto one flat front piece through Print, and
 * Turn comes last so that the whole object tilts together. The star tints are also read by the
 * lucky bags in Wares.
 */
using SkiaSharp;
using Velmora.Builder.Icons.Signs;
using static Velmora.Builder.Icons.Goods.Toys;
using static Velmora.Builder.Icons.Signs.Glyph;

namespace Velmora.Builder.Icons.Goods;

/// <summary>Bookmarks, notebooks, drawings and seed packets: what is read, and what is made after it.</summary>
static class Papers
{
    /// <summary>
    /// Read as Stars[star - 1], so the six entries cover stars 1 to 6, and a seventh star would
    /// need a tint here first.
    /// </summary>
    public static readonly string[] Stars = ["F0B088", "F4F7FF", "FFE07A", "B9F5B4", "A8E2FF", "FFB6A6"];
    /// <summary>
    /// Read as Beans[star - 1] for stars 1 to 6, so the split text has to hold at least six
    /// colours.
    /// </summary>
    static readonly string[] Beans = Figures.Things.BeanColors.Split(' ');

    /// <summary>What each bookmark was before: colour, and a stain or a sign.</summary>
    static readonly (string Color, string Ink, Func<SKPath> Sign)[] Bookmarks =
    [
        ("FBF0DA", "E0A878", () => SkillGlyphs.All["s09_heal"]()), ("5A4FA0", "FFE9A0", () => Emblems.Moon),
            ("E8A050", "FFF0D0", () => SkillGlyphs.All["s03_fire_big"]()),
        ("9FC8E0", "FFFFFF", () => SkillGlyphs.All["s10_nature_big"]()), ("8A5A3C", "E8C8A0", () => OfTheme("drop")),
            ("B5643C", "FFE3A0", () => OfTheme("lock")),
        ("B8D8E8", "5A7FA8", () => OfTheme("skin")),
            ("3A9C97", "E8FFF6", () => Of("M2 32C14 14 34 14 46 30L60 16V48L46 34C34 50 14 50 2 32ZM12 28a4 4 0 1 0 .1 0ZM24 20V44H27V20ZM33 22V42H36V22Z")),
        ("D2463F", "FFF0E0", () => Of("M32 10A14 14 0 0 1 46 25C46 40 36 52 22 56L19 50C26 46 30 42 31 38A14 14 0 0 1 32 10Z")),
            ("5F9450", "F4FFD8", () => OfTheme("flag")),
        ("9A5F3C", "F0D0A0", () => OfTheme("guard")), ("F0D8E8", "B878A8", () => SkillGlyphs.All["s03_thunder_all"]()),
    ];

    public static IEnumerable<KeyValuePair<string, Func<Good>>> All
    {
        get
        {
            // The position in the table makes the name, i20001 for the first entry and i20012 for
            // the twelfth, so an entry put in the middle renames those after it.
            for (var i = 0; i < Bookmarks.Length; i++)
            {
                // Copied into locals of the loop body because the function runs later, when a
                // captured i would already have moved on. The name needs no copy, being formed at
                // the yield.
                var (color, ink, sign) = Bookmarks[i];
                yield return new($"i200{i + 1:00}", () => Bookmark(color, ink, sign()));
            }
            // Counting from 1 passes over entry 0 of Enamel.Classes, which is the referee's.
            for (var i = 1; i <= 10; i++)
            {
                var (cover, sign) = (Enamel.Classes[i].Dark, SignIcons.Classes[i]);
                yield return new($"i210{i:00}", () => Notebook(cover, OfTheme(sign)));
            }
            for (var i = 1; i <= 6; i++)
            {
                // A fresh copy per round: after the loop i is 7, and functions sharing it would
                // read Stars[6], past the end.
                var star = i;
                yield return new($"i2400{i}", () => Drawing("3F6FB5", Emblems.Sword.At(32, 32, 1, 45), star));
                yield return new($"i2401{i}", () => Drawing("7A55A8", OfTheme("guard"), star));
                yield return new($"i2402{i}", () => SeedPacket(Beans[star - 1]));
            }
        }
    }

    /// <summary>
    /// The tassel's four threads use i - 1.5, which gives -1.5, -.5, .5 and 1.5, so they fan out
    /// evenly from -13.5 to 13.5 degrees under the bead.
    /// </summary>
    static Good Bookmark(string color, string ink, SKPath sign) => new Good(
            Cord(.03f, new(0, .66f, .03f), new(.06f, .86f, .04f), new(.22f, .92f, .04f), new(.3f, .78f, .04f)).Paint(Gold),
            Ball(.07f).Move(.31f, .74f, .04f).Paint(Gold, Look.Metal),
            Finish.Join(Enumerable.Range(0, 4).Select(i => Limb(.026f, .02f, .3f, 6, 2).Turn(0, 0, (i - 1.5f) * 9).Move(.31f + (i - 1.5f) * .02f, .7f, .04f)))
            .Paint("E0524A"))
        .Print(Plate("M16 4Q16 0 20 0H44Q48 0 48 4V64L32 54 16 64Z", 1.7f, .08f, .015f).Paint(color), (Stroke("M7 8H57V94L32 78 7 94Z", 2.5f), ink),
            (Circle(32, 10, 4), "5B3A4A"), (sign.At(32, 48, .66f), ink)).Turn(-5, -20, 14);

    /// <summary>
    /// The covers lie at z -.1 and .1 and are .05 thick, so they reach slightly into the .16 deep
    /// page block and leave no gap. The gold strap is .26 deep, just more than the .25 across both
    /// covers, so it shows on the outside.
    /// </summary>
    static Good Notebook(string cover, SKPath sign) => new Good(Box(.92f, 1.14f, .16f, .01f).Paint(Ivory).WithoutOutline(),
        Box(.98f, 1.22f, .05f, .015f).Move(0, 0, -.1f).Paint(cover),
            Finish.Join(Enumerable.Range(0, 6).Select(i => Hoop(.12f, .025f, 14).Turn(0, 90).Move(-.46f, -.46f + i * .184f, 0))).Paint(Steel, Look.Metal),
            Box(.07f, 1.24f, .26f, .01f).Move(.36f, 0, 0).Paint(Gold))
        .Print(Box(.98f, 1.22f, .05f, .015f).Move(0, 0, .1f).Paint(cover), (Circle(31, 38, 21), "FFF6E0"), (sign.At(31, 38, .5f), cover),
            (Stroke("M18 68H44", 4), "FFF6E0")).Turn(-5, 22, -6);

    /// <summary>A half unrolled drawing; as many stars as what is made after it.</summary>
    static Good Drawing(string paper, SKPath what,
        int stars) => new Good(Cylinder(.13f, .13f, 1.28f, 18).Turn(0, 0, 90).Move(0, .6f, .04f).Paint(Hex(paper).Shade(1.15f)),
            Cylinder(.1f, .1f, 1.28f, 18).Turn(0, 0, 90).Move(0, -.62f, .04f).Paint(Hex(paper).Shade(1.15f)),
            Ball(.06f).Move(.66f, .6f, .04f).AndMirrored().Add(Ball(.05f).Move(.66f, -.62f, .04f).AndMirrored()).Paint("FFF0D0"))
        .Print(Box(1.24f, 1.24f, .03f).Paint(paper), (Grid(), "40FFFFFF"), (what.At(32, 27, .66f), "F4FAFF"), (Row(stars), Stars[stars - 1])).Turn(-4, -18, 6);

    static SKPath Grid() => Stroke("M8 0V64M20 0V64M32 0V64M44 0V64M56 0V64M0 8H64M0 20H64M0 32H64M0 44H64M0 56H64", .8f);

    /// <summary>
    /// Centres the row on x 32: three stars get 22.4, 32 and 41.6. Dividing by 2f keeps the half
    /// step that even counts need. Aggregate has no seed and throws on an empty row, so stars must
    /// be at least 1.
    /// </summary>
    static SKPath Row(int stars) => Enumerable.Range(0, stars).Select(i => OfTheme("toyStar").At(32 + (i - (stars - 1) / 2f) * 9.6f, 53.5f, .2f))
        .Aggregate((all, one) => all.And(one));

    static Good SeedPacket(string bean) => new Good(Ball(.2f, .15f, .13f).Turn(0, 0, 24).Move(.52f, -.62f, .2f).Paint(bean),
        Ball(.17f, .13f, .12f).Turn(0, 0, -30).Move(.2f, -.72f, .3f).Paint(bean))
        .Print(Box(.98f, 1.34f, .12f, .03f).Paint("F6E3B8"), (Of("M0 0H64V16H0Z"), bean), (Stroke("M0 16H64", 2), "FFF6E0"),
            (Stroke("M32 72C32 60 31 52 32 44", 4), "5F9450"), (Emblems.Leaf.At(44, 40, .4f).And(Emblems.Leaf.Mirrored().At(20, 43, .36f)), "6FAF4E"),
            (Of("M8 72H56V78H8Z"), "9A6A44")).Turn(-4, -20, 6);
}
