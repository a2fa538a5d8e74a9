/*
 * Draws a hero's card from the player's hero data and the Hero table row for its present level.
 * FirstActive locks the card, then UpdateUI unlocks it if both are found; later calls refresh
 * friendship and battle position.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The place card of a hero, below the table. It is locked until the hero has come.</summary>
public sealed class UIRoundTableHero : VelmoraToggle
{
    /// <summary>
    /// At letter size 20 these give a spacing of 10 and 1.6.
    /// </summary>
    const float Wide = 0.5f, Usual = 0.08f;                         // letter spacing, as a share of the letters' size

    public int HeroGroup;

    /// <summary>For short names.</summary>
    public bool AddNameSpace;

    public SceneObject InfoPanel = null!, Lock = null!, Number = null!;
    public Label NameText = null!, Frinedship = null!, NumberText = null!;

    protected override void FirstActive()
    {
        Interactable = false;
        InfoPanel.SetActive(false);
        Lock.SetActive(true);
        Number.SetActive(false);
        UpdateUI();
    }

    public void UpdateUI()
    {
        // No data means that the hero hasn't come, and the card stays locked as FirstActive left
        // it.
        if (!PlayerData.instance.RecordData.HeroList.TryGetValue(HeroGroup, out var hero))
            return;
        if (VelmoraTable.Hero.param.Find(row => row.group_id == HeroGroup && row.level_0 == hero.level) is not { } row)
        {
            Log.Error($"<b>[UIRoundTableHero]</b>  Hero表找不到Group({HeroGroup})和Level({hero.level})的資料。");
            return;
        }
        Interactable = true;
        InfoPanel.SetActive(true);
        Lock.SetActive(false);
        (NameText.Text, NameText.LetterSpacing) = (row.name, NameText.FontSize * (AddNameSpace ? Wide : Usual));
        // Min caps what is shown: with exp 130 and a most of 100 the card reads 100.
        Frinedship.Text = $"{Math.Min(hero.exp, VelmoraTableUtility.GetHeroMost(VelmoraTable.Hero, HeroGroup))}";
        Number.SetActive(hero.join_battle > 0);
        NumberText.Text = $"{hero.join_battle}";
    }

    public void Unselect() => isOn = false;
}
