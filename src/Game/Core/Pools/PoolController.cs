using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The free copies of one template; they wait below this object, switched off.</summary>
public sealed class PoolController : Component
{
    readonly Queue<SceneObject> _pool = [];

    public SceneObject Template { get; internal set; } = null!;

    /// <summary>Copies that are free.</summary>
    public int Count => _pool.Count;

    /// <summary>A copy at a place in the world, as large as its template; its components begin anew.</summary>
    public SceneObject? GetPooled(Vector3 _position, Quaternion _rotation, SceneObject? _parent)
    {
        if (Take(_parent, keepWorld: false) is not { } copy)
            return null;
        copy.LocalScale = Template.LocalScale;
        copy.Position = _position;
        copy.Rotation = _rotation;
        copy.SetActive(true);
        copy.StartAgain();
        return copy;
    }

    /// <summary>A copy under a parent, at its template's place there or in the world, in its own size.</summary>
    public SceneObject? GetPooled(SceneObject? _parent, bool _worldPositionStays)
    {
        if (Take(_parent, _worldPositionStays) is not { } copy)
            return null;
        copy.LocalScale = Vector3.One;
        copy.SetActive(true);
        return copy;
    }

    SceneObject? Take(SceneObject? parent, bool keepWorld)
    {
        if (!_pool.TryDequeue(out var copy))
            return Template.Copy(parent, keepWorld: keepWorld);
        if (copy.IsDestroyed)
        {
            Log.Error($"::Pool Controller '{Name}':: is not Avalible!! Plz check agin!");
            return null;
        }
        copy.SetParent(parent, keepWorld);
        return copy;
    }

    public void Recycle(SceneObject _obj)
    {
        if (_pool.Contains(_obj))
            return;                                     // given back twice
        _obj.SetActive(false);
        _obj.SetParent(Object);
        _pool.Enqueue(_obj);
    }
}
