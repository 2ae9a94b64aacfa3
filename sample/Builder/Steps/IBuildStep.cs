namespace Sample.Builder;

/// <summary>A part of the build beside the packages of templates and art. Steps are found by themselves and run in order of name.</summary>
public interface IBuildStep
{
    /// <summary>Needs neither templates nor art, so it runs and tells its faults even when theirs stop the build.</summary>
    bool StandsAlone => false;

    void Run(BuildContext build);
}
