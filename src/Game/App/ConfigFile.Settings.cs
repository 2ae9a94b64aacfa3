/*
 * Keeps the player's settings both in fields and in an XML document. LoadSystemSettingFile reads
 * that document or creates one with defaults, and ApplySystemSettings then carries it into the
 * properties. A setter changes its field, tells the system concerned where there is one, and
 * writes the whole document through Save, SaveSysSetXMLValue and SaveSysXMLValue. While there is
 * no document, a change lives in memory only.
 */
using System.Xml.Linq;

namespace Game;

/// <summary>The player's settings. Every change takes effect and is saved at once.</summary>
public partial class ConfigFile
{
    private const string SettingName = "systemSetting.xml";
    /// <summary>
    /// Compared with ramTotalSize after its division by 1024; a device must exceed it to get the
    /// richer defaults.
    /// </summary>
    private const long EnoughMemory = 1536;

    private bool mBgMusic;
    private float mBgMusicVolume;
    private bool mSound;
    private float mSoundVolume;
    private uint mScreenPersonCount = 3;
    private bool mAcceptChallenge;
    private byte mSpecialEffectsQuality = 1;
    private int mCameraViewStatus = 1;
    private float mBattleSpeed = 1;
    private uint mBattleUseItem;
    private uint mUserID;

    public XDocument? SystemSettingXmlDoc { get; private set; }

    public bool BgMusic
    {
        get => mBgMusic;
        set
        {
            // The field is set before the signal goes out, so a listener that reads the property
            // sees the new value. An equal value isn't filtered out, which lets
            // ApplySystemSettings announce the loaded state even when it matches the field.
            mBgMusic = value;
            Save(nameof(BgMusic), value);
            GameInstance.signals.configFile.MusicEnabledChange.Dispatch(value);
        }
    }

    public float BgMusicVolume
    {
        get => mBgMusicVolume;
        set
        {
            mBgMusicVolume = value;
            Save(nameof(BgMusicVolume), value);
            GameInstance.signals.configFile.MusicVolumeChange.Dispatch(value);
        }
    }

    public bool Sound
    {
        get => mSound;
        set
        {
            mSound = value;
            Save(nameof(Sound), value);
            GameInstance.signals.configFile.SoundEnabledChange.Dispatch(value);
        }
    }

    public float SoundVolume
    {
        get => mSoundVolume;
        set
        {
            mSoundVolume = value;
            Save(nameof(SoundVolume), value);
            GameInstance.signals.configFile.SoundVolumeChange.Dispatch(value);
        }
    }

    /// <summary>How many other players are shown with their models.</summary>
    public uint ScreenPersonCount
    {
        get => mScreenPersonCount;
        set
        {
            mScreenPersonCount = value;
            GameInstance.objectManager.SetMaxObject((int)value);
            Save(nameof(ScreenPersonCount), value);
        }
    }

    public bool AcceptChallenge
    {
        get => mAcceptChallenge;
        set
        {
            mAcceptChallenge = value;
            Save(nameof(AcceptChallenge), value);
        }
    }

    public byte SpecialEffectsQuality
    {
        get => mSpecialEffectsQuality;
        set
        {
            mSpecialEffectsQuality = value;
            SettingManager.instance.SetQualityLevel(value);
            Save(nameof(SpecialEffectsQuality), value);
        }
    }

    public int CameraViewStatus
    {
        get => mCameraViewStatus;
        set
        {
            mCameraViewStatus = value;
            Save(nameof(CameraViewStatus), value);
        }
    }

    /// <summary>Setting 0 keeps the speed.</summary>
    public float BattleSpeed
    {
        get => mBattleSpeed;
        set
        {
            if (value != 0)
                mBattleSpeed = value;
            // Saves the field and not the value passed in, so setting 0 writes the speed still in
            // force.
            Save(nameof(BattleSpeed), mBattleSpeed);
        }
    }

    public uint BattleUseItem
    {
        get => mBattleUseItem;
        set
        {
            // An unchanged item costs no write to disk.
            if (mBattleUseItem == value)
                return;
            mBattleUseItem = value;
            Save(nameof(BattleUseItem), value);
        }
    }

    /// <summary>The role that played last; another one starts with its own battle settings.</summary>
    public uint UserID
    {
        get => mUserID;
        set
        {
            // This test does more than spare a write: without it, setting the same role again
            // would reset its battle settings.
            if (mUserID == value)
                return;
            mUserID = value;
            Save(nameof(UserID), value);
            UserIDChange();
        }
    }

    internal void UserIDChange()
    {
        // Goes through the properties, so the reset values reach the file too.
        BattleSpeed = 1;
        BattleUseItem = 0;
    }

    public void LoadSystemSettingFile()
    {
        var path = PersistentPath(SettingName);
        if (File.Exists(path))
        {
            var text = File.ReadAllText(path);
            // An empty or damaged file gives null. Its content is logged before the file is
            // deleted, and defaults take its place below.
            SystemSettingXmlDoc = ClientXml.Parse(text, out _);
            if (SystemSettingXmlDoc is not null)
                return;
            EngineLog.Error("LoadSystemSettingFile error. file content : " + text);
            File.Delete(path);
        }
        CreateSystemSettingFile();
    }

    public void CreateSystemSettingFile()
    {
        // A ramTotalSize of 2097152 gives 2048, which is above 1536, so 20 other players and
        // effects quality 2 become the defaults; exactly 1536 still counts as weak.
        var strong = PlatformHelp.SdkManager.GetPerformsInfo().ramTotalSize / 1024 > EnoughMemory;
        // Battle settings, role and language are left out. The first three then load as 0, and a
        // missing language makes Loadstr ask the device.
        SystemSettingXmlDoc = ClientXml.Create(
            (nameof(BgMusic), "true"),
            (nameof(BgMusicVolume), "1"),
            (nameof(Sound), "true"),
            (nameof(SoundVolume), "1"),
            (nameof(ScreenPersonCount), strong ? "20" : "0"),
            (nameof(AcceptChallenge), "true"),
            (nameof(SpecialEffectsQuality), strong ? "2" : "1"),
            (nameof(CameraViewStatus), "1"));
        // If the disk refuses, the document stays in memory, and the next changed setting writes
        // all of it again.
        ClientXml.Save(SystemSettingXmlDoc, PersistentPath(SettingName));
    }

    public void SaveSysSetXMLValue(string str, string text)
    {
        if (SystemSettingXmlDoc is not null)
            SaveSysXMLValue(SystemSettingXmlDoc, PersistentPath(SettingName), str, text);
    }

    public void SaveSysXMLValue(XDocument document, string path, string str, string text)
    {
        SetSysXMLValue(document, str, text);
        // Scripts reach this too.
        ClientXml.Save(document, PathGuard.ForWriting(path));
    }

    /// <summary>
    /// Changes the document in memory only, adding the element when it is missing. The name must be
    /// a valid XML name, or LINQ to XML throws. A document without the expected root is left as it
    /// is.
    /// </summary>
    public void SetSysXMLValue(XDocument document, string str, string text)
    {
        if (document.Element(ClientXml.Root) is not { } root)
            return;
        if (root.Element(str) is not { } element)
            root.Add(element = new XElement(str));
        ClientXml.SetValue(element, text);
    }

    public bool Loadbool(XDocument? document, string name) => Load<bool>(document, name);

    public float Loadfloat(XDocument? document, string name) => Load<float>(document, name);

    public uint Loaduint(XDocument? document, string name) => Load<uint>(document, name);

    /// <summary>The text of a setting. A missing one is the language of the device, in the game's own terms.</summary>
    public string Loadstr(XDocument? document, string name)
    {
        if (document?.Element(ClientXml.Root) is not { } root)
            return "";
        // ConvertLan also sets CheckLanguage when it finds a row, so both this way and the one
        // below change it as a side effect of reading.
        if (root.Element(name) is not { } element)
            return ConvertLan(PlatformHelp.SdkManager.GetSysDefaultLanguage());
        return CheckLanguage = ClientXml.Value(element) ?? "";
    }

    private void ApplySystemSettings()
    {
        var settings = SystemSettingXmlDoc;
        // Assigning the properties instead of the fields passes each loaded value on to sound,
        // display and listeners, at the price of saving it again.
        BgMusic = Loadbool(settings, nameof(BgMusic));
        BgMusicVolume = Loadfloat(settings, nameof(BgMusicVolume));
        Sound = Loadbool(settings, nameof(Sound));
        SoundVolume = Loadfloat(settings, nameof(SoundVolume));
        ScreenPersonCount = Loaduint(settings, nameof(ScreenPersonCount));
        AcceptChallenge = Loadbool(settings, nameof(AcceptChallenge));
        SpecialEffectsQuality = Load<byte>(settings, nameof(SpecialEffectsQuality));
        CameraViewStatus = Load<int>(settings, nameof(CameraViewStatus));
        // 0 is also what Load gives for a missing or unreadable entry, so it turns into the
        // default view 1.
        if (CameraViewStatus == 0)
            CameraViewStatus = 1;

        // Nothing may bring time to a stand.
        mBattleSpeed = Loadfloat(settings, nameof(BattleSpeed)) is > 0 and var speed ? speed : 1;
        mBattleUseItem = Loaduint(settings, nameof(BattleUseItem));
        // Written to the field on purpose: through the property, a stored role 7 would differ from
        // the initial 0 and run UserIDChange, which would throw away the speed and item just
        // loaded.
        mUserID = Loaduint(settings, nameof(UserID));
    }

    /// <summary>
    /// A bool is written as "True" or "False", which parses again because bool parsing ignores
    /// case.
    /// </summary>
    private void Save<T>(string name, T value) => SaveSysSetXMLValue(name, $"{value}");

    /// <summary>
    /// A missing, malformed or out-of-range text gives the type's default, so "300" read as a byte
    /// is 0 and a missing switch is false.
    /// </summary>
    private static T Load<T>(XDocument? document, string name) where T : struct, IParsable<T> =>
        T.TryParse(ClientXml.Value(document, name), null, out var value) ? value : default;
}
