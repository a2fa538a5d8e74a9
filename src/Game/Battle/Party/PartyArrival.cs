using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The party's way onto the stage. Whoever is chosen comes and stands there, ready to fight, while the player still chooses.</summary>
public class PartyArrival(QuestBattle fight) : IPartyBattle
{
    const int LastPlace = 4;

    /// <summary>Knights by user id, whether they came or are still on their way. Who was sent home waits out of sight.</summary>
    readonly Dictionary<string, VelmoraAvatar?> preloadAvatarCache = [];
    readonly List<string> preloadCurrentList = [];

    public BattleMainArgs args => fight.args;

    /// <summary>User ids of the party, in the order in which it was chosen.</summary>
    public List<string> groupList { get; set; } = [];

    public bool isPreloadAvatarLoading { get; set; }
    public int AvatarLoadingCount { get; set; }

    protected QuestBattle Fight => fight;
    protected RoleSelectionUI? Selection => fight.Screens.selectionUIRef;

    /// <summary>Lets the player choose, in front of the stage.</summary>
    public virtual IEnumerator ChooseParty()
    {
        Selection?.Open();
        yield return Selection?.SetupSavedAvatar();
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true, () => Selection.Alive()?.BigLoadingFinish = true);
    }

    /// <summary>The player chose this knight.</summary>
    public void PreloadKnight(string uid)
    {
        if (!preloadCurrentList.Contains(uid))
            preloadCurrentList.Add(uid);
        if (preloadAvatarCache.TryAdd(uid, null))
            fight.Run(KnightSetup(uid));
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
                fight.Field.Put(knight.Object, $"KnightPos_{Math.Max(LastPlace - place, 0)}");
                if (Selection is { IsActive: true })                    // who chooses wants to see their faces
                    knight.Object.Rotation = Angles.Towards((Camera.Main!.Object.Position - knight.Object.Position) with { Y = 0 });
            }
    }

    /// <summary>Fetches a knight.</summary>
    IEnumerator KnightSetup(string uid)
    {
        Selection?.SetLoading(true);
        yield return BattleKnight.Make(fight.Object, uid, knight => preloadAvatarCache[uid] = knight);
        if (preloadAvatarCache[uid] is null)
            preloadAvatarCache.Remove(uid);                     // it fights unseen
        LineUp();
        AvatarLoadingCount--;
        isPreloadAvatarLoading = AvatarLoadingCount > 0;
        if (!preloadAvatarCache.Values.Contains(null))
            Selection?.SetLoading(false);
    }

    /// <summary>How everybody goes into the battle, without those who have just left the order.</summary>
    public List<KnightSheet> Sheets()
    {
        groupList = groupList.FindAll(PlayerData.instance.IsOfOrder);
        return groupList.ConvertAll(SheetOf);
    }

    /// <summary>The Hero rows of those who sit at the table with the player, in the order in which they come to help.</summary>
    public static List<Entity_Hero.Param> Advisers() =>
        [.. from hero in PlayerData.instance.RecordData.HeroList where hero.Value.join_battle > 0 orderby hero.Value.join_battle
            from row in VelmoraTableUtility.GetHeroByGroup(VelmoraTable.Hero, hero.Key) where row.level_0 == hero.Value.level select row];

    protected virtual KnightSheet SheetOf(string uid)
    {
        var player = PlayerData.instance;
        return uid == player.Uid ? player.Sheet : player.SheetOf(player.GetFriendData(uid)!);
    }

    public void StartMainBattle() => fight.StartMainBattle();

    /// <summary>Who was chosen takes the place from which it fights; everybody else goes.</summary>
    public void TakePlaces(IReadOnlyList<Fighter> party)
    {
        foreach (var (uid, avatar) in preloadAvatarCache)
            if (!groupList.Contains(uid))
                avatar.Alive()?.Object.Destroy();
        foreach (var fighter in party)
        {
            var figure = preloadAvatarCache.GetValueOrDefault(fighter.Uid).Alive()?.Object ?? new SceneObject(fighter.Name, fight.Object);
            fight.Field.Put(figure, PlaceOf(fighter));
            fight.Shown.Enter(fighter, figure);
        }
        preloadAvatarCache.Clear();
    }

    /// <summary>The party comes from the stage before, as it stood there.</summary>
    public void StartLoadKnightStage23()
    {
        foreach (var (fighter, unit) in args.avatarDic)
        {
            unit.Object.SetParent(fight.Object);
            fight.Field.Put(unit.Object, PlaceOf(fighter));
            fight.Shown.Enter(unit);
        }
    }

    static string PlaceOf(Fighter knight) => $"KnightPos_{knight.PosIndex}";

    public void LeaveBattle() => fight.End.LeaveBattle();
}
