/*
 * Takes a name from the input field, checks it on the client and asks the server to create the
 * knight with it. OnEndEdit leaves an accepted name in currentName, and the create button goes on
 * only if that is filled and a class was clicked on the JobPage. The reply leads either to Refuse,
 * which shows the reason, or to loading all knight data and then to Begin, which raises
 * KnightMade. Set must have supplied the knight and the page before the button is used.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The name, and with it the new knight: from here on the server knows it.</summary>
public sealed class NamingUI : Component
{
    const int NeedsClass = 11000, NeedsName = 30326;                // Message ids

    /// <summary>
    /// currentName is empty unless the last finished edit passed every check, so its length alone
    /// tells the create button whether there is a usable name.
    /// </summary>
    string currentName = "", _usualHint = "";
    CreationKnight _knight = null!;
    JobPage _job = null!;

    public InputField nameField = null!;
    public Label textNameHint = null!;

    /// <summary>The knight is made, and all is known that its player needs.</summary>
    public event Action? KnightMade;

    protected override void Created()
    {
        ForbiddenWord.Setup();
        nameField.OnEndEdit.Add(OnEndEdit);
        nameField.Hint = Messages.Text(119);
        // Kept before the first ShowHint overwrites the label, so that typing can bring the
        // original text back.
        _usualHint = textNameHint.Text;
        nameField.Changed += _ => ShowHint(_usualHint, "note");         // what was wrong is being mended
    }

    public void Set(CreationKnight knight, JobPage job) => (_knight, _job) = (knight, job);

    /// <summary>Takes the name only when it can be used, and says why not.</summary>
    void OnEndEdit(string text)
    {
        // Cleared first, so that a rejected text can't leave an earlier accepted name in place.
        currentName = "";
        // Both limits are inclusive: a length equal to least or most passes. Length counts UTF-16
        // units, so a character outside the basic plane counts as two.
        var (least, most) = (VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "121"), VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "122"));
        if (text.Length < least)
            ShowHint(184, isWrong: true, least);
        else if (text.Length > most)
            ShowHint(187, isWrong: true, most);
        else if (!WordFilter.CanBeSeen(text))
            ShowHint(189, isWrong: true);
        else if (ForbiddenWord.Validate(text, true))
        {
            currentName = text;
            ShowHint(185, isWrong: false);
        }
        else
        {
            Log.Detail($"含有非法字元: {text}");
            ShowHint(186, isWrong: true);
        }
    }

    void ShowHint(int messageId, bool isWrong, params object?[] args) => ShowHint(Messages.Text(messageId, args), isWrong ? "bad" : "good");

    void ShowHint(string text, string style)
    {
        (textNameHint.Text, textNameHint.Style) = (text, style);
        // Only the style "bad" marks the field, so the "note" shown while typing also clears an
        // earlier mark.
        nameField.IsWrong = style == "bad";
    }

    public void OnClickCreateCharacterBtn()
    {
        // While the figure is still being dressed, IsBusy keeps this method and calls it again
        // once the knight is ready, so the look sent below is a finished one.
        if (_knight.IsBusy(OnClickCreateCharacterBtn))
            return;
        if (!_job.isClickJobBtn)
            VelmoraUIRoot.instance.ShowMsgBox(false, NeedsClass);
        else if (currentName.Length == 0)
        {
            Log.Detail("角色名稱最少2字");
            VelmoraUIRoot.instance.ShowMsgBox(false, NeedsName);
        }
        else
        {
            VelmoraUIRoot.instance.SetConnectingUI(true);
            StartFirstCreateCharacter();
        }
    }

    void StartFirstCreateCharacter()
    {
        var look = _knight.currentAvatar.KnightData;
        VelmoraLoginManager.instance.CreateKnight(new UCreateUser { Name = currentName, Job = look.Job, Appearance = look }, (isSuccess, reply) =>
        {
            if (isSuccess || reply.ReturnCode == EReturnCode.USER_EXIST_ERROR)       // made before, but the answer was lost
            {
                // The connecting display stays up through this second request; Begin takes it down
                // if that fails.
                VelmoraLoginManager.instance.GetAllKnightData(Begin);
                AttributionReports.OnCharacterCreated();
            }
            else
                Refuse(reply.ReturnCode);
        });
    }

    void Refuse(EReturnCode code)
    {
        Log.Error($"<b>UCreateUser</b>  處理連線失敗，ReturnCode: {code}");
        // A forbidden word gets the same message, 186, as in OnEndEdit; codes without a case of
        // their own get 188.
        var message = code switch { EReturnCode.FORBIDDENWORD_ERROR => 186, EReturnCode.USERNAME_ERROR => 190, _ => 188 };
        ShowHint(message, isWrong: true);
        // The connecting display goes only when the box has loaded.
        VelmoraUIRoot.instance.ShowMsgBox(false, message, onLoad: _ => VelmoraUIRoot.instance.SetConnectingUI(false));
    }

    void Begin(bool isSuccess)
    {
        if (!isSuccess)
        {
            VelmoraUIRoot.instance.SetConnectingUI(false);
            return;
        }
        VelmoraPPKey.Forget();
        VelmoraLoginManager.instance.SetupAutoUpdateUserData();
        KnightMade?.Invoke();
    }
}
