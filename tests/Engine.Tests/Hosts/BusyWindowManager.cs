namespace Velmora.Engine.Tests;

/// <summary>Shows a window only when it is asked a second time, as one that has only just started.</summary>
sealed unsafe class BusyWindowManager
{
    const int MapRequest = 20;
    const nint AsksMe = 1 << 20;

    /// <summary>Ends when it has shown one.</summary>
    public static Task ShowOne()
    {
        var display = X11.Connect();
        _ = X11.XSelectInput(display, X11.XDefaultRootWindow(display), AsksMe);
        _ = X11.XFlush(display);
        return Task.Run(() =>
        {
            var asked = 0;
            var told = stackalloc nint[24];
            while (asked < 2)
            {
                _ = X11.XNextEvent(display, told);
                if (*(int*)told == MapRequest)
                    asked++;
            }
            _ = X11.XMapWindow(display, told[5]);
            _ = X11.XCloseDisplay(display);
        });
    }
}
