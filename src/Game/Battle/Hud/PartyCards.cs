using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The party's cards, in the order in which the knights stand on the stage; above them one reads what the knights say.</summary>
public sealed class PartyCards : BattlePanel
{
    /// <summary>Places of the formation from left to right.</summary>
    static readonly int[] Places = [0, 2, 4, 3, 1];

    public BattlePlayerStatus cardRef = null!;

    KnightLines? _lines;

    /// <summary>The acting knight's flash and glow. Nothing while one isn't here.</summary>
    ParticleSystem? e80831, e80834;

    /// <summary>One for each place.</summary>
    public List<BattlePlayerStatus> playerStatusUi { get; } = [];

    protected override void Created()
    {
        const float step = 186;
        for (var i = 0; i < Places.Length; i++)
        {
            playerStatusUi.Add(cardRef.Copy(Object, active: false));
            playerStatusUi[i].Get<UIRect>()!.AnchoredPosition = new(i * step, 0);
        }
        LoadEffect(80831, playerStatusUi[0].Object, effect => e80831 = effect);
        LoadEffect(80834, playerStatusUi[0].Object, effect => e80834 = effect);
    }

    CharacterMain? Actor => Shown.characList.FirstOrDefault();

    public override void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.TurnBegan)
            ResetPlayerStatus();
        else if (Shown.UnitOf(record.Who) is { } unit)
            playerStatusUi.Find(card => card.CharacterCache == unit)?.Setup(unit, unit == Actor, Screen.Portraits);
        (_lines ??= new(Shown, SetDialogBubble)).Hear(record);
    }

    /// <summary>Shows everybody anew; the fallen keep their cards.</summary>
    void ResetPlayerStatus()
    {
        var shown = 0;
        foreach (var place in Places)
            if ((KnightAt(Shown.characList, place) ?? KnightAt(Shown.deadList, place)) is { } knight)
            {
                var card = playerStatusUi[shown++];
                card.SetActive(true);
                card.Setup(knight, knight == Actor, Screen.Portraits);
                if (knight == Actor)
                    ShowActing(card);
            }
        for (; shown < playerStatusUi.Count; shown++)
            playerStatusUi[shown].SetActive(false);
        e80834?.SetActive(Actor is { ObjType: ObjectType.Knight });
    }

    static CharacterMain? KnightAt(List<CharacterMain> units, int place)
    {
        foreach (var unit in units)
            if (unit.ObjType == ObjectType.Knight && unit.PosIndex == place)
                return unit;
        return null;
    }

    /// <summary>Marks the card of the knight whose turn it is.</summary>
    void ShowActing(BattlePlayerStatus card)
    {
        e80834?.PutOn(card.EffectAnchor);
        e80831?.PutOn(card.EffectAnchor);
        e80831?.Flash();
    }

    /// <summary>
    /// A knight says something, above its card; an opponent has none and says it on the stage.
    /// Balloons are wider than cards: of two neighbours the latest is heard.
    /// </summary>
    public void SetDialogBubble(CharacterMain characData, string msgText)
    {
        var place = playerStatusUi.FindIndex(card => card.CharacterCache == characData);
        if (place < 0)
        {
            Fight.Screens.dmgUIRef?.talk.SayOnStage(characData, msgText);
            return;
        }
        if (msgText.Length == 0)
            return;
        for (var i = Math.Max(place - 1, 0); i < playerStatusUi.Count && i <= place + 1; i++)
            playerStatusUi[i].msgBubble.SetActive(false);
        playerStatusUi[place].SetBubbleText(msgText);
    }
}
