using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Uses copies of templates from bundles again, by the template's name, across scenes.</summary>
public sealed class SceneObjectPoolManager : TSingleton<SceneObjectPoolManager>
{
    static readonly Vector3 POSITION_HIDE_GO = new(-9999);

    readonly Dictionary<string, List<SceneObjectPoolData>> dicSceneObjectData = [];

    /// <summary>Hands over a free copy, or a new one as soon as its template is loaded; none when there is no such template.</summary>
    public void GetPoolData(string templatePath, string templateName, Action<SceneObjectPoolData?> onReady)
    {
        if (dicSceneObjectData.GetValueOrDefault(templateName)?.Find(static data => !data.isUsed) is { } free)
            onReady(free);
        else
            Init(templatePath, templateName, onReady);
    }

    void Init(string templatePath, string templateName, Action<SceneObjectPoolData?> onReady) =>
        ResourceManager.Load<SceneObject>(templatePath, templateName, (_, _, template) =>
        {
            if (template is null)
            {
                onReady(null);
                return;
            }
            var go = template.Copy(active: false);
            go.IsKept = true;
            var data = go.Add<SceneObjectPoolData>();
            (data.Manager, data.templatePath, data.templateName) = (this, templatePath, templateName);
            AddInfo(templateName, data);
            onReady(data);
        });

    public void AddInfo(string templateName, SceneObjectPoolData poolData)
    {
        if (!dicSceneObjectData.TryGetValue(templateName, out var all))
            dicSceneObjectData.Add(templateName, all = []);
        all.Add(poolData);
    }

    /// <summary>Marks a copy as used or free.</summary>
    public void UpdateInfo(string templateName, SceneObjectPoolData poolData, bool isEnable)
    {
        if (dicSceneObjectData.GetValueOrDefault(templateName)?.Contains(poolData) == true)
            poolData.isUsed = isEnable;
    }

    /// <summary>Moves a copy out of every camera's sight, and back.</summary>
    public void SetHide(string templateName, SceneObjectPoolData poolData, bool isHide)
    {
        if (poolData.isHided == isHide || !dicSceneObjectData.ContainsKey(templateName))
            return;
        poolData.isHided = isHide;
        poolData.Object.Position += isHide ? POSITION_HIDE_GO : -POSITION_HIDE_GO;
    }

    /// <summary>Forgets a copy and destroys its object.</summary>
    public void DestroySceneObject(string templateName, SceneObjectPoolData poolData)
    {
        if (dicSceneObjectData.GetValueOrDefault(templateName)?.Remove(poolData) != true)
            return;
        poolData.Object.Destroy();
        ResourceManager.Unload(poolData.templatePath, templateName);
    }
}

/// <summary>On each copy of a <see cref="SceneObjectPoolManager"/>.</summary>
public sealed class SceneObjectPoolData : Component
{
    internal SceneObjectPoolManager Manager = null!;

    public string templatePath = "";
    public string templateName = "";
    public bool isUsed;
    public bool isHided;

    /// <summary>Shows it and marks it as used, or hides it and lets others use it.</summary>
    public new void SetActive(bool isEnable)
    {
        Manager.UpdateInfo(templateName, this, isEnable);
        Object.SetActive(isEnable);
    }

    public void Hide(bool isHide) => Manager.SetHide(templateName, this, isHide);

    protected override void Destroyed() => Manager.DestroySceneObject(templateName, this);
}
