/*
 * Builds places by name and checks what can be worked out without drawing them: budgets, free
 * lines of sight, where people appear in the picture, the ways of passers-by and the anchors a
 * battle needs. The names of the anchors carry the rules: _view after a person's name marks that
 * person's camera, and walk anchors with the same part before the underscore form one way.
 * Obstacles are found by IsFree, which the tests give the first slot of a place's first model.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Velmora.Builder.Bundles;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places;
using Xunit;

namespace Velmora.Builder.Tests.Places;

public class PlacesTests
{
    public static TheoryData<string> Names => [.. PlaceMaker.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_place_keeps_to_its_budget_and_its_files(string name)
    {
        var models = PlaceMaker.Build(name).ToModels().ToList();
        // A model's name has to be among the listed file names, so a model added to a place also
        // needs its entry in List.
        var listed = new PlaceMaker().List(new Content(Path.GetTempPath(), [])).Select(file => Path.GetFileNameWithoutExtension(file.Path)).ToList();

        Assert.All(models, model => Assert.Contains(model.Name, listed));
        Assert.All(models, model => Assert.NotEmpty(GltfWriter.Write(model)));          // refuses what is no number
        Assert.InRange(models.Sum(model => model.TriangleCount), 1, 150_000);
        Assert.InRange(models.Sum(model => model.Slots.Count), 1, 40);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void People_stand_free_and_are_seen_by_their_cameras(string name)
    {
        var place = PlaceMaker.Build(name);
        // Only this mesh can hide anything here; what lies in other slots or models is not looked
        // at.
        var set = place.ToModels().First().Slots[0].Mesh;
        foreach (var view in place.Anchors.Where(anchor => anchor.Name.EndsWith("_view")))
        {
            // For npc1_view this looks for npc1. A view without such a person is skipped.
            var person = place.Anchors.Find(anchor => anchor.Name == view.Name[..^"_view".Length]);
            if (person == null)
                continue;
            var chest = person.Position + new Vector3(0, 1.1f, 0);
            Assert.True(IsFree(set, view.Position, chest), $"Something hides {person.Name} from its camera.");
            // A line half a unit wide through the chest: if it crosses a triangle, the person is
            // stuck in something.
            Assert.True(IsFree(set, chest - new Vector3(.25f, 0, 0), chest + new Vector3(.25f, 0, 0)), $"{person.Name} stands in something.");
        }
    }

    [Theory]
    [InlineData("s012")]
    [InlineData("s013")]
    [InlineData("s014")]
    [InlineData("s003")]
    [InlineData("s022")]
    public void Everybody_can_be_touched_from_the_main_view(string name)
    {
        var place = PlaceMaker.Build(name);
        var eye = place.Anchors.Find(anchor => anchor.Name == "DefaultAnchor")!.Position;
        // The cameras of these people begin with the same letters, so they have to be dropped
        // afterwards.
        var people = place.Anchors.FindAll(anchor => anchor.Name.StartsWith("npc") || anchor.Name.StartsWith("guest") || anchor.Name.StartsWith("member"))
            .FindAll(anchor => !anchor.Name.EndsWith("_view"));
        foreach (var person in people)
        {
            var way = person.Position + new Vector3(0, .85f, 0) - eye;
            // The field of view is the full upright angle in degrees, so π/360 gives half of it in
            // radians. At 60 degrees the limit is .577 · 16/9 · .96 = .985, with 4 percent kept
            // free at the edge. The sum takes the camera to look straight along Z.
            Assert.True(MathF.Abs(way.X / way.Z) < MathF.Tan(place.FieldOfView * MathF.PI / 360) * 16 / 9 * .96f, $"{person.Name} stands beside the picture.");
            foreach (var other in people)
            {
                // With the eye at Z 10, the person at 0 and the other at 4, this is (4 - 10) / (0
                // - 10) = .6. From 1 on, the other stands level with the person or behind.
                var share = (other.Position.Z - eye.Z) / way.Z;                 // of the way, where it passes the other
                var at = eye + way * share;
                // Where the line passes at 1.75 or higher it goes over the other's head, so nobody
                // is hidden.
                if (other != person && share < 1 && at.Y < 1.75f)
                    Assert.True(MathF.Abs(at.X - other.Position.X) > .5f, $"{other.Name} hides {person.Name}.");
            }
        }
    }

    /// <summary>Neither through somebody or each other, nor between the player and the knight, nor under the balloon, nor through what stands about.</summary>
    [Theory]
    [InlineData("s012")]
    [InlineData("s013")]
    [InlineData("s014")]
    public void Passers_by_go_round_everybody(string name)
    {
        var place = PlaceMaker.Build(name);
        var set = place.ToModels().First().Slots[0].Mesh;
        // The knight is not an anchor of the place; his position comes from the scene's XML, as
        // three numbers with spaces between them.
        var knight = XDocument.Load(Path.Combine(Repository.Root, "content", "scene", name + ".xml")).Descendants()
            .First(thing => (string?)thing.Attribute("name") == "ownKnight");
        // The invariant culture keeps the decimal point readable whatever the machine's language.
        // Each entry below ends with the room it needs: 1 for the knight, 1.3 for travel, .75 for
        // the others.
        var at = Array.ConvertAll(((string)knight.Attribute("pos")!).Split(' '), number => float.Parse(number, CultureInfo.InvariantCulture));
        (string Name, Vector3 At, float Room)[] others = [("the knight", new(at[0], at[1], at[2]), 1), .. from spot in place.Anchors
            where spot.Name is "travel" || spot.Name.StartsWith("npc") && !spot.Name.EndsWith("_view")
            select (spot.Name, spot.Position, spot.Name == "travel" ? 1.3f : .75f)];
        // Grouping keeps the order of the anchors, and that order is the order of walking. A walk
        // anchor needs an underscore in its name, or cutting the name throws.
        var ways = place.Anchors.Where(spot => spot.Name.StartsWith("walk"))
            .GroupBy(spot => spot.Name[..spot.Name.IndexOf('_')], spot => spot.Position).ToList();
        foreach (var way in ways)
            foreach (var (from, to) in way.Zip(way.Skip(1)))
            {
                // A leg is straight, so if both ends have a smaller Z than the knight, all of it
                // has.
                Assert.True(MathF.Max(from.Z, to.Z) < at[2], $"{way.Key} leads past the knight's face.");
                var along = to - from;
                // Distance from a point to the leg, not to the endless line: the clamp holds the
                // nearest point between the ends. For a leg from X 0 to 4 and a point at X 6,
                // 24/16 is cut to 1 and the distance is 2. Two equal points in a row would give
                // NaN, which fails the comparisons.
                float Passes(Vector3 at) => Vector3.Distance(at, from + along * Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1));
                foreach (var other in others)
                    Assert.True(Passes(other.At) > other.Room, $"{way.Key} leads through {other.Name}.");
                // The other way is sampled in tenths of each leg, so this distance is approximate.
                // No moment is considered: two ways may not come close even if nobody is there at
                // the same time.
                foreach (var other in ways.Where(other => other != way))
                    foreach (var (start, end) in other.Zip(other.Skip(1)))
                        for (var share = 0f; share <= 1; share += .1f)
                            Assert.True(Passes(Vector3.Lerp(start, end, share)) > .8f, $"{way.Key} meets {other.Key} between {start} and {end}.");
                Assert.True(IsFree(set, from + new Vector3(0, .6f, 0), to + new Vector3(0, .6f, 0)), $"Something stands between {from} and {to}.");
            }
    }

    /// <summary>
    /// Comparing as text leaves out s012, which sorts before s1, and takes in a name such as s101.
    /// </summary>
    public static TheoryData<string> Stages => [.. PlaceMaker.Names.Where(name => name[0] == 's' && name.CompareTo("s1") > 0)];

    /// <summary>What the battle asks for by name; and the processor may have to draw it.</summary>
    [Theory]
    [MemberData(nameof(Stages))]
    public void A_fight_finds_its_places_and_its_party_beside_the_panel(string name)
    {
        var place = PlaceMaker.Build(name);
        static IEnumerable<string> Row(string spot, int count) => Enumerable.Range(0, count).Select(i => $"{spot}_{i}");
        // Counted from 0, so Row("KnightPos", 5) ends at KnightPos_4. AttackCam_E1 and
        // AttackCams_E1_0 are different names, and both kinds are needed.
        string[] asked = ["EnemyBossPos", "AerialViewCameraAnchor", "originalCameraAnchor", "HurtCam_BOSS", .. Row("KnightPos", 5), .. Row("EnemyPos", 6),
            .. Row("SceneObjPos", 4),
            .. Row("cameraAnchors", 9), .. Enumerable.Range(0, 5)
                .SelectMany(i => (string[])[.. Row($"StandbyCam_K{i}", 2), .. Row($"AttackCam_K{i}", 3), .. Row($"AttackCams_E{i}", 3), $"HurtCam_K{i}",
                    $"HurtCam_E{i}"]),
            .. Enumerable.Range(0, 3).Select(i => $"AttackCam_E{i}"), .. Enumerable.Range(0, 4).Select(i => $"HurtCam_S{i}")];

        Assert.Empty(asked.Except(place.Anchors.Select(anchor => anchor.Name)));
        var models = place.ToModels().ToList();
        Assert.InRange(models.Sum(model => model.TriangleCount), 1, 42_000);
        const int plain = 200;                                              // the land around has fewer triangles
        Assert.Contains(models.SelectMany(model => model.Slots), slot => slot.Name == "floor" && slot.Mesh.Triangles.Count / 3 > plain);
        // The anchors serve as the bones of an empty model, so that Stand works out their matrices
        // by name.
        var spots = new Model("") { Bones = place.Anchors }.Stand();
        Assert.True(Matrix4x4.Invert(spots["originalCameraAnchor"], out var toCamera));
        foreach (var knight in Row("KnightPos", 5))
        {
            var head = Vector3.Transform(spots[knight].Translation + new Vector3(0, 1.4f, 0), toCamera);
            // In front of the camera Z is negative, so the signs have to cancel. A head at X -1, Z
            // -5 with a half width of 1 per unit of depth gives -(-1) / -5 = -.2, left of the
            // middle.
            var across = -head.X / (head.Z * MathF.Tan(place.FieldOfView * MathF.PI / 360) * 16 / 9);          // -1 is the left edge
            Assert.True(across is > -.9f and < .2f, $"{knight} is seen at {across}.");
        }
    }

    /// <summary>
    /// Tells whether the stretch between two points crosses no triangle. Faces count from both
    /// sides, and one that only touches an end of the stretch does not count.
    /// </summary>
    static bool IsFree(Mesh mesh, Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var a = mesh.Vertices[mesh.Triangles[i]].Position;
            Vector3 ab = mesh.Vertices[mesh.Triangles[i + 1]].Position - a, ac = mesh.Vertices[mesh.Triangles[i + 2]].Position - a;
            var across = Vector3.Cross(way, ac);
            var steep = Vector3.Dot(ab, across);
            // The stretch runs along the triangle's plane, or the triangle has no area; dividing
            // by this would give nonsense.
            if (MathF.Abs(steep) < 1e-9f)
                continue;
            var u = Vector3.Dot(from - a, across) / steep;
            var around = Vector3.Cross(from - a, ab);
            var v = Vector3.Dot(way, around) / steep;
            var t = Vector3.Dot(ac, around) / steep;
            // u and v place the hit within the triangle, and t is its share of the way, so the
            // ends at 0 and 1 are left out.
            if (u >= 0 && v >= 0 && u + v <= 1 && t is > 0 and < 1)
                return false;
        }
        return true;
    }
}
