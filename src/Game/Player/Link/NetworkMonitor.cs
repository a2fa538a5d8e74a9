/*
 * Repeats the maintenance check until it succeeds, then starts the key exchange once for that
 * check. InitServer begins a try; after a failure AllowNextTry waits and clears _startInitServer,
 * and the next Step begins another. IsInitServer tells only that the check has passed: the
 * exchange ends later, and its result is just logged.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Where a scene holds one, it checks the game server until that lets players in, and then agrees a key with it.</summary>
public sealed class NetworkMonitor : Component
{
    const float SecondsToNextTry = 3;

    static NetworkMonitor? _instance;

    /// <summary>
    /// True from the start of a try until its pause is over, and for good after success. A check
    /// that fails at second 10 is repeated in the first Step after second 13.
    /// </summary>
    bool _startInitServer;

    public bool IsInitServer { get; private set; }

    public static NetworkMonitor Instance
    {
        get
        {
            if (_instance.IsGone())
                Init();
            return _instance!;
        }
    }

    public static void Init()
    {
        _instance = World.First<NetworkMonitor>() ?? new SceneObject("NetworkMonitor").Add<NetworkMonitor>();
        _instance.Object.IsKept = true;
    }

    protected override void FirstActive()
    {
        // A second monitor leaves before InitServer, so it starts no check of its own.
        if (_instance.Alive() is { } other && other != this)
        {
            Object.Destroy();
            Log.Warning("Already have <color=teal><b>NetworkMonitor</b></color>.");
            return;
        }

        Init();
        InitServer();
    }

    protected override void Step()
    {
        if (!IsInitServer && !_startInitServer)
            InitServer();
    }

    /// <summary>Goes on when the server lets players in.</summary>
    public IEnumerator StartInitServer()
    {
        // Starts one try only; repeats come from Step, on which the loop below depends.
        InitServer();
        while (!IsInitServer)
            yield return null;
    }

    public void InitServer()
    {
        _startInitServer = true;
        NetworkManager.instance.CheckServer((success, text) =>
        {
            Tell("CheckServer", success, text);
            if (success)
            {
                IsInitServer = true;
                // The reply may arrive after this component is destroyed; then no further try is
                // prepared.
                NetworkManager.instance.ExchangeKey(static (agreed, error) => Tell("ExchangeKey", agreed, error));
            }
            else if (!IsDestroyed)
                Run(AllowNextTry());
        });
    }

    static void Tell(string step, bool success, string? error)
    {
        if (success)
            Log.Detail($"{step}: {success}");
        else
            Log.Error($"{step}: {success}\nErrorMsg: {error}");
    }

    IEnumerator AllowNextTry()
    {
        yield return Wait.RealSeconds(SecondsToNextTry);
        _startInitServer = false;
    }
}
