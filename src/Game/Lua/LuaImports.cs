/*
 * Decides which types scripts can import and translates between import names and types in both
 * directions. On first use FindAll starts from the hand-written pairs, adds the public types whose
 * names are listed, then builds the generics that depend on those. LuaBinder asks Find for the
 * type to bind and NameOf for the import name of its parent. Both lookups are built once and kept.
 */
using System.Collections;

namespace Game;

/// <summary>
/// All classes that scripts may import, by import name: a nested class is Outer_Inner, a generic one is followed by
/// its arguments, an object array among them being "objects".
/// </summary>
public static class LuaImports
{
    /// <summary>
    /// Matched by exact, case-sensitive name against public types. A name that matches none raises
    /// no error; it only shows up in Unanswered.
    /// </summary>
    private static readonly string[] gameClasses =
    [
        // Framework
        "Command", "CoroutineHelper", "FileHelp", "FileHelper", "Log", "LogLevel", "MemoryHelper", "MonoSignalSet",
        "PlayerPrefsHelper", "QVActor", "SignalSet", "StringHelper", "TimeHelper", "Tools", "TypeCast", "Util",
        "Vector3Helper", "WWWHelper", "XUtil",
        // Application and network
        "BitHelper", "ByteBuffer", "GameClient", "GameInstance", "QVEncryptor", "ServiceInfo", "SignalInstance",
        // Scripts
        "LuaBaseOper", "LuaCfg", "LuaManager", "WebForm",
        // Resources
        "LanResourceManager", "QVResourceBase", "ResourceManager", "ResourceTexture",
        // Panels and widgets
        "CommonUISignal", "DialogOper", "EUIAnchor", "EUIPanel", "EventOper", "GuideOper", "MeshFilterHelper", "ObjData",
        "ObjWidget", "Oper", "PopupHelper", "QueueManager", "QVDownTime", "QVGoods", "QVGoods_EGoodsType", "QVGrid",
        "QVGrid_SelectMode", "QVGrid_SelectOutMode", "QVGridItemRender", "QVList", "QVListCellAttr", "QVQueue", "QVUIGrid",
        "SequencerOper", "TweenHelper", "UICameraHelper", "UIInstance", "UILuaMediator", "UILuaView", "UIPanelOper", "UISort",
        "WaitUIPanelHideOper",
        // Models and effects
        "EAnimName", "EModelCtrlType", "EModelEvent", "ESkeleton", "QVAnimationManager", "QVG3dDynObject", "QVG3dEffect",
        "QVG3dModel", "QVG3dObject", "QVLoopTex", "QVObjectModel", "SingleModelRTT",
        // World
        "Character", "EAttrObjects", "ELayer", "EObjectType", "Eudemon", "Joystick", "JoystickDefine",
        "JoystickDefine_MoveDir", "KeyBindCommand", "Monster", "MonsterAppearInfo", "Npc", "NPCAppearInfo", "Player", "QVBehaviour",
        "QVGameObject", "QVGameObjectSignal", "QVLogicWorld", "QVScene", "WaitSwitchCompleteOper", "XCfgClientScene",
        // Battle
        "AwardItem", "BATTLE_TYPE", "BattleReplayManager", "BattleResult", "CS_EudemonOrder", "eBattleRetureType", "EudmonResultInfo",
        "MODE_BATTLE", "PB_One_EffectData", "SC_PhaseStart", "BattleHelper", "EFlyStrType",
        // Sign-in
        "CharSelectFacade", "OverseasSDKMgr", "PlatformHelp",
        // Boot and diagnostics
        "Decompression", "HuaweiOBSManager", "LocalLogManager", "PathHelper", "ScreenShotMgr", "VersionResourceHelp",
        // Story
        "CutSceneFacade", "CutSceneMgr", "CutSceneView", "DailyAcquireHandler", "EUnLockID", "HeadPortraitFacade", "LuckyDrawFacade",
        "LuckyDrawSelectMediator", "LuckyDrawType", "MagicBagMediator", "Plot", "PlotDialog", "PlotEvent", "PlotExcuteType", "PlotManage",
        "PlotUIType", "SequencerModel",
    ];

    /// <summary>
    /// Looked up only in the assembly of SceneObject, so a game class listed here would not be
    /// found unless it lived there.
    /// </summary>
    private static readonly string[] engineClasses =
    [
        // Scene and drawing
        "SceneObject", "Component", "Camera", "ClearMode", "Renderer", "MeshRenderer", "SkinnedRenderer", "Material",
        "Texture", "Light", "Ambience", "Animation", "ParticleSystem", "AudioSource", "BoxCollider", "Layers", "Screen", "Clock",
        "Device", "Builtin", "TextAsset",
        // Widgets
        "DrawPanel", "Widget", "Pivot", "UiRoot", "Grid", "Table", "WrapList", "ScrollView", "SpriteAtlas", "Sprite", "TextureWidget",
        "Label", "LabelEffect", "LabelOverflow", "Button", "ButtonState", "Clipping", "EventListener", "WidgetTween",
        "PositionTween", "ScaleTween", "InputField", "WidgetEvents",
        // Tweens
        "Ease", "LoopKind", "RotateMode",
    ];

    /// <summary>
    /// Pairs that name matching cannot produce: reflection calls a generic class List`1, and types
    /// such as Type or String lie outside the searched assemblies.
    /// </summary>
    private static readonly Dictionary<string, Type> namedClasses = new()
    {
        ["LuaSignal_objects"] = typeof(LuaSignal<object?[]>),
        ["LuaSignal_string_objects"] = typeof(LuaSignal<string, object?[]>),
        ["LuaSignal_uint_objects"] = typeof(LuaSignal<uint, object?[]>),

        ["BaseSignal"] = typeof(BaseSignal),
        ["Signal"] = typeof(Signal),
        ["Signal_int"] = typeof(Signal<int>),
        ["Signal_int_string"] = typeof(Signal<int, string>),
        ["Signal_objects"] = typeof(Signal<object?[]>),
        ["Signal_string_objects"] = typeof(Signal<string, object?[]>),
        ["Signal_uint"] = typeof(Signal<uint>),
        ["Signal_uint_objects"] = typeof(Signal<uint, object?[]>),
        ["Signal_uint_string_byte"] = typeof(Signal<uint, string, byte>),
        ["Signal_uint_uint"] = typeof(Signal<uint, uint>),
        ["Signal_uint_uint_objects"] = typeof(Signal<uint, uint, object?[]>),
        ["Signal_uint_uint_uint"] = typeof(Signal<uint, uint, uint>),
        ["Signal_uint_uint_uint_uint"] = typeof(Signal<uint, uint, uint, uint>),
        ["Signal_SC_MatchData"] = typeof(Signal<SC_MatchData>),
        ["Signal_SC_PhaseStart"] = typeof(Signal<SC_PhaseStart>),
        ["Signal_SC_ReadyInfo"] = typeof(Signal<SC_ReadyInfo>),
        ["Signal_QVGameObject"] = typeof(Signal<QVGameObject>),
        ["Signal_QVStateBase"] = typeof(Signal<QVStateBase>),

        // The scripts' own Color is the value; this is the class that reads colour texts.
        ["ColorUtility"] = typeof(Color),

        ["Delegate"] = typeof(Delegate),
        ["Enum"] = typeof(Enum),
        ["IEnumerator"] = typeof(IEnumerator),
        ["Object"] = typeof(object),
        ["Type"] = typeof(Type),
        ["String"] = typeof(string),
        ["DelegateFactory"] = typeof(DelegateFactory),
        ["LuaConsole"] = typeof(LuaConsole),

        ["List_object"] = typeof(List<object?>),
        ["List_string"] = typeof(List<string>),
        ["List_uint"] = typeof(List<uint>),
        ["List_SceneObject"] = typeof(List<SceneObject>),
        ["SortedList_object_object"] = typeof(SortedList<object, object?>),
    };

    /// <summary>
    /// Lazy lets one thread build the table while others wait, which matters because LuaBoot runs
    /// imports on a worker.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Type>> classes = new(FindAll);
    /// <summary>
    /// Each type may have only one import name: a second one makes ToDictionary throw, and Lazy
    /// would repeat that exception on every later NameOf.
    /// </summary>
    private static readonly Lazy<Dictionary<Type, string>> names = new(static () => classes.Value.ToDictionary(pair => pair.Value, pair => pair.Key));

    /// <summary>The listed names that no class answers to yet.</summary>
    internal static IEnumerable<string> Unanswered => gameClasses.Concat(engineClasses).Where(name => !classes.Value.ContainsKey(name));

    /// <summary>
    /// Null means that scripts may not import the name; LuaBinder then binds nothing.
    /// </summary>
    public static Type? Find(string importName) => classes.Value.GetValueOrDefault(importName);

    /// <summary>
    /// Compares the exact type, not its ancestors. LuaBinder takes null to mean that the parent
    /// cannot be imported and does not note it for later.
    /// </summary>
    public static string? NameOf(Type type) => names.Value.GetValueOrDefault(type);

    private static Dictionary<string, Type> FindAll()
    {
        // Works on a copy, so that namedClasses keeps only the hand-written pairs.
        var found = new Dictionary<string, Type>(namedClasses);
        Add(typeof(LuaImports).Assembly, gameClasses);
        Add(typeof(LuaState).Assembly, gameClasses);
        Add(typeof(SceneObject).Assembly, engineClasses);
        // These must follow the Add calls, because their first type argument is looked up among
        // the types already found.
        AddGeneric("List_EudmonResultInfo", typeof(List<>), "EudmonResultInfo");
        AddGeneric("List_PB_One_EffectData", typeof(List<>), "PB_One_EffectData");
        AddGeneric("Signal_QVGridItemRender_bool", typeof(Signal<,>), "QVGridItemRender", typeof(bool));
        return found;

        void AddGeneric(string name, Type definition, string first, params Type[] others)
        {
            // If the argument type was not found, the generic name stays out too. Otherwise the
            // argument count must fit the definition: QVGridItemRender and bool fill the two
            // places of Signal<,>.
            if (found.TryGetValue(first, out var type))
                found[name] = definition.MakeGenericType([type, .. others]);
        }

        // Assigning by key lets a later match replace an earlier one of the same name, including a
        // hand-written pair.
        void Add(System.Reflection.Assembly assembly, string[] wanted)
        {
            var list = wanted.ToHashSet();
            // Exported types are the public ones, nested ones included if their outer types are
            // public too; listing an internal class has no effect.
            foreach (var type in assembly.GetExportedTypes())
            {
                // SelectMode inside QVGrid becomes QVGrid_SelectMode, which is also what
                // LuaBinder.Import makes of QVGrid.SelectMode. Only the direct outer class counts,
                // so a type nested two deep lacks the outermost name.
                var name = type.DeclaringType == null ? type.Name : $"{type.DeclaringType.Name}_{type.Name}";
                if (list.Contains(name))
                    found[name] = type;
            }
        }
    }
}
