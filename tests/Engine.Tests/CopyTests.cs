/*
 * Clones one small tree and checks what became of its stored fields: a reference into the tree
 * must lead to the copied counterpart, one leading out must stay, and an array must be a new one.
 */
namespace Engine.Tests;

public class CopyTests
{
    [Fact]
    public void References_inside_the_tree_lead_into_the_copy_and_others_stay()
    {
        Host.StartHeadless();
        var outside = new SceneObject("outside");
        var original = new SceneObject("original") { LocalPosition = new(1, 2, 3) };
        var link = original.AddComponent<Link>();
        link.Inside = new SceneObject("child", original).AddComponent<Link>();
        link.Outside = outside;
        link.Names = ["a", "b"];
        link.Inside.Owner.SetActive(false);

        var copy = original.Clone(outside).GetComponent<Link>()!;

        Assert.Equal("original(Clone)", copy.Owner.Name);
        Assert.Equal(new Vector3(1, 2, 3), copy.Owner.LocalPosition);
        Assert.Same(copy.Owner.GetChild(0), copy.Inside!.Owner);
        Assert.Same(outside, copy.Outside);
        Assert.NotSame(link.Names, copy.Names);
        // OnCreated finds Names already filled on the copy; run any earlier it would have recorded
        // "".
        Assert.Equal("a", copy.NameWhenCreated);
        // The child was inactive when cloned, so its OnCreated has not run, which would have left
        // at least "".
        Assert.Null(copy.Inside.NameWhenCreated);
    }

    private sealed class Link : Component
    {
        [Stored] public Link? Inside;
        [Stored] public SceneObject? Outside;
        [Stored] public string[] Names = [];
        public string? NameWhenCreated;

        protected internal override void OnCreated() => NameWhenCreated = Names.FirstOrDefault() ?? "";
    }
}
