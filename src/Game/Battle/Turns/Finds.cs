using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What the beaten leave: a treasure case lands where they stood, and flies to its counter.</summary>
sealed class Finds(Battlefield field, BattleScreens screens)
{
    /// <summary>Treasure cases from wood to rainbow, in the bundle folder "others".</summary>
    static readonly string[] Cases = ["o00101", "o00102", "o00103", "o00104"];

    /// <summary>Things that break held theirs all along.</summary>
    public IEnumerator DropTreasure(CharacterMain unit, int kind)
    {
        if (unit.ObjType == ObjectType.SceneObj)
        {
            screens.battleUIRef?.dropGridTrans.UpdateDropInfo(kind, unit.Object);
            yield break;
        }
        var place = (unit.Object.Position, unit.Object.Rotation);
        SceneObject? treasure = null;
        yield return field.Assets.Load<SceneObject>("others", Cases[kind], template => treasure = template.Copy(field.Object));
        if (treasure is not null)
        {
            (treasure.Position, treasure.Rotation) = place;
            treasure.GetBelow<Animator>()?.SetTrigger("Appear");
            yield return Wait.Seconds(.8f);
            AudioManager.PlaySound(SoundABName.SoundFxUI, "sound022");
            treasure.GetBelow<Animator>()?.SetTrigger("Disappear");
        }
        screens.battleUIRef.Alive()?.dropGridTrans.UpdateDropInfo(kind, treasure);
        yield return treasure?.ScaleTo(.2f, .3f).WithEase(Ease.InCirc);
        treasure.Alive()?.Destroy();
    }
}
