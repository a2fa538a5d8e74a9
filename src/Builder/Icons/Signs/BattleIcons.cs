/*
 * Lists the skill and buff icons as file names paired with functions that draw them on request,
 * skills on a round medal and buffs on a tile.
 */
namespace Velmora.Builder.Icons.Signs;

/// <summary>The icons of skills and buffs.</summary>
sealed class BattleIcons : IMaker
{
    IEnumerable<string> IMaker.Code => ["Icons/Signs", "Photo"];

    public IEnumerable<MadeFile> List(Content content)
    {
        foreach (var (name, draw) in SkillGlyphs.All)
            yield return new($"icon_skill/pack/{name}.png", Glyph.Symbols, () => Medal.Disc(draw(), SkillGlyphs.EnamelOf(name), .6f));
        // A buff whose value changes yields two files, the others one without a suffix.
        foreach (var (name, buff) in BuffGlyphs.All)
            foreach (var change in buff.Changes ? (string[])["_up", "_down"] : [""])
                yield return new($"icon_buff/pack/{name}{change}.png", Glyph.Symbols, () => Medal.Tile(buff.Draw(), buff.Enamel, change));
    }
}
