namespace Engine;

/// <summary>The objects of one template in the order of their numbers, and the search for what a path means.</summary>
internal sealed class TemplateTree
{
    private readonly List<(TemplateObject Object, int Parent)> nodes = [];

    public TemplateTree(IEnumerable<TemplateObject> roots)
    {
        foreach (var root in roots)
            Add(root, -1);
    }

    public int Count => nodes.Count;

    public TemplateObject this[int index] => nodes[index].Object;

    public IEnumerable<string> Names => nodes.Select(node => node.Object.Name).Distinct();

    /// <summary>
    /// Finds the object that a path means when written at another object: "." is that object, ".." its parent,
    /// "/A/B" starts at the top; any other path is looked for below the object, then below its parent, and so on outwards.
    /// </summary>
    public List<int> Find(int from, string path)
    {
        if (path.StartsWith('/'))
            return [.. Matches(path[1..]).Where(index => Depth(index) == path.Count(letter => letter == '/') - 1)];
        while (path == ".." || path.StartsWith("../"))
        {
            from = nodes[from].Parent;
            path = path.Length > 3 ? path[3..] : ".";
            if (from < 0)
                return [];
        }
        if (path is "." or "")
            return [from];
        if (path.StartsWith("./"))
            path = path[2..];

        var matches = Matches(path).ToList();
        for (var scope = from; ; scope = nodes[scope].Parent)
        {
            var inside = scope < 0 ? matches : matches.FindAll(index => IsWithin(index, scope));
            // A child named directly wins over deeper ones of the same name.
            if (inside.Count > 1 && inside.Min(Depth) is var top && inside.Count(index => Depth(index) == top) == 1)
                return [inside.Find(index => Depth(index) == top)];
            if (inside.Count > 0 || scope < 0)
                return inside;
        }
    }

    public string PathOf(int index) =>
        nodes[index].Parent < 0 ? nodes[index].Object.Name : $"{PathOf(nodes[index].Parent)}/{nodes[index].Object.Name}";

    private void Add(TemplateObject node, int parent)
    {
        var index = nodes.Count;
        nodes.Add((node, parent));
        foreach (var child in node.Children)
            Add(child, index);
    }

    /// <summary>All objects whose own path ends in the given one.</summary>
    private IEnumerable<int> Matches(string path)
    {
        var names = path.Split('/');
        for (var i = 0; i < nodes.Count; i++)
        {
            var at = i;
            var left = names.Length;
            while (left > 0 && at >= 0 && nodes[at].Object.Name == names[left - 1])
                (at, left) = (nodes[at].Parent, left - 1);
            if (left == 0)
                yield return i;
        }
    }

    private int Depth(int index) => nodes[index].Parent < 0 ? 0 : Depth(nodes[index].Parent) + 1;

    private bool IsWithin(int index, int scope)
    {
        while (index >= 0 && index != scope)
            index = nodes[index].Parent;
        return index >= 0;
    }
}
