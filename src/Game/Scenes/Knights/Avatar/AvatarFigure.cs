/*
 * Builds one drawable model from a knight's body, face, hair and hat, and runs its dissolve
 * effect. A change calls Refresh, which posts Join; Join gathers the parts and materials, merges
 * the meshes in a task and passes the result to Show through MainThread.Await. The flags _isStale
 * and _isJoining let one join run at a time and make a change during it lead to another. Look is
 * one material object that stays the same across joined models.
 */
using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The one model that is made of a knight's parts, on another thread.</summary>
sealed class AvatarFigure(VelmoraAvatar avatar, AvatarParts parts)
{
    const float Gone = 0.3f;                                // of "_DissolveAmount"
    static readonly Color OutlineOfNothing = new(0.1607f, 0.098f, 0.098f);

    readonly ModelRenderer _shown = avatar.Object.GetBelow<ModelRenderer>()!;
    /// <summary>
    /// Owned here: disposed when Show replaces it, or by Dispose.
    /// </summary>
    Model? _joined;
    bool _isStale, _isJoining;

    /// <summary>What the figure is drawn with, whatever it is made of.</summary>
    public Material Look { get; } = new() { Name = "knight" };

    /// <summary>None before the body is there.</summary>
    public SceneObject? Bone(string name) => _shown.Bone(name);

    /// <summary>
    /// Without a model the comparison is with null and gives false, so there are no bones before
    /// the first join is shown.
    /// </summary>
    public bool HasBone(string name) => _shown.Model?.Skeleton.Find(name) >= 0;

    /// <summary>Joins the parts anew before the next frame. Several changes at once cost one.</summary>
    public void Refresh()
    {
        if (_isStale)
            return;
        _isStale = true;
        MainThread.Post(Join);
    }

    public IEnumerator WaitForFigure()
    {
        // Both flags are needed, since Join clears _isStale when it goes on to set _isJoining. A
        // join that failed ends the wait too, so a new figure isn't certain afterwards.
        while (_isStale || _isJoining)
            yield return null;
    }

    void Join()
    {
        // Returning during a join leaves _isStale set, and the running join starts the next one
        // when it ends.
        if (avatar.IsDestroyed || _isJoining)
            return;
        _isStale = false;
        if (parts.Body.Asset is not { } body)
        {
            Show(null);
            return;
        }
        _isJoining = true;
        // ToArray runs the iterator now; left lazy, it would read the parts and the knight's data
        // inside the task.
        var hung = Hung().ToArray();
        // Only a body with exactly two slots takes the skin, in slot 1; others keep their own
        // materials.
        var skin = Dressed(body, body.Slots.Length == 2 ? parts.BodySkin.Asset : null, 1);
        var (hair, hat) = (parts.Hair.Asset, parts.Hat.Asset);
        MainThread.Await(Task.Run(() =>
        {
            var figure = new FigureMesh(body, skin);
            foreach (var (part, materials) in hung)
                if (!figure.Attach(part == hair && hat is not null ? HairUnderHat.Fit(part, hat) : part, materials, AvatarParts.HeadBone))
                    Log.Error($"{body.Name}: 找不到{AvatarParts.HeadBone}, 會導致無法設定{part.Name}");
            return figure.Build([]);
        }), done =>
        {
            _isJoining = false;
            foreach (var part in hung.Select(static part => part.Part).Prepend(body))
                part.Mesh.WasJoined();
            // The fault is checked first because Result of a faulted task throws. After a fault or
            // a rejected result the previous figure stays.
            if (done.IsFaulted)
                Log.Fault($"The figure {body.Name}", done.Exception);
            else if (avatar.IsDestroyed || hung.Any(static part => part.Materials.Any(static material => material.Picture is { IsDisposed: true })))
                done.Result.Dispose();                      // a face that was replaced while it was painted
            else
                Show(done.Result);
            if (_isStale)
                Join();
        });
    }

    void Show(Model? joined)
    {
        _shown.Model = joined;
        if (joined is not null)
        {
            (Look.Picture, Look.HasOutline) = (joined.Slots[0].Material.Picture, joined.Slots[0].Material.HasOutline);
            // Look takes the place of slot 0, whose picture and outline flag were copied into it,
            // so dissolve values set on it outlast a join.
            _shown.Materials = [Look, .. joined.Slots.Skip(1).Select(slot => slot.Material)];
        }
        // Disposed only after the renderer has let go of it.
        _joined?.Dispose();
        _joined = joined;
    }

    /// <summary>What hangs on the head's bone.</summary>
    IEnumerable<(Model Part, Material[] Materials)> Hung()
    {
        if (parts.Face.Asset is { } face)
            yield return (face, FaceMaterials(face));
        // The colour goes to the last slot: index 1 of a hair model with two.
        if (parts.Hair.Asset is { } hair)
            yield return (hair, Dressed(hair, parts.HairColor.Asset, hair.Slots.Length - 1));
        if (parts.Hat.Asset is { } hat)
            yield return (hat, Dressed(hat, null, 0));
    }

    /// <summary>The materials of a model with one of them replaced.</summary>
    static Material[] Dressed(Model model, Material? material, int slot)
    {
        // ConvertAll makes a new array, so a replacement doesn't touch the model's own slots.
        var materials = Array.ConvertAll(model.Slots, static slot => slot.Material);
        if (material is not null)
            materials[slot] = material;
        return materials;
    }

    /// <summary>Skin, eyebrow, eye and mouth, each where the player put it.</summary>
    Material[] FaceMaterials(Model face)
    {
        var materials = Dressed(face, parts.FaceSkin.Asset, (int)EAvatarFaceMaterialID.SkinColor);
        var look = avatar.KnightData;
        Place(EAvatarFaceMaterialID.EyeBrow, parts.EyeBrow, look.EyeBrowUV, 1, look.EyeBrowRotation);
        Place(EAvatarFaceMaterialID.Eye, parts.Eye, look.EyeUV, look.EyeScale, 0);
        Place(EAvatarFaceMaterialID.Mouth, parts.Mouth, look.MouthUV, look.MouthScale, 0);
        return materials;

        void Place(EAvatarFaceMaterialID slot, AvatarPart<Material> part, Vector2 offset, float scale, float turn)
        {
            if (part.Asset is null)
                return;
            // A copy is placed, so one knight's settings don't change the loaded asset. An offset
            // of (0.1, 0) is stored as (-0.1, 0).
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
        Tween.Run(fadeIn ? 0.7f : 0.4f, share => Set(from + (to - from) * share)).WithEase(Ease.OutSine).WithTarget(avatar.Object).OnEnd(() => isDone = true);
        while (!isDone)
            yield return null;
        if (fadeIn)
            Restore();

        // Between 0 and 0.3 the alpha stays at about 1, as 1.3 - 0.3 = 1 and 1.3 - 0 is clamped to
        // 1.
        void Set(float amount) => Dissolve(amount, OutlineOfNothing.WithAlpha(Math.Clamp(1.3f - amount, 0, 1)));
    }

    /// <summary>Nothing of it is dissolved.</summary>
    public void Restore() => Dissolve(0, Color.Clear);

    void Dissolve(float amount, Color outline)
    {
        Look.Set("_DissolveAmount", amount);
        Look.Set("_OutlineColor", outline);
    }

    /// <summary>
    /// A join still running disposes its own result when it finds the avatar destroyed.
    /// </summary>
    public void Dispose() => _joined?.Dispose();
}

/// <summary>The materials of a face, in the order of its model.</summary>
public enum EAvatarFaceMaterialID { SkinColor = 0, EyeBrow = 1, Eye = 2, Mouth = 3 }
