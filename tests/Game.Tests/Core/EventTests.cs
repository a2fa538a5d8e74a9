/*
 * Checks the order in which listeners hear an event, and what a restart of the game forgets. The
 * listeners write into one list, which the tests then compare as a whole.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class EventTests : GameTest
{
    static readonly GameEvent<int> Test = new();

    readonly List<string> _told = [];

    void First(int what) => _told.Add($"first {what}");
    void Second(int what) => _told.Add($"second {what}");

    /// <summary>
    /// Leaves while the event is still being sent; Second, which comes after it, must not be
    /// skipped.
    /// </summary>
    void Once(int what)
    {
        _told.Add("once");
        EventManager.UnRegisterEvent(Test, Once);
    }

    [Fact]
    public void Listeners_are_told_in_order_and_may_leave_meanwhile()
    {
        EventManager.RegisterEvent(Test, First);
        EventManager.RegisterEvent(Test, Once);
        EventManager.RegisterEvent(Test, Second);
        EventManager.Send(Test, 1);
        EventManager.Send(Test, 2);
        EventManager.UnRegisterEvent(Test, First);
        EventManager.UnRegisterEvent(Test, Second);
        // Taking away a listener that is already gone does nothing.
        EventManager.UnRegisterEvent(Test, Second);
        EventManager.Send(Test, 3);
        Assert.Equal(["first 1", "once", "second 1", "first 2", "second 2"], _told);
    }

    [Fact]
    public void A_new_game_knows_neither_the_listeners_nor_the_player_of_the_last_one()
    {
        EventManager.RegisterEvent(Test, First);
        PlayerData.instance.Name = "阿瑟";
        // The event object is static and outlives the restart, so its listeners have to be dropped
        // by the restart itself.
        Runtime.Start(Runtime.Options);
        EventManager.Send(Test, 1);
        Assert.Empty(_told);
        Assert.Empty(PlayerData.instance.Name);
    }
}
