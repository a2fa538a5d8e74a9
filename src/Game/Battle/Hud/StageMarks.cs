/*
 * Lights the row of stage marks and the bars between them from the number of the quest's scenes
 * and the current stage, counted from zero.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Which stage it is, of how many.</summary>
public sealed class StageMarks : BattlePanel
{
    public Image[] stateImages = [], stateBars = [];

    public override void InitQuestInfo()
    {
        var (count, now) = (VelmoraTableUtility.GetSceneIds(Fight.Quest).Length, Fight.args.stageNum);
        for (var i = 0; i < stateImages.Length; i++)
        {
            stateImages[i].SetActive(i < count);
            stateImages[i].Show(FrameLook.On, i == now);
            stateImages[i].Show(FrameLook.Disabled, i < now);
        }
        // Bars join neighbours: with 3 stages and now = 1, bar 0 is lit, bar 1 unlit.
        for (var i = 0; i < stateBars.Length; i++)
        {
            stateBars[i].SetActive(i < count - 1);
            stateBars[i].Show(FrameLook.On, i < now);
        }
    }
}
