/*
 * Checks that a FlashLight moves its material's red emission between 0.2 and 0.45 while its object
 * is active, and leaves the colour alone afterwards.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FlashLightTests : GameTest
{
    [Fact]
    public void It_glows_and_fades_while_it_is_seen()
    {
        var material = new Material();
        var lamp = new SceneObject("lamp");
        // Inactive until the material is set, so the lamp first wakes with its target.
        lamp.SetActive(false);
        lamp.Add<FlashLight>().matTraget = material;

        lamp.SetActive(true);
        Assert.Equal(0.2f, material.Emission.R, 0.001f);
        Host.Run(2);
        Assert.Equal(0.45f, material.Emission.R, 0.01f);
        Host.Run(2);
        Assert.Equal(0.2f, material.Emission.R, 0.01f);

        Host.Run(1);
        lamp.SetActive(false);
        var left = material.Emission;
        Host.Run(1);
        Assert.Equal(left, material.Emission);
    }
}
