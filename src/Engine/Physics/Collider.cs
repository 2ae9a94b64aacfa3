namespace Engine;

/// <summary>A shape that rays meet and that notices others inside it when it is a trigger.</summary>
public abstract class Collider : Component
{
    private Bounds bounds;
    private int measuredAt = -1;
    private Matrix toLocal;
    private int invertedAt = -1;
    private int seenAt;

    /// <summary>Tells its object's components what enters, stays in and leaves it.</summary>
    [Stored]
    public bool IsTrigger
    {
        get;
        set
        {
            if (IsRunning)
                Physics.Remove(this);
            field = value;
            if (IsRunning)
                Physics.Add(this);
        }
    }

    /// <summary>The box around the shape in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            if (measuredAt != Owner.PlaceVersion)
            {
                measuredAt = Owner.PlaceVersion;
                bounds = Measure();
            }
            return bounds;
        }
    }

    /// <summary>Where it stands in the <see cref="ColliderSpace"/>.</summary>
    internal int Place { get; set; }

    /// <summary>Counts up from collider to collider as they join.</summary>
    internal int Turn { get; set; }

    /// <summary>It didn't move between the last two looks.</summary>
    internal bool Rests { get; private set; }

    /// <summary>From the world into the object's space.</summary>
    protected Matrix ToLocal
    {
        get
        {
            if (invertedAt != Owner.PlaceVersion)
                (toLocal, invertedAt) = (Owner.ToWorld.Inverse, Owner.PlaceVersion);
            return toLocal;
        }
    }

    /// <summary>Where the ray enters the shape, by distance and normal; one that starts inside does not enter.</summary>
    public abstract bool Meets(Ray ray, float maxDistance, out float distance, out Vector3 normal);

    public bool Overlaps(Collider other) => Bounds.Intersects(other.Bounds) && Shape.Overlaps(this, other);

    /// <summary>The frame in which it last came to be there.</summary>
    internal int AppearedAt { get; private set; }

    internal bool LookWhetherItRests()
    {
        // One that has just come is taken as standing: most of a new scene is.
        Rests = seenAt == 0 || seenAt == Owner.PlaceVersion;
        seenAt = Owner.PlaceVersion;
        return Rests;
    }

    protected internal override void OnEnabled()
    {
        seenAt = 0;
        AppearedAt = Clock.FrameCount;
        Physics.Add(this);
    }

    protected internal override void OnDisabled() => Physics.Remove(this);

    protected abstract Bounds Measure();

    /// <summary>Call after the shape itself changed.</summary>
    protected internal void Changed()
    {
        measuredAt = -1;
        if (IsRunning && Place >= 0)
            Physics.Unsettle(Owner);
    }
}
