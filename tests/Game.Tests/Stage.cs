using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The game as it is after the start: all tables and the interface are there, and screens can be opened from it.</summary>
public sealed class Stage
{
    static readonly Lazy<DataTable[]> Tables = new(() =>
        [.. Directory.EnumerateFiles(Path.Combine(Repository.Root, "content", "tables"), "*.json")
            .Select(file => DataTable.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file)))]);

    /// <param name="frame">Runs one frame, with or without a window.</param>
    public Stage(Action frame)
    {
        Player = new TestPlayer(frame);
        Player.WaitFor(() => ResourceManager.IsInitialized, "the list of bundles");
        foreach (var table in Tables.Value)
            TableManager.instance.Keep(table);
        _ = VelmoraUIRoot.instance;
        VelmoraResourcePreloader.instance.UsePreload = false;       // nobody fights here by surprise
        new SceneObject("Scene").Add<Nowhere>();
    }

    sealed class Nowhere : VelmoraSceneBase
    {
        public override void Enter(ILoadSceneArgs? args) { }
        public override void Leave() { }
    }

    /// <summary>Whoever plays.</summary>
    public TestPlayer Player { get; }

    /// <summary>Earlier pictures of a sample that has several.</summary>
    public List<Texture> Pages { get; } = [];

    /// <summary>Whatever the hour, the people in town are those of the day.</summary>
    public static void BeginAtNoon() =>
        Clock.Use(zone: TimeZoneInfo.CreateCustomTimeZone("Noon", TimeSpan.FromHours(12 - DateTime.UtcNow.Hour), "Noon", "Noon"));

    /// <summary>Lets somebody who has played for a while arrive in a town, at noon.</summary>
    public void EnterTown(string town)
    {
        Settle();
        VelmoraSceneManager.instance.LoadScene(town);
        Player.WaitFor(() => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, town, 120);
    }

    /// <summary>Touches somebody in a town, and waits until the camera and the screen have arrived.</summary>
    public void Visit<T>(string town, string name) where T : UICanvasBase
    {
        EnterTown(town);
        SceneNpc? person = null;
        Player.WaitFor(() => (person = World.All<SceneNpc>().FirstOrDefault(npc => npc.ShownParam?.name == name)) is not null, name, 60);
        Player.Wait(1);
        person!.OnPointerClick(new PointerEvent());
        Player.WaitFor(static () => UICanvasBase.GetUI<T>() is { IsActive: true }, name, 30);
        Player.Wait(2);
    }

    /// <summary>No help page and no town's notice opens by itself any more. Whoever has played for a while, or is signed in here, knows them.</summary>
    public static void KnowHelp()
    {
        foreach (var page in Enum.GetValues<HintId>())
            Preferences.Set(CommonFunc.GetStringValue(page)!, 1);
        var notices = VelmoraTable.Npc.param.Where(static person => person.dialog_id_0 > 0)
            .Select(static person => new { id = person.dialog_id_0, nextResetTime = long.MaxValue });
        Preferences.Set(FullScreenInfoUI.KEY_SHOWED_DIALOGID, Json.Write(notices));
    }

    /// <summary>New players are led no more: this one has had every lesson.</summary>
    public static void KnowLessons() => PlayerData.instance.GuideRecord = [.. VelmoraTable.Guide.param.Select(static lesson => lesson.id)];

    /// <summary>Fills the player's data with what somebody has who has played for a while.</summary>
    public void Settle()
    {
        BeginAtNoon();
        KnowHelp();
        var player = PlayerData.instance;
        (player.Name, player.Uiid, player.Level, player.Exp, player.Diamond, player.ZelPoint) = ("亞瑟琳", "V-2750-1148", 27, 60_000, 12_480, 0);
        (player.Uid, player.Knight) = ("sample", new KnightData { Gender = EGender.Female, Job = EJob.warrior, HairColor = EHairColor.D, MouthScale = 1.2f });
        (player.ListItemData, player.EquipmentData) = ([new ItemData { uid = "armour", item_id = 11392 }], new EquipmentData { equipment_6 = "armour" });
    }

    /// <summary>Gives the sample an account of its own, for places that ask the server.</summary>
    public void SignIn()
    {
        BeginAtNoon();
        KnowHelp();
        var login = VelmoraLoginManager.instance;
        Ask(done => NetworkManager.instance.ExchangeKey((agreed, _) => done(agreed)));
        Ask(done => login.CreateAccount((success, _) => done(success)));
        Ask(done =>
            login.CreateKnight(new UCreateUser { Name = "亞瑟琳", Job = EJob.warrior,
                Appearance = new KnightData { Gender = EGender.Female, HairColor = EHairColor.D, MouthScale = 1.2f } },
            (_, _) => done(true)));                                  // of an earlier sample, perhaps
        Ask(login.GetAllKnightData);
    }

    public void Ask(Action<Action<bool>> ask)
    {
        bool? answer = null;
        ask(done => answer = done);
        Player.WaitFor(() => answer == true, "an answer");
    }

    /// <summary>Goes to a place, and waits until all that it shows has arrived.</summary>
    public void Enter(SceneName place, Func<bool> isThere)
    {
        VelmoraSceneManager.instance.LoadScene(place);
        Player.WaitFor(() => isThere() && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, $"{place}", 60);
        Player.Wait(1.5f);
    }

    /// <summary>Loads a screen, sets it up, opens it and waits until it can be seen.</summary>
    public T Open<T>(string name, Action<T>? setUp = null) where T : UICanvasBase
    {
        var screen = Load(name, setUp);
        screen.Arrive();
        Player.Wait(1);
        return screen;
    }

    /// <summary>Loads a screen and leaves it to its own operations to open it.</summary>
    public T Load<T>(string name, Action<T>? setUp = null) where T : UICanvasBase
    {
        T? loaded = null;
        Scheduler.Run(UICanvasBase.Load<T>(name, screen => loaded = screen));
        Player.WaitFor(() => loaded is not null, name);
        setUp?.Invoke(loaded!);
        return loaded!;
    }

    /// <summary>Shows a piece of interface that is written here, behind all screens.</summary>
    public SceneObject Show(string xml)
    {
        var shown = Markup.Read(xml, "Stage.xml").Copy(World.FindByTag("UIRoot"), active: true);
        shown.MoveToBack();
        Player.Wait(0.1f);
        return shown;
    }

    public T Show<T>(string xml) where T : class => Show(xml).GetBelow<T>()!;
}

/// <summary>
/// Marks a sample of a screen or scene: a static operation that gets the <see cref="Stage"/> and leaves it as the picture shall show it.
/// It stands beside the tests of the same thing. <c>./play --pictures DIR</c> draws them all, and a test looks whether each still works.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PictureAttribute : Attribute
{
    /// <summary>It shows places and people, which the quick tests do without.</summary>
    public bool NeedsWholeGame { get; init; }

    /// <summary>It takes minutes, and is drawn only when it is asked for.</summary>
    public bool IsLong { get; init; }
}
