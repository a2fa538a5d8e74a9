using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The other knights: always the same people, wherever the player meets them.</summary>
public static class Cast
{
    public static IReadOnlyList<CastKnight> All { get; } = Authored.Read<List<CastKnight>>("knights");

    /// <summary>Those who are only known by what they do: names on the boards, from the strongest down.</summary>
    public static IReadOnlyList<CastKnight> Crowd { get; } = [.. Authored.Read<List<string>>("crowd").Select((name, place) => new CastKnight
    {
        id = $"c{place + 1:000}", name = name, job = (EJob)(place % 10 + 1), ahead = StrongestAhead - place / EqualPlaces,
    })];

    const int StrongestAhead = 15, EqualPlaces = 8;

    static readonly Dictionary<string, CastKnight> ById = All.ToDictionary(knight => knight.id);

    public static CastKnight? Find(string id) => ById.GetValueOrDefault(id);

    public static bool HasName(string name) => Named(name) != null || Crowd.Any(knight => knight.name == name);

    public static CastKnight? Named(string name) => All.FirstOrDefault(knight => knight.name == name);

    /// <summary>Who joins a new knight: one to stand in front and one to heal, unless the player does that.</summary>
    public static IEnumerable<CastKnight> FirstFriends(EJob job)
    {
        EJob[] wanted = job is EJob.warrior or EJob.paladin ? [EJob.priest, EJob.ranger] : [EJob.warrior, job == EJob.priest ? EJob.ranger : EJob.priest];
        return wanted.Select(wish => All.First(knight => knight.job == wish));
    }
}
