/*
 * Checks the ways in which objects are used again instead of being made anew: PoolManager by
 * template, ObjectPool for rows in a list, SceneObjectPoolManager by bundle name, and
 * CachedBehaviour by type. The tests take a copy, give it back and take again, then compare by
 * reference whether it is the same one. They also destroy copies from outside, since a pool must
 * never hand those out.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PoolTests : GameTest
{
    sealed class Number : CachedBehaviour
    {
        /// <summary>
        /// Counts the beginnings of one copy. It rises once per use and not once per object, which
        /// is how a test sees that a used copy begins anew.
        /// </summary>
        public int Started;
        protected override void FirstActive() => Started++;
    }

    static Number Template()
    {
        var template = new SceneObject("number").Add<Number>();
        template.SetActive(false);
        return template;
    }

    [Fact]
    public void A_copy_that_came_back_is_used_again_and_begins_anew()
    {
        var template = Template().Object;
        var first = PoolManager.DoInstantiate<Number>(template, new(1, 2, 3), Quaternion.Identity)!;
        var second = PoolManager.DoInstantiate<Number>(template)!;
        Assert.NotSame(first, second);
        // FirstActive has its turn by the end of a frame, so the count is read only after one has
        // run.
        Host.Frame();
        Assert.Equal(1, first.Started);

        PoolManager.DoDestroy(first.Object);
        PoolManager.DoDestroy(first.Object);                        // a second time changes nothing
        // A copy that came back waits under an object named after its template.
        Assert.Equal("number_Pool", first.Object.Parent!.Name);
        Assert.Same(first, PoolManager.DoInstantiate<Number>(template, new(4, 5, 6), Quaternion.Identity));
        Host.Frame();
        Assert.Equal((2, new Vector3(4, 5, 6), true), (first.Started, first.Object.Position, first.IsActive));
        // The first copy is in use again and the second was never given back, so a third has to be
        // made.
        Assert.NotSame(first, PoolManager.DoInstantiate<Number>(template));
    }

    /// <summary>
    /// The first use has no parent, the next two have one of half size. Were the size in the world
    /// kept when the parent changes, the local scale would drift from 1 with the uses.
    /// </summary>
    [Fact]
    public void A_copy_does_not_shrink_from_use_to_use()
    {
        var template = Template().Object;
        var small = new SceneObject("small") { LocalScale = new(0.5f) };
        for (var use = 0; use < 3; use++)
        {
            var copy = PoolManager.DoInstantiate<Number>(template, Vector3.Zero, Quaternion.Identity, use == 0 ? null : small)!.Object;
            Assert.Equal(Vector3.One, copy.LocalScale);
            PoolManager.DoDestroy(copy);
        }
    }

    [Fact]
    public void What_no_pool_made_is_destroyed()
    {
        var stranger = new SceneObject("stranger");
        PoolManager.DoDestroy(stranger);
        // Null is accepted and writes nothing, as the last line is still the one about the
        // stranger.
        PoolManager.DoDestroy(null);
        Assert.True(stranger.IsDestroyed);
        Assert.Contains("Destroyed non-pooled object 'stranger'!!", Lines[^1]);
    }

    [Fact]
    public void Rows_come_back_in_order_and_go_to_the_end_of_their_list()
    {
        var list = new SceneObject("list");
        var released = new List<Number>();
        var pool = new ObjectPool<Number>(Template(), list, onRelease: released.Add);
        Number[] rows = [pool.Get(), pool.Get(), pool.Get()];
        pool.ReleaseAll();
        // Given back in the order in which they were taken, so a list that is filled again keeps
        // its rows in place.
        Assert.Equal(rows, released);
        Assert.Empty(pool.Active);

        // Destroyed while it waits in the pool. The next two calls skip it, and the third finds
        // the pool empty and makes a new row, which gives three children again.
        rows[1].Object.Destroy();
        Assert.Equal([rows[0], rows[2]], [pool.Get(), pool.Get()]);
        Assert.False(pool.Get().IsDestroyed);
        Assert.Equal(3, list.Children.Count);
    }

    [Fact]
    public void Copies_from_bundles_are_used_again_by_name()
    {
        Expect("others/none");
        using var server = new BundleServer().AddTemplate("others/box", "<Object/>");
        NetworkConnectSettings.Use("", server.Address, "");
        Assert.True(Host.RunUntil(() => ResourceManager.IsInitialized));

        var first = Take("box")!;
        // Being active marks a copy as taken here. It is never given back by a call; switching it
        // off is enough to make it free.
        first.SetActive(true);
        Assert.NotSame(first, Take("box"));
        first.SetActive(false);
        Assert.Same(first, Take("box"));
        Assert.Null(Take("none"));

        first.Object.Destroy();
        // Two copies were made and each holds the bundle once. With the first destroyed, the
        // second one's hold remains.
        Assert.Equal(1, AssetBundleManager.Held["others/box"].m_ReferencedCount);

        SceneObjectPoolData? Take(string name)
        {
            SceneObjectPoolData? taken = null;
            var ended = false;
            // The callback may come at once or frames later, and brings null when there is no such
            // template; ended tells that null apart from still waiting.
            SceneObjectPoolManager.instance.GetPoolData("others", name, data => (taken, ended) = (data, true));
            Assert.True(Host.RunUntil(() => ended));
            return taken;
        }
    }

    [Fact]
    public void Behaviours_are_shared_by_type()
    {
        var template = Template();
        var first = CachedBehaviour.Instantiate(template);
        var second = CachedBehaviour.Instantiate(template);
        first.Hide();
        first.Release();
        // Destroyed and not released, so it must not come back from the pool.
        second.Object.Destroy();
        Assert.Same(first, CachedBehaviour.Instantiate(template));
        Assert.NotSame(second, CachedBehaviour.Instantiate(template));
    }
}
