/*
 * Lets the player pick a skin colour: the knight's stored colour becomes a button index through
 * OfGender, and a click puts the button's index on the avatar.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public sealed class SkinPage : LookPage
{
    int currentSkinColorBtnIndex;

    public override int Chosen => currentSkinColorBtnIndex;

    protected override void SetupDefaultLayout(KnightData knight) =>
        Choose(CreateCharacterBtn.Type.SkinColor, currentSkinColorBtnIndex = OfGender((int)knight.SkinColor));

    public void OnClickSkinColorBtn(CreateCharacterBtn button)
    {
        // A click while loading changes neither the index nor the avatar.
        if (IsLoading())
            return;
        currentAvatar.SetupSkinColor(currentSkinColorBtnIndex = Take(button));
        Log.Detail($"OnClickSkinColorBtn: SkinColor={currentAvatar.KnightData.SkinColor}");
        ShowChosen();
    }
}
