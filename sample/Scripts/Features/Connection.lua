-- The client notices a broken connection by a send that fails, so a word goes out every few seconds.

local Connection = {}

local STILL_HERE = 2100
local INTERVAL = 5 -- seconds

LuaNetManager = {}

function LuaNetManager.BeginCheck()
  Connection.left = INTERVAL
  Frames.add(Connection, Connection.breathe)
end

function LuaNetManager.EndCheck()
  Frames.remove(Connection)
end

-- Data of the old connection would mix with the new one's.
function LuaNetManager.ReconnectClearData()
end

function Connection:breathe(_, unscaledDelta)
  self.left = self.left - unscaledDelta
  if self.left <= 0 then
    self.left = INTERVAL
    Packets.send(STILL_HERE)
  end
end

function Connection.start()
end

return Connection
