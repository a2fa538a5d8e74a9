using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A place in the arena's team, and who has it.</summary>
public sealed class PVPTeamFightObj : Component
{
    static readonly Vector2 TipBeside = new(250, 100);

    /// <summary>One of them is seen.</summary>
    public SceneObject Board = null!, Board_Unassigned = null!;
    public Label PlayerNameText = null!;
    public RawImage Portrait = null!;

    /// <summary>Behind the portrait, in the colour of the class.</summary>
    public Image Back = null!;
    public JobIcon Icon = null!;
    public VelmoraButton RemoveBtn = null!;

    /// <summary>Empty while the place is free.</summary>
    public string CurUID { get; private set; } = "";

    protected override void Created() => RemoveBtn.Clicked += () => Object.GetAbove<PVPTeam>()!.OnTeammateRemoveBtnClick(this);

    /// <summary>The player's own knight can't be sent back.</summary>
    public void Set(RoleSelectionUI.RoleData role, KnightPortraits portraits)
    {
        SetEmpty(false);
        if (CurUID == role.uid)
            return;
        (CurUID, PlayerNameText.Text) = (role.uid, role.name);
        RemoveBtn.SetActive(role.uid != PlayerData.instance.Uid);
        portraits.Show(role.uid, Portrait);
        Icon.Set((int)role.job);
        Back.Style = $"photoBack{(int)role.job}";
        if (VelmoraTable.Job.Get((int)role.job) is { } job)
            Icon.Get<TipButtonAdvanced>()!.SetupTitleTextBoard(job.name, job.tip, TipBeside, ETipButtonType.ClickDisplay);
    }

    public void Empty()
    {
        SetEmpty(true);
        CurUID = "";
    }

    void SetEmpty(bool isEmpty)
    {
        Board.SetActive(!isEmpty);
        Board_Unassigned.SetActive(isEmpty);
    }
}
