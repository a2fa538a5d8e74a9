/*
 * Builds the arena as a fixed ring of stands with towers, banners and a crowd, and a separate
 * animated platform in its middle. Stands, crowd and pillars all take their places from Ring, so
 * they follow the same flattened circle. The platform is a model with its own bones and clips and
 * goes into the field's extras, while the stands are shaded by Grounded and then merged into the
 * field.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>不服場, s006: everybody who ever said so has a seat here, round a platform that changes twice in a fight.</summary>
static class Arena
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s006");
        var stands = new Piece();
        Vector3 stone = Hex("E4CFA8");
        for (var row = 0; row < 5; row++)
        {
            // Each row has a front wall from the ground up to high and a tread 1.5 deep. The next
            // radius is also 1.5 larger, so a tread ends where the next wall begins. AddCrowd
            // repeats these numbers and must be changed with them.
            var (radius, high) = (11.4f + row * 1.5f, 1.5f + row * .95f);
            stands.Add(Grid((u, v) => Ring((u - .5f) * 4.3f, radius, v * high), 36, 1).Smooth(40).Paint(stone * (.86f + .03f * row)));
            stands.Add(Grid((u, v) => Ring((u - .5f) * 4.3f, radius + v * 1.5f, high), 36, 1).Smooth(40).Paint(stone * (1 + .02f * row)));
        }
        AddCrowd(field);
        for (var i = -4; i <= 4; i++)
        {
            var p = Ring(i * .46f, 19.2f, 0);
            // Towers stand at 19.2, behind the last tread, which ends at 18.9. Banners hang half a
            // step further round at 11.3, just before the first wall at 11.4.
            stands.Add(Fortress.Tower(i + 9, .8f, 7.6f, i % 2 == 0 ? Red : Blue, stone, distant: true).At(p.X, p.Z))
                .Add(Market.Banner(i % 2 == 0 ? Blue : Red)
                .At(Ring(i * .46f + .23f, 11.3f, 0).X, Ring(i * .46f + .23f, 11.3f, 0).Z, -(i * .46f + .23f) * 57.3f, .62f, 1.42f));
        }
        stands.Add(Furniture.Door(Hex("8C5638"), stone * .8f, 2, 1.3f).At(0, -8.35f));
        field.Add(Disc(60, 32).Move(0, -.04f, -10).Paint("E2C58E", Look.NoRim));
        field.Extras.Add(Platform());
        var day = Heaven.Dome([(0, "F6F3DA"), (2, "C0E4EC"), (6, "6FBCE2"), (14, "4A9AD2")], (14, 9, 18, "FFFBE4"));
        day.Add(Heaven.Clouds(Vector3.One, Hex("DCEDF2"), (-10, 5f, 6), (12, 4.8f, 6), (-34, 6, 10), (34, 6, 10)));
        field.Hours.Add(new("day", "town", day));
        Grounded(stands.Body, 1.5f, .1f);
        field.Add(stands);
        // No places here, since the platform's bone "s006" carries the teams.
        BattleField.AddAnchors(field, places: false);
        return field;
    }

    /// <summary>
    /// Both teams ride on its bone "s006". It rises among pillars with "pvp_show01" and bounces higher with "pvp_show02"; "pvp1" to
    /// "pvp3" are the rests between.
    /// </summary>
    static Model Platform()
    {
        const int Pillars = 6;
        const float Sunk = 5.5f, Step = .5f;
        // The teams' places are given from here, lying on their backs.
        Vector3 seat = new(0, -7.67f, 3.82f);
        // The order of the bones counts: the floor is bound to number 1 and the pillars to 2 and
        // up.
        var platform = new Model("s006_platform") { Outline = false, Bones = [new("root", null, default), new("s006", "root", seat, new(-90, 0, 0))] };
        var top = BattleField.Floor(Hex("F0DDB4"), Hex("D4B684"), Hex("D2605A"), Hex("E4C690"));
        top.Add(Lathe([(9, -2), (9, -.45f), (9.12f, -.4f), (9.12f, -.06f), (9, -.02f)], 56).Scale(1.05f, 1, .72f).Move(0, 0, -.2f)
            .Paint(Gold * .95f, Look.Metal));
        var pillars = new Mesh();
        for (var i = 0; i < Pillars; i++)
        {
            // Six pillars, evenly spread to both sides of the middle. They are 5.2 high with their
            // flames and start 5.5 down, so at rest they are out of sight.
            var p = Ring((i - (Pillars - 1) / 2f) * .46f, 10.4f, -Sunk);
            platform.Bones.Add(new($"pillar{i + 1}", "root", p));
            var pillar = Lathe([(.5f, 0), (.42f, .3f), (.34f, 3.4f), (.5f, 3.7f), (.5f, 4)], 10).Paint("E4CFA8")
                .Add(Lathe([(.2f, 4), (.46f, 4.3f), (.4f, 4.3f), (.1f, 4.1f)], 10).Paint(Gold, Look.Metal));
            pillars.Add(pillar.Add(SoftLathe([(.3f, 4.2f), (.26f, 4.5f), (.1f, 4.9f), (0, 5.2f)], 8, 7).Paint(Hex("FFB040"), Look.Glow)).Move(p).On(2 + i));
        }
        platform.With("floor", top.On(1)).With("pillars", pillars);

        // Rise counts in steps of half a unit. Each pillar lags .1 behind the one before, and the
        // clamp holds it between hidden and 1.35 times its depth. With .94 the first two reach the
        // limit and the last gets 1.004; with 1.24 all six reach it.
        Pose At(float rise, float pillars)
        {
            var pose = new Pose().Move("s006", 0, rise * Step, 0);
            for (var i = 0; i < Pillars; i++)
                pose.Move($"pillar{i + 1}", 0, Math.Clamp(pillars * 1.6f - i * .1f, 0, 1.35f) * Sunk, 0);
            return pose;
        }
        static float Ease(float t) => t * t * (3 - 2 * t);
        // Every clip ends in the pose where the next begins, so they join without a jump. The
        // bounce in "pvp_show02" is zero at both ends and fades in between: at t = .5 it adds
        // about .42 of a step.
        platform.Clips.AddRange([new("pvp1", 1, _ => At(0, 0)), new("pvp_show01", 3, t => At(Ease(t / 3), Ease(t / 3) * .94f)),
            new("pvp2", 1, _ => At(1, .94f)),
            new("pvp_show02", 3, t => At(1 + Ease(t / 3) + .5f * MathF.Sin(t * MathF.PI) * (1 - t / 3), .94f + .3f * Ease(t / 3))),
                new("pvp3", 1, _ => At(2, 1.24f))]);
        return platform;
    }

    /// <summary>
    /// Angle 0 is the middle of the back, and positive angles go right. Depth is pressed to .74:
    /// radius 11.4 at angle 0 gives z -8.44.
    /// </summary>
    static Vector3 Ring(float angle, float radius, float y) => new(MathF.Sin(angle) * radius, y, -MathF.Cos(angle) * radius * .74f);

    /// <summary>Round heads in five rows; three groups jump in turn.</summary>
    static void AddCrowd(Scenery field)
    {
        var dice = new Random(66);
        Vector3[] coats = [Red, Blue, Teal, Violet, Orange, Green, Gold], skins = [Hex("FFD9B8"), Hex("E3A878"), Hex("A8704C")],
            hairs = [Hex("7A3F2A"), Hex("40364F"), Hex("F3BF5C"), Hex("B5562C")];
        Mesh[] groups = [new(), new(), new()];
        for (var row = 0; row < 5; row++)
            for (var seat = 0; seat < 30 + row * 4; seat++)
            {
                // The divisor is one less than the seats in the row, so the row runs evenly from
                // -2 to 2 radians, inside the ends of the stands; a small random shift breaks the
                // pattern.
                var angle = (seat / (29f + row * 4) - .5f) * 4 + (dice.NextSingle() - .5f) * .05f;
                var at = Ring(angle, 12.2f + row * 1.5f, 1.5f + row * .95f);
                var fan = Lathe([(.3f, 0), (.26f, .3f), (.12f, .56f)], 7, 80).Paint(coats[dice.Next(7)])
                    .Add(Ball(.26f, .24f, .25f, 7, 5).Move(0, .74f, 0).Paint(skins[dice.Next(3)]))
                    .Add(Ball(.28f, .19f, .26f, 8, 4).Move(0, .9f, -.07f).Paint(hairs[dice.Next(4)]))
                    .Add(Plate(.05f, .08f).Move(-.09f, .74f, .25f).Add(Plate(.05f, .08f).Move(.09f, .74f, .25f)).Paint(Ink));
                // All 190 fans are merged into three meshes, so only three things have to move.
                groups[dice.Next(3)].Add(fan.Turn(0, -angle * 57.3f).Move(at));
            }
        // Max cuts off the lower half of the wave, so a group rests on its seats between jumps and
        // doesn't sink into them.
        for (var i = 0; i < groups.Length; i++)
            field.Move($"crowd{i + 1}", groups[i], default, t => new() { Move = new(0, MathF.Max(0, Wave(t + i * .011f, 30, .16f)), 0) });
    }
}
