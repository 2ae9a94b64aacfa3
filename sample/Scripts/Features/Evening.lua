-- Evening comes over a place while a story is told there, with music of its own. The night stays for a while afterwards.

local Evening = {}

local PLACE = "CJ"
local SECONDS = 9 -- until it is night
local STAYS, DAWNS = 60, 30 -- seconds

local function color(text)
  local function part(at) return tonumber(text:sub(at, at + 1), 16) / 255 end
  return Color.New(part(1), part(3), part(5), 1)
end

-- What air, sun and sky become. The sun goes down in the west, behind the lighthouse, and the moon takes its place.
local WEST = { LocalEulerAngles = Vector3.New(22, 100, 0) }
local SUNDOWN = {
  air = { Sky = Color.New(0.52, 0.44, 0.72), Ground = Color.New(0.5, 0.34, 0.46), FogColor = color "F6AC8C", FogStart = 30, FogEnd = 110 },
  sun = { Color = color "FFA573", Intensity = 0.6 },
  way = WEST,
  sky = { _Top = color "4A4C9C", _Middle = color "D98AA0", _Horizon = color "F6AC8C", _Cloud = color "F7A9A0" },
}
local NIGHT = {
  air = { Sky = Color.New(0.34, 0.35, 0.66), Ground = Color.New(0.27, 0.22, 0.42), FogColor = color "443F86", FogStart = 34, FogEnd = 140 },
  sun = { Color = color "AFC0FF", Intensity = 0.36 },
  way = WEST,
  sky = { _Top = color "12133A", _Middle = color "2B2D70", _Horizon = color "443F86", _Cloud = color "3C3D80" },
}

local MUSIC = 5005 -- the night ferry's
local WONDER = 2023

local day, sky, sun, lamp

-- Sequences call these by name.
StoryLight = { Evening = {}, LampOn = {}, LampOff = {}, LampCatches = {} }

-- The hero has come to a place, and the lighthouse may stand there.
function Evening.arrive(isLit)
  local halo = SceneObject.FindActive("Lighthouse halo")
  lamp = halo and halo.Parent
  if lamp then lamp:SetActive(isLit) end
end

local function show(from, to, share)
  for part, target in pairs { air = Ambience, sun = sun, way = sun.Owner } do
    for name, value in pairs(from[part]) do target[name] = value + (to[part][name] - value) * share end
  end
  for name, value in pairs(from.sky) do sky.Material:SetColor(name, Color.Lerp(value, to.sky[name], share)) end
end

-- 0 is the day, 1 sundown, 2 the night.
local function turnTo(hour)
  if hour < 1 then show(day, SUNDOWN, hour) else show(SUNDOWN, NIGHT, hour - 1) end
  sky.Material:SetFloat("_Stars", math.max(hour - 1, 0))
end

-- By day one sees the lamp, but not where it shines.
local function showBeam(isNight)
  if alive(lamp) then lamp:Find("Beam"):SetActive(isNight) end
end

function StoryLight.Evening.FireEvent()
  Evening.ends()
  showBeam(true)
  GameInstance.audioMgr:PlayAudio(MUSIC, true, true, false)
  local place = SceneObject.FindActive(PLACE)
  sun, sky = place:Find("Light"):GetComponent(Light), place:Find("Sky"):GetComponent(MeshRenderer)
  day = { air = {}, sun = {}, sky = {}, way = { LocalEulerAngles = sun.Owner.LocalEulerAngles }, material = sky.SharedMaterial }
  for name in pairs(NIGHT.air) do day.air[name] = Ambience[name] end
  for name in pairs(NIGHT.sun) do day.sun[name] = sun[name] end
  for name in pairs(NIGHT.sky) do day.sky[name] = day.material:GetColor(name) end
  local passed = 0
  Frames.add(Evening, function(_, seconds)
    passed = math.min(passed + seconds, SECONDS)
    turnTo(passed / SECONDS * 2)
    if passed == SECONDS then Frames.remove(Evening) end
  end)
end

function StoryLight.LampOn.FireEvent()
  if alive(lamp) then lamp:SetActive(true) end
end

-- Only a lamp that has caught has a beam: a spark must not look like the end.
function StoryLight.LampOff.FireEvent()
  if alive(lamp) then lamp:SetActive(false) end
  showBeam(false)
end

function StoryLight.LampCatches.FireEvent()
  StoryLight.LampOn.FireEvent()
  showBeam(true)
  GameInstance.audioMgr:PlayAudio(WONDER, false, false, false)
end

-- The story is over, and those whom it was about are still out of doors.
function Evening.fades()
  if not day then return end
  StoryLight.LampOn.FireEvent()
  showBeam(true)
  local passed = 0
  Frames.add(Evening, function(_, seconds)
    passed = passed + seconds
    local hour = 2 - 2 * math.max(passed - STAYS, 0) / DAWNS
    if hour > 0 then turnTo(hour) else Evening.ends() end
  end)
end

-- The next place brings its own light and music.
function Evening.leave()
  Frames.remove(Evening)
  showBeam(false)
  day = nil
end

function Evening.ends()
  if not day then return end
  Frames.remove(Evening)
  showBeam(false)
  StoryLight.LampOn.FireEvent()
  local place = GameInstance.confgis.cfgSceneInfoMgr:GetConfig(GameInstance.scene.sceneId)
  if place then GameInstance.audioMgr:PlayAudio(place.BgMusic, true, true, false) end
  if alive(sky) then
    show(day, day, 0)
    sky.SharedMaterial = day.material
  end
  day = nil
end

return Evening
