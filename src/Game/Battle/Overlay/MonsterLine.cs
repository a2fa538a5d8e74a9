/*
 * Slides a box with a speaker's name, picture and words in and out again. OnHappened finds the
 * occasion: a boss's chosen skill leads through the tables to a line, while a change of HP is held
 * against the monster's thresholds. Both ways end in Speak, which fills the one box and starts its
 * routine anew.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// What a monster says when its HP falls past one of its thresholds, and what a boss says to what it does. Knights in the arena have words of their own.
/// </summary>
public sealed class MonsterLine : BattlePanel
{
    const int Arena = 7;                                          // in Quest.type
    const string Characters = "icon_character/pack";
    const float Stays = 3, SlideTime = 0.7f, Near = 40, Away = -760;

    public Label monsterDialogName = null!, monsterDialogContent = null!;
    public LoadSprite monsterIcon = null!;

    Routine? _line;

    public override void OnHappened(in BattleRecord record)
    {
        // An object that is hit counts as falling from full HP to none, which passes any threshold
        // from 0 up to just below 1.
        if (record.What == BattleEvent.ActionChosen)
            SayOfSkill(record);
        else if (record.What == BattleEvent.ObjectHit)
            SetMonsterDialog(record.Who!.monsterId, 1, 0);
        else if (record.What is BattleEvent.Hit or BattleEvent.Healed or BattleEvent.BuffActed && Fight.Quest.type != Arena
            && Shown.UnitOf(record.Who) is { ObjType: ObjectType.Enemy, HP: > 0 } monster)
            SetMonsterDialog(monster.Fighter.monsterId, monster.oldHpPercent, monster.HpPercent);
    }

    /// <summary>Only bosses: others have a caption for it.</summary>
    void SayOfSkill(in BattleRecord chosen)
    {
        // An id of 0 or a missing row anywhere along this chain means that nothing is said.
        if (chosen is { Who.IsBoss: true, By: null }
            && VelmoraTable.Skill.Get(chosen.Id) is { posedialog_id: > 0 and var pose }
            && VelmoraTable.PoseDialog.Get(pose) is { dialog_id: > 0 and var line }
            && VelmoraTable.Monster.Get(chosen.Who!.monsterId) is { } boss && VelmoraTable.Dialog.Get(line) is { } row)
            Speak(boss, row);
    }

    /// <summary>The lowest threshold counts.</summary>
    void SetMonsterDialog(int monsterId, float oldHpPercent, float newHpPercent)
    {
        if (VelmoraTable.Monster.Get(monsterId) is not { } monster)
            return;
        // With a threshold of 0.5, going from 0.6 to 0.5 counts, but from 0.5 to 0.4 no longer
        // does.
        bool Falls(float threshold) => newHpPercent <= threshold && oldHpPercent > threshold;
        // Asked from the third down, so with 0.6 for the second and 0.3 for the third, a blow from
        // 0.8 to 0.2 brings only the third line.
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
        // Otherwise the earlier routine would slide the box away in the middle of the new words.
        _line?.Kill();
        _line = Run(ShowLine());
    }

    IEnumerator ShowLine()
    {
        var box = Get<UIRect>()!;
        box.SlideTo(Near, SlideTime).WithEase(Ease.OutQuint);
        // The wait starts together with the slide, so its time is added for the box to stand still
        // for the full three seconds.
        yield return Wait.Seconds(SlideTime + Stays);
        box.SlideTo(Away, SlideTime).WithEase(Ease.OutQuint);
    }
}
