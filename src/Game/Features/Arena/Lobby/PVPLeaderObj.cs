using Velmora.Engine;

namespace Velmora.Game;

/// <summary>One of those who lead, on a pennant.</summary>
public sealed class PVPLeaderObj : Component
{
    public Label NameText = null!, PointText = null!;

    public void Set((string Name, string Points) leader) => (NameText.Text, PointText.Text) = leader;
}
