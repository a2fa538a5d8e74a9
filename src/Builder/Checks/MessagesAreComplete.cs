using System.Globalization;
using System.Text.RegularExpressions;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Texts that the game asks for by number exist, and have no more places than the game fills.</summary>
public sealed partial class MessagesAreComplete : TableCheck
{
    const int PresentsTooEarly = 255;

    /// <summary>By the number of values that the game puts in: ids, and ranges of them.</summary>
    static readonly (int Values, string Ids)[] Needed =
    [
        (
            0,
            "119 121-126 130 136-153 156 157 163 164 166 170 185 186 188-190 202-212 239 254 255 260 261 285-292 316 319-322 328 331 332 340 342 347 390-403 "
            + "405 408 409 415-418 431-433 435-440 442-446 465-467 471"),
        (0, "1024 1036-1039 1041-1050 1086 1087 1089 1090 1092 1095 1107-1120 1122-1137 1140-1142 1164 1193 1196 1199 1201 1205-1212 1214-1216 1218 1221 1222"),
        (
            0,
            "5001-5027 5031 6000 6004 6006-6008 6015 6021 6201-6203 6302 6304-6313 6318-6320 7005 8039 10101-10105 10111-10115 10121-10125 10201-10205 "
            + "10211-10215 10221-10225"),
        (0, "10236-10245 10247-10259 11000 11002 11003 12000 13001 13002 13004 13100 13102 13103 13205 13209 13210 13300 13301 100000"),
        (0, "30005-30007 30012 30013 30021-30026 30041-30048 30052-30054 30062 30071-30078"),
        (0, "30101-30108 30111 30112 30114 30115 30117-30119 30121-30123 30131-30139 30141-30143"),
        (0, "30201 30211 30212 30216 30221 30222 30224 30235 30242 30244 30245 30251-30256 30261-30263 30271 30272"),
        (0, "30301 30302 30304 30307 30308 30311-30314 30316-30319 30321 30322 30324-30326 30331 30333-30335 30341-30344 30351-30359"),
        (1, "30001-30004 30014 30031-30034 30051 30061 30113 30124 30125 30144 30145"),
        (1, "30202 30203 30213-30215 30223 30225 30241 30243 30246 30273 30281 30303 30305 30306 30315 30332"),
        (2, "30011 30049 30063-30065 30116 30226 30231 30232 30234 30236 30257 30258 30282-30284 30323"),
        (3, "30237"),
        (4, "30233"),
        (
            1,
            "184 187 197 238 240-242 256 258 259 341 420 463 1008 1016 1029 1030 1033-1035 1080-1082 1084 1160 1161 1197 1198 6005 6011 6016 6315 6316 "
            + "10227-10234 13000 13003 13101 13104 13106 13206-13208"),
        (2, "404 434 470 1219 6009 6017 6317 6321 6322 7002 7003 11001 13203"),
        (3, "269 1085 10001"),
        (4, "13202 13204"),
    ];

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var rows = tables.Message.param.ToDictionary(row => row.id);
        foreach (var (values, ids) in Needed)
            foreach (var id in ids.Split(' ').SelectMany(Expand))
                if (!rows.TryGetValue(id, out var row) || row.message.Length == 0)
                    yield return At(tables.Message, $"text {id} is missing; the game asks for it by number.");
                else if (Places().Matches(row.message).Select(place => int.Parse(place.Groups[1].Value, CultureInfo.InvariantCulture))
                    .Any(place => place >= values))
                    yield return At(tables.Message, row, $"has a place that stays empty; the game gives {values} values, from {{0}} on.");

        // One of its two callers fills in the level, the other doesn't.
        var level = VelmoraTableUtility.GetGivePresentLevelLimit(tables.Parameter);
        if (rows.TryGetValue(PresentsTooEarly, out var refusal) && !refusal.message.Contains($"{level}"))
            yield return At(tables.Message, refusal, $"must name level {level}, GIVE_PRESENT_LEVEL_LIMIT, as a number.");
    }

    static IEnumerable<int> Expand(string range)
    {
        var ends = range.Split('-').Select(int.Parse).ToArray();
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    }

    [GeneratedRegex(@"\{(\d+)")]
    private static partial Regex Places();
}
