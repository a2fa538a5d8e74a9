using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows the model of an item on a screen: a camera of its own draws it into a texture. It turns by itself or by the finger.</summary>
public class VelmoraModelCamera : Component
{
    const string AB_NAME_WEAPON = "weapon", AB_NAME_OTHERS = "others", Grip = "L16";
    const float ROTATE_TIME = 8;                            // seconds for a whole turn
    const float DragTurn = 0.15f;                           // degrees for each unit of the finger's way

    public Camera Cam = null!;

    /// <summary>Pixels of the texture that is made when the camera has none.</summary>
    public Vector2 TextureSize = new(512);

    /// <summary>Holds the models, and turns.</summary>
    public SceneObject ModelTrans = null!;

    Vector3 localPosition;
    Quaternion localRotation = Angles.ToRotation(new(0, 0, 35));
    RenderTexture? rtCamera;
    (string Bundle, string Asset)? _current, _preloaded;
    string? _wanted;                                        // loads may end in another order
    SceneObject? _currentModel, _preloadModel;
    bool _hasPreload;
    Tween? _tweenRotate;

    protected override void Created()
    {
        Cam.Mask = Layers.Mask(Layers.ModelToRenderTexture);
        if (Cam.Target is null)
            Cam.Target = rtCamera = new RenderTexture((int)TextureSize.X, (int)TextureSize.Y);
    }

    protected override void Destroyed()
    {
        UnloadCurrentModel();
        Drop(ref _preloadModel, ref _preloaded);
        if (rtCamera is null)
            return;
        Cam.Target = null;
        rtCamera.Dispose();
        rtCamera = null;
    }

    public Texture? GetTexture() => Cam.Target;

    /// <summary>Loads what it always shows; its scene runs this when everything else is there.</summary>
    public virtual IEnumerator InitModel()
    {
        yield break;
    }

    /// <summary>For models placed from now on.</summary>
    public void SetLocalTransform(Vector3 localPosition, Quaternion localRotation) => (this.localPosition, this.localRotation) = (localPosition, localRotation);

    /// <summary>The bundle of an item's model; none for items without one.</summary>
    public static string? GetWeaponOrOthersAbName(Entity_Item.Param item) =>
        VelmoraTableUtility.IsWeapon(item) ? AB_NAME_WEAPON : VelmoraTableUtility.GetItemType(item) == ItemType.ATTRIBUTE_STONE ? AB_NAME_OTHERS : null;

    static string NameOf(Entity_Item.Param item) =>
        VelmoraTableUtility.GetItemType(item) is ItemType.ONE_HANDED_WEAPONS or ItemType.FIST_CLAWS ? $"{item.tex_id}l" : item.tex_id;

    public void LoadModel(int itemId)
    {
        if (VelmoraTable.Item.Get(itemId) is not { } item || GetWeaponOrOthersAbName(item) is not { } bundle)
            return;
        _wanted = NameOf(item);
        if (_current?.Asset == _wanted)
            return;
        ResourceManager.Load<SceneObject>(bundle, _wanted, (_, asset, template) =>
        {
            if (IsDestroyed || asset != _wanted)
            {
                if (template is not null)
                    ResourceManager.Unload(bundle, asset);
                return;
            }
            UnloadCurrentModel();
            if (template is null)
                return;
            _current = (bundle, asset);
            _currentModel = Place(template, item);
        });
    }

    SceneObject Place(SceneObject template, Entity_Item.Param item)
    {
        var model = template.Copy(ModelTrans);
        model.SetLayerBelow(Layers.ModelToRenderTexture);
        SetModelTrans(model, MathF.Abs(item.model_scale) < 0.0001f ? 1 : item.model_scale);
        return model;
    }

    /// <summary>Weapons lie with their grip where others have their origin.</summary>
    public void SetModelTrans(SceneObject trans, float scale)
    {
        (trans.LocalRotation, trans.LocalScale, trans.LocalPosition) = (localRotation, new(scale), localPosition);
        if (trans.Find(Grip) is { } grip)
            trans.Position -= grip.Position - trans.Position;
    }

    public void UnloadCurrentModel()
    {
        Drop(ref _currentModel, ref _current);
        _wanted = null;
    }

    static void Drop(ref SceneObject? model, ref (string Bundle, string Asset)? asset)
    {
        model.Alive()?.Destroy();
        if (asset is { } held)
            ResourceManager.Unload(held.Bundle, held.Asset);
        (model, asset) = (null, null);
    }

    /// <summary>Loads a weapon that isn't seen before <see cref="SwitchModel"/>.</summary>
    public IEnumerator StartPreloadModel(int itemId)
    {
        _hasPreload = true;
        if (VelmoraTable.Item.Get(itemId) is not { } item || _preloaded?.Asset == NameOf(item))
            yield break;
        yield return ResourceManager.StartLoad<SceneObject>(AB_NAME_WEAPON, NameOf(item), (_, asset, template) =>
        {
            if (template is null)
                return;
            if (IsDestroyed)
            {
                ResourceManager.Unload(AB_NAME_WEAPON, asset);
                return;
            }
            Drop(ref _preloadModel, ref _preloaded);
            _preloaded = (AB_NAME_WEAPON, asset);
            _preloadModel = Place(template, item);
            _preloadModel.SetActive(false);
        });
    }

    public void SwitchModel()
    {
        if (!_hasPreload || _preloadModel is null)
            return;
        _hasPreload = false;
        Drop(ref _currentModel, ref _current);
        (_currentModel, _current, _preloadModel, _preloaded) = (_preloadModel, _preloaded, null, null);
        _currentModel.SetActive(true);
    }

    public void OnDragModel(PointerEvent e) => ModelTrans.LocalRotation *= Angles.ToRotation(new(0, DragTurn * e.Delta.X, 0));

    public void RotateModel(bool enable)
    {
        _tweenRotate?.Kill();
        _tweenRotate = enable ? ModelTrans.TurnBy(new(0, 360, 0), ROTATE_TIME).WithEase(Ease.Linear).WithLoops(-1) : null;
    }
}
