using Raylib_cs;

namespace Velmora.Engine;

/// <summary>Brings what is mixed to the loudspeakers, on a thread of its own: a long frame must not stop the music.</summary>
static unsafe class SoundDevice
{
    const int Part = 1024;    // samples on each side, 23 ms; two of them wait in the stream

    static AudioStream _stream;
    static Thread? _feeder;
    static volatile bool _isOpen;

    /// <summary>Without a device the game goes on in silence.</summary>
    public static void Open()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound device, so the game is silent.");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Part);
        _stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.PlayAudioStream(_stream);
        _isOpen = true;
        _feeder = new Thread(Feed) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        _feeder.Start();
    }

    public static void Close()
    {
        if (!_isOpen)
            return;
        _isOpen = false;
        _feeder?.Join();
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    static void Feed()
    {
        var samples = new float[Part * 2];
        while (_isOpen)
            if (Raylib.IsAudioStreamProcessed(_stream))
            {
                Mixer.Mix(samples);
                fixed (float* from = samples)
                    Raylib.UpdateAudioStream(_stream, from, Part);
            }
            else
                Thread.Sleep(3);
    }
}
