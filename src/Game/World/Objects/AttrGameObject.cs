/*
 * Plain data at the root of the attribute classes; a new object has scale 1 and a white material
 * colour.
 */
namespace Game;

/// <summary>Attributes that every world object has.</summary>
public class AttrGameObject : QVAttrBase
{
    public string Name = "";
    public uint ModelId;
    public Vector3 Position;
    public ushort[] TilePos = [0, 0];
    public Vector3 Direction;
    public bool IsDirMode = true;
    public float Scale = 1;
    public Color MatColor = Color.White;
    public uint BelongScene;
    public uint TitleID;
    public ushort MountIndex;
    public uint EudemonId;
}
