using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Sends an event in every frame, and shows what becomes of a callback whose object has gone: it goes on being called.</summary>
public sealed class EventManagerTest : Component
{
    /// <summary>The number of the frame.</summary>
    static readonly GameEvent<int> Test = new();

    public string EventManagerName = "AAAAAAAA";

    EventManagerTest1? _companion;

    protected override void FirstActive() => DebugButtons.Show(this, (EventManagerName, Register), ("BBBBBB", Forget));

    protected override void Step() => EventManager.Send(Test, GameTime.Frame);

    void Register()
    {
        _companion = new SceneObject(nameof(EventManagerTest1)).Add<EventManagerTest1>();
        EventManager.RegisterEvent(Test, _companion.TestCallback1);
        EventManager.RegisterEvent(Test, TestCallback3);
    }

    void Forget()
    {
        Log.Info("==================");
        _companion.Alive()?.Object.Destroy();
        _companion = null;
        GC.Collect();
    }

    static void TestCallback3(int frame) => Log.Info($"TestCallback3: {frame}");
}

/// <summary>Listens, and does nothing.</summary>
public sealed class EventManagerTest1 : Component
{
    public void TestCallback1(int frame) { }
}
