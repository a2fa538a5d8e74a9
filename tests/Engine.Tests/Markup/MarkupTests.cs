/*
 * Checks how markup becomes scene objects: attributes and elements fill fields, events call
 * methods, copies stay apart, and faults are reported with file and line. Inn and Guest are the
 * types being filled, with fields of many kinds, from numbers and lists to references by name.
 * Inn's methods only add to Heard, so a test can read which calls came and in what order. The long
 * Screen text serves the first two tests; the others bring short texts of their own.
 */
using System.Numerics;
using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>
/// Case doesn't matter in markup: "merry" and "Merry" both work. Calm is the zero value, which a
/// guest without a mood keeps.
/// </summary>
public enum Mood { Calm, Merry }

/// <summary>
/// No component, but filled from elements inside Inn.guests. Its sign attribute names an element
/// elsewhere in the screen and ends up as that very label.
/// </summary>
[Authored]
public sealed class Guest
{
    public string Title = "";
    public Mood Mood;
    public Label? Sign;
}

public sealed class Inn : Component
{
    /// <summary>
    /// Filled by the element's name, whatever its case. As the type doesn't allow null, a screen
    /// without a Door is refused, while the Labels marked with a question mark may stay null.
    /// </summary>
    public Button Door = null!;
    public Label? Sign;
    public Label? Elsewhere;
    /// <summary>
    /// Gathers the elements beds_0 and beds_1 in the order of their numbers.
    /// </summary>
    public List<Label> Beds = [];
    public SceneObject? Row;
    public int Rooms;
    public Mood Mood;
    public float[] Prices = [];
    public Color Paint;
    public Guest[] Guests = [];
    public UIEvent<int> OnCount = new();
    public string Heard = "";

    public void Open() => Heard += "open ";
    /// <summary>
    /// The number is written in the markup, as in Seat(1); one that doesn't parse is a fault of the
    /// file.
    /// </summary>
    public void Seat(int place) => Heard += $"seat {place} ";
    /// <summary>
    /// Named without brackets in the markup, it receives the event itself.
    /// </summary>
    public void Look(PointerEvent e) => Heard += $"look {e.Pressed!.Name} ";
    /// <summary>
    /// Greet(this) passes the button that carries the onClick, also when that button is a copy.
    /// </summary>
    public void Greet(Button who) => Heard += $"greet {who.Name} ";
}

public sealed class MarkupTests : ScreenTest
{
    const string Screen = """
        <Inn rooms="12" mood="merry" prices="1.5, 2" paint="gold">
          <Inn.guests>
            <Guest title="騎士" mood="Merry" sign="sign"/>
            <Guest title="旅人"/>
          </Inn.guests>
          <Image name="Hall" anchor="left tall" size="400 0" margin="0 20 0 30">
            <Label name="sign" with="TouchTrigger" catchesTouches="true" anchor="top" size="200 50" onClick="Seat(1)" onDown="Look">歡迎</Label>
            <Label name="beds_0">一</Label>
            <Label name="beds_1">二</Label>
            <Image name="row" template="true"><Button name="Pick" onClick="Seat(7); Greet(this)"/></Image>
          </Image>
          <Button name="door" style="gold" caption="進入" onClick="Open" anchor="bottom right" pos="-20 30" size="176 80"/>
        </Inn>
        """;

    [Fact]
    public void A_screen_is_what_its_file_says()
    {
        var inn = Show<Inn>(Screen);

        // "gold" gives E9B557 here, not the FFD700 of web colours.
        Assert.Equal((12, Mood.Merry, "E9B557FF"), (inn.Rooms, inn.Mood, inn.Paint.ToString()));
        Assert.Equal([1.5f, 2f], inn.Prices);
        Assert.Equal(["一", "二"], inn.Beds.Select(bed => bed.Text));
        Assert.Equal([("騎士", Mood.Merry), ("旅人", Mood.Calm)], inn.Guests.Select(guest => (guest.Title, guest.Mood)));
        Assert.Same(inn.Sign, inn.Guests[0].Sign);
        Assert.Null(inn.Elsewhere);
        // The screen is 1920 x 1080 with zero in its middle and y going up. The door's centre is
        // 20 and half its width from the right edge, 30 and half its height from the bottom: 852,
        // -470.
        Assert.Equal(new Vector2(960 - 20 - 176 / 2f, -540 + 30 + 80 / 2f), UITree.AreaOf(inn.Door.Object).Center);
        // 400 wide from the left edge at -960. Of the margin, 20 goes off the top at 540 and 30
        // off the bottom at -540.
        Assert.Equal(new Area(new(-960, -510), new(-560, 520)), UITree.AreaOf(inn.Object.Find("Hall")!));

        Player.Tap("進入");
        Player.Tap("歡迎");
        // One tap on the sign gives two calls, onDown before onClick.
        Assert.Equal("open look sign seat 1 ", inn.Heard);
    }

    [Fact]
    public void Every_copy_of_a_screen_stands_for_itself()
    {
        var template = Markup.Read(Screen, "Inn.xml");
        var (first, second) = (template.Copy(Root).Get<Inn>()!, template.Copy(Root).Get<Inn>()!);
        second.Sign!.Text = "客滿";
        // Guests are plain objects in an array. If the copies shared them, this would empty the
        // title in the first screen too.
        second.Guests[0].Title = "";

        Assert.Equal(("歡迎", "騎士"), (first.Sign!.Text, first.Guests[0].Title));
        Assert.Equal("Inn(Clone)", first.Name);

        // A row that is kept to be copied neither shows nor runs, its copies do both and call their own screen.
        Assert.False(second.Row!.IsActive);
        var row = second.Row.Copy(second.Object, active: true);
        PointerEvents.Click(row.Find("Pick")!);
        Assert.Equal(("", "seat 7 greet Pick "), (first.Heard, second.Heard));
    }

    [Theory]
    [InlineData("<Inn><Button name='Door'/>\n<Tavern/></Inn>", 2, "Tavern")]
    [InlineData("<Inn roms='3'><Button name='Door'/></Inn>", 1, "roms")]
    [InlineData("<Inn rooms='many'><Button name='Door'/></Inn>", 1, "many")]
    [InlineData("<Inn mood='sour'><Button name='Door'/></Inn>", 1, "Calm, Merry")]
    [InlineData("<Inn>\n<Button name='Door' onClick='Shut'/></Inn>", 2, "Shut")]
    [InlineData("<Inn>\n<Button name='Door' onClick='Seat(one)'/></Inn>", 2, "one")]
    [InlineData("<Inn>\n<Button name='Door' style='velvet'/></Inn>", 2, "velvet")]
    [InlineData("<Inn elsewhere='Attic'><Button name='Door'/></Inn>", 1, "Attic")]
    [InlineData("<Inn/>", 1, "Door")]                                           // a field that may not be null
    [InlineData("<Inn><Button name='Door'/>\n\n<Image sprite='icons#none'/></Inn>", 3, "icons#none")]
    [InlineData("<Inn><Button name='Door'/>\n<Image></Inn>", 2, "Image")]       // no XML
    public void A_faulty_file_is_refused_by_line(string xml, int line, string named)
    {
        // One mistake must give exactly one fault, without others in its wake. No asset exists for
        // this check, which is what makes icons#none a fault.
        var fault = Assert.Single(Markup.Check(xml, "ui/Inn.xml", hasAsset: _ => false));

        Assert.Equal(("ui/Inn.xml", line), (fault.File, fault.Line));
        Assert.Contains(named, fault.Message);
        // Check only lists the faults; Read throws on the same text.
        Assert.Throws<MarkupException>(() => Markup.Read(xml, "ui/Inn.xml"));
    }

    [Fact]
    public void It_serves_scenes_in_three_dimensions()
    {
        var scene = Markup.Read("<Scene><Object name='Gate' pos='1 2 3' rot='0 90 0' scale='2'><Object name='Bell' pos='0 1 0'/></Object></Scene>",
            "s012.xml").Copy();

        // The Gate's scale of 2 doubles the Bell's offset of 0, 1, 0, and a turn about y leaves it
        // upright: 1, 2 + 2, 3.
        var bell = scene.Find("Bell")!;
        Assert.Equal(("s012(Clone)", new Vector3(1, 4, 3)), (scene.Name, bell.Position));
        Assert.Null(bell.Get<UIRect>());
        // A quarter turn about y points forward along x. The comparison allows for rounding after
        // four decimals.
        Assert.Equal(1, scene.Find("Gate")!.Forward.X, 4);

        // Also between the elements of a screen, where "size" is the particles' own and no rect's.
        var sparks = Show<ParticleSystem>("<Image><ParticleSystem pos='1 2 3' size='0.1 0.2'/></Image>");
        Assert.Equal((new Vector3(1, 2, 3), new Vector2(0.1f, 0.2f)), (sparks.Object.LocalPosition, sparks.Size));
    }

    [Fact]
    public void The_theme_names_its_faults()
    {
        // Both faults have to be in one exception, so reading goes on past the first.
        var fault = Assert.Throws<MarkupException>(() => Theme.Read("<theme>\n<frame name='a' text='none'><fill color='mauve'/></frame></theme>", "theme.xml"));
        Assert.Contains("theme.xml(2): 'mauve' is no colour.", fault.Message);
        Assert.Contains("'none', which is not in the theme", fault.Message);
    }
}
