using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// A page of the looks: one part of the knight, and its styles to choose from. Another page is a class like these, an element for it in the panel of
/// ui_createcharacter.xml, and in the same place of their order a button beside the panel and a <see cref="CreateCharacterUI.LayoutState"/>.
/// </summary>
public abstract class LookPage : CreationPage
{
    /// <summary>The styles.</summary>
    public CreateCharacterBtnList Content = null!;

    /// <summary>Another style was chosen.</summary>
    public event Action? Changed;

    /// <summary>Which style, from 0.</summary>
    public abstract int Chosen { get; }

    /// <summary>Styles count from 0 for women and for men.</summary>
    protected static int OfGender(int style) => style % VelmoraAvatar.GENDER_ENUM_MALE_INDEX;

    /// <summary>The larger a picture's scale, the smaller it is seen. On sliders, larger is to the right.</summary>
    protected static float Enlarged(float scale) => 2 - scale;

    protected void ShowChosen() => Changed?.Invoke();

    /// <summary>Scrolls to the chosen style.</summary>
    public void BringChosenIntoSight()
    {
        if (Object.GetBelow<ScrollView>() is not { } styles)
            return;
        LayoutGroup.Rebuild(styles.Object);
        if (Content.Object.AllBelow<CreateCharacterBtn>(includeInactive: false).Find(static style => style.IsChosen) is { } chosen)
            styles.Show(chosen.Object);
    }
}
