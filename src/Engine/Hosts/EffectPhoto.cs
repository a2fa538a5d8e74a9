using System.Numerics;

namespace Velmora.Engine;

/// <summary>Photographs effects at several moments of their life, a row for each, so that their maker sees them move.</summary>
public sealed class EffectPhoto : Photo
{
    public required IReadOnlyList<string> Effects { get; init; }
    /// <summary>Seconds after the beginning, in rising order.</summary>
    public IReadOnlyList<float> Moments { get; init; } = [.04f, .1f, .18f, .3f, .5f, .8f, 1.2f];
    /// <summary>How wide the space is that one of them gets: 3 suits what happens to a knight, several hundred what belongs to a screen.</summary>
    public float Room { get; init; } = Cell;
    /// <summary>Who stands in the middle: a model with its bundle, as "npc/baker#baker".</summary>
    public string? Figure { get; init; }

    const float Cell = 3;               // metres in the picture
    const float Slow = .25f;             // so that even a long frame is a short step

    double? _start;

    private protected override bool IsReady() => GameTime.SinceStart - (_start ??= GameTime.SinceStart) >= Moments[^1];

    private protected override void Build()
    {
        GameTime.Scale = Slow;
        var figure = Figure is null ? null : Read($"<ModelRenderer model=\"{Figure}\"/>", "figure");
        for (var row = 0; row < Effects.Count; row++)
        {
            var effect = Read(File.ReadAllText(Effects[row]), Effects[row]);
            for (var column = 0; column < Moments.Count; column++)
            {
                var place = new SceneObject("place") { LocalPosition =
                    new((column - (Moments.Count - 1) / 2f) * Cell, ((Effects.Count - 1) / 2f - row) * Cell * .8f, 0), LocalScale = new(Cell / Room) };
                figure?.Copy(place, active: true);
                var copy = effect.Copy(place, active: false);
                foreach (var system in copy.AllBelow<ParticleSystem>())
                {
                    system.Delay += Moments[^1] - Moments[column];
                    system.PlaysByItself = true;
                }
                copy.SetActive(true);
            }
        }
        new SceneObject("light").Add<SceneLight>().ShadowReach = Cell;
        const float lens = 24;
        var wide = MathF.Max(Moments.Count * Cell * Height / Width, (Effects.Count * .8f + .1f) * Cell);
        var camera = new SceneObject("camera").Add<Camera>();
        camera.FieldOfView = lens;
        camera.Background = Color.Parse("5A6A98");
        var middle = new Vector3(0, Cell * .3f, 0);
        camera.Object.LocalPosition = middle + Vector3.Normalize(new(0, .3f, 1)) * (wide / 2 / MathF.Tan(lens * MathF.PI / 360));
        camera.Object.LookAt(middle);
    }
}
