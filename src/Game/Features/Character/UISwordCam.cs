using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows the sword that stands for the player's skills. It has five looks, from wood to sun.</summary>
public sealed class UISwordCam : VelmoraModelCamera
{
    const string Bundle = "others";

    /// <summary>The highest level among the skills from which each look is shown.</summary>
    static readonly int[] Ranks = [0, 3, 5, 7, 10];

    /// <summary>Turns and is pushed back; holds the look.</summary>
    public SceneObject Sword = null!;

    int _rank;
    (string Name, SceneObject Model)? _look;

    public static int GetRank() => Array.FindLastIndex(Ranks, static level => PlayerData.instance.Skills.Max(static skill => skill?.level ?? 0) >= level);

    public override IEnumerator InitModel() => StartShow(GetRank());

    public void RankUp() => Run(StartShow(Math.Min(_rank + 1, Ranks.Length - 1)));

    IEnumerator StartShow(int rank)
    {
        _rank = rank;
        var name = $"skillsword_{rank}";
        yield return ResourceManager.StartLoad<SceneObject>(Bundle, name, (_, _, template) =>
        {
            if (template is null)
                return;
            Drop();
            if (IsDestroyed)
            {
                ResourceManager.Unload(Bundle, name);
                return;
            }
            _look = (name, template.Copy(Sword));
            _look.Value.Model.SetLayerBelow(Layers.ModelToRenderTexture);
        });
    }

    void Drop()
    {
        if (_look is not { } look)
            return;
        look.Model.Alive()?.Destroy();
        ResourceManager.Unload(Bundle, look.Name);
        _look = null;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Drop();
    }
}
