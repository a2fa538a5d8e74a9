/*
 * Sends events under fixed tokens through AttributionWire and asks the service for the player's
 * attribution. Init sends a report without an event token, and it is the only one whose answer is
 * read. OnReply compares the attribution in that answer with the one in the preferences, and a new
 * one is stored and sent back.
 */
using System.Text.Json;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Reports to the service that knows events by short tokens. It also tells where the player came from, which is reported back.</summary>
public sealed class AttributionTokenReporter : TSingleton<AttributionTokenReporter>
{
    const string LOGIN_TOKEN = "k2pdxu", CREATE_CHARACTER_TOKEN = "q7wmza", REVENUE_TOKEN = "r8tlvo", TUTOR_COMPLETED_TOKEN = "b4cqfi";
    const string USER_ID = "user_id", DATE = "date", CONTENT_ID = "content_id", CONTENT_INFO = "content_info", CONTENT_ATTRIBUTION = "content_attribution";
    const string KnownAttribution = "ATTRIBUTION";                  // in the preferences

    static AttributionSettings Service => NetworkConnectSettings.Instance.attributionTokens;

    protected override void FirstActive()
    {
        // Only the object that is the instance asks, so another copy sends no second request.
        if (IsInstance)
            Init();
    }

    public void Init() => AttributionWire.Send(Service, WithApp([]), OnReply);

    void OnReply(string text)
    {
        try
        {
            // The raw JSON text is compared, so even another order of properties counts as a
            // change. The same answer at the next start does nothing. An answer that isn't an
            // object, or has no attribution, is passed over silently.
            if (Json.Read<JsonElement>(text) is { ValueKind: JsonValueKind.Object } reply && reply.TryGetProperty("attribution", out var attribution)
                && attribution.GetRawText() != Preferences.GetText(KnownAttribution))
                OnAttributionChanged(attribution.GetRawText());
        }
        catch (JsonException)
        {
            Log.Info("The attribution service answers with something else.");
        }
    }

    /// <param name="attribution">JSON text.</param>
    public void OnAttributionChanged(string attribution)
    {
        Log.Detail($"Attribution: {attribution}");
        // Stored before it is sent: if the report is lost, the same attribution is not reported
        // again. This report is built without NewEvent, so it carries no user or date.
        Preferences.Set(KnownAttribution, attribution);
        Send(new() { ["event_token"] = CREATE_CHARACTER_TOKEN, [CONTENT_ATTRIBUTION] = attribution });
    }

    static Dictionary<string, string> NewEvent(string eventToken) =>
        new() { ["event_token"] = eventToken, [USER_ID] = AttributionWire.UserId, [DATE] = AttributionWire.Now };

    static Dictionary<string, string> WithApp(Dictionary<string, string> report)
    {
        (report["app_token"], report["environment"]) = (Service.key, Service.environment);
        // The dictionary passed in is filled and returned, not copied, so callers must give a
        // report of their own.
        return report;
    }

    static void Send(Dictionary<string, string> report) => AttributionWire.Send(Service, WithApp(report));

    public void OnLogin() => Send(NewEvent(LOGIN_TOKEN));

    public void OnPurchaseSuccess(StoreProduct? product)
    {
        if (product is null)
            return;
        // The price always has a decimal point and one to three decimals, whatever the language of
        // the machine: 5 gives "5.0" and 4.99 gives "4.99".
        var report = NewEvent(REVENUE_TOKEN);
        (report["revenue"], report["currency"], report[CONTENT_INFO]) =
            (FormattableString.Invariant($"{(double)product.price:0.0##}"), product.currency, product.description);
        Send(report);
    }

    public void OnTutorialCompleted(int tutorID)
    {
        var report = NewEvent(TUTOR_COMPLETED_TOKEN);
        report[CONTENT_ID] = $"{tutorID}";
        Send(report);
    }

    public void OnCharacterCreated() => Send(NewEvent(CREATE_CHARACTER_TOKEN));
}
