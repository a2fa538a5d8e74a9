/*
 * Closes character creation along one of two ways. OnClickNextBtn asks for the price of a new look
 * when IsRecreate is set; otherwise it dresses the knight and opens the Job step. A first knight
 * needs a name that OnEndEdit has accepted into currentName. OnClickCreateCharacterBtn sends it,
 * and success leads through GetAllKnightData and Begin to the film, a dialogue and the first
 * quest. The connecting display goes up before the request; Refuse, a failed Begin and
 * StartPlayOpening take it down.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The end of it: the name, the new knight and its film, or the price of a new look.
public sealed partial class CreateCharacterUI
{
    const float Entrance = 2;                               // seconds in which the empty hall is seen

    public InputField nameField = null!;
    public Label textNameHint = null!, textHeading = null!;

    /// <summary>
    /// currentName holds just a name that passed the checks in OnEndEdit; empty means that there is
    /// none to send.
    /// </summary>
    string currentName = "", _usualHint = "";

    /// <summary>Over the film: its dark edges and its words.</summary>
    public SceneObject layoutFilm = null!;
    public Label textFilm = null!;

    OpeningFilm? _film;

    public void OnClickNextBtn()
    {
        // While the figure is being dressed, IsBusy keeps this click and repeats it later, so
        // nothing else may happen here.
        if (IsBusy(OnClickNextBtn))
            return;
        if (IsRecreate)
        {
            AskForPrice();
            return;
        }
        SetupDemoAvatar();
        SetupLayout(LayoutState.Job);
    }

    void AskForPrice()
    {
        var (price, owned) = (VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "CHANGE_APPEARANCE_PRICE"), PlayerData.instance.DiamondAll);
        // Owning exactly the price is enough. With a price of 300 and 200 owned, the box gets no
        // action to confirm; with 300 owned, confirming runs ChangeAppearance.
        VelmoraUIRoot.instance.ShowMsgBox(owned >= price, owned >= price ? ChangeAppearance : null, null, 11001, price, owned);
    }

    void ChangeAppearance() => VelmoraMessageMgr.RequestReCreateKnight(new UChangeAppearance { appearance = currentAvatar.KnightData }, reply =>
    {
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            OnClickCancelRecreate();
    });

    /// <summary>Back to the castle, with the look that the knight has.</summary>
    public void OnClickCancelRecreate() => VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true);

    /// <summary>Takes the name only when it can be used, and says why not.</summary>
    void OnEndEdit(string text)
    {
        // Cleared first, so that a refused edit can't leave an earlier accepted name behind to be
        // sent.
        currentName = "";
        // Both limits are inclusive. With 2 and 8, one character brings hint 184, nine bring 187,
        // and two or eight go on to the next checks.
        var (least, most) = (VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "121"), VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "122"));
        if (text.Length < least)
            ShowHint(184, isWrong: true, least);
        else if (text.Length > most)
            ShowHint(187, isWrong: true, most);
        else if (!text.All(char.IsLetterOrDigit))
            ShowHint(189, isWrong: true);
        else if (ForbiddenWord.Validate(text, true))
        {
            currentName = text;
            ShowHint(185, isWrong: false);
        }
        else
        {
            Log.Warning($"含有非法字元: {text}");
            ShowHint(186, isWrong: true);
        }
    }

    void ShowHint(int messageId, bool isWrong, params object?[] args) => ShowHint(Messages.Text(messageId, args), isWrong ? "bad" : "good");

    void ShowHint(string text, string style)
    {
        (textNameHint.Text, textNameHint.Style) = (text, style);
        nameField.IsWrong = style == "bad";
    }

    public void OnClickCreateCharacterBtn()
    {
        if (IsBusy(OnClickCreateCharacterBtn))
            return;
        // The text in the field is not checked again: a refused one has left currentName empty.
        if (currentName.Length == 0)
        {
            Log.Warning("角色名稱最少2字");
            VelmoraUIRoot.instance.ShowMsgBox(false, "角色名稱最少2字 最多8字");
        }
        else
        {
            VelmoraUIRoot.instance.SetConnectingUI(true);
            StartFirstCreateCharacter();
        }
    }

    void StartFirstCreateCharacter()
    {
        var look = currentAvatar.KnightData;
        VelmoraLoginManager.instance.CreateKnight(new UCreateUser { Name = currentName, Job = look.Job, Appearance = look }, (isSuccess, reply) =>
        {
            if (isSuccess || reply.ReturnCode == EReturnCode.USER_EXIST_ERROR)       // made before, but the answer was lost
            {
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
        // A word that only the server forbids gets the same hint, 186, as one caught in OnEndEdit.
        var message = code switch { EReturnCode.FORBIDDENWORD_ERROR => 186, EReturnCode.USERNAME_ERROR => 190, _ => 188 };
        ShowHint(message, isWrong: true);
        // The connecting display goes once the box has loaded, not before, so the wait passes
        // straight into the message.
        VelmoraUIRoot.instance.ShowMsgBox(false, message, onLoad: _ => VelmoraUIRoot.instance.SetConnectingUI(false));
    }

    void Begin(bool isSuccess)
    {
        // The player stays on this screen. A further press that is answered with USER_EXIST_ERROR
        // leads back here through GetAllKnightData.
        if (!isSuccess)
        {
            VelmoraUIRoot.instance.SetConnectingUI(false);
            return;
        }
        VelmoraPPKey.Forget();
        VelmoraLoginManager.instance.SetupAutoUpdateUserData();
        Run(StartPlayOpening());
    }

    /// <summary>The film, then somebody at the door, and the first fight. The town comes after it.</summary>
    public IEnumerator StartPlayOpening()
    {
        AudioManager.PlayBgm(BgmName.NONE);
        yield return OpeningFilm.Load(film => _film = film);
        SetupLayout(LayoutState.VideoPlayer);
        VelmoraUIRoot.instance.SetConnectingUI(false);
        layoutFilm.SetActive(true);
        // A pause leaves IsPlaying true, so the loop waits through it; Stop or the last shot ends
        // it. Without a film _film stays null and the dialogue follows at once.
        while (_film.Alive() is { IsPlaying: true } film)
        {
            // Only changed words are told. Calling Tell in each frame would set Alpha back to 0
            // and the text would hardly show.
            if (textFilm.Text != film.Words)
                Tell(film.Words);
            yield return null;
        }
        yield return Load<UIScenario>(UIScenario.ASSET_NAME, scenario => scenario.Open(VelmoraTable.Quest.Get(BattleStart.FirstQuest)?.dialog_id_0 ?? 0, BeginFirstQuest));
    }

    static void BeginFirstQuest()
    {
        var town = CommonFunc.GetStringValue(SceneName.s012)!;
        // The town is where the battle is said to come from, and also where the player goes at
        // once when the battle is refused.
        BattleStart.Begin(BattleStart.FirstQuest, new BattleMainArgs { previousSceneName = town }, refused: () =>
        {
            GuideUI.SpecialInit();
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(town, playTransition: false);
        });
    }

    void Tell(string words)
    {
        (textFilm.Text, textFilm.Alpha) = (words, 0);
        // A fade that still runs for the previous words would work on the same Alpha as the new
        // one.
        Tween.Kill(textFilm);
        textFilm.FadeTo(1, 1);
    }

    /// <summary>A touch on the film asks whether to skip it; meanwhile it waits.</summary>
    public void OnClickMediaPlayer()
    {
        // A film that is already paused has its question open, so another touch must not ask
        // again.
        if (_film.Alive() is not { IsPlaying: true, IsPaused: false } film)
            return;
        film.IsPaused = true;
        VelmoraUIRoot.instance.ShowMsgBox(true, 6318, film.Stop, () => film.IsPaused = false);
    }

    /// <summary>
    /// The step decides before IsRecreate does: the film asks about skipping and Job returns to the
    /// looks. From the looks, a changed knight goes back to the castle and a new one asks to quit.
    /// </summary>
    public override void GoBack()
    {
        if (currentLayoutState == LayoutState.VideoPlayer)
            OnClickMediaPlayer();
        else if (currentLayoutState == LayoutState.Job)
            OnClickReturnBtn();
        else if (IsRecreate)
            OnClickCancelRecreate();
        else
            VelmoraUIRoot.instance.AskToQuitGame();
    }
}
