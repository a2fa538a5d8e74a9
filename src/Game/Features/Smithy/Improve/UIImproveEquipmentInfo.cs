using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the chosen materials would make of a weapon, and what that costs.</summary>
public sealed class UIImproveEquipmentInfo : UIEquipmentInfo
{
    const int MAX_LEVEL = 10;
    const float PopScale = 2.5f, PopTime = 0.3f;

    /// <summary>All ten steps.</summary>
    public UIDoubleBar ExpBar = null!;

    /// <summary>The step that would be reached.</summary>
    public Label NewLevel = null!;
    public Label MainAttributeName = null!, MainAttributeValue = null!;
    public SceneObject ImproveLevelHint = null!, MoneyObj = null!;
    public Label Money = null!;
    public VelmoraButton LevelButton = null!;

    static int Needed(int rank, int step) => VelmoraTable.Character.Get(rank * MAX_LEVEL - 9 + step)?.reinforce_exp ?? 0;

    public static int ExpOfRank(int rank) => Enumerable.Range(0, MAX_LEVEL).Sum(step => Needed(rank, step));

    /// <summary>The step that so much experience reaches within a rank, with the way to the next one.</summary>
    public static float GetAmount(int rank, int exp)
    {
        for (var step = 0; step < MAX_LEVEL; step++)
        {
            var needed = Needed(rank, step);
            if (exp < needed)
                return step + (float)exp / needed;
            exp -= needed;
        }
        return MAX_LEVEL;
    }

    /// <summary>What is added to the gain and to the price: 0.1 is ten per cent.</summary>
    public static float GetExpBuff() => PlayerData.instance.Bonuses.Sum(BuffCommand.SmithyExp) / 100;
    public static float GetCoinBuff() => PlayerData.instance.Bonuses.Sum(BuffCommand.SmithyPrice) / 100;

    /// <param name="dataList">The weapon, then its materials.</param>
    /// <param name="isInit">The weapon was just chosen: nothing moves.</param>
    public void Set(List<Equipment> dataList, bool isInit)
    {
        var (target, materials) = (dataList[0], dataList.Count - 1);
        Set(target);
        var factor = 1 + GetExpBuff();
        var exp = target.Exp + dataList.Skip(1).Sum(material => (int)(material.GainExp * factor));
        var amount = GetAmount(target.Rank, exp);
        ShowLevel((int)amount, isRising: (int)amount > target.ImproveLevel);
        ShowAttribute(target, (int)amount);
        ShowExp(GetAmount(target.Rank, target.Exp) / MAX_LEVEL, amount / MAX_LEVEL, isInit, hasRisen: !isInit && materials == 0);

        var price = (int)VelmoraTableUtility.GetValue(VelmoraTable.Parameter, $"REINFORCE_{target.Rank}") * materials;
        SetMoney((int)MathF.Ceiling(price * Math.Clamp(1 + GetCoinBuff(), 0, 1)));
        MoneyObj.SetActive(materials > 0);
        ImproveLevelHint.SetActive(materials == 0);
        LevelButton.Interactable = materials > 0 && PlayerData.instance.Money >= price;
    }

    /// <summary>Either the value runs, or what it would become: whichever is set last.</summary>
    void ShowExp(float now, float then, bool isInit, bool hasRisen)
    {
        if (hasRisen)
            ExpBar.SetPreview(then, isTween: false);
        ExpBar.SetValue(now, hasRisen);
        if (!hasRisen)
            ExpBar.SetPreview(then, !isInit);
    }

    void ShowLevel(int level, bool isRising)
    {
        NewLevel.Text = level == 0 ? "" : $"+{level}";
        NewLevel.Style = isRising ? "risingLevel" : "steadyLevel";
        Tween.Kill(NewLevel.Object);
        NewLevel.Object.LocalScale = new(isRising ? PopScale : 1);
        if (isRising)
            NewLevel.Object.ScaleTo(1, PopTime).WithEase(Ease.OutCirc);
    }

    void ShowAttribute(Equipment target, int level)
    {
        MainAttributeName.Text = Messages.Text((int)target.MainAbilityType);
        var bonus = level < 1 ? 0 : VelmoraTableUtility.GetImproveValue(VelmoraTable.Character, level + target.Rank * MAX_LEVEL - 10, target.Type);
        MainAttributeValue.Text = $"{target.Ability[target.MainAbilityType]:0}{(bonus > 0 ? AttributeLine.Tint($"+{bonus}", "good") : "")}";
    }

    public void SetMoney(int money)
    {
        Money.Text = $"{money:N0}";
        Money.Style = PlayerData.instance.Money < money ? "bad" : "text";
    }
}
