using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A page of a battle's result. It takes part by standing in the screen's file; the pages follow each other as they stand there.</summary>
public abstract class ResultPage : Component
{
    protected BattleResultUI Result => field ??= Object.GetAbove<BattleResultUI>()!;

    /// <summary>The battle begins, and the player still stands as before its result.</summary>
    public virtual void Init() { }

    /// <summary>The result is known. False when there is nothing to show here.</summary>
    public abstract bool Prepare(ResultOfBattle? result);

    /// <summary>Moves in. At the end of that the page lets the player go on.</summary>
    public abstract Tween Show();

    /// <summary>A tap before that, where the page has offered it.</summary>
    public virtual void Skip() { }

    /// <summary>Makes room for the next one.</summary>
    public Tween Leave() => Get<CanvasGroup>()!.FadeTo(0, .3f).WithEase(Ease.InOutSine).OnComplete(() => SetActive(false));
}
