namespace Velmora.Game;

/// <summary>A screen that belongs to a battle and follows it, record by record.</summary>
public abstract class BattleScreen : UICanvasBase
{
    public QuestBattle battleMainRef { get; private set; } = null!;

    KnightPortraits? _portraits;

    /// <summary>The faces of its knights.</summary>
    protected KnightPortraits Portraits => _portraits ??= new(battleMainRef.LookOf);

    public override bool IsPartOfScene => true;

    public void Watch(QuestBattle battle)
    {
        battleMainRef = battle;
        battle.Happened += OnHappened;
        battle.ChoiceChanged += OnChoiceChanged;
    }

    /// <summary>Something is seen in this very moment. The battle's own lists and values already stand as the record says.</summary>
    protected virtual void OnHappened(in BattleRecord record) { }

    /// <summary>A knight begins to wait for the player's choice, or has got it.</summary>
    protected virtual void OnChoiceChanged() { }

    protected override void Destroyed()
    {
        _portraits?.Dispose();
        if (battleMainRef is not null)
        {
            battleMainRef.Happened -= OnHappened;
            battleMainRef.ChoiceChanged -= OnChoiceChanged;
        }
        base.Destroyed();
    }
}
