using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Uses copies of templates again: damage numbers, buff pop-ups, one-shot effects. It ends with its scene, and all copies with it.</summary>
public sealed class PoolManager : Component
{
    static PoolManager? _instance;

    readonly Dictionary<SceneObject, PoolController> PoolCache = [];        // by template
    readonly Dictionary<SceneObject, PoolController> InstanceCache = [];    // by copy

    public static PoolManager Instance =>
        _instance = _instance.Alive() ?? World.First<PoolManager>() ?? new SceneObject("::Pool Manager::").Add<PoolManager>();

    /// <summary>A copy under a parent, and its component.</summary>
    public static T? DoInstantiate<T>(SceneObject _template, SceneObject? _parent, bool _worldPositionStays = true) where T : class =>
        Instance.Remember(_template, _parent, pool => pool.GetPooled(_parent, _worldPositionStays))?.Get<T>();

    /// <summary>A copy at a place in the world, and its component.</summary>
    public static T? DoInstantiate<T>(SceneObject _template, Vector3 _position, Quaternion _rotation, SceneObject? _parent = null) where T : class =>
        Instance.Remember(_template, _parent, pool => pool.GetPooled(_position, _rotation, _parent))?.Get<T>();

    public static T? DoInstantiate<T>(SceneObject _template) where T : class =>
        DoInstantiate<T>(_template, Vector3.Zero, Quaternion.Identity);

    SceneObject? Remember(SceneObject template, SceneObject? parent, Func<PoolController, SceneObject?> take)
    {
        var pool = GetPool(template, parent);
        var copy = take(pool);
        if (copy is not null)
            InstanceCache[copy] = pool;
        return copy;
    }

    /// <summary>The pool of a template, made on first use below the parent, or beside the template.</summary>
    public PoolController GetPool(SceneObject _t2Obj, SceneObject? _parent)
    {
        if (PoolCache.TryGetValue(_t2Obj, out var pool) && !pool.IsDestroyed)
            return pool;
        pool = new SceneObject(_t2Obj.Name + "_Pool", _parent ?? _t2Obj.Parent).Add<PoolController>();
        pool.Template = _t2Obj;
        return PoolCache[_t2Obj] = pool;
    }

    /// <summary>Gives a copy back to its pool. What no pool made is destroyed.</summary>
    public static void DoDestroy(SceneObject? _obj)
    {
        if (_obj.IsGone())
            return;
        if (Instance.InstanceCache.TryGetValue(_obj!, out var pool) && !pool.IsDestroyed)
        {
            pool.Recycle(_obj!);
            return;
        }
        Log.Detail($"::Pool Manager:: --> Destroyed non-pooled object '{_obj!.Name}'!!");
        _obj.Destroy();
    }
}
