using System.Collections;

namespace Velmora.Game;

/// <summary>What flies and pops up over the fight: numbers, buffs, the boss's bar, monsters' lines, banners and the quest's dialogues.</summary>
public sealed partial class DamageUI : BattleScreen
{
    public const string ASSET_NAME = "DamageUI";

    /// <summary>Seconds from one number of a blow to the next.</summary>
    public const float BetweenNumbers = .1f;

    /// <summary>The banner before the first turn. Ends with it.</summary>
    public IEnumerator SetBattleStart()
    {
        yield break;
    }

    /// <summary>The quest's dialogue at the beginning or end of a stage. Ends with it, at once when there is none.</summary>
    public IEnumerator SetDialog(bool isStart, int questId, int stageNum)
    {
        yield break;
    }
}
