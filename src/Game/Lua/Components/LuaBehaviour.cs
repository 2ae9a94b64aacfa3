namespace Game;

/// <summary>Hands scripts copies of the bag's templates.</summary>
public class LuaBehaviour : Component
{
    [Stored] public SceneObject? prefabBag;
    [Stored] public SceneObject? prefabBagItem;

    /// <summary>The last one that started.</summary>
    public static LuaBehaviour? instance { get; set; }

    public SceneObject? GetPrefabBag() => prefabBag.Alive()?.Clone();

    public SceneObject? GetPrefabBagItem() => prefabBagItem.Alive()?.Clone();

    protected override void OnStart() => instance = this;
}
