using Velmora.Game;
using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

// From the first fight to the last page: what comes next, evening after evening.
sealed partial class Traveller
{
    const int FirstBattle = 99, MorePatience = 2, AheadAtMost = 1, ClimbsADay = 1;
    const double Evening = 3;

    /// <summary>A player who hasn't come that far after so many evenings never will.</summary>
    const int LastEvening = 60;

    /// <summary>Hours of play.</summary>
    double Played { get; set; }

    Chapter Page { get; set; } = new();

    public async Task<List<Chapter>> Travel()
    {
        await Begin();
        var (began, chapters) = (_clock.GetUtcNow(), new List<Chapter>());
        var (first, defeats) = (default(double?), 0);
        await Play(_tables.Quest.Get(FirstBattle)!, byHand: true);
        for (var evening = 1; evening <= LastEvening; evening++)
        {
            var until = Played + Evening;
            await RunErrands();
            await Improve();
            var others = OtherFights();
            while (Played < until)
            {
                if (NextOfStory() is not { } quest)
                    return chapters;
                if (defeats < MorePatience)
                {
                    if (await Play(quest, byHand: true))
                    {
                        Page.Stopped = Math.Max(Page.Stopped, Played - (first ?? Played));
                        (first, defeats) = (null, 0);
                        if (ChapterOf(quest) is { } chapter && VelmoraTableUtility.GetQuestIds(chapter).All(Has))
                            chapters.Add(Close(chapter.id, began));
                    }
                    else
                    {
                        first ??= Played;
                        defeats++;
                    }
                    continue;
                }

                var level = Level;
                if (others.Count == 0)
                    others = Again();
                await others.Dequeue()();
                await Improve();
                if (Level > level || others.Count % 3 == 0)
                    defeats = 0;
            }
            while (others.Count > 0 && Played < until + 1)
                await others.Dequeue()();
            Sleep();
        }
        return chapters;
    }

    /// <summary>Until seven in the evening.</summary>
    void Sleep()
    {
        var now = _clock.GetUtcNow();
        _clock.Pass(now.Date.AddDays(now.Hour < 6 ? 0 : 1).AddHours(19) - now.DateTime);
    }

    Entity_Quest.Param? NextOfStory() => _tables.MainStory.param.SelectMany(VelmoraTableUtility.GetQuestIds).Where(quest => !Has(quest)).Select(_tables.Quest.Get).FirstOrDefault();

    Entity_MainStory.Param? ChapterOf(Entity_Quest.Param quest) => _tables.MainStory.param.Find(chapter => VelmoraTableUtility.GetQuestIds(chapter).Contains(quest.id));

    /// <summary>What a day offers beside the story: whatever is new, a climb, the arena, and what brings books and beans.</summary>
    Queue<Func<Task>> OtherFights()
    {
        var fights = new Queue<Func<Task>>();
        foreach (var quest in _tables.Quest.param.Where(quest => quest.type is 0 or 1 or 3 && !Has(quest.id) && Has(quest.quest_id) && quest.lv <= Level + AheadAtMost))
            fights.Enqueue(() => Play(quest, byHand: true));
        foreach (var tower in _tables.Quest.param.Where(static quest => quest.type == QuestFights.Challenge).GroupBy(static quest => quest.group))
            if (Has(tower.First().quest_id) && tower.First().lv <= Level + AheadAtMost)
                for (var climb = 0; climb < ClimbsADay; climb++)
                    fights.Enqueue(() => Climb([.. tower]));
        if (IsOpen(ProgressLockType.PvpBtn))
            fights.Enqueue(() => FightInArena(_tables.Quest.param.Find(static quest => quest.type == QuestFights.Arena)!));
        foreach (var kind in (int[])[3, 1])
            foreach (var quest in _tables.Quest.param.Where(quest => quest.type == kind && Has(quest.id) && Left(quest) > 0).OrderByDescending(Brings).ThenByDescending(static quest => quest.lv).Take(3))
                fights.Enqueue(() => Play(quest, byHand: false));
        return fights;
    }

    /// <summary>The chance that what lies there is a book for the player's class.</summary>
    float Brings(Entity_Quest.Param quest) => _tables.Drop.Get(quest.reward_drop_id) is { } drop && VelmoraTableUtility.ItemList(drop) is { } finds ? finds.Count(item => item == OwnBook) / (float)finds.Count : 0;

    /// <summary>The last quests of the story, as often as the day allows.</summary>
    Queue<Func<Task>> Again() => new(_tables.Quest.param.Where(quest => quest is { type: 2, scene_id_01: > 0 } && quest.id != FirstBattle && Has(quest.id) && Left(quest) > 0)
        .OrderByDescending(static quest => quest.lv).Take(6).Select(quest => (Func<Task>)(() => Play(quest, byHand: false))));

    int Left(Entity_Quest.Param quest) => Math.Max(quest.count, 1) - ((quest.type == 3 ? Plays.Island : Plays.Main)?.GetValueOrDefault(quest.id) ?? 0);

    Chapter Close(int chapter, DateTimeOffset began)
    {
        var page = Page;
        (page.Id, page.Level, page.Gold, page.Hours, page.Days) = (chapter, Level, Coins(ItemCoinType.money), Played, (_clock.GetUtcNow() - began).TotalDays);
        page.Unused = Knight.Coins!.Where(static coin => coin.Key != nameof(ItemCoinType.money)).Select(static coin => (coin.Key, coin.Value))
            .Concat(Items.Where(static item => item.info == null).GroupBy(item => VelmoraTableUtility.GetItemType(_tables.Item.Get(item.item_id)!))
                .Select(static kind => ($"{kind.Key}".ToLowerInvariant(), kind.Sum(static item => item.amount)))).ToDictionary();
        Page = new();
        return page;
    }
}
