-- The server announces something: a notice opens for a while, and the server learns that it did.

local Announcement = {}

local ANNOUNCE = 2101 -- u32 number, text; answered by the same command with the number

local READING = 9 -- seconds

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

  function board:showMovie()
    return self:unfold("Window")
  end

  Packets.on(ANNOUNCE, Announcement.receive)
end

function Announcement.receive(body)
  local number, text = body:readUint(), body:readString()
  board:open(text)
  Packets.send(ANNOUNCE, function(answer) answer:writeUint(number) end)
end

return Announcement
