-- What the hero could do next. The server knows how far his road is; here it gets words and a way.

local Goals = {}

local ROAD = 2107 -- u32 trainer whom he can win a match against next, u32 whom he should see next

-- What to do about whom.
local words = { [10011] = 508001, [10003] = 508002, [10005] = 508003, [10006] = 508004 }
local FIRST_STRAY = 10011

local trainer, goal = 0, 0

-- Leads the hero to somebody, however many places away.
function Goals.leadTo(person)
  local row = GameInstance.confgis.cfgNpcBaseMgr:GetConfig(person)
  GameInstance.hero:NavigateTo(row.mapid, false, EObjectType.Npc, person, Vector3.New(row.cellx / 2, 0, row.celly / 2), 0)
end

function Goals.lead()
  Goals.leadTo(goal)
end

function Goals.leadToMatch()
  Goals.leadTo(trainer)
end

-- Nil at the end of the road.
function Goals.text()
  return words[goal] and text(words[goal])
end

-- Nobody has climbed into his lantern yet.
function Goals.isWithoutCatch()
  return goal == FIRST_STRAY
end

function Goals.start()
  Packets.on(ROAD, function(body) trainer, goal = body:readUint(), body:readUint() end)
end

return Goals
