namespace Velmora.Engine.Tests;

/// <summary>A test that shows a screen written as text and plays with it.</summary>
public abstract class ScreenTest : GameTest
{
    protected ScreenTest()
    {
        Root = Canvas.Create("UIRoot").Object;
        Player = new TestPlayer(Host);
    }

    protected SceneObject Root { get; }
    protected TestPlayer Player { get; }

    protected SceneObject Show(string xml)
    {
        var screen = Markup.Read(xml, "Test.xml").Copy(Root, active: true);
        Host.Frame();
        return screen;
    }

    protected T Show<T>(string xml) where T : class => Show(xml).GetBelow<T>()!;
}
