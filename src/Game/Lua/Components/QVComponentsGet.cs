/*
 * Holds stored arrays and answers a position in them with the entry there. Positions count from
 * zero, and one that is negative or past the end gives null instead of an exception. Scripts know
 * entries only by number, so reordering an array changes what they get.
 */
namespace Game;

/// <summary>Lets scripts reach the parts of an object template by their place in these lists instead of by path.</summary>
public class QVComponentsGet : Component
{
    [Stored] public SceneObject?[] transforms = [];
    [Stored] public Sprite?[] sprites = [];
    [Stored] public Label?[] labels = [];
    [Stored] public Button?[] buttons = [];
    /// <summary>
    /// Entries are themselves such lists, so scripts can descend step by step into nested
    /// templates.
    /// </summary>
    [Stored] public QVComponentsGet?[] componentsGets = [];
    [Stored] public QVLuaComponent?[] luaComponents = [];

    public SceneObject? GetTransformByIndex(int index) => transforms.ElementAtOrDefault(index);

    public Sprite? GetUISpriteByIndex(int index) => sprites.ElementAtOrDefault(index);

    public Label? GetUILabelByIndex(int index) => labels.ElementAtOrDefault(index);

    public Button? GetUIButtonByIndex(int index) => buttons.ElementAtOrDefault(index);

    public QVComponentsGet? GetQVComponentsGetByIndex(int index) => componentsGets.ElementAtOrDefault(index);

    public QVLuaComponent? GetQVLuaComponentByIndex(int index) => luaComponents.ElementAtOrDefault(index);
}
