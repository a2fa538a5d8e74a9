/*
 * Shows one attribute as the sum of a class share and a planted share, both in whole hundredths,
 * and lets the player plant a bean. A click only sends a request; a successful reply refreshes the
 * pot and the numbers, sends off a spark and announces the new stats. If the point gained also
 * reaches a new star, the star celebration starts. The effects that these steps set off live in
 * the other part of the class.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One attribute: how far it has come, the beans for it, and a button that plants one.</summary>
public sealed partial class UIAttributeInfo : Component
{
    const float PopTime = 0.3f, Pop = 2.5f;                         // seconds; times its size

    public AttributeType Type;

    /// <summary>The bean that it needs.</summary>
    public int ItemId;
    public Label Value = null!, Max = null!, ItemCount = null!;
    public VelmoraButton Btn = null!;
    public ItemIcon Bean = null!;

    int _valueJob, _valueImprove, _valueMax;
    bool _isDetail;

    protected override void Created()
    {
        Bean.Set(ItemId);
        // The table holds a fraction, so 0.5 becomes 50.
        _valueMax = (int)MathF.Round(VelmoraTableUtility.GetValue(VelmoraTable.Parameter, "ATTRIBUTE_MAX") * 100);
        Max.Text = $"<color=#{CommonFunc.GetStringValue(DefaultTextColor.Red)}>MAX</color>\n{_valueMax}";
    }

    protected override void Enabled()
    {
        _isDetail = false;
        UpdateUI(isInit: true);
    }

    void UpdateUI(bool isInit)
    {
        var stats = PlayerData.instance.Stats;
        // The class factor is a multiplier around 1, so 1.15 becomes 15 points and the fallback of
        // 1 becomes 0. Rounding is needed: as a float, 1.15 lies slightly below its value, and a
        // bare cast would cut the result to 14.
        var factor = Type switch
        {
            AttributeType.Str => stats.StrJob,
            AttributeType.Int => stats.IntJob,
            AttributeType.Vit => stats.VitJob,
            AttributeType.Men => stats.MenJob,
            AttributeType.Spd => stats.SpdJob,
            AttributeType.Dex => stats.DexJob,
            _ => 1,
        };
        (_valueJob, _valueImprove) = ((int)MathF.Round((factor - 1) * 100), (int)MathF.Round(stats.Of(Type) * 100));
        SwitchValue(_isDetail);
        if (!isInit)
        {
            // A second planting may come while the last pop still runs; two tweens would pull at
            // the same scale.
            Tween.Kill(Value.Object);
            Value.Object.LocalScale = new(Pop, Pop, 1);
            Value.Object.ScaleTo(System.Numerics.Vector3.One, PopTime).WithEase(Ease.OutCirc);
        }
        var count = PlayerData.instance.GetItemCount(ItemId);
        ItemCount.Text = $"{count}";
        VelmoraUtility.SetColor(ItemCount, count < 1 ? DefaultTextColor.Red : DefaultTextColor.White);
        // Both conditions count: with 30 + 20 and a maximum of 50 the button is off, however many
        // beans are left.
        Btn.Interactable = count > 0 && _valueJob + _valueImprove < _valueMax;
    }

    /// <summary>In detail it says what the class gives, what was planted, and how far it can rise.</summary>
    void SwitchValue(bool isDetail)
    {
        Value.Text = isDetail ? $"({_valueJob}+<color=#{CommonFunc.GetStringValue(DefaultTextColor.Orange)}>{_valueImprove}</color>)"
            : $"{_valueJob + _valueImprove}";
        Max.SetActive(isDetail);
    }

    /// <summary>
    /// The choice is kept in the field, so UpdateUI shows the same view after a planting; enabling
    /// goes back to the plain sum.
    /// </summary>
    public void OnSwitchValue() => SwitchValue(_isDetail = !_isDetail);

    public void OnClickUpgrade()
    {
        if (Type != AttributeType.None)
            VelmoraMessageMgr.RequestAttributesUpgrade(new UAttributesUpgrade { Attribute_ID = (int)Type, Amount = 1 }, OnUpgraded);
    }

    void OnUpgraded(DAttributesUpgrade reply)
    {
        // The reply can come after the screen is gone, when there are no labels left to write to.
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS || IsDestroyed)
            return;
        UIAttribute.Pots?.UpdateFlowerpot();
        UpdateUI(isInit: false);
        ShowFlyParticle();
        EventManager.Send(EventID.PlayerDataStats, new(PlayerData.instance.Stats, PlayerData.instance.Uid));

        // One bean is asked for at a time, so points - 1 stands for the total before it. A rank
        // that is lower there than now means that this bean brought the star.
        var points = VelmoraFormula.AttributePoint(PlayerData.instance.Stats);
        var star = VelmoraFormula.AttributeStarRank(points);
        if (VelmoraFormula.AttributeStarRank(points - 1) < star)
            Scheduler.Run(UIAttributeStarUpgrade.StartShow(star));  // touches come back whoever leaves
    }

    /// <summary>Pots like to be tapped.</summary>
    public void OnClickFlowerpot()
    {
        ShowClickParticle();
        UIAttribute.Pots?.PreviewFlowerpot(Type);
    }
}
