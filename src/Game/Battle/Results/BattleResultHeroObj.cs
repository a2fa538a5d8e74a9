using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>An adviser who was there, and how much closer the battle has brought it.</summary>
[Needs(typeof(UIRect))]
public sealed class BattleResultHeroObj : Component
{
    const float Popping = .2f, Rising = 2, RiseHeight = 266, FadeAt = 1.5f;
    const string Level = "Lv.";

    public CharacterIconBig _icon = null!;
    public Label _name = null!, _plusText = null!, _levelText = null!;
    public UIBar _bar = null!;
    public Image _frame = null!;
    public SceneObject _loveIcon = null!, _maxObj = null!;

    List<Entity_Hero.Param> _heroTableList = [];
    HeroData _oriHeroData = new(), _heroData = new();
    int _curLevel;

    int LevelUps => Math.Max(_heroData.level - _oriHeroData.level, 0);

    /// <summary>The battle has brought it and the player closer.</summary>
    public bool IsCloser => _heroData.exp != _oriHeroData.exp || _heroData.level != _oriHeroData.level;

    /// <param name="groupId">Whose levels stand in the Hero table.</param>
    /// <param name="before">How it was before the battle.</param>
    /// <param name="after">As it is now.</param>
    public void Set(int groupId, HeroData before, HeroData after)
    {
        _heroTableList = VelmoraTableUtility.GetHeroByGroup(VelmoraTable.Hero, groupId);
        (_oriHeroData, _heroData, _curLevel) = (before, after, before.level);
        _icon.Set(groupId);
        _name.Text = _heroTableList.FirstOrDefault()?.name ?? "";
        (_plusText.Text, _levelText.Text) = ($"+{after.exp - before.exp}", $"{Level}{before.level}");
        _bar.SetMax(LevelUps + 1);
        _bar.SetValue(CalPercentage(before.level, before.exp), isTween: false);
        _maxObj.SetActive(false);
    }

    /// <summary>How much of a level is full, 0 to 1; a last level is always full.</summary>
    public float CalPercentage(int level, int exp)
    {
        var need = _heroTableList.Find(row => row.level_0 == level)?.level_1 ?? 0;
        return need > 0 ? Math.Clamp((float)(exp - _heroTableList.Where(row => row.level_0 < level).Sum(static row => row.level_1)) / need, 0, 1) : 1;
    }

    public void Appear()
    {
        _frame.FadeTo(1, Popping);
        _icon.Image.FadeTo(1, Popping);
        _icon.Object.ScaleTo(Vector3.One, Popping).WithEase(Ease.InCubic).OnComplete(() =>
        {
            foreach (var part in (ReadOnlySpan<SceneObject>)[_loveIcon, _levelText.Object, _bar.Object, _name.Object])
                part.ScaleTo(Vector3.One, Popping).WithEase(Ease.OutBack);
        });
    }

    /// <summary>The bar runs on, through every level that was gained.</summary>
    public void ProcessExp()
    {
        if (!IsCloser)
            _maxObj.SetActive(true);
        else
        {
            _plusText.Object.ScaleTo(Vector3.One, Popping).WithEase(Ease.OutBack);
            _plusText.Object.LocalMoveTo(_plusText.Object.LocalPosition with { Y = RiseHeight }, Rising).WithEase(Ease.OutSine);
            _plusText.FadeTo(0, Rising - FadeAt).WithDelay(FadeAt);
        }
        _bar.SetValue(LevelUps + CalPercentage(_heroData.level, _heroData.exp), isTween: true);
    }

    protected override void Step()
    {
        var level = Math.Min(_oriHeroData.level + (int)_bar.Amount, _heroData.level);
        if (level <= _curLevel)
            return;
        _curLevel = level;
        _levelText.Text = $"{Level}{level}";
        _levelText.Object.LocalScale = new(1.5f, 1.5f, 1);
        _levelText.Object.ScaleTo(Vector3.One, .5f).WithEase(Ease.OutBack);
    }
}
