using System.Diagnostics;
using System.Numerics;
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>The town with its people, 20 dressed knights and the whole interface: what a quiet frame costs, and how much of it is more than drawing.</summary>
static class FrameBench
{
    const int Frames = 40, Knights = 20;

    public static int Run()
    {
        ContentCommand.Prepare();
        var folder = Directory.CreateTempSubdirectory("velmora").FullName;
        using var server = WholeGame.StartServer(folder);
        return InterfaceBench.Play(Measure, WholeGame.Options(folder));
    }

    static void Measure(Action frame)
    {
        var stage = new Stage(Unseen);
        stage.EnterTown("s012");
        AddKnights(stage);
        stage.Player.Wait(3);                       // the hub's buttons have come in
        for (var i = 0; i < Frames; i++)            // until the code runs at full speed
            frame();
        Memory.Free();
        frame();

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            frame();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var update = Median(Update);
        var memory = Environment.WorkingSet / 1e6;

        GlTape.Record(frame);
        var (whole, direct) = Compare(frame, GlTape.Play);
        Console.WriteLine($"frame.bytes: {bytes / Frames}");
        Console.WriteLine($"frame.update_ms: {update:0.00}");
        Console.WriteLine($"frame.ms: {whole:0.0}");
        Console.WriteLine($"frame.ratio: {whole / direct:0.00}");
        Console.WriteLine($"frame.memory_mb: {memory:0}");
    }

    /// <summary>Nobody needs to see how the town is filled.</summary>
    static void Unseen()
    {
        MainThread.KeepPace(HeadlessHost.FrameTime);
        Runtime.Frame(HeadlessHost.FrameTime);
    }

    /// <summary>Everything but the drawing, with the poses that drawing asks for.</summary>
    static void Update()
    {
        Runtime.Frame(HeadlessHost.FrameTime);
        foreach (var figure in ModelRenderer.Active)
            _ = figure.Places;
    }

    /// <summary>Turn by turn, so that other programs disturb both alike.</summary>
    static (double Whole, double Direct) Compare(Action frame, Action direct)
    {
        var (whole, alone) = (new double[Frames], new double[Frames]);
        for (var i = 0; i < Frames; i++)
        {
            whole[i] = Time(() => { frame(); Gpu.Finish(); });
            alone[i] = Time(() => { direct(); Gpu.Finish(); });
        }
        return (whole.Order().ElementAt(Frames / 4), alone.Order().ElementAt(Frames / 4));
    }

    static double Median(Action action) => Enumerable.Range(0, Frames).Select(_ => Time(action)).Order().ElementAt(Frames / 2);

    static double Time(Action action)
    {
        var clock = Stopwatch.StartNew();
        action();
        return clock.Elapsed.TotalMilliseconds;
    }

    /// <summary>Of all classes and both sexes, in three rows before the fountain.</summary>
    static void AddKnights(Stage stage)
    {
        var armours = Worn(6);
        var helmets = Worn(5);
        var knights = new List<VelmoraAvatar>();
        for (var i = 0; i < Knights; i++)
        {
            var place = new Vector3(i % 7 * 1.3f - 3.9f, 0, 3.6f - i / 7 * 1.7f);
            var look = Look(i, armours[i], i % 3 == 0 ? helmets[i] : 0);
            Scheduler.Run(VelmoraAvatar.Make(null, avatar =>
            {
                avatar.Object.LocalPosition = place;
                avatar.SetupAvatar(look, "");
                knights.Add(avatar);
            }));
        }
        stage.Player.WaitFor(() => knights.Count == Knights && knights.TrueForAll(knight => !knight.IsAvatarLoading), "all knights", 120);
    }

    /// <summary>Good pieces that look different.</summary>
    static int[] Worn(int kind) => [.. VelmoraTable.Item.param.Where(item => item.flag_0 == kind && item.star >= 3).DistinctBy(item => item.tex_id).Select(item => item.id)];

    static KnightData Look(int number, int armour, int helmet)
    {
        var male = number % 2 * VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
        return new KnightData
        {
            Gender = (EGender)(number % 2), Body = (EBody)male, Face = (EFace)male, Job = (EJob)(number / 2 + 1), BodyItemId = armour, HairItemId = helmet,
            HairStyle = (EHairStyle)(male + number), HairColor = (EHairColor)(number % 10), EyeBrowColor = (EHairColor)(number % 10), SkinColor = (ESkinColor)male,
            Eye = (EEye)(male + number), EyeColor = (EEyeColor)(number % 7), EyeBrow = (EEyeBrow)(number % 5), Mouth = (EMouth)(number % 7), MouthScale = 1.2f,
        };
    }
}
