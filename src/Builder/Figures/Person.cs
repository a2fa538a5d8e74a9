namespace Velmora.Builder.Figures;

/// <summary>Somebody with a name, in one file: dressed, painted, and with habits of their own.</summary>
public sealed record Person(string Name, Costume Costume, Face Face)
{
    public bool IsMale { get; init; }
    public Vector3 Skin { get; init; } = Skins.Colors[0];
    public Vector3 HairColor { get; init; } = Skins.Hair[1];
    public Action<Hair>? Hair { get; init; }
    public Hat? Hat { get; init; }

    /// <summary>Of the hat, which may be too big for the head.</summary>
    public float HatSize { get; init; } = 1;

    /// <summary>Against a knight, head and all.</summary>
    public float Height { get; init; } = 1;

    /// <summary>Width, height and depth of the body alone.</summary>
    public Vector3 Build { get; init; } = Vector3.One;

    /// <summary>What they carry, wear or are known by.</summary>
    public Action<Belongings>? With { get; init; }

    public Pose? Stands { get; init; }

    /// <summary>The hand that is free to wave: what the other one holds would cover the face.</summary>
    public string Waves { get; init; } = "R";

    /// <summary>Those who come along to battles, or start them, fight with this.</summary>
    public Held Fights { get; init; }

    /// <summary>What they do now and then, and when somebody taps them.</summary>
    public Func<Pose, Clip>? Idle { get; init; }
    public Func<Pose, Clip>? Tapped { get; init; }

    /// <summary>How a boss shows itself, from the way it stands in a battle. The stage shakes one second before the end.</summary>
    public Func<Pose, Clip>? Enters { get; init; }

    public Model Make()
    {
        var mesh = new Mesh();
        var body = Body.Make(Name, Costume, IsMale);
        foreach (var slot in body.Slots)
            mesh.Add(Dyed(slot.Mesh, slot.Name == "skin" ? Skin : Vector3.One));
        mesh.Each(v => v with { Position = v.Position * Build });

        var neck = Rig.At(Joint.Head) * Build;
        var head = Head.Make(Name).Slots[0].Mesh;
        var painted = Dyed(head, Skin, keepsPicture: true);
        mesh.Add(Worn(painted, neck, Joint.Lids));
        AddHair(mesh, neck);

        var belongings = new Belongings(this);
        With?.Invoke(belongings);
        mesh.Add(belongings.Mesh);

        var model =
            new Model(Name) { Bones = [.. Rig.Bones.Select(bone => bone with { Position = bone.Parent is "L11" ? bone.Position : bone.Position * Build })] };
        model.Slots.Add(new Slot("figure", mesh) { Picture = FacePicture.Paint(Face, 256).ToPng() });
        model.Slots.AddRange(belongings.Signs);
        model.Clips.AddRange(Townsfolk.Movements(this));
        return model;
    }

    void AddHair(Mesh mesh, Vector3 neck)
    {
        var style = new Hair(Costume.Trim);
        Hair?.Invoke(style);
        var hair = Figures.Hair.Hang(Dyed(style.Strands, HairColor).Add(style.Ties));
        if (Hat is not null)
        {
            var hat = Hat.Make().Each(v => v with { Position = (v.Position - Head.Middle) * HatSize + Head.Middle });
            hair = Figures.Hat.Cover(hair, hat);
            mesh.Add(Worn(hat, neck, Joint.Hair));
        }
        mesh.Add(Worn(hair, neck, Joint.Hair));
    }

    /// <summary>From the neck to the body; the part's first joint becomes the head, its second the given one.</summary>
    static Mesh Worn(Mesh part, Vector3 neck, Joint second) => part.Each(v => v with
    {
        Position = v.Position + neck,
        BoneA = v.BoneA == 1 ? (byte)second : (byte)Joint.Head, BoneB = v.BoneB == 1 ? (byte)second : (byte)Joint.Head,
    });

    static Mesh Dyed(Mesh part, Vector3 color, bool keepsPicture = false) =>
        part.Each(v => v with { Color = v.Color * color, Uv = keepsPicture ? v.Uv : default });
}

/// <summary>Things on a person, in heads, each made round the joint it moves with.</summary>
public sealed class Belongings(Person person)
{
    public Mesh Mesh { get; } = new();
    public List<Slot> Signs { get; } = [];

    public Belongings Add(Joint joint, Mesh part, Vector3 color, Look look = Look.Plain) => Add(joint, part.Paint(color, look));

    /// <summary>Already painted.</summary>
    public Belongings Add(Joint joint, Mesh part)
    {
        Mesh.Add(part.Move(Rig.At(joint) * person.Build).On((int)joint));
        return this;
    }

    /// <summary>Round the middle of the head.</summary>
    public Belongings OnHead(Mesh part) => Add(Joint.Head, part.Move(Head.Middle));

    /// <summary>In a hand, as weapons are: up is forward out of the fist while the arm hangs.</summary>
    public Belongings Hold(Joint hand, Mesh part) => Add(hand, part.Turn(90).Move(0, -.05f, .02f));

    /// <summary>A board with words on it, seen from its front at +z.</summary>
    public Belongings Sign(Joint hand, string words, float width, float height, Vector3 at)
    {
        Hold(hand, Box(width + .08f, height + .08f, .06f, .02f).Paint(Leather)
            .Add(Box(width, height, .06f, .01f).Move(0, 0, .008f).Paint(Ivory)).Move(at));
        var face = Lettering.Board(width, height).Move(0, 0, .045f).Paint(Ivory);
        face.Move(at).Turn(90).Move(0, -.05f, .02f).Move(Rig.At(hand) * person.Build).On((int)hand);
        Signs.Add(new Slot("sign", face) { Picture = Lettering.Write(words, (int)(width / height * 96), 96, Ink) });
        return this;
    }
}
