/*
 * Drives a game window on a virtual display with xdotool and checks what its input fields hold
 * after Chinese typing, pasting and clicking. Each test hands its steps to Play, which starts the
 * window manager, opens the window, builds the three fields and quits after the last step. The
 * steps run inside the callback given to Run, so they have to call Frame themselves or the game
 * would stand still. Click and Press do this through Do, and the waits through WaitFor.
 */
using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>A person types in the game's window, with mouse, keyboard and whatever else runs on a desktop.</summary>
[Collection("Game")]
public sealed class TypingTests : IDisposable
{
    const string Title = "Typing", Fields = """
        <Image style="panel">
          <InputField name="Name" style="field" hint="名字" maxLength="8" anchor="top" pos="0 -200" size="900 110"/>
          <InputField name="Chat" style="field" hint="說點什麼" maxLength="200" anchor="top" pos="0 -450" size="1500 110"/>
          <InputField name="Code" style="field" hint="禮物碼" maxLength="32" anchor="top" pos="0 -700" size="900 110"/>
        </Image>
        """;

    readonly TemporaryFolder _folder = new();
    /// <summary>
    /// The constructor sets DISPLAY for this process, so the desktop has to exist before the host
    /// opens its window.
    /// </summary>
    readonly Desktop _desktop = new(1280, 800);
    readonly WindowHost _host = new() { Title = Title, Width = 960, Height = 540 };
    SceneObject _screen = null!;

    [DesktopTheory("Xvfb", "openbox", "xprop", "xdotool", "fcitx5", "ibus-daemon")]
    [InlineData("fcitx")]
    [InlineData("ibus")]
    public void A_name_a_chat_line_and_a_gift_code_are_typed_in_Chinese(string inputMethod)
    {
        // Comes before Play because it sets XMODIFIERS, which must be in place when the window
        // looks for its input method.
        _desktop.StartInputMethod(inputMethod);
        Play(() =>
        {
            Click("Name");
            Press("s u 3 c l 3 Return");                        // Enter ends the word, not the field
            WaitToRead("Name", "你好");
            // The second 你好 loses its 好 while the word is still unfinished, so Return adds only 你
            // to the 你好 already there.
            Press("s u 3 c l 3 BackSpace Return");              // Backspace takes of the new word
            WaitToRead("Name", "你好你");

            Click("Chat");
            Press("s u 3 c l 3 Down Escape Return");            // to other words with these sounds, and back
            WaitToRead("Chat", "你好");
            Press("s u 3");
            Click("Code");                                      // before the word was finished
            Press("w semicolon space c 9 6 b k 4 Return");
            WaitToRead("Code", "湯還熱");
            // The Return before this one ended the word; with no word open, this one ends the
            // field.
            Press("Return");
            WaitFor(() => InputField.Focused is null, "Enter to end the field");
            // Chat still reads 你好: the 你 that was unfinished when the click left the field was
            // neither kept there nor carried into Code.
            Assert.Equal(("你好你", "你好"), (Field("Name").Text, Field("Chat").Text));
        });
    }

    [DesktopFact("Xvfb", "openbox", "xprop", "xdotool", "xclip")]
    public void Neither_a_whole_book_nor_a_program_that_hangs_holds_up_who_pastes()
    {
        var book = Path.Combine(_folder.Path, "book");
        // Five characters 200,000 times over: a million characters, or 3 MB in UTF-8.
        File.WriteAllText(book, string.Concat(Enumerable.Repeat("我去去就回", 200_000)));
        Play(() =>
        {
            // With -quiet, xclip stays in the foreground, so other.Id is the process that owns the
            // clipboard and can be stopped below.
            var other = _desktop.Start("xclip", "-quiet", "-selection", "clipboard", book);
            Click("Chat");
            Press("ctrl+v");
            // The field's maxLength of 200 leaves 40 times the five characters.
            WaitToRead("Chat", string.Concat(Enumerable.Repeat("我去去就回", 40)));

            // A stopped xclip still owns the clipboard but no longer answers.
            _desktop.Ask("kill", "-STOP", $"{other.Id}");
            Click("Code");
            // The first paste brings nothing, "ab" is typed, selected and copied, and the last
            // paste puts it behind itself: "abab".
            Press("ctrl+v a b ctrl+a ctrl+c End ctrl+v");       // in the end the game's own copy
            WaitToRead("Code", "abab");
        });
    }

    [DesktopFact("Xvfb", "openbox", "xprop", "xdotool")]
    public void Clicks_land_where_they_are_seen_on_a_screen_that_shows_all_larger()
    {
        // 192 dpi is twice the usual 96. It is set before Play, so that the window finds it when
        // it opens.
        _desktop.Ask("xprop", "-root", "-format", "RESOURCE_MANAGER", "8s", "-set", "RESOURCE_MANAGER", "Xft.dpi: 192");
        Play(() =>
        {
            Click("Chat");
            Do($"search --name ^{Title}$ windowsize %1 1000 700");
            WaitFor(() => Screen.Width == 1000, "the new size");
            Click("Name");
            Click("Code");
        });
    }

    void Play(Action act)
    {
        _desktop.StartWindowManager();
        _host.Run(new RuntimeOptions { PlayerFolder = _folder.Path }, () =>
        {
            _screen = Markup.Read(Fields, "Fields.xml").Copy(Canvas.Create("UIRoot").Object, active: true);
            Wait();
            act();
            Runtime.Quit();
        });
    }

    InputField Field(string name) => _screen.Child(name)!.Get<InputField>()!;

    void Click(string field)
    {
        // The centre of the field is turned from interface units into window pixels, so clicks
        // follow the window's present size and scale.
        var place = WindowHost.InWindow(UITree.AreaOf(Field(field).Object).Center);
        Do($"search --name ^{Title}$ mousemove --window %1 {(int)place.X} {(int)place.Y} click 1");
        WaitFor(() => Field(field).IsFocused, $"the click into {field}");
    }

    void Press(string keys) => Do($"key --delay 60 {keys}");

    /// <summary>The game goes on while hands are at work, and half a second longer: a person isn't faster.</summary>
    void Do(string hands)
    {
        // Start and not Ask, which would block until xdotool ends while no frame is drawn. The
        // split at spaces means that no single argument may hold one.
        var working = _desktop.Start("xdotool", hands.Split(' '));
        WaitFor(() => working.HasExited, hands);
        Wait();
    }

    void WaitToRead(string field, string text) => WaitFor(() => Field(field).Text == text && Field(field).IsFocused, $"{text} in {field}");

    void Wait()
    {
        for (var i = 0; i < 30; i++)
            _host.Frame();
    }

    /// <summary>
    /// Looks before each frame, for 20 seconds at most, and lists the text of the input fields when
    /// it gives up.
    /// </summary>
    void WaitFor(Func<bool> holds, string what)
    {
        for (var end = Environment.TickCount64 + 20_000; !holds(); _host.Frame())
            Assert.True(Environment.TickCount64 < end,
                $"Waited for {what}. There is: {string.Join(", ", World.All<InputField>().Select(field => field.Text))}");
    }

    public void Dispose()
    {
        _desktop.Dispose();
        _folder.Dispose();
    }
}
