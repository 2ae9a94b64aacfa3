-- The portraits and frames that the player owns, as the server tells them. The client has the window.

local Portraits = {}

local OWNED = 2106 -- u8 count, count x u32 portrait, and the same for frames

local function read(body, list)
  list:Clear()
  for _ = 1, body:readByte() do list:Add(body:readUint()) end
end

function Portraits.start()
  HeadPortraitFacade.New():Startup()
  Packets.on(OWNED, function(body)
    local owned = GameInstance.model.headPortrait
    read(body, owned.m_HeadIcon)
    read(body, owned.m_HeadFrameIcon)
  end)
end

function Portraits.open()
  GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eHeadPortrait, {})
end

return Portraits
