/*
 * Shows the banner of a lucky bag, and a drawn prize as a name with stars that come one by one. A
 * banner's Setup starts a routine that shows the stored picture if it can be decoded, and
 * otherwise downloads, shows and stores it. Clicks and a default choice both go through
 * OnClickItem to the callback, whose owner answers with SetHighlight.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The banner of one lucky bag. Its picture is fetched once and then kept on this machine.</summary>
public sealed class GachaItemUI : Component
{
    const string Folder = ".BannerImg";

    public VelmoraButton button = null!;
    public RawImage imageItem = null!;

    /// <summary>The ring round the one that is chosen.</summary>
    public Image Chosen = null!;

    /// <summary>Shows the chances.</summary>
    public TipButtonAdvanced btnTip = null!;

    Action<GachaItemUI>? callback;

    public ProductData productData { get; private set; } = null!;

    /// <param name="defaultEnable">It is chosen as soon as its banner is there.</param>
    public void Setup(ProductData productData, Action<GachaItemUI> callback, bool defaultEnable)
    {
        (this.productData, this.callback) = (productData, callback);
        btnTip.SetupMallBoard(productData, default, ETipButtonType.ClickDisplay, useBlur: false);
        SetActive(true);
        Run(StartSetup(defaultEnable));
    }

    IEnumerator StartSetup(bool defaultEnable)
    {
        if (GetCachedBanner(productData.img_url) is { } kept)
            OwnPicture.Show(imageItem, kept);
        else
            yield return StartDownloadBanner(productData.img_url);
        // Reached after a failed download too, so the default bag is chosen even without a
        // picture.
        if (defaultEnable)
            OnClickItem();
    }

    static string GetImgPath(string url) => $"{Folder}/{GetFileNameFromUrl(url)}";

    /// <summary>
    /// The last part of the path, without the query: "/img/a.png?v=2" gives "a.png". Text that is
    /// no absolute address is used whole.
    /// </summary>
    static string GetFileNameFromUrl(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) ? address.LocalPath[(address.LocalPath.LastIndexOf('/') + 1)..] : url;

    static Texture? GetCachedBanner(string url) => PlayerFiles.Read(GetImgPath(url)) is { } file ? WebPicture.Decode(file) : null;

    IEnumerator StartDownloadBanner(string url)
    {
        var call = WebCall.Get(url);
        yield return call;
        if (!call.IsSuccess)
        {
            Log.Error($"{url}: {call.Error}");
            yield break;
        }
        var isDone = false;
        // Decoding and PNG encoding run on a worker thread, while the file and the element are
        // handled in the callback. isDone is set before the result is looked at, so the wait below
        // also ends when there is no picture.
        MainThread.Await(Task.Run(() => WebPicture.Decode(call.Bytes) is { } banner ? (banner, banner.ToPng()) : default), read =>
        {
            isDone = true;
            if (read.Result is not ({ } banner, { } file))
                Log.Warning($"StartDownloadBanner: 無法取得圖片 url={url}");
            else
            {
                PlayerFiles.Write(GetImgPath(url), file);
                OwnPicture.Show(imageItem, banner);
            }
        });
        yield return Wait.Until(() => isDone);
    }

    public void OnClickItem() => callback?.Invoke(this);

    public void SetHighlight(bool enable)
    {
        // The chosen banner cannot be clicked again, so its showcase is not reset to the first
        // item.
        button.Interactable = !enable;
        Chosen.SetActive(enable);
    }
}

/// <summary>What came out of a bag, in a line.</summary>
public sealed class GachaResultItemUI : Component
{
    const float Between = 0.08f;                                    // seconds from star to star

    public StarIconGroupUI starIconGroupUI = null!;
    public Label textName = null!;

    /// <summary>Hides itself for nothing.</summary>
    public void Setup(Entity_Item.Param? row)
    {
        SetActive(row is not null);
        if (row is null)
            return;
        VelmoraTableUtility.SetColorByItemQuality(textName, row.color);
        textName.Text = row.name;
        Run(StartStars(row));
    }

    IEnumerator StartStars(Entity_Item.Param row)
    {
        // Setup is called with 1, 2, 3 and so on: a prize of five stars has its last after 4 ×
        // 0.08 = 0.32 seconds.
        for (var star = 1; star <= row.star; star++)
        {
            starIconGroupUI.Setup(star, row.color);
            yield return Wait.Seconds(Between);
        }
    }
}
