-- Messages between scripts and the server:
--
--   Packets.on(2101, function(body) print(body:readString()) end)
--   Packets.send(2101, function(body) body:writeString("hello") end)

local Packets = {}

-- The client finds handlers by a global name, anew for each packet.
PacketHandlers = {}

-- The handler gets the body, the sub-command (-1 without one) and what the request's sender attached.
function Packets.on(command, handler, hasSubCommand)
  local name = "On" .. command
  PacketHandlers[name] = handler
  if hasSubCommand then
    GameInstance.lua:MapHandleHasSmallCmd(command, "PacketHandlers." .. name)
  else
    GameInstance.lua:MapHandle(command, "PacketHandlers." .. name)
  end
end

function Packets.send(command, write)
  local body = GameInstance.lua:Allocate(0)
  if write then write(body) end
  GameInstance.net:SendDataToServer(command, body)
end

return Packets
