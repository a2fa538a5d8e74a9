using System.Collections;

namespace Velmora.Game;

/// <summary>A screen that others open on one of its tabs.</summary>
public interface IHasTabs
{
    IEnumerator StartOpenWithTab(int tab);
}
