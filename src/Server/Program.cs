/*
 * Starts the server in this process, prints its three addresses and blocks until SIGINT or SIGTERM
 * arrives, then stops it and exits with 0; a StartException ends the program with 1.
 */
using System.Runtime.InteropServices;
using Velmora.Server;

// Runs the server alone: folder of the database, port.
var folder = args.ElementAtOrDefault(0) ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "velmora", "server");
var port = int.Parse(args.ElementAtOrDefault(1) ?? "8800");

LocalServer server;
try
{
    server = LocalServer.Start(new ServerOptions { DataFolder = folder, Port = port });
}
catch (StartException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
Console.WriteLine($"game {server.GameAddress}\ncontent {server.ContentAddress}\nbundles {server.BundleAddress}");

using var stopped = new ManualResetEventSlim();
void Stop(PosixSignalContext signal)
{
    // Without this the signal would end the process by itself, before the main thread gets to
    // server.Stop().
    signal.Cancel = true;
    stopped.Set();
}
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
stopped.Wait();
server.Stop();
return 0;
