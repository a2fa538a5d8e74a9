using System.Numerics;

namespace Velmora.Engine;

/// <summary>The light of a scene; the one enabled last counts. Shadows fall round the place of its object.</summary>
public sealed class SceneLight : Component
{
    static readonly List<SceneLight> Shining = [];

    /// <summary>A row of <see cref="Light.Places"/>, such as "town" or "dusk".</summary>
    public string Preset = "town";

    /// <summary>Metres round its object in which things cast shadows.</summary>
    public float ShadowReach = 14;

    /// <summary>Below 1 the scene steps back, for instance behind a skill.</summary>
    public float Brightness = 1;

    /// <summary>Below 1 the light that was enabled before still has the rest: one hour passes into the next.</summary>
    public float Share = 1;

    internal static SceneLight? Current => Shining.Count > 0 ? Shining[^1] : null;

    internal Light Light
    {
        get
        {
            var own = Light.Places.GetValueOrDefault(Preset) ?? Light.Studio;
            var before = Shining.IndexOf(this) - 1;
            return Share >= 1 || before < 0 ? own : Light.Mix(Shining[before].Light, own, Share);
        }
    }

    protected override void Enabled()
    {
        Shining.Add(this);
        if (!Light.Places.ContainsKey(Preset))
            Log.Error($"{Name}: there is no light '{Preset}', only {string.Join(", ", Light.Places.Keys)}.");
    }

    protected override void Disabled() => Shining.Remove(this);
}

/// <summary>Lights what stands near it; the eight nearest to what a camera looks at count.</summary>
public sealed class SceneLamp : Component
{
    internal static readonly List<SceneLamp> Shining = [];

    public Color Color = new(1, .78f, .45f);

    /// <summary>Metres.</summary>
    public float Radius = 4;

    /// <summary>Radius of the soft disc round it, metres; 0 shows none.</summary>
    public float Glow = .5f;

    protected override void Enabled() => Shining.Add(this);
    protected override void Disabled() => Shining.Remove(this);

    internal void SendGlow()
    {
        if (Glow > 0)
            ParticleDrawing.Add(new Flake { Place = Object.Position, Size = Glow, Figure = ParticleFigure.Glow, AddsLight = 1,
                Color = Color.WithAlpha(Color.A * .6f).ToBytes() });
    }

    /// <summary>Writes the lamps that count, none beyond.</summary>
    internal static int Choose(Vector3 near, Span<Vector4> places, Span<Vector4> colors)
    {
        Span<float> distances = stackalloc float[places.Length];
        var count = 0;
        foreach (var lamp in Shining)
        {
            var at = lamp.Object.Position;
            var distance = (at - near).LengthSquared();
            var slot = count;
            while (slot > 0 && distances[slot - 1] > distance)
                slot--;
            if (slot >= places.Length)
                continue;
            count = Math.Min(count + 1, places.Length);
            for (var i = count - 1; i > slot; i--)
                (distances[i], places[i], colors[i]) = (distances[i - 1], places[i - 1], colors[i - 1]);
            distances[slot] = distance;
            places[slot] = new Vector4(at, lamp.Radius);
            colors[slot] = new Vector4(lamp.Color.Rgb * lamp.Color.A, 0);
        }
        places[count..].Fill(new Vector4(0, -1000, 0, 1));
        colors[count..].Clear();
        return count;
    }
}
