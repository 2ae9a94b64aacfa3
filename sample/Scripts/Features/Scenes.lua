-- What the client asks of the scripts while it changes scenes.

local Scenes = {}

SceneData = {}

-- After each scene's own hook, whatever the scene is.
function SceneData.CommonOnLoaded(scene, id, name)
  Scenes.current = id
end

function SceneData.CommonOnLeaveScene(scene)
  Scenes.current = nil
end

function Scenes.start()
  QVG3dModel.outlineWidth = 0.5
end

return Scenes
