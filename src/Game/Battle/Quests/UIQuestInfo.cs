using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A panel that shows a quest and begins its battle. Screens put what they need of it into their own layout, and change single steps.</summary>
public class UIQuestInfo : Component
{
    const int ReallyBegin = 166;                                  // Message id

    [Authored] protected Label? _name, _description, _level;

    /// <summary>The medal for how much the quest asks.</summary>
    [Authored] protected Image? _icon;
    [Authored] protected QuestRewardList? _rewardList;
    [Authored] protected VelmoraButton? _confirmBtn, _cancelBtn;

    /// <summary>Whether the player is asked once more.</summary>
    public bool DoubleCheck = true;

    Action? _confirm, _cancel;

    protected int _questId { get; private set; }
    protected Entity_Quest.Param? _param { get; private set; }

    /// <param name="onEndConfirm">Runs when the battle is on its way.</param>
    /// <param name="onCancel">Left out, the panel hides itself.</param>
    public void Set(int questId, Action? onEndConfirm = null, Action? onCancel = null) => Set(questId, PlayerData.instance.RecordData, onEndConfirm, onCancel);

    /// <param name="record">What the player has already done decides about the rewards.</param>
    public virtual void Set(int questId, RecordData record, Action? onEndConfirm, Action? onCancel)
    {
        Open();
        if (questId == _questId || VelmoraTable.Quest.Get(questId) is not { } quest)
            return;
        (_questId, _param) = (questId, quest);
        _name?.Text = quest.name;
        _description?.Text = quest.content;
        _level?.ShowSuitableLevel(quest.lv, warns: true);
        _icon?.Style = MedalOf(quest);
        _rewardList?.Set(quest, record, showDropReward: true);
        Bind(_confirmBtn, ref _confirm, () => OnClickConfirm(onEndConfirm));
        Bind(_cancelBtn, ref _cancel, onCancel ?? OnCancel);
    }

    public static string MedalOf(Entity_Quest.Param quest) =>
        quest.quality switch { 0 => "medalGrey", 1 => "medalGreen", 2 => "medalBlue", 3 => "medalOrange", _ => "medalViolet" };

    /// <summary>Without plays left it can't be begun.</summary>
    /// <param name="made">Plays that were made today; less than none for what isn't counted.</param>
    protected void ShowPlaysLeft(Label count, int made)
    {
        var (all, left) = (_param!.count, Math.Max(_param.count - made, 0));
        count.Text = made < 0 ? "" : $"{left}/{all}";
        VelmoraUtility.SetColor(count, left < 1 ? DefaultTextColor.Red : DefaultTextColor.White);
        _confirmBtn!.Interactable = left > 0;
    }

    static void Bind(VelmoraButton? button, ref Action? old, Action now)
    {
        if (button is null)
            return;
        if (old is not null)
            button.Clicked -= old;
        button.Clicked += old = now;
    }

    protected virtual void OnClickConfirm(Action? onFinish)
    {
        if (DoubleCheck)
            VelmoraUIRoot.instance.ShowMsgBox(true, ReallyBegin, () => OnGoBattle(onFinish));
        else
            OnGoBattle(onFinish);
    }

    /// <summary>The screen that opens again when the player comes back from the battle.</summary>
    protected virtual string? ReopenedScreen => null;

    /// <summary>Whether the start itself takes one of today's plays; else it is taken when the party is chosen.</summary>
    protected virtual bool IsCounted => false;

    protected virtual void OnGoBattle(Action? onFinish) => Begin(onFinish);

    /// <inheritdoc cref="BattleStart.Begin"/>
    protected virtual void Begin(Action? begun, Action? refused = null) =>
        BattleStart.Begin(_questId, BattleStart.FromHere(ReopenedScreen), IsCounted, begun, refused);

    protected virtual void OnCancel() => Close();

    public void Open() => SetActive(true);
    public void Close() => SetActive(false);
}
