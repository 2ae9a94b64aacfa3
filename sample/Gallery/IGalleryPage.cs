using System.Collections;

namespace Sample.Gallery;

/// <summary>One page of the gallery: something to look at and click, and the steps that check it without a person.</summary>
public interface IGalleryPage
{
    string Title { get; }

    /// <summary>Builds the page below <paramref name="parent"/>, whose units are those of the design, 1138 × 640 around the middle.</summary>
    void Build(SceneObject parent, WidgetKit kit);

    /// <summary>Plays the user. A step that yields goes on in the next frame.</summary>
    IEnumerable Check(GalleryUser user);
}
