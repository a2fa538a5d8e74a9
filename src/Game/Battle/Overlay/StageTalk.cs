using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Words on the stage: what fighters say there, and the quest's own before and after it.</summary>
public sealed class StageTalk : BattlePanel
{
    /// <summary>Takes the taps of a dialogue, and of whoever has looked on for long enough.</summary>
    public Button touchBtn = null!;
    public SceneObject scenarioDialogBg = null!, scenarioDialogAnchor = null!, dialogSign = null!;
    public UIScenarioBubble scenarioBubble = null!, scenarioNarration = null!;

    /// <summary>Over somebody on the stage who speaks.</summary>
    public HeadSign speechSign = null!;
    public DialogBubble speechBubble = null!;

    public Banner FirstCut = null!;

    bool _isTouched;

    /// <summary>What somebody has said ends as the next one acts: the camera turns to others.</summary>
    public override void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.ActionChosen)
            FallSilent();
    }

    /// <summary>Somebody says something where it stands, also while the HUD is away.</summary>
    public void SayOnStage(CharacterMain who, string words)
    {
        if (words.Length == 0)
            return;
        speechSign.Show(who);
        speechBubble.Say(words, BattlePlayerStatus.LinesStay, this);
    }

    /// <summary>A line that has just been said ends with what was seen behind it.</summary>
    public void FallSilent() => speechSign.Show(null);

    /// <summary>
    /// The quest's dialogue at the beginning or end of a stage: a tap for each line. The battle begins with its banner, whether there were words or not.
    /// </summary>
    public IEnumerator SetDialog(bool isStart, int questId, int stageNum)
    {
        Screen.Open();
        var next = FirstLine(isStart, questId, stageNum);
        if (next != 0)
            Band(isShown: true);
        while (next != 0 && VelmoraTable.Dialog.Get(next) is { } line)      // the table logs one that is missing
        {
            next = line.next_a_id;
            yield return Tell(line);
        }
        SetTouchBtn(false);
        scenarioDialogAnchor.DestroyChildren();
        Band(isShown: false);
        if (isStart)
            yield return FirstCut.SetBattleStart();
    }

    static int FirstLine(bool isStart, int questId, int stageNum) => (VelmoraTable.Quest.Get(questId), stageNum, isStart) switch
    {
        ({ } quest, 0, true) => quest.dialog_id_battle_01_0,
        ({ } quest, 1, true) => quest.dialog_id_battle_02_0,
        ({ } quest, 2, true) => quest.dialog_id_battle_03_0,
        ({ } quest, 0, false) => quest.dialog_id_win_01_0,
        ({ } quest, 1, false) => quest.dialog_id_win_02_0,
        ({ } quest, 2, false) => quest.dialog_id_win_03_0,
        _ => 0,
    };

    /// <summary>Ends with the player's tap.</summary>
    IEnumerator Tell(Entity_Dialog.Param line)
    {
        scenarioDialogAnchor.DestroyChildren();
        (line.pic_id.Length > 0 ? scenarioBubble : scenarioNarration).Copy(scenarioDialogAnchor, active: true).Set(line);
        dialogSign.SetActive(line.next_a_id != 0);
        _isTouched = false;
        SetTouchBtn(true);
        yield return Wait.Until(() => _isTouched);
    }

    public void OnTouch() => _isTouched = true;

    /// <summary>Nobody speaks, and there is something to look at, until a tap when that is enough.</summary>
    public IEnumerator LookOn(float seconds)
    {
        var end = GameTime.SinceStart + seconds;
        _isTouched = false;
        SetTouchBtn(true);
        yield return Wait.Until(() => _isTouched || GameTime.SinceStart > end);
        SetTouchBtn(false);
    }

    /// <summary>Only while there is something to tap away it keeps touches from the HUD.</summary>
    void SetTouchBtn(bool active) => touchBtn.Interactable = touchBtn.TargetGraphic!.CatchesTouches = active;

    void Band(bool isShown)
    {
        const float openTime = 0.5f;
        Tween.Kill(scenarioDialogBg);
        scenarioDialogBg.SetActive(isShown);
        scenarioDialogBg.LocalScale = new(1, 0, 1);
        scenarioDialogBg.ScaleTo(Vector3.One, openTime);
    }
}
