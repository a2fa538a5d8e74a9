using Velmora.Builder.Bundles;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>
/// The whole story as players of all classes live through it, by real requests and real fights, without pictures and on a clock that runs fast.
/// "again" are fights that were won before, "stopped" are the most hours of play that anybody needed from the first defeat in a quest to its
/// victory, "new" is in how many evenings of 100 a quest was won for the first time.
/// </summary>
static class CampaignBench
{
    const int LastLevel = 50, MostLost = 20;

    public static int Run()
    {
        using var folder = new TemporaryFolder();
        TablePack.Make(Path.Combine(Repository.Root, "content"), folder.Path);
        var tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));
        var players = Enum.GetValues<EJob>().Where(static job => job is >= EJob.warrior and <= EJob.shaman).ToList();
        Task<Traveller[]> Send(bool onlyStory) => Task.WhenAll(players.Select(job => Task.Run(() => Travel(tables, folder.Path, job, onlyStory))));
        var (curious, hurried) = (Send(onlyStory: false), Send(onlyStory: true));
        Console.WriteLine("Players who do nothing beside the story:");
        Print(hurried.GetAwaiter().GetResult());
        Console.WriteLine("\nPlayers who do what the day offers:");
        Print(curious.GetAwaiter().GetResult());
        foreach (var (job, road) in players.Zip(curious.Result))
            Console.WriteLine($"campaign.{job}: {road.Finished.LastOrDefault()?.Hours:0.0}   hours for {road.Finished.Count} chapters");
        foreach (var level in (int[])[10, 20, 30, 40, LastLevel])
            Console.WriteLine($"campaign.level{level}_h: {curious.Result.Average(road => road.Levels.GetValueOrDefault(level, double.NaN)):0.0}");
        return 0;
    }

    static async Task<Traveller> Travel(Tables tables, string bundles, EJob job, bool onlyStory)
    {
        using var traveller = new Traveller(tables, bundles, job) { OnlyStory = onlyStory };
        await traveller.Travel(onlyStory ? 0 : LastLevel);
        foreach (var (refusal, times) in traveller.Refusals)
            Console.Error.WriteLine($"{job}: {refusal}, {times} times");
        return traveller;
    }

    /// <summary>The mean of all players who came that far.</summary>
    static void Print(Traveller[] roads)
    {
        Console.WriteLine("chapter  hours  day  level  won  fights  again   gold  stopped  new  left unused | missing");
        foreach (var pages in roads.SelectMany(static road => road.Finished).GroupBy(static page => page.Name).Select(static pages => pages.ToList()))
        {
            double Mean(Func<Chapter, double> value) => pages.Average(value);
            string Most(Func<Chapter, Dictionary<string, int>> of, int least) => string.Join(", ", pages.SelectMany(page => of(page).Keys).Distinct()
                .Select(what => (what, Mean: Mean(page => of(page).GetValueOrDefault(what)))).Where(one => one.Mean >= least)
                .OrderByDescending(static one => one.Mean)
                .Select(static one => $"{one.what} {one.Mean:0}"));
            Console.WriteLine(
                $"{pages[0].Name,7}{Mean(static page => page.Hours),7:0.0}{Mean(static page => page.Days),5:0.0}{Mean(static page => page.Level),7:0.0}"
                + $"{100 * Mean(static page => page.Won) / Mean(static page => page.Fights),5:0}{Mean(static page => page.Fights),8:0}"
                + $"{Mean(static page => page.Again),7:0}{Mean(static page => page.Gold),7:0}"
                + $"{pages.Max(static page => page.Stopped),9:0.0}"
                + $"{100.0 * pages.Sum(static page => page.WithNews) / Math.Max(pages.Sum(static page => page.Evenings), 1),5:0}"
                + $"  {Most(static page => page.Unused, least: 10)} | {Most(static page => page.Missing, least: 5)}");
        }
        var lost = roads.SelectMany(static road => road.Defeats).GroupBy(static one => one.Key, static one => one.Value)
            .OrderByDescending(static one => one.Sum()).Take(MostLost);
        Console.WriteLine($"lost most: {string.Join(", ", lost.Select(one => $"{one.Key} {one.Sum() / (float)roads.Length:0.0} times"))}");
    }
}
