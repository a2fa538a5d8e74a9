using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who a player is at a provider. Others know that id, so it counts only with the provider's own signed word for it.</summary>
sealed record OutsideId(string Column, string Id)
{
    /// <summary>None when the request names a device only.</summary>
    public static OutsideId? Of(ULogin request, Call call) => Of(request, call, google: "4", facebook: "3", proof: "2");
    public static OutsideId? Of(UCreate request, Call call) => Of(request, call, google: "4", facebook: "3", proof: "2");
    public static OutsideId? Of(UBind request, Call call) => Of(request, call, google: "3", facebook: "2", proof: "1");

    static OutsideId? Of(UMessageBase request, Call call, string google, string facebook, string proof) =>
        request.Params.ContainsKey(google) ? Prove(call.Google, request, google, proof)
        : request.Params.ContainsKey(facebook) ? Prove(call.Facebook, request, facebook, proof)
        : null;

    static OutsideId Prove(Provider provider, UMessageBase request, string id, string proof) =>
        request.Params.GetValueOrDefault(id) is string { Length: > 0 } named
        && request.Params.GetValueOrDefault(proof) is string signed && provider.Check(signed) == named
            ? new OutsideId($"{provider.Name}Id", named)
            : throw new RefusedException(EReturnCode.LOGIN_FAIL);
}
