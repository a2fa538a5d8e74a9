using Velmora.Server;

var folder = args.Length > 0 ? args[0] : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "velmora");
var port = args.Length > 1 ? int.Parse(args[1]) : 8800;

using var server = LocalServer.Start(new ServerOptions { DataFolder = folder, Port = port });
Console.WriteLine($"game {server.GameAddress}\ncontent {server.ContentAddress}\nbundles {server.BundleAddress}");

var stopped = new ManualResetEventSlim();
Console.CancelKeyPress += (_, key) =>
{
    key.Cancel = true;
    stopped.Set();
};
stopped.Wait();
