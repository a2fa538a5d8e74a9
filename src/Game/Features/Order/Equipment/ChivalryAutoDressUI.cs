/*
 * Opens with no aim chosen, lets one button at a time be the chosen one, and on OK closes and
 * hands its sortType to AutoDress. A proposal that differs from what is worn goes to the server as
 * a whole list. Only a successful reply writes it into the item owners and the knight's equipment.
 */
using Velmora.Engine;
using Velmora.Protocol;
using static Velmora.Game.ChivalryUI;

namespace Velmora.Game;

/// <summary>Asks what matters to the player, and dresses the knight after it.</summary>
public sealed class ChivalryAutoDressUI : Component
{
    const int WearsTheBest = 30308;                                 // Message id

    ChivalryStage _stage = null!;
    ChivalrySortButton? currentSortButton;

    public ChivalrySortButton[] listChivalrySortButton = [];

    public void Open(ChivalryStage stage)
    {
        _stage = stage;
        OnClickBtnSort(null);
        SetActive(true);
    }

    public void OnClickBtnSort(ChivalrySortButton? chosen)
    {
        currentSortButton = chosen;
        foreach (var button in listChivalrySortButton)
            button.Interactable = button != chosen;
    }

    public void OnClickBtnEquipCancel() => SetActive(false);

    public void OnClickBtnEquipOk()
    {
        SetActive(false);
        if (currentSortButton is { } chosen)
            ChangeAllEquipment(chosen.sortType);
    }

    /// <summary>Nothing changes here before the server has agreed.</summary>
    void ChangeAllEquipment(SortType sortType)
    {
        // Read once, before the request: the reply may come when the stage shows another knight,
        // and must still reach this one.
        var (uid, friend, player, before) = (_stage.Uid, _stage.Friend, PlayerData.instance, _stage.Equipment ?? new());
        var (gender, job) = friend is null ? (player.Knight.Gender, player.Knight.Job) : (friend.KnightData?.Gender ?? default, friend.job);
        if (AutoDress.Choose(before, gender, job, sortType) is not { } chosen)
            return;
        // Null and "" both mean an empty place. The comparison goes slot by slot, so two blades
        // changing hands count as a change.
        if (chosen.GetList().Zip(before.GetList()).All(static slot => (slot.First ?? "") == (slot.Second ?? "")))
        {
            VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(WearsTheBest));
            return;
        }
        VelmoraMessageMgr.RequestChangeEquipment(new UChangeEquipment { User_ID = uid, EquipmentList = Json.Write(chosen) }, reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            // Owners have to follow the equipment, since AutoDress takes an empty user_id as free.
            // If blade B replaces A, A gets "" and B gets uid; other knights' pieces keep their
            // owner.
            var worn = chosen.GetList();
            foreach (var item in player.ListItemData)
                if (item.info is { } info && (info.user_id == uid || worn.Contains(item.uid)))
                    info.user_id = worn.Contains(item.uid) ? uid : "";
            if (friend is null)
                player.EquipmentData = chosen;
            else
                friend.EquipmentData = chosen;
        });
    }
}

/// <summary>One thing after which a knight can dress itself.</summary>
public sealed class ChivalrySortButton : VelmoraButton
{
    /// <summary>
    /// Has to be an aim for which AutoDress has a table; with another one OK closes the question
    /// and nothing is sent.
    /// </summary>
    public SortType sortType;
}
