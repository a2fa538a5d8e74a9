using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Base of the managers: each exists once and lives until the game ends. Asking for it creates it, from the built-in template of its name if there is one.
/// Who overrides <see cref="Created"/> runs the base first and sets itself up only if it <see cref="IsInstance"/>.
/// </summary>
public abstract class TSingleton<T> : Component where T : TSingleton<T>, new()
{
    static T? _instance;

    protected bool IsInstance => _instance == this;

    public static T instance
    {
        get
        {
            if (_instance.Alive() is { } known)
                return known;
            _instance = World.First<T>();
            if (World.All<T>().Count > 1)
                Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
            else if (_instance is not null)
                Log.Detail($"[Singleton] Using instance already created: {_instance.Name}");
            else
                Create();
            return _instance!;
        }
    }

    static void Create()
    {
        var name = typeof(T).Name;
        var made = ResourceManager.BuiltIn(name)?.Copy() ?? new SceneObject(name);
        (made.Name, made.IsKept) = (name, true);
        _instance = made.GetOrAdd<T>();
        Log.Detail($"[Singleton] An instance of {name} is needed in the scene, so '{name}' was created.");
    }

    protected override void Created()
    {
        if (_instance.IsGone())
        {
            _instance = (T)this;
            Object.IsKept = true;
        }
        else if (!IsInstance)
        {
            Log.Warning($"Deplicated instance will be destroyed: {Name}");
            Object.Destroy();
        }
    }
}
