namespace Velmora.Engine;

/// <summary>
/// Where the processor draws, it gets a frame's triangles in portions: it fills one while the next is placed, and has to remember only few.
/// A town with its people would take 50 MB more at once; smaller portions save little, and the drawing waits for them.
/// </summary>
static unsafe class Portions
{
    const int Corners = 120_000;
    const ulong Second = 1_000_000_000;

    static readonly nint[] Begun = new nint[2];     // so many may wait to be filled
    static int _corners, _next;

    /// <summary>So many corners are drawn next.</summary>
    public static void Add(int corners)
    {
        _corners += corners;
        if (_corners <= Corners || !Gpu.IsSoftware)
            return;
        _corners = corners;
        var begun = Gl.FenceSync(Gl.AllIsDrawn, 0);
        _next = (_next + 1) % Begun.Length;
        ref var earlier = ref Begun[_next];
        if (earlier != 0)
        {
            _ = Gl.ClientWaitSync(earlier, 0, Second);
            Gl.DeleteSync(earlier);
        }
        earlier = begun;
    }

    /// <summary>The window is gone, and what it was drawing.</summary>
    public static void Forget() => Array.Clear(Begun);
}
