using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A knight of the cast as it is at the player's level: it keeps up with the player.</summary>
sealed class Sheet(Tables tables, CastKnight knight, int playerLevel)
{
    /// <summary>Stones that a knight has planted and the level of its skills, by its own level.</summary>
    static readonly (int Level, int Stones, int Skill)[] Usual = [(1, 0, 1), (10, 8, 2), (20, 36, 3), (30, 84, 5), (40, 155, 6), (50, 300, 8), (60, 600, 9)];

    static readonly string[] Situations = ["open", "idle", "recruit", "heal", "dying", "kill", "dead", "block", "dodge", "win"];

    readonly Entity_Job.Param _job = tables.Job.Get((int)knight.job) ?? new();

    public int Level { get; } = Math.Clamp(playerLevel + knight.ahead, 1, Math.Max(tables.Character.param.Count - 1, 1));

    /// <summary>Fills in all that belongs to the knight itself.</summary>
    public T Fill<T>(T record) where T : KnightRecord
    {
        var (stones, skillLevel) = (At(usual => usual.Stones), At(usual => usual.Skill));
        var skills = Training.Skills(tables, _job, Level, (int)skillLevel);
        (record.name, record.job, record.level) = (knight.name, knight.job, Level);
        record.appearance = Json.Write(knight.Look());
        record.attributes = Json.Write(Attributes((int)stones));
        record.knowledge = Json.Write(Training.Knowledge(_job, Level / 12));
        record.skill = Json.Write(skills);
        record.battle = Json.Write(Training.Battle(skills));
        record.dialog = Json.Write(new PoseDialogData { PoseHave = [_job.posedialog_id], Dialogs = Training.Speech(tables, skills, _job.posedialog_id, Line) });
        record.fashion = Json.Write(Suit());
        record.display = Json.Write(new DisplayData { equipment_head = 1, fashion_head = 1, fashion_all = 1 });
        record.equipment = Json.Write(Gear());
        return record;
    }

    float At(Func<(int Level, int Stones, int Skill), int> value)
    {
        var above = Math.Max(Array.FindIndex(Usual, usual => usual.Level >= Level), 1);
        var (from, to) = (Usual[above - 1], Usual[above]);
        return value(from) + (value(to) - value(from)) * (Level - from.Level) / (float)(to.Level - from.Level);
    }

    /// <summary>Two fifths go into what the class fights with, about a third into staying on its feet.</summary>
    AttributesStats Attributes(int stones)
    {
        float main = stones * 40 / 100 / 100f, vit = stones * 35 / 100 / 100f, men = stones * 15 / 100 / 100f, rest = stones * 5 / 100 / 100f;
        var stats = new AttributesStats { Vit = vit, Men = men, Spd = rest, Dex = rest };
        if (_job.atk >= _job.matk)
            stats.Str = main;
        else
            stats.Int = main;
        return stats;
    }

    string Line(int poseDialogId) => knight.lines.GetValueOrDefault(Situations[poseDialogId == 0 ? 0 : poseDialogId - 115], "");

    List<int> Suit() => knight.suit > 0 && tables.Fashion.param.Find(row => row.id / 10 == knight.suit && row.gender is 0 || row.id / 10 == knight.suit && row.gender == (knight.male ? 1 : 2)) is { } suit ? [suit.id] : [];

    /// <summary>In each place the best piece of the kind that the class begins with, in the knight's own quality.</summary>
    DetailEquipmentData Gear()
    {
        return new DetailEquipmentData
        {
            equipment_1 = Piece(_job.equipment_1), equipment_2 = Piece(_job.equipment_2), equipment_3 = Piece(_job.equipment_3), equipment_4 = Piece(_job.equipment_4),
            equipment_5 = Piece(_job.equipment_5), equipment_6 = Piece(_job.equipment_6), equipment_8 = Piece(_job.equipment_8),
        };

        DetailItemData? Piece(int begun)
        {
            if (tables.Item.dicParam?.GetValueOrDefault(begun) is not { } first)
                return null;
            var best = tables.Item.param
                .Where(item => item.type == first.type && item.job == first.job && item.level <= Level && item.color <= knight.quality)
                .MaxBy(item => (item.level, item.color)) ?? first;
            return new DetailItemData { item_id = best.id, level = VelmoraTableUtility.IsWeapon(best) ? Math.Clamp(Level - best.level, 0, 10) : 0, buff_id = [best.buff_id] };
        }
    }
}
