using Velmora.Protocol;

namespace Velmora.Bench;

// From the first fight to the last page: what comes next, evening after evening.
sealed partial class Traveller
{
    const int FirstBattle = 99, Patience = 2, AheadAtMost = 1, LevelsOfPage = 10;
    const double Evening = 3;

    /// <summary>A player who hasn't come that far after so many evenings never will.</summary>
    const int LastEvening = 160;

    /// <summary>What is paid with, beside money. The others only open something.</summary>
    static readonly ItemCoinType[] Spendable = [ItemCoinType.diamondFree, ItemCoinType.dragon, ItemCoinType.arena, ItemCoinType.ululu];

    /// <summary>Plays nothing beside the story but what was won before, and that only to get past a fight.</summary>
    public bool OnlyStory { get; init; }

    /// <summary>With whose victory the journey ends; 0 for none.</summary>
    public int LastQuest { get; init; }

    /// <summary>Defeats in the next quest of the story since the knight last became stronger.</summary>
    int _defeats;

    /// <summary>Today a quest was won for the first time.</summary>
    bool _hasNews;

    /// <summary>Hours of play up to the first of them.</summary>
    double? _stoppedAt;

    DateTimeOffset _began;

    /// <summary>Hours of play.</summary>
    double Played { get; set; }

    Chapter Page { get; set; } = new();

    /// <summary>The chapters that were finished, and then every ten levels.</summary>
    public List<Chapter> Finished { get; } = [];

    /// <summary>How often each quest of the story was lost.</summary>
    public Dictionary<int, int> Defeats { get; } = [];

    /// <summary>Hours of play after which each level was reached.</summary>
    public Dictionary<int, double> Levels { get; } = [];

    /// <summary>Evening after evening: errands, then the story and what the day offers beside it, in turn.</summary>
    /// <param name="level">Whoever has come to the end of the story goes on until then.</param>
    public async Task Travel(int level)
    {
        await Begin();
        _began = _clock.GetUtcNow();
        Prizes.BeginEvening(0, Level);
        await Play(_tables.Quest.Get(FirstBattle)!, byHand: true);
        for (var evening = 1; evening <= LastEvening; evening++)
        {
            var until = Played + Evening;
            _beaten.Clear();
            _hasBeenInArena = false;
            if (evening > 1)
                Prizes.BeginEvening((int)(_clock.GetUtcNow() - _began).TotalDays, Level);
            await RunErrands();
            await Improve();
            for (var isStorysTurn = true; Played < until; isStorysTurn = !isStorysTurn)
            {
                if (LastQuest > 0 && Has(LastQuest))
                    return;
                var (quest, before) = (NextOfStory(), Level);
                if (quest == null && Level / LevelsOfPage > Finished[^1].Level / LevelsOfPage)
                    Close($"to {Level}");
                if (quest == null && Level >= level)
                    return;
                if (quest != null && isStorysTurn && _defeats < Patience)
                    await GoOn(quest);
                else if (Offer() is { } offer)
                    await offer();
                else if ((quest == null || _defeats >= Patience) && Again() is { } again)
                    await Try(again, byHand: false);
                else if (quest == null || _defeats >= Patience)
                    break;                                          // nothing is left for today
                if (Forging is { } seat && seat.deadline <= Now)
                    await Forge();
                if (Level > before || _defeats >= Patience || Items.Count > NearlyFullBag)
                    await Improve();
                if (Level > before)
                    _defeats = 0;
            }
            _defeats = 0;
            Page.Evenings++;
            Page.WithNews += _hasNews ? 1 : 0;
            _hasNews = false;
            Sleep();
        }
    }

    async Task GoOn(Entity_Quest.Param quest)
    {
        if (!await Play(quest, byHand: true))
        {
            _stoppedAt ??= Played;
            _defeats++;
            Defeats[quest.id] = Defeats.GetValueOrDefault(quest.id) + 1;
            return;
        }
        Page.Stopped = Math.Max(Page.Stopped, Played - (_stoppedAt ?? Played));
        (_stoppedAt, _defeats) = (null, 0);
        if (_tables.MainStory.param.Find(chapter => VelmoraTableUtility.GetQuestIds(chapter).Contains(quest.id)) is { } chapter
            && VelmoraTableUtility.GetQuestIds(chapter).All(Has))
            Close($"{chapter.id}");
    }

    /// <summary>Until seven in the evening.</summary>
    void Sleep()
    {
        var now = _clock.GetUtcNow();
        _clock.Pass(now.Date.AddDays(now.Hour < 6 ? 0 : 1).AddHours(19) - now.DateTime);
    }

    Entity_Quest.Param? NextOfStory() =>
        _tables.MainStory.param.SelectMany(VelmoraTableUtility.GetQuestIds).Where(quest => !Has(quest)).Select(_tables.Quest.Get).FirstOrDefault();

    void Close(string name)
    {
        var page = Page;
        (page.Name, page.Level, page.Gold, page.Hours, page.Days) = (name, Level, Coins(ItemCoinType.money), Played, (_clock.GetUtcNow() - _began).TotalDays);
        page.Unused = Spendable.Select(coin => ($"{coin}", Coins(coin)))
            .Concat(Items.Where(static item => item.info == null).GroupBy(KindOf)
                .Select(static kind => ($"{kind.Key}".ToLowerInvariant(), kind.Sum(static item => item.amount)))).ToDictionary();
        Finished.Add(page);
        Page = new();
    }
}
