-- What the sequences of the story call by name.

Story = {}

-- A talk holds its sequence; its end lets the sequence go on.
function Story.resume()
  local player = GameInstance.sequencerMgr
  player:Resume(player.LastSequenceId)
end

-- Sequences borrow the camera.
StoryCamera = {}

local home

function StoryCamera.keep()
  local camera = GameInstance.mgrs.qvCamera
  local rig = camera.mainTransform
  home = { place = rig.LocalPosition, angles = rig.LocalEulerAngles, zoom = camera.WheelDelta, view = camera.mainCamera.FieldOfView }
end

-- Back to the hero, as near to him as before.
function StoryCamera.FireEvent()
  if not home then return end
  local camera = GameInstance.mgrs.qvCamera
  GameInstance.hero:AttachMainCamera()
  camera:AdjustCamera(home.place, home.angles)
  camera:SetAllCameraFOV(home.view)
  camera.WheelDelta = home.zoom
end

return { start = function() end }
