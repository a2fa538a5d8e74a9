/*
 * Keeps the ordered list of heroes that join battles, held as group ids in _joinBattleHeros.
 * Adding or removing builds a new list and sends it whole; the reply callback stores it, writes
 * the positions back into the hero data and redraws cards, panel and signs. RecallPlaces has to
 * run before that, since it fills the list from the saved positions.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// Which heroes come along into battles, and in which order.
public sealed partial class UIRoundTable
{
    const int IsFull = 269;                                         // Message id

    List<int> _joinBattleHeros = [];

    static int Places => PlayerData.instance.VipData.npc;

    /// <summary>A player who has lost places loses those at the end.</summary>
    void RecallPlaces() =>
        _joinBattleHeros = [.. Heroes.Where(static hero => hero.Value.join_battle > 0).OrderBy(static hero => hero.Value.join_battle)
            .Select(static hero => hero.Key).Take(Places)];

    void ShowInfo(int group)
    {
        Info.Set(group);
        // Without places OnAddHero would reach for the first entry of an empty list, so the button
        // is dead then.
        Info.AddBtn.Interactable = Places > 0;
    }

    public void OnAddHero()
    {
        // With 3 places and [5, 8], adding 9 sends [5, 8, 9] at once; with [5, 8, 2] it asks
        // first, then sends [8, 2, 9].
        if (_joinBattleHeros.Count < Places)
            AddHero();
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, AddHero, null, IsFull, Places, NameOf(_selectHero!.HeroGroup), NameOf(_joinBattleHeros[0]));
    }

    static string NameOf(int group) => VelmoraTable.Hero.param.Find(row => row.group_id == group)?.name ?? "";

    /// <summary>Whoever has come along longest makes room.</summary>
    public void AddHero() => SendServerMessage([.. _joinBattleHeros.Skip(_joinBattleHeros.Count < Places ? 0 : 1), _selectHero!.HeroGroup]);

    public void OnRemoveHero() => SendServerMessage([.. _joinBattleHeros.Where(group => group != _selectHero!.HeroGroup)]);

    void SendServerMessage(List<int> heroes) => VelmoraMessageMgr.RequestUpdateJoinBattle(new UUpdateJoinBattle { JoinBattle = Json.Write(heroes) }, _ =>
    {
        _joinBattleHeros = heroes;
        UpdatePlayerData();
        UpdateUI();
        UpdateTip();
    });

    void UpdatePlayerData()
    {
        foreach (var (group, hero) in Heroes)
        {
            // IndexOf gives -1 for a hero outside the list, so positions count from 1 and 0 means
            // staying behind.
            hero.join_battle = _joinBattleHeros.IndexOf(group) + 1;
            _heroButtons.Find(button => button.Group == group)?.IsJoinBattle = hero.join_battle > 0;
        }
    }

    void UpdateUI()
    {
        foreach (var card in HeroToggles.Values)
            card.UpdateUI();
        if (_selectHero is { } selected)
            ShowInfo(selected.HeroGroup);
    }
}
