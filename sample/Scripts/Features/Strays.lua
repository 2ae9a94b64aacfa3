-- What the client asks about strays, who has just joined, and who is missing where he was.

local Openings = require "Features.Openings"

local Strays = {}

local JOINED = 2108 -- u8 count, count x u32 kind
local MISSING = 2109 -- u32 who of the scene lives with the keeper now

-- Step, effect and its size for strays that have found out who they are.
local awakened = {
  [300011] = { 1, 700303, 1.3 },
  [300015] = { 2, 700303, 1 },
}

EudemonModel = {}

function EudemonModel.GetAwakeStep(id)
  return unpack(awakened[id] or { 0, 0, 1 })
end

-- What its kind is like.
function Strays.row(kind)
  return rowOf(GameInstance.confgis.cfgEudemonBaseMgr, kind)
end

function Strays.start()
  Packets.on(JOINED, function(body)
    local kinds = {}
    for place = 1, body:readByte() do kinds[place] = body:readUint() end
    Openings.greet(kinds)
  end)
  Packets.on(MISSING, function(body) GameInstance.objectManager:DisappearObject(EObjectType.Npc, body:readUint()) end)
end

return Strays
