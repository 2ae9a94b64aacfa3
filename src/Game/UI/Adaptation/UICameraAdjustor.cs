namespace Game;

/// <summary>Shows more height on screens that are narrower than the narrowest layout, so that nothing is cut off at the sides.</summary>
public class UICameraAdjustor : Component
{
    [Stored] public float standard_width = 960;
    [Stored] public float standard_height = 640;

    public float device_width { get; private set; }

    public float device_height { get; private set; }

    protected override void OnCreated()
    {
        (device_width, device_height) = (Screen.Width, Screen.Height);
        var narrowest = standard_width / standard_height;
        if (device_width / device_height < narrowest && GetComponent<Camera>() is { } camera)
            camera.OrthographicSize = narrowest / (device_width / device_height);
    }
}
