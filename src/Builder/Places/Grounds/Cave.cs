/*
 * Builds the cave s171 with seeded dice, so rocks and stones come out alike in each run as long as
 * the order of the draws is kept. Build gathers rocks, crystals and buckets in the cave piece,
 * which BattleField.Finished shades and adds at the end, while drops, rings, pools and floor go
 * directly into the field. AddTap fills both, so it has to run before Finished. Shallows has dice
 * of its own, so a new draw in Build does not move its stones.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>s171. A cave that drips; the buckets are a promise.</summary>
static class Cave
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s171");
        var cave = new Piece();
        var dice = new Random(17);
        Vector3 rock = Hex("8A98CC");
        for (var i = 0; i < 26; i++)
        {
            // Runs from -2 to 2 radians, about 115 degrees to either side of the back, so the wall
            // comes round past the sides and stays open to the camera. 25f keeps the division from
            // being one of whole numbers.
            var angle = (i / 25f - .5f) * 4;
            var (far, high) = (12 + 3.5f * dice.NextSingle(), 4 + 5 * dice.NextSingle());
            cave.Add(Greenery.Clump(dice, 2.4f + dice.NextSingle(), 1, 1, high / 3).Paint(rock * (.8f + .25f * dice.NextSingle()))
                .At(MathF.Sin(angle) * far, -MathF.Cos(angle) * far * .85f));
        }
        for (var i = 0; i < 30; i++)
        {
            var (x, z, length) = ((dice.NextSingle() - .5f) * 26, -6 - dice.NextSingle() * 9, 1 + 2.4f * dice.NextSingle());
            // The profile goes from the tip upwards. Raised by 5.6 + .3 of its length, the tip
            // ends at 5.6 - .7 of it: 4.9 for a length of 1, 3.2 for 3.4, so longer ones hang
            // lower.
            cave.Add(Lathe([(0, -length), (.14f, -length * .55f), (.42f, 0), (.5f, 1)], 7, 20).Paint(rock * (.85f + .2f * dice.NextSingle()))
                .At(x, z, 0, 1, 5.6f + length * .3f));
            // Every third cone may get a partner on the ground, but not near the middle, where it
            // would stand behind the fighters.
            if (i % 3 == 0 && MathF.Abs(x) > 3)
                cave.Add(Lathe([(.6f, 0), (.32f, length * .5f), (0, length)], 7, 20).Paint(rock).At(x * .8f, z * .9f));
        }
        foreach (var (x, z, size, color) in (ReadOnlySpan<(float, float, float, Vector3)>)[(-7.4f, -5.2f, 1.6f, Magic.Cyan),
            (-6.7f, -5.6f, 1, Magic.Rosy), (7.2f, -5.6f, 1.8f, Magic.Cyan), (8.1f, -4.9f, 1.1f, Magic.Cyan), (-2.8f, -8, 1.2f, Magic.Rosy),
            (3.4f, -8.4f, 1.4f, Magic.Cyan)])
            cave.Add(Magic.Crystal(.36f, 1.7f, color).Turn(0, x * 20, x > 0 ? -12 : 12).At(x, z, 0, size, .5f * size));
        // Glow is chosen by height within the mushroom, so this must come before At, which sizes
        // and places it; afterwards .45 would cut a large one at another point.
        foreach (var (x, z, size, cap) in (ReadOnlySpan<(float, float, float, string)>)[(-9.9f, -3.4f, 1.6f, "8FE8D8"), (-9.2f, -3.9f, 1, "C8A0F0"),
            (9.9f, -3.6f, 1.7f, "8FE8D8"), (5.9f, -7, 1.2f, "C8A0F0"), (-5.4f, -7.2f, 1.3f, "8FE8D8")])
            cave.Add(Wilds.Mushroom(Hex(cap)).Each(v => v with { Look = v.Position.Y > .45f ? Look.Glow : Look.Plain }).At(x, z, 0, size));
        AddTap(field, cave);
        foreach (var (i, x, z) in new[] { (1, -9.3f, -1.8f), (2, 9.4f, -1.6f), (3, -4.4f, -6.4f), (4, 4.9f, -6.6f) })
        {
            // The profile climbs the outside, crosses the rim and goes down inside to .4, where
            // the water lies. The water's radius of .32 is a little more than the wall's .3 there,
            // which leaves no gap.
            cave.Add(Lathe([(.28f, 0), (.38f, .5f), (.34f, .5f), (.3f, .4f)], 12).Paint(Steel, Look.Metal)
                .Add(Disc(.32f, 12).Move(0, .4f, 0).Paint("8FD8EE")).At(x, z));
            field.Move($"drop{i}", SoftLathe([(0, -.1f), (.08f, 0), (.03f, .12f), (0, .2f)], 8, 6).Paint(Hex("BFF0FF"), Look.Glow), new(x, 6.2f, z), loop =>
            {
                // Twelve rounds to a loop, with i * .27 keeping the buckets out of step. Until t =
                // .3 the drop hangs and grows to full size; then it falls with the square of time:
                // 1.45 at t = .65, and 5.8 at the end, from 6.2 down to the water at .4. Without
                // Max, the square would turn the waiting time into a fall of 1.07 at t = 0.
                var t = (loop * 12 + i * .27f) % 1;
                return new() { Move = new(0, -5.8f * MathF.Pow(MathF.Max(0, t - .3f) / .7f, 2), 0), Scale = MathF.Min(1, .1f + t * 3) };
            });
        }
        foreach (var (x, z, wide) in (ReadOnlySpan<(float, float, float)>)[(-12, 1, 3.4f), (12.6f, .6f, 3), (0, -8, 3.4f)])
            field.Add(Disc(wide, 24).Scale(1, 1, .5f).Move(x, -.01f, z).Paint("6CC4DC", Look.NoRim))
                .Add(Disc(wide * .8f, 24).Scale(1, 1, .5f).Move(x, 0, z).Paint("8FDCEA", Look.NoRim));
        field.Add(Disc(60, 32).Move(0, -.04f, -10).Paint("6A7AB0", Look.NoRim))
            .Add(Shallows());
        field.Haze.Add(Heaven.Shaft(3.4f, 12, 14, Hex("BFE8FF"), .4f).Move(-1.6f, 5, -6.4f))
            .Add(Heaven.Shaft(2, 12, 14, Hex("BFE8FF"), .3f).Move(2.4f, 5, -7.4f));
        BattleField.AddLamps(field, new(-7.2f, 1.4f, -4.8f), new(7.4f, 1.5f, -5), new(3.4f, 1.2f, -7.8f));
        field.Hours.Add(new("deep", "cave", Heaven.Dome([(0, "3C5490"), (12, "2A3A70"), (40, "1F2A58")])) { Shine = [Magic.Cyan * .7f] });
        return BattleField.Finished(field, cave, i => Ball(.1f, .06f, .08f, 7, 5).Move(0, .04f, 0).Paint(Hex(i % 2 == 0 ? "C4CCEA" : "8FA0D4")), 5, .25f);
    }

    /// <summary>What all those buckets are for: somebody was going to see to it.</summary>
    static void AddTap(Scenery field, Piece cave)
    {
        const float X = .9f, Z = -7.2f;
        var tap = Tube([new(-4.4f, .9f, -4), new(-3.2f, 1, -1.4f), new(-1.4f, 1, 0), new(-.3f, .9f, 0), new(0, .5f, 0), new(0, -.1f, 0)], .42f, null, 20, 12)
            .Move(0, 3, 0).Paint(Gold, Look.Metal);
        // These heights already include the 3 by which the pipe was raised: the last collar, at
        // 2.95, sits round the mouth at -.1 + 3 = 2.9.
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-2.5f, 4, 90), (-.75f, 3.98f, 90), (0, 2.95f, 0)])
            tap.Add(Cylinder(.56f, .56f, .22f, 14).Turn(0, 0, turn).Move(x, y, 0).Paint("C8863A", Look.Metal));
        tap.Add(Cylinder(.12f, .12f, .8f, 8).Move(-1.6f, 4.6f, 0).Paint(Steel, Look.Metal));
        var wheel = Ring(.62f, .1f, 18, 6).Add(Cylinder(.06f, .06f, 1.2f, 6).Turn(0, 0, 90)).Add(Cylinder(.06f, .06f, 1.2f, 6).Turn(90)).Paint(Red);
        cave.Add(tap.Add(wheel.Turn(24).Move(-1.6f, 5, 0)).At(X, Z));
        cave.Add(Lathe([(.9f, 0), (1.25f, 1.3f), (1.12f, 1.3f), (1.08f, 1.16f)], 18).Paint(Steel, Look.Metal)
            .Add(Disc(1.1f, 18).Move(0, 1.18f, 0).Paint("9FE4F4")).At(X, Z));
        // Reaches from 1.05 to 2.95, so both ends are hidden: the upper one in the mouth, the
        // lower one under the water at 1.18.
        field.Add(Cylinder(.34f, .22f, 1.9f, 10).Move(X, 2, Z).Paint("D4F6FF", Look.Glow | Look.NoRim));
        for (var i = 0; i < 3; i++)
        {
            // Kept in a variable of its own for each ring: the function below runs later, and
            // would find i at 3 in all of them. The thirds spread the rings, with scales of 1.2,
            // 1.6 and 2 when the loop begins.
            var start = i / 3f;
            field.Move($"ring{i + 1}", Ring(1, .02f, 24, 4).Paint(Hex("C8F0F8"), Look.Glow | Look.NoRim), new(X, .05f, Z),
                loop => new() { Scale = 1.2f + 1.2f * ((loop * 12 + start) % 1) });
        }
    }

    /// <summary>The repairs have been under water for a while: flat stones, and rings where it drips.</summary>
    static Mesh Shallows()
    {
        var dice = new Random(71);
        var floor = BattleField.Hoop(0, 9.4f, 0, Hex("5CB4D0"), rough: .02f).Add(BattleField.Hoop(0, 8.7f, .004f, Hex("74C8DE"), rough: .03f));
        for (var row = -4; row <= 4; row++)
            for (var column = -6; column <= 6; column++)
            {
                var (x, z) = ((column + (row & 1) * .5f) * 1.62f + .2f * dice.NextSingle(), row * 1.42f + .2f * dice.NextSingle());
                if (x * x / 1.1f + z * z / .55f > 72)
                    continue;
                var (size, start) = (.74f + .14f * dice.NextSingle(), dice.NextSingle());
                // ToArray fixes the outline. It is used three times below, and without it each use
                // would throw the dice again and give layers that do not match.
                var edge = Enumerable.Range(0, 9).Select(i => (MathF.SinCos((i + start) / 9 * MathF.Tau), size * (.88f + .2f * dice.NextSingle())))
                    .Select(p => (X: p.Item1.Sin * p.Item2 * 1.08f, Z: p.Item1.Cos * p.Item2 * .9f)).ToArray();
                var color = Hex("B4BEE0") * (.92f + .12f * dice.NextSingle());
                // Three flat layers pass for one thick stone: a wider rim shifted to the front,
                // the darker side, and a smaller top shifted back, so that the side shows towards
                // the camera.
                floor.Add(BattleField.Flat(.008f, Hex("4A9CC0"), [.. edge.Select(p => (p.X * 1.1f, p.Z * 1.1f + .04f))]).Move(x, 0, z))
                    .Add(BattleField.Flat(.022f, color * .84f, edge).Move(x, 0, z))
                    .Add(BattleField.Flat(.028f, color, [.. edge.Select(p => (p.X * .9f, p.Z * .88f - .03f))]).Move(x, 0, z));
            }
        // Not made with Hoop, which stretches its rings to the shape of the floor; these stay
        // round.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-6.2f, 3.4f), (6.4f, 3.1f), (.7f, -4.3f), (-7.4f, -1.6f), (2.3f, 4.4f)])
            foreach (var radius in (ReadOnlySpan<float>)[.2f, .44f, .72f])
                floor.Add(Grid((u, v) => new(-MathF.Sin(u * MathF.Tau) * (radius + .05f * v), 0, MathF.Cos(u * MathF.Tau) * (radius + .05f * v)), 20, 1)
                    .Move(x, .032f, z).Paint("C8F0F8").Lying());
        return floor;
    }
}
