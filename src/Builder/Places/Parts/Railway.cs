/*
 * Builds the tramway's viaduct and train, a footbridge, an airship and a palm as single painted
 * meshes, each from its own measures and without random numbers, so equal arguments give equal
 * shapes. Curved things follow a small local function, and whatever is fixed to them asks the same
 * function: planks, rails and posts of the bridge use High, trunk and crown of the palm use At.
 * AddWheels serves the engine and its cars.
 */
using static Velmora.Builder.Places.Parts.Gears;

namespace Velmora.Builder.Places.Parts;

/// <summary>The tramway on its arches, the bridge below it and the airship above.</summary>
static class Railway
{
    /// <summary>Arches along x under rails, which lie .3 m above the given height.</summary>
    public static Mesh Viaduct(int arches, float height)
    {
        // Radius leaves .55 beside each opening, so pillars between two arches are 1.1 wide.
        const float Span = 5.4f, Width = 2.6f, Radius = Span / 2 - .55f;
        // half is the distance from the middle to either end, spring the height where the arches
        // begin to curve. Their crowns come out at .75 below the given height.
        var (half, spring) = (arches * Span / 2, height - .75f - Radius);
        // One outline without holes: up the right side, along the top, down the left, and back
        // along the bottom, where each arch is a notch. The arches must be added from left to
        // right to close it without crossing. With 3 arches half is 8.1 and their centres are
        // -5.4, 0 and 5.4.
        var outline = new List<(float, float)> { (half, -2.4f), (half, height), (-half, height), (-half, -2.4f) };
        for (var i = 0; i < arches; i++)
        {
            var x = (i + .5f) * Span - half;
            outline.Add((x - Radius, -2.4f));
            outline.AddRange(Shape.Arc(Radius, MathF.PI, 0, 10).Select(p => (p.X + x, p.Y + spring)));
            outline.Add((x + Radius, -2.4f));
        }
        var bridge = Extrude([.. outline], Width).Paint(Works.Brick[2]);
        for (var i = 0; i < arches; i++)
        {
            var x = (i + .5f) * Span - half;
            // The outer arc runs one way and the inner one back, which closes them into a curved
            // band.
            bridge.Add(Cut([.. Shape.Arc(Radius + .36f, 0, MathF.PI, 12), .. Shape.Arc(Radius - .06f, MathF.PI, 0, 12)])
                .Move(x, spring, Width / 2 + .1f).Paint(Cream));
            // The keystone sits on the crown of this arch, the second box on the pillar to its
            // left, so neighbouring arches do not both draw the same one. The wheel below goes to
            // that pillar too.
            bridge.Add(Box(.5f, .62f, Width + .4f, .05f).Move(x, spring + Radius + .22f, 0)
                .Add(Box(1.5f, .34f, Width + .4f, .05f).Move(x - Span / 2, spring - .1f, 0)).Paint(Cream));
            bridge.Add(Wheel(.36f, 8, .06f, bore: .12f).Move(x - Span / 2, height - .95f, Width / 2 + .1f).Paint(Brass, Look.Metal));
        }
        bridge.Add(Box(half * 2, .3f, Width + .5f, .05f).Move(0, height + .02f, 0).Paint(Cream));
        foreach (var z in (ReadOnlySpan<float>)[-Width / 2 - .08f, Width / 2 + .08f])
        {
            bridge.Add(Box(half * 2, .08f, .08f).Move(0, height + .8f, z).Add(Box(half * 2, .05f, .05f).Move(0, height + .46f, z)).Paint(Iron));
            // Three posts to a span and one more for the end, 1.8 m apart.
            for (var i = 0; i <= arches * 3; i++)
                bridge.Add(Box(.08f, .66f, .08f).Move(i * Span / 3 - half, height + .48f, z).Paint(Iron));
        }
        return bridge;
    }

    /// <summary>A toy engine with two cars, running towards +x on y = 0.</summary>
    public static Mesh Train()
    {
        // Windows and wheels are placed on the +z side only, which is the side to turn to the
        // viewer.
        var train = Box(3.1f, .22f, 1.2f, .05f).Move(0, .55f, 0).Paint(DarkIron);
        train.Add(Cylinder(.56f, .56f, 1.9f, 18).Turn(0, 0, 90).Move(.42f, 1.15f, 0).Paint(Red, Look.Metal))
            .Add(Ball(.3f, .5f, .5f, 14, 8).Move(1.36f, 1.15f, 0).Paint(Brass, Look.Metal));
        foreach (var x in (ReadOnlySpan<float>)[-.25f, .45f, 1.15f])
            train.Add(Ring(.57f, .045f, 18, 4).Turn(0, 0, 90).Move(x, 1.15f, 0).Paint(Brass, Look.Metal));
        train.Add(Box(1.05f, 1.5f, 1.24f, .08f).Move(-1, 1.35f, 0).Paint(Red)).Add(Box(1.35f, .14f, 1.5f, .05f).Move(-1, 2.14f, 0).Paint(Iron));
        train.Add(Plate(.56f, .56f).Move(-1, 1.62f, .63f).Paint("FFE7A8", Look.Glow));
        train.Add(Lathe([(.16f, 0), (.14f, .55f), (.3f, .8f), (.3f, .92f), (.2f, .92f)], 12).Move(.95f, 1.62f, 0)
            .Add(Ball(.2f, .24f, .2f, 10, 6).Move(.25f, 1.74f, 0)).Paint(Brass, Look.Metal));
        train.Add(Extrude([(0, 0), (.5f, 0), (.12f, .5f), (0, .5f)], 1.1f).Move(1.5f, .12f, 0).Paint(Iron));
        AddWheels(train, .42f, -1);
        AddWheels(train, .36f, -.05f, .85f);
        for (var car = 1; car <= 2; car++)
        {
            // The cars follow 2.75 m apart, at -3.75 and -6.5. With floors 2.3 long this leaves
            // .45 between them, bridged by the small box in front of the second.
            var x = -1 - car * 2.75f;
            train.Add(Box(2.3f, .18f, 1.1f).Move(x, .5f, 0).Add(Box(.6f, .1f, .1f).Move(x + 1.35f, .5f, 0)).Paint(DarkIron));
            train.Add(Box(2.2f, 1.15f, 1.2f, .08f).Move(x, 1.15f, 0).Paint(car == 1 ? DarkVerdigris : Hex("E2A04A")));
            for (var window = -1; window <= 1; window++)
                train.Add(Plate(.44f, .48f).Move(x + window * .66f, 1.28f, .61f).Paint("FFE7A8", Look.Glow));
            // Half a circle pressed to .42 of its height, extruded along z and then turned to lie
            // along the car.
            train.Add(Extrude([.. Shape.Arc(.72f, 0, MathF.PI, 8).Select(p => (p.X, p.Y * .42f))], 2.4f).Turn(0, 90).Move(x, 1.7f, 0).Paint(Cream));
            AddWheels(train, .3f, x - .66f, x + .66f);
        }
        return train;
    }

    /// <summary>
    /// The radius is also the height of the axle, so wheels of any size touch y = 0.
    /// </summary>
    static void AddWheels(Mesh train, float radius, params ReadOnlySpan<float> places)
    {
        foreach (var x in places)
            train.Add(Wheel(radius, 10, .08f, radius * .1f, spokes: 4).Move(x, radius, .62f).Paint(Brass, Look.Metal));
    }

    /// <summary>A humped bridge of planks along z.</summary>
    public static Mesh Footbridge(float length, float width)
    {
        const int Planks = 14;
        // Height of the walkway at t from 0 to 1: 0 at both ends, .55 in the middle, whatever the
        // length.
        float High(float t) => .55f * MathF.Sin(MathF.PI * t);
        var bridge = new Mesh();
        for (var i = 0; i < Planks; i++)
        {
            var t = (i + .5f) / Planks;
            // Slope of High in degrees, with t stretched over the length, so that planks lie along
            // the curve. At a length of 6 the first plank tilts by about 16 degrees, and the far
            // half tilts the other way.
            var slope = MathF.Atan2(MathF.PI * .55f * MathF.Cos(MathF.PI * t), length) * 180 / MathF.PI;
            bridge.Add(Box(width, .16f, length / Planks * .97f, .02f).Turn(-slope).Move(0, High(t) - .04f, (t - .5f) * length)
                .Paint(i % 2 == 0 ? "C69064" : "B98359"));
        }
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3[] Rail(float lift) => [.. Enumerable.Range(0, 7).Select(i => new Vector3(side * width / 2, High(i / 6f) + lift, (i / 6f - .5f) * length))];
            bridge.Add(Tube(Rail(.78f), .065f, null, 10, 6).Paint(Brass, Look.Metal)).Add(Tube(Rail(-.14f), .12f, null, 10, 6).Paint(Iron, Look.Metal));
            for (var i = 0; i <= 4; i++)
            {
                // The posts reach from .11 below the curve to .79 above it, just enough to meet
                // the handrail at .78.
                bridge.Add(Cylinder(.05f, .05f, .9f, 6).Move(side * width / 2, High(i / 4f) + .34f, (i / 4f - .5f) * length).Paint(Iron));
                // True for the first and last post only, which carry a ball.
                if (i % 4 == 0)
                    bridge.Add(Ball(.14f, 10, 6).Move(side * width / 2, High(i / 4f) + .9f, (i / 4f - .5f) * length).Paint(Brass, Look.Metal));
            }
        }
        return bridge;
    }

    /// <summary>A striped balloon with a cabin, flying towards +x.</summary>
    public static Mesh Airship()
    {
        var ship = new Mesh();
        for (var i = 0; i < 12; i++)
        {
            // A copy for the lambda: i is shared by the whole loop, while this belongs to one
            // round.
            var stripe = i;
            ship.Add(Grid((u, v) =>
            {
                var (y, z) = MathF.SinCos((stripe + u) / 12 * MathF.Tau);
                var x = 1 - v * 2;
                // Radius of the hull along x, from 1 at the nose to -1 at the tail. The factor
                // with .1 makes the front fuller: about .94 at .5 against .85 at -.5. Max keeps a
                // rounding error below 0 from turning the power into NaN.
                var wide = MathF.Pow(MathF.Max(0, 1 - x * x), .55f) * (1 + .1f * x) * 1.05f;
                return new(x * 2.6f, y * wide, z * wide);
            }, 2, 12).Smooth(80).Paint(i % 2 == 0 ? Ivory : Hex("E07A4E")));
        }
        ship.Add(Box(1.5f, .42f, .6f, .12f).Move(.1f, -1.45f, 0).Paint("A8653F")).Add(Box(1.6f, .06f, .66f).Move(.1f, -1.26f, 0).Paint(Brass, Look.Metal));
        foreach (var x in (ReadOnlySpan<float>)[-.5f, .7f])
            ship.Add(Cylinder(.03f, .03f, .6f, 5).Move(x, -1.1f, 0).Paint(DarkIron));
        // Moved out to the tail first and then turned about the long axis, which spreads the four
        // fins round the hull.
        for (var i = 0; i < 4; i++)
            ship.Add(Extrude([(0, 0), (-.75f, 0), (-1.1f, .6f), (-.9f, .62f)], .05f).Move(-1.75f, .35f, 0).Turn(i * 90).Paint("E07A4E"));
        return ship;
    }

    /// <summary>A bent trunk in rings under a star of folded leaves.</summary>
    public static Mesh Palm(float height, float bend)
    {
        var palm = new Mesh();
        // The middle of the trunk: it starts upright and leans more the higher it gets, reaching
        // bend at the top.
        Vector3 At(float t) => new(bend * t * t, height * t, 0);
        for (var i = 0; i < 9; i++)
        {
            var t = (i + .5f) / 9;
            // Each ring is wider at its top than at its foot and 4% too long, so the trunk looks
            // notched but has no gaps. The tilt is the slope of At taken as an angle: for height
            // 4, bend 1 and t = .5 about 14 degrees.
            palm.Add(Cylinder(.15f - .06f * t, .2f - .07f * t, height / 9 * 1.04f, 8).Turn(0, 0, -bend * 2 * t / height * 57).Move(At(t))
                .Paint(i % 2 == 0 ? "A87850" : "B98A5C"));
        }
        var crown = At(1);
        for (var i = 0; i < 9; i++)
        {
            // Even leaves are shorter and lifted by .28, odd ones longer and lower, so that
            // neighbours overlap less.
            float length = 1.55f + .25f * (i % 2), lift = i % 2 == 0 ? .28f : 0;
            var (x, z) = MathF.SinCos(i / 9f * MathF.Tau + .2f);
            // Points of a leaf seen from the crown: far is a share of its length, y the height.
            // The path rises, then falls to below the crown at its tip.
            Vector3 Leaf(float far, float y) => crown + new Vector3(x * length * far, y + lift, z * length * far);
            palm.Add(Lock([crown, Leaf(.45f, .42f), Leaf(.85f, .16f), Leaf(1.08f, -.5f)], .3f, .05f, t =>
                MathF.Sin(MathF.PI * MathF.Min(.999f, t * .86f + .12f)), new(0, 1, .01f)).Paint(i % 2 == 0 ? "66B583" : "4FA077"));
        }
        // Steps of 2.1 radians are close to a third of a circle, so the three balls spread evenly
        // under the crown.
        for (var i = 0; i < 3; i++)
            palm.Add(Ball(.13f, 8, 5).Move(crown + new Vector3(MathF.Sin(i * 2.1f) * .2f, -.16f, MathF.Cos(i * 2.1f) * .2f)).Paint("D98A3F"));
        return palm;
    }
}
