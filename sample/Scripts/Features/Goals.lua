-- What the hero could do next. The server knows how far his road is; here it gets words and a way.

local Goods = require "Features.Goods"

local Goals = {}

local ROAD = 2107 -- u32 fight that he should win next, u8 count x u32 who or what still hides something from him

-- What each fight asks of him. The others are with strays that he could take in.
local words = { [1009] = 508001, [1011] = 508002, [1225] = 508003, [1230] = 508008, [1235] = 508004, [1240] = 508009, [1245] = 508005 }
local KNOCK = 1240
local TAKE_IN, NO_HURRY, NOTHING_LEFT, SOMETHING_GLINTS = 508007, 508155, 508010, 508020
local FIRST_STRAY = 1009
local TOWN, MEADOW = 1010600, 1010700
-- News that deserves a scene where he hears of it: the key to the lighthouse, and its light.
local scenes = { [1240] = { place = MEADOW, sequence = 800007 }, [1245] = { place = TOWN, sequence = 800004 } }
local HAS_CELEBRATED = 67 -- as the table of functions has it
-- Then the night ferry comes, and waits until he has seen it.
local BELL, HOMECOMING, MEET_THE_FERRY, FISHER = 2009, 800006, 508151, 10032
local ALL_FOUND = 2010 -- what is said when nothing is hidden any more
local LANTERNS = { 610001, 610002 }
local SHOPKEEPER, BUY_LANTERNS = 10004, 508006
local OLD_SILL = 10006 -- always has time for a match
local LED = 9 -- what the hero does on his way to somebody

local goal, goalBefore -- now, and when he signed in
local hidden = {}
local hasFoundAll, isLed = false, false
local lookout -- where he stands and looks round

local function homecoming()
  return "Homecoming" .. GameInstance.hero.ID
end

-- Of which goal he was told last.
local function lastTold()
  return "Told" .. GameInstance.model.login.userInfo.ServerName .. "/" .. GameInstance.hero.ID
end

-- Asked only where he stands in the world: a server may tell his goal before it tells who he is.
local function isNews()
  if not goal then return false end
  -- Where he has never played, he has heard it elsewhere.
  if not PlayerPrefsHelper.HasKey(lastTold()) then PlayerPrefsHelper.SetInt(lastTold(), goalBefore) end
  return PlayerPrefsHelper.GetInt(lastTold()) ~= goal
end

local function isFerryWaiting()
  return GameInstance.model.unLock:IsUnLockWithData(HAS_CELEBRATED) and PlayerPrefsHelper.GetInt(homecoming()) == 0
end

-- Leads the hero to somebody, however many places away.
function Goals.leadTo(person)
  local row = GameInstance.confgis.cfgNpcBaseMgr:GetConfig(person)
  GameInstance.hero:NavigateTo(row.mapid, false, EObjectType.Npc, person, Vector3.New(row.cellx / 2, 0, row.celly / 2), 0)
end

-- Nobody has climbed into his lantern yet.
function Goals.isWithoutCatch()
  return goal == FIRST_STRAY
end

-- Something lies there that he hasn't found yet.
function Goals.isHidden(person)
  for _, one in ipairs(hidden) do
    if one == person then return true end
  end
  return false
end

local function needsLantern()
  if not Goals.isWithoutCatch() then return false end
  for _, lantern in ipairs(LANTERNS) do
    if Goods.owned(lantern) > 0 then return false end
  end
  return true
end

local function opponent()
  return GameInstance.confgis.cfgTrainerMgr:GetConfig(GameInstance.confgis.cfgPveLevelMgr:GetConfig(goal).trainer_id)
end

-- The highest level in the next fight with somebody, or nil if he doesn't fight.
function Goals.levelOf(person)
  local tables, level = GameInstance.confgis, nil
  for _, fight in each(tables.cfgPveLevelMgr.list) do
    local rival = tables.cfgTrainerMgr:GetConfig(fight.trainer_id)
    local isLater = level and goal and goal ~= 0 and fight.id > goal
    if rival.npcId == person and not isLater then
      level = 0
      for _, stray in each(tables.cfgTrainerEudemonGroupMgr:GetGroup(rival.queue)) do level = math.max(level, stray.eud_lev) end
    end
  end
  return level
end

function Goals.lead()
  isLed = true
  if isFerryWaiting() then return Goals.leadTo(FISHER) end
  if goal == 0 then
    if #hidden == 0 then PopupHelper.FloatWord(text(NOTHING_LEFT)) end
    return Goals.leadTo(hidden[1] or OLD_SILL)
  end
  Goals.leadTo(needsLantern() and SHOPKEEPER or opponent().npcId)
end

-- He has come to a place for the first time. What he was led to can wait: else he would stand before it without having seen the way.
function Goals.lookRound()
  local hero = GameInstance.hero
  if isLed and hero:GetCurrentStateID() == LED then
    hero:StopMoveTo(true)
    -- The client has yet to put him where he arrives.
    Frames.add(Goals, function()
      Frames.remove(Goals)
      lookout = hero.Position
    end)
  end
  isLed = false
end

-- He has seen it, and goes on unless he has found something else to do.
function Goals.goOn()
  if lookout == GameInstance.hero.Position then Goals.lead() end
  lookout = nil
end

function Goals.stay()
  lookout = nil
end

local function placeOf(person)
  return GameInstance.confgis.cfgSceneInfoMgr:GetConfig(GameInstance.confgis.cfgNpcBaseMgr:GetConfig(person).mapid).name
end

-- Nil at the end of the road, when everything has been found.
function Goals.text()
  if not goal then return nil end
  if isFerryWaiting() then return text(MEET_THE_FERRY) end
  if goal == 0 and #hidden == 0 then return nil end
  if goal == 0 then return text(SOMETHING_GLINTS, placeOf(hidden[1])) end
  if needsLantern() then return text(BUY_LANTERNS) end
  if words[goal] and not (goal == KNOCK and require("Features.People").hasKnocked()) then return text(words[goal]) end
  local isOnRoad = GameInstance.confgis.cfgPveLevelMgr:GetConfig(goal).plot ~= 0
  return text(isOnRoad and TAKE_IN or NO_HURRY, opponent().name, placeOf(opponent().npcId))
end

-- The scene that is about to tell him his news here, or nil.
function Goals.scene()
  local scene = isNews() and not isFerryWaiting() and scenes[goal]
  return scene and scene.place == GameInstance.scene.sceneId and scene.sequence or nil
end

-- Whoever sent him here, or waits for him there, says why. Once, but it counts only when he has heard its end.
function Goals.tell()
  if hasFoundAll then
    hasFoundAll = false
    return require("Features.People").talk(0, ALL_FOUND)
  end
  local news = goal
  local function hear()
    PlayerPrefsHelper.SetInt(lastTold(), news)
  end
  if isFerryWaiting() and GameInstance.scene.sceneId == TOWN then
    return Story.show(HOMECOMING, function()
      PlayerPrefsHelper.SetInt(homecoming(), 1)
      require("Features.Openings").comeHome()
    end)
  end
  if not isNews() then return end
  local scene = Goals.scene()
  if scene then
    return Story.show(scene, function()
      hear()
      -- Whoever skips it at once hasn't even seen the evening come.
      StoryLight.LampOn.FireEvent()
    end)
  end
  if isFerryWaiting() then return require("Features.People").talk(0, BELL, hear) end
  local plot = goal ~= 0 and GameInstance.confgis.cfgPveLevelMgr:GetConfig(goal).plot or 0
  if plot == 0 then return hear() end
  require("Features.People").talk(0, plot, hear)
end

-- Somebody else may sign in, who is elsewhere on the road.
function Goals.forget()
  goal, goalBefore, hidden, hasFoundAll = nil, nil, {}, false
end

function Goals.start()
  -- What no table has yet can't be led to.
  Packets.on(ROAD, function(body)
    local reached = GameInstance.confgis.cfgPveLevelMgr:GetConfig(body:readUint())
    reached = reached and reached.id or 0
    local before = #hidden
    hidden = {}
    for _ = 1, body:readByte() do
      local person = body:readUint()
      if GameInstance.confgis.cfgNpcBaseMgr:GetConfig(person) then hidden[#hidden + 1] = person end
    end
    hasFoundAll = hasFoundAll or before > 0 and #hidden == 0
    goal, goalBefore = reached, goalBefore or reached
    local panel = require("Features.MainInterface").panel
    if alive(panel.object) then panel:showGoal() end
  end)
end

return Goals
