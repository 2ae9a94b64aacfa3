namespace Sample.Builder;

/// <summary>Reads every script as the client will, without running it: a player must not be the first to meet a wrong line.</summary>
public sealed class ScriptsStep : IBuildStep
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
        }
    }
}
