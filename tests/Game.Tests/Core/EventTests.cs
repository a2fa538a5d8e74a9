using Xunit;

namespace Velmora.Game.Tests;

public sealed class EventTests
{
    readonly List<string> _told = [];

    void First(object?[] args) => _told.Add($"first {args[0]}");
    void Second(object?[] args) => _told.Add($"second {args[0]}");

    void Once(object?[] args)
    {
        _told.Add("once");
        EventManager.UnRegisterEvent(EventID.Test, Once);
    }

    [Fact]
    public void Listeners_are_told_in_order_and_may_leave_meanwhile()
    {
        EventManager.RegisterEvent(EventID.Test, First);
        EventManager.RegisterEvent(EventID.Test, Once);
        EventManager.RegisterEvent(EventID.Test, Second);
        EventManager.Send(EventID.Test, 1);
        EventManager.Send(EventID.Test, 2);
        EventManager.UnRegisterEvent(EventID.Test, First);
        EventManager.UnRegisterEvent(EventID.Test, Second);
        EventManager.UnRegisterEvent(EventID.Test, Second);
        EventManager.Send(EventID.Test, 3);
        Assert.Equal(["first 1", "once", "second 1", "first 2", "second 2"], _told);
    }

    [Fact]
    public void The_numbers_of_events_are_fixed()
    {
        Assert.Equal((18, 36, 48), ((int)EventID.PlayerDataListItemData, (int)EventID.ForceUpdateCamera, (int)EventID.ShowNpcDialog));
    }
}
