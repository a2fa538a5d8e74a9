namespace Velmora.Game;

/// <summary>What floats over a hero of the round table: that it can rise, has something to tell, or comes along into battles.</summary>
public enum HeroState { None, Friendship, Dialog, JoinBattle }
