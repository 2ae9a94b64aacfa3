-- The client notices a broken connection by a send that fails, so a word goes out every few seconds.

local Connection = {}

local STILL_HERE = 2100
local OPENED_ELSEWHERE = 2113
local INTERVAL = 5 -- seconds
local LINE_IS_LOST, OK = 410103, 401011

LuaNetManager = {}

function LuaNetManager.BeginCheck()
  Connection.left = INTERVAL
  Frames.add(Connection, Connection.breathe)
end

function LuaNetManager.EndCheck()
  Frames.remove(Connection)
end

-- The client is about to return to the login, and still knows whether it was mending the line.
function LuaNetManager.ReconnectClearData()
  Connection.isLost = GameInstance.net.IsMending
end

-- Whoever was away meanwhile should learn why he no longer plays.
function Connection.explain()
  if Connection.isLost then PopupHelper.AlertWithText(text(LINE_IS_LOST), text(OK), "", nil, nil, true) end
  Connection.isLost = false
end

function Connection:breathe(_, unscaledDelta)
  self.left = self.left - unscaledDelta
  if self.left <= 0 then
    self.left = INTERVAL
    Packets.send(STILL_HERE)
  end
end

function Connection.start()
  Packets.on(OPENED_ELSEWHERE, function() GameInstance.net:GameSeverClose() end)
end

return Connection
