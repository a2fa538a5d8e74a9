/*
 * Walks a figure along route nodes, one tween for each stretch. Once a template has loaded, a
 * Start node is drawn; then SetupCurrentNode and MoveToNextNode hand over to each other, the
 * completed tween of one stretch beginning the next, until an End node decides who walks next. A
 * click that opens a talk pauses the tween kept in currentTween, and OnCloseNpcUI resumes it.
 * Figure and nodes are placed by local positions, so they need the same parent space.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Somebody who walks through the scene from node to node, and begins again at the end, perhaps as another person.</summary>
public sealed class PedestrianNpc : SceneNpc
{
    /// <summary>Seconds for a metre, and for the turn towards the next node.</summary>
    public float npcSpeedScale = 1.2f;

    /// <summary>Left out: a way through the places "walk1_1", "walk1_2" … of the scene's model, if <see cref="way"/> is 1.</summary>
    public List<PedestrainRouteNode> listRouteNode = [];
    public int way;

    PedestrainRouteNode? currentNode;
    Tween? currentTween;
    NpcIk? npcIk;
    bool isHelloState;

    protected override void Created()
    {
        base.Created();
        if (listRouteNode.Count == 0 && way > 0)
            listRouteNode = PedestrainRouteNode.Along(Object, way);
    }

    public override void OnFinishLoading(SceneObject? template)
    {
        // The start is looked up before anything is placed, so a route without a Start node gets
        // no figure. A null template ends the test first, and no error is logged for it.
        if (template is null || GetRandomStartNode() is not { } start)
            return;
        Place(template);
        npcIk = currentNpcAnimator?.GetOrAdd<NpcIk>();
        currentNpcAnimator?.Play(isSeat ? "sit01" : "walk01");
        isHelloState = false;
        Begin(start);
    }

    void Begin(PedestrainRouteNode start)
    {
        currentNpc!.LocalPosition = start.Object.LocalPosition;
        SetupCurrentNode(start);
    }

    PedestrainRouteNode? GetRandomStartNode()
    {
        var starts = listRouteNode.FindAll(static node => node.nodeType == PedestrainRouteNode.Type.Start);
        if (starts.Count > 0)
            return Chance.Of(starts);
        Log.Error("沒有Start類型節點");
        return null;
    }

    void SetupCurrentNode(PedestrainRouteNode node)
    {
        currentNode = node;
        node.animatorTriggerTarget?.SetTrigger(node.triggerName);
        npcIk?.SetLookAtTarget(node.npcLookatPos);
        if (node.nodeType == PedestrainRouteNode.Type.End)
        {
            Log.Detail("NPC走至終點, 會重新尋找Start節點開始");
            SetupRandomSamePriorityNpc();
        }
        else
            MoveToNextNode(node);
    }

    void MoveToNextNode(PedestrainRouteNode node)
    {
        // A node that isn't an End and names no successor ends the walk here: no new tween is
        // made.
        if (node.listNextNode.Length == 0)
        {
            Log.Error($"{Name}: 找不到nextNode");
            return;
        }
        var next = Chance.Of(node.listNextNode);
        var walker = currentNpc!;
        walker.LookTo(next.Object.Position, npcSpeedScale, upright: true);
        var way = Vector3.Distance(node.Object.LocalPosition, next.Object.LocalPosition);
        // The time grows with the distance: 5 metres at 1.2 take 6 seconds, so a larger
        // npcSpeedScale makes a slower walker.
        var move = currentTween = walker.LocalMoveTo(next.Object.LocalPosition, way * npcSpeedScale).WithEase(Ease.InOutQuad);
        move.OnUpdate(() => currentNpcAnimator?.SetFloat("walkSpeed", WalkSpeed(move.Elapsed))).OnComplete(() => SetupCurrentNode(next));
    }

    /// <summary>The steps follow the speed of the move: slow at both ends.</summary>
    internal static float WalkSpeed(float elapsed) => Math.Clamp((1 - MathF.Abs(MathF.Tan(2 * elapsed - 1))) * 2, 0.2f, 1);

    void SetupRandomSamePriorityNpc()
    {
        var shown = ShownParam!;
        // The person shown isn't left out, so the draw can repeat them; they also stay if nobody
        // qualifies. Both cases skip SetupNext and send the same figure to a new start.
        var others = Candidates.Where(row => row.priority == shown.priority && MeetsQuests(row)).ToList();
        var next = others.Count > 0 ? Chance.Of(others) : shown;
        if (next.id != shown.id)
        {
            // Set to one before the chosen row, so -1 for the first, before SetupNext goes on from
            // there. The cast needs Candidates to be a real List.
            CurrentIndex = ((List<Entity_Npc.Param>)Candidates).IndexOf(next) - 1;
            SetupNext();
        }
        else if (GetRandomStartNode() is { } start)
            Begin(start);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (isHelloState || ShownParam is null)
            return;
        base.OnPointerClick(e);
        if (isLocked || ShownParam.p_1 == 0 && !IsRecruitStatus)
            return;                                         // nothing has opened that could end the talk
        // Set only after the early return above, because nothing but OnCloseNpcUI or a newly
        // loaded figure clears it.
        isHelloState = true;
        currentTween?.Pause();
        npcIk?.SetLookAtTarget(Camera.Main?.Object);
    }

    public override void OnCloseNpcUI()
    {
        base.OnCloseNpcUI();
        currentNpcAnimator?.SetTrigger("goWalk");
        currentTween?.Resume();
        npcIk?.SetLookAtTarget(null);
        isHelloState = false;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // Otherwise a running move could still call back into this component after its end.
        currentTween?.Kill();
    }
}
