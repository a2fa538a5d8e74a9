using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A skill's caption: what its knight says, with what it does and what friends have written about it.</summary>
public sealed class BattleTalk : BattleScreen
{
    public const string ASSET_NAME = "BattleTalk";

    const float SkillMsgDuration = 2, SkillMsgDPer_In = 0.65f, SkillMsgDPer_Out = 0.1f, QuoteDelay = 0.2f;

    /// <summary>Where a quote rests, above its knight and a monster's words, and its ways there and away, from the middle of the screen.</summary>
    static readonly Vector2 Stay = new(0, 450);
    static readonly (Vector2 Start, Vector2 End)[] Ways =
        [(new(2150, 460), new(-2150, 300)), (new(-2150, 460), new(2150, 300)), (new(2150, 300), new(-2150, 460)), (new(0, 800), new(0, 800))];

    /// <summary>Three ways in which a knight says something.</summary>
    static readonly string[] Tones = ["say", "say2", "say3"];

    public Label skillMsgText = null!;
    public SkillLines lines = null!;

    FriendComments Comments => Get<FriendComments>()!;

    /// <summary>Where the quote goes.</summary>
    Vector2 _way;

    /// <summary>The skill begins. The caption stays until <see cref="CloseAllDanmuku"/>.</summary>
    public void SetSkillDetail(SkillUse use)
    {
        Open();
        battleMainRef.Screens.dmgUIRef?.hpBarObj.StepAside(true);
        ShowQuote(use);
        lines.ShowLines(use.Skill);
        Comments.ShowComments(use.Actor, use.Skill.id);
    }

    /// <summary>The skill is over.</summary>
    public void CloseAllDanmuku() => Comments.CloseAllDanmuku();

    /// <summary>The blow lands: whoever is hit counts now, and the quote is in the way.</summary>
    protected override void OnHappened(in BattleRecord record)
    {
        if (record.What is not (BattleEvent.Hit or BattleEvent.Healed or BattleEvent.Reached or BattleEvent.ObjectHit
            or BattleEvent.BuffGained or BattleEvent.TurnBegan))
            return;
        battleMainRef.Screens.dmgUIRef?.hpBarObj.StepAside(false);
        if (skillMsgText.Object.ActiveSelf)
            Leave();
    }

    /// <summary>The knight's own words for this skill, else the usual ones; some skills have none.</summary>
    void ShowQuote(SkillUse use)
    {
        var usual = VelmoraTable.PoseDialog.Get(use.Skill.posedialog_id) is { dialog_id: not 0 } pose ? VelmoraTable.Dialog.Get(pose.dialog_id) : null;
        var own = OwnLine(use);
        skillMsgText.Text = own.Length > 0 ? own : usual?.dialog_a ?? "";
        skillMsgText.SetActive(usual is not null);
        if (usual is null)
            return;
        if (use.Actor.Get<VelmoraAvatar>() is { } knight)
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, $"{Chance.Of(Tones)}_{knight.Voice}", pace: OwnHeight.Of(use.Actor.Fighter.Name));
        var (start, end) = Ways[ConvertTypeToIdx(usual.type)];
        var place = skillMsgText.Rect;
        Tween.Kill(place);
        (place.AnchoredPosition, _way) = (start, end);
        place.MoveTo(Stay, SkillMsgDuration * SkillMsgDPer_In).WithEase(Ease.OutExpo).WithDelay(QuoteDelay).OnComplete(Leave);
    }

    void Leave()
    {
        var place = skillMsgText.Rect;
        Tween.Kill(place);
        place.MoveTo(_way, SkillMsgDuration * SkillMsgDPer_Out).WithEase(Ease.Linear).OnComplete(() => skillMsgText.SetActive(false));
    }

    string OwnLine(SkillUse use)
    {
        var own = use.Actor.Lines;
        return IndexOf(use) switch
        {
            1 => own?.Skill_1, 2 => own?.Skill_2, 3 => own?.Skill_3, 4 => own?.Skill_4, 5 => own?.Skill_5, 6 => own?.Skill_6, 7 => own?.Skill_7,
            _ => null,
        } ?? "";
    }

    static int IndexOf(SkillUse use)
    {
        for (var i = 0; i < use.Actor.Fighter.Skills.Count; i++)
            if (use.Actor.Fighter.Skills[i]?.id == use.Skill.id)
                return i;
        return -1;
    }

    /// <summary>Which way a quote takes, by the column "type" of the Dialog table.</summary>
    static int ConvertTypeToIdx(int type) => type switch { 0 => 3, 2 => 1, 4 => 2, _ => 0 };
}
