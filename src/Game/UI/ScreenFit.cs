namespace Game;

/// <summary>Holds the cameras and the interface root for placing tips on the screen.</summary>
public class ScreenFit : QVSingleton<ScreenFit>
{
    public Camera? MainCamera { get; private set; }

    public Camera? UICam { get; private set; }

    public UiRoot? uiroot { get; private set; }

    public void Init(Camera? mainCamera, Camera? uiCamera, UiRoot? root)
    {
        MainCamera = mainCamera;
        UICam = uiCamera;
        uiroot = root;
    }
}
