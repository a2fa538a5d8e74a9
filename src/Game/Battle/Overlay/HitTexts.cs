/*
 * Turns battle records into words and numbers that fly above the fighters they are about.
 * OnHappened sorts each record by its event: words are added at once, numbers by a routine that
 * spaces them out, and both go into one FlyingTexts, which Step moves on. ActionChosen has to come
 * before the hits of its skill, because it stores the attribute and whether there are several
 * targets, and later records take icon, size and place from these.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What a blow, a cure or a buff does to somebody, in numbers and words above its head.</summary>
public sealed class HitTexts : BattlePanel
{
    /// <summary>Seconds from one number of a blow to the next, and from one buff to the next.</summary>
    public const float BetweenNumbers = .1f;
    const float BetweenBuffs = 1;

    /// <summary>Seconds until the camera has come to whoever is next.</summary>
    const float CameraComes = .4f;

    /// <summary>Numbers for which there is room round one head in their full size.</summary>
    const int Few = 3;

    const string BuffIcons = "icon_buff/pack";

    /// <summary>Message ids.</summary>
    const int CantMove = 30101, Petrified = 30102, Asleep = 30103, Taunts = 30104, Drains = 30105, HasNoEffect = 30106, Reflects = 30107,
        CantBeHurt = 30108, Dodges = 141;

    /// <summary>
    /// Each flag is tested by itself, so a turn skipped for two of these reasons gets two words.
    /// </summary>
    static readonly (BattleFlags, int)[] WhySkipped = [(BattleFlags.Dazed, CantMove), (BattleFlags.Petrified, Petrified), (BattleFlags.Asleep, Asleep)];

    public FlyingText textRef = null!;

    FlyingTexts _texts = null!;
    /// <summary>
    /// Kept so that ActionChosen can stop the recall while it still has buffs to show.
    /// </summary>
    Routine? _recalling;

    /// <summary>What kind of blow the skill that is shown deals; 0 is none.</summary>
    int _attribute;

    /// <summary>That skill is meant for several at once.</summary>
    bool _isForMany;

    protected override void Created()
    {
        _texts = new(textRef, Object);
        // The burst comes through a callback; numbers added before it has run are shown with none.
        Screen.GetOrAdd<ParticleLoader>().Get(81121, template => _texts.Burst = template);
    }

    protected override void Step()
    {
        if (!_texts.IsEmpty)
            _texts.Step(Shown.Everybody.Where(static unit => unit is { IsActive: true, Object.Layer: Layers.Character }));
    }

    public override void OnHappened(in BattleRecord record)
    {
        if (Shown.UnitOf(record.Who) is not { } unit)
            return;
        switch (record.What)
        {
            case BattleEvent.TurnBegan when !record.Is(BattleFlags.Skips):
                _isForMany = false;
                _recalling = Run(RecallBuffs(unit));
                break;
            case BattleEvent.TurnSkipped:
                foreach (var (reason, word) in WhySkipped)
                    if (record.Is(reason))
                        Say(unit, word, isGood: false);
                break;
            case BattleEvent.ActionChosen:
                // The routine is stopped before its words are taken away, or it could add the next
                // buff after the clearing. Numbers stay, as EndWords releases only words.
                _recalling?.Kill();
                _texts.EndWords(unit);
                _attribute = VelmoraTable.Skill.Get(record.Id)?.attribute ?? 0;
                _isForMany = Shown.TargetsOf(record).Length > 1;
                if (record.Is(BattleFlags.Taunted) && Shown.TargetsOf(record) is [var taunter, ..] && Shown.UnitOf(taunter) is { } target)
                    Say(target, Taunts, isGood: true);
                break;
            case BattleEvent.Hit:
                ShowHit(unit, record);
                break;
            case BattleEvent.Drained:
                Say(unit, Drains, isGood: true);
                goto case BattleEvent.Healed;
            case BattleEvent.Healed:
                Run(ShowNumbers(unit, record, isHeal: true));
                break;
            case BattleEvent.BuffGained or BattleEvent.BuffLengthened:
                // A lambda can't capture an in parameter, so the id is copied first.
                var id = record.Id;
                ShowBuff(unit, unit.BuffList.Find(buff => buff.id == id && !buff.isPermanent));
                break;
            case BattleEvent.BuffRefused:
                Say(unit, HasNoEffect, isGood: true);
                break;
            case BattleEvent.BuffActed when record.Amounts.Count > 0:
                // The sign of the sum only chooses between cure and harm, since ShowNumbers drops
                // it: a sum of -120 from one amount shows 120 as harm.
                Run(ShowNumbers(unit, record, record.Amounts.Sum > 0));
                break;
        }
    }

    void ShowHit(CharacterMain unit, in BattleRecord record)
    {
        if (record.Is(BattleFlags.Reflected) && Shown.UnitOf(record.By) is { } reflector)
            Say(reflector, Reflects, isGood: true);
        if (record.Is(BattleFlags.Harmless))
            Say(unit, CantBeHurt, isGood: true);
        if (record.Is(BattleFlags.SuddenDeath))
            Say(unit, Petrified, isGood: false);
        // A dodge puts its word in place of the numbers; the words above may come along with
        // either.
        if (record.Is(BattleFlags.Dodged))
            Say(unit, Dodges, isGood: true);
        else
            Run(ShowNumbers(unit, record, isHeal: false));
    }

    /// <summary>One after another, each in its own place.</summary>
    IEnumerator ShowNumbers(CharacterMain unit, BattleRecord record, bool isHeal)
    {
        for (var i = 0; i < record.Amounts.Count; i++)
        {
            if (i > 0)
                yield return Wait.Seconds(BetweenNumbers);
            // Checked after the wait, during which the unit may have been destroyed.
            if (unit.IsDestroyed)
                yield break;
            // Sudden death shows what the record holds as Before, not the amount. The cast cuts
            // fractions off: 12.7 shows as 12.
            var amount = record.Is(BattleFlags.SuddenDeath) ? record.Before : MathF.Abs(record.Amounts[i]);
            // Small from four numbers on, or when the skill has several targets. What a buff does
            // goes by its own count alone, whatever skill was chosen last. The index i picks the
            // place round the head.
            var number = _texts.AddNumber(unit, (int)amount, isHeal, record.Is(BattleFlags.Critical), i,
                record.Amounts.Count > Few || _isForMany && record.What != BattleEvent.BuffActed);
            // Texts come back from a pool, so each branch sets the icon, even if to null. A
            // reflected hit doesn't get the sign of the skill.
            if (record.What == BattleEvent.BuffActed && VelmoraTable.Buff.Get(record.Id) is { } buff)
                number.SetIcon(BuffIcons, buff.tex_id);
            else if (record.What == BattleEvent.Hit && _attribute > 0 && !record.Is(BattleFlags.Reflected))
                number.SetIcon(SkillSigns.Pack, CommonFunc.GetStringValue((SkillAttributeType)_attribute)!);
            else
                number.SetIcon(null);
        }
    }

    void Say(CharacterMain unit, int word, bool isGood) => _texts.AddWord(unit, Messages.Text(word), isGood, _isForMany).SetIcon(null);

    void ShowBuff(CharacterMain unit, ShownBuff shown)
    {
        if (VelmoraTable.Buff.Get(shown.id) is not { } row)
            return;
        var (name, icon) = shown.isTrans ? (row.trans_name, row.trans_tex_id) : (row.name, row.tex_id);
        _texts.AddWord(unit, name, shown.type == BuffType.Positive, _isForMany).SetIcon(BuffIcons, icon);
    }

    /// <summary>When somebody's turn comes, one sees once more what is on it, until it acts.</summary>
    IEnumerator RecallBuffs(CharacterMain unit)
    {
        yield return Wait.Seconds(CameraComes);
        // FindAll makes a list of its own, so buffs may come and go during the waits. Three buffs
        // appear about 0.4, 1.4 and 2.4 seconds after the turn began.
        foreach (var buff in unit.BuffList.FindAll(static buff => buff is { isPermanent: false, remain: > 0 }))
        {
            ShowBuff(unit, buff);
            yield return Wait.Seconds(BetweenBuffs);
        }
    }
}
