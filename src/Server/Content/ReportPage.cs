namespace Velmora.Server;

/// <summary>"report": stands in for the form for reporting faults where none is set.</summary>
sealed class ReportPage : ContentPage
{
    public override string Name => "report";

    public override string Read(string rest, Call call) => """
        維摩拉騎士團 問題回報

        請記下當時在哪個畫面、做了什麼、看到什麼，
        再把這些內容交給管理這台電腦的人。
        """;
}
