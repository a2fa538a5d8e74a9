using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The other knights: always the same people, wherever the player meets them.</summary>
public static class Cast
{
    public static IReadOnlyList<CastKnight> All { get; } = Authored.Read<List<CastKnight>>("knights");

    /// <summary>
    /// For each class a few ways to talk: what somebody says when a fight begins, after a hit that ended somebody else's, and after its own end.
    /// </summary>
    static readonly List<List<Dictionary<string, string>>> Boasts = Authored.Read<List<List<Dictionary<string, string>>>>("boasts");

    /// <summary>Those who are met in the arena and on the boards, from the strongest down. They come when somebody asks for them by name.</summary>
    public static IReadOnlyList<CastKnight> Crowd { get; } = [.. Authored.Read<List<string>>("crowd").Select(Newcomer)];

    const int StrongestAhead = 15, EqualPlaces = 8, Classes = 10;

    /// <summary>Nobody is written out: they differ by where they stand.</summary>
    static CastKnight Newcomer(string name, int place)
    {
        var (job, ahead, ways) = (place % Classes, StrongestAhead - place / EqualPlaces, Boasts[place % Classes]);
        return new()
        {
            id = $"c{place + 1:000}", name = name, job = (EJob)(job + 1), ahead = ahead, male = place * 7 % 13 < 6,
            quality = Math.Clamp((ahead + 10) / 6, 0, 4), speed = place * 7 % 11,
            skin = 1 + place * 5 % 3, hair = 1 + place * 7 % 20, hairColor = 1 + place * 3 % 10, brow = 1 + place * 5 % 16, eye = 1 + place * 11 % 24,
            eyeColor = 1 + place * 3 % 7, mouth = 1 + place * 13 % 20,
            lines = ways[place / Classes % ways.Count],
        };
    }

    static readonly Dictionary<string, CastKnight> ById = All.Concat(Crowd).ToDictionary(static knight => knight.id);

    public static CastKnight? Find(string id) => ById.GetValueOrDefault(id);

    public static CastKnight? Named(string name) => All.Concat(Crowd).FirstOrDefault(knight => knight.name == name);

    /// <summary>Who joins a new knight: one to stand in front and one to heal, unless the player does that.</summary>
    public static IEnumerable<CastKnight> FirstFriends(EJob job)
    {
        EJob[] wanted = job is EJob.warrior or EJob.paladin ? [EJob.priest, EJob.ranger] : [EJob.warrior, job == EJob.priest ? EJob.ranger : EJob.priest];
        return wanted.Select(wish => All.First(knight => knight.job == wish));
    }
}
