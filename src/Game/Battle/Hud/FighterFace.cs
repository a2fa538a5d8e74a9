using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The face of whoever takes part in a battle: a knight's portrait, a monster's picture, or the class of a stranger.</summary>
public sealed class FighterFace : Component
{
    const string Characters = "icon_character/pack", Classes = "icon_job/pack";

    public RawImage Portrait = null!;
    public LoadSprite Picture = null!;

    Fighter? _shown;

    public void Show(CharacterMain unit, KnightPortraits portraits)
    {
        var fighter = unit.Fighter;
        if (fighter == _shown)
            return;
        _shown = fighter;
        var isKnight = fighter.Uid.Length > 0;
        Portrait.SetActive(isKnight);
        Picture.SetActive(!isKnight);
        if (isKnight)
            portraits.Show(fighter.Uid, Portrait, unit.Look);
        else if (fighter.monsterId == 0)
            Picture.LoadResource(Classes, VelmoraTable.Job.Get((int)fighter.JOB)?.icon ?? "");
        else if (VelmoraTable.Monster.Get(fighter.monsterId) is { } row)
            Picture.LoadResource(Characters, row.tex_id);
    }

    /// <summary>Grey is who has fallen.</summary>
    public void SetGrey(bool isGrey) => Portrait.Material = Picture.Image.Material = isGrey ? UIMaterial.GreyedOut : null;
}
