/*
 * Builds the battle ground s203, a round stone tower top above a sea of cloud. Build gathers the
 * parapet and the horns in one piece, and puts the floor, the record, the floating balloons, the
 * clouds and the distant towers into the field. Both go to BattleField.Finished in the last step,
 * so whatever is to be part of them must be added before it. Record draws the flat rings on the
 * floor, stacked by tiny steps in height. The clouds come from a random source with a fixed seed,
 * so the order of its draws decides how they lie.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>s203. The top of a tower that is full of echo: horns listen to all sides.</summary>
static class TowerTop
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s203");
        var top = new Piece();
        Vector3 stone = Hex("C9C0D2");
        for (var i = 0; i < 30; i++)
        {
            // Runs from -2.05 to 2.05 radians, about 117 degrees to either side of the far end,
            // which leaves the parapet open towards +z. The first block, for instance, stands near
            // x -9.9, z 3.5. The factor 57.3 below turns radians into degrees.
            var angle = (i / 29f - .5f) * 4.1f;
            top.Add(Box(1.15f, 1.5f, .7f, .06f).Move(0, .5f, 0).Paint(stone * (.95f + .08f * (i * 7 % 3) / 2))
                .Add(Box(.62f, .6f, .7f, .06f).Move(0, 1.5f, 0).Paint(stone * 1.03f))
                .At(MathF.Sin(angle) * 11.2f, -MathF.Cos(angle) * 8 - .2f, -angle * 57.3f));
        }
        foreach (var (x, z, turn, size) in (ReadOnlySpan<(float, float, float, float)>)[(-8.4f, -5, 30, 1.15f), (-3.6f, -7, 12, 1),
            (3.6f, -7, -12, 1), (8.4f, -5, -30, 1.15f)])
        {
            // The profile climbs the outside to the wide mouth and then runs back inside to (.3,
            // 1.5), which makes the bell hollow. Turning comes before moving, so the horn tips
            // about its narrow end and is then lifted onto its post.
            var horn = SoftLathe([(.12f, 0), (.18f, .9f), (.4f, 1.7f), (1.15f, 2.4f), (1.05f, 2.38f), (.3f, 1.5f)], 18, 18).Turn(38)
                .Move(0, 1.7f, -.5f).Paint(Gold, Look.Metal);
            top.Add(horn.Add(Cylinder(.2f, .14f, 1.9f, 9).Move(0, .95f, -.5f).Paint(House.Iron))
                .Add(Box(1, .3f, 1, .05f).Move(0, .15f, -.5f).Paint(stone)).At(x, z, turn, size));
        }
        // Words that were too many have turned to stone, balloons and all.
        foreach (var (x, y, z, turn, lines) in (ReadOnlySpan<(float, float, float, float, int)>)[(-6, 3.3f, -8.8f, 14, 3), (0, 4.1f, -9.6f, 0, 4),
            (6.2f, 3.5f, -8.8f, -14, 2)])
        {
            // The arc stops one twenty-eighth short of a full turn, so that its last point does
            // not fall on its first.
            var balloon = Extrude([.. Shape.Arc(1, 0, MathF.Tau * 27 / 28, 27).Select(p => (p.X * 1.75f, p.Y * .95f))], .3f, .06f)
                .Add(Extrude([(-.5f, -.7f), (.1f, -.8f), (-.5f, -1.6f)], .28f)).Paint(Ivory);
            // The bars are centred on the balloon: three of them lie at .34, 0 and -.34. Odd ones
            // are half a unit shorter, like lines of text.
            for (var i = 0; i < lines; i++)
                balloon.Add(Box(2 - .5f * (i % 2), .1f, .04f).Move(0, (lines - 1) * .17f - i * .34f, .16f).Paint("A79ABA"));
            // The name comes from x cut to a whole number, here words4, words10 and words16.
            // Another balloon with the same whole part would get the same name.
            field.Move($"words{(int)x + 10}", balloon, new(x, y, z),
                t => new() { Move = new(0, Wave(t + x * .07f, 4, .14f), 0), Turn = new(0, 0, Wave(t + x * .03f, 3, 3)) }, new(0, turn, 0));
        }
        // The flat top lies at -.03, just under the record, whose lowest ring is at 0.
        field.Add(Lathe([(10.5f, -9), (11.4f, -.6f), (11.8f, -.3f), (11.8f, -.03f), (0, -.03f)], 48).Scale(1, 1, .74f).Paint(stone * .9f))
            .Add(Record());
        var clouds = new Mesh();
        var dice = new Random(11);
        for (var i = 0; i < 60; i++)
        {
            // Depth goes from -12 to -62. The spread in x widens with it from about 59 to 139, and
            // the clouds rise from about -5.2 to -3.4.
            var (z, size) = (-12 - dice.NextSingle() * 50, 2 + dice.NextSingle() * 2.4f);
            clouds.Add(Ball(size * 1.7f, size * .7f, size, 12, 6).Move((dice.NextSingle() - .5f) * (40 - z * 1.6f), -5.6f - z * .035f, z)
                .Paint(Hex(i % 3 == 0 ? "F4F2FA" : "FFFFFF")));
        }
        field.Move("clouds", clouds.Each(v => v with { Look = Look.NoRim }), default, t => new() { Move = new(Wave(t, 1, 1.5f), 0, 0) });
        // The towers start at -7, below the clouds around them, so their feet do not show.
        foreach (var (x, z, height) in (ReadOnlySpan<(float, float, float)>)[(-15, -34, 11), (17, -38, 12.5f), (30, -46, 10)])
            field.Add(Fortress.Tower((int)height, 1.9f, height, Hex(x > 0 ? "4F7FAE" : "8A5F93"), stone, distant: true).At(x, z, 0, 1, -7));
        field.Hours
            .Add(new("day", "town", Heaven.Dome([(-12, "E8F2F8"), (0, "FBF4E4"), (2, "C4E4F0"), (6, "74BCE4"), (14, "4A94D0")], (-16, 8, 18, "FFFBE4"))));
        return BattleField.Finished(field, top, i => Box(.07f, .16f, .07f, .02f).Move(0, .19f, 0).Add(Ball(.045f, 7, 5).Move(0, .05f, 0)).Turn(76)
            .Move(0, .05f, 0).Paint(i % 2 == 0 ? Gold : Ivory), 2, .12f);
    }

    /// <summary>The tower plays what was said last, again and again: its top is a record.</summary>
    static Mesh Record()
    {
        // Heights keep the layers of the record apart: .008 for the dark disc, .014 for the
        // grooves, then .018 up to .034 towards the middle. Two layers at one height would lie in
        // the same plane.
        var record = BattleField.Hoop(0, 9.4f, 0, Hex("B4A8C6")).Add(BattleField.Hoop(0, 8.9f, .008f, Hex("4C4678")));
        // Fifteen grooves start at radius 3 and every .39 from there. Those with remainder 3 are
        // .15 wide instead of .05, and lighter.
        for (var groove = 0; groove < 15; groove++)
            record.Add(BattleField.Hoop(3 + groove * .39f, 3.05f + groove * .39f + .05f * (groove % 4 == 3 ? 2 : 0), .014f,
                Hex(groove % 4 == 3 ? "8A7FC0" : "6A62A0")));
        // Where the light falls on the grooves.
        foreach (var turn in (ReadOnlySpan<float>)[28, 208])
            for (var (wide, share) = (17f, 0f); wide > 4; wide -= 6, share += .004f)
                record.Add(Grid((u, v) =>
                {
                    // The angle spreads over `wide` degrees about `turn`: 17 about 28 gives 19.5
                    // to 36.5. The loop lays three wedges on one another, 17, 11 and 5 degrees
                    // wide, the narrowest being the lightest and highest.
                    var (x, z) = MathF.SinCos((turn - (u - .5f) * wide) * MathF.PI / 180);
                    return new(x * (2.95f + 5.8f * v) * 1.05f, .011f + share * .5f, z * (2.95f + 5.8f * v) * .74f);
                }, 4, 1).Paint(Hex(wide > 12 ? "5E5890" : wide > 6 ? "716AA6" : "877FBC")).Lying());
        record.Add(BattleField.Hoop(0, 2.75f, .018f, Gold)).Add(BattleField.Hoop(0, 2.6f, .022f, Hex("E8746A")))
            .Add(BattleField.Hoop(0, 1.5f, .026f, Hex("F6C49A")));
        foreach (var (z, wide) in (ReadOnlySpan<(float, float)>)[(-1.42f, 1.5f), (1.3f, 2.1f), (1.56f, 1.3f)])
            record.Add(BattleField.Tile(wide, .12f, .03f, Ivory).Move(0, 0, z));
        return record.Add(Disc(.2f, 14).Move(0, .034f, 0).Paint("4C4678").Lying());
    }
}
