/*
 * Lets the player choose the hair's style and colour. A colour click dyes the avatar, repaints the
 * style buttons to match and raises Dyed, through which LooksUI gives the eyebrows the same
 * colour.
 */
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class HairPage : LookPage
{
    public CreateCharacterBtnList Dyes = null!;

    int currentHairStyleBtnIndex;

    public override int Chosen => currentHairStyleBtnIndex;

    /// <summary>The hair has another colour.</summary>
    public event Action<int>? Dyed;

    protected override void SetupDefaultLayout(KnightData knight)
    {
        Choose(CreateCharacterBtn.Type.HairStyle, currentHairStyleBtnIndex = OfGender((int)knight.HairStyle));
        Choose(CreateCharacterBtn.Type.HairColor, (int)knight.HairColor);
        // Repaints the buttons without raising Dyed, so a loaded look keeps an eyebrow colour that
        // differs from its hair.
        DyeStyles((int)knight.HairColor);
    }

    public void OnClickHairStyleBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        // Stored before ShowChosen, whose listener reads Chosen.
        currentAvatar.SetupHairStyle(currentHairStyleBtnIndex = Take(button));
        ShowChosen();
    }

    public void OnClickHairColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupHairColor(Take(button));
        DyeStyles(button.btnIndex);
        Dyed?.Invoke(button.btnIndex);
    }

    /// <summary>Every style is offered in the colour that the hair has now.</summary>
    void DyeStyles(int color)
    {
        // The colour is an index into Dyes.Colors and must be below its length; -1, for example,
        // becomes 0.
        foreach (var style in Content.Object.AllBelow<CreateCharacterHairStyleBtn>())
            style.imageDye.Image.Color = Dyes.Colors[Math.Max(color, 0)];       // without one, the hair has the first
    }
}
