namespace Engine;

/// <summary>Up to four bones that move a vertex, with how much each pulls (together 1).</summary>
public struct BoneWeight(byte bone0, float weight0, byte bone1 = 0, float weight1 = 0, byte bone2 = 0, float weight2 = 0, byte bone3 = 0, float weight3 = 0)
{
    public byte bone0 = bone0;
    public byte bone1 = bone1;
    public byte bone2 = bone2;
    public byte bone3 = bone3;
    public float weight0 = weight0;
    public float weight1 = weight1;
    public float weight2 = weight2;
    public float weight3 = weight3;
}
