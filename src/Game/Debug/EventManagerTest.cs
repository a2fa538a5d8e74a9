using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Sends an event in every frame, and shows what becomes of a callback whose object has gone: it goes on being called.</summary>
public sealed class EventManagerTest : Component
{
    public string EventManagerName = "AAAAAAAA";

    EventManagerTest1? _companion;

    protected override void FirstActive() => DebugButtons.Show(this, (EventManagerName, Register), ("BBBBBB", Forget));

    protected override void Step() => EventManager.Send(EventID.Test, GameTime.Frame);

    void Register()
    {
        _companion = new SceneObject(nameof(EventManagerTest1)).Add<EventManagerTest1>();
        EventManager.RegisterEvent(EventID.Test, _companion.TestCallback1);
        EventManager.RegisterEvent(EventID.Test, TestCallback3);
    }

    void Forget()
    {
        Log.Error("==================");
        _companion.Alive()?.Object.Destroy();
        _companion = null;
        GC.Collect();
    }

    void TestCallback3(object?[] args) => Log.Info($"TestCallback3: {(int)args[0]!}");
}

/// <summary>Listens, and does nothing.</summary>
public sealed class EventManagerTest1 : Component
{
    public void TestCallback1(object?[] args) { }
}
