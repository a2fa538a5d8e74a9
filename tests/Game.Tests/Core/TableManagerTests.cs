/*
 * Checks how tables reach the game and how code behaves before they are there. Some tests load a
 * table from a bundle server, where Load collects the results in _arrived, nulls included. The
 * others hand a table straight to TableManager.Keep and need no download.
 */
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TableManagerTests : GameTest
{
    readonly BundleServer _server = new BundleServer().Add("table/pack", [("VelmoraWiki.json", """[{"id": 101, "message_1": "海圖"}]"""u8.ToArray())]);
    readonly List<Entity_VelmoraWiki?> _arrived = [];

    public TableManagerTests() => NetworkConnectSettings.Use("", _server.Address, "");

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    void Load(string table = "VelmoraWiki") => TableManager.instance.LoadTable<Entity_VelmoraWiki>(table, (_, loaded) => _arrived.Add(loaded));

    [Fact]
    public void A_table_is_loaded_once_and_then_at_hand()
    {
        Expect("Entity_VelmoraWiki");
        Load();                                                     // nobody knows yet what there is to load
        Assert.Equal([null], _arrived);
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));
        // Asking for a table that is not loaded gives null and writes an error, but does not start
        // a load.
        var early = VelmoraTable.Wiki;
        Assert.Null(early);
        Assert.Equal("Error: TableManager Entity_VelmoraWiki未載入。", Lines[^1]);

        // Two requests while the table is on its way. Both are answered, which with the failed
        // first one makes three.
        Load();
        Load();
        Assert.True(Host.RunUntil(() => _arrived.Count == 3));
        // No frame runs after this, so the fourth answer has to come within the call, and with the
        // same table object.
        Load();

        Assert.Equal("海圖", VelmoraTable.Wiki.Get(101)!.message_1);
        Assert.Equal(4, _arrived.Count);                            // the last one came at once
        Assert.Same(VelmoraTable.Wiki, _arrived[3]);
    }

    [Fact]
    public void Whoever_waits_for_a_table_that_does_not_exist_is_told()
    {
        Expect("assetName=Nothing");
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));

        Load("Nothing");

        Assert.True(Host.RunUntil(() => _arrived.Count == 1));
        Assert.Null(_arrived[0]);
    }

    [Fact]
    public void Nothing_passes_the_word_filter_before_its_table_is_here()
    {
        Expect("ForbiddenWord.Setup");
        // Without its table the filter refuses everything and replaces any text with an empty one.
        Assert.False(ForbiddenWord.Validate("soup"));
        Assert.Equal("", ForbiddenWord.ValidateAndReplace("soup"));
        Assert.Equal("Error: 需要先執行ForbiddenWord.Setup();", Lines[^1]);

        TableManager.instance.Keep(new Entity_ForbiddenWord { param = { new() { word = "soup", flag = 1 } } });

        // Upper and lower case make no difference. A word with flag 1 is refused when a character
        // is created, which is the default, and allowed otherwise.
        Assert.False(ForbiddenWord.Validate("Soup"));
        Assert.True(ForbiddenWord.Validate("soup", isCreatCharacter: false));
        // Four stars for the four letters; the blank before the word is gone.
        Assert.Equal("hot****", ForbiddenWord.ValidateAndReplace("hot soup"));
    }

    [Fact]
    public void Levels_are_read_from_the_loaded_table()
    {
        // Level 2 needs 60, so 30 is still level 1 and half of the way: 30 / 60 = 0.5.
        TableManager.instance.Keep(new Entity_Character { param = { new(), new() { id = 1 }, new() { id = 2, exp = 60 } } });

        Assert.Equal((1, 0.5f), (VelmoraFormula.ExpToLevel(30), VelmoraFormula.ExpToPercent(30)));
    }
}
