/*
 * Checks how three kinds of bar turn an amount into what is drawn. An amount counts in rounds: the
 * whole part says how many are full, the rest how far the present one is filled. Most tests build
 * a bar from markup, set a value without a tween and read the fill; the others step through frames
 * to follow the change.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class UIBarTests : StageTest
{
    T Show<T>(string xml) where T : UIBar => Stage.Show<T>(xml);

    /// <summary>
    /// Only the maximum shows a full bar: with max 3, an amount of 2 starts an empty round while 3
    /// and 3.7 show 1. Below 0 the fill is 0.
    /// </summary>
    [Theory]
    [InlineData(3, 0.3f, 0.3f)]
    [InlineData(3, 2, 0)]                                           // a new round
    [InlineData(3, 3, 1)]
    [InlineData(3, 3.7f, 1)]
    [InlineData(1, -1, 0)]
    public void A_bar_shows_the_round_it_is_in(int max, float amount, float shown)
    {
        var bar = Show<UIBar>($"<UIBar max='{max}' size='100 20'><Image name='Bar'/></UIBar>");
        bar.SetValue(amount, isTween: false);
        Assert.Equal(shown, bar.Bar.FillAmount, 3);
    }

    /// <summary>
    /// A full round takes 0.5 seconds and a part of one its share, but the last stretch takes 0.8
    /// whatever its length. From 2.5 to 0.3 that is 0.25 + 0.5 + 0.8 = 1.55.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 2.5f, new[] { 1f, 2f }, 1.65f)]               // 0.35 s, 0.5 s, 0.8 s
    [InlineData(2.5f, 0.3f, new[] { 2f, 1f }, 1.55f)]
    [InlineData(0.2f, 0.4f, new float[0], 0.8f)]
    public void A_change_runs_through_every_round(float from, float to, float[] ends, float seconds)
    {
        var bar = Show<UIBar>($"<UIBar max='3' amount='{from}' size='100 20'><Image name='Bar'/></UIBar>");
        bar.SetValue(to, isTween: true);
        var passed = new List<float> { from };
        // Stops 0.05 seconds before the end, where the value must not be reached yet; the wait of
        // 0.1 then carries it past the end.
        for (var left = seconds - 0.05f; left > 0; left -= HeadlessHost.FrameTime)
        {
            Host.Frame();
            passed.Add(bar.Amount);
        }
        Assert.NotEqual(to, bar.Amount);
        Player.Wait(0.1f);

        Assert.Equal(to, bar.Amount);
        // Frames need not fall exactly on the end of a round, so a value within 0.04 of it counts.
        Assert.All(ends, end => Assert.Contains(passed, amount => MathF.Abs(amount - end) < 0.04f));
        Assert.Equal(to > from ? passed.Order() : passed.OrderDescending(), passed);
    }

    /// <summary>
    /// The amount is spread over three layers: 0.5 makes 1.5 of them, so one is full, one half and
    /// one off. At 0 the first layer stays active, though empty.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "1 0.5 -")]
    [InlineData(0, "0 - -")]
    [InlineData(1, "1 1 1")]
    [InlineData(1 / 3f, "1 - -")]
    public void Layers_are_used_up_from_above(float amount, string shown)
    {
        var bar = Show<UIMultiLayerBar>(
            "<UIMultiLayerBar bar='BarGroup_0' size='100 20'><Image name='BarGroup_0'/><Image name='BarGroup_1'/><Image name='BarGroup_2'/></UIMultiLayerBar>");
        bar.SetValue(amount, isTween: false);
        Assert.Equal(shown, string.Join(' ', bar.BarGroup.Select(layer => layer.IsActive ? $"{layer.FillAmount:0.##}" : "-")));
    }

    /// <summary>
    /// The value is 1.4, so the bar shows 0.4. At 2.2 the preview is a round ahead and the bar is
    /// hidden; a preview of 1 is raised to 1.4.
    /// </summary>
    [Theory]
    [InlineData(1.8f, "0.4 0.8")]
    [InlineData(2.2f, "- 0.2")]                                     // already in the next round
    [InlineData(1, "0.4 0.4")]                                      // never below the value
    public void A_preview_runs_ahead(float preview, string shown)
    {
        var bar = Show<UIDoubleBar>("<UIDoubleBar max='10' amount='1.4' size='100 20'><Image name='BarPreview'/><Image name='Bar'/></UIDoubleBar>");
        bar.SetPreview(preview, isTween: false);
        Assert.Equal(shown, $"{(bar.Bar.IsActive ? $"{bar.Bar.FillAmount:0.##}" : "-")} {bar.BarPreview.FillAmount:0.##}");

        bar.SetValue(bar.PreviewAmount, isTween: true);             // and is reached
        Player.Wait(2);
        Assert.True(bar.Bar.IsActive);
        Assert.Equal(bar.PreviewAmount, bar.Amount);
    }
}
