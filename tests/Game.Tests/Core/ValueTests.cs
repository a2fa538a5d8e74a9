/*
 * Tests small helpers that turn values into other values or texts: attributes on enum members,
 * dates, the device id, rounding, number recognition, child lookup and the log form of lists. Most
 * tests call a static helper and compare its result. The date and id tests also change shared
 * state, the Clock and the Preferences.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ValueTests : GameTest
{
    /// <summary>
    /// Rich carries a text and a number, Plain carries nothing and shows what the helpers give
    /// instead: null, 0 and white.
    /// </summary>
    enum Kind { [StringValue("a text"), IntegerValue(7)] Rich, Plain }

    [Fact]
    public void Members_carry_values()
    {
        Assert.Equal(("a text", 7), (CommonFunc.GetStringValue(Kind.Rich), CommonFunc.GetIntegerValue(Kind.Rich)));
        Assert.Equal((null, 0, Color.White),
            (CommonFunc.GetStringValue(Kind.Plain), CommonFunc.GetIntegerValue(Kind.Plain), CommonFunc.GetColorValue(Kind.Plain)));
        Assert.Equal("C777E6FF", CommonFunc.GetColorValue(DefaultTextColor.Purple).ToString());
        Assert.Equal("E49C49FF", CommonFunc.GetColorGradientValue(DefaultTextColor.GoldGradient).BottomLeft.ToString());
        // A member without a gradient gives one with alpha 0, unlike a missing colour, which is
        // white.
        Assert.Equal(0, CommonFunc.GetColorGradientValue(DefaultTextColor.Red).TopLeft.A);
    }

    /// <summary>
    /// Seconds are dropped. The year is written without a leading zero, so 2005 gives 5 and a text
    /// one character shorter.
    /// </summary>
    [Theory]
    [InlineData("2026-12-18T03:05:00", "261218-0305")]
    [InlineData("2027-01-05T09:07:59", "270105-0907")]
    [InlineData("2005-01-05T09:07:00", "50105-0907")]
    public void Moments_become_short_texts(string utc, string text)
    {
        Clock.Use(() => DateTime.Parse(utc), TimeZoneInfo.Utc);
        Assert.Equal(text, CommonFunc.GetNowDateString());
        Clock.Use();
    }

    [Fact]
    public void A_device_keeps_its_id()
    {
        var id = CommonFunc.CreateGuid();
        Assert.Matches("^[0-9a-f]{32}$", id);
        // The id is kept in the Preferences, so it is the same after a new start and changes once
        // the stored value is overwritten.
        Runtime.Start(Runtime.Options);
        Assert.Equal(id, CommonFunc.GetIntGuidString());
        Preferences.Set("PRENDAL_GUID", "");
        Assert.NotEqual(id, CommonFunc.CreateGuid());
    }

    /// <summary>
    /// The inputs are exact in binary, so they are true halves: 0.5 goes to 0 but 1.5 to 2.
    /// </summary>
    [Theory]
    [InlineData(1.25f, 1, 1.2f)]
    [InlineData(0.5f, 0, 0f)]
    [InlineData(1.5f, 0, 2f)]
    [InlineData(-2.5f, 0, -2f)]
    public void Halves_are_rounded_to_the_even_side(float f, int d, float rounded) => Assert.Equal(rounded, GeneralUtility.LimitFloat(f, d));

    /// <summary>
    /// Spaces around, a sign, thousands separators and an exponent are accepted in a text;
    /// hexadecimal is not.
    /// </summary>
    [Theory]
    [InlineData(" -1,234.5e3 ", true)]
    [InlineData("0x10", false)]
    [InlineData(null, false)]
    [InlineData(3.5, true)]
    public void Numbers_are_recognised(object? value, bool isNumber) => Assert.Equal(isNumber, CommonFunc.IsNumeric(value));

    [Fact]
    public void Children_are_found_by_name_deep_or_near()
    {
        var root = new SceneObject("root");
        // The deep one hangs below the first child, so a search that goes down each branch in turn
        // meets it before the near one.
        var deep = new SceneObject("it", new SceneObject("first", root));
        var near = new SceneObject("it", root);
        Assert.Same(deep, CommonFunc.GetGObjChildByName(root, "it"));
        Assert.Same(near, CommonFunc.GetTransfromInChildren(root, "it"));
        Assert.Null(CommonFunc.GetTransfromInChildren(root, "none"));
    }

    /// <summary>
    /// In the last row an array of strings is joined without quotes and ended by a line break,
    /// other lists show index and value, dictionaries stand in braces, and null becomes an empty
    /// text.
    /// </summary>
    public static TheoryData<IList, string> Lists => new()
    {
        { new[] { 4, 5 }, "[0:\"4\", 1:\"5\"]" },
        { Array.Empty<int>(), "[]" },
        { new object[] { new[] { "a", "b" }, new[] { 1 }, new Dictionary<string, object?> { ["k"] = null, ["m"] = new Dictionary<string, int> { ["n"] = 1 } } },
            "[a, b\n[0:\"1\"]{k:\"\", m:\"{n:\"1\"}\"}]" },
    };

    [Theory]
    [MemberData(nameof(Lists))]
    public void Lists_are_written_out_for_the_log(IList list, string text) => Assert.Equal(text, ContainerToString.GetArrayContent(list));
}
