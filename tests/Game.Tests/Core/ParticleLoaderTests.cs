/*
 * Checks that coroutines waiting for a particle effect go on whether or not it can be shown. Wait
 * counts effects received in _got and waits that ended in _ended, so a failed load is seen as an
 * end without an effect. Destroying the loader must then give back its bundles.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ParticleLoaderTests : GameTest
{
    readonly BundleServer _server = new BundleServer().AddTemplate("effect/e7", "<ParticleSystem/>").AddTemplate("effect/e8", "<Object/>");
    readonly ParticleLoader _loader;
    int _got, _ended;

    public ParticleLoaderTests()
    {
        _loader = new SceneObject("screen").Add<ParticleLoader>();
        NetworkConnectSettings.Use("", _server.Address, "");
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));
    }

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    IEnumerator Wait(int id)
    {
        yield return _loader.Load(id, _ => _got++);
        _ended++;
    }

    /// <summary>
    /// For effect 7 the callback comes three times: for the two coroutines and for the direct Get.
    /// The other two ids end both waits without any.
    /// </summary>
    [Theory]
    [InlineData(7, 3)]
    [InlineData(8, 0)]                                  // a template without particles
    [InlineData(9, 0)]                                  // no template
    public void Whoever_waits_for_an_effect_goes_on(int id, int got)
    {
        Expect("effect/e9");
        Scheduler.Run(Wait(id));
        Scheduler.Run(Wait(id));
        Assert.True(Host.RunUntil(() => _ended == 2));
        _loader.Get(id, _ => _got++);
        Assert.Equal(got, _got);                        // the third one at once

        _loader.Object.Destroy();
        Host.Run(0.2f);
        // After the loader is gone, no late callback may raise the count.
        Assert.Equal(got, _got);
        Assert.Equal(["Android"], AssetBundleManager.Held.Keys);
    }
}
