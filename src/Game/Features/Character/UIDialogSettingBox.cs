using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One line of the knight: when it speaks it, what it says, and a field to write something else. An empty line stands for the usual one.</summary>
public sealed class UIDialogSettingBox : Component
{
    const int LongestLine = 40;                                     // letters; more don't fit into a balloon

    static readonly string[] _icons = ["crown", "speech", "star", "guard", "roar"];

    public Label TitleText = null!, ContentText = null!;
    public Sign Icon = null!;
    public VelmoraButton EditBtn = null!;

    /// <summary>Lies over the text while it is written.</summary>
    public InputField EditorInputFieldSample = null!;

    /// <summary>Runs after every change.</summary>
    public Action? EditCallback;

    PoseDialogData.Dialog _dialog = new();
    string _oldContent = "", _initDialog = "";

    protected override void Created()
    {
        ContentText.HasTags = false;
        EditorInputFieldSample.MaxLength = LongestLine;
        EditorInputFieldSample.SetActive(false);
        EditorInputFieldSample.OnEndEdit.Add(EndEdit);
        EditBtn.Clicked += BeginEdit;
    }

    public void Set(PoseDialogData.Dialog dialog)
    {
        var row = VelmoraTable.PoseDialog.Get(dialog.Id);
        (_dialog, _oldContent) = (dialog, dialog.Content);
        _initDialog = row is null ? "" : VelmoraTable.Dialog.Get(row.dialog_id)?.dialog_a ?? "";
        TitleText.Text = row?.name ?? "";
        Icon.Symbol = _icons[Math.Clamp(row?.usage ?? 0, 0, _icons.Length - 1)];
        Show();
    }

    void Show()
    {
        ContentText.Text = _dialog.Content.Length == 0 ? _initDialog : _dialog.Content;
        VelmoraUtility.SetColor(ContentText, _dialog.Content == _oldContent ? DefaultTextColor.White : DefaultTextColor.Orange);
    }

    void BeginEdit()
    {
        EditorInputFieldSample.SetActive(true);
        EditorInputFieldSample.Text = ContentText.Text;
        EditorInputFieldSample.Focus();
    }

    void EndEdit(string text)
    {
        if (!EditorInputFieldSample.Object.ActiveSelf)
            return;
        EditorInputFieldSample.SetActive(false);
        if (text != ContentText.Text)
            Edit(text);
    }

    /// <summary>Takes what was typed, without blanks and forbidden words.</summary>
    public void Edit(string text)
    {
        var allowed = ForbiddenWord.ValidateAndReplace(text);
        if (allowed.Length == 0 && text.Trim().Length > 0)
            return;                                                 // the words aren't here yet: the old line stays
        _dialog.Content = allowed;
        Show();
        EditCallback?.Invoke();
    }

    protected override void Disabled()
    {
        if (EditorInputFieldSample.Object.ActiveSelf)
            EditorInputFieldSample.SetActive(false);
    }
}
