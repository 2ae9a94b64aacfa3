/*
 * Holds compile-time switches and puts together the folder of the packaged Lua scripts from
 * Folders.Packaged at each read.
 */
namespace Game;

/// <summary>Switches and folders of the scripts.</summary>
public static class AppConst
{
    public const bool UsePbc = true;
    public const bool UseLpeg = true;
    public const bool UsePbLua = true;
    public const bool UseCJson = true;
    public const bool UseSproto = true;
    public const bool AutoWrapMode = true;

    public static string luaResourcesPath => Folders.Packaged + "/[Resources]/Lua/";
}
