using System.Collections;

namespace Velmora.Engine;

/// <summary>
/// A piece of behaviour on an object.
/// <list type="bullet">
/// <item><see cref="Created"/> runs inside the call that attaches or copies it, active or not, parents first.</item>
/// <item><see cref="Enabled"/> and <see cref="Disabled"/> follow every change of "active in the hierarchy" and of <see cref="IsEnabled"/>.</item>
/// <item><see cref="FirstActive"/> runs once, after the first Enabled, as soon as the running callback has returned to the engine.</item>
/// <item><see cref="Step"/> runs every frame while active, after the routines.</item>
/// <item><see cref="Destroyed"/> runs inside the call that destroys it.</item>
/// </list>
/// Nothing runs on a template, only on its copies.
/// </summary>
public abstract class Component : ILiving
{
    bool _isEnabled = true;
    internal bool IsRunning;
    internal bool HadFirstActive;
    internal bool WasCreated;

    public SceneObject Object { get; internal set; } = null!;

    public string Name => Object.Name;

    public bool IsDestroyed { get; internal set; }

    /// <summary>Switches this component off and on, apart from its object.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            if (_isEnabled == value)
                return;
            _isEnabled = value;
            Lifecycle.Refresh(this);
        }
    }

    /// <summary>Enabled, and every object up to the root is active.</summary>
    public bool IsActive => !IsDestroyed && _isEnabled && Object.IsActive;

    public T? Get<T>() where T : class => Object.Get<T>();

    public T GetOrAdd<T>() where T : Component, new() => Object.GetOrAdd<T>();

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>Starts a routine that ends with this component. Its first step runs inside this call.</summary>
    public Routine Run(IEnumerator steps, string? tag = null) => Scheduler.Run(steps, tag, this);

    /// <summary>Starts a routine that ends when this component is destroyed, hidden or switched off.</summary>
    public Routine RunWhileActive(IEnumerator steps, string? tag = null) => Scheduler.Run(steps, tag, this, whileActive: true);

    /// <summary>Removes this component alone; its object stays.</summary>
    public void Remove() => Object.Remove(this);

    protected virtual void Created() { }
    protected virtual void Enabled() { }
    protected virtual void FirstActive() { }
    protected virtual void Step() { }
    protected virtual void Disabled() { }
    protected virtual void Destroyed() { }

    internal void CallCreated() => Lifecycle.Guard(this, static c => c.Created());
    internal void CallEnabled() => Lifecycle.Guard(this, static c => c.Enabled());
    internal void CallFirstActive() => Lifecycle.Guard(this, static c => c.FirstActive());
    internal void CallStep() => Lifecycle.Guard(this, static c => c.Step());
    internal void CallDisabled() => Lifecycle.Guard(this, static c => c.Disabled());
    internal void CallDestroyed() => Lifecycle.Guard(this, static c => c.Destroyed());
}
