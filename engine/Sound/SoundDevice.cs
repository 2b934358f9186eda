using System.Runtime;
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
    // What the library leaves of a stream that is neither left nor right.
    const float CentreVolume = 0.6875f;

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
            LinuxSound.Silence();
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                Log.Warning("There is no sound device: the game is silent.");
                return;
            }
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Close();
            var stream = Raylib.LoadAudioStream(Rate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            Raylib.SetAudioStreamVolume(stream, 1 / CentreVolume);
            // A long pause of the garbage collector is heard as a gap.
            GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
            isOpen = true;
            Raylib.PlayAudioStream(stream);
        }
        catch (Exception failure)
        {
            Log.Warning($"The sound device can't be used, the game is silent: {failure.Message}");
        }
    }

    /// <summary>The device must not ask for samples when the runtime has gone: that would bring the program down.</summary>
    static void Close()
    {
        // What the device has already taken is still to be played, and ends with a click if it is cut off.
        Mixer.IsHeld = true;
        Thread.Sleep(100);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        questions++;
        Mixer.Mix(new((float*)buffer, (int)frames * 2), Rate);
    }
}
