namespace Engine;

/// <summary>Where a ray meets a collider.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// <summary>Whom the collider belongs to: the body that carries it, if there is one.</summary>
    public SceneObject Owner => Collider.Owner.GetComponentInParent<RigidBody>()?.Owner ?? Collider.Owner;
}
