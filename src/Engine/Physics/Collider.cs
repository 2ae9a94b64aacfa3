namespace Engine;

/// <summary>A shape that rays meet and that notices others inside it when it is a trigger.</summary>
public abstract class Collider : Component
{
    private Bounds bounds;
    private int measuredAt = -1;

    /// <summary>Tells its object's components what enters, stays in and leaves it.</summary>
    [Stored] public bool IsTrigger { get; set; }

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

    /// <summary>Where the ray enters the shape, by distance and normal; one that starts inside does not enter.</summary>
    public abstract bool Meets(Ray ray, float maxDistance, out float distance, out Vector3 normal);

    public bool Overlaps(Collider other) => Bounds.Intersects(other.Bounds) && Shape.Overlaps(this, other);

    protected internal override void OnEnabled() => Physics.Add(this);

    protected internal override void OnDisabled() => Physics.Remove(this);

    protected abstract Bounds Measure();

    /// <summary>Call after the shape itself changed.</summary>
    protected void Changed() => measuredAt = -1;
}
