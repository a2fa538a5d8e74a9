/*
 * Puts up buttons that take copies of a template, hide them, release them to the cache and destroy
 * them. `Take` makes the copies and `testList` holds those that the later buttons act on, so a
 * first press of the taking button comes before the others have any effect.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Tries how behaviours are used again. The one with a template has the buttons, its copies are what they act on.</summary>
public sealed class CachedBehaviourTest : CachedBehaviour
{
    public CachedBehaviour? testGo;

    [NotCopied] public List<CachedBehaviour> testList = [];

    /// <summary>
    /// The template and its copies have no `testGo` and so show no buttons.
    /// </summary>
    protected override void FirstActive()
    {
        if (testGo is not null)
            DebugButtons.Show(this,
                ("產生新物件", () => Take(100, testList.Add)),
                ("移出鏡頭外", () => testList.ForEach(static made => made.Hide())),
                ("關閉並釋放", () => testList.ForEach(static made => made.Release())),
                ("再次產生新物件, 但這次前100個會從cache中撈到", () => Take(200, static _ => { })),
                ("摧毀物件, 會自動從cache移除", DestroyAll));
    }

    /// <summary>
    /// `keep` decides whether the copies are remembered. The button for 200 drops them, so
    /// `DestroyAll` afterwards reaches only the 100 of the first press.
    /// </summary>
    void Take(int count, Action<CachedBehaviour> keep)
    {
        for (var i = 0; i < count; i++)
        {
            var taken = Instantiate(testGo!);
            keep(taken);
            Log.Info($"{taken.Name} {taken.Object.Id}");
        }
    }

    void DestroyAll()
    {
        foreach (var made in testList)
            made.Object.Destroy();
        // Destroyed copies must leave the list, or the other buttons would still act on them.
        testList.Clear();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Log.Info($"{Name} destroyed");
    }
}
