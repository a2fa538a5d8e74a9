using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of a knight's skills in a list, grey until it is learnt. The effects that all toggles of a list share move to the one that is on.</summary>
public sealed class SkillToggle : VelmoraToggle
{
    public SkillIcon Icon = null!;
    public UIMaterial? GrayMaterial = UIMaterial.GreyedOut;
    public ParticleSystem? SelectEfx, LevelUpEfx;

    public void Set(SkillData data)
    {
        Icon.Set(data.id);
        Icon.Image.Material = data.level < 1 ? GrayMaterial : null;
    }

    public override bool isOn
    {
        get => base.isOn;
        set
        {
            if (base.isOn == value)
                return;
            base.isOn = value;
            if (!value)
                return;
            foreach (var effect in (ReadOnlySpan<ParticleSystem?>)[SelectEfx, LevelUpEfx])
                if (effect is not null)
                {
                    effect.SetActive(true);
                    effect.PutOn(Object);
                }
        }
    }
}
