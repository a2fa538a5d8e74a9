using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The weapon's old buffs beside the new ones; the player keeps one side.</summary>
public sealed class UIRemodelResult : UIBlurCanvasBase
{
    const int FirstLine = 10201;

    public LoadSprite MasterIcon = null!;
    public Label Dialog = null!;
    public Label[] OldBuffName = [], OldBuffValue = [], NewBuffName = [], NewBuffValue = [];

    /// <summary>Said when it has not been remodelled before.</summary>
    public SceneObject EmptyBuffString = null!;

    public void Set(int master, List<int> oldBuffs, List<int> newBuffs)
    {
        MasterIcon.ShowMaster(master);
        Dialog.Text = Masters.Line(FirstLine, master);
        EmptyBuffString.SetActive(!Show(oldBuffs, OldBuffName, OldBuffValue));
        Show(newBuffs, NewBuffName, NewBuffValue);
    }

    /// <summary>The first buff is the weapon's own, which stays.</summary>
    static bool Show(List<int> buffs, Label[] names, Label[] values)
    {
        var areAllThere = true;
        for (var i = 0; i < names.Length; i++)
        {
            var row = buffs.ElementAtOrDefault(i + 1) is > 0 and var id ? VelmoraTable.Buff.Get(id) : null;
            (names[i].Text, values[i].Text) = (row?.name ?? "", row?.tip_content ?? "");
            areAllThere &= row is not null;
        }
        return areAllThere;
    }

    /// <summary>One of the two has to be chosen.</summary>
    public override void GoBack() { }
}
