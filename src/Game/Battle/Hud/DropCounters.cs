using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Treasure cases that were found, by kind. Each find flies here from where it lay.</summary>
public sealed class DropCounters : BattlePanel
{
    const float FlightTime = 0.5f, GrowTime = 0.6f, Grown = 1.3f;

    public SceneObject woodDrop = null!, silverDrop = null!, goldDrop = null!, rainbowDrop = null!;
    public Label woodDropText = null!, silverDropText = null!, goldDropText = null!, rainbowDropText = null!;

    /// <summary>A counter's highlight, and the star that flies there. Nothing while one isn't here.</summary>
    ParticleSystem? e81081, e81084;

    SceneObject[] Counters => field ??= [woodDrop, silverDrop, goldDrop, rainbowDrop];
    Label[] CounterTexts => field ??= [woodDropText, silverDropText, goldDropText, rainbowDropText];

    protected override void Created()
    {
        LoadEffect(81081, Object, effect => e81081 = effect);
        LoadEffect(81084, Screen.Object, effect => e81084 = effect);
    }

    public override void InitQuestInfo()
    {
        for (var i = 0; i < Counters.Length; i++)
            ShowCounter(i);
    }

    /// <summary>A find flies from its treasure case to its counter.</summary>
    /// <param name="dropIndex">0 wood to 3 rainbow.</param>
    public void UpdateDropInfo(int dropIndex, SceneObject? treasueCaseObj) => Run(Collect(dropIndex, treasueCaseObj.Alive()));

    void ShowCounter(int index)
    {
        Counters[index].SetActive(Shown.dropInfo[index] > 0);
        (CounterTexts[index].Text, CounterTexts[index].Alpha) = ($"x{Shown.dropInfo[index]}", 1);
    }

    IEnumerator Collect(int index, SceneObject? treasureCase)
    {
        if (!Counters[index].ActiveSelf)
        {
            ShowCounter(index);                                   // it has its place before the star comes
            CounterTexts[index].Alpha = 0;
        }
        yield return null;
        if (treasureCase is not null && e81084 is not null)
            yield return Fly(e81084, VelmoraUIRoot.instance.Position3DTo2D(treasureCase.Position), Counters[index]);
        ShowCounter(index);
        AudioManager.PlaySound(SoundABName.SoundFxUI, "coin");
        var text = CounterTexts[index].Object;
        Tween.Kill(text);
        text.LocalScale = new(Grown, Grown, 1);
        text.ScaleTo(1, GrowTime).WithEase(Ease.OutBack);
        e81081?.PutOn(Counters[index]);
        e81081?.Flash();
    }

    /// <summary>Along a line that bends towards the corner.</summary>
    static IEnumerator Fly(ParticleSystem star, Vector3 start, SceneObject counter)
    {
        var end = counter.Position;
        star.Object.LocalPosition = start;
        star.SetActive(true);
        yield return star.Object.FollowTo([(start + end) / 2 - new Vector3(80, 80, 0), end], FlightTime).WithEase(Ease.OutCubic);
        star.SetActive(false);
    }
}
