using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What a monster has left, layer by layer. A boss keeps the bar, with what it has done to itself; others have it for a moment.</summary>
public sealed class MonsterBar : BattlePanel
{
    const int StateOfBoss = 30284;                                // Message id
    const float Moment = 1.3f;

    public UIMultiLayerBar multiLayerBar = null!;
    public Label monsterNameText = null!, layersText = null!, stateText = null!;
    public FighterFace monsterFace = null!;

    /// <summary>Whose HP it shows.</summary>
    CharacterMain? _barOf;
    Routine? _barChange;

    /// <summary>The boss's own buff that players read about.</summary>
    int _state;

    /// <summary>Of all whom one action hits, it shows the one who has least left.</summary>
    bool _isBarTaken;

    public override void OnHappened(in BattleRecord record)
    {
        switch (record.What)
        {
            case BattleEvent.OrderChanged when _barOf is null && Boss is { } boss:
                SetMultiLayerHpBar(boss, from: 0);                // its lives run in, layer by layer
                break;
            case BattleEvent.BuffGained when record is { Who.IsBoss: true } && record.By == record.Who && VelmoraTable.Buff.Get(record.Id) is { } state:
                (_state, stateText.Text) = (record.Id, Messages.Text(StateOfBoss, state.name, state.tip_content));
                break;
            case BattleEvent.BuffEnded when record.Id == _state && record.Who!.IsBoss:
                (_state, stateText.Text) = (0, "");
                break;
            case BattleEvent.ActionChosen:
                _isBarTaken = false;
                break;
            case BattleEvent.Hit or BattleEvent.Healed or BattleEvent.BuffActed when Shown.UnitOf(record.Who) is { ObjType: ObjectType.Enemy } monster:
                if (!_isBarTaken || monster.HpPercent < _barOf?.HpPercent)
                    SetMultiLayerHpBar(monster, monster.oldHpPercent);
                _isBarTaken = true;
                break;
            case BattleEvent.BattleWon or BattleEvent.BattleLost or BattleEvent.StageWon:
                SetActive(false);
                break;
        }
    }

    /// <summary>Leaves the place to what somebody says, or comes back.</summary>
    public void StepAside(bool isAside) => Get<CanvasGroup>()!.FadeTo(isAside ? 0 : 1, .15f);

    CharacterMain? Boss => Shown.characList.Find(static unit => unit is { IsBoss: true, ObjType: ObjectType.Enemy });

    /// <summary>The bar runs from one share to what the monster has now.</summary>
    void SetMultiLayerHpBar(CharacterMain monster, float from)
    {
        var id = monster.Fighter.monsterId;                       // opponents in the arena have none
        var layers = id == 0 ? 1 : Math.Max(VelmoraTable.Monster.Get(id)?.hp_count ?? 1, 1);
        _barOf = monster;
        monsterNameText.Text = monster.Fighter.Name;
        stateText.SetActive(monster.IsBoss);
        monsterFace.Show(monster, Screen.Portraits);
        multiLayerBar.SetBarLimit(layers);
        multiLayerBar.SetValue(from, isTween: false);
        SetActive(true);
        multiLayerBar.SetValue(monster.HpPercent, isTween: true);
        layersText.Text = layers > 1 ? $"x{MathF.Ceiling(monster.HpPercent * layers)}" : "";
        _barChange?.Kill();
        if (!monster.IsBoss || monster.IsDead)
            _barChange = Run(GiveBarBack());
    }

    IEnumerator GiveBarBack()
    {
        yield return Wait.Seconds(Moment);
        if (Boss is { } boss)
            SetMultiLayerHpBar(boss, boss.HpPercent);
        else
            SetActive(false);
    }
}
