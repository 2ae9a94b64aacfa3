using Sample.Art;

namespace Sample.Builder;

/// <summary>The pictures that the start scene reads as files: one logo and one landscape for each language, and the screen for store reviewers.</summary>
public sealed class ScreensStep : IBuildStep
{
    public void Run(BuildContext build)
    {
        var landscape = Evening.Picture();
        foreach (var language in build.Languages)
        {
            build.Output.Save($"{language}/logo.png", Logo.Paint(language));
            build.Output.Save($"{language}/texture.png", landscape);
        }
        build.Output.Save("loginbg.png", landscape);
    }
}
