namespace Velmora.Game;

/// <summary>What somebody in a hub scene is there for.</summary>
public enum NpcType { Quest, Board, Shop, Talking, Blessing, Contract_0, Pedestrian, Contract_1, Info }
