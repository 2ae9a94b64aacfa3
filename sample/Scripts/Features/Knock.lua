-- The first knock at the dark lighthouse, and who looks round its door.

local Story = require "Features.Story"

local Knock = {}

local SCENE, WOOD = 800008, 2021

local inhabitant

-- The sequence calls these by name.
StoryDoor = { Inside = {}, Knock = {} }

-- The gallery shows the scene without anybody who lives there.
function StoryDoor.Inside.FireEvent()
  if inhabitant then inhabitant.visible = false end
end

function StoryDoor.Knock.FireEvent()
  GameInstance.audioMgr:PlayAudio(WOOD, false, false, false)
end

-- The scene has a stray of its own come out.
function Knock.begin(stray, follow)
  inhabitant = stray
  Story.show(SCENE, function()
    stray.visible = true
    follow()
  end)
end

return Knock
