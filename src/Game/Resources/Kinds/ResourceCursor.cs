/*
 * Keeps the loaded asset as a texture once loading completes; an asset of another type leaves the
 * property null.
 */
namespace Game;

/// <summary>A picture for the pointer.</summary>
public class ResourceCursor : QVResourceBase
{
    public const string ResTypeName = "Cursor";

    public Texture? m_Texture2D { get; private set; }

    public static void Register() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourceCursor));

    protected override void loadCompleted() => m_Texture2D = res as Texture;
}
