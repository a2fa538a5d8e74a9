using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Joins the wishes of all who pause, slow down or speed up the game, each under a name of its own: the fastest above normal speed wins,
/// else the slowest. So nobody's resume cancels another's pause.
/// </summary>
public sealed class TimeManager : Component
{
    const string OwnFlag = "TimeManager";

    static TimeManager? _instance;

    /// <summary>Names that a scene adds to those known.</summary>
    public List<string> pauseFlags = [];

    /// <summary>Writes the speed and everybody's wishes over the game.</summary>
    public bool showDebug;

    DebugOverlay? _overlay;

    readonly Dictionary<string, float> pauseInfo = [];      // the scale that each name wishes
    float currTimeScale = 1;

    public static TimeManager Instance
    {
        get
        {
            Spawn();
            return _instance!;
        }
    }

    public static void Spawn()
    {
        if (_instance.IsGone())
            new SceneObject("_TimeManager") { IsKept = true }.Add<TimeManager>();
    }

    /// <summary>Seconds since the start, and of the last frame, whatever the scale.</summary>
    public static float Time => (float)GameTime.RealSinceStart;
    public static float DeltaTime => GameTime.RealDelta;

    /// <summary>The last frame, but never shorter than a sixtieth or longer than a third of a second.</summary>
    public static float AdaptedDeltaTime => Math.Clamp(DeltaTime, 1 / 60f, 1 / 3f);

    public static float TimeScale => Instance.currTimeScale;

    public static void SetTimeScale(string flag, float timeScale)
    {
        var all = Instance.pauseInfo;
        if (!all.ContainsKey(flag))
            return;
        all[flag] = timeScale;
        var (lowest, highest) = (Math.Min(1, all.Values.Min()), Math.Max(1, all.Values.Max()));
        GameTime.Scale = Instance.currTimeScale = highest > 1 ? highest : Math.Max(0, lowest);
    }

    public static void Pause(string flag) => SetTimeScale(flag, 0);
    public static void Unpause(string flag) => SetTimeScale(flag, 1);
    public static bool IsPaused() => TimeScale == 0;
    public static bool IsPausedBy(string flag) => Instance.pauseInfo.TryGetValue(flag, out var wish) && wish == 0;

    /// <summary>Makes names known; only those can wish.</summary>
    public static void AddPauseInfo(IEnumerable<string> flags)
    {
        foreach (var flag in flags)
            Instance.pauseInfo.TryAdd(flag, 1);
    }

    public static void DebugPause() => Pause(OwnFlag);
    public static void DebugUnpause() => Unpause(OwnFlag);

    protected override void Step()
    {
        if (showDebug && _overlay.IsGone())
            _overlay = DebugOverlay.Show("Time", () =>
                string.Join('\n', pauseInfo.Select(static wish => $"{wish.Key} = {wish.Value}").Prepend($"{GameTime.Scale}")));
        else if (!showDebug && !_overlay.IsGone())
            _overlay!.Object.Destroy();
    }

    protected override void Created()
    {
        if (_instance.IsGone())
        {
            _instance = this;
            pauseInfo.Add(OwnFlag, 1);
        }
        AddPauseInfo(pauseFlags);
        if (_instance != this)
            Remove();
    }
}
