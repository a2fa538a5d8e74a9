/*
 * Answers a touch in two stages. OnPointerClick greets and flies the camera in; for people behind
 * a Door it also starts the way to their screen at once. Those who only talk wait for
 * OnZoomInMainCameraComplete, which picks the line and lets Say open the dialogue. OnCloseNpcUI
 * then makes the scene touchable again.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What a touch does: the camera comes near, and the person's screen or words appear.
public partial class SceneNpc
{
    static readonly Vector3 EyeHeight = new(0, 0.3f, 0), LooksAt = new(0, 1.3f, 0);

    /// <summary>The bartender searches for knights: a touch opens that in place of a talk.</summary>
    public bool IsRecruitStatus { get; set; }

    /// <summary>
    /// Replaces the base handler without calling it, so Interactive, OnClick and the click trigger
    /// play no part here.
    /// </summary>
    public override void OnPointerClick(PointerEvent e)
    {
        if (currentNpcParam is not { } npc)
            return;
        if (isLocked)
        {
            FeatureLock.Explain(questLock);
            return;
        }
        PlayClickSound();
        currentNpcAnimator?.SetTrigger("goHello");
        var type = npc.type;
        if (type is NpcType.Talking or NpcType.Pedestrian or NpcType.Info)
            Talk(npc.p_1);
        else if (Door.All.FirstOrDefault(door => door.People.Contains(type)) is { } door)
        {
            ZoomInMainCamera();
            Run(VelmoraNpcSceneBase.StartGoto(new(door.Screen, npc.p_1), this));
        }
        else
            Log.Error($"NPC type錯誤: {npc.type}");
    }

    /// <summary>
    /// The zoom must come first, since HoldTouches does nothing unless a flight is under way. While
    /// recruiting, dialogId isn't used, so 0 is allowed.
    /// </summary>
    void Talk(int dialogId)
    {
        if (IsRecruitStatus || dialogId != 0)
            ZoomInMainCamera();
        else
            Log.Error("參數1填「對話表」編號，代表點擊NPC顯示的對話");
        if (IsRecruitStatus)
            VelmoraNpcSceneBase.Goto(new("RecruitUI"));
        else if (dialogId != 0)
            HoldTouches();
    }

    protected override void ComeBack()
    {
        base.ComeBack();
        OnCloseNpcUI();
    }

    public override void ZoomInMainCamera()
    {
        base.ZoomInMainCamera();
        // With an anchor the base has already started the flight.
        if (targetAnchor is not null || currentNpc is null || VelmoraCamera.instance is not { } camera)
            return;
        Log.Detail("若targetAnchor=null時自動以模型位置計算");
        InView = currentNpc;
        var at = currentNpc.Position;
        // Halfway to the person and a little higher: from (0, 3, 8) to somebody at the origin the
        // camera goes to (0, 1.8, 4) and looks at (0, 1.3, 0).
        camera.ZoomIn((at + camera.Object.Position) / 2 + EyeHeight, at + LooksAt, VelmoraCamera.TIME).OnComplete(OnZoomInMainCameraComplete);
        SetModelButtonInScene(false);
    }

    public override void OnZoomInMainCameraComplete()
    {
        base.OnZoomInMainCameraComplete();
        if (currentNpcParam is not { } npc || IsRecruitStatus)
            return;
        var type = npc.type;
        if (type is NpcType.Talking or NpcType.Info)
            Say(npc.p_1);
        else if (type == NpcType.Pedestrian)
        {
            var line = Chance.Of([npc.p_1, npc.p_2, npc.p_3]);
            if (line == 0)
                Log.Error("路人npc: p1, p2, p3都要填dialogId");
            Say(line);
        }
    }

    /// <summary>
    /// If loading fails, StartOpenScreen's message leads to ComeBack, which also ends in
    /// OnCloseNpcUI. Mouth is read only after loading and needs currentNpc.
    /// </summary>
    void Say(int dialogId) => Run(StartOpenScreen<DialogUI>(DialogUI.ASSET_NAME, screen =>
    {
        screen.Open();
        screen.Setup(dialogId, Mouth, OnCloseNpcUI);
    }));

    /// <summary>Whatever the touch has opened is closed again.</summary>
    public virtual void OnCloseNpcUI() => SetModelButtonInScene(true);

    /// <summary>The player has received what this person gives.</summary>
    public void OnGetBuff() => currentNpcAnimator?.SetTrigger("onClick");
}
