/*
 * Sets state on a wrapper that has no scene object yet, then creates, replaces and destroys its
 * object to see what carries over to the next one and to the objects attached to it.
 */
namespace Game.Tests;

public class WrapperTests
{
    [Fact]
    public void State_set_before_the_object_exists_shows_on_it_and_on_its_successors()
    {
        using var folders = new DataFolders();
        var parent = new SceneObject("parent") { Position = new Vector3(10, 0, 0) };
        var wrapper = new QVG3dObject
        {
            Parent = parent,
            LocalPosition = new Vector3(1, 2, 3),
            Direction = new Vector3(0, 90, 0),
            Scale = new Vector3(2, 2, 2),
            Layer = 9,
            Visible = false,
        };
        wrapper.NewGameObject("one");
        var hung = new SceneObject("hung");
        var taken = new SceneObject("taken");
        wrapper.AttachGameObject(hung, new Vector3(0, 1, 0), Vector3.Zero);
        wrapper.AttachGameObject(taken);
        // Moving this one to another parent ends its tie to the wrapper, so the replacement below
        // must take over only the one that still hangs there.
        taken.SetParent(parent);

        var first = wrapper.m_gameObject!;
        wrapper.NewGameObject("two");
        Host.Step();
        var second = wrapper.m_gameObject!;
        Assert.Null(first.Alive());
        Assert.Equal((parent, 9, false, "two"), (second.Parent, second.Layer, second.ActiveSelf, second.Name));
        // The parent stands at 10 on x without turn or scale, so the local position 1, 2, 3
        // becomes 11, 2, 3 in the world.
        Assert.True(Vector3.Distance(new Vector3(11, 2, 3), second.Position) < 0.001f);
        Assert.True(Vector3.Distance(new Vector3(2, 2, 2), second.LocalScale) < 0.001f);
        Assert.Equal(90, second.EulerAngles.y, 2);
        Assert.Same(second, hung.Parent);
        Assert.Same(parent, taken.Parent);

        wrapper.Destroy();
        Host.Step();
        Assert.NotNull(hung.Alive());
        // Attached objects outlive the wrapper's object and are left without a parent, while the
        // wrapper still reports its last position.
        Assert.Null(hung.Parent);
        Assert.True(Vector3.Distance(new Vector3(11, 2, 3), wrapper.Position) < 0.001f);
    }
}
