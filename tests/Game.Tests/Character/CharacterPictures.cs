using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The tabs of the character screen, and what celebrates a knight that grows.</summary>
static class CharacterPictures
{
    [Picture(NeedsWholeGame = true)] static void Character_values(Stage stage) => OpenCharacter(stage, "數值");
    [Picture(NeedsWholeGame = true)] static void Character_lines(Stage stage) => OpenCharacter(stage, "台詞");
    [Picture(NeedsWholeGame = true)] static void Character_knowledge(Stage stage) => OpenCharacter(stage, "知識");
    [Picture(NeedsWholeGame = true)] static void Character_attributes(Stage stage) => OpenCharacter(stage, "屬性");
    [Picture(NeedsWholeGame = true)] static void Character_skills(Stage stage) => OpenCharacter(stage, "技能");

    [Picture(NeedsWholeGame = true)]
    static void Character_skill_price(Stage stage)
    {
        OpenCharacter(stage, "技能");
        stage.Player.Tap("升級");
        stage.Player.Wait(0.3f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Character_career(Stage stage)
    {
        stage.SignIn();                                             // the server writes the career down
        OpenCharacter(stage, "生涯");
        Live(PlayerData.instance);
        World.First<UICareer>()!.Set();
    }

    /// <summary>Gives somebody who has played for months the names and numbers of that time.</summary>
    static void Live(PlayerData player)
    {
        static IEnumerable<Entity_Quest.Param> Quests(int type) => VelmoraTable.Quest.param.Where(quest => quest.type == type && quest.id != 0);
        (player.LoyaltyPoint, player.OasisPoint, player.TreePoint, player.LionPoint, player.KingPoint, player.UluluPoint) = (1_280, 640, 455, 12_300, 72, 8);
        var record = player.RecordData;
        record.QuestList = [.. Quests(0).Concat(Quests(1)).Select(static quest => quest.id)];
        record.MainStory.score = Quests(2).Take(58).ToDictionary(static quest => quest.id, static _ => 1f);
        record.IslandAnchor = Quests(3).ElementAt(16).id;
        record.Challenge = Quests(5).GroupBy(static quest => quest.group).ToDictionary(static tower => tower.Key,
            static tower => new ChallengeData { quest = tower.MaxBy(static quest => quest.name.Length)!.id });
        (record.WinCount, record.HighestScore, record.HighestOrder) = (214, 1_846, 37);
        record.AttLeaderboard = new() { Str = 12, Vit = 48, Dex = 100 };
        record.CoinsCollection = new() { money = 12_356_900, diamond = 3_060, diamondFree = 28_480, ululu = 6_240 };
        record.WeaposCollection = new() { color_3 = 164, color_4 = 71, color_5 = 18, legend = 2 };
    }

    [Picture(NeedsWholeGame = true)]
    static void Character_new_star(Stage stage)
    {
        OpenCharacter(stage, "屬性");
        Scheduler.Run(UIAttributeStarUpgrade.StartShow(star: 8));
        stage.Player.Wait(1.7f);
    }

    /// <summary>A warrior who has learnt, planted and said a few things.</summary>
    internal static void Grow(PlayerData player)
    {
        player.Stats = new(new AttributesStats { Str = 0.82f, Int = 0.08f, Vit = 0.44f, Men = 0.17f, Spd = 0.31f, Dex = 0.54f });
        player.Stats.UpdateStats(player.Level, player.Knight.Job);
        player.Stats.SetByEquipment(player.EquipmentData);
        var job = VelmoraTable.Job.Get((int)player.Knight.Job)!;
        int[] first = [job.skill_id_01, job.skill_id_02, job.skill_id_03, job.skill_id_04, job.skill_id_05, job.skill_id_06, job.skill_id_07, job.skill_id_08],
            levels = [9, 8, 7, 7, 5, 4, 2, 0];
        player.Skills = [.. first.Zip(levels, static (id, level) => new SkillData { id = id + Math.Max(level - 1, 0), level = level })];
        player.Money = 356_900;
        player.ListItemData.Add(new ItemData { uid = "book", item_id = 21001, amount = 24 });
        for (var i = 0; i < 6; i++)
            player.ListItemData.Add(new ItemData { uid = $"bean{i}", item_id = 18001 + i, amount = i == 3 ? 1 : 12 - i });
        player.PoseDialog = new PoseDialogData
        {
            Dialogs = new()
            {
                Open = new() { Id = 1 }, Chat = [new() { Id = 116, Content = "今天誰煮湯？" }, new() { Id = 117 }],
                Battle = [.. Enumerable.Range(118, 7).Select(static id => new PoseDialogData.Dialog { Id = id })],
            },
        };
        player.Knowledges = [.. Enumerable.Range(1, 12).Select(static id => new KnowledgeData { Id = id, Level = Math.Max(0, 7 - id) })];
        player.ListItemData.Add(new ItemData { uid = "mark", item_id = 20003, amount = 40 });
        player.RecordData.QuestList.AddRange([ProgressLock.QuestOf(ProgressLockType.Attribute), ProgressLock.QuestOf(ProgressLockType.Knowledge)]);
    }

    static void OpenCharacter(Stage stage, string tab)
    {
        CastlePictures.Castle(stage);
        stage.Player.Tap("Character");
        stage.Player.Wait(1.5f);
        stage.Player.Tap(tab);
        stage.Player.Wait(1.5f);
    }
}
