namespace Game;

/// <summary>Pictures of what the player sees. To be taken at the end of a frame.</summary>
internal static class ScreenPicture
{
    public static byte[] TakePng()
    {
        var picture = ScreenCapture.Take();
        try
        {
            return picture.EncodePng();
        }
        finally
        {
            picture.Destroy();
        }
    }
}
