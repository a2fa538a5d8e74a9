/*
 * Moves a creature between random points of a box, with a rest after each walk. Each time the
 * component is enabled, a new endless routine starts, which picks a target, turns the creature
 * towards it and waits for GoToPosition to finish.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets a small creature wander inside a box for ever: a walk, a rest, a walk.</summary>
public sealed class AlienMove : Component
{
    /// <summary>Two opposite corners, in the world.</summary>
    public Vector3 m_TopLeftBound, m_BottomRightBound;

    /// <summary>Seconds.</summary>
    public float m_MinMoveTime = 2, m_MaxMoveTime = 5, m_MinWaitTime = 0, m_MaxWaitTime = 2;
    public Animator? m_Animator;

    /// <summary>
    /// The last target chosen, or the starting place before the first; it only decides which way
    /// the creature faces.
    /// </summary>
    Vector3 m_Position;

    protected override void FirstActive() => m_Position = Object.Position;

    protected override void Enabled() => RunWhileActive(StartMoving());

    IEnumerator StartMoving()
    {
        while (true)
        {
            // Gives up at least one frame in each round, so the endless loop can't hold up the
            // game even when walk and rest are 0.
            yield return null;
            var target = GetRandomPosition();
            // Mirrors the creature when the target lies at a smaller X; an equal X counts as
            // facing the other way. Any other scale on the object is overwritten.
            Object.LocalScale = new(target.X >= m_Position.X ? 1 : -1, 1, 1);
            m_Position = target;
            // Starts from where the object really is, not from m_Position, so a walk that was
            // broken off goes on without a jump.
            yield return GoToPosition(Chance.Range(m_MinMoveTime, m_MaxMoveTime), Chance.Range(m_MinWaitTime, m_MaxWaitTime), Object.Position, target);
        }
    }

    public Vector3 GetRandomPosition() => new(
        Chance.Range(m_TopLeftBound.X, m_BottomRightBound.X), Chance.Range(m_TopLeftBound.Y, m_BottomRightBound.Y),
        Chance.Range(m_TopLeftBound.Z, m_BottomRightBound.Z));

    IEnumerator GoToPosition(float time, float waitTime, Vector3 from, Vector3 to)
    {
        m_Animator?.SetBool("IsWalking", true);
        // A time of 0 skips the loop, so the division below never meets it. The last step ends
        // just short of the target, because elapsed stays below time.
        for (var elapsed = 0f; elapsed < time; elapsed += GameTime.Delta)
        {
            Object.Position = Vector3.Lerp(from, to, elapsed / time);
            yield return null;
        }
        m_Animator?.SetBool("IsWalking", false);
        yield return Wait.Seconds(waitTime);
    }
}
