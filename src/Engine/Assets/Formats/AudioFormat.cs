/*
 * Stores a sound as channel count, rate and number of samples, followed by the slices that
 * SoundSlices packs them into. The slices carry no count of their own: ReadAsset works it out from
 * samples and channels, and they must fill the rest of the asset exactly.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Sounds, packed to a fifth.</summary>
internal sealed class AudioFormat : AssetFormat<AudioClip>
{
    public override string Code => "sound";

    public override void Write(AssetWriter writer, AudioClip asset)
    {
        writer.Write((byte)asset.Channels);
        writer.Write(asset.Rate);
        writer.Write(asset.Samples.Length);
        writer.Write(MemoryMarshal.AsBytes<ulong>(SoundSlices.Pack(asset.Samples, asset.Channels)));
    }

    protected override AudioClip ReadAsset(AssetReader reader)
    {
        var (channels, rate, length) = (reader.ReadByte(), reader.ReadInt32(), reader.ReadInt32());
        // Zero channels must be ruled out first, since the remainder and the slice count depend on
        // them. Passing also means that the arrays below are sized by bytes really present.
        if (channels == 0 || rate <= 0 || length < 0 || length % channels != 0 || SoundSlices.Count(length, channels) * (long)sizeof(ulong) != reader.BytesLeft)
            throw new InvalidDataException($"a sound of {length} samples does not fit its {reader.BytesLeft} bytes");
        var slices = new ulong[SoundSlices.Count(length, channels)];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(slices.AsSpan()));
        var samples = new float[length];
        SoundSlices.Unpack(slices, channels, samples);
        return new AudioClip(samples, channels, rate);
    }
}
