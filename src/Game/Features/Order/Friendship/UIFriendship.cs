using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How close the player and a friend are, and how close a present would bring them.</summary>
public sealed class UIFriendship : Component
{
    const int FirstTitle = 202, AtTheTop = 261;                     // Message ids
    const int Levels = 10;

    List<int> _friendshipClass = [];

    public Label Level = null!, Title = null!, Value = null!, Amount = null!;
    public UIDoubleBar Bar = null!;

    protected override void Created() =>
        _friendshipClass = [.. Enumerable.Range(1, Levels).Select(level => VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, $"FRIENDSHIP_{level}"))];

    public void Set(FriendData friend, Item present)
    {
        var gain = VelmoraFormula.FriendshipPoint(VelmoraTableUtility.GetValue(VelmoraTable.Parameter, "FRIENDSHIP_ADD"),
            VelmoraTableUtility.GetWeighting(VelmoraTable.Return, present.ItemId, friend));
        var after = friend.friendship + gain;
        var (level, next) = LevelOf(after);
        var hasRisen = level > LevelOf(friend.friendship).Level;
        (Value.Text, Amount.Text, Level.Text) = (next > 0 ? $"{after}/{next}" : Messages.Text(AtTheTop), $"+{gain}", $"Lv.{level}");
        Title.Text = Messages.Text(FirstTitle + level);
        Level.Color = CommonFunc.GetColorValue(hasRisen ? DefaultTextColor.Green : DefaultTextColor.Orange);
        Title.Color = CommonFunc.GetColorValue(hasRisen ? DefaultTextColor.Green : DefaultTextColor.White);
        Bar.SetMax(Levels);
        Bar.SetValue(CalcAmount(friend.friendship), isTween: false);
        Bar.SetPreview(CalcAmount(after), isTween: false);
    }

    /// <summary>With the sum of points that the next level takes; 0 at the top.</summary>
    (int Level, int Next) LevelOf(int points)
    {
        var sum = 0;
        for (var level = 0; level < _friendshipClass.Count; level++)
            if (points < (sum += _friendshipClass[level]))
                return (level, sum);
        return (_friendshipClass.Count, 0);
    }

    /// <summary>Levels with the part of the next one that is reached: 2.5 is half way from the second to the third.</summary>
    public float CalcAmount(int exp)
    {
        for (var level = 0; level < _friendshipClass.Count; level++)
        {
            if (exp < _friendshipClass[level])
                return level + (float)exp / _friendshipClass[level];
            exp -= _friendshipClass[level];
        }
        return _friendshipClass.Count;
    }
}
