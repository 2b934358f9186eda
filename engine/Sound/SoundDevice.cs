using System.Runtime;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Plays the mixed sounds on the default sound device. The device is opened in the background, because that takes long on some
/// desktops, and requests its samples on a separate thread.
/// </summary>
static unsafe class SoundDevice
{
    const int Rate = 48000;
    // Volume at which Raylib plays a stream that is panned to the centre.
    const float CentreVolume = 0.6875f;

    static Task? opening;
    static volatile bool isOpen;
    static volatile int requests;
    static int lastRequests;
    static double lastRequestTime;

    /// <summary>
    /// Returns whether the sound device is requesting samples, which moves the playing sounds forward. If there is no device or it was
    /// unplugged, <see cref="SoundOutput.Update"/> has to do it.
    /// </summary>
    public static bool IsRequestingSamples()
    {
        if (lastRequests != requests) (lastRequests, lastRequestTime) = (requests, Clock.UnscaledTime);
        return isOpen && Clock.UnscaledTime - lastRequestTime < 1;
    }

    public static void Open() => opening ??= Task.Run(Start);

    static void Start()
    {
        try
        {
            LinuxSound.SilenceErrors();
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                Log.Warning("There is no sound device: the game is silent.");
                return;
            }
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Close();
            var stream = Raylib.LoadAudioStream(Rate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &FillBuffer);
            Raylib.SetAudioStreamVolume(stream, 1 / CentreVolume);
            // Long garbage collections would cause audible gaps.
            GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
            isOpen = true;
            Raylib.PlayAudioStream(stream);
        }
        catch (Exception failure)
        {
            Log.Warning($"The sound device can't be used, the game is silent: {failure.Message}");
        }
    }

    /// <summary>Closes the device before the runtime shuts down: a later request for samples would crash the program.</summary>
    static void Close()
    {
        // Fade out and wait until the device has played its buffer. Cutting it off would be heard as a click.
        Mixer.IsPaused = true;
        Thread.Sleep(100);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void FillBuffer(void* buffer, uint frames)
    {
        requests++;
        Mixer.MixInto(new((float*)buffer, (int)frames * 2), Rate);
    }
}
