namespace Velmora.Builder.Effects;

/// <summary>Gives every boss its entrance and its end: by its model's name, all after the same two effects, until it gets a file of its own.</summary>
sealed class BossEffects : IMaker
{
    const int Boss = 1, ModelCode = 4;

    IEnumerable<string> IMaker.Code => ["Effects", "Figures", "Modelling"];

    public IEnumerable<MadeFile> List(Content content)
    {
        if (!content.HasTables)
            return [];
        return
        [
            new("effect/footnote.glb", "", static () => GltfWriter.Write(new Gag(Way.Over, Footnote).Hit("footnote"))),
            .. from boss in content.Tables.Monster.param.Where(monster => monster.type == Boss)
               .Select(monster => monster.tex_id[..Math.Min(ModelCode, monster.tex_id.Length)]).Distinct()
               from moment in (string[])["activate", "death"]
               let pattern = $"effect/boss_{moment}.xml"
               select new MadeFile($"effect/{boss}_{moment}.xml", "", () => content.Read(pattern)) { Uses = [pattern] },
        ];
    }

    /// <summary>The notary's seal, with the ※ that follows whatever she says.</summary>
    static Mesh Footnote()
    {
        const float dot = .085f, apart = .33f;
        var mark = Box(.92f, .085f, .06f, .02f).Turn(0, 0, 45).Add(Box(.92f, .085f, .06f, .02f).Turn(0, 0, -45));
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
            mark.Add(Cylinder(dot, dot, .06f, 16).Turn(90).Move(x * apart, y * apart, 0));
        return Cylinder(.66f, .66f, .1f, 40).Turn(90).Paint("D2334F").Add(Ring(.64f, .07f, 40, 8).Turn(90).Paint("B0243F"))
            .Add(mark.Move(0, 0, .07f).Paint(Ivory, Look.Glow));
    }
}
