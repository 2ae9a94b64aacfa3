using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A recorded sound. Copies share the recording.</summary>
public sealed class AudioClip : Asset
{
    /// <param name="samples">From -1 to 1, the channels of a moment side by side.</param>
    public AudioClip(float[] samples, int channels, int rate)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(channels, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(rate, 1);
        (Samples, Channels, Rate) = (samples, channels, rate);
    }

    public int Channels { get; }

    /// <summary>Moments recorded in a second.</summary>
    public int Rate { get; }

    /// <summary>Seconds.</summary>
    public float Length => (float)Moments / Rate;

    internal int Moments => Samples.Length / Channels;

    internal float[] Samples { get; }

    /// <summary>Reads a sound file by its kind: ".wav", ".ogg", ".mp3", ".flac" or ".qoa". Null when the bytes are none.</summary>
    public static unsafe AudioClip? Decode(string extension, ReadOnlySpan<byte> file)
    {
        var kind = Marshal.StringToCoTaskMemUTF8(extension.ToLowerInvariant());
        try
        {
            fixed (byte* bytes = file)
            {
                var wave = Raylib.LoadWaveFromMemory((sbyte*)kind, bytes, file.Length);
                if (wave.Data == null || wave.SampleCount == 0 || wave.Channels == 0 || wave.SampleRate == 0)
                    return null;
                var samples = new float[wave.SampleCount * wave.Channels];
                var read = Raylib.LoadWaveSamples(wave);
                new ReadOnlySpan<float>(read, samples.Length).CopyTo(samples);
                Raylib.UnloadWaveSamples(read);
                var clip = new AudioClip(samples, (int)wave.Channels, (int)wave.SampleRate);
                Raylib.UnloadWave(wave);
                return clip;
            }
        }
        finally
        {
            Marshal.FreeCoTaskMem(kind);
        }
    }

    public AudioClip Copy() => new(Samples, Channels, Rate) { Name = Name };
}
