using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What a skill does, in up to three lines that pop up and drift away.</summary>
public sealed partial class SkillLines : BattlePanel
{
    const float slideDelay = 1, slideTime01 = 0.5f, slideTime02 = 0.1f, slideTime03 = 1.2f;
    const float Large = 10, Drift = 40;

    public Label slidePart = null!;

    readonly List<Label> _lines = [];

    /// <summary>Those of the skill before that still drift away would be read as this one's.</summary>
    public void ShowLines(Entity_Skill.Param skill)
    {
        _lines.ForEach(static line => line.Alive()?.Object.Destroy());
        _lines.Clear();
        // Advisers and broken things strike with the values of the one whose turn it is.
        var stats = Shown.characList[0].buffedStat;
        (string Text, float After)[] lines = [(skill.dialog_01, skill.dialogtime_01), (skill.dialog_02, skill.dialogtime_02),
            (skill.dialog_03, skill.dialogtime_03)];
        foreach (var (text, after) in lines)
            if (text.Length > 0)
                Run(DelayShowText(WithValues(text, stats, skill), MathF.Max(slideDelay + after - slideTime01, 0)));
    }

    /// <summary>Puts values in the place of marks like "#2#".</summary>
    public static string WithValues(string text, Stats stats, Entity_Skill.Param skill) =>
        Mark().Replace(text, mark => GetTypeValue(mark.Value[1] - '0', stats, skill).ToString("N1", CultureInfo.InvariantCulture));

    [GeneratedRegex("#[0-9]#")]
    private static partial Regex Mark();

    static float GetTypeValue(int type, Stats stats, Entity_Skill.Param skill) => type switch
    {
        1 => stats.MaxHp,
        2 or 3 => stats.BaseValue(skill.dependent),
        4 => stats.WillPower,
        5 => stats.Dodge,
        6 => stats.Block,
        7 => stats.Insight,
        8 => stats.CriticalChance * 100,
        9 => (stats.CriticalDmgBuffDelta + stats.CriticalDmgEquipment) * 100,
        _ => 0,
    };

    IEnumerator DelayShowText(string msgText, float time)
    {
        yield return Wait.Seconds(time);
        var line = slidePart.Copy(Object, active: true);
        line.Text = msgText;
        line.Rect.Width = line.PreferredWidth;                  // numbers fly round the words only
        _lines.Add(line);
        line.Run(ShowText(line));
    }

    static IEnumerator ShowText(Label line)
    {
        var place = line.Object;
        place.LocalScale = new(Large, Large, 1);
        yield return place.ScaleTo(Vector3.One, slideTime01).WithEase(Ease.OutExpo);
        yield return Wait.Seconds(slideTime02);
        line.FadeTo(0, slideTime03).WithEase(Ease.OutCubic);
        yield return place.LocalMoveTo(place.LocalPosition + new Vector3(0, Drift, 0), slideTime03).WithEase(Ease.OutCubic);
        place.Destroy();
    }
}
