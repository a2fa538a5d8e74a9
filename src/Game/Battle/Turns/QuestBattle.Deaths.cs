using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// Who is beaten sits down, or goes home; and what they leave.
public partial class QuestBattle
{
    /// <summary>Treasure cases from wood to rainbow, in the bundle folder "others".</summary>
    static readonly string[] Cases = ["o00101", "o00102", "o00103", "o00104"];

    /// <summary>Seconds for a last look at what has become of a boss.</summary>
    const float Farewell = 1;

    /// <summary>Those who are still falling. The next action waits for them.</summary>
    readonly List<Routine> _deaths = [];

    IEnumerator Deaths()
    {
        if (_deaths.Count > 0)
            yield return Wait.All([.. _deaths]);
        _deaths.Clear();
    }

    /// <summary>Knights stay where they fell, bosses too; everybody else fades away.</summary>
    IEnumerator Fall(CharacterMain unit)
    {
        if (unit.IsBoss)
        {
            battleUIRef?.StepAside(true);
            Cameras?.HurtCameraSwitcher(unit);
            Effects.Show(EffectOf(unit, "death"), unit.Object);
        }
        yield return Movement.Play(unit, "goDeath");
        if (unit.IsBoss)
        {
            yield return Wait.Seconds(Farewell);
            battleUIRef?.StepAside(false);
        }
        else if (!unit.IsKnight)
            unit.Run(Fade(unit));
    }

    static IEnumerator Fade(CharacterMain unit)
    {
        var looks = unit.Object.AllBelow<ModelRenderer>().SelectMany(static figure => figure.OwnMaterials()).ToArray();
        yield return Tween.Run(1, share =>
        {
            foreach (var look in looks)
                look.Dissolve = share;
        }).WithTarget(unit.Object);
        unit.Alive()?.SetActive(false);
    }

    /// <summary>A treasure case lands where somebody stood, and flies to its counter. Things that break held theirs all along.</summary>
    IEnumerator DropTreasure(CharacterMain unit, int kind)
    {
        if (unit.ObjType == ObjectType.SceneObj)
        {
            battleUIRef?.UpdateDropInfo(kind, unit.Object);
            yield break;
        }
        var place = (unit.Object.Position, unit.Object.Rotation);
        SceneObject? treasure = null;
        yield return Assets.Load<SceneObject>("others", Cases[kind], template => treasure = template.Copy(Object));
        if (treasure is not null)
        {
            (treasure.Position, treasure.Rotation) = place;
            treasure.GetBelow<Animator>()?.SetTrigger("Appear");
            yield return Wait.Seconds(.8f);
            AudioManager.PlaySound(SoundABName.SoundFxUI, "sound022");
            treasure.GetBelow<Animator>()?.SetTrigger("Disappear");
        }
        battleUIRef.Alive()?.UpdateDropInfo(kind, treasure);
        yield return treasure?.ScaleTo(.2f, .3f).WithEase(Ease.InCirc);
        treasure.Alive()?.Destroy();
    }
}
