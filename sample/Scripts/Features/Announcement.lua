-- The server announces something to everybody: the text appears on screen, and the server learns that it did.

local Announcement = {}

local ANNOUNCE = 2101 -- u32 number, text; answered by the same command with the number

function Announcement.start()
  Packets.on(ANNOUNCE, Announcement.receive)
end

function Announcement.receive(body)
  local number, text = body:readUint(), body:readString()
  local label = SceneObject.FindActive("Announcement")
  if label then label:GetComponent("Label").Text = text end
  Packets.send(ANNOUNCE, function(answer) answer:writeUint(number) end)
end

return Announcement
