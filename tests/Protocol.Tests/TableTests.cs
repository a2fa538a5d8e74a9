using System.Text;
using Xunit;

namespace Velmora.Protocol.Tests;

[Collection("ProtocolLog")]
public sealed class TableTests : IDisposable
{
    readonly Action<string> _before = ProtocolLog.Error;
    readonly List<string> _errors = [];

    public TableTests() => ProtocolLog.Error = _errors.Add;

    public void Dispose() => ProtocolLog.Error = _before;

    [Fact]
    public void Rows_name_only_what_differs_from_the_default()
    {
        var items = Read<Entity_Item>("\uFEFF" + """
            [
              {"id": 7, "name": "老湯杓", "model_scale": 0.5, "tip": "攪過一鍋等人的湯。"},
              {"id": 9}
            ]
            """);

        Assert.Equal(("老湯杓", 0.5f, 0, "攪過一鍋等人的湯。"), (items.Get(7)!.name, items.Get(7)!.model_scale, items.Get(7)!.atk, items.Get(7)!.tip));
        Assert.Equal("", items.Get(9)!.name);
    }

    [Theory]
    [InlineData("""{"id": 1, "nmae": "x"}""", "Item.json line 2: there is no field \"nmae\".")]
    [InlineData("""{"id": 1, "atk": "much"}""", "Item.json line 2: ")]
    [InlineData("""{"id": 1, "atk": 1.5}""", "Item.json line 2: ")]
    [InlineData("""{"id": 1,, "atk": 1}""", "Item.json line 2: ")]
    [InlineData("""{"id": 1}]]""", "Item.json line 2: ")]
    [InlineData("""[1]""", "Item.json line 2: a row is an object of fields.")]
    [InlineData("""{"id": 1}, {"id": 1}""", "Item: id 1 stands there twice.")]
    public void A_faulty_row_is_named_with_its_line(string row, string fault) =>
        Assert.StartsWith(fault, Assert.Throws<TableException>(() => Read<Entity_Item>($"[\n{row}\n]")).Message);

    [Fact]
    public void Some_tables_are_read_by_id_and_some_by_place()
    {
        var texts = Read<Entity_Parameter>("""[{"id": "62", "value": 4}, {"id": "FRIENDSHIP_1", "value": 60}]""");
        var jobs = Read<Entity_Job>("""[{"id": 5, "name": "first"}, {"id": 0, "name": "second"}]""");

        Assert.Equal(60, texts.Get("FRIENDSHIP_1")!.value);
        Assert.Equal("first", jobs.Get(0)!.name);
        Assert.Null(texts.Get("nothing"));
        Assert.Null(jobs.Get(2));
        Assert.Null(jobs.Get(-1));
        Assert.Equal(["Entity_Parameter: Can't get Param: id=nothing", "Entity_Job: Can't get Param: id=2", "Entity_Job: Can't get Param: id=-1"], _errors);
    }

    [Fact]
    public void Looking_a_row_up_makes_no_garbage()
    {
        var items = Read<Entity_Item>("""[{"id": 7}]""");
        items.Get(7);
        var before = GC.GetAllocatedBytesForCurrentThread();

        for (var i = 0; i < 1000; i++)
            items.Get(7);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    static T Read<T>(string json) where T : DataTable, new()
    {
        var table = new T();
        table.Read(Encoding.UTF8.GetBytes(json));
        return table;
    }
}
