/*
 * Puts up one button that moves an animator into battle; the state is set before the trigger, so
 * that a transition begun by the trigger finds it.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

#pragma warning disable CS8981 // scenes know it by this name

/// <summary>Sends an animation into its first battle.</summary>
public sealed class testanim : Component
{
    public Animator? test;

    protected override void FirstActive() => DebugButtons.Show(this, ("battle_01", () =>
    {
        test!.SetInteger("battleState", 1);
        test.SetTrigger("goBattle");
    }));
}
