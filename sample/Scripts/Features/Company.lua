-- The strays at home with the keeper. Tapped at the upper left, the companion shows them all. Six go along into battles;
-- who minds the lanterns can take the place of the sixth, and any of the six may lead.

local MainInterface = require "Features.MainInterface"
local StrayWindow = require "Features.StrayWindow"
local Strays = require "Features.Strays"

local Company = {}

-- u32 who moves before the others, 0 only asks, u8 0 to lead, 1 to come along; answered with u16 count, count x (u32 stray, u32 kind, u16 level, u8 count x u32 skill), the leader first
local STRAYS = 2111
local AT_HOME = 0 -- no battle opens the window like this
local GO_ALONG = 6
local TITLE, LET_LEAD, TAKE_ALONG, ROOM_FOR_SIX = 508014, 508018, 508030, 508031
local LEADS, COMES_ALONG, STAYS = 508015, 508016, 508017
local GREETINGS = { 508011, 508012, 508013 }

local strays = {}
local greeted = 0
local looksAt -- who has just got another place

local function ask(stray, place)
  looksAt = stray
  Packets.send(STRAYS, function(body)
    body:writeUint(stray)
    body:writeByte(place)
  end)
end

local function read(body, place)
  local id, kind, level, skills = body:readUint(), body:readUint(), body:readUShort(), {}
  for line = 1, body:readByte() do skills[line] = { id = body:readUint() } end
  local row = Strays.row(kind)
  return {
    id = id, kind = kind, name = row.name, model = row.lookface_id, level = level, skills = skills,
    note = text(place == 1 and LEADS or place <= GO_ALONG and COMES_ALONG or STAYS),
  }
end

function Company.show()
  ask(0, 0)
end

function Company.start()
  StrayWindow.sources[AT_HOME] = {
    title = TITLE, caption = LET_LEAD, isForced = false,
    strays = function()
      for place, stray in ipairs(strays) do
        if stray.id == looksAt then return strays, place end
      end
      return strays, 1
    end,
    choose = function(stray) ask(stray.id, stray.caption and 1 or 0) end,
  }
  Packets.on(STRAYS, function(body)
    strays = {}
    for place = 1, body:readUShort() do strays[place] = read(body, place) end
    greeted = greeted % #GREETINGS + 1
    local leader = strays[1]
    if leader then leader.refusal, leader.about = LEADS, Strays.row(leader.kind).desc .. " " .. text(GREETINGS[greeted]) end
    for place = GO_ALONG + 1, #strays do
      strays[place].caption, strays[place].about = TAKE_ALONG, text(ROOM_FOR_SIX, strays[GO_ALONG].name)
    end
    -- Another one may lead by now.
    MainInterface.panel.companion = nil
    StrayWindow.open(AT_HOME)
  end)
end

return Company
