using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Shows new players the way: somebody says what has opened, then only the control that leads there can be touched.
/// A lesson is a row of the Guide table with up to three such steps. It goes through scenes and screens with the player; what isn't finished comes again.
/// <code>GuideUI.SetGuide1(lesson); VelmoraSceneManager.instance.LoadScene(lesson.target_scene_1);</code>
/// </summary>
public sealed partial class GuideUI : UICanvasBase
{
    public const string ASSET_NAME = "GuideUI";

    const float Patience = 6;                                       // seconds in which a control has to be found
    const float FLOW_TIME = 0.6f;                                   // of the light on its way to the control

    /// <summary>From the first town to the first stage of the story. No table has it.</summary>
    static readonly Entity_Guide.Param Intro = new()
    {
        id = 999, quest_id = 1, target_scene_1 = "s012", ui_name_1 = "Intro1_hole", dialog_id_1 = 500000, target_scene_2 = "s012", ui_name_2 = "Intro2_hole",
        dialog_id_2 = 500050,
    };

    readonly record struct Stage(string Scene, string Hole, int Words);

    /// <summary>Holds every hole.</summary>
    public SceneObject holePoolTrans = null!;

    /// <summary>Copied for each hole and each flight.</summary>
    public SceneObject originalEffect = null!;
    public ParticleSystem e81074 = null!;

    readonly List<RaycastHole> holeList = [];

    /// <summary>The first stage of the story has been shown.</summary>
    public static bool IsIntroDone => Preferences.GetInt(VelmoraPPKey.IntroGuide) == 1;

    /// <summary>The player has never been shown around.</summary>
    public static bool IsIntroDue => !IsIntroDone && PlayerData.instance.GuideRecord.Count == 0;

    /// <summary>The lesson that follows a quest, until it has been finished.</summary>
    public static Entity_Guide.Param? DueAfter(int questId) =>
        VelmoraTable.Guide.param.Find(lesson => lesson.quest_id == questId) is { } lesson
            && !PlayerData.instance.GuideRecord.Contains(lesson.id) ? lesson : null;

    /// <summary>Leads to the lesson that follows a quest, if one is due.</summary>
    /// <param name="covered">Runs before the scene changes, when the loading screen hides it.</param>
    public static bool TryFollow(int questId, Action covered)
    {
        if (DueAfter(questId) is not { } lesson)
            return false;
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true, () =>
        {
            covered();
            SetGuide1(lesson);
            VelmoraSceneManager.instance.LoadScene(lesson.target_scene_1);
        });
        return true;
    }

    /// <summary>Begins the very first lesson.</summary>
    public static void SpecialInit() => SetGuide1(Intro);

    /// <summary>Begins a lesson as soon as the player stands where it takes place. One that still goes on ends.</summary>
    public static void SetGuide1(Entity_Guide.Param lesson)
    {
        GetUI<GuideUI>()?.Unload();
        Scheduler.Run(Load<GuideUI>(ASSET_NAME, guide => guide.Run(guide.StartLesson(lesson))));
    }

    protected override void Created()
    {
        base.Created();
        foreach (var child in holePoolTrans.Children)
            if (child.Get<RaycastHole>() is { } hole)
                holeList.Add(hole);
    }

    IEnumerator StartLesson(Entity_Guide.Param lesson)
    {
        foreach (var stage in StagesOf(lesson))
        {
            var hole = holeList.Find(hole => hole.Name == stage.Hole);
            do
            {
                yield return StartMeet(stage.Scene, hole);
                if (hole is not { CanBeTouched: true })
                    break;
                MoveToFront();                                      // for the back key, which ends it
                Open();
                yield return StartTalk(stage.Words);
                yield return StartPoint(hole);
                Close();
            }
            while (!hole.IsTouched && IsElsewhere());
            if (hole is not { IsTouched: true })
            {
                Log.Error($"Guide {lesson.id}: there is nothing to touch for {stage.Hole}.");
                Unload();
                yield break;
            }
        }
        EndOfGuide(lesson.id);
    }

    static IEnumerable<Stage> StagesOf(Entity_Guide.Param lesson)
    {
        yield return new(lesson.target_scene_1, lesson.ui_name_1, lesson.dialog_id_1);
        if (lesson.dialog_id_2 != 0)
            yield return new(lesson.target_scene_2, lesson.ui_name_2, lesson.dialog_id_2);
        if (lesson.dialog_id_3 != 0)
            yield return new("", lesson.ui_name_3, lesson.dialog_id_3);
    }

    /// <summary>The scene has come, and the player looks at it.</summary>
    static bool IsThere(string scene) =>
        VelmoraSceneManager.instance is { IsLoading: false, CurScene: not VelmoraNpcSceneBase { IsDescending: true } } scenes
        && (scene.Length == 0 || scenes.CurrentSceneName == scene) && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf;

    /// <summary>Ends when the control can be shown, or will not come. Whoever was quicker and opened something else is met on the way back.</summary>
    static IEnumerator StartMeet(string scene, RaycastHole? hole)
    {
        do
        {
            yield return Wait.Until(() => IsThere(scene));
            yield return StartWait(() => hole is { CanBeTouched: true });
        }
        while (hole is not { CanBeTouched: true } && (IsElsewhere() || !IsThere(scene)));
    }

    /// <summary>The player looks at a screen, not at the hub, and not at the one where the lesson takes place.</summary>
    internal static bool IsElsewhere(string place = "") =>
        LoadedUIs.Any(screen => screen is { IsActive: true, IsClosing: false, IsHub: false } and not GuideUI && screen.uiName != place);

    static IEnumerator StartWait(Func<bool> isMet)
    {
        var latest = GameTime.SinceStart + Patience;
        yield return Wait.Until(() => isMet() || GameTime.SinceStart > latest);
    }

    /// <summary>Ends when the control has been touched, or has gone.</summary>
    IEnumerator StartPoint(RaycastHole hole)
    {
        hole.Open(originalEffect);
        Run(StartFlight(hole));
        while (!hole.IsTouched)
        {
            yield return Wait.Until(() => hole.IsTouched || !hole.CanBeTouched);
            yield return StartWait(() => hole.IsTouched || hole.CanBeTouched || IsElsewhere());
            if (!hole.CanBeTouched)
                break;
        }
        hole.SetActive(false);
    }

    IEnumerator StartFlight(RaycastHole hole)
    {
        var light = e81074.Copy(Object, active: true);
        light.Object.Position = dialogAnchor.Position;
        var (from, to) = (light.Object.Position, hole.Object.Position);
        yield return light.Object.FollowTo([(from + to) / 2 - new Vector3(80, 80, 0), to], FLOW_TIME).WithEase(Ease.OutCubic);
        light.Object.Destroy();
    }

    void EndOfGuide(int id)
    {
        if (id == Intro.id)
        {
            Preferences.Set(VelmoraPPKey.IntroGuide, 1);
            Unload();
            return;
        }
        VelmoraMessageMgr.RequestUpdateInitTeach(new UUpdateInitTeach { quest_id = id }, _ =>
        {
            this.Alive()?.Unload();
            AttributionReports.OnTutorialCompleted(id);
        });
    }

    /// <summary>The hints of the main screen make room: the arrow stands where they do.</summary>
    public override void Open()
    {
        base.Open();
        EventManager.Send(EventID.SetMainUITip, false);
    }

    public override void Close()
    {
        base.Close();
        EventManager.Send(EventID.SetMainUITip, true);
    }

    /// <summary>Out of it, without having finished it.</summary>
    public override void GoBack()
    {
        Close();
        Unload();
    }
}
