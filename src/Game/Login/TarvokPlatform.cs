/*
 * Holds one shared instance, created on first use, whose public methods each throw the exception
 * that NotBuilt makes.
 */
namespace Game;

/// <summary>The driver of the maker's account platform.</summary>
public class TarvokPlatform
{
    private static TarvokPlatform? m_instance;

    public static TarvokPlatform Instance => m_instance ??= new TarvokPlatform();

    public void Init() => throw NotBuilt();

    public void Login() => throw NotBuilt();

    public void SwitchAcc() => throw NotBuilt();

    public void Exit() => throw NotBuilt();

    public void SetServerName(string name) => throw NotBuilt();

    public void ShowAccMgr(bool isShow) => throw NotBuilt();

    public void QuietVisitorLogin() => throw NotBuilt();

    /// <summary>
    /// Returns the exception instead of throwing it, so that a throw expression can be the whole
    /// body of each caller.
    /// </summary>
    private static NotSupportedException NotBuilt() => new("The account platform is not built yet; set SDKType to 0 in config.xml");
}
