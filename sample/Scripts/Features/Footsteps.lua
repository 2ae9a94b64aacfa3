-- The hero's steps are heard. They have a source of their own: the client lowers the music for each sound that it plays by number.

local Footsteps = {}

local STEP = 2008 -- the sound
local STRIDE, LEAP = 2, 1.5 -- metres between two steps, and in one frame for who doesn't walk
local VOLUME = 0.3

local sound, source
local x, z, walked = 0, 0, 0

function Footsteps:breathe()
  local place = GameInstance.hero.Position
  local far = math.sqrt((place.x - x) ^ 2 + (place.z - z) ^ 2)
  x, z = place.x, place.z
  if far == 0 then
    walked = STRIDE / 2 -- the first step comes soon
  elseif far < LEAP then
    walked = walked + far
  end
  if walked < STRIDE then return end
  walked = walked - STRIDE
  local settings = GameInstance.cfgFile
  if not settings.Sound then return end
  if not alive(source) then
    source = GameInstance.mgrs.logicApp.Owner:AddComponent(AudioSource)
    source.Clip = sound
  end
  source.Volume, source.Pitch = settings.SoundVolume * VOLUME, 0.85 + math.random() * 0.3
  source:Play()
end

-- Nobody walks before the first place stands.
function Footsteps.start()
  GameInstance.signals.scene.switchComplete:AddListener(function()
    if sound then return end
    ResourceManager.LoadResource("Audio", STEP, function(entry)
      sound = entry.res
      Frames.add(Footsteps, Footsteps.breathe)
    end)
  end)
end

return Footsteps
