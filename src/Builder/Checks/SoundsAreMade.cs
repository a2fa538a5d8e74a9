/*
 * Looks up the hit and range sound of each PoseDialog row in one sound pack; empty names are
 * skipped, and without tables nothing is checked.
 */
namespace Velmora.Builder.Checks;

/// <summary>What skills sound like has been made.</summary>
public sealed class SoundsAreMade : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) =>
        from row in content.HasTables ? content.Tables.PoseDialog.param : []
        from sound in new[] { row.hit_sound, row.range_sound }
        where sound.Length > 0 && !content.Has($"soundfx_chara_monster/pack#{sound}")
        select TableCheck.At(content.Tables.PoseDialog, row, $"there is no sound {sound} in soundfx_chara_monster/pack.");
}
