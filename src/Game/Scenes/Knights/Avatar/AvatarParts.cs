using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>All that a knight's look is made of, as it was loaded.</summary>
sealed class AvatarParts(VelmoraAvatar avatar)
{
    public const string HeadBone = "L11";

    public readonly AvatarPart<Model> Body = new(VelmoraAvatar.AB_NAME_BODY), Face = new(VelmoraAvatar.AB_NAME_FACE);
    public readonly AvatarPart<Model> Hair = new(VelmoraAvatar.AB_NAME_HAIR), Hat = new(VelmoraAvatar.AB_NAME_HAIR);
    public readonly AvatarPart<Material> BodySkin = new(VelmoraAvatar.AB_NAME_MATERIAL), FaceSkin = new(VelmoraAvatar.AB_NAME_MATERIAL);
    public readonly AvatarPart<Material> EyeBrow = new(VelmoraAvatar.AB_NAME_MATERIAL), Eye = new(VelmoraAvatar.AB_NAME_MATERIAL);
    public readonly AvatarPart<Material> Mouth = new(VelmoraAvatar.AB_NAME_MATERIAL), HairColor = new(VelmoraAvatar.AB_NAME_MATERIAL);

    KnightData Look => avatar.KnightData;

    /// <summary>Something could not be loaded, and the look has to do without.</summary>
    public bool IsMakeshift { get; private set; }

    public bool HasHead => Body.Asset?.Skeleton.Find(HeadBone) >= 0;

    public bool AreWhole => HasHead && Face.Asset is not null && Hair.Asset is not null;

    /// <summary>All parts of a whole figure at once. What can't be loaded is left out; plain clothes and hair stand in for a worn piece.</summary>
    public IEnumerator LoadAll(string body, string hat)
    {
        var look = Look;
        IsMakeshift = false;
        yield return Wait.All(
            avatar.Run(LoadOrLeaveOut(Body, body, LookNames.Body(look.Body))),
            avatar.Run(LoadOrLeaveOut(BodySkin, LookNames.BodySkin(look.SkinColor))),
            avatar.Run(LoadOrLeaveOut(Face, LookNames.Face(look.Face))),
            avatar.Run(LoadOrLeaveOut(FaceSkin, LookNames.FaceSkin(look.SkinColor))),
            avatar.Run(LoadOrLeaveOut(EyeBrow, LookNames.EyeBrow(look.EyeBrow, look.EyeBrowColor))),
            avatar.Run(LoadOrLeaveOut(Eye, LookNames.Eye(look.Eye, look.EyeColor))),
            avatar.Run(LoadOrLeaveOut(Mouth, LookNames.Mouth(look.Mouth))),
            avatar.Run(LoadOrLeaveOut(Hat, hat)),
            avatar.Run(LoadHairOrLeaveOut()));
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

    IEnumerator LoadHairOrLeaveOut()
    {
        yield return LoadOrLeaveOut(Hair, LookNames.Hair(Look.HairStyle));
        yield return LoadHairColor();
    }

    /// <summary>Other hair, or another hat over it.</summary>
    public IEnumerator LoadHead(string hat)
    {
        yield return Wait.All(avatar.Run(Hair.Load(LookNames.Hair(Look.HairStyle))), avatar.Run(Hat.Load(hat)));
        yield return LoadHairColor();
    }

    /// <summary>The last material of the hair says which colours fit it.</summary>
    public IEnumerator LoadHairColor()
    {
        if (Hair.Asset is { Slots: [.., var dyed] })
            yield return HairColor.Load(LookNames.HairColor(dyed.Material.Name, Look.HairColor));
    }

    public void Unload()
    {
        foreach (var material in (ReadOnlySpan<AvatarPart<Material>>)[FaceSkin, EyeBrow, Eye, Mouth, HairColor, BodySkin])
            material.Unload();
        foreach (var model in (ReadOnlySpan<AvatarPart<Model>>)[Face, Hair, Hat, Body])
            model.Unload();
    }
}
