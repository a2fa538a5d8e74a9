/*
 * Describes the order's entry in the hub: its button, its lock, how it is entered and whether
 * something waits there. Reading Waits also writes the prompt marks, then answers from them.
 */
namespace Velmora.Game;

/// <summary>The order lives in the castle. Presents, messages, new closeness and invitations wait in it.</summary>
sealed class OrderDoor : Door
{
    public override string Screen => ChivalryUI.ASSET_NAME;
    public override MainButton Button => new(MainRow.Features, 1, "order", 30352);
    public override ProgressLockType Gate => ProgressLockType.ChivalryGate;
    public override bool IsInHub => true;

    /// <summary>
    /// In scene s003 it goes straight to the screen; from elsewhere it loads that scene and passes
    /// the screen's name along.
    /// </summary>
    public override void Enter(Action open)
    {
        if (VelmoraSceneManager.instance.CurrentSceneName == CommonFunc.GetStringValue(SceneName.s003))
            VelmoraNpcSceneBase.Goto(new(Screen));
        else
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true, new UISceneArgs { UiName = Screen });
    }

    public override bool Waits
    {
        get
        {
            var (marks, player) = (PromptCacheMgr.Instance, PlayerData.instance);
            var isOpen = ProgressLock.IsOpen(Gate);
            // The order matters: each entry's position plus 1 is its prompt number, so presents
            // are 1 and invitations 4.
            bool[] waits =
            [
                player.FriendData.Exists(static friend => friend.HasPresents),
                player.FriendData.Exists(static friend => friend.message),
                player.FriendData.Exists(static friend => friend.friendship_levelup),
                player.InvitationData.Count > 0,
            ];
            // False is written too, which clears old marks, and a closed gate clears all four.
            for (var i = 0; i < waits.Length; i++)
                marks.SetPrompt(PromptSet.Chivalry_HasEvent, isOpen && waits[i], i + 1);
            return marks.IsShowPrompt(PromptGet.Chivalry);
        }
    }
}
