using System.Xml.Linq;
using Velmora.Builder.Bundles;
using Velmora.Builder.Effects;
using Xunit;

namespace Velmora.Builder.Tests.Effects;

public sealed class SkillEffectsTests
{
    const int Common = 1, Last = 8;

    [Fact]
    public void No_two_skills_look_alike_and_the_last_ones_have_a_camera()
    {
        var content = new Content(Repository.Root);
        var seen = new HashSet<string>();
        foreach (var pose in content.Tables.PoseDialog.param.Where(pose => pose.id is > 1010 and < 1110 && pose.id % 10 != Common))
        {
            var effect = pose.id % 10 == Last ? pose.range_effect : pose.hit_effect;
            Assert.True(seen.Add(effect), $"{pose.name} looks like another skill: '{effect}'.");
            Assert.Contains("ModelRenderer", Text($"effect/{effect}.xml").Descendants().Select(thing => thing.Name.LocalName));
            if (pose.id % 10 == Last)
                Assert.Contains("Camera", Text($"effect_camera/{effect}_camera.xml").Descendants().Select(thing => thing.Name.LocalName));
        }

        XDocument Text(string path) => XDocument.Load(new MemoryStream(content.Read(path)));
    }

    /// <summary>Six of them may be on the stage at once, beside everybody who is struck.</summary>
    [Fact]
    public void Things_are_light() =>
        Assert.All(Gags.Small, gag =>
            Assert.True(gag.Value.Hit("thing").TriangleCount < 3000, $"{gag.Key} has {gag.Value.Hit("thing").TriangleCount} triangles."));
}
