using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Says what the player has just gained, one thing after another, and goes by itself;
/// a tap, wherever, brings the next one. <c>RewardTipUI.Show(tip => tip.Setup(…))</c>
/// </summary>
public sealed class RewardTipUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_reward_tip";

    const float TextStays = 2, Between = 0.3f, Leaving = 0.5f, Popping = 0.3f;      // seconds
    const string Pops = "sound007";

    /// <summary>Seconds for which each thing can be read. What was worked for longer stays longer.</summary>
    public float CellStays = 1;

    /// <summary>Rows that are copied.</summary>
    public RewardTipMsgItemUI rewardTipMsgItemUI = null!, rewardTipBuffItemUI = null!;
    public CoinToggle coinModel = null!;
    /// <summary>What coins are for, where that isn't plain.</summary>
    public Label coinReason = null!;
    public UIItemInfo itemModel = null!;

    public static Routine Show(Action<RewardTipUI> setup) => Scheduler.Run(Load(ASSET_NAME, setup));

    public void Setup(string msg, Action? onFinish = null) => Setup([msg], onFinish);

    public void Setup(List<string> list, Action? onFinish = null) => Run(StartLoadItem(rewardTipMsgItemUI, list, sound: "", onFinish));

    /// <summary>Names of what a blessing grants.</summary>
    public void Setup(List<Entity_Buff.Param> listParam, Action? onFinish = null) =>
        Run(StartLoadItem(rewardTipBuffItemUI, listParam.ConvertAll(static buff => buff.name), Pops, onFinish));

    public void Setup(List<NpcBuffData> listNpcBuffData, Action? onFinish = null) =>
        Setup([.. listNpcBuffData.Select(static data => VelmoraTable.Buff.Get(data.buff_id)).OfType<Entity_Buff.Param>()], onFinish);

    public void Setup(ItemData itemData, Action? onFinish = null) => Setup([(object)itemData], onFinish);

    /// <param name="listData">Each a <see cref="CoinData"/>, an <see cref="ItemData"/> or <see cref="ExpData"/>; anything else is passed over.</param>
    /// <param name="onFinish">Runs when the last one is gone.</param>
    public void Setup(List<object?> listData, Action? onFinish = null) => Run(StartPushItem([.. listData.Select(Cell).OfType<SceneObject>()], onFinish));

    IEnumerator StartLoadItem(RewardTipMsgItemUI model, List<string> texts, string sound, Action? onFinish)
    {
        Open();
        foreach (var text in texts)
        {
            var row = model.Copy(Object, active: true);
            row.Setup(text);
            if (sound.Length > 0)
                PlayUiSound(sound);
            yield return Wait.Seconds(TextStays);
            row.Object.Destroy();
            yield return Wait.Seconds(Between);
        }
        Finish(onFinish);
    }

    void Finish(Action? onFinish)
    {
        Unload();
        onFinish?.Invoke();
    }

    SceneObject? Cell(object? data)
    {
        switch (data)
        {
            case CoinData coin:
                var coinCell = coinModel.Copy(Object, active: false);
                coinCell.Set(coin);
                return coinCell.Object;
            case ExpData { Amount: > 0 } exp:
                var expCell = coinModel.Copy(Object, active: false);
                expCell.Set(exp);
                return expCell.Object;
            case ItemData { Param: not null } item:
                var itemCell = itemModel.Copy(Object, active: false);
                itemCell.Set(Item.Of(item));
                itemCell.SetActive(false);
                return itemCell.Object;
            default:
                return null;
        }
    }

    IEnumerator StartPushItem(List<SceneObject> list, Action? onFinish)
    {
        Open();
        foreach (var cell in list)
        {
            Pop(cell);
            yield return Wait.Seconds(Popping);
            var end = GameTime.SinceStart + CellStays - Popping;
            yield return Wait.Until(() => Input.WentDown || GameTime.SinceStart > end);
            Exit(cell);
            if (!Input.WentDown || cell == list[^1])
                yield return Wait.Seconds(Leaving);
        }
        Finish(onFinish);
    }

    /// <summary>Lets one cell spring up.</summary>
    public void Pop(SceneObject cell)
    {
        cell.SetActive(true);
        cell.LocalScale = new(0.2f, 0, 1);
        cell.ScaleTo(Vector3.One, Popping).WithEase(Ease.OutBack);
        PlayUiSound(Pops);
    }

    /// <summary>Lets it rise and fade; the next one comes meanwhile.</summary>
    public static void Exit(SceneObject cell)
    {
        cell.LocalMoveTo(cell.LocalPosition with { Y = 100 }, 1);
        cell.GetOrAdd<CanvasGroup>().FadeTo(0, 1).OnComplete(() => cell.SetActive(false));
    }
}

/// <summary>A line of text that hops when it comes.</summary>
public sealed class RewardTipMsgItemUI : Component
{
    public Label textMessage = null!;

    public void Setup(string msg)
    {
        textMessage.Text = msg;
        Object.Punch(new(0, -30, 0), 0.3f);
    }
}
