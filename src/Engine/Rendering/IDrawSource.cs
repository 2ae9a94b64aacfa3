namespace Engine;

/// <summary>Something that cameras show. Add it to <see cref="DrawSources"/> while it is to be seen.</summary>
public interface IDrawSource
{
    /// <summary>Cameras whose culling mask lacks this layer leave it out.</summary>
    int Layer { get; }

    /// <summary>The sun asks for it too, to see what stands in its light.</summary>
    bool CastsShadow => false;

    /// <summary>Hands what is to be drawn to the list; called once for each camera that shows the layer.</summary>
    void Draw(DrawList list);
}
