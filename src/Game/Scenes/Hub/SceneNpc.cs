using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A place where somebody stands: the first of its table rows whose conditions hold. A touch opens what that person is there for.</summary>
public partial class SceneNpc : ModelButton
{
    const float IdleTime = 10;                                      // seconds

    static readonly Vector3 NPC_PROMPT_POS_DELTA = new(0, 2.1f, 0);     // just over their heads

    /// <summary>Its number in the table's column "pos".</summary>
    public int npcPos;
    public bool isSeat;

    /// <summary>Whoever stands here makes room for the camera.</summary>
    public bool stepsAside = true;

    List<Entity_Npc.Param> listNpcParam = [];
    int currentIndex = -1;
    Entity_Npc.Param? currentNpcParam;
    Entity_Npc.Param _tempNpc = null!;
    bool isLoading;
    Routine? _idle;

    /// <summary>Whoever stands here; none when nobody does.</summary>
    protected SceneObject? currentNpc;
    protected Animator? currentNpcAnimator;

    public bool IsDone { get; private set; }
    public int CurrentIndex { get => currentIndex; set => currentIndex = value; }

    /// <summary>The row looked at last, whether or not its conditions held.</summary>
    public Entity_Npc.Param CurrentNpcParam => listNpcParam[currentIndex];

    /// <summary>The row of whoever stands here.</summary>
    public Entity_Npc.Param? ShownParam => currentNpcParam;

    protected IReadOnlyList<Entity_Npc.Param> Candidates => listNpcParam;

    /// <param name="list">The highest priority first; left out, the same as before.</param>
    public void Setup(List<Entity_Npc.Param>? list)
    {
        IsDone = false;
        listNpcParam = list ?? listNpcParam;
        UnloadCurrentNpc();
        currentIndex = -1;
        Run(StartSetup());
    }

    IEnumerator StartSetup()
    {
        for (var left = listNpcParam.Count; left > 0 && currentNpcParam is null && !isLoading; left--)
            SetupNext();
        while (isLoading)
            yield return null;
        IsDone = true;
    }

    /// <summary>Looks at the next row, and shows its person if the conditions hold.</summary>
    public virtual void SetupNext()
    {
        if (++currentIndex >= listNpcParam.Count)
        {
            currentIndex = 0;
            Log.Detail("重新檢查NPC出現權位: " + Name);
        }
        _tempNpc = listNpcParam[currentIndex];
        if (!(IsContract(_tempNpc) ? HasContract(_tempNpc) : MeetsQuests(_tempNpc)))
        {
            if (!IsContract(_tempNpc))
                Run(ProcessPromptStuff(_tempNpc, waits: false));
            return;
        }
        UnloadCurrentNpc();
        if (!IsContract(_tempNpc) && Clock.LocalNow.Hour < _tempNpc.hour)
        {
            Log.Detail($"出現時間未到 currentIndex={currentIndex}");
            return;
        }
        LoadNpc(_tempNpc);
        if (_tempNpc.dialog_id_0 != 0)
            EventManager.Send(EventID.ShowNpcDialog, _tempNpc.dialog_id_0);
    }

    protected static bool MeetsQuests(Entity_Npc.Param npc)
    {
        var cleared = PlayerData.instance.RecordData.QuestList;
        return (npc.quest_id_0 == 0 || cleared.Contains(npc.quest_id_0)) && (npc.quest_id_1 == 0 || !cleared.Contains(npc.quest_id_1));
    }

    void LoadNpc(Entity_Npc.Param npc)
    {
        isLoading = true;
        ResourceManager.Load<SceneObject>(ASSETBUNDLE_NAME_NPC, npc.template, (_, _, template) =>
        {
            isLoading = false;
            if (IsDestroyed)
            {
                if (template is not null)
                    ResourceManager.Unload(ASSETBUNDLE_NAME_NPC, npc.template);
                return;
            }
            currentNpcParam = template is null ? null : npc;
            OnFinishLoading(template);
        });
    }

    public virtual void OnFinishLoading(SceneObject? template)
    {
        if (template is null)
            return;
        Place(template);
        currentNpcAnimator?.Play(isSeat ? "sit01" : "stand01", Chance.Range(0f, 1f));
        if (!isSeat)
            _idle = Run(StartIdle());
        Run(ProcessPromptStuff(_tempNpc, waits: true));
    }

    static bool NeedPrompts(NpcType type) => type == NpcType.Quest;

    /// <summary>Who has a quest for the player carries a mark, once the camera has come down.</summary>
    IEnumerator ProcessPromptStuff(Entity_Npc.Param npc, bool waits)
    {
        if (!NeedPrompts(npc.type))
            yield break;
        var key = $"{npc.id}";
        PromptCacheMgr.Instance.SetPrompt(PromptSet.NPC_Unit, waits, key);
        if (currentNpc is null)
            yield break;
        yield return Wait.Until(static () => VelmoraSceneManager.instance.CurScene is not VelmoraNpcSceneBase { IsDescending: true });
        if (currentNpc.Alive() is { } person)
            PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.NPC_Unit, person, NPC_PROMPT_POS_DELTA, key);
    }

    /// <summary>Puts the person here, and gives it a body that can be touched.</summary>
    protected void Place(SceneObject template)
    {
        currentNpc = template.Copy(Object);
        currentNpc.SetLayerBelow(Layers.Character);
        if (stepsAside)
            currentNpc.Add<StepsAside>();
        currentNpcAnimator = currentNpc.GetBelow<Animator>(includeInactive: true);
        if (currentNpc.GetBelow<Collider>(includeInactive: true) is null && currentNpc.GetBelow<ModelRenderer>()?.Model is { } model)
        {
            var body = currentNpc.Add<CapsuleCollider>();
            (body.Height, body.Radius) = (model.Bounds.High.Y, MathF.Min(model.Bounds.Size.X / 2, 0.5f));
            body.Center = new(0, body.Height / 2, 0);
        }
    }

    IEnumerator StartIdle()
    {
        while (true)
        {
            yield return Wait.Seconds(IdleTime);
            currentNpcAnimator?.SetTrigger("onIdle");
        }
    }

    public void UnloadCurrentNpc()
    {
        _idle?.Kill();
        currentNpc.Alive()?.Destroy();
        (currentNpc, currentNpcAnimator, _idle) = (null, null, null);
        if (currentNpcParam is { } shown)
            ResourceManager.Unload(ASSETBUNDLE_NAME_NPC, shown.template);
        currentNpcParam = null;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        ForgetContracts();
        UnloadCurrentNpc();
    }

    /// <summary>Where a balloon points that this person speaks.</summary>
    Vector3 Mouth => currentNpc!.Position + new Vector3(0, currentNpc.GetBelow<Collider>(includeInactive: true)?.Bounds.Size.Y ?? 0, 0);
}
