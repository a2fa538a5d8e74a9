namespace Velmora.Game;

/// <summary>A screen that belongs to a battle and follows it, record by record.</summary>
public abstract class BattleScreen : UICanvasBase
{
    public QuestBattle battleMainRef { get; private set; } = null!;

    KnightPortraits? _portraits;

    protected ShownBattle Shown => battleMainRef.Shown;

    /// <summary>The faces of its knights.</summary>
    protected KnightPortraits Portraits => _portraits ??= new();

    public override bool IsPartOfScene => true;

    public void Watch(QuestBattle battle)
    {
        battleMainRef = battle;
        battle.Shown.Happened += OnHappened;
        battle.Turns.ChoiceChanged += OnChoiceChanged;
        battle.Aim.Changed += OnAimed;
    }

    /// <summary>Something is seen in this very moment. The battle's own lists and values already stand as the record says.</summary>
    protected virtual void OnHappened(in BattleRecord record) { }

    /// <summary>A knight begins to wait for the player's choice, or has got it.</summary>
    protected virtual void OnChoiceChanged() { }

    /// <summary>The player has pointed out a monster, or nobody any more.</summary>
    protected virtual void OnAimed(CharacterMain? monster) { }

    protected override void Destroyed()
    {
        _portraits?.Dispose();
        if (battleMainRef is not null)
        {
            Shown.Happened -= OnHappened;
            battleMainRef.Turns.ChoiceChanged -= OnChoiceChanged;
            battleMainRef.Aim.Changed -= OnAimed;
        }
        base.Destroyed();
    }
}
