/*
 * Builds the rows of a quest's rewards from three models and, if wanted, lets them spring up in
 * turn. Set empties the list, decides from the record which one-time rewards still apply, and adds
 * rows through AddOnce, AddCoin, AddItem and Open, which all end in Add. Add also enters each row
 * in _rewardInstances, so the order of the calls in Set is the order on the screen and of the
 * entrance. Enter and Disabled walk that same list to scale the rows.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// What a quest gives this player: for the first time, after a new start of the story, every time, by chance, and what it opens.
/// <code>&lt;QuestRewardList useTween="true" rewardModel="ui/questreward#item"
/// rewardEquipmentModel="ui/questreward#equipment" rewardFunctionModel="ui/questreward#function"&gt;
///   &lt;Column name="RewardTrans" with="FitContent" …/&gt;</code>
/// </summary>
[Needs(typeof(CanvasGroup))]
public sealed class QuestRewardList : Component
{
    const float PopTime = .4f, Between = .1f;                   // seconds
    const string Pops = "sound007";
    const int Story = 2;                                        // type of a quest
    const int NewFeature = 30031, NewAdviser = 30032, NewRemodelling = 30033, NewPose = 30034;      // Message ids

    /// <summary>Holds the rows, which are copies of the three models.</summary>
    [Authored] SceneObject _rewardTrans = null!;
    [Authored] QuestReward _rewardModel = null!;
    [Authored] QuestEquipmentReward _rewardEquipmentModel = null!;
    [Authored] QuestFunctionReward _rewardFunctionModel = null!;

    /// <summary>Seconds before the rows spring up, one after another, if they do.</summary>
    public float TweenDelay = 2;
    public bool UseTween;

    /// <summary>
    /// Must hold just the rows that now stand under _rewardTrans: Count and the entrance rely on
    /// it.
    /// </summary>
    readonly List<SceneObject> _rewardInstances = [];
    Routine? _entrance;

    /// <summary>How many rows there are.</summary>
    public int Count => _rewardInstances.Count;

    /// <param name="quest">Whose rewards.</param>
    /// <param name="record">What the player had achieved before it.</param>
    /// <param name="showDropReward">Whether to tell what may be found, too.</param>
    public void Set(Entity_Quest.Param quest, RecordData record, bool showDropReward)
    {
        _rewardInstances.Clear();
        _rewardTrans.DestroyChildren();
        // The record has to be from before the quest was won. One that already contains it would
        // leave out the first reward and all that the quest opens.
        var (isCleared, bonuses) = (record.QuestList.Contains(quest.id), PlayerData.instance.Bonuses);
        // At most one of the two applies: never cleared gives the first reward, a story quest that
        // was cleared but has no score in the current story gives the reset reward, and one with a
        // score gives neither.
        if (!isCleared)
            AddOnce(quest.first_reward_diamondfree, quest.first_reward_type, quest.first_reward_p_1, quest.first_reward_p_2, RewardLabel.First, bonuses);
        else if (quest.type == Story && !record.MainStory.score.ContainsKey(quest.id))
            AddOnce(quest.reset_reward_diamondfree, quest.reset_reward_type, quest.reset_reward_p_1, quest.reset_reward_p_2, RewardLabel.Reset, bonuses);
        // The decay by quest level comes first, then the player's bonuses. No row appears when
        // nothing is left.
        if (bonuses.OnExp(VelmoraFormula.DecayedExp(quest.reward_exp, quest.lv)) is > 0 and var exp)
            Add(_rewardModel).Set(exp, RewardLabel.Basic);
        if (quest is { reward_coin_type: > 0, reward_coin_count: > 0 })
            AddCoin((ItemCoinType)quest.reward_coin_type, quest.reward_coin_count, RewardLabel.Basic, bonuses);
        foreach (var (item, count) in new[] { (quest.reward_item_id_01, quest.reward_item_count_01), (quest.reward_item_id_02, quest.reward_item_count_02),
            (quest.reward_item_id_03, quest.reward_item_count_03) })
            if (count > 0)
                AddItem(item, count, RewardLabel.Basic);
        // The finds depend on the player's level. Each is shown with a count of 1, and no row
        // appears when there is no drop for that level.
        if (showDropReward && quest.reward_drop_id > 0
            && VelmoraTableUtility.GetDropFor(VelmoraTable.Drop, quest.reward_drop_id, PlayerData.instance.Level) is { } finds)
            foreach (var item in VelmoraTableUtility.ItemList(finds))
                AddItem(item, 1, RewardLabel.Random);
        if (!isCleared)
            AddOpened(quest);
        if (!UseTween)
            return;
        // An entrance still under way would go on walking a list that has been refilled meanwhile,
        // and its enumeration would throw.
        _entrance?.Kill();
        _entrance = Run(Enter());
    }

    /// <summary>
    /// Up to two rows: the diamonds, shown without bonuses, and one thing whose meaning hangs on
    /// type. For type 1, what is an item id; for type 2, it is a coin type, and bonuses are added.
    /// Another type adds no row.
    /// </summary>
    void AddOnce(int diamonds, int type, int what, int count, RewardLabel label, Bonuses bonuses)
    {
        if (diamonds > 0)
            Add(_rewardModel).Set(ItemCoinType.diamond, diamonds, label);
        if (what <= 0 || count <= 0)
            return;
        if (type == 1)
            AddItem(what, count, label);
        else if (type == 2)
            AddCoin((ItemCoinType)what, count, label, bonuses);
    }

    void AddCoin(ItemCoinType coin, int count, RewardLabel label, Bonuses bonuses) => Add(_rewardModel).Set(coin, bonuses.On(coin, count), label);

    void AddItem(int id, int count, RewardLabel label)
    {
        // An id without a table row is passed over. Set is virtual, so a copy of the equipment
        // model fills in its stars as well.
        if (VelmoraTable.Item.Get(id) is { } item)
            Add(VelmoraTableUtility.IsEquipment(item) ? _rewardEquipmentModel : _rewardModel).Set(item, count, label);
    }

    void AddOpened(Entity_Quest.Param quest)
    {
        Open(NewFeature, quest.enable_ui, RewardLabel.Open);
        // The quest names a group, not a single row; the first hero of that group lends the name.
        if (quest.enable_hero > 0)
            Open(NewAdviser, VelmoraTable.Hero.param.Find(hero => hero.group_id == quest.enable_hero)?.name, RewardLabel.Get);
        if (quest.enable_modification_id > 0)
            Open(NewRemodelling, VelmoraTable.Modification.Get(quest.enable_modification_id)?.name, RewardLabel.Get);
        if (quest.reward_posedialog_id > 0)
            Open(NewPose, VelmoraTable.PoseDialog.Get(quest.reward_posedialog_id)?.name, RewardLabel.Get);
    }

    /// <summary>
    /// A missing name, from an empty field or a row that wasn't found, means no row instead of one
    /// with a gap in its text.
    /// </summary>
    void Open(int kind, string? name, RewardLabel label)
    {
        if (!string.IsNullOrEmpty(name))
            Add(_rewardFunctionModel).Set(Messages.Text(kind, name), label);
    }

    T Add<T>(T model) where T : Component
    {
        var row = model.Copy(_rewardTrans, active: true);
        _rewardInstances.Add(row.Object);
        return row;
    }

    /// <summary>Once somebody can see the list, its rows spring up.</summary>
    IEnumerator Enter()
    {
        Get<CanvasGroup>()!.Alpha = 0;
        // The list may be filled before it is shown; the delay counts only from the moment it is
        // active.
        yield return Wait.Until(() => IsActive);
        yield return Wait.Seconds(TweenDelay);
        // Shrunk while the list is still transparent, so that no row flashes up in full size
        // before its turn.
        foreach (var row in _rewardInstances)
            row.LocalScale = new(0, 0, 1);
        Get<CanvasGroup>()!.Alpha = 1;
        foreach (var row in _rewardInstances)
        {
            row.ScaleTo(Vector3.One, PopTime).WithEase(Ease.OutBack);
            AudioManager.PlaySound(SoundABName.SoundFxUI, Pops);
            // Shorter than PopTime, so the rows overlap: the third starts 0.2 seconds after the
            // first, which is still growing until 0.4.
            yield return Wait.Seconds(Between);
        }
    }

    /// <summary>Hidden on the way, it is whole when it is seen again.</summary>
    protected override void Disabled()
    {
        // Nothing to mend when there was no entrance or it has run to its end.
        if (_entrance is not { IsDone: false })
            return;
        // Stopped first, so that it can't hide or shrink again what the next lines restore.
        _entrance.Kill();
        Get<CanvasGroup>()!.Alpha = 1;
        foreach (var row in _rewardInstances)
            row.LocalScale = Vector3.One;
    }
}
