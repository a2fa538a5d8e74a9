namespace Velmora.Builder.Places.Parts;

/// <summary>The sky round a place, in its own colours whatever the light: a dome, the sun's shine, stars, clouds.</summary>
static class Heaven
{
    const float Far = 170;

    /// <param name="stops">Degrees above the horizon and the colour there, from below upwards.</param>
    /// <param name="shine">Where the sun glows, as degrees to the right of straight ahead (-z) and up, its width, and its colour.</param>
    public static Mesh Dome(ReadOnlySpan<(float Degrees, string Color)> stops, (float Right, float Up, float Width, string Color)? shine = null)
    {
        var colors = stops.ToArray().Select(s => (s.Degrees, Color: Hex(s.Color))).ToArray();
        float[] heights = [-90, -30, -12, -4, 0, 2, 4, 6, 8, 10, 12, 15, 18, 22, 27, 35, 50, 90];
        const int Around = 60;
        var dome = Grid((u, v) => Direction(u * 360, heights[(int)MathF.Round(v * (heights.Length - 1))]) * Far, Around, heights.Length - 1);
        return dome.Each(p =>
        {
            var up = MathF.Asin(p.Position.Y / Far) * 180 / MathF.PI;
            p.Color = At(colors, up);
            if (shine is { } sun)
            {
                var apart = MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(p.Position), Direction(sun.Right, sun.Up)), -1, 1)) * 180 / MathF.PI;
                p.Color = Vector3.Lerp(p.Color, Hex(sun.Color), .9f * MathF.Pow(Math.Clamp(1 - apart / sun.Width, 0, 1), 1.8f));
            }
            return p with { Normal = -Vector3.Normalize(p.Position) };
        });
    }

    /// <summary>Four in five are points, the others twinkle in four directions.</summary>
    public static Mesh Stars(int count)
    {
        var dice = new Random(12);
        var stars = new Mesh();
        for (var i = 0; i < count; i++)
        {
            var size = .3f + .4f * dice.NextSingle();
            var star = i % 6 == 0 ? Cut(Shape.Star(size * 2.4f, 4, .22f)) : Cut(Shape.Diamond(size, size));
            stars.Add(Hang(star.Paint(Hex("FFF6E2") * (.6f + .4f * dice.NextSingle())), dice.Next(-75, 75) + dice.NextSingle(),
                5 + 30 * MathF.Pow(dice.NextSingle(), 1.2f), Far * .97f));
        }
        return stars;
    }

    /// <summary>A heap of round puffs on a flat foot.</summary>
    /// <param name="size">Metres of half its width, 150 m away.</param>
    public static Mesh Cloud(int seed, float right, float up, float size, Vector3 light, Vector3 shade)
    {
        var dice = new Random(seed);
        var count = 5 + dice.Next(3);
        var puffs = Enumerable.Range(0, count).Select(i => i / (count - 1f))
            .Select(t => (X: (t - .5f) * 2.1f, Y: MathF.Sin(t * MathF.PI) * .42f * (.7f + dice.NextSingle() * .6f),
            Radius: .3f + .3f * MathF.Sin(t * MathF.PI))).ToArray();
        var cloud = new Mesh();
        foreach (var (layer, color) in (ReadOnlySpan<(int, Vector3)>)[(0, shade), (1, light)])
            foreach (var (x, y, radius) in puffs)
            {
                var rim = Shape.Arc(radius, 0, MathF.Tau, 18).Take(18)
                    .Select(p => (p.X + x - layer * .06f, MathF.Max(p.Y + y + layer * .1f, -.12f + layer * .12f)));
                cloud.Add(Cut([.. rim]).Move(0, 0, layer * .02f).Paint(color));
            }
        return Hang(cloud.Scale(size), right, up, Far * .9f);
    }

    /// <param name="clouds">Each as for <see cref="Cloud"/>.</param>
    public static Mesh Clouds(Vector3 light, Vector3 shade, params ReadOnlySpan<(float Right, float Up, float Size)> clouds)
    {
        var all = new Mesh();
        for (var i = 0; i < clouds.Length; i++)
            all.Add(Cloud(i + 1, clouds[i].Right, clouds[i].Up, clouds[i].Size, light, shade));
        return all;
    }

    /// <summary>Light that falls through leaves or a window, brightest above and in its middle; it leans to the right by degrees.</summary>
    public static Mesh Shaft(float width, float length, float lean, Vector3 color, float strength)
    {
        const int Across = 8, Down = 6;
        var shaft = Grid((u, v) => new((u - .5f) * width * (1.25f - .5f * v), (v - .5f) * length, 0), Across, Down).Smooth(180);
        return shaft.Each(v =>
        {
            var (side, high) = (MathF.Abs(v.Position.X) / width * 2, v.Position.Y / length + .5f);
            return v with { Color = color, Look = Look.Glow | Look.NoRim,
                Clear = 1 - strength * Math.Clamp(high * 1.9f, 0, 1) * MathF.Pow(MathF.Max(0, 1 - side), .8f) };
        }).Turn(0, 0, lean);
    }

    /// <summary>Turns a flat thing to the viewer in the middle of the place.</summary>
    public static Mesh Hang(Mesh flat, float right, float up, float distance) =>
        flat.Transform(Matrix4x4.CreateTranslation(0, 0,
            -distance) * Matrix4x4.CreateRotationX(up * MathF.PI / 180) * Matrix4x4.CreateRotationY(-right * MathF.PI / 180));

    static Vector3 Direction(float right, float up)
    {
        var (side, ahead) = MathF.SinCos(right * MathF.PI / 180);
        var (high, flat) = MathF.SinCos(up * MathF.PI / 180);
        return new(side * flat, high, -ahead * flat);
    }

    static Vector3 At((float Degrees, Vector3 Color)[] stops, float up)
    {
        for (var i = 1; i < stops.Length; i++)
            if (up < stops[i].Degrees)
                return Vector3.Lerp(stops[i - 1].Color, stops[i].Color,
                    Math.Clamp((up - stops[i - 1].Degrees) / (stops[i].Degrees - stops[i - 1].Degrees), 0, 1));
        return stops[^1].Color;
    }
}
