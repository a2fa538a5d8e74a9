/*
 * Keeps two settable values about avatar loading; the four methods have empty bodies and change
 * nothing.
 */
namespace Velmora.Game;
public partial class QuestBattle
{
    public bool isPreloadAvatarLoading { get; set; }
    public int AvatarLoadingCount { get; set; }
    public void PreloadKnight(string uid) { }
    public void HideKnight(string uid) { }
    public void StartMainBattle() { }
    public void LeaveBattle() { }
}
