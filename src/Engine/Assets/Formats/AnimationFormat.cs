/*
 * Stores a clip as length, frame rate, play mode and then its tracks, each with a path, a kind and
 * its keys, a key being a time followed by a four-part value. ReadAsset takes the fields in
 * exactly the order in which Write puts them, as nothing in the bytes marks where one begins. A
 * change to one method therefore needs the same change in the other.
 */
namespace Engine;

/// <summary>Animation clips.</summary>
internal sealed class AnimationFormat : AssetFormat<AnimationClip>
{
    public override string Code => "animation";

    public override void Write(AssetWriter writer, AnimationClip asset)
    {
        writer.Write(asset.Length);
        writer.Write(asset.FrameRate);
        writer.Write((byte)asset.Mode);
        writer.WriteCount(asset.Tracks.Count);
        foreach (var track in asset.Tracks)
        {
            writer.Write(track.Path);
            writer.Write((byte)track.Kind);
            writer.WriteCount(track.Times.Length);
            for (var i = 0; i < track.Times.Length; i++)
            {
                writer.Write(track.Times[i]);
                writer.WriteVector(track.Values[i]);
            }
        }
    }

    protected override AnimationClip ReadAsset(AssetReader reader)
    {
        var (length, rate, mode) = (reader.ReadSingle(), reader.ReadSingle(), (PlayMode)reader.ReadByte());
        // A track takes at least 3 bytes: one each for an empty path's length, the kind and a key
        // count of zero.
        var tracks = new AnimationTrack[reader.ReadCount(3)];
        for (var i = 0; i < tracks.Length; i++)
        {
            // A key is 20 bytes, 4 for the time and 16 for the vector, so the arrays can't outgrow
            // the bytes left.
            var (path, kind, count) = (reader.ReadString(), (TrackKind)reader.ReadByte(), reader.ReadCount(20));
            var (times, values) = (new float[count], new Vector4[count]);
            for (var k = 0; k < count; k++)
                (times[k], values[k]) = (reader.ReadSingle(), reader.ReadVector());
            tracks[i] = new AnimationTrack(path, kind, times, values);
        }
        return new AnimationClip(length, tracks) { FrameRate = rate, Mode = mode };
    }
}
