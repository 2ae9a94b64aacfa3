using Sample.Art;

namespace Sample.Builder;

/// <summary>The pictures that the start scene reads as files: title and landscape for each language, and the screen for store reviewers.</summary>
public sealed class ScreensStep : IBuildStep
{
    // Tests build many small worlds in one process; painting took most of each.
    private static readonly Lazy<byte[]> title = new(static () => Paintings.All["title"]().EncodePng());
    private static readonly Lazy<byte[]> landscape = new(static () => Paintings.All["quay"]().EncodePng());

    public void Run(BuildContext build)
    {
        foreach (var language in build.Languages)
        {
            build.Output.Save($"{language}/logo.png", title.Value);
            build.Output.Save($"{language}/texture.png", landscape.Value);
        }
        build.Output.Save("loginbg.png", landscape.Value);
    }
}
