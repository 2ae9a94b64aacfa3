/*
 * Holds one vertex's data as a plain value, and boils any number of bone pulls down to four
 * weights.
 */
namespace Sample.Art;

/// <summary>A vertex while a model is being made.</summary>
public struct ModelVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Color Color;
    public Vector2 Uv;
    public BoneWeight Bones;

    /// <summary>Keeps the four strongest pulls.</summary>
    public void SetBones(IReadOnlyDictionary<int, float> pulls)
    {
        var best = pulls.OrderByDescending(pull => pull.Value).Take(4).Where(pull => pull.Value > 0.02f).ToArray();
        // Dividing by what is left makes the weights add up to 1: pulls of 1, 0.25 and 0.01 become
        // 0.8 and 0.2.
        var sum = best.Sum(pull => pull.Value);
        byte Bone(int i) => i < best.Length ? (byte)best[i].Key : (byte)0;
        float Weight(int i) => i < best.Length ? best[i].Value / sum : 0;
        Bones = new BoneWeight(Bone(0), Weight(0), Bone(1), Weight(1), Bone(2), Weight(2), Bone(3), Weight(3));
    }
}
