namespace Tools.Actions;

/// <summary>Writes the deferred-call shapes: <c>dotnet run --project tools/Actions</c>.</summary>
public static class Program
{
    public static void Main()
    {
        foreach (var (name, text) in ActionShapes.Files())
            File.WriteAllText(Path.Combine(ActionShapes.Folder, name), text);
    }
}
