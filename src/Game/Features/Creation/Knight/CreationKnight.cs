using System.Collections;
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// The knight that is being made, on its dais. Every page works on it. A change of its clothes takes some frames: whoever needs it whole asks first.
/// </summary>
public sealed class CreationKnight : Component
{
    const string ANIM_STAND01 = "Stand01", ANIM_GOSTAND = "goStand", ANIM_GOBATTLE = "goBattle", ANIM_BATTLESTATE = "battleState";
    const int AtEase = -1;
    const float Entrance = 2;                               // seconds in which the empty hall is seen

    int currentBattleState = AtEase;
    bool isSetupDemoAvatar;
    Routine? _later;

    public VelmoraAvatar currentAvatar { get; private set; } = null!;

    /// <summary>Whether it shows the helmet of its class.</summary>
    public bool enableHelmet;

    /// <summary>A whole look was put on.</summary>
    public event Action<KnightData>? LookLoaded;

    /// <summary>The figure is whole and can be changed.</summary>
    public bool IsReady => !isSetupDemoAvatar && !currentAvatar.IsAvatarLoading;

    /// <summary>Brings it, still unseen; there may be none to be had.</summary>
    public IEnumerator StartMaking(KnightData look)
    {
        yield return VelmoraAvatar.Make(null, avatar =>
        {
            currentAvatar = avatar;
            avatar.DefaultAnimatorStateNameHash = Animator.Hash(ANIM_STAND01);
            avatar.SetupAvatar(look, "", _defaultEnable: false);
        });
        while (currentAvatar is { IsAvatarLoading: true })
            yield return null;
    }

    /// <summary>The knight takes shape on the dais.</summary>
    public IEnumerator StartAvatarDissolveEffect()
    {
        yield return Wait.Seconds(Entrance);
        currentAvatar.SetActive(true);
        currentAvatar.PlayAnimation(ANIM_STAND01);
        yield return currentAvatar.StartDissolveEffect(true);
    }

    /// <summary>Puts all buttons and sliders where a look has them.</summary>
    public void SetupDefaultLayout(KnightData look) => LookLoaded?.Invoke(look);

    /// <summary>Whether the figure is still being dressed. Then the last thing touched happens as soon as it is whole.</summary>
    public bool IsBusy(Action again, [CallerMemberName] string operation = "")
    {
        _later?.Kill();
        _later = null;
        if (IsReady)
            return false;
        Log.Warning($"{operation}: 還在設定avatar");
        _later = Run(StartLater(again));
        return true;
    }

    IEnumerator StartLater(Action again)
    {
        yield return Wait.Until(() => IsReady);
        _later = null;
        again();
    }

    /// <summary>Puts the gear of its class on.</summary>
    public void SetupDemoAvatar()
    {
        isSetupDemoAvatar = true;
        Run(StartSetupDemoAvatar());
    }

    IEnumerator StartSetupDemoAvatar()
    {
        yield return currentAvatar.StartDissolveEffect(false);
        currentAvatar.SetActive(false);
        LayDownWeapons();
        yield return ClassShow.Of(currentAvatar.KnightData.Job).Dress(currentAvatar);
        if (currentAvatar.IsAvatarLoadSuccess)
        {
            currentAvatar.SetActive(true);
            PlayBattleAnimation(true);
            yield return currentAvatar.StartDissolveEffect(true);
        }
        else
            Log.Error("StartSetupDemoAvatar: avatar載入失敗");
        isSetupDemoAvatar = false;
    }

    public void LayDownWeapons()
    {
        currentAvatar.UnloadWeapon(true);
        currentAvatar.UnloadWeapon(false);
    }

    public void PlayBattleAnimation(bool enable)
    {
        if (enable)
            TakeStance(ClassShow.Of(currentAvatar.KnightData.Job).Stance);
        else
        {
            currentBattleState = AtEase;
            currentAvatar.AnimatorBody.SetTrigger(ANIM_GOSTAND);
        }
    }

    void TakeStance(int battleState)
    {
        currentBattleState = battleState;
        currentAvatar.AnimatorBody.SetInteger(ANIM_BATTLESTATE, battleState);
        currentAvatar.AnimatorBody.SetTrigger(ANIM_GOBATTLE);
    }

    /// <summary>A touch on the knight: it takes another stance of its class.</summary>
    public void OnClickAnimationBtn()
    {
        if (currentBattleState == AtEase || Get<Turntable>()!.isDrag || isSetupDemoAvatar)
            return;
        var stances = ClassShow.Of(currentAvatar.KnightData.Job).Stances;
        var next = currentBattleState;
        while (next == currentBattleState)
            next = Chance.Range(stances.Start.Value, stances.End.Value);
        TakeStance(next);
    }

    /// <summary>Who works on a face wants to see it: it turns to the camera, without a helmet.</summary>
    public void ShowFace()
    {
        Get<Turntable>()!.Face();
        if (enableHelmet)
            Run(TakeHelmetOff());
    }

    /// <summary>For good, or a new gender would put it on again. Whoever goes on to the classes gets theirs.</summary>
    IEnumerator TakeHelmetOff()
    {
        enableHelmet = false;
        while (!IsReady)
            yield return null;
        if (currentBattleState != AtEase)
            yield break;
        currentAvatar.KnightData.HairItemId = 0;
        currentAvatar.EnableHairItem(false);
    }
}
