using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// A choice of the creation screen: a style, a colour, a class. It hears from the event bus what is chosen, so the screen knows none of its buttons.
/// <code>&lt;CreateCharacterBtn btnType="SkinColor" btnIndex="2" onClick="OnClickSkinColorBtn(this)"/&gt;</code>
/// </summary>
public class CreateCharacterBtn : ChosenButton
{
    private protected const string Icons = "icon_create/pack";

    public enum Type { Gender = 0, SkinColor, HairStyle, HairColor, EyeBrow, EyeBrowColor, Eye, EyeColor, Mouth, Job }

    /// <summary>What it sets, and to what: styles count within the knight's own gender.</summary>
    public Type btnType;
    public int btnIndex;

    /// <summary>Shows the part that it stands for.</summary>
    public LoadSprite? imageIcon;

    protected override void Created()
    {
        base.Created();
        EventManager.RegisterEvent(CreationEvents.CreateCharacterBtn, OnCreateCharacterBtn);
        EventManager.RegisterEvent(CreationEvents.UpdateCreateCharacterBtn, OnUpdateCreateCharacterBtn);
    }

    protected override void Destroyed()
    {
        EventManager.UnRegisterEvent(CreationEvents.CreateCharacterBtn, OnCreateCharacterBtn);
        EventManager.UnRegisterEvent(CreationEvents.UpdateCreateCharacterBtn, OnUpdateCreateCharacterBtn);
        base.Destroyed();
    }

    /// <summary>The player pressed one of the buttons. Eyebrows take the colour of the hair with it.</summary>
    protected virtual void OnCreateCharacterBtn(CreateCharacterBtn pressed)
    {
        if (pressed.btnType == btnType || btnType == Type.EyeBrowColor && pressed.btnType == Type.HairColor)
            Choose(pressed.btnIndex);
    }

    /// <summary>A whole look was loaded.</summary>
    protected virtual void OnUpdateCreateCharacterBtn((Type Type, int Index) shown)
    {
        if (shown.Type == btnType)
            Choose(shown.Index);
    }

    protected void Choose(int index) => Interactable = btnIndex != index;

    /// <summary>Shows the part as it is on women or on men.</summary>
    public void ShowIcon(EGender gender)
    {
        if (IconName(gender == EGender.Female ? 0 : VelmoraAvatar.GENDER_ENUM_MALE_INDEX) is { } name)
            ShowIcon(name);
    }

    private protected virtual void ShowIcon(string name) => imageIcon?.LoadResource(Icons, name);

    /// <summary>Its picture is called like the part, without the colour.</summary>
    string? IconName(int gender) => btnType switch
    {
        Type.HairStyle => LookNames.Hair((EHairStyle)(btnIndex + gender)),
        Type.Eye => LookNames.Eye((EEye)(btnIndex + gender), EEyeColor.None)[..4],
        Type.EyeBrow => LookNames.EyeBrow((EEyeBrow)btnIndex, EHairColor.None)[..4],
        Type.Mouth => LookNames.Mouth((EMouth)btnIndex)[..4],
        _ => null,
    };
}

/// <summary>A colour. Those of the eyes go away while the eyes have colours of their own.</summary>
public sealed class CreateCharacterColorBtn : CreateCharacterBtn
{
    protected override void Created()
    {
        base.Created();
        if (btnType == Type.EyeColor)
            EventManager.RegisterEvent(CreationEvents.CreateCharacterColorBtn, OnCreateCharacterColorBtn);
    }

    protected override void Destroyed()
    {
        EventManager.UnRegisterEvent(CreationEvents.CreateCharacterColorBtn, OnCreateCharacterColorBtn);
        base.Destroyed();
    }

    void OnCreateCharacterColorBtn(bool hasColors)
    {
        Object.SetActive(hasColors);
        if (!hasColors)
            Choose(0);
    }
}

/// <summary>A style that looks different on women and men.</summary>
public abstract class CreateCharacterGenderedBtn : CreateCharacterBtn
{
    protected override void Created()
    {
        base.Created();
        EventManager.RegisterEvent(CreationEvents.CreateCharacterBtnChangeIcon, OnChangeIcon);
    }

    protected override void Destroyed()
    {
        EventManager.UnRegisterEvent(CreationEvents.CreateCharacterBtnChangeIcon, OnChangeIcon);
        base.Destroyed();
    }

    void OnChangeIcon(EGender gender) => ShowIcon(gender);
}

public sealed class CreateCharacterEyeBtn : CreateCharacterGenderedBtn;

/// <summary>Its picture shows black hair; what lies over that gives it a colour.</summary>
public sealed class CreateCharacterHairStyleBtn : CreateCharacterGenderedBtn
{
    public LoadSprite imageDye = null!;

    private protected override void ShowIcon(string name)
    {
        base.ShowIcon(name);
        imageDye.LoadResource(Icons, name + "_dye");
    }
}

/// <summary>A class; the chosen one sparkles.</summary>
public sealed class CreateCharacterJobBtn : CreateCharacterBtn
{
    public ParticleSystem psEffect = null!;
    public Image medal = null!;
    public Sign sign = null!;
    public Label jobName = null!;

    protected override void FirstActive()
    {
        base.FirstActive();
        (medal.Style, sign.Symbol) = (ClassShow.Of((EJob)btnIndex).Medal, ((EJob)btnIndex).ToString());
        jobName.Text = VelmoraTable.Job.Get(btnIndex)!.name;
    }

    protected override void OnCreateCharacterBtn(CreateCharacterBtn pressed)
    {
        if (pressed.btnType == btnType)
            Show(pressed.btnIndex);
    }

    protected override void OnUpdateCreateCharacterBtn((Type Type, int Index) shown)
    {
        if (shown.Type == btnType)
            Show(shown.Index);
    }

    void Show(int index)
    {
        Choose(index);
        psEffect.SetActive(IsChosen);
    }
}
