/*
 * Works out the colour of one surface point from sun, shadow, lamps, rim light and mist. Color
 * mixes a shaded and a sunlit version of the albedo in narrow steps, which gives a drawn look,
 * then adds metal, lamps and rim, and Mist comes last so that it covers them all. It changes no
 * state, so Photographer can call it from many threads.
 */
namespace Velmora.Builder.Photo;

/// <summary>The game's light on one point, in display values.</summary>
sealed class Shader(Light light, Vector3 eye, Shadow shadow)
{
    const float Dusk = -.03f;               // what is turned further away from the sun gets none of it

    static readonly Vector3 Ink = new(.165f, .129f, .251f);
    readonly Lamp[] _lamps = [.. light.Lamps];

    public Vector3 Color(Vector3 albedo, Vector3 normal, Vector3 position, Look look)
    {
        var toEye = eye - position;
        var distance = toEye.Length();
        if (look.HasFlag(Look.Glow))
            return Mist(albedo, distance, .5f);
        toEye /= distance;
        var facing = Vector3.Dot(normal, light.Sun);
        var sun = 1f;                       // 0 where another thing keeps it away
        // Faces are lit more evenly and ask for no shadow: facing 0 becomes .34, which is already
        // full light.
        if (look.HasFlag(Look.Face))
            facing = facing * .62f + .34f;
        else if (facing > Dusk)
            sun = shadow.Sun(position, normal);

        var lit = Smooth(Dusk, .10f, facing) * sun;
        var shade = albedo * light.Shade * Vector3.Lerp(light.Under, Vector3.One, Smooth(-.6f, .7f, normal.Y));
        var color = Vector3.Lerp(shade, albedo * light.SunColor, lit) + albedo * light.SunColor * (.1f * Smooth(.60f, .74f, facing) * sun);
        if (look.HasFlag(Look.Metal))
            color = Polish(color, normal, toEye, lit, sun);
        foreach (var lamp in _lamps)
        {
            var to = lamp.Position - position;
            // Comparing squares spares a root for lamps out of reach.
            if (to.LengthSquared() >= lamp.Radius * lamp.Radius)
                continue;
            var far = to.Length();
            // Squared below, so half way to the radius a quarter of the light is left.
            var near = 1 - far / lamp.Radius;
            color += albedo * lamp.Color * (near * near * Smooth(-.25f, .35f, Vector3.Dot(normal, to / far)));
        }
        if (!look.HasFlag(Look.NoRim))
        {
            var rim = Smooth(.62f, .80f, 1 - MathF.Max(0, Vector3.Dot(normal, toEye))) * Smooth(-.25f, .45f, Vector3.Dot(normal, light.RimFrom));
            color = Vector3.Lerp(color, color * .45f + light.Rim * .75f, rim * light.RimStrength);
        }
        return Mist(color, distance, 1);
    }

    /// <summary>The outline beside a colour: its own hue, very dark.</summary>
    public Vector3 Outline(Vector3 albedo, Vector3 position) => Mist(Vector3.Lerp(albedo * .28f, Ink, .45f), (eye - position).Length(), 1);

    Vector3 Polish(Vector3 color, Vector3 normal, Vector3 toEye, float lit, float sun)
    {
        // Height of the mirrored view direction: the bands below stand for ground, horizon and sky
        // in the metal.
        var up = 2 * Vector3.Dot(normal, toEye) * normal.Y - toEye.Y;
        color *= float.Lerp(.80f, 1.04f, Smooth(-.55f, .55f, up));
        color *= 1 - .16f * Smooth(.02f, -.12f, up) * Smooth(-.55f, -.30f, up);
        color += new Vector3(.15f * Smooth(.10f, .16f, up) * Smooth(.50f, .42f, up) * float.Lerp(.35f, 1, lit));
        return color + light.SunColor * (.3f * Smooth(.90f, .94f, Vector3.Dot(Vector3.Normalize(toEye + light.Sun), normal)) * sun);
    }

    Vector3 Mist(Vector3 color, float distance, float share) =>
        Vector3.Lerp(color, light.Fog, Math.Clamp((distance - light.FogFrom) / (light.FogTo - light.FogFrom), 0, 1) * light.FogStrength * share);

    static float Smooth(float from, float to, float x)
    {
        // With from above to the step falls instead of rising: Smooth(.50, .42, .46) is .5, and
        // smaller x gives more. Polish builds its bands from such pairs.
        var t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
