namespace Velmora.Engine;

/// <summary>What a blurred picture shows.</summary>
public enum BlurSource { Scene, SceneAndInterface }

/// <summary>Blurred pictures of what is on the screen, for what opens over it. Each request is answered, in the next frame or the one after.</summary>
public static unsafe class ScreenBlur
{
    const int Halvings = 4;
    const int Kept = 8;                     // pictures at most; beyond that the oldest is painted over

    sealed record Request(int Asker, BlurSource Source, Action<int, Texture> Answer, bool IsSharp)
    {
        public RenderTexture? Picture;
        public int Frame = GameTime.Frame;
    }

    static readonly List<Request> Open = [];
    static readonly List<(int Asker, RenderTexture Picture)> Pictures = [];
    static readonly RenderTexture?[] Smaller = new RenderTexture?[Halvings];

    /// <summary>Asks for a picture of this frame as it will be drawn. Asking again before the answer replaces the request.</summary>
    /// <param name="asker">Whoever asks, by a number of its own; it keeps its picture until it asks again.</param>
    /// <param name="source">With or without the interface.</param>
    /// <param name="answer">Gets the asker's number and the picture.</param>
    /// <param name="isSharp">The picture is left as it is.</param>
    public static void Ask(int asker, BlurSource source, Action<int, Texture> answer, bool isSharp = false)
    {
        Cancel(asker);
        Open.Add(new Request(asker, source, answer, isSharp));
    }

    internal static bool IsAsked => Open.Count > 0;

    public static void Cancel(int asker) => Open.RemoveAll(request => request.Asker == asker);

    /// <summary>Answers what was asked before the last drawing; without a window, before this frame.</summary>
    internal static void Answer()
    {
        for (var i = 0; i < Open.Count; i++)
        {
            if (Gpu.IsReady ? Open[i].Picture is null : Open[i].Frame >= GameTime.Frame)
                continue;
            var request = Open[i];
            Open.RemoveAt(i--);
            try
            {
                request.Answer(request.Asker, request.Picture ?? PictureFor(request));
            }
            catch (Exception fault)
            {
                Log.Fault("Blurred picture", fault);
            }
        }
    }

    /// <summary>Makes what was asked for, once the scene (or the interface over it) has been drawn.</summary>
    internal static void Make(BlurSource source)
    {
        foreach (var request in Open)
            if (request.Source == source && request.Picture is null)
            {
                request.Picture = PictureFor(request);
                if (request.IsSharp)
                    CopyScreen(source, request.Picture);
                else
                    Draw(source, request.Picture);
            }
    }

    static RenderTexture PictureFor(Request request)
    {
        var part = request.IsSharp ? 1 : 4;
        var (width, height) = (Screen.Width / part, Screen.Height / part);
        var known = Pictures.FindIndex(picture => picture.Asker == request.Asker);
        if (known < 0 && Pictures.Count >= Kept)
            known = 0;
        var picture = known >= 0 ? Pictures[known].Picture.Resize(width, height) : new RenderTexture(width, height) { FillsScreen = true };
        if (known >= 0)
            Pictures.RemoveAt(known);
        Pictures.Add((request.Asker, picture));
        return picture;
    }

    /// <summary>Halves it again and again and doubles it back: every step softens it.</summary>
    static void Draw(BlurSource source, RenderTexture into)
    {
        for (var i = 0; i < Halvings; i++)
        {
            var (width, height) = (Screen.Width >> i + 1, Screen.Height >> i + 1);
            (Smaller[i] ??= new RenderTexture(width, height)).Resize(width, height);
        }
        CopyScreen(source, Smaller[0]!);
        for (var i = 1; i < Halvings; i++)
            Copy(Smaller[i - 1]!, Smaller[i]!);
        for (var i = Halvings - 1; i > 2; i--)
            Copy(Smaller[i]!, Smaller[i - 1]!);
        Copy(Smaller[2]!, into);
    }

    static void CopyScreen(BlurSource source, RenderTexture to)
    {
        if (source == BlurSource.Scene)
            Copy(Renderer.Scene, to);
        else
            Copy(0, Screen.Left, Screen.Bottom, Screen.Width, Screen.Height, to);
    }

    static void Copy(RenderTexture from, RenderTexture to) => Copy(from.Frame, 0, 0, from.Width, from.Height, to);

    static void Copy(uint frame, int left, int bottom, int width, int height, RenderTexture to)
    {
        var target = to.Frame;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, target);
        Gl.BlitFramebuffer(left, bottom, left + width, bottom + height, 0, 0, to.Width, to.Height, Gl.ColorBit, Gl.Linear);
    }

    /// <summary>Nobody waits any more, and the window's pictures are gone.</summary>
    internal static void Reset()
    {
        Open.Clear();
        foreach (var (_, picture) in Pictures)
            picture.Dispose();
        Pictures.Clear();
        for (var i = 0; i < Halvings; i++)
        {
            Smaller[i]?.Dispose();
            Smaller[i] = null;
        }
    }
}
