/*
 * Fills a comment's two labels from its record and fits its width to them.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A friend's comment on a skill, with its author.</summary>
public sealed class DanmakuItem : Component
{
    const float Widest = 560;

    public Label contentText = null!, nameText = null!;

    public void Set(BulletData comment)
    {
        (contentText.Text, nameText.Text) = (comment.content, comment.friend_user_name);
        contentText.Color = DanmakuInput.ColorOf(comment.color);
        // Measured once both texts are set: widths of 300 and 120 give 300, while 700 gives 560.
        Get<UIRect>()!.Width = MathF.Min(MathF.Max(contentText.PreferredWidth, nameText.PreferredWidth), Widest);
    }
}
