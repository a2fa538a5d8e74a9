using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lets its object pulse when the player spends a currency. Diamonds count whether they were bought or found.</summary>
public sealed class UICoinConsumeEfx : Component
{
    public ItemCoinType Type = ItemCoinType.money;

    int _value;
    bool _listens;

    protected override void Created() => Setup(Type);

    protected override void Destroyed() => Leave();

    /// <summary>Follows another currency from what the player has of it now.</summary>
    public void Setup(ItemCoinType type)
    {
        Leave();
        Type = type;
        _value = Balance;
        _listens = true;
        foreach (var id in Events())
            EventManager.RegisterEvent(id, Look);
    }

    void Leave()
    {
        if (_listens)
            foreach (var id in Events())
                EventManager.UnRegisterEvent(id, Look);
        _listens = false;
    }

    bool IsDiamond => Type is ItemCoinType.diamond or ItemCoinType.diamondFree;

    int Balance => PlayerData.instance.ShownBalance(Type);

    IEnumerable<GameEvent<int>> Events() =>
        IsDiamond ? [EventID.PlayerDataDiamond, EventID.PlayerDataDiamondFree] : PlayerData.EventOf(Type) is { } told ? [told] : [];

    void Look(int balance)
    {
        var before = _value;
        _value = Balance;
        if (_value < before && !Tween.IsRunning(this))
            Tween.Run(0.3f, share => Object.LocalScale = new Vector3(1 + 0.2f * share)).WithEase(UIDefineData.CoinConsumeCurve).WithTarget(this);
    }
}
