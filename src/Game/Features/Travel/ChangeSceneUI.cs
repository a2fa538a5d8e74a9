/*
 * Shows one row for each town and passes the player's choice to whoever opened the screen. Setup
 * stores the two callbacks and runs StartOpen, which fills the rows. A click on a row is
 * remembered in currentChangeSceneItemUI until Go hands its SceneName on; leaving calls the other
 * callback instead.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lists the towns, those that the player hasn't opened yet under a lock.</summary>
public sealed class ChangeSceneUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_changescene";

    const float MoveTime = 0.5f;                            // seconds

    public ChangeSceneItemUI[] listChangeSceneItemUI = [];

    /// <summary>Can be pressed while another town is chosen than the one in which the player is.</summary>
    public VelmoraButton Go = null!;

    ChangeSceneItemUI? currentChangeSceneItemUI;
    Action? onClickReturn;
    Action<SceneName>? onClickGotoScene;

    public void Setup(Action? onClickReturn, Action<SceneName>? onClickGotoScene)
    {
        EventManager.Send(EventID.SetSceneUI, new(ASSET_NAME));
        (this.onClickReturn, this.onClickGotoScene) = (onClickReturn, onClickGotoScene);
        Run(StartOpen());
    }

    public override IEnumerator StartOpen()
    {
        Open();
        var towns = VelmoraTableUtility.GetTownScene(VelmoraTable.Scene);
        var opened = PlayerData.instance.GetEnableTownScene();
        for (var i = 0; i < listChangeSceneItemUI.Length; i++)
        {
            var item = listChangeSceneItemUI[i];
            // Rows and towns are matched by index: with 5 rows and 3 towns the last two rows are
            // hidden, and towns beyond the last row are not listed.
            item.SetActive(i < towns.Count);
            if (i >= towns.Count)
                continue;
            var isOpen = opened.Contains(towns[i]);
            if (!isOpen)
            {
                Log.Detail("未開放: " + towns[i].name);
                item.textLock.Text = FeatureLock.WhatOpens(VelmoraTable.Quest.param.Find(quest => quest.enable_sence == towns[i].id));
            }
            // Null makes the row show its lock and leaves its SceneName untouched.
            item.Setup(isOpen ? towns[i] : null);
            var isHere = isOpen && towns[i].scene_name == VelmoraSceneManager.instance.CurrentSceneName;
            item.Here.SetActive(isHere);
            item.SetupHighlight(isHere);
        }
        uiTweener?.Play();
        yield return Wait.Seconds(MoveTime);
    }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        uiTweener?.Play(forward: false);
        yield return Wait.Seconds(MoveTime);
        Close();
    }

    public void OnClickItem(ChangeSceneItemUI item)
    {
        currentChangeSceneItemUI = item;
        foreach (var other in listChangeSceneItemUI)
            other.SetupHighlight(other == item);
        // The row of the present town becomes clickable again once another is chosen, so Go has to
        // be barred for it here.
        Go.Interactable = !item.Here.ActiveSelf;
    }

    public void OnClickGotoScene()
    {
        // Opening highlights the present town without storing it as the choice, so this is empty
        // until a row has been clicked.
        if (currentChangeSceneItemUI is not { } chosen)
        {
            Log.Error("未選定前往場景");
            return;
        }
        // The closing runs alongside: the callback below doesn't wait for the MoveTime to pass.
        Run(StartCloseAndUnload());
        onClickGotoScene?.Invoke(chosen.SceneName);
    }

    public override void OnClickReturn()
    {
        base.OnClickReturn();
        Run(StartCloseAndUnload());
        onClickReturn?.Invoke();
    }

    public override void GoBack() => OnClickReturn();
}
