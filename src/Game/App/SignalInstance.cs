/*
 * Creates the signal sets of the features and publishes itself through GameInstance.signals before
 * the first of them exists. Code with a typed set uses its field; code that knows only two strings
 * goes through GetSignal, which fills SignalSets on demand. The scene set belongs to the scene
 * manager and is fetched when first asked for.
 */
namespace Game;

/// <summary>The signal sets of all features, and the signals that are known by name only.</summary>
public class SignalInstance
{
    /// <summary>
    /// Module name first, then signal name; both compare ordinally, so names that differ in case
    /// are different entries.
    /// </summary>
    public readonly SortedList<string, SortedList<string, BaseSignal>> SignalSets = new(StringComparer.Ordinal);

    public readonly LoadSignal load;
    public readonly LoginSignal login;
    public readonly CommonUISignal commanUI;
    public readonly ConfigFileSignal configFile;
    public readonly PacketSignal packet;
    public readonly EngineSignal engine;
    public readonly RoleChooseSignal roleChoose;
    public readonly LuckyDrawSignal luckyDraw;
    public readonly BattleSignal battle;
    public readonly DialogSignal plot;
    public readonly UnLockSignal unLock;
    public readonly FlySignal fly;
    public readonly TarvokPlatformSignal tarvokPlatform;

    /// <summary>
    /// Stays null until scene is first read, so constructing this object needs no scene manager;
    /// afterwards the same set is kept.
    /// </summary>
    private SceneSignal? m_scene;

    internal SignalInstance()
    {
        GameInstance.signals = this;
        load = new LoadSignal();
        login = new LoginSignal();
        commanUI = new CommonUISignal();
        configFile = new ConfigFileSignal();
        packet = new PacketSignal();
        engine = new EngineSignal();
        roleChoose = new RoleChooseSignal();
        luckyDraw = new LuckyDrawSignal();
        battle = new BattleSignal();
        plot = new DialogSignal();
        unLock = new UnLockSignal();
        fly = new FlySignal();
        tarvokPlatform = new TarvokPlatformSignal();
    }

    /// <summary>The scene manager's own set.</summary>
    public SceneSignal scene => m_scene ??= GameInstance.scene.sign;

    /// <summary>The signal of that module and name, shared by all who ask for it, whoever asks first.</summary>
    public BaseSignal GetSignal(string ModuleName, string signlaName)
    {
        if (!SignalSets.TryGetValue(ModuleName, out var module))
            SignalSets.Add(ModuleName, module = new SortedList<string, BaseSignal>(StringComparer.Ordinal));
        // A second request for the same pair finds the entry made by the first, so a listener may
        // ask before the sender does.
        if (!module.TryGetValue(signlaName, out var signal))
            module.Add(signlaName, signal = new BaseSignal());
        return signal;
    }
}
