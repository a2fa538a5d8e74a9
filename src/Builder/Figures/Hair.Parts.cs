/*
 * Each method adds one part of a hairstyle to the meshes shared by the whole object and returns
 * the object, so that calls can be chained. Parts on the skull go through Lock in degrees, where 0
 * is the face and 180 the back; hanging parts go through Strand, Bun and Tie in heads. The order
 * of calls shows in the result, because a common count alternates the tones and gives long locks
 * fewer divisions after the fifteenth piece.
 */
namespace Velmora.Builder.Figures;

/// <summary>Fringes, sides and backs from which the styles are put together.</summary>
public sealed partial class Hair
{
    /// <summary>Broad to the middle, then a point.</summary>
    public static float Crest(float t) => MathF.Sqrt(MathF.Max(0, 1 - t));

    /// <summary>
    /// Narrows faster than Crest: at t = .5 it leaves .65 of the width, where Crest leaves .71. Max
    /// keeps a t slightly above 1 from giving NaN.
    /// </summary>
    static float Spike(float t) => MathF.Pow(MathF.Max(0, 1 - t), .7f) * 1.05f;

    /// <summary>
    /// Each angle is where a tip ends; the root starts at .3 of it, so locks spread from near the
    /// crown: -50 runs through -15 and -37.5. Lock raises places above 48 degrees, so the root's
    /// 1.10 at 80 degrees becomes about 1.25.
    /// </summary>
    public Hair SoftFringe(float width = .16f)
    {
        foreach (var (a, up) in (ReadOnlySpan<(float, float)>)[(-50, 2), (-30, 14), (-10, 20), (12, 20), (32, 14), (52, 2)])
            Lock(width, .07f, (a * .3f, 80, 1.10f), (a * .75f, 52, 1.23f), (a, up, 1.12f));
        return this;
    }

    public Hair FullFringe()
    {
        foreach (var (a, up) in (ReadOnlySpan<(float, float)>)[(-46, 6), (-24, 14), (0, 17), (24, 14), (46, 6)])
            Lock(.18f, .07f, (a * .4f, 78, 1.10f), (a * .85f, 50, 1.24f), (a, up, 1.13f));
        return this;
    }

    /// <summary>Cut straight above the brows.</summary>
    public Hair BluntFringe()
    {
        // The profile widens from .75 to full width at the tip, which makes a straight edge
        // instead of points. Tips sink from 20 degrees in the middle to about 14 at the sides.
        foreach (var a in (ReadOnlySpan<float>)[-48, -24, 0, 24, 48])
            Lock(.135f, .06f, t => .75f + .25f * t, (a * .5f, 78, 1.08f), (a * .9f, 50, 1.20f), (a, 20 - MathF.Abs(a) * .12f, 1.16f));
        return this;
    }

    /// <summary>
    /// The sign of to picks the side: with -1 the first lock goes from 30 over the forehead to -62,
    /// with 1 it is mirrored. Other values would stretch the angles. The second loop covers the
    /// side where the roots lie.
    /// </summary>
    public Hair SweptFringe(int to = -1)
    {
        foreach (var (from, a, up, width) in (ReadOnlySpan<(float, float, float, float)>)[(30, -62, -4, .17f), (32, -44, 10, .18f), (34, -22, 18, .18f),
            (36, 2, 22, .17f)])
            Lock(width, .08f, (-to * from, 70, 1.10f), (-to * (from + a) / 2, 58, 1.26f), (-to * (a + 8), 36, 1.24f), (-to * a, up, 1.13f));
        foreach (var (a, up) in (ReadOnlySpan<(float, float)>)[(50, 18), (66, 0)])
            Lock(.15f, .07f, (-to * 34, 70, 1.1f), (-to * (a - 4), 46, 1.22f), (-to * a, up, 1.12f));
        return this;
    }

    public Hair WildFringe()
    {
        foreach (var (a, drift, up) in (ReadOnlySpan<(float, float, float)>)[(-52, -14, 4), (-30, -8, 14), (-8, 8, 18), (16, 16, 12), (40, 20, 6),
            (60, 14, -4)])
            Lock(.165f, .075f, (a * .3f + 6, 80, 1.10f), (a * .8f, 56, 1.24f), (a + drift * .6f, 32, 1.24f), (a + drift, up, 1.12f));
        return this;
    }

    public Hair LightFringe()
    {
        foreach (var (a, drift, up) in (ReadOnlySpan<(float, float, float)>)[(-56, -6, -12), (-34, -4, 10), (-12, 4, 20), (14, 10, 16), (36, 12, 4),
            (58, 8, -16)])
            Lock(.155f, .07f, (a * .3f, 78, 1.10f), (a * .8f, 52, 1.23f), (a + drift, up, 1.12f));
        return this;
    }

    /// <summary>Falls to both sides from the middle.</summary>
    public Hair Parting() => Both(s =>
    {
        Lock(.17f, .06f, (s * 4, 66, 1.12f), (s * 30, 54, 1.18f), (s * 58, 24, 1.16f), (s * 70, -16, 1.12f));
        Lock(.18f, .07f, (s * 10, 76, 1.12f), (s * 50, 56, 1.2f), (s * 84, 14, 1.2f), (s * 96, -24, 1.16f));
    });

    public Hair ShortSides() => Both(s =>
    {
        foreach (var (a, up) in (ReadOnlySpan<(float, float)>)[(80, -20), (104, -30), (130, -32)])
            Lock(.18f, .07f, (s * a * .7f, 65, 1.08f), (s * a, 27, 1.14f), (s * (a + 4), up, 1.12f));
    });

    public Hair ShortBack()
    {
        foreach (var a in (ReadOnlySpan<float>)[154, 180, 206])
            Lock(.2f, .09f, (a, 64, 1.1f), (a, 20, 1.22f), (a, -38, 1.16f));
        return this;
    }

    /// <summary>In front of the ears, down to the jaw or, with a low end, to the chest.</summary>
    public Hair Temples(float end = -24, float distance = 1.18f) => Both(s =>
        Lock(.13f, .07f, (s * 40, 66, 1.1f), (s * 68, 24, 1.22f), (s * 70, end, distance)));

    /// <summary>Round the jaw; flipped ends stand out.</summary>
    public Hair Bob(float end = 1.22f)
    {
        // Four locks a side and two behind make a ring open at the face. Locks stand out to 1.32
        // and then go to end: 1.22 tucks the tips in, 1.44 flips them out.
        Both(s =>
        {
            foreach (var a in (ReadOnlySpan<float>)[66, 90, 116, 142])
                Lock(.19f, .09f, (s * a * .8f, 62, 1.1f), (s * a, 20, 1.28f), (s * a, -24, 1.32f), (s * (a - 8), -50, end));
        });
        foreach (var a in (ReadOnlySpan<float>)[166, 194])
            Lock(.22f, .1f, (a, 60, 1.1f), (a, 10, 1.28f), (a, -50, end + .04f));
        return this;
    }

    /// <summary>Down the back; more waves, more swing aside.</summary>
    public Hair Long(float length = 2.35f, float waves = 0)
    {
        Both(s =>
        {
            Lock(.17f, .09f, (s * 40, 70, 1.1f), (s * 70, 30, 1.24f), (s * (72 + waves), -20, 1.26f), (s * 62, -62, 1.5f));
            Lock(.21f, .10f, (s * 60, 66, 1.1f), (s * 92, 20, 1.24f), (s * (96 + waves), -30, 1.34f), (s * 92, -66, length * .83f));
        });
        // Waves push the locks one way and then the other: with 12, the lock at 180 passes 174 and
        // 192 before it ends at 180. Length is the tip's distance from the middle of the skull,
        // not a length along the lock.
        foreach (var a in (ReadOnlySpan<float>)[118, 145, 180, 215, 242])
            Lock(.24f, .11f, (a, 60, 1.1f), (a - waves * .5f, 10, 1.26f), (a + waves, -36, 1.5f), (a, -64, length));
        return this;
    }

    /// <summary>Points standing off the whole head.</summary>
    public Hair Spikes(float length = 1)
    {
        // Only the part of far beyond 1 is scaled, so a length of 1.6 takes 1.50 to 1.80 and the
        // roots stay at 1.02, under the cap.
        foreach (var (a, up, far) in (ReadOnlySpan<(float, float, float)>)[(-20, 62, 1.42f), (34, 64, 1.48f), (88, 50, 1.46f), (-74, 46, 1.42f),
            (150, 52, 1.50f), (-140, 46, 1.48f), (180, 22, 1.46f), (112, 20, 1.40f), (-112, 16, 1.38f)])
            Lock(.19f, .11f, Spike, (a - 16, up + 16, 1.02f), (a - 6, up + 10, 1.22f), (a + 10, up, 1 + (far - 1) * length));
        return this;
    }

    /// <summary>A tail of three strands from a knot at the back of the head.</summary>
    public Hair Tail(float x = 0, float y = .30f, float length = 1.1f, float back = .60f)
    {
        // Tie and Bun multiply by Scale themselves, but Strand takes its points as they are, so
        // they are scaled here. Leaving it out would pull the strands away from their knot.
        Tie(x, y, -back, .13f);
        foreach (var (dx, share) in (ReadOnlySpan<(float, float)>)[(-.14f, .78f), (0, 1), (.14f, .82f)])
            Strand(.19f, .14f, null, default, new Vector3(x, y + .02f, -back + .02f) * Scale, new Vector3(x + dx * .7f, y + .08f, -back - .26f) * Scale,
                new Vector3(x * 1.3f + dx * 1.3f, y - .30f, -back - .45f) * Scale,
                new Vector3(x * 1.4f + dx * .9f, y - .3f - length * share, -back - .22f) * Scale);
        return this;
    }

    public Hair TwinTails(float y = .22f, float length = 1.2f) => Both(s =>
    {
        Tie(s * .58f, y, -.16f, .11f, 20);
        foreach (var (dz, share) in (ReadOnlySpan<(float, float)>)[(-.08f, .85f), (.06f, 1)])
            Strand(.17f, .13f, null, default, new Vector3(s * .55f, y, -.16f + dz) * Scale, new Vector3(s * .86f, y + .04f, -.18f + dz) * Scale,
                new Vector3(s * 1.0f, y - .45f, -.14f + dz) * Scale, new Vector3(s * .82f, y - length * share, -.04f + dz) * Scale);
    });

    /// <summary>Plaits of beads beside the face.</summary>
    public Hair Braids(int beads = 4) => Both(s =>
    {
        Tie(s * .62f, -.16f, -.10f, .10f);
        for (var i = 0; i < beads; i++)
            Bun(s * (.70f + .05f * i), -.32f - .18f * i, -.06f + .03f * i, .15f - .012f * i);
        // This is where the next bead would hang, -1.04 for four beads, so tie and tuft follow the
        // number of beads. Radii shrink by .012 a bead: up to six beads overlap, and from a
        // fourteenth the radius would be negative.
        var end = -.32f - .18f * beads;
        Tie(s * (.70f + .045f * beads), end + .04f, .05f, .075f);
        Strand(.1f, .09f, null, default, new Vector3(s * (.70f + .045f * beads), end + .02f, .05f) * Scale,
            new Vector3(s * (.73f + .045f * beads), end - .08f, .05f) * Scale, new Vector3(s * (.71f + .045f * beads), end - .24f, .06f) * Scale);
    });

    /// <summary>Balls all over, leaving the face free.</summary>
    public Hair Curls(float size, float lowest = -16)
    {
        // The fixed seed gives the same curls at each build.
        var dice = new Random(7);
        for (var up = 78f; up >= lowest; up -= 24)
        {
            // Rows near the top are shorter circles and get fewer balls: 3 at 78 degrees, 5 at 54,
            // 7 at 30 and 8 at 6. Max keeps the top row from dropping to 1.
            var count = (int)MathF.Max(3, 9 * MathF.Cos(up * MathF.PI / 180));
            for (var i = 0; i < count; i++)
            {
                // Going down 24 degrees changes the remainder by 1, so neighbouring rows are
                // shifted by half a ball and don't line up.
                var aside = (i + .5f * (up / 24 % 2)) * 360 / count;
                var away = MathF.Min(aside, 360 - aside);
                // Keeps the face free, in a wider window below 10 degrees. Skipped balls draw no
                // random numbers, so changing these limits also changes the balls that come after.
                if (away < 58 && up < 44 || away < 72 && up < 10)
                    continue;
                var at = Head.Around(aside, up + (float)dice.NextDouble() * 8, 1.11f) / Scale;
                Bun(at.X, at.Y, at.Z, (.20f + .05f * (float)dice.NextDouble()) * size, isCurl: true);
            }
        }
        foreach (var aside in (ReadOnlySpan<float>)[-40, -14, 12, 38])
        {
            var at = Head.Around(aside, 44, 1.10f) / Scale;
            Bun(at.X, at.Y, at.Z, .16f * size, isCurl: true);
        }
        return this;
    }

    /// <summary>Combed from the forehead to the neck.</summary>
    public Hair CombedBack(float height = 1.2f)
    {
        // The angle passes from a in front to 180 - .8a behind, so the lock at 44 crosses the top
        // and comes down at about 145, on its own side.
        foreach (var a in (ReadOnlySpan<float>)[-44, -15, 15, 44])
            Lock(.2f, .09f, (a, 44, 1.04f), (a * .9f, 64, height), (180 - a * .8f, 60, 1.24f), (180 - a * .8f, 0, 1.2f));
        return this;
    }
}
