using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>
/// The screen in front of everything while something long runs: a scene change, a version check, an answer that is awaited.
/// The task shown tells type, text and progress. Two types have the built-in look; a script draws each of the others.
/// </summary>
public class SceneLoadManager : Component
{
    private const string NormalScreen = "NormalLoadScene";
    private const uint BackgroundTextures = 10;
    private const float MarkerReach = 315;

    private IProcessLoad? m_curLoading;

    /// <summary>As its task told it at the opening: the scene manager already names the next scene's when it asks again.</summary>
    private int shownType;

    private (IProcessLoad Loading, uint OpenFile, bool Waits, uint Music)? covered;
    private string m_luaConfig = "";
    private float m_luaRate;
    private uint m_openFile;
    private bool m_canCloseFile;
    private uint m_bgMusic;
    private int m_bgIndex;
    private bool m_firstEnter = true;

    [Stored] public TextureWidget m_normalBg = null!;
    [Stored] public ProgressBar m_normalProgressSlider = null!;
    [Stored] public Label m_normalText = null!;

    /// <summary>What the task says about itself.</summary>
    [Stored] public Label DetailLabel = null!;

    /// <summary>Rides along the bar, turning.</summary>
    [Stored] public Widget m_box = null!;

    /// <summary>Goes with the built-in screen that it was set for.</summary>
    public QVG3dEffect? m_bgEffect { get; set; }

    /// <summary>Shows a text of the string table as the state of the scene change.</summary>
    public uint DetailInfo
    {
        set
        {
            DetailInfoStr = QVScene.TextOf(value);
            GameInstance.scene.processText = value;
        }
    }

    public string DetailInfoStr
    {
        get => DetailLabel.Text;
        set => DetailLabel.Text = value;
    }

    private static SortedList<uint, CfgSceneBg>? Backgrounds => GameInstance.confgis?.cfgSceneBgMgr.ItemTable;

    /// <summary>Opens the screen for a task. One of the same type that is already shown goes on undisturbed.</summary>
    /// <param name="openFile">A panel to show with it; 0 for none.</param>
    /// <param name="bWait">The screen stays until <see cref="SetCanCloseFile"/>, however early the task ends.</param>
    /// <param name="bgMusic">What plays once the screen closes; 0 for no change.</param>
    public void Init(IProcessLoad curLoading, bool bReconnect, uint openFile, bool bWait, uint bgMusic)
    {
        var type = curLoading.GetProcessType();
        if (m_curLoading != null)
        {
            if (shownType == type)
            {
                // The next scene may be on its way before the screen of this one has closed, and has its own music.
                if (m_curLoading == curLoading)
                    (m_canCloseFile, m_bgMusic) = (!bWait, bgMusic);
                return;
            }
            // A scene goes on loading while a broken line is waited for, and needs its screen until there is something to see.
            covered = IsBuiltIn(type) ? null : (m_curLoading, m_openFile, !m_canCloseFile, m_bgMusic);
            EndExtras();
        }
        (m_openFile, m_canCloseFile, m_bgMusic, m_luaRate) = (openFile, !bWait, bgMusic, 0);
        Owner.SetActive(true);
        if (IsBuiltIn(type))
        {
            OpenNormal(type);
        }
        else if (FindScripted(type) is { } row)
        {
            m_luaConfig = row.lua_file;
            CallScript("Init", Owner, row.prefab_name, row.talk, bReconnect, curLoading.GetWillLoadSceneID());
        }
        else
        {
            Log.Write(LogLevel.ERROR, "There is no loading screen of type {0}", [type]);
            m_curLoading = null;
            Owner.SetActive(false);
            Uncover();
            return;
        }
        if (m_openFile != 0)
            GameInstance.signals.commanUI.Show.Dispatch(m_openFile, null);
        (m_curLoading, shownType) = (curLoading, type);
    }

    /// <summary>The next level may begin to load; scripted screens decide it themselves.</summary>
    public bool GetBeginChange() =>
        m_curLoading is null || IsBuiltIn(shownType) || CallScript("GetBeginChange") is not { } answer || LuaHook.IsYes(answer.FirstOrDefault());

    public void SetCanCloseFile()
    {
        m_canCloseFile = true;
        if (covered is { } earlier)
            covered = earlier with { Waits = false };
    }

    /// <summary>Progress as a scripted screen reports it.</summary>
    public void SetLuaRate(float rate) => m_luaRate = rate;

    public float GetShowRate() => MathF.Max(m_luaRate, m_curLoading?.GetCurRate() ?? 0);

    /// <summary>Loads the next background before the built-in screen opens, so that it never opens on an old one.</summary>
    public IEnumerator LoadBgPre(int loadType)
    {
        if (m_firstEnter || !IsBuiltIn(loadType) || Backgrounds is not { Count: > 1 } rows)
            yield break;
        // The first picture belongs to the first screen alone.
        m_bgIndex = m_bgIndex + 1 < rows.Count ? m_bgIndex + 1 : 1;
        if (ResourceTexture.SetTexture(m_normalBg, BackgroundTextures, PictureOf(rows.Values[m_bgIndex]), null) is not { } picture)
            yield break;
        picture.isLock = true;
        while (!picture.IsToAssets)
            yield return null;
    }

    protected override void OnCreated() => m_box.Owner.SetActive(!GameInstance.model.login.IsCheckModeStatus());

    protected override void OnLateFrame()
    {
        if (m_curLoading is not { } shown)
            return;
        var rate = Math.Clamp(GetShowRate(), 0, 1);
        m_normalProgressSlider.Value = rate;
        PlaceMarker(rate);
        DetailInfoStr = shown.GetProcessText();
        var isBuiltIn = IsBuiltIn(shownType);
        if (!shown.GetIsFinish() || !m_canCloseFile || isBuiltIn && !GameInstance.IsInitData)
            return;

        m_curLoading = null;
        Owner.SetActive(false);
        DetailInfoStr = "";
        Tweens.Kill(m_box.Owner);
        if (isBuiltIn)
        {
            m_bgEffect?.Destroy();
            m_bgEffect = null;
        }
        EndExtras();
        if (!isBuiltIn && FindScripted(shownType) is { } row)
            CallScript("Finish", Owner, row, row.prefab_name, row.talk, shown.GetWillLoadSceneID());
        if (!isBuiltIn)
            Uncover();
    }

    private void Uncover()
    {
        var earlier = covered;
        covered = null;
        if (earlier is var (loading, openFile, waits, music) && (waits || !loading.GetIsFinish()))
            Init(loading, false, openFile, waits, music);
    }

    private static bool IsBuiltIn(int type) =>
        type is (int)EProcessLoadType.Normal_NoTalk_Scene_Process or (int)EProcessLoadType.Normal_Scene_Process;

    private static CfgSceneLoad? FindScripted(int type) => GameInstance.confgis?.cfgSceneLoadMgr.GetConfig((uint)type);

    private static uint PictureOf(CfgSceneBg row) =>
        uint.TryParse(row.FilePath, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private object?[]? CallScript(string function, params object?[] arguments) => LuaHook.CallIn(m_luaConfig, function, arguments);

    private void OpenNormal(int type)
    {
        foreach (var child in Owner.Children.ToArray())
            child.SetActive(child.Name == NormalScreen);
        m_normalProgressSlider.Value = 0;
        PlaceMarker(0);
        StartRoutine(KeepBackground());
        Tweens.Kill(m_box.Owner);
        Tweens.RotateLocal(m_box.Owner, new Vector3(0, 0, -360), 1, RotateMode.Full).SetEase(Ease.Linear).SetLoops(-1);
        m_normalText.Text = type == (int)EProcessLoadType.Normal_Scene_Process ? DrawTip() : "";
    }

    /// <summary>The tips are numbered from 1; the last one is never drawn.</summary>
    private static string DrawTip()
    {
        if (GameInstance.confgis?.cfgSceneTalkMgr is not { } tips)
            return "";
        var number = Random.Shared.Next(1, Math.Max(2, tips.ItemTable.Count));
        return tips.GetConfig((uint)number)?.content ?? "";
    }

    private void PlaceMarker(float rate)
    {
        var marker = m_box.Owner;
        marker.LocalPosition = marker.LocalPosition with { x = (rate * 2 - 1) * MarkerReach };
    }

    /// <summary>Shows the very first picture, and lets go of a picture when its screen has closed.</summary>
    private IEnumerator KeepBackground()
    {
        if (Backgrounds is not { Count: > 0 } rows)
            yield break;
        if (m_firstEnter && PictureOf(rows.Values[0]) is not 0 and var first)
            ResourceTexture.SetTexture(m_normalBg, BackgroundTextures, first, null);
        m_firstEnter = false;
        var shown = ResourceTexture.ChangeToRealID(BackgroundTextures, PictureOf(rows.Values[m_bgIndex]));
        while (Owner.ActiveSelf)
            yield return null;
        if (ResourceManager.GetResource(ResourceTexture.ResTypeName, shown) is not { } picture)
            yield break;
        picture.isLock = false;
        picture.UnloadAssets();
    }

    /// <summary>Hides the panel that came with the screen and starts the music of what comes next.</summary>
    private void EndExtras()
    {
        if (m_openFile != 0)
            GameInstance.signals.commanUI.Hide.Dispatch(m_openFile);
        if (m_bgMusic != 0)
            GameInstance.audioMgr.PlayAudio(m_bgMusic, true, true, false);
    }
}
