using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Game;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>
/// A knight that changes all of its look, and one that changes weapons, with everything
/// loaded before: how long that keeps the thread busy that everything else runs on.
/// Needs Linux, for it asks for that thread's own time: the clock would also count waiting, and other programs.
/// </summary>
static class AvatarBench
{
    const int Changes = 40, Exchanges = 200;
    const int QuietFrames = 40;

    public static int Run()
    {
        ContentCommand.Prepare();
        using var folder = new TemporaryFolder();
        using var server = WholeGame.StartServer(folder.Path);
        // So small that the picture itself costs next to nothing.
        var host = new WindowHost { IsHidden = true, Width = 160, Height = 90 };
        host.Run(WholeGame.Options(folder.Path), () =>
        {
            Measure(host.Frame);
            Runtime.Quit();
        });
        return 0;
    }

    static void Measure(Action frame)
    {
        Wait(frame, () => ResourceManager.IsInitialized);
        TableManager.instance.Keep(DataTable.Read("Item", File.ReadAllBytes(Path.Combine(Repository.Root, "content", "tables", "Item.json"))));
        new SceneObject("light").Add<SceneLight>();
        new SceneObject("camera") { LocalPosition = new(0, 1, 4) }.Add<Camera>().Object.LookAt(new(0, .8f, 0));

        var empty = Draws(frame);
        VelmoraAvatar[] knights = [Make(frame), Make(frame), Make(frame)];      // the others keep the parts at hand
        for (var i = 0; i < knights.Length; i++)
            Dress(frame, knights[i], Looks[i % Looks.Length]);
        for (var i = 1; i < knights.Length; i++)
            Arm(frame, knights[i], Weapons[i % Weapons.Length]);
        knights[1].SetActive(false);
        knights[2].SetActive(false);
        Console.WriteLine($"avatar.draws: {Draws(frame) - empty}");

        for (var i = 0; i < 6; i++)                     // until the code runs at full speed
            Dress(frame, knights[0], Looks[i % Looks.Length]);
        var quiet = Quiet(frame);
        MeasureWeapons(frame, knights[0]);
        knights[0].SetActive(false);
        var hidden = Quiet(frame);
        var (sums, longest) = (new List<double>(), new List<double>());
        for (var i = 0; i < Changes; i++)
        {
            var times = Dress(frame, knights[0], Looks[i % Looks.Length]).ConvertAll(one => one.Milliseconds - (one.IsSeen ? quiet : hidden));
            sums.Add(times.Sum());
            longest.Add(times.Max());
        }
        Console.WriteLine($"avatar.change_ms: {sums.Order().ElementAt(Changes / 2):0.0}");
        Console.WriteLine($"avatar.longest_ms: {longest.Order().ElementAt(Changes / 2):0.0}");
    }

    /// <summary>Turn by turn with quiet frames, because one exchange is little against a frame.</summary>
    static void MeasureWeapons(Action frame, VelmoraAvatar knight)
    {
        var (times, bytes) = (new List<double>(), new List<long>());
        for (var i = 0; i < Exchanges; i++)
        {
            var before = GC.GetTotalAllocatedBytes(precise: true);
            var exchange = Arm(frame, knight, Weapons[i % Weapons.Length]);
            bytes.Add(GC.GetTotalAllocatedBytes(precise: true) - before);
            times.Add(exchange.Sum() - exchange.Sum(_ => Time(frame)));
        }
        knight.UnloadMultiWeapon();
        Console.WriteLine($"avatar.weapon_ms: {times.Order().ElementAt(Exchanges / 2):0.00}");
        Console.WriteLine($"avatar.weapon_kb: {bytes.Order().ElementAt(Exchanges / 2) / 1e3:0.0}");
    }

    static double Quiet(Action frame) => Enumerable.Range(0, QuietFrames).Select(_ => Time(frame)).Order().ElementAt(QuietFrames / 2);

    static readonly KnightData[] Looks =
    [
        new() { BodyItemId = 11392, HairItemId = 11390, MouthScale = 1, EyeScale = 1 },
        new() { BodyItemId = 11402, HairStyle = EHairStyle.Girl_03, HairColor = EHairColor.C, Eye = EEye.G214, EyeColor = EEyeColor.C, EyeBrow = EEyeBrow.B114,
            Mouth = EMouth.B315, SkinColor = ESkinColor.Girl_02 },
    ];

    /// <summary>A sword and a guitar.</summary>
    static readonly int[] Weapons = [10001, 10263];

    static VelmoraAvatar Make(Action frame)
    {
        VelmoraAvatar? made = null;
        Scheduler.Run(VelmoraAvatar.Make(null, avatar => made = avatar));
        Wait(frame, () => made is not null);
        return made!;
    }

    /// <summary>The time of each frame until the knight stands there.</summary>
    static List<(double Milliseconds, bool IsSeen)> Dress(Action frame, VelmoraAvatar avatar, KnightData look)
    {
        var times = new List<(double, bool)>();
        var start = Time(() => avatar.SetupAvatar(look, ""));
        for (var after = 0; after < 3; after++)
        {
            times.Add((start + Time(frame), avatar.Object.IsActive));
            start = 0;
            if (avatar.IsAvatarLoading)
                after = -1;
        }
        return times;
    }

    /// <summary>The time of each frame until the knight holds the weapon.</summary>
    static List<double> Arm(Action frame, VelmoraAvatar avatar, int weapon)
    {
        var (times, isHeld) = (new List<double>(), false);
        var start = Time(() => avatar.SetupWeapon(VelmoraTable.Item.Get(weapon)!, true, (_, _, _, _) => isHeld = true));
        for (var after = 0; after < 2; after++)
        {
            times.Add(start + Time(frame));
            start = 0;
            if (!isHeld)
                after = -1;
        }
        return times;
    }

    static void Wait(Action frame, Func<bool> isThere)
    {
        while (!isThere())
            frame();
    }

    static double Time(Action action)
    {
        var start = ThreadClock.Milliseconds;
        action();
        return ThreadClock.Milliseconds - start;
    }

    static int Draws(Action frame)
    {
        frame();
        GlTape.Record(frame);
        return GlTape.Draws;
    }
}
