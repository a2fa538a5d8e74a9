/*
 * Fetches another round of guests. OnUpdateClick asks for a yes if the round costs diamonds,
 * RecruitUpdate checks the free rounds or the diamonds, and StartUpdate sends the request, marks
 * the newcomers as on their way and has the scene seat them. Their rows stay hidden until
 * RecruitModelFinish reports each figure.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Other guests: a few times a day for beginners, for diamonds later.
public sealed partial class RecruitUI
{
    const int Price = 100, Grown = 20, recruitLimit = 5;            // diamonds; the level from which they cost some; a day
    const int ReallyPay = 404, StillWaiting = 1219;                 // Message ids
    const string key_RecruitDate = "RecruitDate", key_RecruitBasicCount = "RecruitBasicCount", key_RecruitLastUpdate = "RecruitLastUpdate";

    public VelmoraButton updateBtn = null!;
    public SceneObject recruitDiamondImage = null!;

    static bool IsGrown => PlayerData.instance.Level >= Grown;

    /// <summary>
    /// At a count of 0, or with nothing recommended yet, grown players pay nothing either.
    /// </summary>
    static bool CostsDiamonds => IsGrown && Recruits.Recommended is { count: > 0 };

    void ShowPrice() => recruitDiamondImage.SetActive(CostsDiamonds);

    public void OnUpdateClick()
    {
        if (CostsDiamonds)
            VelmoraUIRoot.instance.ShowMsgBox(true, RecruitUpdate, null, ReallyPay, $"{Price}", PlayerData.instance.DiamondAll);
        else
            RecruitUpdate();
    }

    void RecruitUpdate()
    {
        if (!IsGrown && !TakeFreeRound())
            return;
        // The question in OnUpdateClick shows the diamonds but doesn't compare them. With 99 of
        // them a yes ends here, before the button is locked.
        if (CostsDiamonds && PlayerData.instance.DiamondAll < Price)
        {
            GetUI<MainUI>()?.Enter(Door.To("ui_mall"));
            return;
        }
        VelmoraUIRoot.instance.SetConnectingUI(true);
        updateBtn.Interactable = false;
        Run(StartUpdate());
    }

    /// <summary>Beyond the usual number, beginners wait from one round to the next. The server counts, too.</summary>
    static bool TakeFreeRound()
    {
        var (now, today) = (VelmoraFormula.UnixTimeNow(), VelmoraLoginManager.Today.ToString("yyyy-MM-dd"));
        var count = Preferences.GetText(key_RecruitDate, "") == today ? Preferences.GetInt(key_RecruitBasicCount) : 0;
        var since = now - Preferences.GetInt(key_RecruitLastUpdate);       // below 0 the clock was wrong
        // The wait applies from the sixth round of a day, and the table gives it in minutes. Were
        // it 10 minutes, with 245 seconds gone, 600 - 245 leaves 355, shown as 05 and 55.
        var left = count < recruitLimit || since < 0 ? 0 : VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "125") * 60 - since;
        if (left > 0)
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, null, null, StillWaiting, $"{left / 60 % 60:00}", $"{left % 60:00}");
            return false;
        }
        Preferences.Set(key_RecruitDate, today);
        Preferences.Set(key_RecruitBasicCount, count + 1);
        Preferences.Set(key_RecruitLastUpdate, now);
        return true;
    }

    /// <summary>The indicator goes when the scene has seated the new guests.</summary>
    IEnumerator StartUpdate()
    {
        var asked = VelmoraMessageMgr.RequestRecommendPlayer(new URecommendPlayer { AreaId = Recruits.Bar, Refresh = true });
        yield return asked;
        updateBtn.Interactable = true;
        ShowPrice();
        if (asked.Reply is null)
        {
            // Without a reply the scene isn't told to load guests, which would otherwise turn the
            // indicator off at its end.
            VelmoraUIRoot.instance.SetConnectingUI(false);
            yield break;
        }
        // Filled before UpdateGuestList, because AddRow hides the rows of these ids. Clearing
        // first drops ids left from a round that was cut short.
        _onTheWay.Clear();
        _onTheWay.UnionWith(Recruits.Here.Select(static guest => guest.Knight.user_id));
        UpdateGuestList(isUpdateMode: true, "");
        EventManager.Send(BarEvents.RecruitUpdate);
    }
}
