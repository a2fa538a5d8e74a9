using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The battle that the player is in, with what there is to win. Starting another one gives it up.</summary>
public sealed class OpenBattle
{
    /// <summary>0 for none.</summary>
    public int Quest;

    /// <summary>Unix seconds.</summary>
    public int Began;

    /// <summary>Item ids by place.</summary>
    public Dictionary<int, int> Spoils = [];

    /// <summary>The same for quests that were begun and have not cost a play yet: beginning them again finds nothing better.</summary>
    public Dictionary<int, Dictionary<int, int>> Unpaid = [];

    /// <summary>The play is on today's account.</summary>
    public bool IsCounted;

    internal void Begin(Call call, Entity_Quest.Param quest)
    {
        if (!Unpaid.TryGetValue(quest.id, out var spoils))
            Unpaid[quest.id] = spoils = Server.Spoils.Lay(call, quest);
        (Quest, Began, Spoils, IsCounted) = (quest.id, call.Now, spoils, false);
    }

    /// <summary>Puts the play on today's account, if it is one that counts.</summary>
    internal void Count(Call call, Entity_Quest.Param quest)
    {
        IsCounted = Plays.Count(call, quest);
        if (IsCounted)
            Unpaid.Remove(quest.id);
    }
}
