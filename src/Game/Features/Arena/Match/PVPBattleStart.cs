using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Before a match: who doesn't give in to whom. The opponents stand on the left, the player's team on the right. A tap is enough of it.</summary>
public sealed class PVPBattleStart : BattleScreen, IPointerClick
{
    public const string ASSET_NAME = "ui_pvpbattlestart";

    const int Points = 30223;                                   // Message id
    const float Leaving = .15f;                                 // seconds

    /// <param name="Team">The classes, the leader first.</param>
    /// <param name="Picture">All of them together; the screen disposes of it.</param>
    public sealed record Side(string Name, int Points, IReadOnlyList<EJob> Team, Texture Picture);

    public Label LeftNameText = null!, LeftPointText = null!, RightNameText = null!, RightPointText = null!;
    public JobIcon[] LeftJobIcons = [], RightJobIcons = [];
    public RawImage LeftTeam = null!, RightTeam = null!;

    /// <summary>Bursts as the word lands.</summary>
    public ParticleSystem VSObj = null!;
    public UITweener MainTweener = null!;

    bool _isOver;

    public void Set(Side enemy, Side player)
    {
        Fill(enemy, LeftNameText, LeftPointText, LeftJobIcons, LeftTeam);
        Fill(player, RightNameText, RightPointText, RightJobIcons, RightTeam);
    }

    static void Fill(Side side, Label name, Label points, JobIcon[] jobs, RawImage picture)
    {
        (name.Text, points.Text) = (side.Name, Messages.Text(Points, side.Points));
        OwnPicture.Show(picture, side.Picture);
        foreach (var (place, icon) in jobs.Index())
        {
            icon.SetActive(place < side.Team.Count);                // somebody may have left the order
            if (place < side.Team.Count)
                icon.Set((int)side.Team[place]);
        }
    }

    /// <summary>Ends with it.</summary>
    public IEnumerator Play()
    {
        Open();
        BlurBehind();
        MainTweener.Play(onCompleted: End);
        yield return Wait.Until(() => _isOver);
        yield return uiCanvasGroup.FadeTo(0, Leaving);
        Close();
    }

    void End() => _isOver = true;

    public void OnPointerClick(PointerEvent e) => End();

    public void ShowVSObj() => VSObj.Play();
}
