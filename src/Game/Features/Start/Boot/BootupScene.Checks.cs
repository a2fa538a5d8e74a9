/*
 * Asks the servers three things during the start: whether this version may play, whether they are
 * in maintenance, and for a key. Each coroutine sends a request, waits until its callback has
 * filled a nullable answer, and on failure shows a message box and loops once the player confirms.
 * What they learn is left in assetbundleSize and isMaintenance, which StartBootup and the download
 * steps read. The version check therefore has to come before the download prompt, and
 * StartServerConnection runs only if StartCheckServer found no maintenance.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Whether this program may play, and whether the servers let players in.
public sealed partial class BootupScene
{
    const string Maintenance = "maintenance";
    const int BytesToMegabytes = 20;                // as a shift

    /// <summary>Where a new version is to be had; empty for the game's page.</summary>
    public string GOOGLEPLAY_STORE_URL = "";

    /// <summary>Megabytes of all bundles.</summary>
    ulong assetbundleSize;

    IEnumerator StartCheckServerVersion()
    {
        var path = "version/android/" + Runtime.Options.Version;
        while (true)
        {
            (EReturnCode Code, string Text)? answer = null;
            // The answer is declared inside the loop, so each try begins at null and can't pass on
            // the reply of the one before.
            VelmoraMessageMgr.RequestCheckVersion(path, (code, text) => answer = (code, text));
            yield return Wait.Until(() => answer is not null);
            if (answer!.Value is (EReturnCode.VERSION_CORRECT, var size))
            {
                // The shift rounds down: 157,286,399 bytes give 149. Text that is no number counts
                // as 0.
                assetbundleSize = (ulong.TryParse(size, out var bytes) ? bytes : 0) >> BytesToMegabytes;
                Log.Detail($"StartCheckServerVersion: {size}");
                yield break;
            }
            // Any code other than VERSION_CORRECT and NETWORK_ERROR counts as too old.
            var isOld = answer.Value.Code != EReturnCode.NETWORK_ERROR;     // without a connection no page would help
            if (isOld)
                VelmoraUIRoot.instance.OpenPage(GOOGLEPLAY_STORE_URL.Length > 0 ? GOOGLEPLAY_STORE_URL : NetworkConnectSettings.FanPage);
            yield return StartShowNetworkMsgBox($"CheckServerVersion\n{answer.Value.Code}{(isOld ? $"\n{TooOld}" : "")}");
        }
    }

    IEnumerator StartCheckServer()
    {
        while (true)
        {
            (bool IsSuccess, string Text)? answer = null;
            NetworkManager.instance.SendAndReceiveApi("server", (success, text) => answer = (success, text));
            yield return Wait.Until(() => answer is not null);
            // A success whose text has no non-empty part is handled like a failed request.
            if (answer!.Value.IsSuccess && answer.Value.Text.Split(NetworkManager.PartEnd, StringSplitOptions.RemoveEmptyEntries) is [var status, ..])
            {
                // Written on each success, because the static flag may still hold the result of an
                // earlier start.
                isMaintenance = status.Contains("503");
                yield break;
            }
            Log.Error("<b>[StartCheckServer]</b> 處理連線失敗 error=" + answer.Value.Text);
            yield return StartShowNetworkMsgBox("StartCheckServer\nNETWORK_ERROR");
        }
    }

    /// <summary>Agrees a key with the game server, unless that one is in maintenance.</summary>
    IEnumerator StartServerConnection()
    {
        while (true)
        {
            (bool IsSuccess, string? Text)? answer = null;
            // When the server is up, only the ExchangeKey callback fills the answer, so the single
            // wait below spans both requests.
            NetworkManager.instance.CheckServer((isUp, reason) =>
            {
                Log.Detail($"CheckServer: isSuccess={isUp}\n{reason}");
                if (isUp)
                    NetworkManager.instance.ExchangeKey((success, text) =>
                    {
                        Log.Detail($"ExchangeKey: isSuccess2={success}; msg={text}");
                        answer = (success, text);
                    });
                else
                    answer = (false, reason);
            });
            yield return Wait.Until(() => answer is not null);
            // Maintenance is recognised by this exact text, and ends the loop although the request
            // itself did not succeed.
            isMaintenance = answer!.Value.Text == Maintenance;
            if (isMaintenance || answer.Value.IsSuccess)
                yield break;
            Log.Error("Retry: StartServerConnection");
            yield return StartShowNetworkMsgBox(answer.Value.Text is { Length: > 0 } text ? text : "ExchangeKey\nNETWORK_ERROR");
        }
    }
}
