using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Carries reports to an attribution service. Nobody waits for them, and one that gets lost is not sent again.</summary>
public static class AttributionWire
{
    static Action<string, Dictionary<string, string>>? _post;

    /// <summary>Tests look at reports themselves.</summary>
    public static void Use(Action<string, Dictionary<string, string>>? post) => _post = post;

    /// <param name="onReply">Gets what the service answers, if it does.</param>
    internal static void Send(AttributionSettings service, Dictionary<string, string> report, Action<string>? onReply = null)
    {
        if (service.address.Length == 0)
            return;
        if (!Uri.TryCreate(service.address, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttps)
            Log.Error("Attribution reports only go to https addresses.");
        else if (_post is not null)
            _post(service.address, report);
        else
            Scheduler.Run(StartPost(service.address, report, onReply));
    }

    static IEnumerator StartPost(string address, Dictionary<string, string> report, Action<string>? onReply)
    {
        var call = WebCall.Post(address, report);
        yield return call;
        if (call.IsSuccess)
            onReply?.Invoke(call.Text);
        else
            Log.Info($"An attribution report was lost: {call.Error}");
    }

    internal static string UserId => PlayerData.instance.Uid;

    /// <summary>The moment of a report, as people here write it.</summary>
    internal static string Now => $"{VelmoraFormula.UnixTimeToLocalDateTime(VelmoraFormula.UnixTimeNow())}";
}

/// <summary>What is worth reporting, to both services.</summary>
public static class AttributionReports
{
    public static void OnLogin()
    {
        AttributionEventReporter.instance.OnLogin();
        AttributionTokenReporter.instance.OnLogin();
    }

    public static void OnCharacterCreated()
    {
        AttributionEventReporter.instance.OnCharacterCreated();
        AttributionTokenReporter.instance.OnCharacterCreated();
    }

    /// <param name="tutorID">A row of the Guide table.</param>
    public static void OnTutorialCompleted(int tutorID)
    {
        AttributionEventReporter.instance.OnTutorialCompleted(tutorID);
        AttributionTokenReporter.instance.OnTutorialCompleted(tutorID);
    }

    public static void OnPurchaseSuccess(StoreProduct? product)
    {
        AttributionEventReporter.instance.OnPurchaseSuccess(product);
        AttributionTokenReporter.instance.OnPurchaseSuccess(product);
    }
}
