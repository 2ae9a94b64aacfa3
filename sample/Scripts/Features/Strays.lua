-- What the client asks about strays.

local Strays = {}

-- Step, effect and its size for strays that have found out who they are.
local awakened = {
  [300011] = { 1, 700303, 1.3 },
  [300015] = { 2, 700303, 1 },
}

EudemonModel = {}

function EudemonModel.GetAwakeStep(id)
  return unpack(awakened[id] or { 0, 0, 1 })
end

function Strays.start()
end

return Strays
