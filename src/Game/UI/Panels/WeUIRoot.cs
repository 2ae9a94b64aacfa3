namespace Game;

/// <summary>The interface root of the main scene, with the places where panels hang.</summary>
public class WeUIRoot : UiRoot
{
    /// <summary>Indexed by <see cref="EUIAnchor"/>.</summary>
    [Stored] public SceneObject?[] UIAnchors = new SceneObject?[(int)EUIAnchor.eCount];

    /// <summary>Root of the head boards of world objects.</summary>
    [Stored] public SceneObject? hudRoot;

    /// <summary>The layer that darkens what lies behind a window.</summary>
    [Stored] public DrawPanel? windowMaskTra;

    /// <summary>The boards above heads wait while the world that they belong to isn't there.</summary>
    public void ShowNames(bool shown) => hudRoot.Alive()?.SetActive(shown);

    /// <summary>Moves the places at corners and sides to the edges of this screen.</summary>
    public void PlaceAnchors(QVAdapt screen)
    {
        Place(EUIAnchor.eTop_Left, screen.mTopLeft);
        Place(EUIAnchor.eTop, screen.mTop);
        Place(EUIAnchor.eTop_Right, screen.mTopRight);
        Place(EUIAnchor.eLeft, screen.mLeft);
        Place(EUIAnchor.eRight, screen.mRight);
        Place(EUIAnchor.eBottom_Left, screen.mBottomLeft);
        Place(EUIAnchor.eBottom, screen.mBottom);
        Place(EUIAnchor.eBottom_Right, screen.mBottomRight);

        // Panels are scaled up by as much as the root is scaled down, and so are the ways between them.
        void Place(EUIAnchor anchor, Vector3 place)
        {
            if (UIAnchors[(int)anchor].Alive() is { } target)
                target.LocalPosition = place * screen.SourceScale;
        }
    }
}
