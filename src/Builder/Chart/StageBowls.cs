namespace Velmora.Builder.Chart;

/// <summary>
/// Stages of the story are bowls: full when it's the player's turn, empty once done,
/// golden when done perfectly, under a lid while locked. The rim says what waits.
/// </summary>
sealed class StageBowls : IMaker
{
    const float Rim = 1.02f;

    /// <summary>By main_story_icon of the quest: a fight, a talk, a boss.</summary>
    static readonly Vector3[] Kinds = [Red, Teal, Violet];

    static readonly Vector3 Soup = Hex("F2A03E"), Golden = Hex("F5BD4C"), China = Hex("FFF4DC"), Lid = Hex("A9A2BA"), Dull = Hex("8D879C");

    public IEnumerable<MadeFile> List(Content content)
    {
        for (var kind = 0; kind < Kinds.Length; kind++)
        {
            var own = kind;
            yield return new($"img_chart/pack/bowl{kind}_new.png", "", () => Photograph(Bowl(own, China, Kinds[own]).Add(Full())));
            yield return new($"img_chart/pack/bowl{kind}_done.png", "",
                () => Photograph(Bowl(own, China, Kinds[own]).Add(Inside("F7E8CA")).Add(Spoon(Hex("C3CEDE")))));
            yield return new($"img_chart/pack/bowl{kind}_perfect.png", "",
                () => Photograph(Bowl(own, Golden, Hex("FFDB7A"), Look.Metal).Add(Inside("F0B04A")).Add(Spoon(Hex("FFF0C0")))));
        }
        yield return new("img_chart/pack/bowl_locked.png", "", () => Photograph(Bowl(0, Hex("B9B3C4"), Dull).Add(Cover())));
    }

    static byte[] Photograph(Mesh bowl) => Photographer.Take(bowl, new Shot
    {
        Eye = new(0, 5.05f, 7.2f), Target = new(0, .16f, 0), FieldOfView = 18, Width = 360, Height = 360, Outline = 2.4f, Smooth = 3,
    }).ToPng();

    static Mesh Bowl(int kind, Vector3 china, Vector3 rim, Look look = Look.Plain)
    {
        var bowl = Cylinder(.50f, .46f, .16f, 32).Move(0, -.56f, 0).Add(Lathe([(0, -.50f), (.42f, -.50f), (.72f, -.34f), (.94f, -.02f), (Rim, .34f)], 44, 80))
            .Paint(china, look)
            .Add(Lathe([(.86f, -.20f), (.967f, -.01f), (1.017f, .14f)], 44, 80).WithoutOutline().Paint(rim, look))
            .Add(Ring(Rim, .065f, 56, 10).Move(0, .35f, 0).Paint(rim, look));
        return kind < 2 ? bowl : bowl.Add(Ring(.20f, .06f, 22, 8).Turn(90).Move(1.10f, .16f, 0).AndMirrored().Paint(Gold, Look.Metal));
    }

    static Mesh Inside(string china) =>
        Lathe([(0, -.34f), (.5f, -.28f), (.84f, .06f), (.99f, .34f)], 40, 80).Inverted().WithoutOutline().Paint(china, Look.NoRim);

    static Mesh Spoon(Vector3 silver) =>
        Ball(.20f, .05f, .27f).Add(Box(.08f, .05f, .95f, .02f).Move(0, .02f, -.62f)).Turn(36).Turn(0, -43).Move(.10f, -.05f, .22f).Paint(silver, Look.Metal);

    static Mesh Full()
    {
        var soup = Cylinder(.95f, .95f, .04f, 44).Move(0, .20f, 0).Paint(Soup, Look.NoRim)
            .Add(Cylinder(.72f, .72f, .045f, 40).Move(-.06f, .203f, .04f).Paint("F8B95C", Look.NoRim));
        foreach (var (x, z, size, color) in (ReadOnlySpan<(float, float, float, string)>)[(-.42f, .16f, .15f, "E8604F"), (.34f, .34f, .13f, "FFF3D2"),
            (.46f, -.16f, .15f, "E8604F"),
            (-.12f, -.34f, .14f, "FFF3D2"), (.02f, .12f, .12f, "86B057"), (-.5f, -.24f, .11f, "86B057"), (.12f, .52f, .10f, "86B057")])
            soup.Add(Ball(size, size * .55f, size).Move(x, .235f, z).Paint(color));
        return soup.WithoutOutline().Add(Cylinder(.065f, .055f, 1.3f, 10).Move(0, .65f, 0).Paint(Leather)
            .Add(Ball(.09f).Move(0, 1.3f, 0).Paint(Gold, Look.Metal)).Turn(-9, 0, -35).Move(.40f, .20f, -.20f));
    }

    static Mesh Cover() => Lathe([(1.08f, .34f), (1.10f, .40f), (.96f, .52f), (.62f, .76f), (.14f, .90f), (0, .92f)], 44, 40).Paint(Lid)
        .Add(Ring(.62f, .03f, 44, 8).Move(0, .77f, 0).WithoutOutline().Paint(Dull)).Add(Cylinder(.12f, .09f, .16f, 14).Move(0, .98f, 0).Paint(Dull))
        .Add(Ball(.17f, .13f, .17f).Move(0, 1.10f, 0).Paint("C9C3D2"));
}
