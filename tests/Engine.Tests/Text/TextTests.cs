/*
 * Checks where lines break, what tags do, how a field is edited and how drawn letters are stored.
 * Broken lays out a text without any screen and returns its lines joined by a bar, so that breaks
 * can be compared as plain text. The tests of labels and fields show a real control and, for
 * typing, send it keys through Player and Input.
 */
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class TextTests : ScreenTest
{
    static string Broken(string text, float width, bool tags = true, TextAlign align = TextAlign.Left)
    {
        var layout = new TextLayout();
        layout.Set(text, new(10, 0, 0, width, align, tags));
        // Letters of one line share the height of their pen, so grouping by it gives the lines.
        // Line ends are left out, which is why an empty line leaves no trace in the result.
        return string.Join('|', layout.Letters.Where(letter => letter.Glyph.Code != '\n').GroupBy(letter => letter.Pen.Y)
            .Select(line => string.Concat(line.Select(letter => char.ConvertFromUtf32(letter.Glyph.Code)))));
    }

    // Letters of Chinese are as wide as the font size, here 10.
    [Theory]
    [InlineData("一二三四五六", 31, "一二三|四五六")]
    [InlineData("一二三，四五", 31, "一二|三，四|五")]            // no comma begins a line
    [InlineData("一二「三四」", 31, "一二|「三|四」")]            // no bracket ends one
    [InlineData("一 two three", 45, "一 two |three")]          // words stay whole
    [InlineData("一\n\n二", 31, "一|二")]
    [InlineData("一二三四五六。", 51, "一二三四|五六。")]         // no letter stands alone in the last line
    [InlineData("一二三四五，六\n七", 61, "一二三四|五，六|七")]
    [InlineData("一二三四五", 41, "一二三四|五")]                // but not at the price of a short line above
    [InlineData("<color=#FF0000>一</color><b>二</b><br>三", 90, "一二|三")]
    [InlineData("a<b & c>d <size=x>", 200, "a<b & c>d <size=x>")]  // what is no tag is text
    public void Lines_break_where_readers_expect_it(string text, float width, string lines) => Assert.Equal(lines, Broken(text, width));

    /// <summary>
    /// Ten letters in a width for eight would fall into 8 and 2; centred, they are split 5 and 5.
    /// This holds for each paragraph that needs two lines, while thirteen letters in a width for
    /// five need three and fall into 5, 5 and 3.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六七八九十", 81, "一二三四五|六七八九十")]
    [InlineData("一二三四。五六七八九十？", 101, "一二三四。|五六七八九十？")]        // rather where the sentence pauses
    [InlineData("一，二三四五六七八九十。", 101, "一，二三四五|六七八九十。")]        // if it does so near the middle
    [InlineData("一二三四五六七八九十一二三", 51, "一二三四五|六七八九十|一二三")]      // a long text is filled from the top
    [InlineData("一二三\n四五六七八九", 51, "一二三|四五六|七八九")]
    public void Two_lines_round_a_middle_share_their_letters(string text, float width, string lines) =>
        Assert.Equal(lines, Broken(text, width, align: TextAlign.Center));

    [Fact]
    public void Players_texts_are_shown_as_they_are() => Assert.Equal("<size=99>大", Broken("<size=99>大", 900, tags: false));

    [Fact]
    public void Tags_change_size_and_colour_and_give_them_back()
    {
        var label = Show<Label>("<Label fontSize='20' wraps='false' size='600 60'/>");
        label.Text = "小<size=40><color=#FF0000>大</color></size>小";
        var letters = label.Layout().Letters;

        Assert.Equal([20f, 40, 20], letters.Select(letter => letter.Size));
        Assert.Equal([null, "FF0000FF", null], letters.Select(letter => letter.Color?.ToString()));
        // The widths add up, 20 + 40 + 20, but the height comes from the largest letter alone.
        Assert.Equal((80, 40 * 1.184f), (label.PreferredWidth, label.PreferredHeight));
        Assert.Equal("小大小", label.PlainText);
    }

    [Fact]
    public void A_name_is_typed_with_the_input_method()
    {
        var field = Show<InputField>("<InputField name='Nick' hint='請輸入名字' maxLength='4' anchor='center' size='300 64'/>");
        var changes = new List<string>();
        string? ended = null;
        field.Changed += changes.Add;
        field.OnEndEdit.Add(text => ended = text);
        Assert.Equal("請輸入名字", Player.Screen);

        Player.Tap("Nick");
        // The limit of 4 counts whole letters, so this text fits although it is five characters
        // long.
        Player.Type("亞瑟𠮷王");                              // the third takes two characters
        Player.Type("了");                                   // beyond the limit
        // Puts the cursor before the last letter, so Backspace has to remove both characters of
        // the third one together.
        Player.Press(EditKey.Left);
        Player.Press(EditKey.Backspace);
        Assert.Equal("亞瑟王", field.Text);
        // The refused letter has raised no change.
        Assert.Equal(["亞瑟𠮷王", "亞瑟王"], changes);

        // The cursor stands after the second letter, so Home selects the first two. Cut leaves 王,
        // and pasting at the end gives 王亞瑟.
        Input.IsSelecting = true;
        Player.Press(EditKey.Home);
        Input.IsSelecting = false;
        Player.Press(EditKey.Cut);
        Player.Press(EditKey.End);
        Player.Press(EditKey.Paste);
        // Without a frame between them, each key must work on the result of the one before: both
        // deletions leave 瑟 with the cursor in front, where the next text goes in.
        foreach (var key in (ReadOnlySpan<EditKey>)[EditKey.Home, EditKey.Delete, EditKey.Delete])
            Input.Edit(key);                                // all within one frame
        Player.Type("王亞");
        Assert.Equal("王亞瑟", field.Text);
        Player.Press(EditKey.End);
        Player.Press(EditKey.Enter);
        Assert.Equal(("王亞瑟", "王亞瑟", false), (field.Text, ended, field.IsFocused));
        Assert.Equal("王亞瑟", Player.Screen);
    }

    [Fact]
    public void Letters_drawn_in_advance_are_read_back()
    {
        // One letter is given twice and a blank is among them. The double does no harm, and the
        // blank gets no entry, so Find gives null for it.
        var file = GlyphFile.Draw(['維', ' ', '維', 'g']).ToBytes();
        GlyphFile.Read(file).Use();

        var (read, made) = (GlyphFile.Find('維')!, GlyphMaker.Make('維')!);
        Assert.Equal(made.Field, read.Field);
        Assert.Equal((made.Left, made.Top, made.Size), (read.Left, read.Top, read.Size));
        Assert.Null(GlyphFile.Find(' '));
        Assert.Throws<InvalidDataException>(() => GlyphFile.Read(file[..^20]));
    }
}
