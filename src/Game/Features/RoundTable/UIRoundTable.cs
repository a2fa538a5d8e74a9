/*
 * Runs the round table screen: choosing a card opens the hero's panel and zooms the camera in, and
 * going back undoes both. FirstActive ties hero buttons and cards to this screen, keeps only the
 * cards of heroes the player has, then recalls the battle places and draws the signs. _selectHero
 * is null while the whole table is shown, and Select, StepBack and UpdateUI go by it. The signs
 * lie in _tips by hero group, and UpdateTip rebuilds them whenever a state may have changed.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lies over the round table: a card for each hero, which brings the camera to it, and signs over those who want something.</summary>
public sealed partial class UIRoundTable : UICanvasBase
{
    public const string PREFAB_NAME = "UIRoundTable";

    const int LessonOfTable = 4;                                    // of the table Guide
    const float EffectRises = 90, EffectTime = 1.2f;

    public UIRoundTableInfo Info = null!;
    public SceneObject Title = null!, HeroTitle = null!, TipPanel = null!;
    public Label HeroTitleName = null!;
    public UIHintButton HintBtn = null!;
    public SceneObject JoinBattleEffect = null!, DialogEffect = null!, FriendshipEffect = null!;
    public CanvasGroup DialogFinishEffect = null!;

    readonly Dictionary<int, SceneObject> _tips = [];
    List<HeroButton> _heroButtons = [];
    UIRoundTableHero? _selectHero;

    /// <summary>The cards of those who have come, by hero.</summary>
    public Dictionary<int, UIRoundTableHero> HeroToggles { get; private set; } = [];

    public override bool IsPartOfScene => true;

    protected override void FirstActive()
    {
        base.FirstActive();
        Info.Close();
        HeroTitle.SetActive(false);
        _heroButtons = World.All<HeroButton>();
        foreach (var hero in _heroButtons)
            hero.UIRoundTable = this;
        // ToDictionary throws on a repeated key, so no two cards of heroes who have come may share
        // a HeroGroup.
        HeroToggles = Object.AllBelow<UIRoundTableHero>().Where(static card => Heroes.ContainsKey(card.HeroGroup)).ToDictionary(static card => card.HeroGroup);
        foreach (var card in HeroToggles.Values)
            card.Clicked += () => Select(card);
        RecallPlaces();
        UpdateTip();
        if (PlayerData.instance.GuideRecord.Contains(LessonOfTable))
            HintBtn.CheckFirstTime();
    }

    static Dictionary<int, HeroData> Heroes => PlayerData.instance.RecordData.HeroList;

    void Select(UIRoundTableHero card)
    {
        // Another click on the chosen card would otherwise start the zoom and the greeting over
        // again.
        if (card == _selectHero)
            return;
        _selectHero = card;
        ShowInfo(card.HeroGroup);
        TipPanel.SetActive(false);
        ModelButton.SetModelButtonInScene(false);
        OpenHeroTitle(card.HeroGroup);
        // The pattern passes over a hero without a button or an anchor: panel and title still
        // open, but the camera stays where it is. The greeting waits until the zoom is complete.
        if (_heroButtons.Find(hero => hero.Group == card.HeroGroup) is { targetAnchor: { } anchor } hero)
            VelmoraCamera.instance?.ZoomIn(anchor, VelmoraCamera.TIME).OnComplete(hero.PlayHello);
    }

    public void OpenHeroTitle(int group)
    {
        Title.SetActive(false);
        HeroTitle.SetActive(true);
        // The indexer throws for a group without a card, so callers must pass one that is in
        // HeroToggles.
        HeroTitleName.Text = HeroToggles[group].NameText.Text;
    }

    /// <summary>Back to the whole table.</summary>
    public void OnBackToMainAnchor()
    {
        Title.SetActive(true);
        HeroTitle.SetActive(false);
        _selectHero?.Unselect();
        _selectHero = null;
        Info.Close();
        // The signs and model buttons that Select hid return when the camera has arrived, not
        // while it is still moving.
        VelmoraCamera.instance?.ZoomOut(VelmoraCamera.TIME).OnComplete(() =>
        {
            TipPanel.SetActive(true);
            ModelButton.SetModelButtonInScene(true);
        });
    }

    public override bool StepBack()
    {
        // False tells the caller that no hero was chosen, so there was nothing here to step back
        // from.
        if (_selectHero is null)
            return false;
        OnBackToMainAnchor();
        return true;
    }

    public override void OnClickReturn()
    {
        Close();
        GoHome();
    }

    public static void GoHome() => VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: false);

    public void UpdateTip()
    {
        foreach (var hero in _heroButtons)
        {
            // The old sign goes before the new state is looked at, so a hero who wants nothing any
            // more is left with neither a sign nor an entry.
            if (_tips.Remove(hero.Group, out var old))
                old.Destroy();
            if (SignOf(hero.State) is not { } sign)
                continue;
            var tip = _tips[hero.Group] = sign.Copy(TipPanel, active: true);
            tip.Position = hero.TipPosition;
            tip.Add<HeroSign>().Hero = hero;
        }
    }

    SceneObject? SignOf(HeroState state) => state switch
    {
        HeroState.Friendship => FriendshipEffect, HeroState.Dialog => DialogEffect, HeroState.JoinBattle => JoinBattleEffect, _ => null,
    };

    /// <summary>A hero has begun to talk, and is fonder of the player for that.</summary>
    public void ShowTalk(HeroButton hero)
    {
        UpdateTip();
        HeroToggles[hero.Group].UpdateUI();
    }

    /// <summary>A heart rises from whoever has finished talking.</summary>
    public void AddDialogFinishEffect(Vector3 worldPosition)
    {
        var heart = DialogFinishEffect.Copy(TipPanel, active: true);
        heart.Object.Position = worldPosition;
        // Rise and fade both take EffectTime, so the copy is invisible when it reaches the top,
        // and is destroyed there.
        heart.Object.LocalMoveTo(heart.Object.LocalPosition + Vector3.UnitY * EffectRises, EffectTime).WithEase(Ease.OutSine);
        heart.FadeTo(0, EffectTime).WithEase(Ease.InCubic).OnComplete(heart.Object.Destroy);
    }
}
