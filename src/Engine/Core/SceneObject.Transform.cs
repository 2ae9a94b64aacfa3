namespace Engine;

/// <summary>The place of the object: own pose below the parent, and the pose in the world that follows from it.</summary>
public sealed partial class SceneObject
{
    private Vector3 localPosition;
    private Quaternion localRotation;
    private Vector3 localScale;
    private Matrix toWorld = Matrix.Identity;
    private Quaternion worldRotation = Quaternion.Identity;
    private bool placeIsCurrent;

    /// <summary>Grows each time the world pose may have changed, so that others know when to look again.</summary>
    public int PlaceVersion { get; private set; }

    /// <summary>Grows each time an object somewhere got another parent.</summary>
    internal static int TreeVersion { get; set; }

    /// <summary>Its colliders are sorted by place: physics must hear when it moves.</summary>
    internal bool HoldsSettledColliders { get; set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            PlaceChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value.Normalized;
            PlaceChanged();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            PlaceChanged();
        }
    }

    public Vector3 LocalEulerAngles
    {
        get => localRotation.EulerAngles;
        set => LocalRotation = Quaternion.Euler(value);
    }

    public Vector3 Position
    {
        get => ToWorld.Position;
        set => LocalPosition = Parent == null ? value : Parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Place();
            return worldRotation;
        }
        set => LocalRotation = Parent == null ? value : Parent.Rotation.Inverse * value;
    }

    public Vector3 EulerAngles
    {
        get => Rotation.EulerAngles;
        set => Rotation = Quaternion.Euler(value);
    }

    /// <summary>The scale in the world, read along the object's own axes.</summary>
    public Vector3 WorldScale => ScaleAlong(ToWorld, Rotation);

    public Vector3 Forward => Rotation * Vector3.Forward;
    public Vector3 Right => Rotation * Vector3.Right;
    public Vector3 Up => Rotation * Vector3.Up;

    public Matrix ToWorld
    {
        get
        {
            Place();
            return toWorld;
        }
    }

    public Vector3 TransformPoint(Vector3 local) => ToWorld.TransformPoint(local);

    public Vector3 InverseTransformPoint(Vector3 world) => ToWorld.Inverse.TransformPoint(world);

    /// <summary>Turns a direction into the world; its length stays.</summary>
    public Vector3 TransformDirection(Vector3 local) => Rotation * local;

    public void LookAt(Vector3 target) => LookAt(target, Vector3.Up);

    public void LookAt(Vector3 target, Vector3 up) => Rotation = Quaternion.LookRotation(target - Position, up);

    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Quaternion.AngleAxis(degrees, axis);
        Position = point + turn * (Position - point);
        Rotation = turn * Rotation;
    }

    /// <summary>Hangs the object below another one, or below none; it keeps its pose in the world unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        if (parent == Parent || IsDestroyed)
            return;
        for (var above = parent; above != null; above = above.Parent)
        {
            if (above == this)
                throw new InvalidOperationException($"'{Path}' can't hang below itself");
        }
        var (world, rotation) = (ToWorld, Rotation);
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        TreeVersion++;
        if (keepWorldPose)
        {
            var local = parent == null ? world : world * parent.ToWorld.Inverse;
            localPosition = local.Position;
            localRotation = parent == null ? rotation : (parent.Rotation.Inverse * rotation).Normalized;
            localScale = ScaleAlong(local, localRotation);
        }
        PlaceChanged();
        RefreshActive();
    }

    private static Vector3 ScaleAlong(Matrix place, Quaternion rotation) => new(
        Vector3.Dot(place.TransformVector(Vector3.Right), rotation * Vector3.Right),
        Vector3.Dot(place.TransformVector(Vector3.Up), rotation * Vector3.Up),
        Vector3.Dot(place.TransformVector(Vector3.Forward), rotation * Vector3.Forward));

    private void PlaceChanged()
    {
        // Whoever is out of date already told everything below.
        if (!placeIsCurrent && PlaceVersion != 0)
            return;
        placeIsCurrent = false;
        PlaceVersion++;
        if (HoldsSettledColliders)
            Physics.Unsettle(this);
        foreach (var child in children)
            child.PlaceChanged();
    }

    private void Place()
    {
        if (placeIsCurrent)
            return;
        placeIsCurrent = true;
        toWorld = Matrix.Place(localPosition, localRotation, localScale);
        worldRotation = localRotation;
        if (Parent == null)
            return;
        toWorld *= Parent.ToWorld;
        worldRotation = (Parent.Rotation * localRotation).Normalized;
    }
}
