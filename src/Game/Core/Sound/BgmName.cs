/*
 * Ties each tune to its bundle name through a StringValue attribute, which
 * CommonFunc.GetStringValue can read; NONE gives null. The names follow the members' numbers
 * (MainTheme is 1 and "001"), so a member inserted midway shifts the numbers after it.
 */
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The tunes, with their names in the music bundle.</summary>
public enum BgmName
{
    /// <summary>Silence.</summary>
    [StringValue(null)] NONE,
    [StringValue("001")] MainTheme,
    [StringValue("002")] WindCity,
    [StringValue("003")] MechanicCity,
    [StringValue("004")] MagicCity,
    [StringValue("005")] LionheartCity,
    [StringValue("006")] Capital,
    [StringValue("007")] PrairieBattle,
    [StringValue("008")] DesertBattle,
    [StringValue("009")] ForestBattle,
    [StringValue("010")] VocalnoBattle,
    [StringValue("011")] CapitalBattle,
    [StringValue("012")] DungeonBattle,
    [StringValue("013")] WetCaveBattle,
    [StringValue("014")] PVPBattle,
    [StringValue("015")] TempleBattle,
}
