using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// The party: whoever is chosen comes and stands there, ready to fight, while the player still chooses.
public partial class QuestBattle
{
    const int LastPlace = 4;

    /// <summary>Knights by user id, whether they came or are still on their way. Who was sent home waits out of sight.</summary>
    readonly Dictionary<string, VelmoraAvatar?> preloadAvatarCache = [];
    readonly List<string> preloadCurrentList = [];

    public bool isPreloadAvatarLoading { get; set; }
    public int AvatarLoadingCount { get; set; }

    /// <summary>The player chose this knight.</summary>
    public void PreloadKnight(string uid)
    {
        if (!preloadCurrentList.Contains(uid))
            preloadCurrentList.Add(uid);
        if (preloadAvatarCache.TryAdd(uid, null))
            Run(KnightSetup(uid));
        else if (preloadAvatarCache[uid] is not null)
            AvatarLoadingCount--;
        LineUp();
    }

    /// <summary>The player sent this knight home.</summary>
    public void HideKnight(string targetUid)
    {
        preloadCurrentList.Remove(targetUid);
        LineUp();
    }

    /// <summary>Everybody who is here takes the place of their turn in the line.</summary>
    void LineUp()
    {
        foreach (var (uid, avatar) in preloadAvatarCache)
            if (avatar.Alive() is { } knight)
            {
                var place = preloadCurrentList.IndexOf(uid);
                knight.SetActive(place >= 0);
                if (place < 0)
                    continue;
                Put(knight.Object, $"KnightPos_{Math.Max(LastPlace - place, 0)}");
                if (selectionUIRef is { IsActive: true })               // who chooses wants to see their faces
                    knight.Object.Rotation = Angles.Towards((Camera.Main!.Object.Position - knight.Object.Position) with { Y = 0 });
            }
    }

    /// <summary>Fetches a knight.</summary>
    IEnumerator KnightSetup(string uid)
    {
        selectionUIRef?.SetLoading(true);
        yield return BattleKnight.Make(Object, uid, knight => preloadAvatarCache[uid] = knight);
        if (preloadAvatarCache[uid] is null)
            preloadAvatarCache.Remove(uid);                     // it fights unseen
        LineUp();
        AvatarLoadingCount--;
        isPreloadAvatarLoading = AvatarLoadingCount > 0;
        if (!preloadAvatarCache.Values.Contains(null))
            selectionUIRef?.SetLoading(false);
    }

    /// <summary>Stands somebody on a named place of the stage.</summary>
    protected void Put(SceneObject figure, string place)
    {
        if (Object.FindSpot(place) is { } spot)
            (figure.Position, figure.Rotation) = (spot.Position, spot.Rotation);
        else
            Log.Error($"The stage has no place '{place}'.");
    }

    /// <summary>The party is chosen: the fight begins.</summary>
    public void StartMainBattle()
    {
        Muster();
        foreach (var (uid, avatar) in preloadAvatarCache)
            if (!groupList.Contains(uid))
                avatar.Alive()?.Object.Destroy();
        foreach (var fighter in Battle.Setup.Party)
        {
            var figure = preloadAvatarCache.GetValueOrDefault(fighter.Uid).Alive()?.Object ?? new SceneObject(fighter.Name, Object);
            Put(figure, $"KnightPos_{fighter.PosIndex}");
            Enter(fighter, figure);
        }
        preloadAvatarCache.Clear();
        Run(InitBattleData());
    }
}
