/*
 * Changes the picture every 15 seconds in an endless coroutine started when the component first
 * becomes active; ChangeLoopImage can also be called from outside, which does not restart the
 * interval.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows one picture after another.</summary>
public sealed class UIDownload : UIBase<UIDownload>
{
    const float LOOP_IMAGE_INTERVAL = 15;                   // seconds

    public Image loopImage = null!;

    [Authored] List<Sprite> _images = [];
    int _currentLoopImageIndex;

    protected override void FirstActive() => Run(StartLoopImage());

    IEnumerator StartLoopImage()
    {
        while (true)
        {
            yield return Wait.Seconds(LOOP_IMAGE_INTERVAL);
            ChangeLoopImage();
        }
    }

    public void ChangeLoopImage()
    {
        if (_images.Count == 0)
            return;
        // Wraps round: with 3 pictures the index goes 0, 1, 2, 0. The check above keeps the
        // remainder from dividing by zero.
        _currentLoopImageIndex = (_currentLoopImageIndex + 1) % _images.Count;
        loopImage.Sprite = _images[_currentLoopImageIndex];
    }
}
