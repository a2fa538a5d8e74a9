using Velmora.Builder.Bundles;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>
/// The whole story as players of all classes live through it, by real requests and real fights, without pictures and on a clock that runs fast.
/// "again" are fights that were won before, "stopped" are the most hours of play that anybody needed from the first defeat in a quest to its
/// victory, "new" is in how many evenings of 100 a quest was won for the first time. At the end it tells how much of what an evening brought was used.
/// </summary>
static class CampaignBench
{
    const int UsualLastLevel = 50, LastLevel = 60, MostLost = 20;

    /// <summary>Who goes on to the last level. It takes as long as three times the way there.</summary>
    static readonly EJob[] Veterans = [EJob.warrior, EJob.mage, EJob.priest];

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
        foreach (var level in (int[])[10, 20, 30, 40, UsualLastLevel, LastLevel])
            if (curious.Result.Where(road => road.Levels.ContainsKey(level)).Select(road => road.Levels[level]).ToList() is { Count: > 0 } hours)
                Console.WriteLine($"campaign.level{level}_h: {hours.Average():0.0}");
        PrintPrizes(curious.Result.SelectMany(static road => road.Prizes.PastEvenings));
        return 0;
    }

    /// <summary>By level: what an evening brings, and how many per cent of that were used, evening by evening as they came.</summary>
    static void PrintPrizes(IEnumerable<Evening> evenings)
    {
        Console.WriteLine("\nlevel  prizes  used within a week: all, and of each evening");
        foreach (var level in evenings.Where(static evening => evening.Won > 0).GroupBy(static evening => evening.Level).OrderBy(static level => level.Key))
        {
            var days = level.GroupBy(static evening => evening.Day).OrderBy(static day => day.Key);
            Console.WriteLine($"{level.Key,5}{level.Average(static evening => evening.Won),8:0}{Used(level),6:0} %:  "
                + string.Join(' ', days.Select(day => $"{Used(day):0}")));
        }

        static double Used(IEnumerable<Evening> some) => 100.0 * some.Sum(static evening => evening.Used) / some.Sum(static evening => evening.Won);
    }

    static async Task<Traveller> Travel(Tables tables, string bundles, EJob job, bool onlyStory)
    {
        using var traveller = new Traveller(tables, bundles, job) { OnlyStory = onlyStory };
        await traveller.Travel(onlyStory ? 0 : Veterans.Contains(job) ? LastLevel : UsualLastLevel);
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
