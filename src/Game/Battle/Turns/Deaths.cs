using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How the beaten leave the fight: knights and bosses stay where they fell, everybody else fades away.</summary>
sealed class Deaths(Battlefield field, BattleScreens screens)
{
    /// <summary>Seconds for a last look at what has become of a boss.</summary>
    const float Farewell = 1;

    /// <summary>The share of its height that a beaten boss loses: it shrinks, or sits down if it is built like a knight.</summary>
    const float Shrunk = .65f, Seated = .25f;
    const string KnightsHead = "L11";

    /// <summary>Those who are still falling. The next action waits for them.</summary>
    readonly List<Routine> _falling = [];

    /// <summary>A boss falls, and has the picture for itself.</summary>
    public bool HasFarewell { get; private set; }

    public void Begin(CharacterMain unit) => _falling.Add(unit.Run(Fall(unit)));

    /// <summary>Until nobody falls any more.</summary>
    public IEnumerator AllFallen()
    {
        if (_falling.Count > 0)
            yield return Wait.All([.. _falling]);
        _falling.Clear();
    }

    IEnumerator Fall(CharacterMain unit)
    {
        if (unit.IsBoss)
        {
            HasFarewell = true;
            screens.battleUIRef?.StepAside(true);
            field.Cameras?.LookAt(unit);
            field.Effects.ShowOwn(unit, "death");
        }
        yield return Movement.Play(unit, "goDeath", () =>
        {
            if (unit.IsBoss)
                field.Cameras?.LookAt(unit, unit.Object.Find(KnightsHead) is null ? -Shrunk : -Seated, seconds: 1);
        });
        if (unit.IsBoss)
        {
            yield return Wait.Seconds(Farewell);
            screens.battleUIRef?.StepAside(false);
            HasFarewell = false;
        }
        else if (!unit.IsKnight)
            unit.Run(Fade(unit));
    }

    public static IEnumerator Fade(CharacterMain unit)
    {
        var looks = unit.Object.AllBelow<ModelRenderer>().SelectMany(static figure => figure.OwnMaterials()).ToArray();
        yield return Tween.Run(1, share =>
        {
            foreach (var look in looks)
                look.Dissolve = share;
        }).WithTarget(unit.Object);
        unit.Alive()?.SetActive(false);
    }
}
