/*
 * Holds constants only, which the compiler copies into the code that uses them.
 */
namespace Game;

/// <summary>Constants of the build.</summary>
public static class Config
{
    public const string CODE_VERSION = "1.1";
    public const string COMPILE_VERSION = "2015-08-29 11:51:48";
    public const string LANG = "cn";
    public const bool SHOW_BLOOD = true;
}
