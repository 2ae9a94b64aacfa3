namespace Game;

/// <summary>To try a cell template with: shows one item of a list in a cell, without a layout around it.</summary>
public class QVTestGrid : Component
{
    public enum ELayerType
    {
        VERTICAL = 0,
        HORIZONTAL = 1,
        TILE = 2,
    }

    /// <summary>The cell to copy.</summary>
    [Stored] public SceneObject itemRenderObj = null!;

    [Stored] public ELayerType layerType = ELayerType.HORIZONTAL;

    /// <summary>Items in a row.</summary>
    [Stored] public int columns = -1;

    private QVGridItemRender? render;

    public QVList? data { get; set; }

    /// <summary>Has the cell show the item of that column and row.</summary>
    public void Show(int x, int y)
    {
        if (!Enum.IsDefined(layerType))
        {
            Log.Write(LogLevel.ERROR, "错误ELayerType:{0}", [layerType]);
            return;
        }
        var index = x + y * columns;
        if (data is null || index < 0 || index >= data.getCount())
            return;
        render ??= XUtil.Instantiate(itemRenderObj, Owner)?.GetComponent<QVGridItemRender>();
        render?.SetData(data[index]);
    }
}
