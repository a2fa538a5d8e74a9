using System.Numerics;

namespace Velmora.Engine;

/// <summary>Photographs a model file with the game's own shader, so that its maker sees what the player will.</summary>
public sealed class ModelPhoto : Photo
{
    public required string Model { get; init; }

    /// <summary>From which side to look; the model fills the picture.</summary>
    public Vector3 From { get; init; } = new(.5f, .3f, 1);
    /// <summary>Where the camera stands instead, and what it looks at.</summary>
    public Vector3? Eye { get; init; }
    public Vector3 At { get; init; }
    public float FieldOfView { get; init; } = 34;
    public string Light { get; init; } = "town";

    int _frames;

    private protected override bool IsReady() => ++_frames >= 3;

    private protected override void Build()
    {
        var model = ModelReader.Read(Path.GetFileNameWithoutExtension(Model), File.ReadAllBytes(Model));
        var figure = model.Template.Copy(active: true).Get<ModelRenderer>()!;
        var bounds = figure.Bounds;
        var light = new SceneObject("light") { LocalPosition = Eye is null ? bounds.Middle : At }.Add<SceneLight>();
        light.Preset = Light;
        light.ShadowReach = Math.Clamp(bounds.Size.Length(), 1, 22);

        var camera = new SceneObject("camera").Add<Camera>();
        camera.FieldOfView = FieldOfView;
        var distance = bounds.Size.Length() / 2 / MathF.Sin(FieldOfView * MathF.PI / 360);
        camera.Object.LocalPosition = Eye ?? bounds.Middle + Vector3.Normalize(From) * distance;
        camera.Object.LookAt(Eye is null ? bounds.Middle : At);
    }
}
