using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Steps of a screen's movement, written in its file.</summary>
public sealed class UITweener : Component;
