/*
 * Checks helpers of VelmoraUtility one by one: picking by weight, changing a rect's pivot and
 * anchors, and saving and reading files.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class UtilityTests : GameTest
{
    /// <summary>
    /// An index of weight 0 must never come up, and 300 draws make it practically certain that each
    /// possible one does. Two weights of 0.9 yield only the first index.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3f, 0, 5 }, new[] { 0, 2 })]
    [InlineData(new[] { 0f, 1, 0 }, new[] { 1 })]
    [InlineData(new[] { 3f, 1 }, new[] { 0, 1 })]
    [InlineData(new[] { 0.9f, 0.9f }, new[] { 0 })]
    public void Weights_decide_who_can_be_picked(float[] weights, int[] possible)
    {
        var picked = Enumerable.Range(0, 300).Select(_ => Assert.Single(VelmoraUtility.GetRandomListByWeights(weights, 1))).Distinct().Order();
        Assert.Equal(possible, picked);
    }

    [Fact]
    public void A_rect_stays_in_its_place_when_it_is_hung_otherwise()
    {
        var rect = new SceneObject("r", Canvas.Create("root").Object).Add<UIRect>();
        (rect.Size, rect.AnchoredPosition) = (new(100, 50), new(30, 40));

        VelmoraUtility.SetPivot(rect, Vector2.Zero);

        // The pivot moves from the middle to the lower left corner while the rect stays put: 30 -
        // 50 = -20 and 40 - 25 = 15.
        Assert.Equal(new Vector3(-20, 15, 0), rect.Object.Position);
        VelmoraUtility.SetAnchor(rect, Vector2.Zero, Vector2.One);
        Assert.Equal(new Vector2(100, 50), rect.Size);
    }

    [Fact]
    public void A_damaged_file_counts_as_none()
    {
        Expect("is damaged");
        VelmoraUtility.IOSaveFile(new List<int> { 1, 2 }, "SGNORMAL");
        Assert.Equal([1, 2], VelmoraUtility.IOReadFile<List<int>>("SGNORMAL"));
        // Cuts the saved list short under the same name, so the read that worked before now meets
        // broken text.
        PlayerFiles.Write("SGNORMAL", "[1,");
        Assert.Null(VelmoraUtility.IOReadFile<List<int>>("SGNORMAL"));
        Assert.Null(VelmoraUtility.IOReadFile<List<int>>("none"));
    }
}
