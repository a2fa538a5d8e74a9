using Velmora.Protocol;

namespace Velmora.Builder.Figures;

/// <summary>Photographs all figures of a kind side by side, so that their maker can compare them.</summary>
public static class SheetCommand
{
    const string Help = """
        sheet KIND PICTURE.png [DEGREES]
          KIND: classes, stars, hair, faces, weapons, stances, tempers, people, monsters, or the name of a knight's movement ("Hello"), person or monster
          DEGREES: how far everybody is turned to their left (default 20)
        """;

    /// <summary>Somebody ready for the picture, and how much room they take.</summary>
    sealed record Sitter(IEnumerable<Subject> Subjects, float Width = 2.2f, float Height = 4.2f);

    public static int Run(IReadOnlyList<string> args)
    {
        if (args.Count is < 2 or > 3 || Find(args[0]).ToList() is not { Count: > 0 } sitters)
        {
            Console.Error.WriteLine(Help);
            return 1;
        }
        var turn = args.Count > 2 ? float.Parse(args[2]) : 20;
        var subjects = new List<Subject>();
        var columns = (int)MathF.Ceiling(MathF.Sqrt(sitters.Count * 2.8f));
        var (width, height) = (sitters.Max(sitter => sitter.Width), sitters.Max(sitter => sitter.Height));
        for (var i = 0; i < sitters.Count; i++)
            foreach (var subject in sitters[i].Subjects)
                subjects.Add(subject with { Mesh = subject.Mesh.Copy().Turn(0, turn).Move(i % columns * width, -(i / columns) * height, 0) });
        var shot = Shot.Of(subjects, new(0, .1f, 1), 8, 1920, 1080, .97f) with { Smooth = 2 };
        File.WriteAllBytes(args[1], Photographer.Take(subjects, shot).On(0xB9D4E0).ToPng());
        return 0;
    }

    static IEnumerable<Sitter> Find(string kind) => kind switch
    {
        "classes" => from isMale in (bool[])[false, true] from type in Enumerable.Range(0, Costumes.ClassCount) select Knight(type * 7 + (isMale ? 3 : 0),
            isMale, type, 3, Movements.Standing(isMale)),
        "stars" => from type in Enumerable.Range(0, Costumes.ClassCount) from star in Enumerable.Range(1, 6) select Knight(type + star, star % 2 == 0, type,
            star, Movements.Standing(star % 2 == 0)),
        "hair" => from isMale in (bool[])[false, true] from style in Enumerable.Range(0, 21) select Bust(style, isMale, HairStyles.Make("", isMale, style)),
        "faces" => from isMale in (bool[])[false, true] from eye in Enumerable.Range(0, 24) select Bust(eye, isMale, null),
        "weapons" => from weapon in Weapons.Names where weapon.Star is 1 or 4
            select new Sitter([new Subject(Weapons.Make("", weapon.Type, weapon.Shape, weapon.Star)
            .Slots[0].Mesh.Copy().Move(0, 1, 0))], 1.1f, 2.7f),
        "stances" => Enumerable.Range(1, Stances.Count).Select(number => Armed(number, Stances.Of(number), Stances.HeldIn(number))),
        // Each class strikes, is hurt, sits down, and wins.
        "tempers" => from temper in Temper.All from moment in ((string Clip, float Share)[])[("common", .34f), ("common", .45f), ("cast", .43f), ("Hurt", .3f),
            ("Dead", 0), ("WinPose", .3f), ("WinPose", 1)]
                     select Of(temper.Key, moment.Clip, moment.Share),
        "people" => Townsfolk.People.Select(person => Posed(person.Make(), "stand01", 0, person.Height)),
        "monsters" => Monsters.All.Select(monster => Posed(monster.Make(monster.Name), "battle", 0, 1)),
        _ => Frames(kind),
    };

    /// <summary>A knight's movement, or all that a person or monster can do.</summary>
    static IEnumerable<Sitter> Frames(string name)
    {
        var kind = name.TrimEnd("0123456789".ToCharArray());
        if (Enum.TryParse<EJob>(name[kind.Length..], out var job) && Temper.All.ContainsKey(job) && Clips.Value.Exists(known => known.Name == name))
            return Enumerable.Range(0, 12).Select(i => Of(job, kind, i / 11f));
        if (Clips.Value.Find(clip => clip.Name == name) is { } clip)
            return Enumerable.Range(0, 12).Select(i => Armed(1, clip.At(clip.Seconds * i / 11), Held.None));
        var model = Townsfolk.People.FirstOrDefault(person => person.Name == name)?.Make()
            ?? Monsters.All.FirstOrDefault(monster => monster.Name == name).Make?.Invoke(name);
        return model is null ? [] : from action in model.Clips from i in Enumerable.Range(0, 8) select Posed(model, action.Name, i / 7f, 1);
    }

    static Sitter Posed(Model model, string clip, float share, float scale)
    {
        var action = model.Clips.First(known => known.Name == clip);
        var subjects = model.Posed(model.Stand(action.At(share * action.Seconds)))
            .Select(slot => Subject.Of(slot with { Mesh = slot.Mesh.Scale(scale) })).ToList();
        return new(subjects, 2.2f * MathF.Max(.5f, subjects.Max(subject => subject.Mesh.Vertices.Max(v => MathF.Abs(v.Position.X)))),
            1.15f * MathF.Max(1, subjects.Max(subject => subject.Mesh.Vertices.Max(v => v.Position.Y))));
    }

    static Face FaceOf(int i, bool isMale) => new((isMale ? Eyes.Male : Eyes.Female)[i % 24],
        i % 24 < Eyes.FirstSpecial ? Skins.Eyes[i % 7] : Eyes.SpecialColor(i % 24), i % Brows.Count, HairOf(i).Shade(.6f), i % Mouths.Count);

    static Vector3 HairOf(int i) => Skins.Hair[(i * 3 + 3) % Skins.Hair.Length];

    static Sitter Bust(int i, bool isMale, Model? hair)
    {
        var skin = Skins.Colors[i % 7 == 6 ? 2 : i % 4 == 3 ? 1 : 0];
        var bust = new Dressed(new Model("") { Bones = [new("L11", null, default)] }).Face(Head.Make(""), FaceOf(i, isMale), skin);
        return new((hair is null ? bust : bust.Hair(hair, HairOf(i))).With(skin), 1.7f, 1.9f);
    }

    static Sitter Knight(int i, bool isMale, int type, int star, Pose pose, params (string Weapon, bool InRight)[] weapons)
    {
        var knight = new Dressed(Body.Make("", Costumes.Of(type, star), isMale), pose)
            .Face(Head.Make(""), FaceOf(i % Eyes.FirstSpecial, isMale), Skins.Colors[0])
            .Hair(Covered(Costumes.HatOf(type, star), (isMale ? HairStyles.Male : HairStyles.Female)[i % 21]), HairOf(i));
        foreach (var (weapon, inRight) in weapons)
            knight.Hold(Weapons.Make(weapon, weapon[0] - '0', weapon[1] - '0', star, inRight), inRight);
        return new(knight.With(Skins.Colors[0]));
    }

    /// <summary>A hat, and the hair under it.</summary>
    static Model Covered(Hat hat, Action<Hair> style)
    {
        var (hair, worn) = (new Hair(hat.Main), hat.Make());
        style(hair);
        return new Model("") { Bones = Hair.Bones }.With("hat", worn)
            .With("tie", Hat.Cover(Hair.Hang(hair.Ties), worn)).With("hair", Hat.Cover(Hair.Hang(hair.Strands), worn));
    }

    static readonly Lazy<List<Clip>> Clips = new(() => Movements.Library("", false).Clips);

    /// <summary>A moment of a class's own movement.</summary>
    static Sitter Of(EJob job, string clip, float share)
    {
        var moment = Clips.Value.First(known => known.Name == clip + (int)job);
        return Armed((int)job, moment.At(share * moment.Seconds), Temper.All[job].Held, (int)job);
    }

    static Sitter Armed(int number, Pose pose, Held held, int? type = null) => held switch
    {
        Held.Shield => Knight(number, number % 2 == 0, type ?? number % 2 + 1, 3, pose, ("01", true), ("11", false)),
        Held.TwoWeapon => Knight(number, number % 2 == 0, 8, 3, pose, ("02", true), ("02", false)),
        Held.Lance => Knight(number, number % 2 == 0, 1, 3, pose, (number % 2 == 0 ? "21" : "22", false)),
        Held.Guitar => Knight(number, number % 2 == 0, 6, 3, pose, ("51", false)),
        Held.Fist => Knight(number, number % 2 == 0, 7, 3, pose, (number % 2 == 0 ? "62" : "61", true), (number % 2 == 0 ? "62" : "61", false)),
        Held.Bow => Knight(number, number % 2 == 0, 5, 3, pose, ("41", false)),
        Held.Wand => Knight(number, number % 2 == 0, type ?? (number < 16 ? 3 : ((int[])[4, 9, 10])[number % 3]), 3, pose, ($"3{number % 3 + 1}", false)),
        _ => Knight(number, false, 0, 3, pose),
    };
}
