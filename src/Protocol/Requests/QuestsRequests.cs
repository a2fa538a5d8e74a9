namespace Velmora.Protocol;

public sealed class UGetQuestCount() : UMessageBase(MessageMode.U_GET_QUEST_COUNT);

public sealed class UStartBattle() : UMessageBase(MessageMode.U_START_BATTLE)
{
    public int QuestId { get => Integer("0"); set => this["0"] = value; }
    public bool MinusCount { get => Flag("1"); set => this["1"] = value; }
}

public sealed class UBattleResult() : UMessageBase(MessageMode.U_BATTLE_RESULT)
{
    public int QuestId { get => Integer("0"); set => this["0"] = value; }
    /// <summary>JSON text: list of destroyed scene-object ids (integers)</summary>
    public string DestroyField { get => Text("1"); set => this["1"] = value; }
    /// <summary>JSON text: list of the party's user ids</summary>
    public string MemberList { get => Text("2"); set => this["2"] = value; }
    /// <summary>JSON text: list of the user ids of knights that fell; a dialogue-only quest sends "[]" in all three</summary>
    public string DeathList { get => Text("3"); set => this["3"] = value; }
}

public sealed class UStartChallenge() : UMessageBase(MessageMode.U_START_CHALLENGE)
{
    public int QuestId { get => Integer("0"); set => this["0"] = value; }
    /// <summary>
    /// JSON text: an object with "quest_id" (the chain's quest just cleared) and "monster_num" (the
    /// enemies defeated) when the chain moves on; "{}" when a screen or the entrance starts the challenge
    /// </summary>
    public string Data { get => Text("1"); set => this["1"] = value; }
}

public sealed class UChallengeResult() : UMessageBase(MessageMode.U_CHALLENGE_RESULT)
{
    public int QuestId { get => Integer("0"); set => this["0"] = value; }
    /// <summary>JSON text: an object with "quest_id" (the same quest) and "monster_num" (the enemies defeated; 0 after a skip)</summary>
    public string Data { get => Text("1"); set => this["1"] = value; }
}

public sealed class UChallengeClearResult() : UMessageBase(MessageMode.U_CHALLENGE_CLEAR_RESULT)
{
    public int Group { get => Integer("0"); set => this["0"] = value; }
    public int Number { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UMinusQuestCount() : UMessageBase(MessageMode.U_MINUS_QUEST_COUNT)
{
    public int QuestId { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UChkMainstory() : UMessageBase(MessageMode.U_CHK_MAINSTORY);

public sealed class UChkChallenge() : UMessageBase(MessageMode.U_CHK_CHALLENGE);

public sealed class UStartTeam() : UMessageBase(MessageMode.U_START_TEAM)
{
    public int TeamId { get => Integer("0"); set => this["0"] = value; }
    public int QuestId { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UTeamResult() : UMessageBase(MessageMode.U_TEAM_RESULT)
{
    public int TeamId { get => Integer("0"); set => this["0"] = value; }
    public int QuestId { get => Integer("1"); set => this["1"] = value; }
    /// <summary>JSON text: list of members ("user_id", "user_name", "job")</summary>
    public string MemberList { get => Text("2"); set => this["2"] = value; }
    public int TotalDamage { get => Integer("3"); set => this["3"] = value; }
}

public sealed class UProcTeam() : UMessageBase(MessageMode.U_PROC_TEAM)
{
    public int TeamId { get => Integer("0"); set => this["0"] = value; }
    public int QuestId { get => Integer("1"); set => this["1"] = value; }
}
