using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Twelve books on two boards of a shelf. Bookmarks that were found on the way let the knight read on in them.</summary>
public sealed class UIKnowledge : CharacterPage
{
    const string Raised = "sound009";
    const int UpgradeEfx = 81031;

    /// <summary>In the order of the player's knowledge.</summary>
    public List<UIKnowledgeBook> Books = [];

    [Authored] UIKnowledgeInfo _info = null!;
    [Authored] UIKnowledgeMsgBox _msgBox = null!;
    [Authored] ParticleLoader _particleLoader = null!;

    UIKnowledgeBook _currentBook = null!;

    protected override HintId Hint => HintId.Character_Knowledge;

    protected override void FirstActive()
    {
        foreach (var book in Books)
            book.Clicked += () => SetKnowledge(book, isUpgrade: false);
        _currentBook.Group?.NotifyToggleOn(_currentBook);
        CloseUpgradeMsgBox();
    }

    protected override void Enabled()
    {
        base.Enabled();
        _currentBook ??= Books[0];
        SetAllBooks(isUpgrade: false);
    }

    void SetAllBooks(bool isUpgrade)
    {
        foreach (var (book, known) in Books.Zip(PlayerData.instance.Knowledges))
            if (known is not null)
                book.Set(known);
        SetKnowledge(_currentBook, isUpgrade);
    }

    void SetKnowledge(UIKnowledgeBook book, bool isUpgrade)
    {
        _currentBook = book;
        _info.Set(book.KnowledgeData, isUpgrade);
    }

    public void OpenUpgradeMsgBox()
    {
        _msgBox.SetActive(true);
        _msgBox.Set(_currentBook.KnowledgeData);
    }

    public void CloseUpgradeMsgBox() => _msgBox.SetActive(false);

    internal override bool StepBack()
    {
        var isOpen = _msgBox.Object.ActiveSelf;
        CloseUpgradeMsgBox();
        return isOpen;
    }

    public void UpgradeKnowledge() =>
        VelmoraMessageMgr.RequestKnowledgeUpgrade(new UKnowledgeUpgrade { KnowledgeId = $"knowledge_{Books.IndexOf(_currentBook) + 1:00}" }, _ =>
    {
        if (IsDestroyed)
            return;
        SetAllBooks(isUpgrade: true);
        CloseUpgradeMsgBox();
        Screen.UpdateMarks();
        AudioManager.PlaySound(SoundABName.SoundFxUI, Raised);
        _particleLoader.Get(UpgradeEfx, effect => effect.Burst(_currentBook.Icon.Object));
    });
}
