/*
 * Turns battle records into a shared HP bar and a sliding line of speech. ShowMonsters picks the
 * monster whose bar is shown through SetMultiLayerHpBar; GiveBarBack later returns the bar to a
 * boss or hides it. SetMonsterDialog compares the HP shares before and after a blow to choose a
 * line, which Speak fills in and ShowLine slides in and out. Bar and speech each keep their
 * running routine, so that a newer one can replace it.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What a monster has left, and what it says about that.
public sealed partial class DamageUI
{
    const int Arena = 7;                                          // in Quest.type
    const float BarStays = 1.3f;
    const string Characters = "icon_character/pack";
    const float LineStays = 3, SlideTime = 0.7f, LineShown = 40, LineAway = -760;

    public SceneObject hpBarObj = null!;
    public UIMultiLayerBar multiLayerBar = null!;
    public Label monsterNameText = null!, layersText = null!;
    public FighterFace monsterFace = null!;

    public UIRect monsterDialogObj = null!;
    public Label monsterDialogName = null!, monsterDialogContent = null!;
    public LoadSprite monsterIcon = null!;


    /// <summary>Whose HP the bar shows.</summary>
    CharacterMain? _barOf;
    /// <summary>
    /// Kept so that a pending hand-back or slide-out can be stopped before it disturbs its
    /// successor.
    /// </summary>
    Routine? _barChange, _line;

    /// <summary>Of all whom one action hits, the bar shows the one who has least left.</summary>
    bool _isBarTaken;

    void ShowMonsters(in BattleRecord record)
    {
        switch (record.What)
        {
            case BattleEvent.OrderChanged when _barOf is null && Boss is { } boss:
                SetMultiLayerHpBar(boss, from: 0);                // its lives run in, layer by layer
                break;
            case BattleEvent.ActionChosen:
                _isBarTaken = false;
                break;
            case BattleEvent.ObjectHit:
                // An object counts as falling from full to nothing, which crosses each threshold
                // from 0 up to, but not including, 1.
                SetMonsterDialog(record.Who!.monsterId, 1, 0);
                break;
            case BattleEvent.Hit or BattleEvent.Healed or BattleEvent.BuffActed when Shown.UnitOf(record.Who) is { ObjType: ObjectType.Enemy } monster:
                // The first one hit takes the bar, whatever it has left. If an action leaves three
                // monsters at 0.6, 0.3 and 0.5, the bar goes to the first, then the second, and
                // stays there.
                if (!_isBarTaken || monster.HpPercent < _barOf?.HpPercent)
                    SetMultiLayerHpBar(monster, monster.oldHpPercent);
                _isBarTaken = true;
                if (monster.HP > 0 && battleMainRef.Quest.type != Arena)
                    SetMonsterDialog(monster.Fighter.monsterId, monster.oldHpPercent, monster.HpPercent);
                break;
            case BattleEvent.BattleWon or BattleEvent.BattleLost or BattleEvent.StageWon:
                hpBarObj.SetActive(false);
                break;
        }
    }

    CharacterMain? Boss => Shown.characList.Find(static unit => unit is { IsBoss: true, ObjType: ObjectType.Enemy });

    /// <summary>The bar runs from one share to what the monster has now. A boss keeps it, others have it for a moment.</summary>
    void SetMultiLayerHpBar(CharacterMain monster, float from)
    {
        var id = monster.Fighter.monsterId;                       // opponents in the arena have none
        // A missing row or a count below 1 still gives one layer.
        var layers = id == 0 ? 1 : Math.Max(VelmoraTable.Monster.Get(id)?.hp_count ?? 1, 1);
        _barOf = monster;
        monsterNameText.Text = monster.Fighter.Name;
        monsterFace.Show(monster, Portraits);
        multiLayerBar.SetBarLimit(layers);
        // The start is set without a tween, so that the run below begins at the old share and not
        // at what the bar showed for somebody else.
        multiLayerBar.SetValue(from, isTween: false);
        hpBarObj.SetActive(true);
        multiLayerBar.SetValue(monster.HpPercent, isTween: true);
        // Counts a layer that is partly used up: 4 layers at 0.6 are 2.4, shown as x3.
        layersText.Text = layers > 1 ? $"x{MathF.Ceiling(monster.HpPercent * layers)}" : "";
        // An earlier monster's timer would otherwise take the bar away from this one too soon.
        _barChange?.Kill();
        if (!monster.IsBoss || monster.IsDead)
            _barChange = Run(GiveBarBack());
    }

    IEnumerator GiveBarBack()
    {
        yield return Wait.Seconds(BarStays);
        if (Boss is { } boss)
            SetMultiLayerHpBar(boss, boss.HpPercent);
        else
            hpBarObj.SetActive(false);
    }

    /// <summary>A monster says something when its HP falls past one of its thresholds; the lowest one counts.</summary>
    void SetMonsterDialog(int monsterId, float oldHpPercent, float newHpPercent)
    {
        if (VelmoraTable.Monster.Get(monsterId) is not { } monster)
            return;
        bool Falls(float threshold) => newHpPercent <= threshold && oldHpPercent > threshold;
        // The order of these tests decides, not a comparison of thresholds: with 03 at 0.3 and 02
        // at 0.6, a fall from 0.7 to 0.2 crosses both and speaks 03. Without a dialogue id for 03,
        // 02 gets its turn.
        var line = monster.ai_dialog_id_03 != 0 && Falls(monster.ai_hp_03) ? monster.ai_dialog_id_03
            : monster.ai_dialog_id_02 != 0 && Falls(monster.ai_hp_02) ? monster.ai_dialog_id_02
            : newHpPercent <= monster.ai_hp_01 ? monster.ai_dialog_id_01 : 0;
        if (line != 0 && VelmoraTable.Dialog.Get(line) is { } row)
            Speak(monster, row);
    }

    void Speak(Entity_Monster.Param monster, Entity_Dialog.Param line)
    {
        (monsterDialogName.Text, monsterDialogContent.Text) = (monster.name, line.dialog_a);
        monsterIcon.LoadResource(Characters, line.pic_id.Length > 0 ? line.pic_id : monster.tex_id);
        _line?.Kill();
        _line = Run(ShowLine());
    }

    IEnumerator ShowLine()
    {
        monsterDialogObj.SlideTo(LineShown, SlideTime).WithEase(Ease.OutQuint);
        // The wait includes the slide in, so the line stands still for the full 3 of these 3.7
        // seconds.
        yield return Wait.Seconds(SlideTime + LineStays);
        monsterDialogObj.SlideTo(LineAway, SlideTime).WithEase(Ease.OutQuint);
    }
}
