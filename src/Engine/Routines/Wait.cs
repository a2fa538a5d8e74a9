namespace Velmora.Engine;

/// <summary>
/// What a routine can <c>yield return</c> besides null (one frame), another <see cref="Routine"/>, an
/// <see cref="IProgressing"/> or an enumerator (whose steps run as part of this routine). Waits hold no state: one can be used by many routines.
/// </summary>
public abstract class Wait
{
    internal sealed class ForSeconds(float seconds, bool real) : Wait
    {
        public readonly float Length = seconds;
        public readonly bool Real = real;
    }

    internal sealed class ForCondition(Func<bool> isMet) : Wait
    {
        public readonly Func<bool> IsMet = isMet;
    }

    internal sealed class ForAll(Routine[] routines) : Wait
    {
        public readonly Routine[] Routines = routines;
    }

    /// <summary>Game seconds: the time scale stretches them. At least one frame.</summary>
    public static Wait Seconds(float seconds) => new ForSeconds(seconds, real: false);

    public static Wait RealSeconds(float seconds) => new ForSeconds(seconds, real: true);

    /// <summary>Looks once a frame, first in the same step: a condition already met costs no frame.</summary>
    public static Wait Until(Func<bool> isMet) => new ForCondition(isMet);

    public static Wait All(params Routine[] routines) => new ForAll(routines);
}

/// <summary>Work that goes on elsewhere and can be asked whether it has ended, well or badly.</summary>
public interface IProgressing
{
    bool IsDone { get; }
}
