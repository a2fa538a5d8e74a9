/*
 * Checks what a scene does without a window: how cameras map points to the screen and back, which
 * camera is the main one, how rays meet colliders, what lies under the pointer, and how blurred
 * pictures are handed out. MakeCamera places a camera and turns it to its target, Meet tries one
 * ray on a collider that is moved, turned and scaled, and Under lists the names of what a point
 * hits, front first.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class SceneTests : GameTest
{
    static Camera MakeCamera(Vector3 at, Vector3 target)
    {
        var camera = new SceneObject("camera") { LocalPosition = at }.Add<Camera>();
        camera.Object.LookAt(target);
        return camera;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]                                     // without perspective
    public void A_point_of_the_world_comes_back_from_the_screen(float orthographic)
    {
        var camera = MakeCamera(new(3, 4, 10), new(0, 1, 0));
        camera.OrthographicSize = orthographic;
        var point = new Vector3(-1, 2, 1.5f);

        var screen = camera.WorldToScreen(point);

        var ray = camera.ScreenToRay(new(screen.X, screen.Y));
        // With a direction of length 1, the length of this cross product is the distance of the
        // point from the ray.
        Assert.InRange(Vector3.Cross(point - ray.From, ray.Direction).Length(), 0, .001f);
        Assert.InRange(screen.X, 1, 959);                           // it lies to the left, and above the middle
        Assert.InRange(screen.Y, 541, 1079);
        Assert.True(camera.WorldToScreen(new(6, 7, 20)).Z < 0);     // behind the camera
    }

    /// <summary>What stands at the edge of a usual picture is never missing in another one.</summary>
    [Theory]
    [InlineData(0, 1440, 1080, 1, .75f)]
    [InlineData(3, 1440, 1080, 1, .75f)]
    [InlineData(0, 2560, 1080, .75f, 1)]
    public void A_narrow_screen_shows_more_above_and_a_wide_one_more_aside(float orthographic, int width, int height, float across, float up)
    {
        var camera = MakeCamera(new(0, 0, 10), default);
        camera.OrthographicSize = orthographic;
        Vector2 FromMiddle() => new Vector2(camera.WorldToViewport(new(4, 2, 0)).X, camera.WorldToViewport(new(4, 2, 0)).Y) - new Vector2(.5f);
        var usual = FromMiddle();

        // The usual picture is 16:9. 1440 x 1080 is 4:3, narrower by 0.75, so the width shown
        // stays and heights shrink to 0.75. 2560 x 1080 is wider by the same factor, so there the
        // widths shrink.
        Screen.FitInto(width, height);

        Assert.InRange(Vector2.Distance(usual * new Vector2(across, up), FromMiddle()), 0, .001f);
    }

    [Fact]
    public void The_highest_camera_that_is_on_draws_to_the_screen()
    {
        var scene = MakeCamera(default, Vector3.UnitZ);
        var skill = MakeCamera(default, Vector3.UnitZ);
        var portrait = MakeCamera(default, Vector3.UnitZ);
        (skill.Order, portrait.Order, portrait.Target) = (1, 2, new RenderTexture(256, 256));

        // The portrait has the highest order but draws into a texture, so it does not count for
        // the screen.
        Assert.Same(skill, Camera.Main);
        skill.SetActive(false);
        Assert.Same(scene, Camera.Main);
        scene.IsEnabled = false;
        Assert.Null(Camera.Main);
        portrait.Draw();                                            // without a window it draws nothing, and harms nobody
        Assert.All(portrait.Target.Read().Pixels!, static value => Assert.Equal(0, value));
    }

    /// <summary>
    /// The side of 2 reaches 1 from the middle, so 0.9 hits and 1.1 misses. The ray starts 10
    /// before the centre, which leaves 9.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 9f)]          // through the middle of the box, 1 m before its centre
    [InlineData(.9f, .9f, 9f)]
    [InlineData(1.1f, 0, null)]
    public void Rays_meet_a_box(float x, float y, float? distance) => Meet<BoxCollider>(x, y, distance, box => box.Size = new(2));

    /// <summary>
    /// The round end has its centre at 1, half the height less the radius. At 1.9 the ray passes
    /// 0.9 above that and meets the surface at √(1 - 0.81) = 0.436, so after 9.564. With 0.9 aside
    /// as well it is 1.27 away and misses.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 9f)]
    [InlineData(0, 1.9f, 9.564f)]   // on the round end
    [InlineData(.9f, 1.9f, null)]
    public void Rays_meet_a_capsule(float x, float y, float? distance) =>
        Meet<CapsuleCollider>(x, y, distance, capsule => (capsule.Radius, capsule.Height) = (1, 4));

    static void Meet<T>(float x, float y, float? distance, Action<T> shape) where T : Collider, new()
    {
        // Turned by a quarter and twice as large, with a centre that makes up for where it stands.
        var body = new SceneObject("body") { LocalPosition = new(2, 0, 0), LocalScale = new(2), LocalAngles = new(0, 90, 0) }.Add<T>();
        shape(body);
        // Scaled by 2 and turned by a quarter, this becomes (-2, 0, 0), which brings the shape
        // back to the origin. Since the body is twice as large, the ray and the expected distance
        // are doubled too.
        body.Center = new(0, 0, -1);
        var met = body.Meet(new Ray(new(x * 2, y * 2, 20), -Vector3.UnitZ));

        Assert.Equal(distance is null, met is null);
        if (distance is not null)
            Assert.Equal(distance.Value * 2, met!.Value, .01f);
    }

    [Fact]
    public void The_finger_meets_the_scene_front_to_back_behind_the_interface()
    {
        var camera = MakeCamera(new(0, 0, 10), default);
        var caster = camera.Object.Add<SceneRaycaster>();
        // "far" is made before "near", so the order cannot come from the order of making. "hidden"
        // is nearest to the camera, but the caster passes over the layer of the interface.
        foreach (var (name, z, layer) in new[] { ("far", -2f, 0), ("near", 2f, 0), ("hidden", 3f, Layers.Ui) })
            new SceneObject(name) { LocalPosition = new(0, 0, z), Layer = layer }.Add<BoxCollider>();
        new SceneObject("button", Canvas.Create("screen").Object).Add<Image>().Get<UIRect>()!.Size = new(100, 100);

        Assert.Equal(["button", "near", "far"], Under(Vector2.Zero));
        Assert.Empty(Under(new(600, 0)));
        caster.IsEnabled = false;
        // The interface finds its own hits and does not need the scene's caster.
        Assert.Equal(["button"], Under(Vector2.Zero));
    }

    static List<string> Under(Vector2 point)
    {
        var hits = new List<PointerHit>();
        PointerEvents.HitAll(point, hits);
        return [.. hits.Select(hit => hit.Object.Name)];
    }

    [Fact]
    public void Every_blurred_picture_arrives_at_who_asked()
    {
        var answers = new List<(int Asker, int Frame, Texture Picture)>();
        void Ask(int asker) => ScreenBlur.Ask(asker, BlurSource.Scene, (id, picture) => answers.Add((id, GameTime.Frame, picture)));

        Host.Frame();
        var frame = GameTime.Frame;
        // 102 asks twice and gets one answer, and 103 takes its request back and gets none. The
        // run lasts longer than the one frame an answer needs, so one too many would show.
        Ask(101);
        Ask(102);
        Ask(102);
        Ask(103);
        ScreenBlur.Cancel(103);
        Host.Run(.1f);

        Assert.Equal([(101, frame + 1), (102, frame + 1)], answers.Select(answer => (answer.Asker, answer.Frame)));
        Assert.NotSame(answers[0].Picture, answers[1].Picture);
    }
}
