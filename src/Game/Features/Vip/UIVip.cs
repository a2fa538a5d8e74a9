/*
 * Turns the player's points into a rank and shows it as a bar, a row of badges and the levels of
 * the chosen badge. FirstActive works out _rank, which the rest relies on, and then runs SetBadge
 * to unlock badges and load two effects. A click on a badge leads to Show, which fills the level
 * rows and lets Shine move the fitting effect there.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How far the player's face is known: the points, a badge for every few levels, what each level brings, and ways to earn more.</summary>
public sealed class UIVip : UIBlurCanvasBase
{
    public const string ASSET_NAME = "UIVip";

    const int RANK_PER_BADGE = 5, FirstEffect = 80904, SecondEffect = 80914, BadgesOfFirst = 2;

    public UIVipGetInfo GetInfo = null!;
    public UIVipBadgeButton[] Badges = [];
    public UIBar Bar = null!;
    public Label ZelPoint = null!;

    /// <summary>One for each level of a badge.</summary>
    public UIVipBadgeLevelInfo[] Infos = [];
    public ParticleLoader ParticleLoader = null!;
    public UIHintButton HintBtn = null!;

    ParticleSystem? _badgeEfx1, _badgeEfx2;
    /// <summary>
    /// The number of levels reached, 0 for none. It is also compared with level ids, so these must
    /// count up from 1 in table order.
    /// </summary>
    int _rank;

    protected override void FirstActive()
    {
        base.FirstActive();
        GetInfo.SetActive(false);
        var (levels, points) = (VelmoraTable.Vip.param, PlayerData.instance.ZelPoint);
        // Needs the table sorted by rising zelcoin, as counting stops at the first level out of
        // reach. With levels at 0, 100 and 300, 150 points give rank 2.
        _rank = levels.TakeWhile(level => level.zelcoin <= points).Count();
        // At rank 0 the index is -1, which yields null, so the first level stands in. An empty
        // table would throw here.
        var current = levels.ElementAtOrDefault(_rank - 1) ?? levels[0];
        if (levels.ElementAtOrDefault(_rank) is { } next)
        {
            ZelPoint.Text = $"<color=#{CommonFunc.GetStringValue(DefaultTextColor.Orange)}>{points}</color>/{next.zelcoin}";
            // The share of the way between two levels: 150 points between 100 and 300 give 0.25.
            // At rank 0 both are the same row, and Max keeps the divisor from being 0.
            Bar.SetValue((points - current.zelcoin) / (float)Math.Max(1, next.zelcoin - current.zelcoin), true);
        }
        else
        {
            ZelPoint.Text = $"<color=#{CommonFunc.GetStringValue(DefaultTextColor.Orange)}>{current.zelcoin}</color>/ -";
            Bar.SetValue(1, true);
        }
        Run(SetBadge());
    }

    protected override void OpenComplete() => HintBtn.CheckFirstTime();

    IEnumerator SetBadge()
    {
        for (var i = 0; i < Badges.Length; i++)
        {
            var badge = Badges[i];
            badge.Clicked += () => Show(badge);
            // The first badge is open even at rank 0, so the search for the last open one below
            // finds something as long as there are badges.
            badge.Interactable = _rank >= RANK_PER_BADGE * i;
            // At rank 7 the second badge is on, as 7 lies from 5 up to below 10. The last badge
            // has no upper end, so it stays on for any higher rank.
            badge.isOn = badge.Interactable && _rank < RANK_PER_BADGE * (i + 1) || i == Badges.Length - 1 && badge.Interactable;
        }
        var open = Array.FindLast(Badges, static badge => badge.Interactable)!;
        // Shown before the effects are loaded, so the level rows don't have to wait for them.
        Show(open);
        yield return ParticleLoader.Load(FirstEffect, effect => _badgeEfx1 = Hang(effect));
        yield return ParticleLoader.Load(SecondEffect, effect => _badgeEfx2 = Hang(effect));
        // Repeated because the Shine within Show had no effects to move yet. The badge is looked
        // up afresh, since loading takes time.
        Shine(Array.Find(Badges, static badge => badge.isOn) ?? open);
    }

    ParticleSystem Hang(ParticleSystem effect) => effect.Copy(Badges[0].Object, active: false);

    void Show(UIVipBadgeButton badge)
    {
        var levels = VelmoraTable.Vip.param.FindAll(level => level.group_id == badge.GroupId);
        // Rows beyond the badge's levels get null and hide themselves.
        for (var i = 0; i < Infos.Length; i++)
            Infos[i].Set(levels.ElementAtOrDefault(i), _rank);
        Shine(badge);
    }

    void Shine(UIVipBadgeButton badge)
    {
        // The first two badges share one effect and the others the second, so one is switched off
        // whenever the other is switched on.
        var isFirst = Array.IndexOf(Badges, badge) < BadgesOfFirst;
        _badgeEfx1?.SetActive(isFirst);
        _badgeEfx2?.SetActive(!isFirst);
        (isFirst ? _badgeEfx1 : _badgeEfx2)?.Object.SetParent(badge.Object, keepWorld: false);
    }

    public void OnClickGetInfo() => GetInfo.Open();

    /// <summary>
    /// A step back closes the GetInfo panel first; the result tells whether it was open.
    /// </summary>
    public override bool StepBack()
    {
        var isOpen = GetInfo.IsActive;
        GetInfo.Close();
        return isOpen;
    }

    public void OnClickClose() => Run(StartCloseAndUnload());
}

/// <summary>Stands for a few levels; the chosen one wears a ring.</summary>
public sealed class UIVipBadgeButton : VelmoraToggle
{
    /// <summary>
    /// Selects the rows with the same group_id in the level table, and must be set before Created
    /// reads it for name and colour.
    /// </summary>
    public int GroupId;
    public Graphic? SelectImg;
    public Label Title = null!;

    protected override void Created()
    {
        base.Created();
        Title.Text = ((VipBadge)GroupId).Name;
        VelmoraUtility.SetColor(Title, ((VipBadge)GroupId).Color);
    }

    public override void UpdateSprite()
    {
        base.UpdateSprite();
        // A locked badge wears no ring, even if it is on.
        SelectImg?.SetActive(Interactable && isOn);
        GetOrAdd<CanvasGroup>().Alpha = Interactable ? 1 : 0.7f;
    }
}

/// <summary>What one level brings. Those far ahead keep it to themselves.</summary>
public sealed class UIVipBadgeLevelInfo : Component
{
    /// <summary>
    /// Replaces the tip from two levels above the rank: at rank 3, level 4 still shows its tip and
    /// level 5 doesn't.
    /// </summary>
    const string Secret = "?????";

    public Label Level = null!, Content = null!;

    /// <summary>Only seen on the level that the player has.</summary>
    public Graphic Bg = null!, LeftDeco = null!, RightDeco = null!;

    /// <param name="level">Hides itself for none.</param>
    /// <param name="rank">The player's.</param>
    public void Set(Entity_Vip.Param? level, int rank)
    {
        SetActive(level is not null);
        if (level is null)
            return;
        (Level.Text, Content.Text) = ($"Lv. {level.level}", level.id > rank + 1 ? Secret : level.tip);
        var color = level.id == rank ? DefaultTextColor.Gold : level.id > rank ? DefaultTextColor.WhiteDisabled : DefaultTextColor.White;
        VelmoraUtility.SetColor(Level, color);
        VelmoraUtility.SetColor(Content, color);
        foreach (var mark in new[] { Bg, LeftDeco, RightDeco })
            mark.SetActive(level.id == rank);
    }
}
