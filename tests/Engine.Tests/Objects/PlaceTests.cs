/*
 * Checks how an object's place follows from its own values and those of its parent. Results are
 * compared through Close, which allows a difference of less than 0.002 in length, because turning
 * and scaling leave rounding errors.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class PlaceTests : GameTest
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 200, 300)]
    [InlineData(330, 10, 45)]
    [InlineData(90, 40, 0)]                             // straight down: one of the other two is lost
    [InlineData(270, 40, 0)]
    public void Angles_come_back_as_they_were_set(float x, float y, float z)
    {
        var at = new SceneObject("at") { LocalAngles = new Vector3(x, y, z) };
        var turned = new SceneObject("again") { LocalAngles = at.LocalAngles };
        // Compares what both rotations do to a point, since at 90 and 270 degrees different angles
        // can describe the same turn.
        Close(Vector3.Transform(new(1, 2, 3), at.Rotation), Vector3.Transform(new(1, 2, 3), turned.Rotation));
        if (x is not (90 or 270))
            Assert.InRange((at.LocalAngles - new Vector3(x, y, z)).Length(), 0, 0.01f);
    }

    [Fact]
    public void A_child_follows_its_parent_and_can_leave_it_without_moving()
    {
        var parent = new SceneObject("parent") { Position = new(10, 0, 0), LocalAngles = new(0, 90, 0), LocalScale = new(2) };
        var child = new SceneObject("child", parent) { LocalPosition = new(0, 0, 1) };
        // The local (0, 0, 1) is doubled, turned to (2, 0, 0) and added to (10, 0, 0).
        Close(new(12, 0, 0), child.Position);

        parent.Position = new(0, 5, 0);
        Close(new(2, 5, 0), child.Position);

        child.SetParent(null);
        Close(new(2, 5, 0), child.Position);
        Close(new(2), child.LocalScale);
        Close(new(1, 0, 0), child.Forward);
    }

    [Fact]
    public void It_looks_at_what_it_is_turned_to()
    {
        var at = new SceneObject("eye") { Position = new(1, 1, 1) };
        at.LookAt(new Vector3(4, 5, 1));
        // From (1, 1, 1) to (4, 5, 1) is (3, 4, 0), of length 5.
        Close(new(0.6f, 0.8f, 0), at.Forward);
    }

    static void Close(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.002f, $"{expected} became {actual}");
}
