namespace Velmora.Engine;

/// <summary>A state of one animator, and how far it has played.</summary>
public sealed class AnimatorState
{
    readonly Clip? _clip;
    readonly ObjectClip? _objects;
    readonly SceneObject?[] _moved;
    Skeleton? _skeleton;
    int[] _places = [];

    internal AnimatorState(string name, AnimatorController? controller, Clip? clip, ObjectClip? objects, SceneObject root)
    {
        Name = name;
        (_clip, _objects) = (clip, objects);
        _moved = objects?.Find(root) ?? [];
        Ways = controller?.Ways.FindAll(way => Array.Exists(way.From, from => AnimatorController.Fits(name, from))) ?? [];
        Loops = controller is null;
        var behaviours = new List<StateBehaviour>();
        foreach (var rule in controller?.Rules.FindAll(rule => rule.Fits(name)) ?? [])
        {
            Loops |= rule.Loops;
            Speed = rule.Speed ?? Speed;
            SpeedParameter = rule.SpeedParameter ?? SpeedParameter;
            Tag = rule.Tag ?? Tag;
            behaviours.AddRange(rule.MakeBehaviours());
        }
        Behaviours = behaviours;
    }

    public string Name { get; }
    public string Tag { get; } = "";

    /// <summary>What belongs to it and hears when it begins, goes on and ends.</summary>
    public IReadOnlyList<StateBehaviour> Behaviours { get; }

    /// <summary>The movement that it plays; its own name when it has none.</summary>
    public string ClipName => _clip?.Name ?? _objects?.Name ?? Name;

    /// <summary>Seconds of one round.</summary>
    public float Length => MathF.Max(_clip?.Length ?? _objects?.Length ?? 1, 1e-3f);

    /// <summary>Rounds played: 1 after the first, growing for ever on a loop.</summary>
    public float NormalizedTime { get; internal set; }

    internal bool Loops { get; }
    internal float Speed { get; } = 1;
    internal string? SpeedParameter { get; }
    internal List<StateWay> Ways { get; }

    float Seconds => (Loops ? NormalizedTime - MathF.Floor(NormalizedTime) : MathF.Min(NormalizedTime, 1)) * Length;

    internal void MoveObjects() => _objects?.Apply(_moved, Seconds);

    internal void Pose(ModelRenderer figure)
    {
        if (_clip is null)
            return;
        if (_skeleton != figure.Model!.Skeleton)
        {
            _skeleton = figure.Model.Skeleton;
            _places = _clip.PlacesIn(_skeleton);
        }
        _clip.Pose(figure.Pose, _places, Seconds);
    }
}

/// <summary>Behaviour that is attached to states in a ".states" file. Its public fields can be set there.</summary>
[Authored]
public abstract class StateBehaviour
{
    /// <summary>The state begins; the one before may still be fading out.</summary>
    public virtual void Enter(Animator animator, AnimatorState state) { }

    /// <summary>Every frame in between.</summary>
    public virtual void Update(Animator animator, AnimatorState state) { }

    /// <summary>The state has been left for good: after the next one has begun and this one has faded out.</summary>
    public virtual void Exit(Animator animator, AnimatorState state) { }
}
