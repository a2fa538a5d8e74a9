/*
 * Holds the recipes for the hairstyles and turns one into a model. Make creates an empty Hair,
 * lets the chosen recipe add to it, and has it converted with ToModel. A recipe is a chain of
 * calls on the Hair it is given, starting with the Cap that covers the skull; the locks, balls and
 * ties come on top. Recipes keep no state, so they can be run again for another model.
 */
namespace Velmora.Builder.Figures;

/// <summary>The 21 styles of each gender, in the order of the creation screen.</summary>
public static class HairStyles
{
    /// <summary>
    /// The place in the array is the style's number, so inserting or moving an entry changes the
    /// look of the styles after it.
    /// </summary>
    public static readonly Action<Hair>[] Female =
    [
        h => h.Cap(48, 64, -56).SoftFringe().Long(),
        h => h.Cap(50, 62, -44, 1.15f).FullFringe().Bob(),
        h => h.Cap(48, 66, -40).SoftFringe(.17f).Temples().Braids(),
        h => h.Cap(46, 68).LightFringe().Temples(-30).Tail(),
        h => h.Cap(48, 66, -38).FullFringe().Temples(-40, 1.2f).TwinTails(),
        h => h.Cap(48, 66).SweptFringe().ShortSides().ShortBack(),
        h => h.Cap(48, 66, -38).BluntFringe().Temples(-34).Both(s => h.Bun(s * .38f, .50f, -.12f, .21f).Tie(s * .32f, .42f, -.10f, .15f, 20)),
        h => h.Cap(48, 64, -56).SweptFringe(1).Long(2.2f, 12),
        h => h.Cap(50, 64, -30, 1.08f).Curls(1.05f, -40),
        h => h.Cap(44, 68, -36).Parting().Bun(0, .46f, -.46f, .24f).Tie(0, .33f, -.38f, .17f),
        h => h.Cap(48, 62, -56).BluntFringe().Temples(-52, 1.34f).Long(2.5f),
        h => h.Cap(46, 68, -40).SweptFringe().Temples(-20).Tail(.22f, -.22f, .8f, .50f),
        h => h.Cap(48, 68, -30).WildFringe().ShortSides().Spikes(.7f),
        h => h.Cap(48, 64, -40).SoftFringe().Temples(-30).Both(s =>
        {
            // Balls shrink from .17 to .098 and hang .20 apart, less than two neighbouring radii
            // together, so they join into one thick plait.
            for (var i = 0; i < 5; i++)
                h.Bun(s * (.70f + .03f * i), .02f - .20f * i, -.10f, .17f - .018f * i);
            h.Tie(s * .64f, .14f, -.10f, .12f, 20);
        }),
        h => h.Cap(46, 66).LightFringe().Temples(-30).Tail(.42f, .24f, 1.0f, .38f),
        h => h.Cap(50, 62, -44, 1.15f).SweptFringe(1).Bob(1.44f),
        h => h.Cap(46, 66, -40).Parting().Both(s =>
        {
            // Balls from 22 to 152 degrees on each side, sinking from 50 to 40 degrees up, make a
            // plait laid round the head.
            for (var i = 0; i < 6; i++)
            {
                // Divided by Scale because Bun multiplies by it again; otherwise the balls would
                // stand off the head.
                var at = Head.Around(s * (22 + i * 26), 50 - i * 2, 1.14f) / Hair.Scale;
                h.Bun(at.X, at.Y, at.Z, .125f);
            }
        }).ShortBack(),
        h => h.Cap(46, 64, -56).Parting().Long(2.8f, 4),
        h => h.Cap(50, 64, -30, 1.08f).Curls(.86f, -16),
        h => h.Cap(48, 64, -56).FullFringe().Long(1.95f, 6).Bun(0, .52f, -.34f, .19f).Tie(0, .42f, -.28f, .14f, 60),
        h => h.Cap(46, 66, -50).WildFringe().Spikes(.8f).Long(2.1f, 16),
    ];

    public static readonly Action<Hair>[] Male =
    [
        h => h.Cap(46, 70, -30).WildFringe().ShortSides().ShortBack().Spikes(),
        h => h.Cap(48, 66).SweptFringe().ShortSides().ShortBack(),
        h => h.Cap(46, 68).Parting().ShortBack(),
        h => h.Cap(42, 72, -26, 1.06f),
        h => h.Cap(50, 64, -30, 1.08f).Curls(.9f),
        h => h.Cap(42, 72, -34).CombedBack(),
        h => h.Cap(46, 70, -40).WildFringe().ShortSides().Spikes(1.6f),
        h => h.Cap(46, 68, -36).SweptFringe().Temples(-10).Tail(0, -.24f, .62f, .52f),
        h => h.Cap(44, 72, -30, 1.07f).Parting().Bun(0, .60f, -.16f, .19f).Tie(0, .50f, -.13f, .13f, 15),
        h => h.Cap(48, 66, -20, 1.16f).BluntFringe().Both(s => h.Lock(.2f, .07f, t => .8f + .2f * t, (s * 40, 70, 1.1f), (s * 76, 40, 1.24f),
            (s * 80, 2, 1.2f))),
        h =>
        {
            // A cap at 1.03 looks shaved, and the crest's roots at 1.0 begin beneath it.
            h.Cap(38, 74, -24, 1.03f);
            // A row over the middle of the head, from the forehead to the neck. In front, tips lie
            // higher than their roots (46 to 64 degrees), behind they lie lower (84 to 70), so the
            // whole crest leans backwards.
            foreach (var (a, up) in (ReadOnlySpan<(float, float)>)[(0, 46), (0, 70), (180, 84), (180, 58), (180, 30), (180, 4)])
                h.Lock(.13f, .16f, Hair.Crest, (a, up, 1.0f), (a, up + (a == 0 ? 8 : -4), 1.32f), (a, up + (a == 0 ? 18 : -14), 1.62f));
        },
        h => h.Cap(46, 64, -56).Parting().Long(2.0f),
        h => h.Cap(44, 74, -24, 1.06f).SweptFringe(1).Both(s => h.Lock(.2f, .1f, (s * 14, 60, 1.06f), (s * 60, 70, 1.24f), (180 - s * 30, 44, 1.16f))),
        h => h.Cap(48, 66).LightFringe().ShortSides().ShortBack().Lock(.10f, .08f, (20, 84, 1.08f), (40, 80, 1.36f), (70, 66, 1.46f)),
        h => h.Cap(46, 66, -24, 1.1f).Curls(1.5f, 6),
        h => h.Cap(46, 68, -36).WildFringe().Temples(-36, 1.24f).Tail(0, .10f, .9f, .60f),
        h => h.Cap(48, 64, -48).SoftFringe(.18f).Bob(1.34f),
        h => h.Cap(42, 72, -30).ShortSides().ShortBack().Lock(.26f, .2f, (0, 74, 1.1f), (0, 54, 1.36f), (4, 40, 1.66f), (8, 56, 1.78f)).CombedBack(1.3f),
        h => h.Cap(46, 70, -34).CombedBack().Braids(3),
        h => h.Cap(48, 66).SoftFringe().ShortSides().ShortBack().Spikes(.55f),
        h => h.Cap(62, 92, -24, 1.05f).Lock(.12f, .08f, (0, 78, 1.0f), (12, 74, 1.28f), (40, 60, 1.4f)),
    ];

    /// <summary>
    /// The style counts from 0 to 20 in either array, and any other number throws. The name also
    /// becomes that of the hair's slot.
    /// </summary>
    public static Model Make(string name, bool isMale, int style)
    {
        // The colour is only for the ties; strands are painted white or nearly white, so that a
        // dye can tint them.
        var hair = new Hair(isMale ? Blue : Red);
        (isMale ? Male : Female)[style](hair);
        return hair.ToModel(name);
    }
}
