using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The end of a chain of quests, however far the party came. Its pay in coins is zel.</summary>
public sealed class ResultOfChallenge : ResultOfBattle
{
    /// <param name="reply">The server's word; without content nothing was gained.</param>
    /// <param name="chain">All its quests.</param>
    /// <param name="index">The quest at which it ended; beyond the last when all were won.</param>
    /// <param name="fallen">Monsters that fell in that quest.</param>
    public ResultOfChallenge(DChallengeResult reply, IReadOnlyList<Entity_Quest.Param> chain, int index, int fallen)
    {
        if (reply.MainData is not null)
        {
            (DiffItems, HeroList, Exp) = (reply.DiffItems, reply.HeroList, reply.DiffExp);
            Coins = reply.DiffCoins?.GetValueOrDefault((int)ItemCoinType.zel) ?? 0;
        }
        var isThrough = index >= chain.Count;
        Kills = chain.Take(index).Sum(static quest => VelmoraTableUtility.GetSceneIds(quest).Sum(Monsters)) + (isThrough ? 0 : fallen);
        Cleared = isThrough ? chain.Count : index + (fallen == Monsters(chain[index].scene_id_01) ? 1 : 0);
        Coin = (ItemCoinType)(chain.ElementAtOrDefault(Math.Min(index, chain.Count - 1))?.reward_coin_type ?? 0);
    }

    public override IReadOnlyDictionary<string, int>? DiffItems { get; }
    public override IReadOnlyDictionary<int, HeroData>? HeroList { get; }
    public override bool IsGraded => true;

    /// <summary>Quests, and monsters in all of them.</summary>
    public int Cleared { get; }
    public int Kills { get; }
    public int Exp { get; }
    public int Coins { get; }

    /// <summary>What the coins are called.</summary>
    public ItemCoinType Coin { get; }

    /// <summary>Challenges have three places for them, and one for a boss.</summary>
    static int Monsters(int scene) => VelmoraTable.Scene.Get(scene) is { } row
        ? new[] { row.monster_id_01, row.monster_id_02, row.monster_id_03, row.monster_id_boss }.Count(static monster => monster != 0) : 0;
}
