using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A real battle without figures or a stage: for screens that watch one. Everybody acts as soon as its turn comes, and the player's knights wait for a choice.</summary>
sealed class SampleFight : QuestBattle
{
    /// <summary>The player with some friends of different classes, all with four skills.</summary>
    /// <param name="quest">Row of the Quest table.</param>
    public static SampleFight Begin(int quest, int friends = 4)
    {
        var fight = new SceneObject("BattleScene").Add<SampleFight>();
        (fight.args, fight.groupList) = (new() { questId = quest }, Meet(friends));
        fight.InitSetting();
        fight.Muster();
        foreach (var fighter in fight.Battle.Setup.Party.Concat(fight.Stages[0].Enemies).Concat(fight.Stages[0].Things))
            fight.Enter(fighter, new SceneObject(fighter.Name, fight.Object));
        return fight;
    }

    /// <summary>The player and its friends, ready to fight.</summary>
    /// <returns>Their user ids.</returns>
    public static List<string> Meet(int friends)
    {
        SampleBattle.MeetFriends(friends);
        var player = PlayerData.instance;
        (player.Level, player.Knight.Job) = (10, EJob.warrior);
        (player.Skills, player.BattleData) = (Learned(EJob.warrior).ToList(), Taken);
        player.PoseDialog.Dialogs.Open = new() { Id = 1 };
        foreach (var friend in player.FriendData)
            (friend.job, friend.SkillData, friend.BattleData) = (friend.KnightData!.Job, Learned(friend.KnightData.Job), Taken);

        return [player.Uid, .. player.FriendData.Select(friend => friend.user_id)];
    }

    static BattleData Taken => new() { skill_01 = 1, skill_02 = 2, skill_03 = 3 };

    static SkillParseData Learned(EJob job)
    {
        var row = VelmoraTable.Job.Get((int)job)!;
        SkillData At(int id) => new() { id = id, level = 1 };
        return new()
        {
            Skill01 = At(row.skill_id_01), Skill02 = At(row.skill_id_02), Skill03 = At(row.skill_id_03), Skill04 = At(row.skill_id_04),
            Skill05 = At(row.skill_id_05), Skill06 = At(row.skill_id_06), Skill07 = At(row.skill_id_07), Skill08 = At(row.skill_id_08),
        };
    }

    /// <summary>What the result of another kind of battle says.</summary>
    public Func<DMessageBase, ResultOfBattle>? Kind { get; set; }

    protected override ResultOfBattle ResultOf(DMessageBase reply) => Kind?.Invoke(reply) ?? base.ResultOf(reply);

    public bool TellsItsStory => IsToldAtStart;

    /// <summary>The same fight each time.</summary>
    protected override int Seed => 1;

    /// <summary>The first turn. Screens should watch by now.</summary>
    public void Start() => BeginTurns();

    /// <summary>Everybody acts as planned, and nobody looks.</summary>
    public void PlayToEnd()
    {
        var records = new BattleRecords();
        Battle.Open(records);
        do
        {
            while (Battle.Act(Decision.Planned, records))
            {
            }
        } while (Battle.State == BattleState.StageWon && Open(records));
    }

    bool Open(BattleRecords records)
    {
        Battle.Open(records);
        return true;
    }
}
