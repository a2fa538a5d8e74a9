using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What others wrote about a knight's skills, oldest first. By the skills' lines, for a skill has another id at every level.</summary>
public sealed class Comments : Dictionary<int, List<BulletData>>
{
    const int MostOfSkill = 10;

    /// <summary>The newest push out the oldest.</summary>
    internal void Add(Tables tables, int skillId, BulletData comment)
    {
        var line = LineOf(tables, skillId);
        if (!TryGetValue(line, out var about))
            this[line] = about = [];
        about.Add(comment);
        if (about.Count > MostOfSkill)
            about.RemoveAt(0);
    }

    /// <summary>By the ids that the skills have now.</summary>
    internal Dictionary<int, List<BulletData>> Describe(Tables tables, Dictionary<string, SkillData> skills) =>
        skills.Values.Select(skill => (skill.id, about: this.GetValueOrDefault(LineOf(tables, skill.id)))).Where(skill => skill.about != null)
            .ToDictionary(skill => skill.id, skill => skill.about!);

    /// <summary>Whether somebody has that skill, at whatever level by now.</summary>
    internal static bool AreAbout(Tables tables, Dictionary<string, SkillData> skills, int skillId) =>
        LineOf(tables, skillId) is > 0 and var line && skills.Values.Any(skill => LineOf(tables, skill.id) == line);

    static int LineOf(Tables tables, int skillId) => tables.Skill.Get(skillId)?.group_id ?? 0;
}

/// <summary>Takes what the player wrote in battle.</summary>
sealed class SendComments : Handler<USendBullet>
{
    const int MostAtOnce = 50, Longest = 30, LastColor = 6;

    protected override Reply Handle(USendBullet request, Call call)
    {
        foreach (var comment in Parse<List<BulletMsg>>(request.BulletList).Take(MostAtOnce))
            if (Person.Find(call, comment.friend_user_id) is { } person && Comments.AreAbout(call.Tables, person.Skills, comment.skill_id))
            {
                var text = WordFilter.Mask(call.Tables.ForbiddenWord, comment.content);
                if (text.Length > 0)
                    person.Comments.Add(call.Tables, comment.skill_id, new BulletData
                    {
                        friend_user_id = call.Account.UserId, friend_user_name = call.Own<Knight>().Name, time = call.Now,
                        content = text.Length > Longest ? text[..Longest] : text, color = Math.Clamp(comment.color, 0, LastColor),
                    });
            }
        return Reply.Done;
    }
}
