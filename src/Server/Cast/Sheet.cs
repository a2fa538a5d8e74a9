using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A knight of the cast as it is at the player's level: it keeps up with the player.</summary>
public sealed class Sheet(Tables tables, CastKnight knight, int playerLevel)
{
    /// <summary>Stones that a knight has planted and the level of its skills, by its own level.</summary>
    static readonly (int Level, int Stones, int Skill)[] Usual = [(1, 0, 1), (10, 8, 2), (20, 36, 3), (30, 84, 5), (40, 155, 6), (50, 300, 8), (60, 600, 9)];

    /// <summary>Levels by which gear usually lags.</summary>
    const int GearBehind = 3;

    static readonly string[] Situations = ["open", "idle", "recruit", "heal", "dying", "kill", "dead", "block", "dodge", "win"];

    readonly Entity_Job.Param _job = tables.Job.Get((int)knight.job) ?? new();

    public int Level { get; } = Math.Clamp(playerLevel + knight.ahead, 1, Math.Max(tables.Character.param.Count - 1, 1));

    /// <summary>How much it prefers speed to skill, 0 to 10.</summary>
    public int Speed { get; init; } = knight.speed;

    public Dictionary<string, SkillData> Skills => Training.Skills(tables, _job, Level, (int)At(usual => usual.Skill));

    public Dictionary<string, float> Attributes => Plant((int)At(usual => usual.Stones));

    public Gear Gear => new(tables, knight, _job, Math.Max(Level - GearBehind, 1));

    /// <summary>Fills in all that belongs to the knight itself.</summary>
    public T Fill<T>(T record) where T : KnightRecord
    {
        var skills = Skills;
        (record.name, record.job, record.level) = (knight.name, knight.job, Level);
        record.appearance = Json.Write(knight.Look());
        record.attributes = Json.Write(Attributes);
        record.knowledge = Json.Write(Training.Knowledge(_job, Level / 12));
        record.skill = Json.Write(skills);
        record.battle = Json.Write(Training.Battle(skills));
        record.dialog = Json.Write(new PoseDialogData { PoseHave = [_job.posedialog_id], Dialogs = Training.Speech(tables, skills, _job.posedialog_id, Line) });
        record.fashion = Json.Write(Suit());
        record.display = Json.Write(new DisplayData { equipment_head = 1, fashion_head = 1, fashion_all = 1 });
        record.equipment = Json.Write(Gear.Pieces);
        return record;
    }

    float At(Func<(int Level, int Stones, int Skill), int> value)
    {
        var above = Math.Max(Array.FindIndex(Usual, usual => usual.Level >= Level), 1);
        var (from, to) = (Usual[above - 1], Usual[above]);
        return value(from) + (value(to) - value(from)) * (Level - from.Level) / (float)(to.Level - from.Level);
    }

    /// <summary>Two fifths go into what the class fights with, about a third into staying on its feet, a tenth into speed and skill.</summary>
    Dictionary<string, float> Plant(int stones)
    {
        var isStrong = _job.atk >= _job.matk;
        int[] shares = [isStrong ? 40 : 0, isStrong ? 0 : 40, 35, 15, Speed, 10 - Speed];
        return Knight.Attributes.Zip(shares).ToDictionary(share => share.First, share => stones * share.Second / 100 / 100f);
    }

    string Line(int poseDialogId) => knight.lines.GetValueOrDefault(Situations[poseDialogId == 0 ? 0 : poseDialogId - 115], "");

    List<int> Suit() =>
        tables.Fashion.param.Find(row => row.id / 10 == knight.suit && (row.gender == 0 || row.gender == 1 == knight.male)) is { } suit ? [suit.id] : [];
}
