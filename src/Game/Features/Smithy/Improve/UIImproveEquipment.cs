/*
 * Runs the selection for both kinds of improvement on one ordered list, _selectList, whose first
 * cell is the target. A touched cell has already flipped its isOn when Select is called; Select
 * then updates the list and, by the target's level, passes on to ChooseMaterials or
 * ChooseSecondPiece, which fill their info panel and limit what can still be touched. OnLevelUp
 * and OnRankUp ask first, then LevelUp and RankUp send the request, and the reply starts the
 * matching animation, which leads back into the selection. Cells come from a pool that is filled
 * in Enabled and emptied in Disabled.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Improves a weapon: first the weapon is chosen, then what it gets. Below its tenth step those are stones and other weapons for experience,
/// at the tenth one more weapon of its star and quality, and both become one of the next star.
/// </summary>
public sealed partial class UIImproveEquipment : Component
{
    public const int MAX_IMPROVE_LEVEL = 10;

    /// <summary>
    /// The first limit counts materials without the target, the second counts the target too: ten
    /// pieces to melt, but only one second weapon.
    /// </summary>
    const int MAX_NUM_IMPROVE_MATERIAL = 10, MAX_NUM_RANK_MATERIAL = 2;
    const int POP_MSG_ID_LEVEL = 238, POP_MSG_ID_RANK = 239, RankUpLocked = 1199;
    const int ReallyMelt = 30201, LosesWork = 30203;     // Message ids

    /// <summary>What is asked for; the hints stand in this order.</summary>
    enum Wanted { Target, Materials, SecondPiece }

    public ScrollView ScrollRect = null!;
    public SceneObject ListTarget = null!;
    public EquipmentToggle WeaponSample = null!;
    public SceneObject[] HintTexts = [];
    public VelmoraButton UnselectButton = null!;
    public UIImproveEquipmentInfo ImproveInfo = null!;
    public UIRankUpInfo RankInfo = null!;

    /// <summary>The target first, then the materials in the order of choice.</summary>
    readonly List<EquipmentToggle> _selectList = [];
    ObjectPool<EquipmentToggle> _list = null!;
    UISmithy _smithy = null!;

    EquipmentToggle? Target => _selectList.FirstOrDefault();

    static Equipment PieceOf(EquipmentToggle cell) => (Equipment)cell.Data!;

    static Entity_Item.Param RowOf(EquipmentToggle cell) => VelmoraTable.Item.Get(cell.Data!.ItemId)!;

    static bool IsStone(EquipmentToggle cell) => cell.Data!.Type == ItemType.IMPROVE_STONE;

    /// <summary>The target, then each piece that it gets: of a stack there may be several.</summary>
    List<Equipment> Selected => [.. _selectList.SelectMany(cell => Enumerable.Repeat(PieceOf(cell), Taken(cell)))];

    protected override void Created()
    {
        _smithy = Object.GetAbove<UISmithy>()!;
        _list = new(WeaponSample, ListTarget);
    }

    protected override void Enabled()
    {
        _smithy.Show(0);
        foreach (var item in Candidates())
            AddWeapon(item);
        OnUnselectAll();
        ScrollRect.VerticalPosition = 1;
    }

    protected override void Disabled()
    {
        _selectList.Clear();
        _taken.Clear();
        _list.ReleaseAll();
        ImproveInfo.SetActive(false);
        RankInfo.SetActive(false);
        MaterialFly.SetActive(false);
    }

    /// <summary>Stones first, then the best weapons; one that can't get any better isn't there.</summary>
    static IEnumerable<ItemData> Candidates() =>
        from item in PlayerData.instance.ListItemData
        let row = item.Param
        where row is not null && (item.Type == ItemType.IMPROVE_STONE
            || VelmoraTableUtility.IsWeapon(row) && (row.star < VelmoraTableUtility.HighestStar || item.info?.level < MAX_IMPROVE_LEVEL))
        orderby item.Type != ItemType.IMPROVE_STONE, row.star descending, row.color descending, row.type, row.level descending, item.obtainTime descending
        select item;

    EquipmentToggle AddWeapon(ItemData item)
    {
        var cell = _list.Get();
        // A pooled cell may still carry the handler of its last use, which would call Select twice
        // for one touch.
        cell.OnClick.Clear();
        cell.Clicked += () => Select(cell);
        cell.isOn = false;
        cell.Set(new Equipment(item));
        return cell;
    }

    /// <summary>Lists what can be chosen now.</summary>
    void ShowMaterials(Wanted wanted)
    {
        if (Target is null)
            wanted = Wanted.Target;
        for (var i = 0; i < HintTexts.Length; i++)
            HintTexts[i].SetActive(i == (int)wanted);
        UnselectButton.SetActive(Target is not null);
        foreach (var cell in _list.Active)
        {
            cell.SetActive(cell == Target || Serves(cell, wanted));
            cell.Object.Child("Ring")!.SetActive(cell == Target);
        }
    }

    bool Serves(EquipmentToggle cell, Wanted wanted)
    {
        var (row, piece) = (RowOf(cell), PieceOf(cell));
        // Locked pieces and those with a UserId can't be used up, though either may be the target,
        // as the first case doesn't ask for isFree.
        var isFree = !piece.IsLock && string.IsNullOrEmpty(piece.UserId);
        return wanted switch
        {
            Wanted.Target => row.flag_1 is 1 or 3 && (row.info_01 > 0 || piece.ImproveLevel < MAX_IMPROVE_LEVEL),
            Wanted.Materials when IsStone(cell) => row.info_01 >= Target!.Data!.Color && isFree,
            Wanted.Materials => row.flag_1 is 1 or 3 && piece.ImproveLevel < MAX_IMPROVE_LEVEL && isFree,
            _ => row.flag_1 is 2 or 3 && piece.Rank == PieceOf(Target!).Rank && piece.Color == Target!.Data!.Color && isFree,
        };
    }

    /// <summary>A cell was touched and has changed already.</summary>
    void Select(EquipmentToggle cell)
    {
        // A second touch switches a chosen cell off, and TakeHandful may switch it on again with
        // more of the stack. With only the target and one stone of a stack of 30 chosen, and much
        // experience missing, it adds min(29, 11 - 2) = 9, so 10 are taken; at the third touch 11
        // - 11 leaves 0 and the cell goes. Weapons go at the second touch. Switching off the
        // target drops the whole choice.
        if (cell.isOn && !_selectList.Contains(cell))
            _selectList.Add(cell);
        else if (!cell.isOn && cell == Target)
        {
            OnUnselectAll();
            return;
        }
        else if (!cell.isOn && !TakeHandful(cell))
            _selectList.Remove(cell);
        ShowTaken(cell);
        if (Target is not { } target)
            return;
        if (PieceOf(target).ImproveLevel < MAX_IMPROVE_LEVEL)
            ChooseMaterials(isNew: cell == target);
        else if (cell == target)
            BeginRankUp(target);
        else
            ChooseSecondPiece(isNew: false);
    }

    /// <summary>A locked weapon is asked about first.</summary>
    void BeginRankUp(EquipmentToggle target)
    {
        if (target.Data!.IsLock)
            VelmoraUIRoot.instance.ShowMsgBox(true, RankUpLocked, onConfirm: () => ChooseSecondPiece(isNew: true), onCancel: OnUnselectAll);
        else
            ChooseSecondPiece(isNew: true);
    }

    void ChooseMaterials(bool isNew)
    {
        RankInfo.SetActive(false);
        ImproveInfo.Set(Selected, isNew);
        if (isNew)
            Present(Wanted.Materials);
        // Selected includes the target, so 10 entries mean 9 materials and room for one more, and
        // 11 mean the limit. It also stops once the chosen experience fills the rank.
        LetChoose(Selected.Count <= MAX_NUM_IMPROVE_MATERIAL && Missing > 0);
    }

    void ChooseSecondPiece(bool isNew)
    {
        ImproveInfo.SetActive(false);
        RankInfo.Set(Selected);
        if (isNew)
            Present(Wanted.SecondPiece);
        LetChoose(_selectList.Count < MAX_NUM_RANK_MATERIAL);
    }

    void Present(Wanted wanted)
    {
        _smithy.Show(Target!.Data!.ItemId);
        ShowMaterials(wanted);
        ScrollRect.VerticalPosition = 1;
    }

    /// <summary>What is chosen can always be given back.</summary>
    void LetChoose(bool more)
    {
        foreach (var cell in _list.Active)
            cell.Interactable = more || cell.isOn;
    }

    public void OnUnselectAll()
    {
        ImproveInfo.SetActive(false);
        RankInfo.SetActive(false);
        // Copied before the list is cleared: ShowTaken has to see the cells as no longer chosen to
        // write x30 instead of 10/30, and the former target is still needed for scrolling.
        var chosen = _selectList.ToArray();
        _selectList.Clear();
        _taken.Clear();
        foreach (var cell in _list.Active)
            cell.isOn = false;
        foreach (var cell in chosen)
            ShowTaken(cell);
        LetChoose(more: true);
        ShowMaterials(Wanted.Target);
        if (chosen is [{ } target, ..])
        {
            // ShowMaterials has just changed which cells are visible, so their places are worked
            // out anew before scrolling to one.
            LayoutGroup.Rebuild(ListTarget);
            ScrollRect.Show(target.Object);                         // the next one often lies beside it
        }
        _smithy.Show(0);
    }

    /// <summary>Asks by name after what is too good to be melted.</summary>
    public void OnLevelUp()
    {
        var weapons = Selected.Skip(1).Where(static piece => piece.Type != ItemType.IMPROVE_STONE).ToList();
        if (weapons.Exists(static piece => piece.IsPrecious))
            Precious.Ask(weapons, ReallyMelt, LevelUp);
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, LevelUp, null, POP_MSG_ID_LEVEL, Target!.Data!.Name);
    }

    void LevelUp()
    {
        // Taken before sending, because the reply changes _selectList through UseUp. A stack
        // stands in pieces once for each stone taken, so three stones send the same Uid three
        // times.
        var (target, materials, pieces) = (Target!, _selectList.Skip(1).ToList(), Selected.Skip(1).ToList());
        VelmoraMessageMgr.RequestWeaponLevelUp(new UFurnaceReinforce { Weapons_Uid = target.Data!.Uid!,
            MaterialList = pieces.ConvertAll(static piece => piece.Uid!) }, reply =>
        {
            // A panel closed meanwhile needs no update: Enabled builds the list anew from
            // PlayerData.
            if (!IsActive)
                return;
            // The target gets its new values before the animation starts, as PlayLevelUp reads its
            // level and rank to choose the next step.
            target.Set(new Equipment(reply.Item!));
            foreach (var cell in materials)
                UseUp(cell);
            MaterialFly.Set(pieces.ConvertAll(static piece => piece.ItemId), () => Run(PlayLevelUp(reply.IsLevelUp, reply.Status)));
        });
    }

    /// <summary>What is left of a stack stays.</summary>
    void UseUp(EquipmentToggle cell)
    {
        _selectList.Remove(cell);
        _taken.Remove(cell);
        cell.isOn = false;
        // PlayerData decides whether anything is left: a found Uid keeps the cell with the new
        // amount, none sends it back to the pool.
        if (PlayerData.instance.GetItemByUid(cell.Data!.Uid!) is { } left)
            cell.Set(new Equipment(left));
        else
            _list.Release(cell);
    }

    /// <summary>The new weapon begins as its kind does, so whoever gives up a master's work is told so.</summary>
    public void OnRankUp()
    {
        var question = Messages.Text(POP_MSG_ID_RANK);
        var remodelled = string.Join('、', Selected.Where(static piece => piece.Modify > 0).Select(static piece => $"<color=value>{piece.Name}</color>"));
        VelmoraUIRoot.instance.ShowMsgBox(true, remodelled.Length > 0 ? $"{Messages.Text(LosesWork, remodelled)}\n{question}" : question, RankUp);
    }

    void RankUp()
    {
        // Needs both cells; RankButton can be pressed only when UIRankUpInfo.Set got two.
        var (target, second) = (PieceOf(_selectList[0]), PieceOf(_selectList[1]));
        VelmoraMessageMgr.RequestWeaponRankUp(new UFurnaceAdvanced { Weapons_Uid = target.Uid!, Material_Uid = second.Uid! }, reply =>
        {
            // Done even when the panel is closed, since it concerns the player's data; the two
            // used cells are released later in PlayRankUp.
            PlayerData.instance.TakeOff(target.Uid!, target.UserId);
            if (IsActive)
                Run(PlayRankUp(reply.AddItem!));
        });
    }
}
