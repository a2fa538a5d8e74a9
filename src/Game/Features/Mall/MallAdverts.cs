using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows one advert after the other, with a button for each.</summary>
public sealed class MallAdverts : Component
{
    const float Stays = 5;                                          // seconds

    public MallUIAdsBtn[] listAdsImage = [];
    public Button[] listAdsBtn = [];

    Routine? _rotation;

    public void Show()
    {
        if (PlayerData.instance.ListAdvertiseData is null)
            VelmoraMessageMgr.RequestGetAdvertise(new UGetAdvertise(), _ => StartWith(0));
        else
            StartWith(0);
    }

    /// <param name="index">A touch of its button shows an advert at once.</param>
    public void StartWith(int index)
    {
        if (IsDestroyed)
            return;
        _rotation?.Kill();
        _rotation = Run(StartShowAdvertise(index));
    }

    IEnumerator StartShowAdvertise(int index)
    {
        var adverts = PlayerData.instance.ListAdvertiseData!;
        var count = Math.Min(adverts.Count, listAdsImage.Length);
        SetActive(count > 0);
        for (; count > 0; index = (index + 1) % count)
        {
            for (var i = 0; i < listAdsImage.Length; i++)
            {
                listAdsBtn[i].SetActive(i < count);
                listAdsBtn[i].Interactable = i != index;
                if (i != index)
                    listAdsImage[i].Hide();
            }
            listAdsImage[index].Setup(adverts[index]);
            yield return Wait.Seconds(Stays);
        }
    }
}

/// <summary>An advert, which is fetched when it is first seen. A touch opens its page, if it has one.</summary>
public sealed class MallUIAdsBtn : Component
{
    public RawImage image = null!;

    AdvertiseData? advertiseData;
    bool IsSetup;

    public void Setup(AdvertiseData data)
    {
        SetActive(true);
        if (IsSetup)
            return;
        (IsSetup, advertiseData) = (true, data);
        Run(WebPicture.Load(data.img, Arrive));
    }

    void Arrive(Texture? picture)
    {
        IsSetup = picture is not null;                              // else it is fetched again at the next turn
        OwnPicture.Show(image, picture);
    }

    public void Hide() => SetActive(false);

    public void OnClick()
    {
        if (advertiseData is { url.Length: > 0 } advert)
            VelmoraUIRoot.instance.OpenPage(advert.url);
    }
}
