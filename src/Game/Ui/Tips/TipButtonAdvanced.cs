using System.Numerics;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// A button that explains itself on one of the eight boards. What it says is set by code, or stands in the screen's file:
/// <code>
/// &lt;TipButtonAdvanced value="還差一點。"/&gt;
/// &lt;TipButtonAdvanced title="行動" messageId="1140" inputType="ClickDisplay"/&gt;
/// &lt;TipButtonAdvanced contentType="BigIconBoard" jobId="3"/&gt;
/// &lt;TipButtonAdvanced itemId="17001"/&gt;
/// </code>
/// </summary>
public sealed class TipButtonAdvanced : TipButton
{
    static readonly Vector2 AboveButton = new(0, 160), BesideButton = new(-350, 150);

    /// <summary>Texts from the screen's file; a title makes it a board with title and text.</summary>
    public string Value = "", Title = "";
    /// <summary>Rows of the Message table, in place of these texts.</summary>
    public int MessageId, TitleId;
    /// <summary>A class, which explains itself.</summary>
    public int JobId;
    /// <summary>An item, which has a board of its own unless another is asked for.</summary>
    public int ItemId;

    /// <summary>The board for texts from the screen's file.</summary>
    public ETipContentType ContentType;

    /// <summary>Where the board lies: from the button for boards that follow it, else from the middle of the screen. 0 is where it suits.</summary>
    public Vector2 DisplayAnchorPos;

    Func<BaseTipBoard, bool>? _fill;
    Vector2 _usualPos;

    protected override void FirstActive()
    {
        if (_fill is not null)
            return;
        if (ItemId > 0 && ContentType is not (ETipContentType.SmallIconBoard or ETipContentType.BigIconBoard))
            SetupItemBoard(ItemId, default, InputType, UseBlur);
        else if (TextFromFile() is { Length: > 0 } text)
            Show(text);
    }

    string? TextFromFile() =>
        MessageId > 0 ? Messages.Text(MessageId)
        : JobId > 0 ? VelmoraTable.Job.Get(JobId)?.tip
        : ItemId > 0 ? VelmoraTable.Item.Get(ItemId)?.tip
        : Value;

    void Show(string text)
    {
        var title = TitleId > 0 ? Messages.Text(TitleId) : Title;
        if (title.Length > 0)
            SetupTitleTextBoard(title, text, default, InputType, UseBlur);
        else if (ContentType == ETipContentType.SmallIconBoard)
            SetupSmallIconBoard(text, default, InputType, UseBlur);
        else if (ContentType == ETipContentType.BigIconBoard)
            SetupBigIconBoard(text, default, InputType, UseBlur);
        else
            SetupTextBoard(text, default, InputType, UseBlur);
    }

    public void SetupTextBoard(string content, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        Setup<TipTextBoard>(ETipContentType.TextBoard, AboveButton, pos, inputType, useBlur, board => board.Set(content));

    /// <summary>A click shows it, over the sharp screen.</summary>
    public void SetupTextBoard(int messageId) => SetupTextBoard(messageId, default, ETipButtonType.ClickDisplay, useBlur: false);

    public void SetupTextBoard(int messageId, Vector2 pos, ETipButtonType inputType, bool useBlur) =>
        SetupTextBoard(Messages.Text(messageId), pos, inputType, useBlur);

    public void SetupTitleTextBoard(string title, string content, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        Setup<TipTitleTextBoard>(ETipContentType.TitleTextBoard, BesideButton, pos, inputType, useBlur, board => board.Set(title, content));

    public void SetupTitleTextBoard(int titleID, int contentID, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupTitleTextBoard(Messages.Text(titleID), Messages.Text(contentID), pos, inputType, useBlur);

    /// <summary>Shows the button's own picture beside the text.</summary>
    public void SetupSmallIconBoard(string content, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        Setup<TipIconBoard>(ETipContentType.SmallIconBoard, BesideButton, pos, inputType, useBlur, board => board.Set(this, content));

    public void SetupSmallIconBoard(int msgId, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupSmallIconBoard(Messages.Text(msgId), pos, inputType, useBlur);

    /// <inheritdoc cref="SetupSmallIconBoard(string, Vector2, ETipButtonType, bool)"/>
    public void SetupBigIconBoard(string content, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        Setup<TipIconBoard>(ETipContentType.BigIconBoard, BesideButton, pos, inputType, useBlur, board => board.Set(this, content));

    public void SetupBigIconBoard(int msgId, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupBigIconBoard(Messages.Text(msgId), pos, inputType, useBlur);

    /// <summary>Tells what a currency is good for, beside its picture.</summary>
    public void SetupCoinBoard(ItemCoinType coin) => SetupBigIconBoard(coin.Tip, new(-250, 0), ETipButtonType.ClickDisplay);

    public void SetupSkillBoard(SkillData skillData, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        Setup<TipSkillBoard>(ETipContentType.SkillBoard, new(-350, 0), pos, inputType, useBlur, board => board.Set(skillData));

    public void SetupMallBoard(ProductData productData, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        Setup<TipTitleTextBoard>(ETipContentType.MallBoard, new(0, 150), pos, inputType, useBlur, board => board.Set(productData.name, productData.prob_tip));

    /// <summary>An entry of the player's inventory.</summary>
    public void SetupGroceryBoard(string uid, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupGroceryBoard(() => PlayerData.instance.GetItemByUid(uid), pos, inputType, useBlur);

    /// <summary>Any item, whether the player has it or not.</summary>
    public void SetupGroceryBoard(int tableId, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupGroceryBoard(() => new ItemData { item_id = tableId }, pos, inputType, useBlur);

    void SetupGroceryBoard(Func<ItemData?> find, Vector2 pos, ETipButtonType inputType, bool useBlur) =>
        Setup<TipGroceryBoard>(ETipContentType.GroceryBoard, new(-440, 50), pos, inputType, useBlur,
            board => find() is { Param: not null } item && board.Set(new Item(item)));

    /// <inheritdoc cref="SetupGroceryBoard(string, Vector2, ETipButtonType, bool)"/>
    public void SetupWeaponAndEquipBoard(string uid, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupWeaponAndEquipBoard(() => PlayerData.instance.GetItemByUid(uid), pos, inputType, useBlur);

    /// <inheritdoc cref="SetupGroceryBoard(int, Vector2, ETipButtonType, bool)"/>
    public void SetupWeaponAndEquipBoard(int tableId, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true) =>
        SetupWeaponAndEquipBoard(() => new ItemData { item_id = tableId }, pos, inputType, useBlur);

    void SetupWeaponAndEquipBoard(Func<ItemData?> find, Vector2 pos, ETipButtonType inputType, bool useBlur) =>
        Setup<TipWeaponAndEquipBoard>(ETipContentType.WeaponAndEqiupBoard, new(-440, -50), pos, inputType, useBlur,
            board => find() is { } item && board.Set(item));

    /// <summary>The board that suits an item: the player's own one of its kind if there is one, else as the table has it.</summary>
    public void SetupItemBoard(int itemId, Vector2 pos = default, ETipButtonType inputType = default, bool useBlur = true)
    {
        ItemData Find() => PlayerData.instance.GetItemById(itemId) ?? new() { item_id = itemId };
        if (VelmoraTable.Item.Get(itemId) is { } row && VelmoraTableUtility.IsEquipment(row))
            SetupWeaponAndEquipBoard(Find, pos, inputType, useBlur);
        else
            SetupGroceryBoard(Find, pos, inputType, useBlur);
    }

    void Setup<T>(ETipContentType type, Vector2 usualPos, Vector2 pos, ETipButtonType inputType, bool useBlur, Func<T, bool> fill) where T : BaseTipBoard
    {
        (ContentType, _usualPos, InputType, UseBlur) = (type, usualPos, inputType, useBlur);
        if (pos != default)
            DisplayAnchorPos = pos;
        _fill = board => board is T own && fill(own);
    }

    bool FollowButtonPos => ContentType is not (ETipContentType.WeaponAndEqiupBoard or ETipContentType.GroceryBoard or ETipContentType.MallBoard);

    protected internal override BaseTipBoard? FillBoard(TipUI tips)
    {
        base.FillBoard(tips);
        if (tips.Board(ContentType) is not { } board || _fill?.Invoke(board) != true)
            return null;
        var from = FollowButtonPos ? new Vector2(Object.Position.X, Object.Position.Y) : default;
        board.Place(from + (DisplayAnchorPos == default ? _usualPos : DisplayAnchorPos));
        return board;
    }
}
