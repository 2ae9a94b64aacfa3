using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Adds up all playing voices for the sound device. Without a device the game's clock moves them on.</summary>
internal static unsafe class AudioMixer
{
    private const int Rate = 44100;

    /// <summary>How much louder or softer all may become from one sample to the next: a quarter of a second for the whole way.</summary>
    private const float Change = 4f / Rate / 2;

    private static readonly List<Voice> Voices = [];
    private static AudioStream stream;
    private static bool triedDevice;
    private static bool hasDevice;
    private static float heard = 1;

    public static float Volume { get; set; } = 1;

    public static void Start(Voice voice)
    {
        if (!triedDevice && Window.IsOpen)
            OpenDevice();
        lock (Voices)
        {
            voice.Begin();
            Voices.Add(voice);
        }
    }

    public static void Stop(Voice voice)
    {
        lock (Voices)
        {
            voice.IsPlaying = false;
            if (Voices.IndexOf(voice) is >= 0 and var at)
                Voices[at] = voice.Rest();
        }
    }

    /// <summary>The frame's turn: keeps time where no device does.</summary>
    public static void Step()
    {
        if (!hasDevice && Voices.Count > 0)
            Mix([], (int)MathF.Round(Clock.UnscaledDelta * Rate));
    }

    public static void CloseDevice()
    {
        if (!hasDevice)
            return;
        hasDevice = triedDevice = false;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    private static void OpenDevice()
    {
        triedDevice = true;
        if (MayHaveDevice())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            EngineLog.Warning("There is no sound device; the game goes on without sound.");
            return;
        }
        stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        hasDevice = true;
    }

    /// <summary>Linux's sound library fills the console with faults where there is neither a card nor a sound server.</summary>
    private static bool MayHaveDevice() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists($"{Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")}/pulse/native");

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint moments)
    {
        var output = new Span<float>(buffer, (int)moments * 2);
        output.Clear();
        Mix(output, (int)moments);
        // Many sounds at once bend softly at the top instead of cracking.
        foreach (ref var sample in output)
        {
            heard += Math.Clamp(Volume - heard, -Change, Change);
            sample = MathF.Tanh(sample * heard);
        }
    }

    internal static void Mix(Span<float> output, int moments)
    {
        lock (Voices)
        {
            for (var i = Voices.Count - 1; i >= 0; i--)
            {
                var voice = Voices[i];
                voice.Mix(output, moments, Rate);
                if (!voice.IsPlaying)
                    Voices.RemoveAt(i);
            }
        }
    }
}
