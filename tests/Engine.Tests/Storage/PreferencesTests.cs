/*
 * Checks that preferences outlast a restart, get to the disk without being told to, and never
 * overwrite a file that could not be read, and that PlayerFiles keeps any name inside the player's
 * folder. Restart runs the runtime anew with the same options, so what is read after it must have
 * been stored.
 */
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class PreferencesTests : GameTest
{
    string FilePath => Path.Combine(Folder, "preferences.json");

    void Restart() => Runtime.Start(Runtime.Options);

    [Fact]
    public void Values_outlast_the_game()
    {
        Preferences.Set("number", 7);
        Preferences.Set("share", 0.5f);
        Preferences.Set("ChatMessage_../../x", "一段\n\"話\"");
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        Restart();
        Assert.Equal((7, 0.5f, "一段\n\"話\""), (Preferences.GetInt("number"), Preferences.GetFloat("share"), Preferences.GetText("ChatMessage_../../x")));
        Assert.Equal((9, false), (Preferences.GetInt("gone", 9), Preferences.Has("gone")));

        Preferences.DeleteAll();
        Restart();
        Assert.False(Preferences.Has("number"));
    }

    [Fact]
    public void A_crash_loses_two_seconds_at_most()
    {
        Preferences.Set("number", 7);
        // Save is not called here; running frames for just over two seconds must be enough to
        // write the file.
        Host.Run(2.1f);
        Assert.Contains("\"number\":7", File.ReadAllText(FilePath));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));
    }

    /// <summary>
    /// A text cut off in the middle, a null for a whole table and a null for a single value all
    /// count as damage. Reading then gives an empty text, and the old content is kept in a .damaged
    /// file.
    /// </summary>
    [Theory]
    [InlineData("""{ "Texts": { "PRENDAL_GUID": "precious""")]
    [InlineData("""{ "Ints": null, "Texts": { "PRENDAL_GUID": "precious" } }""")]
    [InlineData("""{ "Texts": { "PRENDAL_GUID": null, "other": "precious" } }""")]
    public void Damaged_ones_are_put_aside_and_not_overwritten(string written)
    {
        Expect("can't be read");
        File.WriteAllText(FilePath, written);
        Assert.Equal("", Preferences.GetText("PRENDAL_GUID"));
        Preferences.Set("number", 7);
        Preferences.Save();
        Assert.Contains("precious", File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "*.damaged"))));
        Assert.Contains("can't be read", Lines[0]);
    }

    [Fact]
    public void What_the_disk_does_not_tell_stays_where_it_is()
    {
        // A folder in the place of the file makes reading fail without saying anything about the
        // content. The caller gets the exception, and Save must neither replace nor rename what is
        // there.
        Directory.CreateDirectory(FilePath);
        Assert.Throws<UnauthorizedAccessException>(() => Preferences.GetText("PRENDAL_GUID"));
        Preferences.Save();
        Assert.Equal([FilePath], Directory.GetFileSystemEntries(Folder));
    }

    [Theory]
    [InlineData("portraits/1234.png")]
    [InlineData("../../outside")]
    [InlineData("..")]
    [InlineData(".hidden/..")]
    [InlineData("/etc/passwd")]
    [InlineData("a\\..\\..\\b")]
    [InlineData("名字\0 ")]
    [InlineData("")]
    public void Any_text_names_a_file_inside_the_players_folder(string name)
    {
        Assert.True(PlayerFiles.Write(name, "content"));
        // The separator at the end rules out the folder itself and a neighbour whose name merely
        // begins the same way.
        Assert.StartsWith(Folder + Path.DirectorySeparatorChar, Path.GetFullPath(PlayerFiles.PathOf(name)));
        Assert.Equal("content", PlayerFiles.ReadText(name));
        PlayerFiles.Delete(name);
        Assert.Null(PlayerFiles.Read(name));
    }
}
