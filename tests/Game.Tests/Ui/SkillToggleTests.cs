/*
 * Checks a pair of skill toggles that share one glow effect. The glow is named by both toggles
 * through SelectEfx and is hung below whichever was tapped last, while a skill of level 0 gets a
 * material on its icon and a learnt one has none.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SkillToggleTests : StageTest
{
    const string List = """
        <Row with="VelmoraToggleGroup" spacing="20" anchor="center" size="300 100">
          <SkillToggle name="Known" style="cell0" SelectEfx="Glow" size="96 96"><SkillIcon name="Icon"/></SkillToggle>
          <SkillToggle name="New" style="cell0" SelectEfx="Glow" size="96 96"><SkillIcon name="Icon"/></SkillToggle>
          <ParticleSystem name="Glow" active="false"/>
        </Row>
        """;

    [Fact]
    public void The_glow_follows_the_chosen_skill_and_unlearnt_ones_are_grey()
    {
        // Announces the complaint that Icon.Set(0) provokes at the end of the test.
        Expect("skillId <= 0");
        var list = Stage.Show(List);
        var (known, unlearnt) = (list.Find("Known")!.Get<SkillToggle>()!, list.Find("New")!.Get<SkillToggle>()!);
        var glow = known.SelectEfx!;

        known.Set(new SkillData { id = 1101, level = 1 });
        unlearnt.Set(new SkillData { id = 1201, level = 0 });
        Assert.Null(known.Icon.Image.Material);
        Assert.NotNull(unlearnt.Icon.Image.Material);

        Player.Tap(known);
        // The glow starts inactive as a sibling of the toggles, so the tap must both switch it on
        // and move it.
        Assert.True(glow.IsActive && glow.Object.Parent == known.Object);
        Player.Tap(unlearnt);
        Assert.Equal(unlearnt.Object, glow.Object.Parent);

        unlearnt.Icon.Set(0);
        Assert.Contains(Lines, line => line.Contains("[SkillIcon]"));
    }
}
