using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What a stage holds, at the right; behind it the chart grows soft.</summary>
public sealed class UIStoryQuestInfoPanel : UIBlurCanvasBase
{
    [Authored] UIStoryQuestInfo _questInfo = null!;

    /// <param name="count">Plays made today.</param>
    /// <param name="onEndConfirm">Runs when the battle is on its way; for a talk, it begins it.</param>
    public void Set(int questId, int count, Action onEndConfirm) => _questInfo.Set(questId, count, onEndConfirm, OnCancel);

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        imageBg!.Part = imageBg.Part with { Min = new(1 - imageBg.Rect.Width / uiRectTransform.Width, 0) };
    }

    public void OnCancel() => Run(StartClose());
}

/// <summary>The quest, and how often it can still be played today.</summary>
public sealed class UIStoryQuestInfo : UIQuestInfo
{
    /// <summary>In place of a number of plays, for what isn't counted.</summary>
    public const int Uncounted = -1;

    public Label Count = null!;

    /// <summary>Holds the number and what it means.</summary>
    public SceneObject PlaysLeft = null!;

    protected override string ReopenedScreen => UIStory.ASSET_NAME;

    /// <summary>A battle can be counted at its start when nothing in it needs the player.</summary>
    protected override bool IsCounted => VelmoraSettingsBase.AutoStartBattleOn && StoryBattle.CanAutoStart(_questId);

    public void Set(int questId, int count, Action? onEndConfirm, Action? onCancel)
    {
        Set(questId, onEndConfirm, onCancel);
        ShowPlaysLeft(Count, count);
        PlaysLeft.SetActive(count != Uncounted);
    }

    /// <summary>A talk is the chart's business.</summary>
    protected override void OnGoBattle(Action? onFinish)
    {
        if (_param is { } quest && UIStory.IsTalk(quest))
            onFinish?.Invoke();
        else
            base.OnGoBattle(onFinish);
    }
}
