namespace Velmora.Protocol;

/// <summary>How a friend stands to a present, the type of a Return row.</summary>
public enum ReturnType
{
    None = 0,
    Warrior = 1,
    Paladin = 2,
    Mage = 3,
    Necromancer = 4,
    Ranger = 5,
    Bard = 6,
    Assassin = 7,
    Fighter = 8,
    Priest = 9,
    Shaman = 10,
    LevelHigherThanTarget = 11,
    LevelLowerThanTarget = 12,
    Ally = 13,
    NotAlly = 14,
    NotSameGender = 15,
    SameGender = 16,
}
