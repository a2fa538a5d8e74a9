using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>What the server of a test keeps of whoever has signed in.</summary>
static class KeptPlayer
{
    /// <param name="folder">That of the test.</param>
    public static void Change<T>(string folder, Action<T> change) where T : class, new()
    {
        using var database = new Database(Path.Combine(folder, "server", "knights.db"));
        database.Run(db =>
        {
            var state = new PlayerState(db, PlayerData.instance.Uid);
            change(state.Get<T>());
            state.Save();
            return (true, true);
        });
    }
}
