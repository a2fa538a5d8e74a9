using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Monsters that many knights fight for days, each in battles of their own. Of each quest one hangs at a time, and at most one begins a day.</summary>
public sealed class Raids : ITimed
{
    const int Lasts = 3 * Seconds.Day, Helpers = 4, HelpersShare = 70;

    /// <summary>What helpers say while the monster stands, day by day, and when it has fallen or outlasted them. Lines of <see cref="CastKnight"/>.</summary>
    static readonly string[] DuringIt = ["kill", "block", "dodge", "dying"];
    const string Won = "win", Lost = "dead";

    public int Day;

    /// <summary>Quests whose raid has begun today.</summary>
    public List<int> Offered = [];
    public List<Raid> Running = [];

    public sealed class Raid
    {
        public int Id, Quest, Begun;

        /// <summary>The player's part; -1 before the first try.</summary>
        public int Damage = -1, Tries;

        /// <summary>The player is there now, or was cut off. A try ends once, and counts then.</summary>
        public bool IsFought;

        /// <summary>Since when, in Unix seconds.</summary>
        public int TryBegan;
        public List<BaseMember> Party = [];

        /// <summary>Items that it has brought, once it was paid. It hangs until the player has heard of them.</summary>
        public Dictionary<int, int>? Paid;
    }

    void ITimed.SetRight(Call call) => Running.ForEach(raid => call.SetRight(ref raid.Begun));

    /// <summary>One for each quest that the player has reached. What it took part in stays until it is settled.</summary>
    internal static Raids Today(Call call)
    {
        var raids = call.Own<Raids>();
        if (!call.IsToday(raids.Day))
            (raids.Day, raids.Offered) = (call.Day, []);
        raids.Running.RemoveAll(raid => raid is { Damage: < 0, IsFought: false } && call.Now >= raid.Begun + Lasts);

        foreach (var (place, quest) in call.Tables.Quest.param.Where(quest => quest.type == QuestType.Team).Index())
            if (call.Own<Progress>().Has(quest.quest_id) && !raids.Offered.Contains(quest.id) && !raids.Running.Exists(raid => raid.Quest == quest.id))
            {
                raids.Offered.Add(quest.id);
                raids.Running.Add(new Raid { Id = call.Day * 10 + place, Quest = quest.id, Begun = call.Now });
            }
        return raids;
    }

    internal static List<TeamQuestData> Describe(Call call) => Today(call).Running.ConvertAll(raid => Describe(call, raid));

    internal static TeamQuestData Describe(Call call, Raid raid)
    {
        var state = StateOf(call, raid);
        var (helpers, yesterday) = (HelpersOf(call, raid, call.Now), HelpersOf(call, raid, call.Now - Seconds.Day));
        var members = helpers.Select((helper, place) => new TeamMember
        {
            member_id = helper.Knight.id, member_name = helper.Knight.name, member_job = (int)helper.Knight.job,
            damage = helper.Damage, since_yesterday = helper.Damage - yesterday[place].Damage,
            words = helper.Knight.lines.GetValueOrDefault(state switch { State.Won => Won, State.Lost => Lost,
                _ => DuringIt[(call.Day + place) % DuringIt.Length] }, ""),
            member_team = [new BaseMember { user_id = helper.Knight.id, user_name = helper.Knight.name, job = (int)helper.Knight.job }],
        }).ToList();
        if (raid.Damage >= 0)
            members.Add(new TeamMember { member_id = call.Account.UserId, member_name = call.Own<Knight>().Name, member_job = (int)call.Own<Knight>().Job,
                damage = raid.Damage, member_team = raid.Party });

        return new TeamQuestData
        {
            team_id = raid.Id, quest_id = raid.Quest, user_id = helpers[0].Knight.id, count = raid.Tries,
            member_list = Json.Write(members.OrderByDescending(member => member.damage)),
            status = (int)state, deadline = raid.Begun + Lasts, totalHp = Hp(call, raid),
        };
    }

    internal enum State { Running = 0, Won = 1, Lost = 2 }

    internal static State StateOf(Call call, Raid raid) =>
        Damage(call, raid) >= Hp(call, raid) ? State.Won : call.Now >= raid.Begun + Lasts ? State.Lost : State.Running;

    internal static int Damage(Call call, Raid raid) => HelpersOf(call, raid, call.Now).Sum(helper => helper.Damage) + Math.Max(raid.Damage, 0);

    /// <summary>Of all who stand on the first stage.</summary>
    internal static int Hp(Call call, Raid raid) => call.Tables.Quest.Get(raid.Quest) is not { } quest ? 0
        : Stages.Occupied(call.Tables, quest).Where(one => Stages.StageOf(one.Place) == 0 && !Stages.IsThing(one.Place))
        .Sum(one => one.Monster.hp) + Stages.Bosses(call.Tables, quest).Take(1).Sum(boss => boss.hp);

    /// <summary>The helpers alone come close, but they need the player. Nobody strikes what has fallen.</summary>
    static List<(CastKnight Knight, int Damage)> HelpersOf(Call call, Raid raid, int now)
    {
        var (hp, time) = (Hp(call, raid), (long)Math.Clamp(now - raid.Begun, 0, Lasts));
        var all = (int)Math.Min(hp * time / Lasts * HelpersShare / 100, Math.Max(hp - raid.Damage, 0));
        var parts = Enumerable.Range(0, Helpers).Select(place => (int)((long)all * (Helpers - place) / (Helpers * (Helpers + 1) / 2))).ToArray();
        parts[0] += all - parts.Sum();
        return [.. parts.Select((part, place) => (Cast.All[(raid.Id * 7 + place * 17) % Cast.All.Count], part))];
    }
}
