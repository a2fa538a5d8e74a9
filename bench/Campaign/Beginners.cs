/*
 * Sends one traveller per class through the story up to LastQuest and notes the party that each
 * took to a quest first. Play then groups these parties by quest, and Fight lets every one of them
 * fight that quest again, Fights times with different seeds. The counts become shares of 100, and
 * FirstFights judges them.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Velmora.Rules;
using Velmora.Rules.Tests;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>The first three chapters, fought on automatic by the knights whom players of all classes really bring there.</summary>
static class Beginners
{
    const int LastQuest = 2038, Fights = 20;

    /// <summary>Of 100 fights: how many are won, in how many somebody falls, and in how many somebody falls without having acted.</summary>
    public sealed record FirstFights(int Quest, float Won, float WithFallen, float WithHelpless)
    {
        const int MostFallen = 10;

        public bool IsFair => WithFallen <= MostFallen && WithHelpless == 0;

        public override string ToString() => $"beginners.{Quest}: {Won:0} won, somebody falls in {WithFallen:0.0}, before having acted in {WithHelpless:0.0}"
            + (IsFair ? "" : $"   <- outside {MostFallen} and 0");
    }

    /// <summary>
    /// Blocks until all travellers are back, since they read the bundles in the folder that is
    /// deleted on return. The fights run in parallel, but AsOrdered keeps the results in the order
    /// of the quest ids.
    /// </summary>
    public static List<FirstFights> Play(Tables tables)
    {
        using var folder = new TemporaryFolder();
        TablePack.Make(Path.Combine(Repository.Root, "content"), folder.Path);
        var travellers = Task.WhenAll(ArenaFights.Classes.Select(job => Task.Run(() => Travel(tables, folder.Path, job)))).GetAwaiter().GetResult();
        return [.. travellers.SelectMany(static brought => brought).GroupBy(static quest => quest.Key, static quest => quest.Value)
            .OrderBy(static quest => quest.Key).AsParallel().AsOrdered().Select(parties => Fight(tables, tables.Quest.Get(parties.Key)!, [.. parties]))];
    }

    static async Task<Dictionary<int, List<KnightSheet>>> Travel(Tables tables, string bundles, EJob job)
    {
        using var traveller = new Traveller(tables, bundles, job) { OnlyStory = true, LastQuest = LastQuest };
        await traveller.Travel(0);
        return traveller.Brought;
    }

    /// <summary>
    /// The parties come from different travellers, so a quest that fewer of them reached is judged
    /// by fewer fights.
    /// </summary>
    static FirstFights Fight(Tables tables, Entity_Quest.Param quest, List<List<KnightSheet>> parties)
    {
        var fights = new QuestFights(new(tables));
        var (player, fighters) = (new Player(fights.Rules), new Fighters(fights.Rules, Console.Error.WriteLine));
        var (won, fallen, helpless) = (0, 0, 0);
        foreach (var party in parties)
            for (var seed = 0; seed < Fights; seed++)
            {
                var (acted, fell) = (new HashSet<Fighter>(), false);
                // Made anew for every seed, because a fight leaves its marks on the fighters:
                // IsDead is read from them below.
                var knights = party.ConvertAll(knight => fighters.Knight(knight));
                // Seeds of different quests stay apart as long as Fights is below 1000: quest 2038
                // uses 2038000 to 2038019. Parties of one quest share the same seeds.
                var battle = player.Play(fights.Make(fights.Mode(quest), knights, quest.id * 1000L + seed), withThought: false, records =>
                {
                    // The order of the records decides: a knight that chose an action before it
                    // went down is not helpless. Enemies get into the set too, but do no harm
                    // there, for only knights are looked up.
                    foreach (ref readonly var record in records.All)
                        if (record is { What: BattleEvent.ActionChosen, Who: { } actor })
                            acted.Add(actor);
                        else if (record is { What: BattleEvent.Down, Who: { ObjType: ObjectType.Knight } victim })
                            fell |= !acted.Contains(victim);
                });
                won += battle.State == BattleState.Won ? 1 : 0;
                // Looks at who is dead when the fight is over, while helpless goes by what
                // happened on the way.
                fallen += knights.Exists(static knight => knight.IsDead) ? 1 : 0;
                helpless += fell ? 1 : 0;
            }
        // With 10 parties there are 200 fights, so each weighs 0.5, and 30 victories give 15.
        var share = 100f / (parties.Count * Fights);
        return new(quest.id, won * share, fallen * share, helpless * share);
    }
}
