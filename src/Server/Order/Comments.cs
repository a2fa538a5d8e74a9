using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What was written about a knight's skills in battle. The newest push out the oldest.</summary>
sealed class SendComments : Handler<USendBullet>
{
    const int MostAtOnce = 50, Longest = 30, MostOfSkill = 10, LastColor = 6;

    protected override Reply Handle(USendBullet request, Call call)
    {
        foreach (var comment in Parse<List<BulletMsg>>(request.BulletList).Take(MostAtOnce))
            if (Person.Find(call, comment.friend_user_id) is { } person && person.Skills.Values.Any(skill => skill.id == comment.skill_id))
            {
                var text = WordFilter.Mask(call.Tables.ForbiddenWord, comment.content);
                if (text.Length > 0)
                    Add(person.Comments, comment.skill_id, call.Account.UserId, call.Own<Knight>().Name, text.Length > Longest ? text[..Longest] : text, Math.Clamp(comment.color, 0, LastColor), call.Now);
            }
        return Reply.Done;
    }

    internal static void Add(Dictionary<string, List<BulletData>> comments, int skillId, string authorId, string author, string text, int color, int now)
    {
        var key = skillId.ToString(System.Globalization.CultureInfo.InvariantCulture);
        if (!comments.TryGetValue(key, out var about))
            comments[key] = about = [];
        about.Add(new BulletData { friend_user_id = authorId, friend_user_name = author, content = text, color = color, time = now });
        if (about.Count > MostOfSkill)
            about.RemoveAt(0);
    }
}
