namespace Game;

/// <summary>
/// The points of one built model where things hang: bones under the names that artists give them, and points that are made,
/// such as the ends of the capsule. Bones move with the animation; made points stay where they were placed.
/// </summary>
public class QVSkeleton
{
    private static readonly Dictionary<string, ESkeleton> Bones = new()
    {
        ["Bip01 Head"] = ESkeleton.eHeadCenter,
        ["Bip01 Spine2"] = ESkeleton.eChest,
        ["Bip01 Spine"] = ESkeleton.eWaist,
        ["Bip01"] = ESkeleton.eBip01,
        ["Effect1"] = ESkeleton.eEffect1,
        ["Effect2"] = ESkeleton.eEffect2,
        ["Effect3"] = ESkeleton.eEffect3,
        ["Effect4"] = ESkeleton.eEffect4,
        ["Effect5"] = ESkeleton.eEffect5,
        ["Bip01 L Hand"] = ESkeleton.eLeftHand,
        ["Bip01 R Hand"] = ESkeleton.eRightHand,
        ["Bip01 L Foot"] = ESkeleton.eLeftFoot,
        ["Bip01 R Foot"] = ESkeleton.eRightFoot,
        ["Bip01 L Finger0"] = ESkeleton.eLeftForwardFoot,
        ["Bip01 R Finger0"] = ESkeleton.eRightForwardFoot,
        ["Bone_Staff"] = ESkeleton.eWeapon,
        ["Bone_Bow"] = ESkeleton.eWeapon,
        ["Bone_Sword"] = ESkeleton.eWeapon,
        ["Bone_Mount"] = ESkeleton.eMount,
        ["Bone_Mouth"] = ESkeleton.eMouth,
    };

    /// <summary>Where a rider touches the mount. These bones are copied, so that the rider doesn't slide while he moves.</summary>
    private static readonly Dictionary<string, (ESkeleton Point, string Name)> Contacts = new()
    {
        ["Bone_Zuoqi"] = (ESkeleton.eMountZuo, "Bond_Zuoqi"),
        ["Bone_Zuoqi_1"] = (ESkeleton.eMountZuo1, "Bone_Zuoqi_1"),
        ["Bone_Chibang"] = (ESkeleton.eMountFei, "Bone_Chibang"),
        ["Bone_Yun"] = (ESkeleton.eMountZhan, "Bone_Yun"),
    };

    private readonly SceneObject m_mainTran;
    private readonly SceneObject?[] m_trans = new SceneObject?[(int)ESkeleton.eCount];

    /// <param name="gameObject">The model's own object, which carries the made points.</param>
    /// <param name="realModel">The copy of the template below it.</param>
    public QVSkeleton(SceneObject gameObject, CapsuleCollider? charCtrl, SceneObject realModel)
    {
        m_mainTran = gameObject;
        this[ESkeleton.eRealModel] = realModel;
        FindBones(realModel);
        Make(ESkeleton.eCameraBind, "CameraBind", new Vector3(0, 1.2f, 0));
        Make(ESkeleton.eMainObject, "CapsuleBottom", Vector3.Zero);
        if (charCtrl is null)
            return;
        Make(ESkeleton.eCapsuleHalf, "CapsuleHalf", new Vector3(0, charCtrl.Center.y, 0));
        Make(ESkeleton.eCapsuleTop, "CapsuleTop", new Vector3(0, charCtrl.Height * 0.5f + charCtrl.Center.y, 0));
    }

    private SceneObject? this[ESkeleton point]
    {
        get => m_trans[(int)point];
        set => m_trans[(int)point] = value;
    }

    /// <summary>The point; the model's own object stands in for one that this model lacks.</summary>
    public SceneObject? GetPoint(ESkeleton s)
    {
        if (s is < 0 or >= ESkeleton.eCount)
            return null;
        if (this[s].Alive() is { } point)
            return point;
        Log.Write(LogLevel.WARN, "{0}:中找不到绑定骨骼点{1}", [m_mainTran.Name, s]);
        return m_mainTran;
    }

    /// <summary>Puts a point where another object is now; it doesn't follow that object.</summary>
    public void AddPoint(ESkeleton s, SceneObject? trans)
    {
        if (s is < 0 or >= ESkeleton.eCount || trans.Alive() is not { } place)
            return;
        var point = this[s].Alive() ?? (this[s] = new SceneObject(s.ToString(), this[ESkeleton.eMainObject]));
        (point.Position, point.Rotation) = (place.Position, place.Rotation);
    }

    private void FindBones(SceneObject part)
    {
        if (Bones.TryGetValue(part.Name, out var bone))
            this[bone] = part;
        else if (part.Name == "Bip01 Spine1")
            this[ESkeleton.eChest] ??= part;
        else if (Contacts.TryGetValue(part.Name, out var contact))
            this[contact.Point] = new SceneObject(contact.Name, m_mainTran) { Position = part.Position, Rotation = part.Rotation };
        foreach (var child in part.Children)
            FindBones(child);
    }

    private void Make(ESkeleton point, string name, Vector3 place) =>
        this[point] = new SceneObject(name, m_mainTran) { LocalPosition = place };
}
