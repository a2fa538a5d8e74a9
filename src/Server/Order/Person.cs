using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A knight whom the player may dress and lead: its own, or a member of the order.</summary>
sealed class Person
{
    public required string UserId { get; init; }
    public required EGender Gender { get; init; }
    public required EJob Job { get; init; }
    public required EquipmentData Equipment { get; init; }
    public required Dictionary<string, SkillData> Skills { get; init; }
    public required BattleData Battle { get; init; }
    public required Comments Comments { get; init; }

    /// <summary>Null for the player's own knight.</summary>
    public Member? Member { get; init; }

    /// <summary>Refuses the request when the player has nothing to say to that knight.</summary>
    public static Person Get(Call call, string userId) => Find(call, userId) ?? throw new RefusedException(EReturnCode.NOT_FRIENDSHIP);

    public static Person? Find(Call call, string userId)
    {
        var own = call.Own<Knight>();
        if (userId == call.Account.UserId)
            return new Person { UserId = userId, Gender = own.Look.Gender, Job = own.Job, Equipment = own.Equipment, Skills = own.Skills, Battle = own.Battle,
                Comments = own.Comments };

        if (call.Own<Order>().Members.GetValueOrDefault(userId) is not { } member || Cast.Find(userId) is not { } knight)
            return null;
        var skills = new Sheet(call.Tables, knight, own.Level(call.Tables)).Skills;
        return new Person
        {
            UserId = userId, Gender = knight.Gender, Job = knight.job, Equipment = member.Equipment, Comments = member.Comments, Member = member,
            Skills = skills, Battle = member.Battle ?? Training.Battle(skills),
        };
    }

    /// <summary>The slots of what it takes into battles, from one of them on.</summary>
    public IEnumerable<int> SkillsInTurn(int first)
    {
        var slots = Battle.ToIndexList().FindAll(static slot => slot > 0);
        return slots.Select((_, place) => slots[(first + place) % slots.Count]);
    }

    /// <summary>Whether the places hold skills that the knight has learnt, none twice.</summary>
    public bool CanFightWith(BattleData battle)
    {
        var chosen = battle.ToIndexList().Skip(1).Where(slot => slot != -1).ToList();
        return chosen.Distinct().Count() == chosen.Count && chosen.TrueForAll(slot => slot is > 0 and < 8 && Skills.InSlot(slot).level > 0);
    }
}
