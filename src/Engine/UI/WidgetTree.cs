namespace Engine;

/// <summary>Puts objects under widgets as the toolkit expects them.</summary>
public static class WidgetTree
{
    /// <summary>Makes a child at the parent's own place: no offset, no turn, scale 1, on its layer. A template is copied; it stays as it is.</summary>
    public static SceneObject AddChild(SceneObject parent, SceneObject? template = null)
    {
        var child = template.Alive() == null ? new SceneObject("Child", parent) : template!.Clone(parent);
        child.LocalPosition = Vector3.Zero;
        child.LocalRotation = Quaternion.Identity;
        child.LocalScale = Vector3.One;
        child.SetLayerDeep(parent.Layer);
        return child;
    }
}
