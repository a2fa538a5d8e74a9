using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Velmora.Engine;

/// <summary>Brings what is mixed to the loudspeakers, on the device's own thread and just when it needs more: a long frame must not stop the music.</summary>
static unsafe class SoundDevice
{
    static AudioStream _stream;
    static bool _isOpen;

    /// <summary>Without a device the game goes on in silence.</summary>
    public static void Open()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound device, so the game is silent.");
            return;
        }
        _stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        _isOpen = true;
    }

    public static void Close()
    {
        if (!_isOpen)
            return;
        _isOpen = false;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint count) => Mixer.Mix(new Span<float>(samples, (int)count * 2));
}
