using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// What the arena itself does: both teams ride on its platform, which rises twice when a match gets long.
public sealed partial class PVPBattle
{
    /// <summary>Seconds in which one sees who is next.</summary>
    const float Thought = .5f;

    /// <summary>Metres by which the platform rises each time, and how long one looks.</summary>
    const float Rise = .5f, CutTime = 3;

    /// <summary>The actions at which it rises.</summary>
    const int FirstCut = 20, SecondCut = 30;

    int TotalActionCounts;

    /// <summary>1 at the beginning, then 2 and 3: the platform's rest is called after it.</summary>
    int CutSceneStep = 1;

    PVPBattleStart? pvpBattleStartRef;

    public override IEnumerator LoadAllUI(VelmoraSceneBase scene)
    {
        yield return base.LoadAllUI(scene);
        yield return LoadScreen<PVPRoundHint>(scene, PVPRoundHint.ASSET_NAME, static _ => { });
        yield return LoadScreen<PVPBattleStart>(scene, PVPBattleStart.ASSET_NAME, screen => pvpBattleStartRef = screen);
    }

    protected override IEnumerator InitBattleData()
    {
        if (Object.FindSpot("platform")?.Find("s006") is { } ground)
            foreach (var fighter in Everybody)
                UnitOf(fighter)?.Object.SetParent(ground);
        return base.InitBattleData();
    }

    /// <summary>Both teams first, then the banner of every fight.</summary>
    protected override IEnumerator ShowStartBattleInfo()
    {
        if (pvpBattleStartRef is { } banner && args.pvpData is { } enemy)
        {
            banner.Set(SideOf(enemy.Name ?? "", enemy.Score, Stages[0].Enemies, looksRight: true), SideOf(PlayerData.instance.Name, args.pvpOriScore, Battle.Setup.Party, looksRight: false));
            yield return Wait.Until(static () => !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf);      // the arena is seen behind it
            yield return banner.Play();
        }
        yield return base.ShowStartBattleInfo();
    }

    PVPBattleStart.Side SideOf(string name, int points, IReadOnlyList<Fighter> team, bool looksRight) => new(name, points, [.. team.Select(static knight => knight.JOB)],
        TeamPicture.Take([.. team.Select(UnitOf).OfType<CharacterMain>().Select(static unit => unit.Object)], looksRight));

    protected override void CheckInstructionMode()
    {
        if (!PVPEnd)
            Run(ProcessInstructionMode());
    }

    IEnumerator ProcessInstructionMode()
    {
        if (!Battle.Actor.isSkipTurn)
        {
            if (++TotalActionCounts is FirstCut or SecondCut)
                yield return ProcessCutSceneStuff();
            if (Battle.Actor.ObjType == ObjectType.Enemy)
            {
                Cameras?.GoToAerialViewCamera(.35f);
                yield return Wait.Seconds(Thought);
            }
        }
        base.CheckInstructionMode();
    }

    /// <summary>The platform rises, and everybody looks.</summary>
    IEnumerator ProcessCutSceneStuff()
    {
        if (Cameras is not { } camera || Object.FindSpot("platform")?.Get<Animator>() is not { } platform)
            yield break;
        var show = $"s006_show{CutSceneStep:00}";
        battleUIRef?.StepAside(true);
        camera.Fly("AttackCams_E4_1", "AerialViewCameraAnchor", CutTime);
        platform.Play($"pvp_show{CutSceneStep:00}");
        AudioManager.PlaySound(SoundABName.SoundFxEnv, show);
        Object.FindSpot(show)?.SetActive(true);
        yield return Wait.Seconds(CutTime);
        camera.Rise = Rise * CutSceneStep++;
        platform.Play($"pvp{CutSceneStep}");
        Object.FindSpot(show)?.SetActive(false);
        Object.FindSpot($"s006_loop{CutSceneStep - 1:00}")?.SetActive(false);
        Object.FindSpot($"s006_loop{CutSceneStep:00}")?.SetActive(true);
        battleUIRef?.StepAside(false);
    }
}
