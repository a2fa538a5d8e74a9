using System.Numerics;
using System.Text;
using Velmora.Builder.Bundles;
using Velmora.Builder.Figures;
using Velmora.Builder.Modelling;
using Velmora.Engine;
using Xunit;
using Model = Velmora.Builder.Modelling.Model;

namespace Velmora.Builder.Tests.Figures;

public sealed class FigureTests
{
    const int Budget = 7000;

    [Fact]
    public void A_dressed_knight_stays_within_the_budget()
    {
        var head = Head.Make("").TriangleCount;
        var heaviestHair = Enumerable.Range(0, 42).Max(i => HairStyles.Make("", i > 20, i % 21).TriangleCount);
        var heaviest = Weapons.Names.Where(weapon => weapon.Star == 6).GroupBy(weapon => weapon.Type)
            .ToDictionary(type => type.Key, type => type.Max(weapon => Weapons.Make("", weapon.Type, weapon.Shape, weapon.Star).TriangleCount));
        foreach (var isMale in (bool[])[false, true])
            for (var type = 0; type < Costumes.ClassCount; type++)
            {
                var weapons = type is 1 or 2 ? heaviest[0] + heaviest[1] : heaviest[3];
                var body = Body.Make("", Costumes.Of(type, 6), isMale).TriangleCount + head + weapons;
                Assert.InRange(body + heaviestHair, 1000, Budget);
            }
    }

    /// <summary>The avatar finds these by name and place, and dyes hair by the first five letters of its last slot.</summary>
    [Fact]
    public void A_knights_parts_have_the_names_that_the_avatar_looks_for()
    {
        var materials = new Knights().List(new Content(Repository.Root, [])).Select(file => file.Path).ToHashSet();
        foreach (var isMale in (bool[])[false, true])
        {
            var body = Body.Make("", Costumes.Of(2, 4), isMale);
            Assert.Equal(["cloth", "skin"], body.Slots.Select(slot => slot.Name));
            Assert.Superset(new HashSet<string> { "L11", "L4", "L5" }, body.Bones.Select(bone => bone.Name).ToHashSet());
            Assert.Equal(["skin", "eyebrow", "eye", "mouth"], Head.Make("").Slots.Select(slot => slot.Name));
            foreach (var hair in Enumerable.Range(0, 21).Select(style => HairStyles.Make($"{(isMale ? "b" : "g")}h1{style + 1:00}", isMale, style)))
                for (var color = 1; color <= 10; color++)
                    Assert.Contains($"character_material/{hair.Slots[^1].Name[..5]}{color:00}.material", materials);
        }
    }

    /// <summary>Joined parts move with the body's joints of the same name; a weapon with such a name would hang at the hips.</summary>
    [Fact]
    public void A_weapon_shares_no_name_with_the_body()
    {
        static IEnumerable<string> Names(Model model) => SharpGLTF.Schema2.ModelRoot.ParseGLB(GltfWriter.Write(model)).LogicalNodes.Select(node => node.Name);

        Assert.Empty(Names(Weapons.Make("w013r", 0, 1, 3)).Intersect(Names(Body.Make("a013_g", Costumes.Of(1, 3)))));
    }

    /// <summary>Writing refuses whatever is no number, in shapes and in poses.</summary>
    [Fact]
    public void Everybody_can_be_written_and_moves_as_the_game_asks()
    {
        Parallel.ForEach(Townsfolk.People, person =>
        {
            var model = person.Make();
            Assert.Superset(new HashSet<string> { "stand01", "sit01", "walk01", "hello01", "click01", "idle01" },
                model.Clips.Select(clip => clip.Name).ToHashSet());
            Assert.NotEmpty(GltfWriter.Write(model));
        });
        Parallel.ForEach(Monsters.All, monster =>
        {
            var model = monster.Make(monster.Name);
            Assert.Superset(new HashSet<string> { "battle", "common", "strike", "area", "cast", "hurt", "death", "dead" },
                model.Clips.Select(clip => clip.Name).ToHashSet());
            // A blow lands one second before its movement ends.
            Assert.All(model.Clips.Where(clip => clip.Name is "common" or "strike" or "area" or "cast"), clip => Assert.True(clip.Seconds > 1));
            Assert.NotEmpty(GltfWriter.Write(model));
        });
        Assert.NotEmpty(GltfWriter.Write(Movements.Library("rig", false)));
    }

    /// <summary>The states are written from the tables: a pose without a movement would let a battle wait for ever.</summary>
    [Fact]
    public void Every_pose_of_the_tables_has_its_movement()
    {
        var content = new Content(Repository.Root);
        var states = Encoding.UTF8.GetString(content.Read("avatar/rig_g.states"));
        var clips = Movements.Library("", false).Clips.Select(clip => clip.Name).ToHashSet();

        Assert.NotNull(AnimatorController.Parse(states));
        Assert.All(content.Tables.PoseDialog.param.Where(pose => pose.id <= Stances.Count), pose => Assert.Equal((int)Stances.HeldIn(pose.id), pose.weapon));
        foreach (var line in states.Split('\n').Where(line => line.Contains("->") && !line.Contains('{')))
            Assert.Contains(line.Split("-> ")[1].Split(' ')[0], clips);
    }

    [Fact]
    public void What_is_no_number_is_refused_by_name()
    {
        var model = new Model("broken").With("hat", Shapes.Ball(1).Each(v => v with { Normal = new(float.NaN) }));
        Assert.Contains("'broken', slot 'hat': the normal", Assert.Throws<InvalidDataException>(() => GltfWriter.Write(model)).Message);
    }

    [Fact]
    public void No_foot_goes_through_the_floor()
    {
        var body = Body.Make("", Costumes.Of(7, 3), true);
        foreach (var clip in Movements.Library("", true).Clips)
            for (var share = 0f; share <= 1; share += .125f)
                Assert.True(body.Posed(body.Stand(clip.At(clip.Seconds * share))).First().Mesh.Vertices.Min(v => v.Position.Y) > -.04f,
                    $"{clip.Name} at {share:P0}");
    }

    /// <summary>Loops must not jump when they begin anew.</summary>
    [Fact]
    public void Repeated_movements_end_where_they_begin()
    {
        foreach (var clip in Movements.Library("", true).Clips.Where(clip => clip.Name.StartsWith("Battle")
            || clip.Name is "Stand01" or "Stand02" or "Stand04" or "Talk" || clip.Name.StartsWith("Dead")))
        {
            var (first, last) = (Posing.Stand(Rig.Bones, clip.At(0)), Posing.Stand(Rig.Bones, clip.At(clip.Seconds)));
            foreach (var bone in first.Keys)
                Assert.True(Vector3.Distance(first[bone].Translation, last[bone].Translation) < .03f, $"{clip.Name} jumps at {bone}");
        }
    }
}
