using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows how much of the game has been fetched, and pictures meanwhile; a tap shows the next one.</summary>
public sealed class AssetBundleDownloaderUI : Component
{
    const float PictureTime = 10, FadeTime = 0.8f;          // seconds

    public SoundSource? audioSource;
    public Slider sliderProgress = null!;
    public Label textProgress = null!;
    public List<Image> listImage = [];

    ulong maxDownloadSize;
    int currentImageIndex;
    Routine? _pictures;

    /// <summary>Appears without bar and text.</summary>
    public void Setup()
    {
        sliderProgress.SetActive(false);
        textProgress.SetActive(false);
        SetActive(true);
    }

    /// <param name="maxCount">Bundles.</param>
    /// <param name="maxDownloadSize">Megabytes of them all.</param>
    public void Setup(int maxCount, ulong maxDownloadSize)
    {
        this.maxDownloadSize = maxDownloadSize;
        if (audioSource is not null)
            audioSource.IsEnabled = true;
        sliderProgress.Maximum = maxCount;
        sliderProgress.SetActive(true);
        textProgress.SetActive(true);
        SetActive(true);
        _pictures?.Kill();
        _pictures = Run(StartChangeImage());
    }

    /// <param name="currentProgress">Of the bundle under way, 0 to 1.</param>
    /// <param name="currentCount">Bundles that are here.</param>
    /// <param name="maxCount">All bundles.</param>
    public void SetProgress(float currentProgress, int currentCount, int maxCount)
    {
        sliderProgress.Value = currentCount + currentProgress;
        textProgress.Text = $"{sliderProgress.Value / maxCount * maxDownloadSize:N2} /{maxDownloadSize} MB";
    }

    public void OnClickBtnBlocker()
    {
        _pictures?.Kill();
        _pictures = Run(StartChangeImage());
        ChangeImage();
    }

    IEnumerator StartChangeImage()
    {
        while (true)
        {
            yield return Wait.Seconds(PictureTime);
            ChangeImage();
        }
    }

    void ChangeImage()
    {
        if (listImage.Count < 2)
            return;
        var replaced = listImage[currentImageIndex];
        currentImageIndex = (currentImageIndex + 1) % listImage.Count;
        var next = listImage[currentImageIndex];
        next.Object.MoveToFront();
        next.SetActive(true);
        next.Alpha = 0;
        Tween.Kill(next);
        next.FadeTo(1, FadeTime).OnComplete(() =>
        {
            if (replaced != listImage[currentImageIndex])           // quick taps may have brought it back
                replaced.SetActive(false);
        });
    }
}
