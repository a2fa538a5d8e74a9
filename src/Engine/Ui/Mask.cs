namespace Velmora.Engine;

/// <summary>Cuts everything below it at the edges of its rect; nothing outside is seen or touched.</summary>
[Needs(typeof(UIRect))]
public sealed class Mask : Component;
