-- The kinds of scene, and how things look in all of them.

local Scenes = {}

-- As the client numbers them.
Scenes.LOGIN, Scenes.WORLD, Scenes.BATTLE = 2, 5, 7

function Scenes.isAt(kind)
  return GameInstance.scene.CurSceneType:ToInt() == kind
end

function Scenes.start()
  QVG3dModel.outlineWidth = 0.5
end

return Scenes
