namespace Velmora.Server;

/// <summary>Pages that only tell something.</summary>
static class Notices
{
    /// <summary>Stands in for the game's page in the social network where none is set.</summary>
    public const string Club = """
        <h1>粉絲專頁</h1>
        <p>目前追蹤人數：你。</p>
        <p>伺服器就在這台電腦上，<br>你的冒險也都保存在這裡。</p>
        <small>帳號停用，或有其他問題時，請找管理這台電腦的人。</small>
        """;

    /// <summary>After signing in, and after giving it up.</summary>
    public const string BackToGame = """
        <h1>請回到遊戲</h1>
        <p>這個頁面可以關掉了。<br>騎士團的人都在廣場上等你。</p>
        """;
}
