using System.Text.RegularExpressions;

namespace Sample.Builder;

/// <summary>Reads every script as the client will, without running it: a player must not be the first to meet a wrong line.</summary>
public sealed partial class ScriptsStep : IBuildStep
{
    public bool StandsAlone => true;

    public void Run(BuildContext build)
    {
        using var scripts = new LuaState(new LuaStateOptions());
        foreach (var file in SourceFile.Find(build.Sample, "Scripts").Where(static file => file.Extension == ".lua"))
        {
            try
            {
                // The interpreter shortens long names, so the folder that all have in common is put before its message.
                scripts.Check(file.ReadBytes(), file.RelativePath["Scripts/".Length..]);
            }
            catch (LuaScriptException fault)
            {
                build.Errors.Add("sample/Scripts/" + fault.Message);
            }
            FindHiddenNames(file, build.Errors);
        }
    }

    /// <summary>To Lua a second local of the same name is another variable: functions below it would quietly use the wrong one.</summary>
    private static void FindHiddenNames(SourceFile file, List<string> errors)
    {
        var lines = new Dictionary<string, int>();
        foreach (var (index, line) in file.ReadText().Split('\n').Index())
        {
            foreach (var name in OuterLocals().Match(line).Groups["name"].Captures.Select(static capture => capture.Value))
            {
                if (!lines.TryAdd(name, index + 1))
                    errors.Add($"{file.Shown}:{index + 1}: '{name}' is the name of something else since line {lines[name]}");
            }
        }
    }

    [GeneratedRegex(@"^local (function )?(?<name>\w+)(, *(?<name>\w+))*")]
    private static partial Regex OuterLocals();
}
