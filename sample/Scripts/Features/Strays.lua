-- What the client asks about strays, and who has just joined.

local Openings = require "Features.Openings"

local Strays = {}

local JOINED = 2108 -- u8 count, count x u32 kind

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
    for _ = 1, body:readByte() do Openings.greet(body:readUint()) end
  end)
end

return Strays
