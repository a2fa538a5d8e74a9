using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What screens ask about the party and about an action, beside what has been shown.
public partial class QuestBattle
{
    /// <summary>What somebody says, as its owner wants it; nothing of monsters.</summary>
    public virtual Dialog? LinesOf(CharacterMain unit) => unit.Member?.Lines;

    CharacterMain? _winner;

    /// <summary>What an opponent looks like that is a knight; nothing of anybody else.</summary>
    /// <param name="uid">Its id in this battle.</param>
    public virtual KnightData? LookOf(string uid) => null;

    /// <summary>What is known of a knight of the party; nothing of anybody else.</summary>
    public PartyMember? MemberOf(CharacterMain unit) => unit.Member;

    /// <summary>One of those who still stand after a win, always the same one: it speaks for the party, and the camera looks at it.</summary>
    public CharacterMain? Winner => _winner = _winner.Alive() ?? PickWinner();

    CharacterMain? PickWinner()
    {
        var standing = characList.FindAll(static unit => unit.ObjType == ObjectType.Knight);
        return standing.Count > 0 ? Chance.Of(standing) : null;
    }

    /// <summary>Whom the action of a record is meant for. Only while it is followed.</summary>
    public ReadOnlySpan<Fighter> TargetsOf(in BattleRecord record) => _records.UnitsOf(record);

    /// <summary>What the player has written about friends' skills in this battle, for the server.</summary>
    public List<BulletMsg> Comments { get; } = [];

    /// <summary>Fills the box that tells how a battle with conditions stands: its name, what counts, commands left, opponents beaten.</summary>
    public virtual void SetMissionInfo(Label name, Label hint, Label commandsLeft, Label beaten)
    {
        const int limited = 1, beatAll = 6319, beatAllInTime = 6320;            // Message ids
        name.Text = VelmoraTable.Scene.Get(args.sceneId.ElementAtOrDefault(args.stageNum))?.name ?? "";
        hint.Text = Quest.conditions_id is 0 or limited ? Messages.Text(Quest.conditions_id == limited ? beatAllInTime : beatAll) : "";
        (commandsLeft.Text, beaten.Text) = ($"{commandCountLeft ?? 0}", $"{deadList.Count(static unit => unit.ObjType == ObjectType.Enemy)}");
    }

    /// <summary>What the player is asked on the way out; a Message id.</summary>
    public virtual int LeaveQuestion => 1164;

    /// <summary>The player has said that it goes. A fight that is decided by then counts, and its result is on the way.</summary>
    public virtual void ProcessBeforeLeave()
    {
        if (Battle.State is BattleState.Fighting or BattleState.StageWon)
            LeaveBattle();
    }
}
