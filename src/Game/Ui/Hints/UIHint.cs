/*
 * Fills one reusable page from the Wiki table and animates it in and out. UIHintButton calls Set
 * before Open, so texts and picture loading are under way when StartOpen waits on _isLoading.
 * Closing keeps _id and _imgName, which lets Set skip what is already shown.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The help page of whatever screen it is opened from by its <see cref="UIHintButton"/>. There is one, which is hidden and used again.</summary>
public sealed class UIHint : UIBlurCanvasBase
{
    public const string ASSET_NAME = "UIHint";

    const string AB_IMG_HINT = "img_hint/pack";
    const float LongestWait = 3;                                  // seconds for its picture

    /// <summary>
    /// Starts at 0, which no HintId has, so the first Set is never taken for a repeat.
    /// </summary>
    HintId _id;

    public SceneObject Panel = null!;
    public Label Title = null!, Content = null!;
    public LoadSprite Img = null!;

    string _imgName = "";
    bool _isLoading;

    public void Set(HintId id)
    {
        if (VelmoraTable.Wiki.Get((int)id) is not { } row)
        {
            Log.Error($"[UIHint]  wiki表找不到此id[{id}]。");
            return;
        }
        if (id == _id)
            return;
        (_id, Title.Text, Content.Text) = (id, row.message_1, row.message_2);
        if (row.tex_id.Length == 0)
            Log.Error("[UIHint]  imgName為空值，檢查wiki表是否有誤。");
        else if (row.tex_id != _imgName)
        {
            (_imgName, _isLoading) = (row.tex_id, true);
            // The flag is raised before this call, so a callback that runs at once still leaves it
            // false.
            Img.LoadResource(AB_IMG_HINT, row.tex_id, () => _isLoading = false);
        }
    }

    public override IEnumerator StartOpen()
    {
        uiCanvasGroup.Interactable = false;
        // Bounds the wait if the callback stays away: begun at second 10, the page appears just
        // after 13 even without its picture.
        var latest = GameTime.SinceStart + LongestWait;
        yield return Wait.Until(() => !_isLoading || GameTime.SinceStart > latest);
        // Not waited for, so fading and growing run side by side.
        FadeIn(FADE_TIME);
        Panel.LocalScale = Vector3.Zero;
        yield return Panel.ScaleTo(1, FADE_TIME).WithEase(Ease.OutBack);
        uiCanvasGroup.Interactable = true;
    }

    /// <summary>Hides it; it stays loaded.</summary>
    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        var fade = FadeOut(FADE_TIME);
        yield return fade;
        if (fade.IsComplete)                                      // nobody has called it back meanwhile
            SetActive(false);
    }

    public override void Close() => Run(StartClose());

    public override void GoBack() => Close();
}
