/*
 * Lists the files of bundle npc, one for each person and one for each of two pets, and builds the
 * clips a person moves by. A model is built inside the lambda handed to MadeFile, not while
 * listing. Movements takes one standing pose, the person's own or a default, derives the everyday
 * clips from it, adds fighting and entrance clips where the person has them, and passes each
 * through Trailing and OnGround.
 */
namespace Velmora.Builder.Figures;

/// <summary>Everybody in bundle "npc", and how they pass the time.</summary>
public sealed class Townsfolk : IMaker
{
    public IEnumerable<MadeFile> List(Content content) =>
    [
        .. People.Select(person => new MadeFile($"npc/{person.Name}.glb", "", () => GltfWriter.Write(person.Make(), Rig.Unit * person.Height))),
        new("npc/gougou.glb", "", () => GltfWriter.Write(Pets.Tick("gougou"))),
        new("npc/gugu.glb", "", () => GltfWriter.Write(Pets.Owl("gugu"))),
    ];

    /// <summary>
    /// A new list is put together at each read, so keep the result when it is needed more than
    /// once.
    /// </summary>
    public static IEnumerable<Person> People =>
        [.. WindTownPeople.All, .. ClockTownPeople.All, .. BookTownPeople.All, .. RoundTable.All, .. PassersBy.All, .. Wayfarers.All];

    /// <summary>stand01, sit01 and walk01 repeat; the others end where they began.</summary>
    public static IEnumerable<Clip> Movements(Person person)
    {
        // The prefix Figures has to stay: inside this class the bare name Movements means this
        // method.
        var stands = person.Stands ?? Figures.Movements.Standing(person.IsMale);
        List<Clip> clips =
        [
            new("stand01", 4.8f, t => stands.Copy().Alive(t, 4.8f)),
            new("sit01", 4.8f, t => OnSeat(person, stands).Alive(t, 4.8f)),
            Walking(stands),
            Habits.Hello(stands, person.Waves) with { Name = "hello01" },
            Habits.Hello(OnSeat(person, stands), person.Waves) with { Name = "sithello01" },
            (person.Tapped ?? Surprised)(stands) with { Name = "click01" },
            (person.Idle ?? LookingAbout)(stands) with { Name = "idle01" },
        ];
        if (person.Fights != Held.None)
            clips.AddRange(Fighting(person.Fights));
        if (person.Enters is { } enters)
            clips.Add(enters(Stances.ReadyWith(person.Fights)) with { Name = "activate" });
        // Select runs late, so each pass over the result trails and grounds the clips again.
        return clips.Select(clip => clip.Trailing().OnGround(person.Build));
    }

    /// <summary>The knights' movements under the names that monsters have; "skill" is an adviser's.</summary>
    static IEnumerable<Clip> Fighting(Held held)
    {
        yield return new("battle", 3.2f, t => Stances.ReadyWith(held).Alive(t, 3.2f, 1.6f));
        foreach (var clip in Actions.Blows(held))
        {
            yield return clip;
            if (clip.Name == "area")
                yield return clip with { Name = "skill" };
        }
        // Reactions outside these four are dropped. Condition1 becomes condition1, then condition
        // once the digit is trimmed.
        foreach (var clip in Actions.Reactions())
            if (clip.Name is "Hurt" or "Death" or "Dead" or "Condition1")
                yield return clip with { Name = clip.Name.ToLowerInvariant().TrimEnd('1') };
    }

    public static Pose OnSeat(Person person, Pose stands) => stands.Seated(person.Height, person.Build.Y);

    /// <summary>Two steps a second, made for 0.7 m a second.</summary>
    static Clip Walking(Pose stands) => new("walk01", 1, t =>
    {
        // One turn of the circle in the clip's single second. At t = .25 sin is 1: legL is at -26,
        // legR at 26, and each arm swings against the leg of its side. At t = 0 kneeL bends by 32
        // while kneeR stays at 10. The hips rise with |cos|, so twice a turn, highest as the legs
        // pass.
        var (sin, cos) = MathF.SinCos(t * MathF.Tau);
        var pose = stands.Copy();
        return pose.Turn("legL", -26 * sin).Turn("legR", 26 * sin).Turn("kneeL", 10 + 22 * MathF.Max(0, cos)).Turn("kneeR", 10 + 22 * MathF.Max(0, -cos))
            .Turn("armL", 16 * sin).Turn("armR", -16 * sin).Turn("hips", 0, 5 * sin).Turn("chest", 3, -8 * sin).Turn("L11", -3, 4 * sin)
            .Move("hips", 0, .03f * MathF.Abs(cos), 0);
    });

    static Clip Surprised(Pose stands)
    {
        // Two keys below start from this pose, so each takes a copy.
        var up = stands.Copy().Turn("L11", -8).Turn("armL", 0, 0, 22).Turn("armR", 0, 0, -22);
        return Poses.Through("", (0, stands), (.12f, stands.Copy().Crouch(.08f)), (.32f, up.Copy().Rise(.16f)), (.5f, up.Copy().Crouch(.06f)), (.9f, stands));
    }

    static Clip LookingAbout(Pose stands) => Poses.Through("", (0, stands), (.6f, stands.Copy().Turn("L11", 0, 34).Turn("chest", 0, 10)),
        (1.4f, stands.Copy().Turn("L11", 4, 30).Turn("chest", 0, 10)),
        (2.2f, stands.Copy().Turn("L11", 0, -30).Turn("chest", 0, -10)), (2.9f, stands.Copy().Turn("L11", -4, -26)), (3.6f, stands));
}
