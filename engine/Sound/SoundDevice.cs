using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The loudspeaker. It is opened beside the running game, since some desktops take their time, and asks the
/// mixer for samples on a thread of its own.
/// </summary>
static unsafe class SoundDevice
{
    const int Rate = 48000;

    static Task? opening;
    static volatile bool isOpen;
    static volatile int questions;
    static int answered;
    static double answeredAt;

    /// <summary>The device's questions move the voices. Without a device, or once it was pulled out, the frames must.</summary>
    public static bool MovesVoices()
    {
        if (answered != questions) (answered, answeredAt) = (questions, Clock.UnscaledTime);
        return isOpen && Clock.UnscaledTime - answeredAt < 1;
    }

    public static void Open() => opening ??= Task.Run(Start);

    static void Start()
    {
        try
        {
            AlsaNoise.Silence();
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                Log.Warning("There is no sound device: the game is silent.");
                return;
            }
            // Asking for samples after the runtime has gone would bring the program down.
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Raylib.CloseAudioDevice();
            var stream = Raylib.LoadAudioStream(Rate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            isOpen = true;
            Raylib.PlayAudioStream(stream);
        }
        catch (Exception failure)
        {
            Log.Warning($"The sound device can't be used, the game is silent: {failure.Message}");
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        questions++;
        Mixer.Mix(new((float*)buffer, (int)frames * 2), Rate);
    }
}
