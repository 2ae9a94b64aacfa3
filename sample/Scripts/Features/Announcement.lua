-- A server announces something: a notice opens for a while, after a battle if there is one. The game server learns that it
-- was heard; what the update server has to say comes as a file and is shown once.

local Openings = require "Features.Openings"
local Scenes = require "Features.Scenes"

local Announcement = {}

local ANNOUNCE = 2101 -- u32 number, text; answered by the same command with the number

local GREETING = 1 -- the number of what everybody hears at sign-in
local READING, PAUSE = 9, 2 -- seconds

local SEEN = "SeenAnnouncement"

local COVERED = { 1204, 1211 } -- talks, scenes of the story
local UNDER_WINDOWS, OVER_WINDOWS = 60, 66 -- depths

local board
local shown = 0

-- What came during a battle or a talk, and greetings, which also wait for the end of windows.
local waiting, greetings = {}, {}

local function soon(follow)
  TweenHelper.TweenerOnComplete(TweenHelper.To(function() end, 0, 1, PAUSE), follow)
end

-- Nobody reads under a talk, or before a place has shown.
local function isBusy()
  if GameInstance.scene.IsLoading or Openings.isBusy() then return true end
  for _, panel in ipairs(COVERED) do
    if GameInstance.ui:GetUIControl(panel):IsShow() then return true end
  end
  return false
end

local function isWindowOpen()
  local mask = GameInstance.ui.mWindowMask
  return mask and mask.Owner.ActiveSelf
end

-- The first notice has to wait for the board itself.
local function isTaken()
  return board.words or GameInstance.ui:GetUIControl(board.id).IsLoadingResource
end

function Announcement.start()
  board = Panel.define("NoticeBoard", { id = 1201, anchor = EUIAnchor.eTop })

  function board:onCreate()
    self:click("Window/Close", self.close)
  end

  -- A window that took its place gives it back without a word.
  function board:onShow(words, isPassing)
    if words then self.last, self.isPassing = words, isPassing end
    self.words = self.last
    self:setText("Window/Text", self.words)
    -- It is read over a window that is open, and leaves the buttons of a later one free.
    self.object:GetComponent("UILuaView").LogicDeep = isWindowOpen() and OVER_WINDOWS or UNDER_WINDOWS
    shown = shown + 1
    local this = shown
    TweenHelper.TweenerOnComplete(TweenHelper.To(function() end, 0, 1, READING), function()
      if this == shown then self:close() end
    end)
  end

  function board:onHide()
    self.words = nil
    soon(Announcement.goOn)
  end

  function board:showMovie()
    return self:unfold("Window")
  end

  Packets.on(ANNOUNCE, Announcement.receive)
  GameInstance.signals.scene.switchComplete:AddListener(Announcement.arrive)
end

function Announcement.forget()
  waiting, greetings = {}, {}
end

function Announcement.receive(body)
  local number, words = body:readUint(), body:readString()
  -- What names somebody speaks of this moment.
  local isPassing = words:find("\t") ~= nil
  words = Announcement.compose(words)
  if number == GREETING then
    greetings[#greetings + 1] = words
    Announcement.goOn()
  elseif Scenes.isAt(Scenes.BATTLE) then
    waiting[#waiting + 1] = words
  elseif isBusy() then
    waiting[#waiting + 1] = words
    soon(Announcement.goOn)
  else
    board:open(words, isPassing)
  end
  Packets.send(ANNOUNCE, function(answer) answer:writeUint(number) end)
end

-- A text's number in braces, and after tabs what goes into its places.
function Announcement.compose(words)
  local id, values = words:match("^{(%d+)}\t(.+)$")
  if not id then return words end
  local parts = {}
  for value in values:gmatch("[^\t]+") do parts[#parts + 1] = value end
  return text(tonumber(id), unpack(parts))
end

-- A battle's screen has no room for a notice. It waits until afterwards, unless its moment has passed by then.
function Announcement.arrive()
  if Scenes.isAt(Scenes.BATTLE) and board.words then
    if not board.isPassing then table.insert(waiting, 1, board.words) end
    board:close()
  elseif shown > 0 or #waiting + #greetings > 0 then
    soon(Announcement.goOn) -- a scene of the story may begin here
  end
end

-- The greeting of the game server goes first, the news of the update server last. They would cover the cross of a window.
function Announcement.goOn()
  if isTaken() or Scenes.isAt(Scenes.BATTLE) or Scenes.isAt(Scenes.LOGIN) then return end
  if isBusy() then
    soon(Announcement.goOn)
  elseif #waiting > 0 then
    board:open(table.remove(waiting, 1))
  elseif isWindowOpen() then
    soon(Announcement.goOn)
  elseif #greetings > 0 then
    board:open(table.remove(greetings, 1))
  else
    Announcement.read()
  end
end

function Announcement.read()
  local file = PathHelper.GetPersistentDataPath() .. "/Announcement/" .. ServiceInfo.Language .. ".txt"
  local news = FileHelp.Exists(file) and FileHelp.ReadAllText(file, "utf-8"):match("^%s*(.-)%s*$") or ""
  if news == "" or news == PlayerPrefsHelper.GetString(SEEN) then return end
  PlayerPrefsHelper.SetString(SEEN, news)
  board:open(news)
end

return Announcement
