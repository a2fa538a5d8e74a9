using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Something that stands once in a scene, and is found there; it is never made by itself, and ends with its scene.</summary>
public abstract class UIBase<T> : Component where T : UIBase<T>
{
    static T? _instance;

    public static T? instance
    {
        get
        {
            if (_instance.IsGone())
            {
                var all = World.All<T>();
                _instance = all.FirstOrDefault();
                if (all.Count > 1)
                    Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
            }
            return _instance;
        }
    }

    protected override void Created()
    {
        if (_instance.IsGone())
            _instance = (T)this;
        else if (_instance != this)
        {
            Log.Warning($"Deplicated instance will be destroyed: {Name}");
            Object.Destroy();
        }
    }
}
