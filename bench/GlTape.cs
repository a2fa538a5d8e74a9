using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmora.Engine;

namespace Velmora.Bench;

/// <summary>Takes down what a frame tells the graphics card, with its data, and says it again without anything between the calls.</summary>
static unsafe class GlTape
{
    /// <summary>
    /// The closures read the Gl fields when they run, not when they are added, so they must not run
    /// before Record has restored the fields.
    /// </summary>
    static readonly List<Action> Calls = [];

    /// <summary>How often something was drawn.</summary>
    public static int Draws { get; private set; }

    /// <summary>Corners of all triangles that were drawn.</summary>
    public static int Corners { get; private set; }

    /// <summary>The frame is only taken down, not drawn. It must not load anything.</summary>
    public static void Record(Action frame)
    {
        Calls.Clear();
        Draws = Corners = 0;
        var usual = new List<(FieldInfo Field, object? Value)>();
        foreach (var taker in typeof(GlTape).GetMethods(BindingFlags.NonPublic | BindingFlags.Static))
            if (taker.IsDefined(typeof(UnmanagedCallersOnlyAttribute)))
            {
                var field = typeof(Gl).GetField(taker.Name)!;
                usual.Add((field, field.GetValue(null)));
                field.SetValue(null, taker.MethodHandle.GetFunctionPointer());
            }
        frame();
        foreach (var (field, value) in usual)
            field.SetValue(null, value);
    }

    public static void Play()
    {
        foreach (var call in Calls)
            call();
    }

    [UnmanagedCallersOnly] static uint ClientWaitSync(nint a, uint b, ulong c) => 0;        // only the game waits on its way
    /// <summary>
    /// Nothing to take down, because the replayed FenceSync deletes its own fence.
    /// </summary>
    [UnmanagedCallersOnly] static void DeleteSync(nint a) { }

    /// <summary>
    /// The frame gets 0 as its handle, since no fence exists yet. The replay makes a real one and
    /// deletes it at once, so repeated replays don't pile them up.
    /// </summary>
    [UnmanagedCallersOnly]
    static nint FenceSync(uint a, uint b)
    {
        Calls.Add(() => Gl.DeleteSync(Gl.FenceSync(a, b)));
        return 0;
    }

    [UnmanagedCallersOnly] static void Enable(uint a) => Calls.Add(() => Gl.Enable(a));
    [UnmanagedCallersOnly] static void Disable(uint a) => Calls.Add(() => Gl.Disable(a));
    [UnmanagedCallersOnly] static void Viewport(int a, int b, int c, int d) => Calls.Add(() => Gl.Viewport(a, b, c, d));
    [UnmanagedCallersOnly] static void Scissor(int a, int b, int c, int d) => Calls.Add(() => Gl.Scissor(a, b, c, d));
    [UnmanagedCallersOnly] static void ClearColor(float a, float b, float c, float d) => Calls.Add(() => Gl.ClearColor(a, b, c, d));
    [UnmanagedCallersOnly] static void Clear(uint a) => Calls.Add(() => Gl.Clear(a));
    [UnmanagedCallersOnly] static void BlendFunc(uint a, uint b) => Calls.Add(() => Gl.BlendFunc(a, b));
    [UnmanagedCallersOnly] static void CullFace(uint a) => Calls.Add(() => Gl.CullFace(a));
    [UnmanagedCallersOnly] static void DepthFunc(uint a) => Calls.Add(() => Gl.DepthFunc(a));
    [UnmanagedCallersOnly] static void DepthMask(byte a) => Calls.Add(() => Gl.DepthMask(a));
    [UnmanagedCallersOnly] static void DepthRange(double a, double b) => Calls.Add(() => Gl.DepthRange(a, b));
    [UnmanagedCallersOnly] static void PolygonOffset(float a, float b) => Calls.Add(() => Gl.PolygonOffset(a, b));
    [UnmanagedCallersOnly] static void BindBuffer(uint a, uint b) => Calls.Add(() => Gl.BindBuffer(a, b));
    [UnmanagedCallersOnly] static void BindBufferBase(uint a, uint b, uint c) => Calls.Add(() => Gl.BindBufferBase(a, b, c));
    [UnmanagedCallersOnly] static void BindBufferRange(uint a, uint b, uint c, nint d, nint e) => Calls.Add(() => Gl.BindBufferRange(a, b, c, d, e));
    [UnmanagedCallersOnly] static void BindVertexArray(uint a) => Calls.Add(() => Gl.BindVertexArray(a));
    /// <summary>
    /// The last argument is kept as a plain number and nothing behind it is copied, so it must
    /// still mean the same at replay, as an offset into a bound index buffer does.
    /// </summary>
    [UnmanagedCallersOnly] static void DrawElements(uint a, int b, uint c, nint d) => Draw(b, () => Gl.DrawElements(a, b, c, d));
    /// <summary>
    /// Corners of one instance times instances: 6 corners in 10 instances count as 60.
    /// </summary>
    [UnmanagedCallersOnly] static void DrawArraysInstanced(uint a, int b, int c, int d) => Draw(c * d, () => Gl.DrawArraysInstanced(a, b, c, d));
    [UnmanagedCallersOnly] static void DrawArrays(uint a, int b, int c) => Draw(c, () => Gl.DrawArrays(a, b, c));
    [UnmanagedCallersOnly] static void UseProgram(uint a) => Calls.Add(() => Gl.UseProgram(a));
    [UnmanagedCallersOnly] static void Uniform1i(int a, int b) => Calls.Add(() => Gl.Uniform1i(a, b));
    [UnmanagedCallersOnly] static void Uniform1f(int a, float b) => Calls.Add(() => Gl.Uniform1f(a, b));
    [UnmanagedCallersOnly] static void Uniform2f(int a, float b, float c) => Calls.Add(() => Gl.Uniform2f(a, b, c));
    [UnmanagedCallersOnly] static void Uniform4f(int a, float b, float c, float d, float e) => Calls.Add(() => Gl.Uniform4f(a, b, c, d, e));
    [UnmanagedCallersOnly] static void ActiveTexture(uint a) => Calls.Add(() => Gl.ActiveTexture(a));
    [UnmanagedCallersOnly] static void BindTexture(uint a, uint b) => Calls.Add(() => Gl.BindTexture(a, b));
    [UnmanagedCallersOnly] static void BindFramebuffer(uint a, uint b) => Calls.Add(() => Gl.BindFramebuffer(a, b));

    /// <summary>
    /// Counts while recording, not in the closure, so Play leaves Draws and Corners as they are.
    /// </summary>
    static void Draw(int corners, Action call)
    {
        Draws++;
        Corners += corners;
        Calls.Add(call);
    }

    [UnmanagedCallersOnly]
    static void BlitFramebuffer(int a, int b, int c, int d, int e, int f, int g, int h, uint i, uint j) =>
        Calls.Add(() => Gl.BlitFramebuffer(a, b, c, d, e, f, g, h, i, j));

    /// <summary>
    /// A matrix is 16 floats of 4 bytes, so b matrices take b * 64 bytes: 3 matrices, 192 bytes.
    /// </summary>
    [UnmanagedCallersOnly]
    static void UniformMatrix4fv(int a, int b, byte c, float* d)
    {
        var kept = (nint)Keep(d, b * 64);
        Calls.Add(() => Gl.UniformMatrix4fv(a, b, c, (float*)kept));
    }

    /// <summary>
    /// Null data only reserves room for the buffer, so null is passed on at replay instead of a
    /// copy.
    /// </summary>
    [UnmanagedCallersOnly]
    static void BufferData(uint a, nint b, void* c, uint d)
    {
        var kept = c == null ? 0 : (nint)Keep(c, (int)b);
        Calls.Add(() => Gl.BufferData(a, b, (void*)kept, d));
    }

    /// <summary>
    /// The caller may reuse or release its data once the call returns, while the replay comes
    /// later. Native memory doesn't move, so the address stays good for every Play.
    /// </summary>
    static void* Keep(void* data, int size)
    {
        var kept = NativeMemory.Alloc((nuint)size);
        Unsafe.CopyBlock(kept, data, (uint)size);
        return kept;
    }
}
