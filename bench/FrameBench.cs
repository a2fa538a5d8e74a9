using System.Diagnostics;
using System.Numerics;
using Velmora.Builder.Bundles;
using Velmora.Builder.Figures;
using Velmora.Builder.Places;
using Velmora.Engine;

namespace Velmora.Bench;

/// <summary>A town square with 20 dressed knights and a full interface: what a quiet frame costs, and how much of it is more than drawing.</summary>
static class FrameBench
{
    const int Frames = 40;

    static readonly Dictionary<string, MadeFile> Made = [];
    static readonly Dictionary<string, Model> Models = [];

    public static int Run() => InterfaceBench.Play(frame =>
    {
        foreach (var file in (IEnumerable<MadeFile>)[.. new Knights().List(null!), .. new PlaceMaker().List(null!)])
            Made[Path.GetFileNameWithoutExtension(file.Path) + Path.GetExtension(file.Path)] = file;
        BuildTown();
        for (var i = 0; i < 20; i++)
            BuildKnight(i);
        BuildInterface();
        Made.Clear();
        Models.Clear();
        for (var i = 0; i < Frames; i++)            // until the code runs at full speed
            frame();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);     // what made the models is no part of the game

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
    });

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

    /// <summary>Each file once, as bundles do.</summary>
    static Model Read(string name) => Models.TryGetValue(name, out var known) ? known : Models[name] = ModelReader.Read(name, Made[name + ".glb"].Make());

    static Material[] Slots(Model model) => Array.ConvertAll(model.Slots, slot => slot.Material.Copy());

    static Material Painted(string name, string color = "FFFFFF") => new() { Name = name, Color = Color.Parse(color), Picture = Texture.Decode(Made[name + ".png"].Make(), ".png") };

    static void BuildTown()
    {
        foreach (var part in new[] { "s012", "s012_life", "s012_day" })
        {
            var place = new SceneObject(part).Add<ModelRenderer>();
            place.Model = Read(part);
            if (place.Model.Clips.Length > 0)
                place.Object.Add<Animator>();
        }
        new SceneObject("light").Add<SceneLight>();
        var camera = new SceneObject("camera") { LocalPosition = new(0, 3.5f, 13.4f) }.Add<Camera>();
        camera.Object.LookAt(new(0, 2, 0));
    }

    static void BuildKnight(int number)
    {
        var (suffix, letter) = number % 2 == 0 ? ("_g", "g") : ("_b", "b");
        var job = number / 2 + 1;
        var body = Read($"a{job:00}3{suffix}");
        var figure = new FigureMesh(body, Slots(body));
        figure.Attach(Read(letter + "f01"), [Painted(letter + "001", "FFD9B8"), Painted("b11203"), Painted(letter + "21103"), Painted("b31201")], "L11");
        var hair = Read($"h{job:00}3{suffix}");
        figure.Attach(hair, Slots(hair), "L11");
        var shown = new SceneObject($"knight {number}") { LocalPosition = new(number % 7 * 1.3f - 3.9f, 0, 5.6f - number / 7 * 1.7f) }.Add<ModelRenderer>();
        shown.Model = figure.Build(Read("rig" + suffix).Clips);
        shown.Object.Add<Animator>();
        shown.Object.Add<SpringBones>();
    }

    static void BuildInterface()
    {
        var canvas = Canvas.Create("UIRoot").Object;
        var plates = string.Concat(Enumerable.Range(0, 20).Select(i =>
            $"<Image style='plate' anchor='center' pos='{i % 7 * 230 - 690} {i / 7 * 130 - 60}' size='190 50'><Label size='190 50'>騎士 {i + 1}</Label></Image>"));
        var buttons = string.Concat(Enumerable.Range(0, 8).Select(i => $"<Button style='gold' anchor='bottom' pos='{i * 220 - 770} 70' size='200 90'><Label size='200 80'>商城</Label></Button>"));
        Markup.Read($"<Object anchor='fill'>{plates}{buttons}<Image style='panel' anchor='top left' pos='20 -20' size='480 130'><Label size='400 60'>亞瑟琳 Lv 27</Label></Image></Object>", "hub").Copy(canvas, active: true);
    }
}
