using Velmora.Server;

namespace Velmora.Game.Tests;

static class KeptByServer
{
    /// <summary>Experience with which a knight reaches a level.</summary>
    public static int ExpOf(int level) => VelmoraTable.Character.param.Where(row => row.id <= level).Sum(static row => row.exp);

    /// <summary>Changes a part of what the server keeps of the player.</summary>
    /// <param name="folder">The test's own, in which the server's lies.</param>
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
