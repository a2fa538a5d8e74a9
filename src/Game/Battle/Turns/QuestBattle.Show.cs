using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// One action after another, as the records tell it.
public partial class QuestBattle
{
    /// <summary>The record that is shown next.</summary>
    int _at;

    /// <summary>Everything that the rules have decided has been seen.</summary>
    public bool IsShown => _at >= _records.Count;

    IEnumerator Show()
    {
        while (_at < _records.Count)
        {
            Follow(_at++);
            yield return null;
        }
    }

    IEnumerator Finish()
    {
        yield break;
    }
}
