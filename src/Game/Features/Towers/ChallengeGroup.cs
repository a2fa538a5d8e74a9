namespace Velmora.Game;

/// <summary>The towers, by the group of their quests.</summary>
public enum ChallengeGroup { None, Stage1 = 101, Stage2, Stage3 }
