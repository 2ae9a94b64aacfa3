-- The strays that go along. Tapped at the upper left, the companion tells who they are.

local MainInterface = require "Features.MainInterface"
local People = require "Features.People"
local Strays = require "Features.Strays"

local Company = {}

local STRAYS = 2111 -- u8 0 asks, 1 lets the next one lead; answered with u16 count, count x (u32 kind, u16 level), the leader first
local ASKS, NEXT_LEADS = 0, 1
local GO_ALONG = 6
local GREETINGS = { 508011, 508012, 508013 }
local ALONE, TOGETHER, STAY_BEHIND, ONE = 508014, 508015, 508016, 508017
local CHANGE = 508018

local greeted = 0

local function ask(wish)
  Packets.send(STRAYS, function(body) body:writeByte(wish) end)
end

local function nextLeads()
  ask(NEXT_LEADS)
end

local function describe(strays)
  local others = {}
  for i = 2, math.min(#strays, GO_ALONG) do others[i - 1] = text(ONE, strays[i].name, strays[i].level) end
  if #others == 0 then return text(ALONE) end
  local words = text(TOGETHER, table.concat(others, ", "))
  return #strays > GO_ALONG and words .. " " .. text(STAY_BEHIND, #strays - GO_ALONG) or words
end

function Company.greet()
  ask(ASKS)
end

function Company.start()
  Packets.on(STRAYS, function(body)
    local strays = {}
    for i = 1, body:readUShort() do strays[i] = { name = Strays.row(body:readUint()).name, level = body:readUShort() } end
    -- Another one may lead by now.
    MainInterface.panel.companion = nil
    greeted = greeted % #GREETINGS + 1
    local leader = strays[1]
    People.tell(leader.name, { text(GREETINGS[greeted], leader.name, leader.level), describe(strays) }, #strays > 1 and { CHANGE, nextLeads } or nil)
  end)
end

return Company
