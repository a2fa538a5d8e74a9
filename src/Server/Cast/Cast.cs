using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The other knights: always the same people, wherever the player meets them.</summary>
public static class Cast
{
    public static IReadOnlyList<CastKnight> All { get; } = Authored.Read<List<CastKnight>>("knights");

    static readonly Dictionary<string, CastKnight> ById = All.ToDictionary(knight => knight.id);

    public static CastKnight? Find(string id) => ById.GetValueOrDefault(id);

    public static CastKnight? Named(string name) => All.FirstOrDefault(knight => knight.name == name);

    /// <summary>Who joins a new knight: one to stand in front and one to heal, unless the player does that.</summary>
    public static IEnumerable<CastKnight> FirstFriends(EJob job)
    {
        EJob[] wanted = job is EJob.warrior or EJob.paladin ? [EJob.priest, EJob.ranger] : [EJob.warrior, job == EJob.priest ? EJob.ranger : EJob.priest];
        return wanted.Select(wish => All.First(knight => knight.job == wish));
    }
}
