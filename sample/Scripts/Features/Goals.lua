-- What the hero could do next. The server knows how far his road is; here it gets words and a way.

local Goods = require "Features.Goods"

local Goals = {}

local ROAD = 2107 -- u32 trainer whom he can win a match against next, u32 fight that he should win next

-- What each fight asks of him.
local words = { [1009] = 508001, [1011] = 508002, [1225] = 508003, [1235] = 508004, [1236] = 508005 }
local FIRST_STRAY = 1009
local LANTERNS = { 610001, 610002 }
local SHOPKEEPER, BUY_LANTERNS = 10004, 508006

local trainer, goal = 0, 0

-- Leads the hero to somebody, however many places away.
function Goals.leadTo(person)
  local row = GameInstance.confgis.cfgNpcBaseMgr:GetConfig(person)
  GameInstance.hero:NavigateTo(row.mapid, false, EObjectType.Npc, person, Vector3.New(row.cellx / 2, 0, row.celly / 2), 0)
end

-- Nobody has climbed into his lantern yet.
function Goals.isWithoutCatch()
  return goal == FIRST_STRAY
end

local function needsLantern()
  if not Goals.isWithoutCatch() then return false end
  for _, lantern in ipairs(LANTERNS) do
    if Goods.owned(lantern) > 0 then return false end
  end
  return true
end

function Goals.lead()
  if needsLantern() then return Goals.leadTo(SHOPKEEPER) end
  local opponent = GameInstance.confgis.cfgPveLevelMgr:GetConfig(goal).trainer_id
  Goals.leadTo(GameInstance.confgis.cfgTrainerMgr:GetConfig(opponent).npcId)
end

function Goals.leadToMatch()
  Goals.leadTo(trainer)
end

-- Nil at the end of the road.
function Goals.text()
  if needsLantern() then return text(BUY_LANTERNS) end
  return words[goal] and text(words[goal])
end

function Goals.start()
  Packets.on(ROAD, function(body) trainer, goal = body:readUint(), body:readUint() end)
end

return Goals
