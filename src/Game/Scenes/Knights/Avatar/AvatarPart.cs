using System.Collections;

namespace Velmora.Game;

/// <summary>A model or material that belongs to a look. Another one takes its place as soon as it has arrived.</summary>
sealed class AvatarPart<T>(string bundle) where T : class
{
    int _asked;

    /// <summary>Empty when there is none.</summary>
    public string Name { get; private set; } = "";

    public T? Asset { get; private set; }

    /// <summary>Whoever waits for this can tell by the name whether it came. Asked twice, the last one stays. Without a name there is none.</summary>
    public IEnumerator Load(string name)
    {
        var mine = ++_asked;
        if (name.Length == 0)
            Unload();
        if (name == Name)
            yield break;
        yield return ResourceManager.StartLoad<T>(bundle, name, (_, _, asset) =>
        {
            if (asset is null)
                return;
            if (mine != _asked)
            {
                ResourceManager.Unload(bundle, name);
                return;
            }
            Unload();
            (Name, Asset) = (name, asset);
        });
    }

    /// <summary>Gives it back, and whatever is still on its way.</summary>
    public void Unload()
    {
        _asked++;
        if (Name.Length > 0)
            ResourceManager.Unload(bundle, Name);
        (Name, Asset) = ("", null);
    }
}
