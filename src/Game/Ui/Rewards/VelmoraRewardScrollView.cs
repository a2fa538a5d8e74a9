using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A list that is filled before the player's eyes, the newest on top. A tap on whatever holds it hurries it by <see cref="Skip"/>.</summary>
public sealed class VelmoraRewardScrollView : ScrollView
{
    /// <summary>Seconds a row takes to grow in, and between two rows; the last when the player is in a hurry.</summary>
    public float TweenTime = 0.3f, PopTime = 0.8f, SkipTime = 0.2f;

    const string Pops = "sound007";

    readonly Queue<UIRect> _rewards = [];
    Routine? _popHandle;
    bool _isSkiping;

    /// <summary>Rows are still to come.</summary>
    public bool IsPoping => _rewards.Count > 0;

    /// <summary>Adds rows one after another.</summary>
    public void AddReward(IEnumerable<UIRect> rewards)
    {
        foreach (var row in rewards)
        {
            row.SetActive(false);
            _rewards.Enqueue(row);
        }
        if (_popHandle is not { IsDone: false })
            _popHandle = Run(StartAddReward());
    }

    IEnumerator StartAddReward()
    {
        while (_rewards.TryDequeue(out var row))
        {
            AddReward(row, immediately: false);
            var waited = 0f;
            while (IsPoping && waited < (_isSkiping ? SkipTime : PopTime))
            {
                yield return null;
                waited += GameTime.Delta;
            }
        }
        _isSkiping = false;
    }

    /// <summary>The rest comes faster.</summary>
    public void Skip() => _isSkiping = IsPoping;

    /// <summary>Adds one row now, growing or at once.</summary>
    public void AddReward(UIRect row, bool immediately)
    {
        row.Object.SetParent(Content!.Object, keepWorld: false);
        row.Object.MoveToBack();
        row.SetActive(true);
        if (immediately)
            return;
        var size = row.SizeDelta;
        row.SizeDelta = new(15, 0);
        row.SizeTo(size, TweenTime).WithEase(Ease.OutBack);
        AudioManager.PlaySound(SoundABName.SoundFxUI, Pops);
    }
}
