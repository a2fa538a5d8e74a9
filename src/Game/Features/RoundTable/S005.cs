/*
 * Draws the heroes who have something to tell and brings the table onto the screen. StartLoad
 * loads the interface, then the models of the player's heroes, and opens the interface once they
 * are seated. DialogHeros is shared with HeroButton, which takes a hero off the list and saves it
 * after the talk has been accepted by the server.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using static Velmora.Game.VelmoraPPKey;

namespace Velmora.Game;

/// <summary>The round table, where the heroes sit who came to the player. Each hour some of them have something to tell.</summary>
public sealed class S005 : VelmoraSceneBase
{
    const int DIALOG_INTERVAL = 1, DIALOG_MAX_NUM = 3, Hour = 60 * 60;
    const int Siblings = 107;                                       // a hero who brings his sister
    const string SisterModel = "n13001", Sits = "goSit";

    static readonly PerGame<List<int>> _dialogHeros = new(static () => []);

    /// <summary>Where the sister sits.</summary>
    public ModelButton Sister = null!;

    Dictionary<int, HeroButton> _heroButtons = [];
    UIRoundTable? _ui;

    /// <summary>Groups of the heroes with something to tell.</summary>
    public static List<int> DialogHeros => _dialogHeros.Value;

    /// <summary>
    /// Set in Created, since the hero buttons look themselves up in the list from their FirstActive
    /// on.
    /// </summary>
    protected override void Created() => _dialogHeros.Value = GetDialogHeroList();

    protected override void FirstActive()
    {
        // Each button needs a Group of its own; a duplicate makes ToDictionary throw.
        _heroButtons = Object.AllBelow<HeroButton>().ToDictionary(static hero => hero.Group);
        foreach (var hero in _heroButtons.Values)
            hero.PlaceTip();
    }

    /// <summary>Draws anew when the hour has passed.</summary>
    static List<int> GetDialogHeroList()
    {
        // Until the stored time the saved list is used again, without the heroes who have talked
        // since.
        if (!VelmoraFormula.HasCome(Preferences.GetInt(ROUNDTABLE_DIALOG_UPDATE_TIME), DIALOG_INTERVAL * Hour))
            return Json.Read<List<int>>(Preferences.GetText(ROUNDTABLE_DIALOG_LIST, "[]")) ?? [];

        // Rounded to the clock's hour: at 7500 seconds, 7500 / 3600 = 2, and (2 + 1) * 3600 =
        // 10800. A list drawn late in an hour therefore lasts only until that hour ends.
        Preferences.Set(ROUNDTABLE_DIALOG_UPDATE_TIME, (VelmoraFormula.UnixTimeNow() / Hour + DIALOG_INTERVAL) * Hour);
        var (silent, drawn) = (PlayerData.instance.RecordData.HeroList.Keys.ToList(), new List<int>());
        while (silent.Count > 0 && drawn.Count < DIALOG_MAX_NUM)
        {
            drawn.Add(Chance.Of(silent));
            // Removing the hero keeps it from being drawn twice; with fewer than three heroes all
            // are drawn.
            silent.Remove(drawn[^1]);
        }
        SaveDialogHero(drawn);
        return drawn;
    }

    public static void SaveDialogHero(List<int> heroes) => Preferences.Set(ROUNDTABLE_DIALOG_LIST, Json.Write(heroes));

    /// <summary>From now on the player knows all who sit here.</summary>
    public override void Enter(ILoadSceneArgs? args) => Preferences.Set(HERO_NEW, Json.Write(PlayerData.instance.RecordData.HeroList.Keys.ToList()));

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        yield return UICanvasBase.Load<UIRoundTable>(UIRoundTable.PREFAB_NAME, screen =>
        {
            _ui = screen;
            KillUiAfterLeave(screen);
        });
        UICanvasBase.GetUI<MainUI>()?.Close();
        // The models load side by side, and all must be done before the heroes are told to sit.
        yield return Wait.All([.. PlayerData.instance.RecordData.HeroList.Keys.Select(group => Run(StartSeat(group)))]);
        foreach (var hero in _heroButtons.Values)
            hero.PlaySit();
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
        // Still null if the interface never reached the callback above; the player then gets a
        // message instead.
        if (_ui is { } table)
            table.Open();
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, UICanvasBase.NotLoaded, UIRoundTable.GoHome);
    }

    IEnumerator StartSeat(int group)
    {
        // A hero without a button here or without a table row is skipped, and the others still
        // load.
        if (!_heroButtons.TryGetValue(group, out var hero) || VelmoraTable.Hero.param.Find(row => row.group_id == group) is not { } row)
            yield break;
        yield return hero.LoadModel(row.tex_id);
        if (group != Siblings)
            yield break;
        yield return Sister.LoadModel(SisterModel);
        // The sister is not among _heroButtons, so StartLoad's loop does not seat her. Her trigger
        // waits for her model.
        Sister.animator?.SetTrigger(Sits);
    }

    public override void Leave() { }
}
