/*
 * Turns game events into named reports and hands them to AttributionWire. Each public method picks
 * an event name and its extra values, and Send adds the fields that every report carries. The
 * number of sign-ins is kept in the preferences, so it goes on from one run to the next.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Reports to the service that knows events by their names, and counts the sign-ins on this machine.</summary>
public sealed class AttributionEventReporter : TSingleton<AttributionEventReporter>
{
    const string APP_LAUNCHED_TIMES = "APP_LAUNCHED_TIMES", LOGIN_TIMES = "af_login_times", CREATE_CHARACTER = "af_create_character";

    static AttributionSettings Service => NetworkConnectSettings.Instance.attributionEvents;

    static void Send(string name, params ReadOnlySpan<(string Key, string Value)> values)
    {
        var report = new Dictionary<string, string>
        {
            ["dev_key"] = Service.key, ["app_id"] = Service.appId, ["event"] = name,
            ["af_customer_user_id"] = AttributionWire.UserId, ["af_date_a"] = AttributionWire.Now,
        };
        // Written by index, so an extra value with the key of a common field replaces it instead
        // of throwing.
        foreach (var (key, value) in values)
            report[key] = value;
        AttributionWire.Send(Service, report);
    }

    public void OnLogin()
    {
        // One sign-in makes two reports: first the raised count, then af_login.
        OnAppLaunched();
        Send("af_login");
    }

    public void OnAppLaunched()
    {
        // The count is stored before it is sent, so a lost report doesn't make it fall back. With
        // 4 stored, 5 is stored and sent as text.
        var times = Preferences.GetInt(APP_LAUNCHED_TIMES) + 1;
        Preferences.Set(APP_LAUNCHED_TIMES, times);
        Send(LOGIN_TIMES, (LOGIN_TIMES, $"{times}"));
    }

    public void OnPurchaseSuccess(StoreProduct? product)
    {
        if (product is not null)
            Send("af_purchase", ("af_revenue", product.priceText), ("af_currency", product.currency), ("af_content_type", product.description));
    }

    public void OnTutorialCompleted(int tutorID) => Send("af_tutorial_completion", ("af_success", "True"), ("af_content_id", $"{tutorID}"));

    public void OnCharacterCreated() => Send(CREATE_CHARACTER, (CREATE_CHARACTER, "True"));
}
