using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Takes a short coloured comment on a skill of a friend's knight. It is seen at once, and goes to the server with the battle's others.</summary>
public sealed class DanmakuInput : UICanvasBase
{
    public const string ASSET_NAME = "DanmakuInput";

    const int MostOfSkill = 10;

    /// <summary>Each has a toggle "Color_0" and so on.</summary>
    enum DanmakuColor
    {
        [ColorValue(1, 0.922f, 0.851f, 1)] White,
        [ColorValue(0.976f, 0.78f, 0.333f, 1)] Yellow,
        [ColorValue(0.996f, 0.533f, 0.227f, 1)] Orange,
        [ColorValue(0.937f, 0.208f, 0.212f, 1)] Red,
        [ColorValue(0.286f, 0.757f, 0.875f, 1)] Blue,
        [ColorValue(0.341f, 0.816f, 0.506f, 1)] Green,
        [ColorValue(0.784f, 0.467f, 0.902f, 1)] Purple,
    }

    public Label playerNameText = null!, skillNameText = null!;
    public InputField contentInput = null!;

    SkillComments _comments = null!;
    CharacterMain _target = null!;
    int targetSkillId, colorSetting;

    /// <summary>White for a number that there is no colour for.</summary>
    public static Color ColorOf(int color) => CommonFunc.GetColorValue(Enum.IsDefined((DanmakuColor)color) ? (DanmakuColor)color : DanmakuColor.White);

    public void Set(SkillComments comments, CharacterMain knight, int skillId)
    {
        (_comments, _target, targetSkillId) = (comments, knight, skillId);
        contentInput.Text = "";
        playerNameText.Text = knight.Fighter.Name;
        skillNameText.Text = $"({VelmoraTable.Skill.Get(skillId)?.name})";
    }

    public void OnColorToggle(Toggle targetToggle)
    {
        if (!targetToggle.IsOn)
            return;
        colorSetting = targetToggle.Name[^1] - '0';
        contentInput.Label!.Color = ColorOf(colorSetting);
    }

    /// <summary>The friend's record keeps the latest of each skill; the server gets all.</summary>
    public void OnClickConfirmBtn()
    {
        var (player, content) = (PlayerData.instance, contentInput.Text.Trim());
        if (content.Length == 0 || _target.Member is not { } member)
            return;
        Close();
        _comments.Written.Add(new() { friend_user_id = _target.Uid, skill_id = targetSkillId, content = content, color = colorSetting });
        if (!member.Comments.TryGetValue($"{targetSkillId}", out var known))
            member.Comments[$"{targetSkillId}"] = known = [];
        if (known.Count >= MostOfSkill)
            known.RemoveAt(0);
        known.Add(new() { friend_user_id = player.Uid, friend_user_name = player.Name, content = content, color = colorSetting });
    }

    public void OnClickCancelBtn() => Close();

    public override void GoBack() => Close();
}
