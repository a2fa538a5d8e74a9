using Velmora.Server;

namespace Velmora.Game.Tests;

static class KeptState
{
    /// <summary>Changes what the server keeps of the player, in place of weeks of play.</summary>
    /// <param name="folder">Where its database lies.</param>
    public static void Change<T>(string folder, Action<T> change) where T : class, new()
    {
        using var database = new Database(Path.Combine(folder, "knights.db"));
        database.Run(db =>
        {
            var state = new PlayerState(db, PlayerData.instance.Uid);
            change(state.Get<T>());
            state.Save();
            return (true, true);
        });
    }
}
