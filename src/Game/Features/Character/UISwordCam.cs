using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows the sword that stands for the player's skills. It has five looks, from wood to sun.</summary>
public sealed class UISwordCam : VelmoraModelCamera
{
    /// <summary>The highest level among the skills from which each look is shown.</summary>
    static readonly int[] Ranks = [0, 3, 5, 7, 10];

    /// <summary>Turns and is pushed back; holds the looks.</summary>
    public SceneObject Sword = null!;

    /// <summary>One for each rank.</summary>
    public List<SceneObject> Looks = [];

    /// <summary>Sparks of the hall that play when a skill rises.</summary>
    public ParticleSystem? LevelUpEfx;

    int _rank;

    public static int GetRank() => Array.FindLastIndex(Ranks, static level => PlayerData.instance.Skills.Max(static skill => skill?.level ?? 0) >= level);

    protected override void FirstActive() => Show(GetRank());

    public void RankUp() => Show(Math.Min(_rank + 1, Looks.Count - 1));

    void Show(int rank)
    {
        _rank = rank;
        for (var i = 0; i < Looks.Count; i++)
            Looks[i].SetActive(i == rank);
    }

    public void PlayLevelUpEfx() => LevelUpEfx?.Play();
}
