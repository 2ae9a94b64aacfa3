-- A server announces something: a notice opens for a while. The game server learns that it did; what the update server
-- has to say comes as a file and is shown once.

local Announcement = {}

local ANNOUNCE = 2101 -- u32 number, text; answered by the same command with the number

local READING, PAUSE = 9, 2 -- seconds

local SEEN = "SeenAnnouncement"

local board
local shown = 0

function Announcement.start()
  board = Panel.define("NoticeBoard", { id = 1201, anchor = EUIAnchor.eTop })

  function board:onCreate()
    self:click("Window/Close", self.close)
  end

  function board:onShow(text)
    if text then self:setText("Window/Text", text) end
    shown = shown + 1
    local this = shown
    TweenHelper.TweenerOnComplete(TweenHelper.To(function() end, 0, 1, READING), function()
      if this == shown then self:close() end
    end)
  end

  -- The greeting of the game server goes first.
  function board:onHide()
    TweenHelper.TweenerOnComplete(TweenHelper.To(function() end, 0, 1, PAUSE), Announcement.read)
  end

  function board:showMovie()
    return self:unfold("Window")
  end

  Packets.on(ANNOUNCE, Announcement.receive)
end

function Announcement.receive(body)
  local number, words = body:readUint(), body:readString()
  board:open(Announcement.compose(words))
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

function Announcement.read()
  local file = PathHelper.GetPersistentDataPath() .. "/Announcement/" .. ServiceInfo.Language .. ".txt"
  local news = FileHelp.Exists(file) and FileHelp.ReadAllText(file, "utf-8"):match("^%s*(.-)%s*$") or ""
  if news == "" or news == PlayerPrefsHelper.GetString(SEEN) then return end
  PlayerPrefsHelper.SetString(SEEN, news)
  board:open(news)
end

return Announcement
