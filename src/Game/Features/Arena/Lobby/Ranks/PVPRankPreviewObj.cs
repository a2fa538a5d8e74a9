/*
 * Shows one row of the rank table. PVPPointLevel uses it both for the next rank and for each copy
 * in its list.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A rank: who reaches it, and what a day's first win brings there.</summary>
[Needs(typeof(Image))]
public sealed class PVPRankPreviewObj : Component
{
    const string Emblems = "img_pvpzel/pack";

    public Label RankText = null!, NameText = null!, PerText = null!, DymondText = null!, CoinText = null!;
    public LoadSprite Emblem = null!;

    /// <summary>
    /// The scale is a share shown in percent, so 0.125 reads 12.5%; G7 cuts off digits beyond the
    /// seventh.
    /// </summary>
    public void Set(Entity_PvpRank.Param rank, bool isSelected)
    {
        (RankText.Text, NameText.Text, PerText.Text) = ($"RANK.{rank.id}", rank.name, $"{rank.scale * 100:G7}%");
        (DymondText.Text, CoinText.Text) = ($"{rank.reward_diamondfree:N0}", $"{rank.reward_arena:N0}");
        Emblem.LoadResource(Emblems, $"{rank.icon}_a");
        Get<Image>()!.Show(FrameLook.On, isSelected);
    }
}
