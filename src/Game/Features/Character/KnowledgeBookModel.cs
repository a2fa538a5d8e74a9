using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets a page rustle when it is turned.</summary>
public sealed class KnowledgeBookModel : StateBehaviour
{
    const string Page = "sound008";

    /// <summary>Share of the movement at which it turns.</summary>
    public float NormalizedSoundTime;

    bool _play;

    public override void Enter(Animator animator, AnimatorState state) => _play = false;

    public override void Update(Animator animator, AnimatorState state)
    {
        if (_play || state.NormalizedTime < NormalizedSoundTime)
            return;
        _play = true;
        AudioManager.PlaySound(SoundABName.SoundFxUI, Page);
    }
}
