using SkiaSharp;

namespace Velmora.Builder.Figures;

/// <summary>Pictures of figures and their things for cells, dialogues and the creation screen, each under its figure's name.</summary>
public sealed class Photographs : IMaker
{
    const int Size = 256;

    public IEnumerable<MadeFile> List(Content content) => [.. Portraits(), .. Items(content), .. Choices()];

    static MadeFile Photo(string path, Func<byte[]> make) => new($"{path}.png", "", make);

    static IEnumerable<MadeFile> Portraits()
    {
        foreach (var person in Townsfolk.People)
            yield return Photo($"icon_character/pack/{person.Name}", () => Portrait(person.Make(), Size).ToPng());
        foreach (var (name, make) in Monsters.All)
            yield return Photo($"icon_character/pack/{name}", () => Portrait(make(name), Size).Rounded().ToPng());
        yield return Photo("icon_character/pack/gougou", () => Portrait(Pets.Tick(""), Size).ToPng());
        yield return Photo("icon_character/pack/gugu", () => Portrait(Pets.Owl(""), Size).ToPng());
        foreach (var person in RoundTable.All.Where(person => string.CompareOrdinal(person.Name, "n112") < 0))
            yield return Photo($"icon_characterbig/pack/ic_character_{int.Parse(person.Name[1..]) - 81}", () => Portrait(person.Make(), 2 * Size).ToPng());
    }

    static IEnumerable<MadeFile> Items(Content content)
    {
        foreach (var (name, type, shape, star) in Weapons.Held(content))
            yield return Photo($"icon_item/pack/{name}", () => Weapon(type, shape, star));
        foreach (var (type, star) in Costumes.Worn(content))
        {
            yield return Photo($"icon_item/pack/a{type:00}{star}",
                () => Clothes(Body.Make("", Costumes.Of(type, star)), joint => joint is Joint.Hips or Joint.Chest or Joint.ArmL or Joint.ArmR));
            yield return Photo($"icon_item/pack/h{type:00}{star}", () => Whole(WithInside(Costumes.HatOf(type, star).Make()), new(-.5f, .25f, 1)));
        }
        for (var kind = 1; kind <= 3; kind++)
            for (var star = 1; star <= 6; star++)
            {
                var (k, s) = (kind, star);
                yield return Photo($"icon_item/pack/c0{kind}{star}",
                    () => Clothes(Body.Make("", Costumes.Cape(k, s)), joint => joint is Joint.Cloak or Joint.Hem, 180));
            }
        for (var number = 1; number <= Suits.Count; number++)
        {
            var n = number;
            yield return Photo($"icon_item/pack/s{number:00}", () => Clothes(Suits.Body("", n, false), _ => true));
        }
        foreach (var (name, make) in Things.Beans)
            yield return Photo($"icon_item/pack/i1800{name[^1]}", () => Whole([new(make("").Slots[0].Mesh)], new(-.4f, .3f, 1)));
    }

    /// <summary>Hair styles on a head, and the painted parts on a piece of skin.</summary>
    static IEnumerable<MadeFile> Choices()
    {
        foreach (var isMale in (bool[])[false, true])
        {
            var letter = isMale ? "b" : "g";
            for (var style = 0; style < 21; style++)
            {
                var (s, male) = (style, isMale);
                yield return Photo($"icon_create/pack/{letter}h1{style + 1:00}", () => Hair(s, male, Vector3.Zero).ToPng());
                yield return Photo($"icon_create/pack/{letter}h1{style + 1:00}_dye",
                    () => Dye(Hair(s, male, Vector3.Zero), Hair(s, male, Vector3.One)).ToPng());
            }
            for (var style = 0; style < 24; style++)
            {
                var face = Neutral(isMale) with { Eye = (isMale ? Eyes.Male : Eyes.Female)[style],
                    EyeColor = style < Eyes.FirstSpecial ? Skins.Eyes[0] : Eyes.SpecialColor(style) };
                yield return Photo($"icon_create/pack/{letter}2{style + 11}", () => Cut(face, 256, 340));
            }
        }
        for (var style = 0; style < 20; style++)
        {
            var shape = style;
            yield return Photo($"icon_create/pack/b1{style + 11}", () => Cut(Neutral(false) with { Brow = shape }, 214, 300));
            yield return Photo($"icon_create/pack/b3{style + 11}", () => Cut(Neutral(false) with { Mouth = shape }, 386, 112));
        }
    }

    static Face Neutral(bool isMale) => new((isMale ? Eyes.Male : Eyes.Female)[0], Skins.Eyes[0], 0, Skins.Hair[2].Shade(.6f), 0);

    static Picture Hair(int style, bool isMale, Vector3 color)
    {
        var bust = new Dressed(Body.Make("", Costumes.Plain, isMale)).Face(Head.Make(""), Neutral(isMale), Skins.Colors[0])
            .Hair(HairStyles.Make("", isMale, style), color).With(Skins.Colors[0]);
        return Photographer.Take(bust, HeadShot(Rig.At(Joint.Head) + Head.Middle, 1, Size));
    }

    /// <summary>What white hair has more than black: multiplied with a colour and laid over the black, it is hair of that colour.</summary>
    static Picture Dye(Picture black, Picture white)
    {
        var rgba = new byte[white.Rgba.Length];
        Span<int> more = stackalloc int[3];
        for (var i = 0; i < rgba.Length; i += 4)
        {
            for (var c = 0; c < 3; c++)
                more[c] = white.Rgba[i + c] - black.Rgba[i + c];
            var most = Math.Max(more[0], Math.Max(more[1], more[2]));
            if (most <= 0)
                continue;
            for (var c = 0; c < 3; c++)
                rgba[i + c] = (byte)(255 * Math.Max(more[c], 0) / most);
            rgba[i + 3] = (byte)(most * white.Rgba[i + 3] / 255);
        }
        return white with { Rgba = rgba };
    }

    /// <summary>A piece of the painted face, so wide and round a height of its 512 pixels.</summary>
    static byte[] Cut(Face face, float middle, float cut)
    {
        const int width = 256, height = 192;
        using var picture = SKBitmap.Decode(FacePicture.Paint(face).ToPng());
        using var image = SKImage.FromBitmap(picture);
        return Picture.Draw(width, height, canvas =>
        {
            canvas.Clear(Paints.Color(Skins.Colors[0]));
            canvas.DrawImage(image, new SKRect(256 - cut / 2, middle - cut * .375f, 256 + cut / 2, middle + cut * .375f), new SKRect(0, 0, width, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }, SKAlphaType.Premul);
    }

    /// <summary>People to the shoulders, however tall their hats; creatures by their heads.</summary>
    static Picture Portrait(Model model, int size)
    {
        var clip = model.Clips.Find(clip => clip.Name == "stand01") ?? model.Clips[0];
        var places = model.Stand(clip.At(0));
        var subjects = model.Posed(places).Select(Subject.Of).ToList();
        if (places.TryGetValue("L11", out var neck))
        {
            var unit = new Vector3(neck.M21, neck.M22, neck.M23).Length() * (model.Bones.Find(bone => bone.Name == "hair")!.Position.Y / Rig.HeadHeight);
            return Photographer.Take(subjects, HeadShot(Vector3.Transform(Head.Middle * unit, neck), unit, size));
        }
        var heads = model.Bones.Where(bone => bone.IsJoint).Select((bone, i) => (bone, i)).Where(joint => IsOfHead(model, joint.bone))
            .Select(joint => (byte)joint.i).ToHashSet();
        var head = subjects.Select(subject => subject with { Mesh = Only(subject.Mesh, heads) }).Where(subject => subject.Mesh.Triangles.Count > 0).ToList();
        var shot = Shot.Of(head.Count > 0 ? head : subjects, new(-.45f, .16f, 1), 12, size, size, .8f) with { Smooth = 2 };
        return Photographer.Take(subjects, shot);
    }

    static bool IsOfHead(Model model, Bone bone) => bone.Name.StartsWith("head") || bone.Parent is { } parent && IsOfHead(model,
        model.Bones.Find(known => known.Name == parent)!);

    static Shot HeadShot(Vector3 middle, float unit, int size) => new()
    {
        Eye = middle + new Vector3(-3.2f, .7f, 9) * unit, Target = middle + new Vector3(0, -.02f, 0) * unit, FieldOfView = 11.2f, Width = size, Height = size,
        Smooth = 2,
    };

    static byte[] Weapon(int type, int shape, int star)
    {
        var mesh = Weapons.Of(type, shape, star);
        var isFlat = type is 1 or 6;
        if (type == 6)
            mesh.Turn(-90);                                         // upright, not as it is worn
        var (low, high) = (mesh.Vertices.Min(v => v.Position.Y), mesh.Vertices.Max(v => v.Position.Y));
        // Long thin things would be a stroke: shorter and thicker.
        if (high - low > 1.4f)
        {
            var wider = Math.Clamp(.4f * (high - low) / (mesh.Vertices.Max(v => v.Position.X) - mesh.Vertices.Min(v => v.Position.X)), 1.15f, 1.9f);
            mesh.Scale(wider, .95f, wider);
        }
        return Whole([new(isFlat ? mesh.Turn(0, -16) : mesh.Turn(0, -20).Turn(0, 0, type == 5 ? -42 : 42))], new(0, 0, 1));
    }

    static byte[] Clothes(Model body, Func<Joint, bool> isShown, float turn = 0)
    {
        var joints = Enum.GetValues<Joint>().Where(isShown).Select(joint => (byte)joint).ToHashSet();
        var posed = body.Posed(body.Stand(new Pose().Arms(0, 24, 6))).First();
        return Whole(WithInside(Only(posed.Mesh, joints).Turn(0, turn)), new(-.3f, .12f, 1));
    }

    /// <summary>What is open shows a dark lining.</summary>
    static Subject[] WithInside(Mesh mesh) => [new(mesh),
        new(mesh.Copy().Inverted().WithoutOutline().Each(v => v with { Color = v.Color.Shade(.45f), Look = Look.NoRim }))];

    static Mesh Only(Mesh mesh, HashSet<byte> joints)
    {
        var part = new Mesh();
        part.Vertices.AddRange(mesh.Vertices);
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
            if (joints.Contains(mesh.Vertices[mesh.Triangles[i]].BoneA))
                part.Triangles.AddRange([mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]]);
        // Whoever frames it looks at all corners.
        var used = part.Triangles.ToHashSet();
        var somewhere = used.Count > 0 ? part.Vertices[used.First()].Position : default;
        for (var i = 0; i < part.Vertices.Count; i++)
            if (!used.Contains(i))
                part.Vertices[i] = part.Vertices[i] with { Position = somewhere };
        return part;
    }

    static byte[] Whole(IReadOnlyCollection<Subject> subjects, Vector3 from) => Take(subjects,
        Shot.Of(subjects, from, 12, Size, Size, .92f) with { Smooth = 2 });

    static byte[] Take(IReadOnlyCollection<Subject> subjects, Shot shot) => Photographer.Take(subjects, shot).ToPng();
}
