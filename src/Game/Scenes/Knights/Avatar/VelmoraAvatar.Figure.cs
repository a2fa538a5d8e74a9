using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The parts that are loaded, and the one model that is made of them on another thread.
public sealed partial class VelmoraAvatar
{
    const float Gone = 0.3f;                                // of "_DissolveAmount"
    static readonly Color OutlineOfNothing = new(0.1607f, 0.098f, 0.098f);

    readonly AvatarPart<Model> _body = new(AB_NAME_BODY), _face = new(AB_NAME_FACE), _hair = new(AB_NAME_HAIR), _hat = new(AB_NAME_HAIR);
    readonly AvatarPart<Material> _bodySkin = new(AB_NAME_MATERIAL), _faceSkin = new(AB_NAME_MATERIAL), _eyeBrow = new(AB_NAME_MATERIAL);
    readonly AvatarPart<Material> _eye = new(AB_NAME_MATERIAL), _mouth = new(AB_NAME_MATERIAL), _hairColor = new(AB_NAME_MATERIAL);
    readonly Material _look = new() { Name = "knight" };    // what the figure is drawn with, whatever it is made of
    ModelRenderer _figure = null!;
    Model? _joined;
    bool _isStale, _isJoining;

    /// <summary>All parts of a whole figure at once. What can't be loaded is left out; plain clothes and hair stand in for a worn piece.</summary>
    IEnumerator LoadAll(string body, string hat)
    {
        var look = KnightData;
        IsMakeshift = false;
        yield return Wait.All(
            Run(LoadOrLeaveOut(_body, body, LookNames.Body(look.Body))),
            Run(LoadOrLeaveOut(_bodySkin, LookNames.BodySkin(look.SkinColor))),
            Run(LoadOrLeaveOut(_face, LookNames.Face(look.Face))),
            Run(LoadOrLeaveOut(_faceSkin, LookNames.FaceSkin(look.SkinColor))),
            Run(LoadOrLeaveOut(_eyeBrow, LookNames.EyeBrow(look.EyeBrow, look.EyeBrowColor))),
            Run(LoadOrLeaveOut(_eye, LookNames.Eye(look.Eye, look.EyeColor))),
            Run(LoadOrLeaveOut(_mouth, LookNames.Mouth(look.Mouth))),
            Run(LoadOrLeaveOut(_hat, hat)),
            Run(LoadHair()));
        Refresh();
    }

    IEnumerator LoadOrLeaveOut<T>(AvatarPart<T> part, string name, string plain = "") where T : class
    {
        yield return part.Load(name);
        if (part.Name == name)
            yield break;
        IsMakeshift = true;
        part.Unload();
        if (plain.Length > 0 && plain != name)
            yield return part.Load(plain);
    }

    IEnumerator LoadHair()
    {
        yield return LoadOrLeaveOut(_hair, LookNames.Hair(KnightData.HairStyle));
        yield return LoadHairColor();
    }

    /// <summary>The last material of the hair says which colours fit it.</summary>
    IEnumerator LoadHairColor()
    {
        if (_hair.Asset is { Slots: [.., var dyed] })
            yield return _hairColor.Load(LookNames.HairColor(dyed.Material.Name, KnightData.HairColor));
    }

    /// <summary>Gives back every part of the figure.</summary>
    public void UnloadAvatar()
    {
        foreach (var material in (ReadOnlySpan<AvatarPart<Material>>)[_faceSkin, _eyeBrow, _eye, _mouth, _hairColor, _bodySkin])
            material.Unload();
        foreach (var model in (ReadOnlySpan<AvatarPart<Model>>)[_face, _hair, _hat, _body])
            model.Unload();
        EmptyHands();
        Refresh();
    }

    bool HasHead => _body.Asset?.Skeleton.Find(HeadBone) >= 0;

    /// <summary>Joins the parts anew before the next frame. Several changes at once cost one.</summary>
    void Refresh()
    {
        if (_isStale)
            return;
        _isStale = true;
        MainThread.Post(Join);
    }

    IEnumerator WaitForFigure()
    {
        while (_isStale || _isJoining)
            yield return null;
    }

    void Join()
    {
        if (IsDestroyed || _isJoining)
            return;
        _isStale = false;
        if (_body.Asset is not { } body)
        {
            Show(null);
            return;
        }
        _isJoining = true;
        var parts = Parts().ToArray();
        var skin = Dressed(body, body.Slots.Length == 2 ? _bodySkin.Asset : null, 1);
        var (hair, hat) = (_hair.Asset, _hat.Asset);
        MainThread.Await(Task.Run(() =>
        {
            var figure = new FigureMesh(body, skin);
            foreach (var (part, materials, bone) in parts)
                if (!figure.Attach(part == hair && hat is not null ? HairUnderHat.Fit(part, hat) : part, materials, bone))
                    Log.Error($"{body.Name}: 找不到{bone}, 會導致無法設定{part.Name}");
            return figure.Build([]);
        }), done =>
        {
            _isJoining = false;
            foreach (var part in parts.Select(part => part.Part).Prepend(body))
                part.Mesh.WasJoined();
            if (done.IsFaulted)
                Log.Fault($"The figure {body.Name}", done.Exception);
            else if (IsDestroyed || parts.Any(part => part.Materials.Any(material => material.Picture is { IsDisposed: true })))
                done.Result.Dispose();                      // a face that was replaced while it was painted
            else
                Show(done.Result);
            if (_isStale)
                Join();
        });
    }

    void Show(Model? joined)
    {
        _figure.Model = joined;
        if (joined is not null)
        {
            (_look.Picture, _look.HasOutline) = (joined.Slots[0].Material.Picture, joined.Slots[0].Material.HasOutline);
            _figure.Materials = [_look, .. joined.Slots.Skip(1).Select(slot => slot.Material)];
        }
        _joined?.Dispose();
        _joined = joined;
    }

    /// <summary>What hangs on the body.</summary>
    IEnumerable<(Model Part, Material[] Materials, string Bone)> Parts()
    {
        if (_face.Asset is { } face)
            yield return (face, FaceMaterials(face), HeadBone);
        if (_hair.Asset is { } hair)
            yield return (hair, Dressed(hair, _hairColor.Asset, hair.Slots.Length - 1), HeadBone);
        if (_hat.Asset is { } hat)
            yield return (hat, Dressed(hat, null, 0), HeadBone);
    }

    /// <summary>The materials of a model with one of them replaced.</summary>
    static Material[] Dressed(Model model, Material? material, int slot)
    {
        var materials = Array.ConvertAll(model.Slots, static slot => slot.Material);
        if (material is not null)
            materials[slot] = material;
        return materials;
    }

    /// <summary>Skin, eyebrow, eye and mouth, each where the player put it.</summary>
    Material[] FaceMaterials(Model face)
    {
        var materials = Dressed(face, _faceSkin.Asset, (int)EAvatarFaceMaterialID.SkinColor);
        var look = KnightData;
        Place(EAvatarFaceMaterialID.EyeBrow, _eyeBrow, look.EyeBrowUV, 1, look.EyeBrowRotation);
        Place(EAvatarFaceMaterialID.Eye, _eye, look.EyeUV, look.EyeScale, 0);
        Place(EAvatarFaceMaterialID.Mouth, _mouth, look.MouthUV, look.MouthScale, 0);
        return materials;

        void Place(EAvatarFaceMaterialID slot, AvatarPart<Material> part, Vector2 offset, float scale, float turn)
        {
            if (part.Asset is null)
                return;
            var placed = part.Asset.Copy();
            (placed.PictureOffset, placed.PictureScale, placed.PictureTurn) = (-offset, new(scale), turn);
            materials[(int)slot] = placed;
        }
    }

    /// <summary>Lets the figure appear out of nothing, or dissolve.</summary>
    public IEnumerator StartDissolveEffect(bool fadeIn)
    {
        if (_joined is null)
            yield break;
        var (from, to) = fadeIn ? (Gone, 0f) : (0f, Gone);
        var isDone = false;
        Set(from);
        Tween.Run(fadeIn ? 0.7f : 0.4f, share => Set(from + (to - from) * share)).WithEase(Ease.OutSine).WithTarget(Object).OnEnd(() => isDone = true);
        while (!isDone)
            yield return null;
        if (fadeIn)
            Dissolve(0, Color.Clear);

        void Set(float amount) => Dissolve(amount, OutlineOfNothing.WithAlpha(Math.Clamp(1.3f - amount, 0, 1)));
    }

    void Dissolve(float amount, Color outline)
    {
        _look.Set("_DissolveAmount", amount);
        _look.Set("_OutlineColor", outline);
    }

    /// <summary>Hair and cloak hang still, as if it had stood here for long.</summary>
    public void ResetDynamicBone()
    {
        var springs = Object.GetBelow<SpringBones>()!;
        springs.IsEnabled = false;
        springs.IsEnabled = true;
    }
}

/// <summary>The materials of a face, in the order of its model.</summary>
public enum EAvatarFaceMaterialID { SkinColor = 0, EyeBrow = 1, Eye = 2, Mouth = 3 }
