namespace Velmora.Server;

/// <summary>"club": stands in for the game's page in the social network where none is set.</summary>
sealed class ClubPage : ContentPage
{
    public override string Name => "club";

    public override string Read(string rest, Call call) => """
        維摩拉騎士團 粉絲專頁

        這個伺服器就在這台電腦上，所有的冒險也都保存在這裡。
        帳號停用或有其他問題時，請聯絡管理這台電腦的人。
        """;
}
