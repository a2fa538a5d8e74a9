using Velmora.Engine;

namespace Velmora.Game;

// The party's cards, in the order in which the knights stand on the stage.
public sealed partial class BattleUI
{
    /// <summary>Places of the formation from left to right.</summary>
    static readonly int[] Places = [0, 2, 4, 3, 1];


    public SceneObject cards = null!;
    public BattlePlayerStatus cardRef = null!;

    /// <summary>One for each place.</summary>
    public List<BattlePlayerStatus> playerStatusUi { get; } = [];

    public SceneObject detailArea = null!;
    public BattlePlayerDetail playerDetailBoard = null!;

    void MakeCards()
    {
        const float step = 186;
        for (var i = 0; i < Places.Length; i++)
        {
            playerStatusUi.Add(cardRef.Copy(cards, active: false));
            playerStatusUi[i].Get<UIRect>()!.AnchoredPosition = new(i * step, 0);
        }
    }

    CharacterMain? Actor => Shown.characList.FirstOrDefault();

    /// <summary>Shows everybody anew; the fallen keep their cards.</summary>
    void ResetPlayerStatus()
    {
        var shown = 0;
        foreach (var place in Places)
            if ((KnightAt(Shown.characList, place) ?? KnightAt(Shown.deadList, place)) is { } knight)
            {
                var card = playerStatusUi[shown++];
                card.SetActive(true);
                card.Setup(knight, knight == Actor, Portraits);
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

    /// <summary>Something has happened to somebody.</summary>
    void UpdatePlayerStatus(CharacterMain unit)
    {
        turnOrder.Refresh(unit);
        CardOf(unit)?.Setup(unit, unit == Actor, Portraits);
    }

    BattlePlayerStatus? CardOf(CharacterMain unit) => playerStatusUi.Find(card => card.CharacterCache == unit);

    /// <summary>A knight says something, above its card; an opponent has none and says it on the stage. Balloons are wider than cards: of two neighbours the latest is heard.</summary>
    public void SetDialogBubble(CharacterMain characData, string msgText)
    {
        var place = playerStatusUi.FindIndex(card => card.CharacterCache == characData);
        if (place < 0)
        {
            battleMainRef.Screens.dmgUIRef?.SayOnStage(characData, msgText);
            return;
        }
        if (msgText.Length == 0)
            return;
        for (var i = Math.Max(place - 1, 0); i < playerStatusUi.Count && i <= place + 1; i++)
            playerStatusUi[i].msgBubble.SetActive(false);
        playerStatusUi[place].SetBubbleText(msgText);
    }

    /// <summary>A tap on a card tells everything about its knight, over a blurred picture of the battle.</summary>
    public void OnShowPlayerDetailBoard(Button card)
    {
        var status = card.Object.GetAbove<BattlePlayerStatus>()!;
        playerDetailBoard.Appear(status.CharacterCache!, status.CharacterCache!.Member, status.jobImage.Image.Sprite);
        BlurBehind();
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        detailArea.SetActive(true);
    }

    public void OnHidePlayerDetailBoard() => detailArea.SetActive(false);
}
