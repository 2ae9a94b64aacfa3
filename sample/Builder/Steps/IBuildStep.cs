namespace Sample.Builder;

/// <summary>A part of the build beside the packages of templates and art. Steps are found by themselves and run in order of name.</summary>
public interface IBuildStep
{
    void Run(BuildContext build);
}
