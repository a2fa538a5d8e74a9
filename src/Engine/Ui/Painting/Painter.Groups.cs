using System.Numerics;

namespace Velmora.Engine;

public sealed partial class Painter
{
    readonly List<FadingGroup> _groups = [];            // kept from frame to frame
    readonly List<FadingGroup.End> _ends = [];
    int _groupCount, _level;
    Area _used = Nothing;                               // the part of the canvas that the open group has drawn on

    static readonly Area Nothing = new(new(float.MaxValue), new(float.MinValue));

    /// <summary>What is painted until <see cref="EndGroup"/> fades as one.</summary>
    internal (FadingGroup Group, Area Around) BeginGroup()
    {
        while (_groupCount < _groups.Count && _groups[_groupCount].Level != _level)
            _groups.RemoveAt(_groupCount);              // the groups nest otherwise than in the last frame
        if (_groupCount == _groups.Count)
            _groups.Add(new FadingGroup(_level));
        if (_level == _ends.Count)
            _ends.Add(new FadingGroup.End(_level));
        var group = _groups[_groupCount++];
        _level++;
        _order.Add(group, 1);
        var around = _used;
        _used = Nothing;
        return (group, around);
    }

    internal void EndGroup((FadingGroup Group, Area Around) begun, float alpha)
    {
        var (group, around) = begun;
        _order.Add(_ends[--_level], 1);
        var whole = new Area(-Canvas.Size / 2, Canvas.Size / 2);
        group.Area = _used.Cut(whole);
        _used = around;
        if (group.Area.Size is not { X: > 0, Y: > 0 })
            return;
        (At, Cut, Alpha, Material) = (Matrix3x2.Identity, whole, alpha, null);
        Picture(FadingGroup.PictureOf(group.Level), group.Area, Color.White,
            new((group.Area.Min - whole.Min) / whole.Size, (group.Area.Max - whole.Min) / whole.Size));
        Alpha = 1;
    }

    void Use(Area area) => _used = new(Vector2.Min(_used.Min, area.Min), Vector2.Max(_used.Max, area.Max));
}
