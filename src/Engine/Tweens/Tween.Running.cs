/*
 * Keeps the list of tweens that run by themselves and steps them all. Start adds a tween, and
 * HandOver takes it out again when a sequence steps it instead, so searches by id or target don't
 * find it there. Killing only marks a tween as done; StepAll removes it after its loop.
 */
namespace Velmora.Engine;

public abstract partial class Tween
{
    static readonly List<Tween> Running = [];

    private protected static T Start<T>(T tween) where T : Tween
    {
        Running.Add(tween);
        return tween;
    }

    /// <summary>Taken over by a sequence, which steps it from now on.</summary>
    internal void HandOver() => Running.Remove(this);

    internal static void StepAll()
    {
        // Tweens that callbacks start meanwhile are added behind this count and wait for the next
        // step.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            Step(Running[i]);
        Running.RemoveAll(static tween => tween.IsDone);
    }

    /// <summary>A failing one is logged and ends; the others go on.</summary>
    static void Step(Tween tween)
    {
        try
        {
            tween.Advance(GameTime.Delta, GameTime.SmoothDelta);
        }
        catch (Exception fault)
        {
            Log.Fault("Tween", fault);
            tween.Kill();
        }
    }

    internal static void Destroyed(object target)
    {
        // Goes by index, since Kill runs callbacks that may add to the list, which would break a
        // foreach.
        for (var i = 0; i < Running.Count; i++)
            if (Running[i].Target == target)
                Running[i].Kill();
    }

    internal static void Reset() => Running.Clear();

    /// <summary>Kills, where they stand, all tweens with this id or target.</summary>
    public static void Kill(object idOrTarget) => Each(idOrTarget, static tween => tween.Kill());
    public static void Complete(object idOrTarget) => Each(idOrTarget, static tween => tween.Complete());
    public static void Pause(object idOrTarget) => Each(idOrTarget, static tween => tween.Pause());
    public static void Resume(object idOrTarget) => Each(idOrTarget, static tween => tween.Resume());
    public static bool IsRunning(object idOrTarget) => Find(idOrTarget) is { IsPaused: false, IsComplete: false };
    public static Tween? Find(object idOrTarget) => Running.Find(tween => !tween.IsDone && tween.Belongs(idOrTarget));

    static void Each(object idOrTarget, Action<Tween> act)
    {
        for (var i = 0; i < Running.Count; i++)
            if (!Running[i].IsDone && Running[i].Belongs(idOrTarget))
                act(Running[i]);
    }

    /// <summary>
    /// Compares by Equals, so a text or number matches an equal one; Destroyed asks for the very
    /// same object.
    /// </summary>
    bool Belongs(object idOrTarget) => Equals(Id, idOrTarget) || Equals(Target, idOrTarget);
}
