using Velmora.Protocol;

namespace Velmora.Game;

public sealed class HairPage : LookPage
{
    int currentHairStyleBtnIndex;

    public override int Chosen => currentHairStyleBtnIndex;

    /// <summary>The hair has another colour.</summary>
    public event Action<int>? Dyed;

    protected override void SetupDefaultLayout(KnightData knight)
    {
        Choose(CreateCharacterBtn.Type.HairStyle, currentHairStyleBtnIndex = OfGender((int)knight.HairStyle));
        Choose(CreateCharacterBtn.Type.HairColor, (int)knight.HairColor);
    }

    public void OnClickHairStyleBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupHairStyle(currentHairStyleBtnIndex = Take(button));
        ShowChosen();
    }

    public void OnClickHairColorBtn(CreateCharacterBtn button)
    {
        if (IsLoading())
            return;
        currentAvatar.SetupHairColor(Take(button));
        Dyed?.Invoke(button.btnIndex);
    }
}
