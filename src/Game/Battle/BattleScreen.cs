using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A screen that belongs to a battle and follows it, record by record, with all its <see cref="BattlePanel"/>s.</summary>
public abstract class BattleScreen : UICanvasBase
{
    public QuestBattle battleMainRef { get; private set; } = null!;

    KnightPortraits? _portraits;

    protected ShownBattle Shown => battleMainRef.Shown;
    protected IReadOnlyList<BattlePanel> Panels { get; private set; } = [];

    /// <summary>The faces of its knights.</summary>
    public KnightPortraits Portraits => _portraits ??= new();

    public override bool IsPartOfScene => true;

    public void Watch(QuestBattle battle)
    {
        (battleMainRef, Panels) = (battle, Object.AllBelow<BattlePanel>());
        battle.Shown.Happened += OnHappened;
        battle.Turns.ChoiceChanged += OnChoiceChanged;
        battle.Aim.Changed += OnAimed;
    }

    /// <summary>Something is seen in this very moment. What has been shown already stands as the record says.</summary>
    protected virtual void OnHappened(in BattleRecord record)
    {
        foreach (var panel in Panels)
            panel.OnHappened(record);
    }

    /// <summary>A knight begins to wait for the player's choice, or has got it.</summary>
    protected virtual void OnChoiceChanged()
    {
        foreach (var panel in Panels)
            panel.OnChoiceChanged();
    }

    /// <summary>The player has pointed out a monster, or nobody any more.</summary>
    protected virtual void OnAimed(CharacterMain? monster)
    {
        foreach (var panel in Panels)
            panel.OnAimed(monster);
    }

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
