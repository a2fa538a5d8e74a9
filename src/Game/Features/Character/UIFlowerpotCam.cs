using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Shows the six flowerpots. Each plant grows with its attribute; five taps show how it will look next, until it has been left alone for a while.
/// The same plants stand in the hall, as they have really grown.
/// </summary>
public sealed class UIFlowerpotCam : VelmoraModelCamera
{
    const string AB_NAME_FLOWERPOT = "flowerpot";
    const int TapsForPreview = 5;
    const float Patience = 2, SizeInHall = 0.36f;                   // seconds; of its size before the camera

    static readonly float[] _levelThreshold = [0, 0.1f, 0.2f, 0.3f, 0.5f, 0.8f, 1.3f, 2, 3];
    static readonly string[] Names = ["power", "magic", "vit", "spr", "speed", "dex"];

    /// <summary>Where the pots stand, in the order of the attributes.</summary>
    public List<SceneObject> FlowerpotTrans = [];

    /// <summary>How far they bob up and down, in metres, and how long that takes, in seconds.</summary>
    public float Amplitude, Time;
    public Ease EaseType;

    readonly Dictionary<string, SceneObject> _flowerpots = [];
    readonly Dictionary<string, Routine> _loading = [];
    readonly SceneObject?[] _showFlowerpots = new SceneObject?[Names.Length], _hallFlowerpots = new SceneObject?[Names.Length];
    readonly int[] _previewCount = new int[Names.Length];
    readonly int?[] _previewLevel = new int?[Names.Length];
    readonly List<Tween> _tweens = [];
    readonly int[] _wanted = new int[Names.Length];                 // loads may end in another order
    int[] _level = new int[Names.Length];
    bool _isReady;

    static int _maxLevel => _levelThreshold.Length - 1;

    protected override void FirstActive()
    {
        foreach (var pot in FlowerpotTrans)
            _tweens.Add(pot.LocalMoveTo(pot.LocalPosition + new System.Numerics.Vector3(0, Amplitude, 0), Time / 2)
                .WithEase(EaseType).WithLoops(-1, Loop.Yoyo).WithDelay(-Chance.Range(0, Time)));
    }

    protected override void Enabled()
    {
        foreach (var bob in _tweens)
            bob.Resume();
    }

    protected override void Disabled()
    {
        foreach (var bob in _tweens)
            bob.Pause();
    }

    public override IEnumerator InitModel()
    {
        _level = GetLevel();
        for (var i = 0; i < Names.Length; i++)
            yield return ShowFlowerpot(i, _level[i]);
        _isReady = true;
        for (var i = 0; i < Names.Length; i++)
            PutInHall(i);
    }

    static int[] GetLevel() => Array.ConvertAll(PlayerData.instance.Stats.Factors(), LevelOf);

    /// <summary>The growth of an attribute, given as a factor. Sums of hundredths may end a hair below.</summary>
    public static int LevelOf(float factor) => Math.Max(0, Array.FindLastIndex(_levelThreshold, threshold => factor - 1 > threshold - 0.0001f));

    /// <summary>An attribute has risen.</summary>
    public void UpdateFlowerpot()
    {
        if (!_isReady)
            return;
        var before = _level;
        _level = GetLevel();
        for (var i = 0; i < _level.Length; i++)
            if (_level[i] > before[i])
                Run(ShowFlowerpot(i, _level[i]));
    }

    public void PreviewFlowerpot(AttributeType type)
    {
        var pot = (int)type - 1;
        if (!_isReady || pot < 0)
            return;
        var tag = $"revert_{Names[pot]}";
        Scheduler.Kill(tag);
        Run(RevertFlowerpot(pot), tag);
        if (++_previewCount[pot] < TapsForPreview)
            return;
        _previewCount[pot] = 0;
        var next = (_previewLevel[pot] ?? _level[pot]) + 1;
        if (next > _maxLevel)
        {
            Log.Detail($"花盆[{type}]已經達到最高等級");
            return;
        }
        _previewLevel[pot] = next;
        Run(ShowFlowerpot(pot, next));
    }

    IEnumerator RevertFlowerpot(int pot)
    {
        yield return Wait.Seconds(Patience);
        (_previewCount[pot], _previewLevel[pot]) = (0, null);
        yield return ShowFlowerpot(pot, _level[pot]);
    }

    IEnumerator ShowFlowerpot(int pot, int level)
    {
        _wanted[pot] = level;
        var name = $"quality_{Names[pot]}_{level:00}";
        if (!_flowerpots.ContainsKey(name))
            yield return _loading.TryGetValue(name, out var loading) ? loading : _loading[name] = Run(LoadFlowerpot(pot, name));
        if (_wanted[pot] != level || !_flowerpots.TryGetValue(name, out var shown))
            yield break;
        _showFlowerpots[pot]?.SetActive(false);
        shown.SetActive(true);
        _showFlowerpots[pot] = shown;
        if (_isReady && level == _level[pot])
            PutInHall(pot);
    }

    void PutInHall(int pot)
    {
        if (_showFlowerpots[pot] is not { } grown || Object.FindSpot($"plant{pot + 1}") is not { } place)
            return;
        _hallFlowerpots[pot]?.Destroy();
        var plant = _hallFlowerpots[pot] = grown.Copy(place, active: true);
        plant.LocalScale = new(SizeInHall);
        plant.SetLayerBelow(place.Layer);
    }

    IEnumerator LoadFlowerpot(int pot, string name)
    {
        yield return GetOrAdd<AssetKeeper>().Load<SceneObject>(AB_NAME_FLOWERPOT, name, template =>
        {
            var model = template.Copy(FlowerpotTrans[pot], active: false);
            model.SetLayerBelow(Layers.ModelToRenderTexture);
            _flowerpots[name] = model;
        });
        _loading.Remove(name);
    }
}
