namespace Game;

/// <summary>Gives the pointer another picture.</summary>
public class CursorMgr : QVSingleton<CursorMgr>
{
    // The fingertip of the hand, and the tip of whatever else is drawn to its measure, in parts of the picture.
    private static readonly Vector2 tip = new(0.36f, 0.06f);

    /// <summary>The picture set last.</summary>
    public int CurType { get; private set; }

    public void SetCurSor(int type)
    {
        if (type == (int)Cursor_Type.Cursor_Type_None)
        {
            CurType = type;
            Input.SetCursor(null);
            return;
        }
        if (ResourceManager.GetResource(ResourceCursor.ResTypeName, (uint)type) is not ResourceCursor cursor)
        {
            Log.Write(LogLevel.ERROR, "cant find CurSor ID {0}", [type]);
            return;
        }
        CurType = type;
        if (!cursor.IsSettled())
            ResourceManager.LoadResourceByRes(cursor, LoadCursorCompleted);
        else if (cursor.m_Texture2D.Alive() is { } picture)
            Input.SetCursor(picture, new Vector2(picture.Width * tip.x, picture.Height * tip.y));
    }

    /// <summary>By now another picture may be wanted, or none.</summary>
    public void LoadCursorCompleted(QVResourceBase resource)
    {
        if (resource.IsToAssets)
            SetCurSor(CurType);
    }
}
