/*
 * Turns two tables into posters for the help pages and the banners. List makes one file for each
 * entry and names it after the entry's key; Files changes the short names into paths, and Poster
 * does the drawing. A hint has no title, so its things take the middle, while each banner has one,
 * which moves them to the right.
 */
namespace Velmora.Builder.Icons.Views;

/// <summary>Composes the pictures of the help pages, and the banners that the content server gives out.</summary>
sealed class Posters : IMaker
{
    /// <summary>
    /// Against a place of 16 by 9 a hint is taller and loses the sides, a banner is wider and loses
    /// top and bottom.
    /// </summary>
    const int HintWidth = 800, HintHeight = 592, BannerWidth = 797, BannerHeight = 344;

    /// <summary>By the number of the help page: where, and what. Things are bundle and name.</summary>
    static readonly Dictionary<int, (string Place, string Things)> Hints = new()
    {
        [101] = ("s131", "hub/story item/i19015"),
        [102] = ("s203", "hub/challenge"),
        [103] = ("s006", "hub/arena item/i13034"),
        [104] = ("s201", "hub/island item/i18001"),
        [105] = ("s012", "hub/mall item/ic_item_02 item/ic_item_05"),
        [106] = ("s003", "hub/vip item/ic_item_08"),
        [107] = ("s012", "hub/arena item/ic_item_01"),
        [108] = ("s012", "hub/board hub/scroll"),
        [109] = ("s022", "characterbig/ic_character_22 item/i17014"),
        [110] = ("s012", "hub/mail item/i60001"),
        [111] = ("s013", "store/bag3 store/bag2 store/bag5"),
        [112] = ("s003", "hub/anvil item/i27005 item/w015"),
        [113] = ("s003", "hub/anvil item/i24003 item/i19008"),
        [114] = ("s003", "item/w026 item/i17010"),
        [115] = ("s003", "hub/bag"),
        [116] = ("s005", "characterbig/ic_character_20 characterbig/ic_character_23 characterbig/ic_character_25"),
        [117] = ("createcharacter", "item/ic_item_01 skillinfo/ic_common_22 skillinfo/ic_common_24"),
        [118] = ("s014", "item/i17003 item/i20002"),
        [119] = ("s003", "hub/pot item/i18001 item/i18006"),
        [120] = ("s014", "skill/s03_fire_big skill/s01_cut skill/s02_guard"),
        [121] = ("s003", "hub/order job/sign_status_31 job/sign_status_33"),
        [122] = ("s003", "item/a015 item/h015 item/w015"),
        [123] = ("s022", "item/i19001 item/i17014"),
        [124] = ("s012", "item/i60001 item/i17007"),
        [125] = ("createcharacter", "item/s01 item/s04 item/s02"),
        [126] = ("s013", "character/jinbuhuan item/ic_item_03"),
        [127] = ("s003", "item/i19001 item/i17004"),
        [128] = ("s131", "hub/story item/i13020"),
    };

    /// <summary>
    /// The place must be one of PlaceMaker.Names, from which PlacePictures makes the background
    /// that Poster reads. Files and Bag use nothing but their arguments, so they can run here while
    /// the type is still being set up.
    /// </summary>
    static readonly Dictionary<string, Poster> Banners = new()
    {
        ["mall1"] = new("s012", Files("store/diamond5")) { Title = "諾言大放送", Below = "放了十年，都沒過期。" },
        ["mall2"] = new("s013", Files("store/contract1 store/contract3")) { Title = "契約請簽名", Below = "每天都來領，他們會想你。" },
        ["mall3"] = new("createcharacter", Files("item/s01 item/s04 item/s02")) { Title = "換件衣服吧", Below = "湯漬洗不掉的那件先脫。" },
        ["mall4"] = new("s014", Files("store/gift3 item/ic_item_05")) { Title = "帶點東西回家", Below = "家裡的人說不用。要帶。" },
        ["bag1"] = Bag(1, "s012"), ["bag2"] = Bag(2, "s013"), ["bag3"] = Bag(3, "s014"), ["bag4"] = Bag(4, "s131"), ["bag5"] = Bag(5, "s201"),
        ["bag6"] = Bag(6, "s151"),
        ["bagTicket"] = new("s012", Files("item/i15010")) { Title = "用券抽福袋", Below = "券也搖過了。" },
    };

    IEnumerable<string> IMaker.Code => ["Icons", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) =>
    [
        .. Hints.Select(hint => new Poster(hint.Value.Place, Files(hint.Value.Things))
            .ToFile(content, $"img_hint/pack/hint_{hint.Key}.jpg", HintWidth, HintHeight)),
        .. Banners.Select(banner => banner.Value.ToFile(content, $"{Place.Pictures}/{banner.Key}.jpg", BannerWidth, BannerHeight)),
    ];

    /// <summary>
    /// The star counts from 1: 3 picks the third numeral and store/bag3. There are six numerals,
    /// and a star outside 1 to 6 throws.
    /// </summary>
    static Poster Bag(int star, string place) => new(place, Files($"store/bag{star}")) { Title = $"{"一二三四五六"[star - 1]}星福袋", Below = "搖過了，聽不出來。" };

    /// <summary>
    /// A name such as hub/story becomes icon_hub/pack/story.png. Names are parted by one space, as
    /// two in a row would give an empty name; their order counts, since the first stands in front.
    /// </summary>
    static string[] Files(string things) => [.. things.Split(' ').Select(thing => $"icon_{thing.Replace("/", "/pack/")}.png")];
}
