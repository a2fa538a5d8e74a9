/*
 * Takes trial pictures of three towns straight from their Scenery, without making models first.
 * The arguments are scene, light, sky and then the views; the triangle counts are printed before
 * any picture is taken. "dusk" and "magic" make panes and lamps glow and light the lamp anchors,
 * while other lights leave the lamps out.
 */
using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Photo;

namespace Velmora.Builder.Places;

public static class Preview
{
    public static void Run(string[] args)
    {
        var place = args[0] switch { "s012" => WindTown.Build(), "s014" => MagicTown.Build(), "s013" => MachineTown.Build(), _ => throw new ArgumentException() };
        // Triangles holds three entries for each triangle.
        int Count(Mesh m) => m.Triangles.Count / 3;
        Console.WriteLine($"{place.Name}: set {Count(place.Set.Body)} panes {Count(place.Set.Panes)} sky {place.Skies.Values.Sum(Count)} movers {place.Movers.Sum(m => Count(m.Mesh))} in {place.Movers.Count}");
        var light = args[1]; var sky = args[2];
        var subjects = new List<Subject> { new(place.Set.Body), new(place.Set.Panes) { Tint = light == "dusk" ? Palette.Hex("FFCF78") : place.Panes }, new(place.Set.Lamps) { Tint = light == "dusk" ? Palette.Hex("FFDF8F") : place.Lamps }, new(place.Skies[sky]) { Sky = true } };
        // Movers are caught at .2 of their motion, on copies, so their own meshes stay where they
        // were.
        subjects.AddRange(place.Movers.Select(m => new Subject(m.Mesh.Copy().Transform(m.At(.2f).Matrix))));
        if (light is "dusk" or "magic") place.Set.Panes.Each(v => v with { Look = Look.Glow }); if (light is "dusk" or "magic") place.Set.Lamps.Each(v => v with { Look = Look.Glow });
        // At dusk all lamps share one colour; in "magic" the sign of X chooses between two.
        var lamps = light is "dusk" or "magic" ? place.Anchors.Where(a => a.Name.StartsWith("lamp")).Select(a => new Lamp(a.Position, Palette.Hex(light == "dusk" ? "FFB45A" : a.Position.X < 0 ? "8FF0FF" : "E6A2FF") * (light == "dusk" ? .9f : .55f), 7) { Halo = 3.4f, HaloStrength = .75f }).ToList() : [];
        for (var i = 3; i < args.Length; i++)
        {
            var view = place.Anchors.First(a => a.Name == args[i]);
            var picture = Photographer.Take(subjects, new Shot { Eye = view.Position, Target = view.Position + Vector3.Transform(Vector3.UnitZ, view.Rotation), Outline = 0, Light = Light.Places[light] with { Lamps = lamps }, Shadowed = new(0, 0, -4) });
            File.WriteAllBytes($"/tmp/places/{place.Name}_{args[i]}.png", picture.On(0xFF00FF).ToPng());
        }
    }
}
