/*
 * Checks which triangles SeenTriangles.Choose hands out for a camera, and in which order. Choose
 * takes the camera's ToClip matrix and returns vertex numbers, three to a triangle. One test
 * counts what is left of a cube from several places, and the other looks at which triangle comes
 * first.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class SeenTrianglesTests : GameTest
{
    /// <summary>A cube of two metres, with two triangles to each side.</summary>
    static readonly MeshVertex[] Corners = [.. Enumerable.Range(0, 8)
        .Select(static i => new MeshVertex { Position = new Vector3(i & 1, i >> 1 & 1, i >> 2) * 2 - Vector3.One })];
    /// <summary>
    /// Corner i has x in bit 0, y in bit 1 and z in bit 2, so 5 is (1, -1, 1). All triangles are
    /// wound the same way as seen from outside; one wound the other way would count as turned away.
    /// </summary>
    static readonly int[] Cube = [0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5];

    [Theory]
    [InlineData(0, 0, 0, 0, 2)]                 // before one side
    [InlineData(5, 0, 0, 0, 4)]
    [InlineData(5, 5, 0, 0, 6)]
    [InlineData(5, 5, 0, 3, 6)]                 // without perspective
    [InlineData(0, 0, 70, 0, 0)]                // the cube is beside the picture
    [InlineData(0, 0, 180, 0, 0)]               // it looks away
    public void A_camera_gets_only_what_it_sees(float x, float y, float turn, float orthographicSize, int expected)
    {
        var eye = new SceneObject("eye") { Position = new(x, y, 9) };
        var camera = eye.Add<Camera>();
        camera.OrthographicSize = orthographicSize;
        // Looks at the middle of the cube, then turns aside by the given degrees.
        eye.Rotation = Angles.Towards(Vector3.Transform(-eye.Position, Matrix4x4.CreateRotationY(turn * MathF.PI / 180)));
        var cube = new SeenTriangles(Corners, Cube);

        // Two triangles belong to a side, so the three sides seen from (5, 5, 9) make 6.
        Assert.Equal(expected * 3, cube.Choose(camera.ToClip, isDouble: false).Length);
        // With double sides nothing is dropped for facing away, so the whole cube is left unless
        // it is outside the picture.
        Assert.Equal(expected == 0 ? 0 : Cube.Length, cube.Choose(camera.ToClip, isDouble: true).Length);
    }

    [Theory]
    [InlineData(0, false, 3)]
    [InlineData(3, false, 3)]                   // without perspective
    [InlineData(0, true, 0)]                    // glass is mixed in the order in which it was made
    public void What_stands_nearest_comes_first(float orthographicSize, bool isGlass, int expected)
    {
        var eye = new SceneObject("eye") { Position = new(0, 0, 9), Rotation = Angles.Towards(-Vector3.UnitZ) };
        var camera = eye.Add<Camera>();
        camera.OrthographicSize = orthographicSize;
        // Corners 0 to 2 lie at z = 0 and 3 to 5 at z = 3, which is nearer to the camera at 9.
        MeshVertex[] corners = [.. new float[] { 0, 3 }.SelectMany(static z => new Vector3[] { new(0, 0, z), new(1, 0, z), new(0, 1, z) })
            .Select(static place => new MeshVertex { Position = place })];
        // The far triangles come first in the list, so a 3 in front proves that they were sorted,
        // and a 0 that glass kept its order.
        int[] walls = [.. Enumerable.Repeat<int[]>([0, 1, 2], 64).Concat(Enumerable.Repeat<int[]>([3, 4, 5], 64)).SelectMany(static triangle => triangle)];

        Assert.Equal(expected, new SeenTriangles(corners, walls) { IsGlass = isGlass }.Choose(camera.ToClip, isDouble: false)[0]);
    }
}
