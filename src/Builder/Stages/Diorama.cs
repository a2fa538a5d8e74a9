using SkiaSharp;
using Velmora.Builder.Figures;
using Velmora.Builder.Places;
using Fonts = Velmora.Engine.Fonts;

namespace Velmora.Builder.Stages;

/// <summary>People and things set up for one photograph, in metres.</summary>
sealed class Diorama
{
    readonly List<Subject> _subjects = [];
    List<Bone> _spots = [];

    public Diorama Add(Mesh mesh)
    {
        _subjects.Add(new(mesh));
        return this;
    }

    /// <summary>A whole place of the game, as it is at its first hour.</summary>
    public Diorama Add(Scenery place)
    {
        _subjects.AddRange(PlaceCommand.SetUp(place, place.ToModels().ToList(), place.Hours[0]));
        _spots = place.Anchors;
        return this;
    }

    /// <summary>Somebody of the game, by the name of the model.</summary>
    /// <param name="size">Against how large they are.</param>
    public Diorama Meet(string name, Vector3 at, float turn, float size = 1, Pose? pose = null) =>
        Townsfolk.People.FirstOrDefault(person => person.Name == name) is { } person
            ? Add(person.Make(), at, turn, Rig.Unit * person.Height * size, pose ?? person.Stands)
        : name.Length == 0 ? Add(Pets.Tick(name), at, turn, size) : name == "gugu" ? Add(Pets.Owl(name), at, turn, size)
        : Add(Monsters.All.First(monster => monster.Name == name).Make(name), at, turn, size, pose);

    /// <summary>Somebody on a chair of the place.</summary>
    /// <param name="before">Metres in front of it.</param>
    /// <param name="higher">Metres above it.</param>
    public Diorama Seat(string name, string spot, float before = 0, float higher = 0)
    {
        var (person, chair) = (Townsfolk.People.First(person => person.Name == name), _spots.Find(one => one.Name == spot)!);
        var (sin, cos) = MathF.SinCos(chair.Turn.Y * MathF.PI / 180);
        return Meet(name, chair.Position + new Vector3(sin * before, higher, cos * before), chair.Turn.Y, pose: Townsfolk.OnSeat(person, person.Stands!));
    }

    /// <summary>What has a light of its own.</summary>
    public Diorama AddShining(Mesh mesh)
    {
        _subjects.Add(new(mesh) { Sky = true });
        return this;
    }

    /// <summary>Somebody, turned to their left by degrees.</summary>
    /// <param name="unit">Metres of what the model counts as one.</param>
    public Diorama Add(Model model, Vector3 at, float turn, float unit, Pose? pose = null)
    {
        var place = Matrix4x4.CreateScale(unit) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(at);
        foreach (var slot in model.Posed(model.Stand(pose)))
            _subjects.Add(Subject.Of(slot with { Mesh = slot.Mesh.Transform(place) }));
        return this;
    }

    /// <summary>A flat picture in the plane of x and y, drawn on a field whose middle is 0, 0.</summary>
    /// <param name="turn">Moves and turns it.</param>
    /// <param name="shines">Keeps its own colours.</param>
    public Diorama Draw(float width, float height, int pixels, Action<SKCanvas> draw, Func<Mesh, Mesh> turn, bool shines = false)
    {
        var mesh = Lettering.Board(width, height).Each(v => v with { Look = Look.NoRim });
        _subjects.Add(new(turn(mesh)) { Picture = Picture.FromPng(Picture.DrawCentred(pixels, (int)(pixels * height / width), draw)), Sky = shines });
        return this;
    }

    public static void Write(SKCanvas canvas, string words, float size, float line, string color)
    {
        using var font = new SKFont(SKTypeface.FromFile(Fonts.Main.Path, Fonts.Main.Face), size);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColor.Parse(color) };
        canvas.DrawText(words, 0, line + size * .36f, SKTextAlign.Center, font, ink);
    }

    public Picture Photograph(Shot shot) => Photographer.Take(_subjects, shot);
}
