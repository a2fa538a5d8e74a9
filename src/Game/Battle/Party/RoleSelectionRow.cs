using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A knight in the list from which the party is chosen; its object is called like the knight's owner.</summary>
public sealed class RoleSelectionRow : Component
{
    static readonly Vector2 TipBeside = new(-300, 0);

    public Label NameText = null!, ValueText = null!, JobText = null!;
    public JobIcon JobImage = null!;
    public Sign ValueImage = null!;
    public StarController star_panel_big = null!;
    public SceneObject Lock = null!, Leader = null!;

    public Toggle Toggle => Get<Toggle>()!;

    /// <summary>The player's own knight, which can't stay at home.</summary>
    public bool IsLeader { get; private set; }

    public void Set(RoleSelectionUI.RoleData role, int value, string sign, bool isLeader)
    {
        Object.Name = role.uid;
        IsLeader = isLeader;
        NameText.Text = role.name;
        ValueText.Text = $"{value}";
        ValueImage.Symbol = sign;
        star_panel_big.SetBigStar(role.stats);
        Leader.SetActive(isLeader);
        Lock.SetActive(role.isLocked && !isLeader);
        if (VelmoraTable.Job.Get((int)role.job) is { } job)
        {
            JobText.Text = job.name;
            JobImage.Get<TipButtonAdvanced>()!.SetupTextBoard(job.tip, TipBeside, ETipButtonType.ClickDisplay);
        }
        JobImage.Set((int)role.job);
    }
}
