using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Passes over a tower's first quests, and shows what they brought. The player climbs on from there, or has had enough.</summary>
public sealed class UIChallengeSkipResult : UIBlurCanvasBase
{
    const int Skipped = 6011;                                   // Message id

    int _group, _number, _next;
    Action? _goOn;

    public Label SkipNum = null!, Pay = null!;

    /// <summary>Copied for each item.</summary>
    public UIItemInfo ItemModel = null!;
    public SceneObject ItemListTrans = null!;
    public VelmoraButton ConfirmBtn = null!, CancelBtn = null!;

    protected override void Created()
    {
        base.Created();
        ItemModel.SetActive(false);
        ConfirmBtn.Clicked += () => _goOn!();
        CancelBtn.Clicked += GoBack;
    }

    /// <param name="newQuestId">The first quest that is left.</param>
    /// <param name="onConfirm">Begins it.</param>
    public void Set(int group, int number, int newQuestId, Action onConfirm)
    {
        (_group, _number, _next, _goOn) = (group, number, newQuestId, onConfirm);
        SkipNum.Text = Messages.Text(Skipped, number);
    }

    public override void Open() => VelmoraMessageMgr.RequestChallengeClearResult(new UChallengeClearResult { Group = _group, Number = _number }, reply =>
    {
        if (!IsDestroyed)
            Show(reply);
    });

    public void Show(DChallengeClearResult reply)
    {
        Pay.Text = ClimbPay.Words(reply);
        ItemListTrans.DestroyChildren();
        base.Open();
        Run(CreateItems(Gains.Items(reply.DiffItems).ConvertAll(static find => new Item(find))));
    }

    /// <summary>One in each frame.</summary>
    IEnumerator CreateItems(List<Item> items)
    {
        foreach (var item in items)
        {
            var cell = ItemModel.Copy(ItemListTrans, active: true);
            cell.Set(item);
            cell.Object.GetBelow<TipButtonAdvanced>()?.SetupItemBoard(item.ItemId, new(300, 0), ETipButtonType.ClickDisplay, useBlur: true);
            yield return null;
        }
    }

    /// <summary>Whoever goes back has had enough. That is told once.</summary>
    public override void GoBack()
    {
        if (!uiCanvasGroup.Interactable)
            return;
        uiCanvasGroup.Interactable = false;
        ClimbEnd.Report(_next, BattleReports.ReportChallenge(_next), _ => Run(StartClose()));
    }
}
