using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What floats over a hero. Touching it is touching the hero.</summary>
public sealed class HeroSign : Component, IPointerClick
{
    public HeroButton? Hero { get; set; }

    public void OnPointerClick(PointerEvent e) => Hero?.OnPointerClick(e);
}

/// <summary>
/// A hero at the round table. A touch brings the friendship to its next level when the hero is fond enough of the player, else it lets the hero talk.
/// </summary>
public sealed class HeroButton : ModelButton
{
    const int FirstHour = 7, HoursOfPeriod = 4;

    public int Group;

    /// <summary>How high over the hero its tip floats.</summary>
    public float TipOffset;

    int _dialogId;

    public UIRoundTable? UIRoundTable { get; set; }

    /// <summary>In the interface, as seen while the camera shows the whole table.</summary>
    public Vector3 TipPosition { get; private set; }

    public bool IsJoinBattle { get; set; }
    public bool IsDialog { get; private set; }
    public bool IsFriendship { get; private set; }

    public HeroState State => IsFriendship ? HeroState.Friendship : IsDialog ? HeroState.Dialog : IsJoinBattle ? HeroState.JoinBattle : HeroState.None;

    protected override void FirstActive()
    {
        base.FirstActive();
        if (PlayerData.instance.RecordData.HeroList.TryGetValue(Group, out var hero))
            Set(hero);
        else
            SetActive(false);
    }

    public void PlaceTip() => TipPosition = VelmoraUIRoot.instance.Position3DTo2D(Object.Position + Vector3.UnitY * TipOffset);

    public void Set(HeroData hero)
    {
        if (VelmoraTable.Hero.param.Find(row => row.group_id == Group && row.level_0 == hero.level) is not { } row)
        {
            Log.Error($"<b>[HeroButton]</b>  Hero表找不到Group({Group})和Level({hero.level})的資料。");
            SetActive(false);
            return;
        }
        (IsJoinBattle, IsDialog) = (hero.join_battle > 0, S005.DialogHeros.Contains(Group));
        IsFriendship = VelmoraTableUtility.CanHeroRise(VelmoraTable.Hero, Group, hero);
        _dialogId = Chance.Of(VelmoraTableUtility.GetHeroDialogs(row)[PeriodAt(Clock.LocalNow.Hour)]);
    }

    /// <summary>Heroes have other things to tell in the morning, at noon, in the afternoon, in the evening, at midnight and before dawn.</summary>
    public static int PeriodAt(int hour) => (hour + 24 - FirstHour) % 24 / HoursOfPeriod;

    public override void OnPointerClick(PointerEvent e)
    {
        if (IsFriendship)
            Run(ShowUpgradeUI());
        else if (IsDialog)
            Run(ShowDialog());
    }

    IEnumerator ShowUpgradeUI()
    {
        var hero = PlayerData.instance.RecordData.HeroList[Group];
        var next = VelmoraTableUtility.GetNextHero(VelmoraTable.Hero, Group, hero.level)!;
        var before = PlayerData.instance.CountEntries();
        var asked = VelmoraMessageMgr.RequestUpgradeNpc(new UUpgradeNpc { gift_id = next.gift_id });
        yield return asked;
        if (asked.Reply is not { ItemInfo: { } gift })
            yield break;
        Set(hero);
        UIRoundTable?.UpdateTip();
        VelmoraUIRoot.instance.SetEventSystem(false);
        yield return UICanvasBase.Load<UIHeroRankup>(UIHeroRankup.ASSET_NAME, rise => rise.Open(next, PlayerData.Gained(gift, before)));
        VelmoraUIRoot.instance.SetEventSystem(true);
    }

    IEnumerator ShowDialog()
    {
        if (_dialogId < 1)
        {
            Log.Error("<b>[HeroButton]</b>  dialogId <= 0。");
            yield break;
        }
        var asked = VelmoraMessageMgr.RequestUpdateNpcExp(new UUpdateNpcExp { GroupID = Group });
        yield return asked;
        if (asked.Reply is null)
            yield break;
        IsDialog = false;
        S005.DialogHeros.Remove(Group);
        S005.SaveDialogHero(S005.DialogHeros);
        UIRoundTable?.ShowTalk(this);
        var mouth = Object.Position with { Y = Get<Collider>()!.Bounds.High.Y };
        yield return UICanvasBase.Load<DialogUI>(DialogUI.ASSET_NAME, balloon =>
        {
            balloon.Open();
            balloon.Setup(_dialogId, mouth, AddDialogFinishEffect);
        });
    }

    void AddDialogFinishEffect()
    {
        UIRoundTable?.AddDialogFinishEffect(TipPosition);
        AudioManager.PlaySound(SoundABName.SoundFxUI, "sound011");
    }

    public void PlaySit() => animator?.SetTrigger("goSit");

    public void PlayHello() => animator?.SetTrigger("goHello");
}
