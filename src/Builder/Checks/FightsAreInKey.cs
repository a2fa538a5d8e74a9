using Velmora.Builder.Sound;

namespace Velmora.Builder.Checks;

/// <summary>Blows and spells play no note that the key of some battle's music doesn't have.</summary>
public sealed class FightsAreInKey : IContentCheck
{
    const string Pack = "soundfx_chara_monster";

    public IEnumerable<Fault> Run(Content content)
    {
        if (!content.HasTables || !content.Files.Contains(SoundMaker.Band) || SoundMaker.Faults(content).Any())
            return [];
        var tunes = content.Tables.Scene.param.Where(scene => scene.type == ScenesAreSet.Battle).Select(scene => $"music/{scene.bgm_id}.txt").Distinct()
            .Where(content.Files.Contains).Select(file => (File: file, Notes: KeyOf(file, SoundMaker.Read(content, file)).Notes.ToList())).ToList();
        return from played in SoundMaker.Recipes(content)
               where played.Sound.Packs.Contains(Pack)
               let wrong = tunes.Find(tune => played.Recipe.Pitches.Any(pitch => !tune.Notes.Contains(pitch % 12)))
               where wrong.File is not null
               select SoundMaker.FaultOf(played.Sound, $"plays a note that the key of {wrong.File} doesn't have");
    }

    static Key KeyOf(string file, string text) => new(new Tune(file, text).Setting("key", null));
}
