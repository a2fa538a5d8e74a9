namespace Velmora.Engine;

/// <summary>
/// Plays the movements of the model here or below, and of objects below, as its controller says. Switched off, it freezes the pose.
/// Names that it doesn't know do no harm.
/// </summary>
public sealed partial class Animator : Component, IPoser
{
    /// <summary>In the bundle that is built in: for models without states of their own.</summary>
    const string Usual = "figure";

    readonly Dictionary<string, AnimatorState> _states = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, float> _values = [];
    readonly HashSet<string> _triggers = [];
    [Authored] AnimatorController? _controller;
    ModelRenderer? _figure;
    Model? _model;
    Model? _library;
    AnimatorState? _leaving;                            // still fades out
    BonePose[] _from = [];
    float _fade, _fadeLength;
    bool _isFinished;

    /// <summary>1 is as made.</summary>
    public float Speed = 1;

    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            _controller = value;
            Rebind();
        }
    }

    /// <summary>The state that it is in, or is fading to; null before it has begun.</summary>
    public AnimatorState? State { get; private set; }

    /// <summary>A number for a name, for those who keep numbers; 0 is none.</summary>
    public static int Hash(string name) => Names.Add(name);

    public void SetTrigger(string name) => _triggers.Add(name);
    public void SetTrigger(int hash) => SetTrigger(Names.Of(hash));
    public void ResetTrigger(string name) => _triggers.Remove(name);

    /// <summary>The trigger waits for a way that takes it.</summary>
    public bool IsTriggered(string name) => _triggers.Contains(name);
    public void SetFloat(string name, float value) => _values[name] = value;
    public void SetInteger(string name, int value) => _values[name] = value;
    public void SetBool(string name, bool value) => _values[name] = value ? 1 : 0;
    public float GetFloat(string name) => _values.TryGetValue(name, out var value) ? value : _controller?.Values.GetValueOrDefault(name) ?? 0;
    public int GetInteger(string name) => (int)GetFloat(name);
    public bool GetBool(string name) => GetFloat(name) != 0;

    /// <summary>Plays a state at once, from a share of its length. One without a movement is ignored.</summary>
    public void Play(string state, float from = 0) => Go(Find(state), 0, from);
    public void Play(int hash, float from = 0) => Play(Names.Of(hash), from);

    /// <summary>Forgets all states and begins anew.</summary>
    public void Rebind()
    {
        _states.Clear();
        _library = null;
        (State, _leaving, _isFinished) = (null, null, false);
        if (WasCreated)
            Begin();
    }

    protected override void Created() => Begin();

    /// <summary>A movement that nobody can see any more is over for whoever waits for its end; a loop stays where it is in its round.</summary>
    protected override void Disabled()
    {
        if (!Object.IsActive && State is { NormalizedTime: < 1 } state)
            state.NormalizedTime++;
    }

    /// <summary>Finds the model, which may have been replaced, and the first state.</summary>
    void Begin()
    {
        if (_figure.IsGone())
            _figure = Object.GetBelow<ModelRenderer>();
        if (_figure is not null)
            _figure.Poser = this;
        _model = _figure?.Model;
        _controller ??= _model is { Clips.Length: > 0 } ? Bundle.Find(Bundle.BuiltIn)?.Load<AnimatorController>(Usual) : null;
        if (_controller?.Library is { } library && _library is null)
            _library = Bundle.Resolve<Model>(library);
        if (State is null && (_controller?.Start ?? _model?.Clips.FirstOrDefault()?.Name) is { } start)
            Go(Find(start) ?? Find(_model?.Clips.FirstOrDefault()?.Name ?? ""), 0, 0);
    }

    AnimatorState? Find(string name)
    {
        if (_states.TryGetValue(name, out var known))
            return known;
        var clipName = _controller?.Rules.Find(rule => rule.Clip is not null && rule.Fits(name))?.Clip ?? name;
        var clip = ClipOf(_model, clipName) ?? ClipOf(_library, clipName);
        var objects = _controller?.Clips.GetValueOrDefault(clipName);
        return clip is null && objects is null ? null : _states[name] = new AnimatorState(name, _controller, clip, objects, Object);
    }

    static Clip? ClipOf(Model? model, string name) =>
        model is null ? null : Array.Find(model.Clips, clip => clip.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    void Go(AnimatorState? next, float fade, float from)
    {
        if (next is null)
            return;
        var before = State;
        Leave();
        if (fade > 0 && _figure is { Model: not null } figure)
        {
            _ = figure.Places;                  // the pose of this moment, from which it fades
            if (_from.Length != figure.Pose.Length)
                _from = new BonePose[figure.Pose.Length];
            figure.Pose.CopyTo(_from);
        }
        (_fade, _fadeLength, _isFinished) = (0, fade, false);
        next.NormalizedTime = from;
        State = next;
        for (var i = 0; i < next.Behaviours.Count; i++)
            next.Behaviours[i].Enter(this, next);
        if (before is null || before == next && fade <= 0)
            return;
        _leaving = before;
        if (fade <= 0)
            Leave();
    }

    void Leave()
    {
        if (_leaving is not { } left)
            return;
        _leaving = null;
        Exit(left);
    }

    void Exit(AnimatorState state)
    {
        for (var i = 0; i < state.Behaviours.Count; i++)
            state.Behaviours[i].Exit(this, state);
    }

    protected override void Step()
    {
        if (_figure is { IsDestroyed: true } || _figure?.Model != _model)
            Begin();
        if (State is not { } state)
            return;
        var pace = state.SpeedParameter is { } parameter ? GetFloat(parameter) : state.Speed;
        state.NormalizedTime += GameTime.Delta * Speed * pace / state.Length;
        state.MoveObjects();
        _fade += GameTime.Delta;
        if (_leaving is { } leaving)
            for (var i = 0; i < leaving.Behaviours.Count; i++)
                leaving.Behaviours[i].Update(this, leaving);
        if (_fade >= _fadeLength)
            Leave();
        for (var i = 0; i < state.Behaviours.Count && State == state; i++)
            state.Behaviours[i].Update(this, state);
        if (State == state && !Take(state) && !state.Loops && state.NormalizedTime >= 1 && !_isFinished)
        {
            // Nothing follows: whoever waits for its end is told, and the last pose stays.
            _isFinished = true;
            Exit(state);
        }
    }

    /// <summary>Takes the first way that is open.</summary>
    bool Take(AnimatorState state)
    {
        foreach (var way in state.Ways)
        {
            if (!IsOpen(way, state) || Find(way.Target(this)) is not { } next || next == state && way.Trigger is null)
                continue;
            if (way.Trigger is not null)
                _triggers.Remove(way.Trigger);
            Go(next, way.Over, 0);
            return true;
        }
        return false;
    }

    bool IsOpen(StateWay way, AnimatorState state)
    {
        if (way.Trigger is not null && !_triggers.Contains(way.Trigger) || way.At is { } at && (state.Loops || state.NormalizedTime < at))
            return false;
        foreach (var condition in way.Conditions)
            if (!condition.Holds(GetFloat(condition.Parameter)))
                return false;
        return true;
    }

    void IPoser.Pose(ModelRenderer figure)
    {
        if (!IsActive || State is not { } state)
            return;
        var pose = figure.Pose;
        figure.Model!.Skeleton.Rest.CopyTo(pose);
        state.Pose(figure);
        if (_fade < _fadeLength && _from.Length == pose.Length)
        {
            var share = _fade / _fadeLength;
            share *= share * (3 - 2 * share);
            for (var i = 0; i < pose.Length; i++)
                pose[i] = BonePose.Mix(_from[i], pose[i], share);
        }
        Breathe(figure);
        TurnHead(figure);
    }
}
