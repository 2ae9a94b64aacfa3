-- The last match that anybody fought: the server knows which it is, the object storage has it.

local Battles = require "Features.Battles"
local Scenes = require "Features.Scenes"

local MATCH = 2110 -- u8 asks 0, begins 1; answered with where it lies

-- The download calls it by name.
Matches = {}

function Matches.ask()
  Packets.send(MATCH, function(body) body:writeByte(0) end)
end

function Matches.fetched(isThere, problem, file)
  -- He may have signed out meanwhile, or be in a battle of his own.
  if not Scenes.isAt(Scenes.WORLD) then return end
  if isThere then
    -- The server must not fill the ring with the people of the town.
    Packets.send(MATCH, function(body) body:writeByte(1) end)
    Battles.watch(file)
  else
    print("The match can't be fetched: " .. problem)
    PopupHelper.FloatWord(text(503312))
  end
end

function Matches.start()
  Packets.on(MATCH, function(body)
    local endpoint, bucket, key, secret, match = body:readString(), body:readString(), body:readString(), body:readString(), body:readString()
    if match == "" then
      PopupHelper.FloatWord(text(503311))
      return
    end
    local storage = HuaweiOBSManager.GetSingleton()
    storage:InitHuaweiOBSKey(endpoint, bucket, key, secret)
    storage:DownLoadFile("", match, match, "Matches.fetched")
  end)
end

return Matches
