using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What two weapons would become together: the same with one more star.</summary>
public sealed class UIRankUpInfo : UIEquipmentInfo
{
    const float CombineTime = 0.5f, PauseTime = 0.5f, GrowTime = 0.5f, FlyTime = 1, FlyDelay = 0.5f;       // seconds
    const float FlyScale = 1.5f;

    public SceneObject ImproveRankHint = null!, RankArrow = null!;

    /// <summary>Its children are the stars, from the left.</summary>
    public Row RankStar = null!;
    public VelmoraButton RankButton = null!;

    /// <summary>All stars together, on its way to the piece.</summary>
    public SceneObject StarFlying = null!;

    /// <summary>The stars gather at the first.</summary>
    public UIRect[] StarFlyPath = [];

    /// <param name="dataList">The weapon, then the second one if it is chosen.</param>
    public void Set(List<Equipment> dataList)
    {
        var hasBoth = dataList.Count > 1;
        Set(dataList[0]);
        ImproveRankHint.SetActive(!hasBoth);
        RankArrow.SetActive(hasBoth);
        RankStar.IsEnabled = true;
        RankStar.SetActive(hasBoth);
        for (var i = 0; i < RankStar.Object.Children.Count; i++)
            RankStar.Object.Children[i].SetActive(i <= dataList[0].Rank);
        RankButton.Interactable = hasBoth;
        if (!hasBoth)
            return;
        RankStar.Object.LocalScale = new(2.5f);
        RankStar.Object.ScaleTo(1, 0.3f).WithEase(Ease.OutCirc);
    }

    /// <summary>The stars become one, which flies to the piece; ends when it is there.</summary>
    public IEnumerator StarFly()
    {
        RankStar.IsEnabled = false;                                // now they move freely
        var path = Array.ConvertAll(StarFlyPath, static place => place.Object.Position);
        foreach (var star in RankStar.Object.Children)
            if (star.ActiveSelf)
                star.MoveTo(path[0], CombineTime).WithEase(Ease.OutExpo).OnEnd(() => star.SetActive(false));
        yield return Wait.Seconds(PauseTime + CombineTime);

        (StarFlying.Position, StarFlying.LocalScale) = (path[0], Vector3.Zero);
        StarFlying.SetActive(true);
        StarFlying.ScaleTo(FlyScale, GrowTime).WithEase(Ease.OutBack);
        yield return Wait.Seconds(FlyDelay);
        var spin = StarFlying.TurnBy(new(0, 0, 360), 0.5f).WithEase(Ease.Linear).WithLoops(-1);
        yield return StarFlying.FollowTo(path[1..], FlyTime).WithEase(Ease.InQuart);
        spin.Kill();
        StarFlying.LocalRotation = Quaternion.Identity;
        StarFlying.SetActive(false);
    }
}
