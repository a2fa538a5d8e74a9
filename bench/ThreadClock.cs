using System.Runtime.InteropServices;

namespace Velmora.Bench;

/// <summary>How long this thread has worked, without waiting and without other programs. Linux only.</summary>
static class ThreadClock
{
    const int ThisThread = 3;

    public static unsafe double Milliseconds
    {
        get
        {
            var time = stackalloc long[2];
            _ = ClockGetTime(ThisThread, time);
            return time[0] * 1e3 + time[1] / 1e6;
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern unsafe int ClockGetTime(int clock, long* secondsAndNanoseconds);
}
