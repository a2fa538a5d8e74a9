using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The monster that the player has pointed out: skills for one enemy go there, as long as it stands.</summary>
public sealed class Aim
{
    readonly ShownBattle _shown;

    public Aim(ShownBattle shown) => (_shown = shown).Happened += OnHappened;

    public event Action<CharacterMain?>? Changed;

    public CharacterMain? Chosen
    {
        get;
        private set
        {
            field = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>The player tapped a monster.</summary>
    public void MonsterClicker(CharacterMain monster)
    {
        if (!_shown.IsBattleStart || monster is not { IsDead: false, ObjType: ObjectType.Enemy })
            return;
        Chosen = monster;
        AudioManager.PlaySound(SoundABName.SoundFxUI, "thing");
    }

    public void ResetMonsterChoice() => Chosen = null;

    /// <summary>Each choice counts for one skill.</summary>
    void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.ActionChosen && (record.By ?? record.Who)!.ObjType == ObjectType.Knight
            || record.What == BattleEvent.Down && Chosen is not null && Chosen == _shown.UnitOf(record.Who))
            ResetMonsterChoice();
    }
}
