using System.Runtime.CompilerServices;
using Sample.Builder;

namespace Game;

/// <summary>The whole sample world. It is built when it is out of date, by the first test project that asks for it.</summary>
internal static class SampleWorld
{
    private static readonly Lazy<string> built = new(Build);

    public static string Folder => built.Value;

    /// <summary>The top folder of the sources.</summary>
    public static string House => Path.GetDirectoryName(Path.GetDirectoryName(Here()))!;

    private static string Build()
    {
        var target = Directory.CreateDirectory(Path.Combine(House, "artifacts/tests")).FullName;
        using var turn = AwaitTurn(Path.Combine(target, ".turn"));
        var build = new Build(Path.Combine(House, "sample"), target);
        Assert.True(build.Run(), string.Join('\n', build.Errors));
        return target;
    }

    /// <summary>Test projects may run side by side.</summary>
    private static FileStream AwaitTurn(string file)
    {
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
        }
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
