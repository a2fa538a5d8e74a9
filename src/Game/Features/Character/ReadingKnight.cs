/*
 * Has the hall's knight play its reading pose while this component is enabled, and hangs a book on
 * one of its bones. The first enabling loads the controller and the book in a coroutine, while
 * later ones show the same copy again and restart its movement. Disabling hides the book and
 * destruction removes it.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>While the knowledge page is open, the knight in the hall reads.</summary>
public sealed class ReadingKnight : Component
{
    const string Bundle = "others", Book = "o002", States = "reading", Movement = "Quest06_o002", Hand = "L5";
    const int Reads = 6;                                            // questState

    SceneObject? _bookModel;
    bool _isLoading;

    static VelmoraAvatar? Knight => CastleHall.Instance?.Player;

    protected override void Enabled()
    {
        if (Knight is not { IsAvatarLoading: false } knight)
            return;
        knight.AnimatorBody.SetInteger("questState", Reads);
        knight.AnimatorBody.SetTrigger("goQuest");                  // also when it did so before: it was just told to stand at ease
        if (!_bookModel.IsGone())
            Open();
        else if (!_isLoading)
            Run(StartLoad());
    }

    IEnumerator StartLoad()
    {
        _isLoading = true;
        AnimatorController? states = null;
        var assets = GetOrAdd<AssetKeeper>();
        yield return assets.Load<AnimatorController>(Bundle, States, loaded => states = loaded);
        yield return assets.Load<SceneObject>(Bundle, Book, template =>
        {
            // The knight is looked up again, as it may have gone during the load; without the bone
            // no book is made, and Open then does nothing.
            if (Knight?.Bone(Hand) is { } hand)
                _bookModel = template.Copy(hand);
        });
        _bookModel?.GetOrAdd<Animator>().Controller = states;
        Open();
    }

    void Open()
    {
        // The page may have closed during the load, and then the book stays hidden.
        _bookModel?.SetActive(IsActive);
        _bookModel?.Get<Animator>()?.Play(Movement);
    }

    protected override void Disabled() => _bookModel.Alive()?.SetActive(false);

    protected override void Destroyed() => _bookModel.Alive()?.Destroy();
}
