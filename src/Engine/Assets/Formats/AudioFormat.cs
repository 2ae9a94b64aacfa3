namespace Engine;

/// <summary>Sounds, 16 bits a sample.</summary>
internal sealed class AudioFormat : AssetFormat<AudioClip>
{
    public override string Code => "audio";

    public override void Write(AssetWriter writer, AudioClip asset)
    {
        writer.Write((byte)asset.Channels);
        writer.Write(asset.Rate);
        writer.WriteCount(asset.Samples.Length);
        foreach (var sample in asset.Samples)
            writer.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    protected override AudioClip ReadAsset(AssetReader reader)
    {
        var (channels, rate) = (reader.ReadByte(), reader.ReadInt32());
        var samples = new float[reader.ReadCount(2)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = reader.ReadInt16() / (float)short.MaxValue;
        return new AudioClip(samples, channels, rate);
    }
}
