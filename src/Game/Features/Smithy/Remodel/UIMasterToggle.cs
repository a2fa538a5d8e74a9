using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of the masters, or the place of one who hasn't been found yet.</summary>
public sealed class UIMasterToggle : VelmoraToggle
{
    const int NotFound = 328;                                       // Message id

    public Label NameText = null!;
    public LoadSprite MasterIcon = null!;
    public VelmoraButton DetailBtn = null!;
    public SceneObject QuestionMark = null!;

    /// <summary>Below 0 for an empty place.</summary>
    public int MasterId { get; private set; }

    public void Set(int masterId)
    {
        MasterId = masterId;
        var isKnown = masterId >= 0;
        Interactable = isKnown;
        NameText.Text = isKnown ? VelmoraTableUtility.GetMasterName(VelmoraTable.Modification, masterId) : Messages.Text(NotFound);
        DetailBtn.SetActive(isKnown);
        QuestionMark.SetActive(!isKnown);
        MasterIcon.SetActive(isKnown);
        if (isKnown)
            MasterIcon.ShowMaster(masterId);
    }
}

/// <summary>What a master can do for a weapon, as far as the player has found it out.</summary>
public sealed class UIMasterDetail : UIBlurCanvasBase
{
    public Label MasterName = null!;
    public LoadSprite MasterIcon = null!;
    public SceneObject BuffListTarget = null!;
    public Label BuffSample = null!;

    ObjectPool<Label>? _rows;

    public void OpenFor(UIMasterToggle master)
    {
        MasterName.Text = VelmoraTableUtility.GetMasterName(VelmoraTable.Modification, master.MasterId);
        MasterIcon.ShowMaster(master.MasterId);
        (_rows ??= new(BuffSample, BuffListTarget)).ReleaseAll();
        foreach (var id in PlayerData.instance.RecordData.ModificationInfo[master.MasterId].Values)
            if (VelmoraTable.Modification.Get(id) is { } way)
                _rows.Get().Text = way.tip;
        Open();
    }

    public void OnClickOk() => Run(StartClose());

    public override void GoBack() => OnClickOk();
}
