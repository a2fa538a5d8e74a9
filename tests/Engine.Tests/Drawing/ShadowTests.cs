using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class ShadowTests : GameTest
{
    [Theory]
    [InlineData(0, 0, 1, true)]                 // in the picture
    [InlineData(-20, 0, 1, false)]              // beside it, and the shadow falls away from it
    [InlineData(-20, 0, -1, true)]              // towards it
    [InlineData(20, 0, 1, true)]
    [InlineData(20, 0, -1, false)]
    [InlineData(0, 20, 0, false)]               // behind the camera, in the light of noon
    public void A_shadow_counts_where_it_may_fall_into_the_picture(float x, float z, float sunFrom, bool expected)
    {
        var camera = new SceneObject("eye") { Position = new(0, 2, 9), Rotation = Angles.Towards(-Vector3.UnitZ) }.Add<Camera>();

        Assert.Equal(expected, Shown.IsShadowIn(new Vector3(x, 1, z), 1, Vector3.Normalize(new(sunFrom, 1, 0)), camera.ToClip));
    }
}
