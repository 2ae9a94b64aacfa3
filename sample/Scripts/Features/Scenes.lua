-- The kinds of scene, and how things look in all of them.

local Scenes = {}

-- As the client numbers them.
Scenes.LOGIN, Scenes.WORLD, Scenes.BATTLE = 2, 5, 7

local VIEW = 45 -- degrees, as the main scene has it
local BESIDE = Vector3.New(0, 6, 9) -- from the hero's chest: so low that doors and faces show

-- The camera follows the hero from the south.
function Scenes.followHero()
  -- The client would come nearer at his first model, and at no later one.
  GameInstance.hero.IsEnter = true
  GameInstance.hero.ObjectModel.mainModel:AttachMainCamera(ESkeleton.eCameraBind, BESIDE)
  -- A battle leaves a narrower view.
  GameInstance.mgrs.qvCamera:SetAllCameraFOV(VIEW)
end

function Scenes.isAt(kind)
  return GameInstance.scene.CurSceneType:ToInt() == kind
end

function Scenes.start()
  QVG3dModel.outlineWidth = 0.5
end

return Scenes
