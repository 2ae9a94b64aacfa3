using Sample.Art;

namespace Sample.Builder;

/// <summary>The pictures that the start scene reads as files: title and landscape for each language, and the screen for store reviewers.</summary>
public sealed class ScreensStep : IBuildStep
{
    public void Run(BuildContext build)
    {
        var (title, landscape) = (Paintings.All["title"]().EncodePng(), Paintings.All["quay"]().EncodePng());
        foreach (var language in build.Languages)
        {
            build.Output.Save($"{language}/logo.png", title);
            build.Output.Save($"{language}/texture.png", landscape);
        }
        build.Output.Save("loginbg.png", landscape);
    }
}
