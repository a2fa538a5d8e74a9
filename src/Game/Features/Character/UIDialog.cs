/*
 * Lets the player edit a clone of the saved lines, with a second clone kept to compare against.
 * Each line is handed to a pooled box, whose callback runs CheckEdit; that turns on the save
 * button and the cover over the ways out only while the two clones differ. Saving sends the edited
 * clone, and both a successful save and a confirmed drop go through TakeSaved, which starts afresh
 * from PlayerData.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// The lines that the knight speaks, to be written anew. Nothing changes before they are saved, and nobody leaves by accident with unsaved ones.
/// </summary>
public sealed class UIDialog : CharacterPage
{
    const int AskToSave = 156, AskToDrop = 157;                     // Message ids

    public SceneObject DialogListTrans = null!;

    /// <summary>Copied for each line.</summary>
    public UIDialogSettingBox DialogSample = null!;
    public VelmoraButton ConfirmBtn = null!;

    PoseDialogData _poseDialog = new(), _oldPoseDialog = new();
    ObjectPool<UIDialogSettingBox> _settingBoxPool = null!;

    protected override HintId Hint => HintId.Character_Dialog;

    /// <summary>Each of its children lies over a way out.</summary>
    SceneObject ExitDialogCheck => Screen.ExitDialogCheck;

    /// <summary>
    /// Compares the written contents, so an edit that is typed and then undone counts as no change.
    /// </summary>
    bool IsChanged => Json.Write(_poseDialog) != Json.Write(_oldPoseDialog);

    protected override void Created()
    {
        _settingBoxPool = new(DialogSample, DialogListTrans);
        // Subscribed here and not in Enabled, which runs at each visit and would add the handler
        // again.
        foreach (var wayOut in ExitDialogCheck.Children)
            wayOut.Get<Button>()!.Clicked += AskToLeave;
    }

    protected override void Enabled()
    {
        base.Enabled();
        ForbiddenWord.Setup();
        TakeSaved();
    }

    /// <summary>
    /// Two separate clones are needed: with a shared one, an edit would change both sides and never
    /// show as a change.
    /// </summary>
    void TakeSaved()
    {
        (_poseDialog, _oldPoseDialog) = (PlayerData.instance.PoseDialog.Clone(), PlayerData.instance.PoseDialog.Clone());
        UIDefaultSetting();
    }

    void UIDefaultSetting()
    {
        // Boxes of the last filling go back first, or old lines would stay among the new.
        _settingBoxPool.ReleaseAll();
        foreach (var line in _poseDialog.Dialogs.GetList())
        {
            var box = _settingBoxPool.Get();
            box.Set(line);
            box.EditCallback = CheckEdit;
        }
        CheckEdit();
    }

    void CheckEdit()
    {
        ConfirmBtn.Interactable = IsChanged;
        ExitDialogCheck.SetActive(IsChanged);
    }

    public void OnDialogUpdate() => VelmoraUIRoot.instance.ShowMsgBox(true, Save, null, AskToSave);

    void Save() => VelmoraMessageMgr.RequestChangePoseDialog(new UPoseDialogUpdate { Data = _poseDialog, DialogGroup = _poseDialog.Dialogs }, reply =>
    {
        // After a failure the edits stay as they are and can be saved again.
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS && !IsDestroyed)
            TakeSaved();
    });

    /// <summary>
    /// Agreeing drops the edits and so lifts the cover; the page stays open, and the next press
    /// reaches the way out itself.
    /// </summary>
    internal void AskToLeave() => VelmoraUIRoot.instance.ShowMsgBox(true, TakeSaved, null, AskToDrop);
}
