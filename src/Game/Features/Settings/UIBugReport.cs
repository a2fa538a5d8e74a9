using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A button that can be dragged anywhere, and leads to the page for reporting faults.</summary>
public sealed class UIBugReport : UICanvasBase, IDrag, IEndDrag
{
    const int PageAddress = 100000;                                 // Message id; without a server's name it is one of our own pages

    public UIRect bugReportBtn = null!;

    bool isDragging;

    protected override void Created()
    {
        base.Created();
        VelmoraUtility.ReAlignToFullScreen(uiRectTransform);
    }

    public void OnClickBugReport()
    {
        if (isDragging)
            return;
        var usual = NetworkConnectSettings.BugReportPage;
        var address = TableManager.instance.GetTable<Entity_Message>(Entity_Message.ASSET_NAME)?.Get(PageAddress)?.message;
        VelmoraUIRoot.instance.OpenPage(Uri.TryCreate(new Uri(usual), address, out var page) ? page.AbsoluteUri : usual);
    }

    public void OnDrag(PointerEvent e)
    {
        isDragging = true;
        var share = Vector2.Clamp(PointerEvents.ToPixel(e.Position) / Screen.Size - new Vector2(0.5f), new(-0.5f), new(0.5f));
        bugReportBtn.Object.LocalPosition = new(share * uiRectTransform.Size, 0);
    }

    public void OnEndDrag(PointerEvent e) => isDragging = false;
}
