using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Sees the scene along its object's front, +z. Of those that draw to the screen only the active one with the highest order does;
/// switched off, it leaves its last picture standing.
/// </summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> Active = [];

    /// <summary>Degrees from top to bottom; more on a narrow screen, see <see cref="Screen.Tallness"/>.</summary>
    public float FieldOfView = 34;

    /// <summary>Half the height it sees, in metres, without perspective; 0 has perspective.</summary>
    public float OrthographicSize;

    public float Near = .2f;
    public float Far = 300;

    /// <summary>The layers it sees, a bit for each.</summary>
    public uint Mask = ~Layers.Mask(Layers.Ui, Layers.ModelToRenderTexture, Layers.AvatarSnapshot, Layers.UiEffect);

    public int Order;

    /// <summary>Draws into this in place of the screen.</summary>
    public RenderTexture? Target;

    /// <summary>What is behind everything; without one the mist, or nothing at all in a texture.</summary>
    public Color? Background;

    /// <summary>A light of its own (see <see cref="SceneLight.Preset"/>, or "studio") in place of the scene's.</summary>
    public string Light = "";

    /// <summary>The one that draws to the screen now.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? top = null;
            foreach (var camera in Active)
                if (camera.Target is null && (top is null || camera.Order >= top.Order))
                    top = camera;
            return top;
        }
    }

    protected override void Enabled() => Active.Add(this);
    protected override void Disabled() => Active.Remove(this);

    /// <summary>Draws into its target at once, active or not; nothing without a window or a target.</summary>
    public void Draw()
    {
        if (Gpu.IsReady && Target is not null)
            Renderer.Draw(this, Target);
    }

    /// <summary>Pixels that it fills.</summary>
    public Vector2 PictureSize => Target?.Size ?? Screen.Size;

    internal Matrix4x4 View
    {
        get
        {
            var at = Object.Position;
            return Matrix4x4.CreateLookAt(at, at + Object.Forward, Vector3.Transform(Vector3.UnitY, Object.Rotation));
        }
    }

    /// <summary>From the camera to OpenGL's clip space, whose depth goes from -1 to 1.</summary>
    internal Matrix4x4 Projection
    {
        get
        {
            var shape = PictureSize.X / PictureSize.Y;
            var depth = Far - Near;
            var tallness = Target is null or { FillsScreen: true } ? Screen.Tallness : 1;
            if (OrthographicSize > 0)
                return new Matrix4x4(
                    1 / (OrthographicSize * tallness * shape), 0, 0, 0,
                    0, 1 / (OrthographicSize * tallness), 0, 0,
                    0, 0, -2 / depth, 0,
                    0, 0, -(Far + Near) / depth, 1);
            var reach = 1 / MathF.Tan(FieldOfView * MathF.PI / 360) / tallness;
            return new Matrix4x4(
                reach / shape, 0, 0, 0,
                0, reach, 0, 0,
                0, 0, -(Far + Near) / depth, -1,
                0, 0, -2 * Far * Near / depth, 0);
        }
    }

    /// <summary>From the world to clip space.</summary>
    internal Matrix4x4 ToClip => View * Projection;

    /// <summary>Shares of the picture from its lower left corner, and the distance in front of the camera (negative: behind it).</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new Vector3(clip.X / w / 2 + .5f, clip.Y / w / 2 + .5f, -seen.Z);
    }

    /// <summary>Pixels from the lower left corner, and the distance in front of the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(PictureSize, 1);

    public Ray ScreenToRay(Vector2 screen)
    {
        var share = screen / PictureSize * 2 - Vector2.One;
        Matrix4x4.Invert(View, out var back);
        var projection = Projection;
        var aside = new Vector3(share.X / projection.M11, share.Y / projection.M22, 0);
        return OrthographicSize > 0
            ? new Ray(Vector3.Transform(aside, back), Object.Forward)
            : new Ray(Object.Position, Vector3.Normalize(Vector3.TransformNormal(aside - Vector3.UnitZ, back)));
    }
}

/// <summary>A line from a point into one direction, whose length is 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Direction)
{
    public Vector3 At(float distance) => From + Direction * distance;
}
