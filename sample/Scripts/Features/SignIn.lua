-- The part of the sign-in that the client leaves to its scripts: a role for new players, the role's data, the way out.

local Connection = require "Features.Connection"
local Crossing = require "Features.Crossing"
local Scenes = require "Features.Scenes"

local SignIn = {}

local LOGIN_SCENE = 6
local TYPED, ACCOUNT_PLATFORM = 0, 1 -- kinds of sign-in; 2 is a store

local START_AGAIN, OK = 410108, 401011

local NEWEST_SERVER, ITS_TITLE = "s25", "25-{502325} {502018}"

-- What the game server answers to a sign-in without a role, and to the creation of one.
local ROLE = 1001 -- u8 result, text
local NO_ROLE, MADE = 0, 1
local NAME = 1083 -- text
local GAME_SESSION = 1052

-- Parts of the hero's data.
local HERO = 2 -- u32 role, text name, u32 model, i32 level, text server
local COMPLETE = 3 -- i64 server clock in Unix milliseconds

local function stopWaiting(command)
  PopupHelper.ChangeWaitState(false, command, false)
end

local function show(panel)
  GameInstance.signals.commanUI.Show:Dispatch(panel, {})
end

local function close(panel)
  GameInstance.signals.commanUI.Close:Dispatch(panel, false)
end

-- Back to the first window, whatever is open. The client asks for it too, when it gives a broken line up.
function SignIn.leave()
  GameInstance.scene.CurSceneType = Scenes.LOGIN
  Start.forget()
  GameInstance.signals.commanUI.HideAllUI:Dispatch()
  show(EUIPanel.eLoginUI)
  if PlatformHelp.SdkManager:GetSDKType() == ACCOUNT_PLATFORM then show(EUIPanel.eXKWelcome) end
  Connection.explain()
end

-- The platform has signed the player out. Nobody plays on without an account.
function GlobalFunction_OnExit()
  if not Scenes.isAt(Scenes.LOGIN) then GameInstance.net:ReturnLoginScene() end
end

-- Players and a store's reviewers start with resources of their own, and this start had those of the others.
function GlobalFunction_CallCheckModeTip()
  PopupHelper.AlertWithText(text(START_AGAIN), text(OK), "", nil, nil, true)
end

function SignIn.onRole(body)
  local result, text = body:readByte(), body:readString()
  stopWaiting(GAME_SESSION)
  stopWaiting(ROLE)
  if result == NO_ROLE then
    GameInstance.signals.commanUI.HideAndLoad:Dispatch(0, EUIPanel.eChooseRoleUI, {})
  elseif result == MADE then
    close(EUIPanel.eChooseRoleUI)
  else
    PopupHelper.FloatWord(text)
  end
end

function SignIn.onName(body)
  stopWaiting(NAME)
  GameInstance.signals.roleChoose.setRandomName:Dispatch(body:readString())
end

MainPlayerHandler = {}

function MainPlayerHandler.HandPackage(part, body)
  if part == HERO then
    stopWaiting(GAME_SESSION)
    local hero = GameInstance.hero
    hero.ID = body:readUint()
    -- Another keeper begins with battles at normal speed.
    GameInstance.cfgFile.UserID = hero.ID
    hero.Name = body:readString()
    hero.ModelId = body:readUint()
    hero.Level = body:readInt()
    if Scenes.isAt(Scenes.LOGIN) then Crossing.panel:open() end
  elseif part == COMPLETE then
    local clock = body:readLong()
    -- One that stands beyond all dates tells nothing.
    if type(clock) == "number" then ServiceInfo.time_c2s = clock - TimeHelper.GetClientTimeMs() end
    -- From here on a broken line is mended.
    GameInstance.scene.CurSceneType = Scenes.WORLD
    -- Each login of a run brings its data anew; the first scene says when it is in use.
    GameInstance.IsInitData = false
  end
end

-- Who has never chosen a server begins at the newest one. The line above the way in leads to the others.
local function proposeServer()
  local login = GameInstance.model.login
  if PlatformHelp.SdkManager:GetSDKType() ~= TYPED or login:GetShowServerName() then return end
  login.userInfo.ServerName, login.userInfo.ServerShowName = NEWEST_SERVER, ITS_TITLE
end

-- The role window belongs to the client, its way back to the scripts.
local function onPanel(panel, shown)
  if shown and panel == EUIPanel.eLoginUI then
    Crossing.prepare()
    -- The client starts a scene's music when its loading screen closes, and the login has none.
    GameInstance.audioMgr:PlayAudio(GameInstance.confgis.cfgSceneInfoMgr:GetConfig(LOGIN_SCENE).BgMusic, true, true, false)
  end
  if panel ~= EUIPanel.eChooseRoleUI or not shown then return end
  local close = GameInstance.ui:GetUIControl(panel).m_view.Owner:Find("Close")
  -- Into the corner of whatever shape the window has.
  local place = close.LocalPosition
  place.x, place.y = GameInstance.Adapt.UI_Width / 2 - 45, GameInstance.Adapt.UI_Height / 2 - 44
  close.LocalPosition = place
  EventListener.Get(close).Clicked = function() GameInstance.net:ReturnLoginScene() end
end

function SignIn.start()
  proposeServer()
  CharSelectFacade.New():Startup()
  Packets.on(ROLE, SignIn.onRole)
  Packets.on(NAME, SignIn.onName)
  GameInstance.signals.commanUI.Active:AddListener(onPanel)
  GameInstance.signals.scene.switchScene:AddListener(function(scene)
    if scene == LOGIN_SCENE then SignIn.leave() end
  end)
end

return SignIn
