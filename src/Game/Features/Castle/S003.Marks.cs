/*
 * Keeps the marks over the hall's things up to date. UpdateAllPrompts ties each mark to its thing,
 * at a height above it, while the hall loads. The other methods later update single marks by name
 * alone, when an item is merged, a craft ends or the lucky bag changes.
 */
using Velmora.Engine;
using Velmora.Protocol;
using static Velmora.Game.VelmoraPPKey;

namespace Velmora.Game;

// Marks over the things behind which something waits.
public sealed partial class S003
{
    const int Hour = 60 * 60;                                       // the heroes have new stories each

    static PromptCacheMgr Marks => PromptCacheMgr.Instance;

    /// <summary>Each over the sign that names its thing.</summary>
    public void UpdateAllPrompts()
    {
        Marks.UpdatePromptMark(PromptGet.Inventory_Out, InventoryAnim?.Object, new(0, 2.1f, 0));
        UpdateCharacterPrompt();
        Marks.UpdatePromptMark(PromptGet.Character_Out, Character.Object, new(0, 1.9f, 0));
        CraftTimer.Start();
        Marks.UpdatePromptMark(PromptGet.Smithy_Out, Smithy.Object, new(0, 4.1f, 0));
        // Without a single hero the round table gets no mark here, even when the feature is open.
        if (ProgressLock.IsOpen(ProgressLockType.Hero) && PlayerData.instance.RecordData.HeroList.Count > 0)
        {
            Marks.UpdatePromptMark(PromptGet.Hero, RoundTable.Object, new(0, 4.1f, 0));
            UpdateRoundTablePrompt();
        }
        Marks.UpdatePromptMark(PromptGet.Gacha, Gacha.Object, new(0, 2.25f, 0));
    }

    /// <summary>Whether the knight can learn something, which its door knows.</summary>
    public static void UpdateCharacterPrompt()
    {
        // The answer is dropped. The door is asked first so that the mark below is updated after
        // it has looked.
        _ = Door.To(KnightPage).Waits;
        Marks.UpdatePromptMark(PromptGet.Character_Out);
    }

    /// <summary>
    /// PlayerData holds on to this handler until Leave takes it off again.
    /// </summary>
    void OnItemMerged(ItemData item)
    {
        Marks.UpdatePromptMark(PromptGet.Inventory_Out);
        UpdateCharacterPrompt();
    }

    void OnCraftComplete() => Marks.UpdatePromptMark(PromptGet.Smithy_Out);

    void OnPlayerDataLuckyBag() => Marks.UpdatePromptMark(PromptGet.Gacha);

    /// <summary>New advisers, some who can rise, and talks.</summary>
    public void UpdateRoundTablePrompt()
    {
        var heroes = PlayerData.instance.RecordData.HeroList;
        var known = Kept(HERO_NEW);
        // With heroes 1, 2 and 3 and a kept list of 1 and 2, hero 3 counts as new.
        Marks.SetPrompt(PromptSet.Hero_NewHero, heroes.Keys.Any(group => !known.Contains(group)));
        Marks.SetPrompt(PromptSet.Hero_MissionExist, heroes.Any(static hero => VelmoraTableUtility.CanHeroRise(VelmoraTable.Hero, hero.Key, hero.Value)));
        var isNewHour = VelmoraFormula.HasCome(Preferences.GetInt(ROUNDTABLE_DIALOG_UPDATE_TIME), Hour);
        // Talks left in the kept list hold the mark even within the hour.
        Marks.SetPrompt(PromptSet.Hero_HasDialog, isNewHour || Kept(ROUNDTABLE_DIALOG_LIST).Count > 0);
        Marks.UpdatePromptMark(PromptGet.Hero);
    }

    /// <summary>
    /// A list that was never saved reads as an empty one, so callers needn't check for null.
    /// </summary>
    static List<int> Kept(string list) => Json.Read<List<int>>(Preferences.GetText(list, "[]")) ?? [];
}
