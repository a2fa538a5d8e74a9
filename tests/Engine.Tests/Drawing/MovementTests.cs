/*
 * Checks that ModelReader keeps the three ways in which glTF moves a bone between keys. The test
 * writes a file in memory with SharpGLTF, reads it back and lets the clip pose the skeleton at
 * chosen times.
 */
using System.Numerics;
using SharpGLTF.Schema2;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class MovementTests : GameTest
{
    /// <summary>3D programs write all three.</summary>
    [Theory]
    [InlineData("even", 1.5f)]
    [InlineData("steps", 0)]
    [InlineData("curve", 0.9375f)]
    public void Bones_move_between_the_keys_of_a_file(string way, float afterAQuarter)
    {
        var root = ModelRoot.CreateModel();
        var bone = root.UseScene(0).CreateNode("arm").CreateNode("hand");
        bone.LocalTransform = Matrix4x4.CreateTranslation(0, 5, 0);
        var movement = root.CreateAnimation("wave");
        // At 0.5 s a quarter of the way u has passed. Even movement gives 6 * 0.25 = 1.5, steps
        // stay at the first key, and a curve with flat tangents gives 6 * (3u² - 2u³) = 0.9375.
        if (way == "curve")
            movement.CreateTranslationChannel(bone,
                new Dictionary<float, (Vector3, Vector3, Vector3)> { [0] = default, [2] = (default, new(6, 0, 0), default) });
        else
            movement.CreateTranslationChannel(bone, new Dictionary<float, Vector3> { [0] = default, [2] = new(6, 0, 0) }, way == "even");
        movement.CreateRotationChannel(bone, new Dictionary<float, Quaternion> { [0] = Quaternion.Identity, [2] = Quaternion.CreateFromYawPitchRoll(2, 0, 0) });

        var model = ModelReader.Read("sample", root.WriteGLB().ToArray());

        var clip = Assert.Single(model.Clips);
        // Time 9 lies past the last key, where the bone stays at 6.
        Assert.Equal([0, afterAQuarter, 6, 6], new[] { 0, .5f, 2, 9 }.Select(at => MathF.Round(Pose(at).Position.X, 4)));
        // The turn is 2 radians in 2 s, so 1 radian after 1 s, and the Y of its quaternion is the
        // sine of half of that.
        Assert.Equal(1, Pose(1).Rotation.Y / MathF.Sin(.5f), .001f);

        BonePose Pose(float at)
        {
            // Pose writes into the array it is given, so it gets a copy and the model's rest pose
            // stays as it was.
            BonePose[] pose = [.. model.Skeleton.Rest];
            clip.Pose(pose, clip.PlacesIn(model.Skeleton), at);
            return pose[model.Skeleton.Find("hand")];
        }
    }
}
