using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What flies and pops up over the fight: numbers, buffs, the boss's bar, monsters' lines, banners and the quest's dialogues.</summary>
public sealed partial class DamageUI : BattleScreen
{
    public const string ASSET_NAME = "DamageUI";

    /// <summary>Darkens the fight behind a banner, and takes the taps of a dialogue.</summary>
    public Button touchBtn = null!;

    protected override void Created()
    {
        base.Created();
        _texts = new(textRef, dmgObjParant);
        var effects = GetOrAdd<ParticleLoader>();
        effects.Get(80131, template => e80131 = template.Copy(FirstCut.Object, active: false));
        effects.Get(81121, template => _texts.Burst = template);
    }

    protected override void Step() => _texts.Step();

    protected override void OnHappened(in BattleRecord record)
    {
        if (record.What == BattleEvent.StageBegan)
            Open();
        if (Shown.UnitOf(record.Who) is { } unit)
            ShowAbove(unit, record);
        ShowMonsters(record);
    }
}
