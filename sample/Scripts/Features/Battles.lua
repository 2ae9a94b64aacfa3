-- The way into a battle, and out of it again. What happens between is the client's affair.

local BattleResults = require "Features.BattleResults"
local Scenes = require "Features.Scenes"

local Battles = {}

local MAIN_INTERFACE, BAG, SHOP, STRAYS, WAYS_TO_GROW, OPENING = 170, 130, 132, 196, 244, 1212
-- What may be open when a chase or a rival begins a battle. Talks, scenes and the lanterns end with any place.
local OF_THE_WORLD = {
  MAIN_INTERFACE, BAG, SHOP, STRAYS, WAYS_TO_GROW, OPENING, EUIPanel.eSystemSet, EUIPanel.eHeadPortrait, EUIPanel.eMagicBag,
}
-- What the client writes before names on the other side, and by what it is replaced.
local PREFIX, RIVAL, STRAY = 300004, 506024, 506025
local WAY_BACK = 1010126 -- what the player waits for who has asked to leave

local MATCH_MUSIC, WILD_MUSIC = 5103, 5105

local ON_STAGE = 4 -- as the client numbers it

-- Modes of battles against strays of the open.
Battles.WILD, Battles.MAY_BE_TAKEN_IN = 8, 32

local function battle()
  return GameInstance.model.battle
end

-- Nobody's stray, and no match either.
function Battles.isWild()
  local mode = battle().BattleMode
  return mode == Battles.WILD or mode == Battles.MAY_BE_TAKEN_IN
end

local placeMusic, heardUntil = nil, 0 -- of where the player has come from, in seconds

local function chooseMusic(scene)
  local places = GameInstance.confgis.cfgSceneInfoMgr
  local here, ring = places:GetConfig(GameInstance.scene.sceneId), places:GetConfig(scene)
  if not ring or ring.luaFile ~= "SceneBattle" then return end
  if here and here.luaFile ~= ring.luaFile then
    local playing = GameInstance.audioMgr:GetAudio(here.BgMusic)
    placeMusic, heardUntil = here.BgMusic, playing and playing.m_audioSource.Time or 0
  end
  ring.BgMusic = Battles.isWild() and WILD_MUSIC or MATCH_MUSIC
end

-- It goes on when the battle is over: nobody should hear its first bars after each of them.
function Battles.musicOfThePlace()
  if not placeMusic then return end
  GameInstance.audioMgr:PlayAudio(placeMusic, true, true, false)
  local playing = GameInstance.audioMgr:GetAudio(placeMusic)
  if playing and playing.m_isLoadCompleted then playing.m_audioSource.Time = heardUntil end
end

-- The stray that stands for one side: the hero's, or the other.
function Battles.inRing(isOwn)
  for _, one in each(battle():GetAllObjectList()) do
    if one.IsOnBattleEnabled == ON_STAGE and one.Hp > 0 and battle():IsHeroGroupObj(one.ID) == isOwn then return one end
  end
end

-- The client has registered one of the two.
local function fightScreen()
  return GameInstance.ui:GetUIControl(EUIPanel.eNewFightUI) and EUIPanel.eNewFightUI or EUIPanel.eFightUI
end

local function replays()
  return GameInstance.model.battleReplayManager
end

-- What a fall and a victory show: nobody should wait for it in the middle of a round.
local FALL_CAMERA, EXIT, JOY = 3, 4000071, 1000046

local function neededResources()
  local needed = battle():GetInitResourceList(nil)
  if not needed then return end
  BattleHelper.GetFightListResBase(FALL_CAMERA, needed)
  for _, effect in ipairs { EXIT, JOY } do ResourceManager.AddResToList("Effect", effect, needed) end
  return needed
end

-- While the player thinks, what the one in the ring can do is loaded, and what he will hear afterwards.
local function loadAhead(id)
  if placeMusic then GameInstance.audioMgr:preLoadAudio(placeMusic, true, true) end
  local skills = GameInstance.model.battleMagic:GetMagicList(id)
  for slot = 0, skills and skills.Count - 1 or -1 do
    local skill = GameInstance.model.magics:GetSkillCfg(skills:get_Item(slot).idMagicType)
    if skill then skill:NeedLoadResource() end
  end
end

-- The scene table names this module.
SceneBattle = {
  WaitingAndLoadRes = neededResources,
  OnLoaded = function()
    local battle = battle()
    -- Closed, they don't bring back what gave way to them.
    for _, panel in ipairs(OF_THE_WORLD) do GameInstance.signals.commanUI.Close:Dispatch(panel, false) end
    -- The camera may hang on the hero, who doesn't show here.
    GameInstance.mgrs.qvCamera:Detach()
    QVScene.SetNoFilter(true)
    GameInstance.strConfgis.cfgStringMgr:GetConfig(PREFIX).Content = text(Battles.isWild() and STRAY or RIVAL)
    battle:StartInitData()
    battle:FighterInit()
    -- He has signed out on the way. The loading screen stays until this stage is left for the login.
    if Scenes.isAt(Scenes.LOGIN) then return end
    if battle.Battle_Type ~= 0 then battle:StartAppearImmediatelyEudemon() end
    if not battle.IsWatch then GameClient.SendLoadProcess(100) end
    GameInstance.signals.commanUI.Show:Dispatch(fightScreen(), {})
  end,
  -- Who is called away has not left by himself. A battle that follows has no combatants yet, and must go on.
  OnLeaveScene = function()
    if #battle():GetAllObjectList() > 0 then battle():LeaveFight() end
  end,
}

-- Shows a recorded battle from the hero's side.
function Battles.watch(file)
  local battle, replays = battle(), replays()
  replays:SetReplayData(file) -- before anything is left: the file may be gone
  battle:LeaveFight()
  battle.IsBattleReplay = true
  battle.BattleReplayMainPlayer = GameInstance.hero.ID
  replays.IsReplayWait, replays.IsExitReplay = false, false
  if not replays:StartReplay() then Battles.leave() end
end

local function endReplay()
  local replays = replays()
  replays:StopReplay()
  replays.IsReplayWait, replays.IsExitReplay, battle().IsBattleReplay = false, false, false
end

-- Back to the world, from a battle of one's own, a watched one or a replay.
function Battles.leave()
  local wasReplay = battle().IsBattleReplay
  battle():LeaveFight()
  if wasReplay then endReplay() end
  -- Also after a replay: the server still has the hero in the ring where he watched it.
  GameClient.SendExitFightScene(0)
end

LuaBattleReplayManager = { ExitBattleFight = Battles.leave }

function Battles.start()
  BattleResults.define(Battles)

  local signals = GameInstance.signals.battle
  signals.battleEndEffectEnd:AddListener(function()
    if battle().IsBattleReplay or battle().IsWatch then Battles.leave() else BattleResults.seen() end
  end)

  signals.battleOut:AddListener(BattleResults.clear)
  signals.appearBattleObj:AddListener(loadAhead)

  -- Who finds the way back after a broken line is led out of the ring, also out of a replay.
  GameInstance.signals.scene.switchScene:AddListener(function(scene)
    PopupHelper.ChangeWaitState(false, WAY_BACK)
    chooseMusic(scene)
    if battle().IsBattleReplay and scene ~= battle().cacheBattleObject.battleSceneID then endReplay() end
  end)

  -- The broken line has swallowed his wish to go.
  GameInstance.signals.engine.LoginSuccess:AddListener(function()
    if Scenes.isAt(Scenes.BATTLE) and not BattleResults.isInBattle() then GameClient.SendExitFightScene(0) end
  end)

  -- A replay waits where a player would think, and until the ring stands.
  GameInstance.signals.scene.switchComplete:AddListener(function()
    if battle().IsBattleReplay and Scenes.isAt(Scenes.BATTLE) then replays():ContinueReplay() end
  end)
  signals.battlePhaseStart:AddListener(function()
    if battle().IsBattleReplay then replays():DelayReplay(1) end
  end)
end

return Battles
