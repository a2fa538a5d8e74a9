namespace Velmora.Rules;

/// <summary>What one action does to one target. It only says so: nobody has lost anything yet.</summary>
struct DamageData(Fighter unit)
{
    public readonly Fighter target = unit;

    /// <summary>The numbers that are shown, none for a thing.</summary>
    public Amounts dmgArr;

    /// <summary>Hit, Healed or Reached.</summary>
    public BattleEvent What;
    public readonly bool isHeal => What == BattleEvent.Healed;

    /// <summary>Blocked, Dodged, Critical, Harmless, SuddenDeath.</summary>
    public BattleFlags Flags;
}
