using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The sign of a skill.</summary>
public sealed class SkillIcon : LoadSprite
{
    public const string AB_NAME = "icon_skill/pack";

    public void Set(int skillId)
    {
        if (skillId < 1)
            Log.Error("<b>[SkillIcon]</b>  skillId <= 0。");
        else if (VelmoraTable.Skill.Get(skillId) is { } row)
            LoadResource(AB_NAME, row.icon);
    }

    /// <summary>Shows or hides it at once.</summary>
    public void Set(bool active) => Image.Color = Image.Color.WithAlpha(active ? 1 : 0);

    /// <summary>None hides it.</summary>
    public void Set(Sprite? sprite)
    {
        Image.Sprite = sprite;
        Image.IsEnabled = sprite is not null;
    }
}
