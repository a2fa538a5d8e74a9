/*
 * Collects the reports meant for two attribution services in a list and compares them with what
 * each moment in the game should send. The constructor puts a delegate in place of the wire, so a
 * report ends in _reports as an address and its values. Both the wire and the addresses outlive a
 * single test, so Dispose resets them.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>What the attribution services are told, and that nobody is told anything without an address.</summary>
public sealed class AttributionTests : StageTest
{
    static readonly StoreProduct Product = new("tier1", "一顆諾言", "60 鑽石", "TWD", 30, "NT$30");

    readonly List<(string Address, Dictionary<string, string> Values)> _reports = [];

    public AttributionTests()
    {
        AttributionWire.Use((address, report) => _reports.Add((address, report)));
        PlayerData.instance.Uid = "77";
    }

    public override void Dispose()
    {
        AttributionWire.Use(null);
        SetAddresses("");
        base.Dispose();
    }

    /// <summary>
    /// Both services get the same address, so one call turns both on, or off with an empty text.
    /// </summary>
    static void SetAddresses(string address) =>
        (NetworkConnectSettings.Instance.attributionEvents.address, NetworkConnectSettings.Instance.attributionTokens.address) = (address, address);

    [Theory]
    [InlineData("sign-in", "af_login_times:af_login_times=3 af_login: k2pdxu:")]
    [InlineData("knight", "af_create_character:af_create_character=True q7wmza:")]
    [InlineData("guide", "af_tutorial_completion:af_success=True,af_content_id=1005 b4cqfi:content_id=1005")]
    [InlineData("purchase", "af_purchase:af_revenue=NT$30,af_currency=TWD,af_content_type=60 鑽石 r8tlvo:revenue=30.0,currency=TWD,content_info=60 鑽石")]
    public void Both_services_are_told(string moment, string expected)
    {
        // In the sign-in case the stored 2 comes out as af_login_times=3.
        Preferences.Set("APP_LAUNCHED_TIMES", 2);
        SetAddresses("https://count.example/report");
        // Reading the instance brings the reporter to life; what it reports by itself is cleared
        // away below, so that only the moment under test remains.
        _ = AttributionTokenReporter.instance;
        Player.Wait(0.1f);
        _reports.Clear();                                           // of its start

        Tell(moment);
        // These keys are left out of the comparison. Each report becomes its event name, or its
        // event_token when it has no event, then a colon and the remaining pairs; "q7wmza:" is
        // thus a report with nothing else to tell.
        string[] common = ["dev_key", "app_id", "event", "af_customer_user_id", "af_date_a", "app_token", "environment", "event_token", "user_id", "date"];
        Assert.Equal(expected, string.Join(' ', _reports.Select(report => (report.Values.GetValueOrDefault("event") ?? report.Values["event_token"]) + ":"
            + string.Join(',', report.Values.Where(value => !common.Contains(value.Key)).Select(value => $"{value.Key}={value.Value}")))));
        Assert.All(_reports, static report => Assert.Contains("77", report.Values.Values));
    }

    static void Tell(string moment)
    {
        switch (moment)
        {
            case "sign-in": AttributionReports.OnLogin(); break;
            case "knight": AttributionReports.OnCharacterCreated(); break;
            case "guide": AttributionReports.OnTutorialCompleted(1005); break;
            default: AttributionReports.OnPurchaseSuccess(Product); break;
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://count.example/report")]
    [InlineData("file:///tmp/report")]
    public void Reports_go_over_https_or_nowhere(string address)
    {
        Expect("https");
        SetAddresses(address);
        AttributionReports.OnLogin();
        // Gives a report time to arrive, as the list would be empty right after the call in any
        // case.
        Player.Wait(0.1f);
        Assert.Empty(_reports);
    }
}
