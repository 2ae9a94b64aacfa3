-- The first module of the boot: the value types that cross to and from the client, and the list of
-- functions that import the client's classes. The client calls each of them on a worker.

require "Values.Vector"
require "Values.Quaternion"
require "Values.Color"
require "Values.Space"

local imports = {}

local function group(name, classes)
  imports[#imports + 1] = name
  _G[name] = function()
    for class in classes:gmatch("%S+") do import(class) end
  end
end

group("Import_Runtime", [[ Object Enum Type String ]])

group("Import_Engine", [[
  SceneObject Component Camera Light Ambience Renderer MeshRenderer Clock Screen Device AudioSource ColorUtility
  Widget WidgetEvents InputField Pivot Label Sprite Button Grid ScrollView EventListener WidgetTween ScaleTween Ease LoopKind
]])

group("Import_Application", [[
  GameInstance ServiceInfo GameClient ByteBuffer SignalInstance SignalSet MonoSignalSet BaseSignal Signal
  Log LogLevel TimeHelper Util Tools StringHelper
]])

group("Import_Scripts", [[ LuaConsole LuaManager LuaCfg LuaBaseOper ]])

group("Import_Panels", [[
  EUIPanel EUIAnchor CommonUISignal PopupHelper UILuaMediator UILuaView
  QVList QVGrid QVGrid.SelectMode QVGridItemRender QVGoods QVGoods.EGoodsType UICameraHelper
  QVQueue QueueManager Oper UIPanelOper UIInstance WaitUIPanelHideOper DialogOper SequencerOper GuideOper EventOper
]])

group("Import_Display", [[ SingleModelRTT EAnimName TweenHelper ]])

group("Import_SignIn", [[ CharSelectFacade ResourceManager PlatformHelp PlayerPrefsHelper ]])

group("Import_Downloads", [[ PathHelper FileHelp VersionResourceHelp ]])

group("Import_World", [[
  QVG3dObject QVG3dDynObject QVG3dModel QVG3dEffect QVGameObject QVGameObjectSignal Character Player Npc Monster Eudemon QVBehaviour EObjectType ESkeleton ELayer EAttrObjects
  QVLogicWorld XCfgClientScene QVScene Joystick JoystickDefine Command KeyBindCommand
]])

group("Import_Story", [[
  Plot PlotDialog PlotEvent PlotManage PlotUIType PlotExcuteType HeadPortraitFacade MagicBagMediator
  LuckyDrawFacade LuckyDrawSelectMediator LuckyDrawType DailyAcquireHandler
  CutSceneFacade CutSceneMgr CutSceneView SequencerModel
]])

group("Import_Battle", [[
  CS_EudemonOrder BATTLE_TYPE MODE_BATTLE BattleHelper BattleReplayManager HuaweiOBSManager BattleResult EudmonResultInfo AwardItem EFlyStrType
]])

function Wrap_ImportList()
  return imports
end
