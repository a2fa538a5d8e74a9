using Velmora.Protocol;

namespace Velmora.Game.Tests;

static class ChangedSkill
{
    /// <summary>A copy for one fight. The table's own row is everybody's.</summary>
    public static Entity_Skill.Param Changed(this Entity_Skill.Param skill, Action<Entity_Skill.Param> change)
    {
        var made = Json.Read<Entity_Skill.Param>(Json.Write(skill))!;
        change(made);
        return made;
    }
}
