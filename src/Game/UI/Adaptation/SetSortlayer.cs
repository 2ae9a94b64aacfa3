namespace Game;

/// <summary>Places models and effects among the panels.</summary>
public class SetSortlayer : Component
{
    [Stored] public int sortingOrder;

    /// <summary>For everything below as well.</summary>
    [Stored] public bool isChangeChild;

    protected override void OnStart()
    {
        if (!isChangeChild)
        {
            Sort(GetComponent<Renderer>());
            return;
        }
        foreach (var renderer in Owner.GetComponentsInChildren<Renderer>())
            Sort(renderer);
    }

    private void Sort(Renderer? renderer)
    {
        if (renderer != null)
            renderer.SortingOrder = sortingOrder;
    }
}
