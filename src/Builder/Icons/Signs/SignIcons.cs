/*
 * Lists the sign pictures to be made, each as a file name with a function that paints it when
 * called. Position in the arrays ties a glyph to its enamel and to the number in its file name, so
 * inserting an entry in the middle renumbers those behind it. Glyphs come from the theme or from
 * Emblems, digits from the main font, and Medal puts them on a disc or a gem.
 */
using SkiaSharp;
using Velmora.Engine;

namespace Velmora.Builder.Icons.Signs;

/// <summary>The signs of classes, damage types, weapons and costs, and of somebody unknown.</summary>
sealed class SignIcons : IMaker
{
    const string Somebody = "icon_character/pack/walker01.png";

    /// <summary>The theme's symbols of the classes, the referee first.</summary>
    public static readonly string[] Classes = ["crown", "warrior", "paladin", "mage", "necromancer", "ranger", "bard", "fighter", "assassin",
        "priest", "shaman"];

    /// <summary>
    /// Runs in step with Enamel.Elements. The single digit in the file name leaves room for nine
    /// entries, which gives 21 to 29.
    /// </summary>
    static readonly Func<SKPath>[] Damage =
        [() => Emblems.Burst, () => Emblems.Slash, () => Emblems.Thrust, () => Emblems.Flame, () => Emblems.Flake, () => Emblems.Bolt, () => Emblems.Leaf,
            () => Emblems.Sun, () => Emblems.Moon];

    static readonly Func<SKPath>[] Weapons =
    [
        () => Emblems.Crossed(Emblems.Sword, Emblems.Wand.At(32, 32, 1, -45)), () => Emblems.Shield, () => Emblems.Crossed(Emblems.Dagger, Emblems.Dagger),
        () => Emblems.Lance,
        () => Emblems.Lute, () => Emblems.Fist, () => Emblems.Bow, () => Emblems.Wand,
    ];

    IEnumerable<string> IMaker.Code => ["Icons/Signs", "Photo"];

    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new("icon_character/pack/ic_dialog_000.png", "", () => Medal.Unknown(content.Read(Somebody))) { Uses = [Somebody] };
        for (var i = 0; i < Classes.Length; i++)
        {
            // Locals inside the loop give each function its own values, since i is shared by the
            // rounds. The crown gets number 30, the shaman 40.
            var (name, enamel) = (Classes[i], Enamel.Classes[i]);
            yield return new($"icon_job/pack/sign_status_{i + 30}.png", Glyph.Symbols, () => Medal.Disc(Glyph.OfTheme(name), enamel));
        }
        for (var i = 0; i < Damage.Length; i++)
        {
            var (draw, enamel) = (Damage[i], Enamel.Elements[i]);
            yield return new($"icon_skillinfo/pack/ic_common_2{i + 1}.png", Glyph.Symbols, () => Medal.Disc(draw(), enamel));
        }
        for (var i = 0; i < Weapons.Length; i++)
        {
            var draw = Weapons[i];
            yield return new($"icon_skillinfo/pack/sign_weapon_0{i + 1}.png", Glyph.Symbols, () => Medal.Disc(draw(), Enamel.Steel));
        }
        for (var cost = 0; cost <= 3; cost++)
        {
            var number = cost;
            yield return new($"icon_skillinfo/pack/ic_cost_1{cost}.png", Path.GetFileName(Fonts.Main.Path), () => Medal.Gem(Letters(number.ToString())));
        }
    }

    static SKPath Letters(string text)
    {
        using var font = new SKFont(SKTypeface.FromFile(Fonts.Main.Path, Fonts.Main.Face), 76);
        var path = font.GetTextPath(text, SKPoint.Empty);
        var bounds = path.TightBounds;
        // Text starts on its baseline, mostly above y 0. Centring the tight bounds on 32, 32 puts
        // the ink itself, without the font's side spacing, where Place expects a glyph's middle.
        path.Transform(SKMatrix.CreateTranslation(32 - bounds.MidX, 32 - bounds.MidY));
        return path;
    }
}
