using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The looks: at the left the gender and the pages, at the right what the open page offers.</summary>
public sealed class LooksUI : CreationPage
{
    const float PanelMoves = 0.2f;
    const int Done = 30322, StyleNumber = 30323;                // Message ids

    LookPage[] _pages = [];                                     // in the order of their steps
    LookPage _open = null!;
    readonly HashSet<LookPage> _visited = [];
    bool _keepsClass;

    /// <summary>One for each page, in the same order.</summary>
    public ChosenButton[] listGroupButton = [];
    public VelmoraButton nextBtn = null!, jobStepBtn = null!;

    /// <summary>Buttons of women and men, and their locks.</summary>
    public VelmoraButton femaleBtn = null!, maleBtn = null!;
    public Graphic femaleLock = null!, maleLock = null!;

    /// <summary>The panel round the open page.</summary>
    public UIRect layoutChoices = null!;
    public Label textTitle = null!, textCount = null!;

    public HairPage layoutHair = null!;
    public EyeBrowPage layoutEyeBrow = null!;

    public override void Set(CreationKnight knight)
    {
        _pages = [.. Object.AllBelow<LookPage>()];
        _open = _pages[0];
        foreach (var page in _pages)
        {
            page.Set(knight);
            page.Changed += ShowChosen;
        }
        layoutHair.Dyed += layoutEyeBrow.Dye;
        base.Set(knight);                                       // after the pages: it says what they have chosen
    }

    protected override void SetupDefaultLayout(KnightData look)
    {
        Choose(CreateCharacterBtn.Type.Gender, (int)look.Gender);
        EventManager.Send(CreationEvents.CreateCharacterBtnChangeIcon, look.Gender);
        ShowChosen();
    }

    /// <summary>A knight that has a name already keeps its gender and class.</summary>
    public void KeepOwn(KnightData own)
    {
        _keepsClass = true;
        nextBtn.Caption = Messages.Text(Done);
        jobStepBtn.SetActive(false);
        var (other, itsLock) = own.Gender == EGender.Female ? (maleBtn, maleLock) : (femaleBtn, femaleLock);
        other.SetGreyButton(true);
        itsLock.SetActive(true);
    }

    /// <summary>Opens a page. The panel grows or shrinks to what it needs.</summary>
    public void Show(CreateCharacterUI.LayoutState state)
    {
        _visited.Add(_open = _pages[(int)state]);
        foreach (var (i, page) in _pages.Index())
        {
            page.SetActive(page == _open);
            listGroupButton[i].Interactable = page != _open;
            listGroupButton[i].Object.Find("Done")!.SetActive(page != _open && _visited.Contains(page));
        }
        textTitle.Text = listGroupButton[(int)state].Object.Find("Text")!.Get<Label>()!.Text;
        ShowChosen();
        Tween.Kill(layoutChoices);
        layoutChoices.SizeTo(new(layoutChoices.SizeDelta.X, _open.Get<UIRect>()!.Height), PanelMoves);
        _open.GetOrAdd<CanvasGroup>().Appear();
    }

    /// <summary>Says which style is chosen, and brings it into sight.</summary>
    void ShowChosen()
    {
        textCount.Text = Messages.Text(StyleNumber, _open.Chosen + 1, _open.Content.Length);
        _open.BringChosenIntoSight();
    }

    public void OnClickGenderBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        var gender = (EGender)Take(button);
        Log.Detail($"OnClickGenderBtn: gender={gender}");
        EventManager.Send(CreationEvents.CreateCharacterBtnChangeIcon, gender);
        currentAvatar.SetupGender(gender, defaultEnable: true, dissolveEffect: true);
    }

    public void OnClickRandomBtn()
    {
        if (Knight.IsBusy(OnClickRandomBtn))
            return;
        var look = RandomLook.Draw(currentAvatar.KnightData.Gender);
        if (_keepsClass)
            look.Job = currentAvatar.KnightData.Job;
        Knight.SetupDefaultLayout(look);
        currentAvatar.SetupAvatar(look, defaultEnable: true, dissolveEffect: true);
    }
}
