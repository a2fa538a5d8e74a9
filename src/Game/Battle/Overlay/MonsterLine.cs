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
        if (record.What == BattleEvent.ActionChosen)
        {
            if (!SaysOfSkill(record) && !record.Is(BattleFlags.Common) && _line is { IsDone: false })
                Leave();                                              // the skill's own words come there
        }
        else if (record is { What: BattleEvent.Hit, Who.ObjType: ObjectType.Knight })
        {
            if (_line is { IsDone: false })
                Leave();                                              // one looks at the party now, and its numbers come there
        }
        else if (record.What == BattleEvent.ObjectHit)
            SetMonsterDialog(record.Who!.monsterId, 1, 0);
        else if (record.What is BattleEvent.Hit or BattleEvent.Healed or BattleEvent.BuffActed && Fight.Quest.type != Arena
            && Shown.UnitOf(record.Who) is { ObjType: ObjectType.Enemy, HP: > 0 } monster)
            SetMonsterDialog(monster.Fighter.monsterId, monster.oldHpPercent, monster.HpPercent);
    }

    /// <summary>Only bosses: others have a caption for it.</summary>
    bool SaysOfSkill(in BattleRecord chosen)
    {
        if (chosen is not { Who.IsBoss: true, By: null }
            || VelmoraTable.Skill.Get(chosen.Id) is not { posedialog_id: > 0 and var pose }
            || VelmoraTable.PoseDialog.Get(pose) is not { dialog_id: > 0 and var line }
            || VelmoraTable.Monster.Get(chosen.Who!.monsterId) is not { } boss || VelmoraTable.Dialog.Get(line) is not { } row)
            return false;
        Speak(boss, row);
        return true;
    }

    /// <summary>The lowest threshold counts.</summary>
    void SetMonsterDialog(int monsterId, float oldHpPercent, float newHpPercent)
    {
        if (VelmoraTable.Monster.Get(monsterId) is not { } monster)
            return;
        bool Falls(float threshold) => newHpPercent <= threshold && oldHpPercent > threshold;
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
        var box = Get<UIRect>()!;
        box.SlideTo(Near, SlideTime).WithEase(Ease.OutQuint);
        yield return Wait.Seconds(SlideTime + Stays);
        Leave();
    }

    void Leave()
    {
        _line?.Kill();
        Get<UIRect>()!.SlideTo(Away, SlideTime).WithEase(Ease.OutQuint);
    }
}
