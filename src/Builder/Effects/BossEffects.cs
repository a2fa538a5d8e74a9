namespace Velmora.Builder.Effects;

/// <summary>Gives every boss its entrance and its end: by its model's name, all after the same two effects, until it gets a file of its own.</summary>
sealed class BossEffects : IMaker
{
    const int Boss = 1, ModelCode = 4;

    public IEnumerable<MadeFile> List(Content content)
    {
        if (!content.HasTables)
            return [];
        return
            from boss in content.Tables.Monster.param.Where(monster => monster.type == Boss)
            .Select(monster => monster.tex_id[..Math.Min(ModelCode, monster.tex_id.Length)]).Distinct()
            from moment in (string[])["activate", "death"]
            let pattern = $"effect/boss_{moment}.xml"
            select new MadeFile($"effect/{boss}_{moment}.xml", "", () => content.Read(pattern)) { Uses = [pattern] };
    }
}
