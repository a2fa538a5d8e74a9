using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What flies and pops up over the fight: numbers and buffs, a monster's bar and its lines, banners and the quest's dialogues.</summary>
public sealed class DamageUI : BattleScreen
{
    public const string ASSET_NAME = "DamageUI";

    public StageTalk talk = null!;
    public MonsterBar hpBarObj = null!;
    public Banner FirstCut = null!;

    protected override void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.StageBegan)
            Open();
        base.OnHappened(record);
    }
}
