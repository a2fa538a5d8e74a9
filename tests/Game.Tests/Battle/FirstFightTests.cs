using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class FirstFightTests : JourneyTest
{
    const int Quest = 99;

    [Fact]
    public void A_new_player_and_its_friends_win_their_first_quest_and_are_paid()
    {
        BeginAs("亞瑟");
        var player = PlayerData.instance;
        var start = Ask<DStartBattle>(done => VelmoraMessageMgr.RequestStartBattle(new UStartBattle { QuestId = Quest, MinusCount = false }, done));
        var (quest, rules) = (VelmoraTable.Quest.Get(Quest)!, new Rulebook(VelmoraTable));
        var fighters = new Fighters(rules, fault => Assert.Fail(fault));
        List<KnightSheet> party = [player.Sheet, .. player.FriendData.Select(friend => player.SheetOf(friend))];
        var records = new BattleRecords();
        var battle = new Battle(new BattleSetup
        {
            Rules = rules, Mode = new BattleMode(quest), Party = party.ConvertAll(sheet => fighters.Knight(sheet)), Stages = fighters.Stages(quest),
            Drops = start.DropDic,
            Random = new SeededRandom(1), Log = fault => Assert.Fail(fault),
        });
        Assert.Equal(player.Stats.GetFixedValue(player.EquipmentData, player.Knowledges).MaxHp, battle.Setup.Party[0].HP);

        battle.Open(records);
        while (battle.Act(Decision.Planned, records))
        {
        }
        var (before, reply) = (player.Exp, Ask<DBattleResult>(done => VelmoraMessageMgr.RequestBattleResult(battle.BattleResult, done)));

        Assert.Equal((BattleState.Won, EReturnCode.RETURN_SUCCESS), (battle.State, reply.ReturnCode));
        Assert.Equal(start.DropDic!.Count, battle.dropInfo.Sum());
        Assert.True(player.Exp > before);
    }
}
