-- The first evening of a new keeper, and other scenes that he watches. The server knows how far he is; each part shown here leads to its next step.

local Companion = require "Features.Companion"
local Evening = require "Features.Evening"
local MainInterface = require "Features.MainInterface"
local Scenes = require "Features.Scenes"

local STORY = 2105 -- u8 step, both ways
local ARRIVED, FOLLOWED, FOUGHT, OVER = 0, 1, 2, 3
local TOWN, OLD_SILL, FIRST_FIGHT = 1010600, 10021, 1001
local PATIENCE = 3 -- seconds until a request is repeated

Story = {}

local panel
local step = OVER
local isOpen = false
local isReporting = false
local playing, queue

-- Sequences borrow the camera and the hero. They call these by name.
StoryCamera = { Keep = {}, Home = {} }
StoryCompanion = { Rejoins = { FireEvent = Companion.rejoin } }

local home

function StoryCamera.Keep.FireEvent()
  local camera, hero = GameInstance.mgrs.qvCamera, GameInstance.hero
  local rig = camera.mainTransform
  home = { place = rig.LocalPosition, angles = rig.LocalEulerAngles, zoom = camera.WheelDelta, stands = hero.Position, looks = hero.Direction }
end

-- Back to the hero, as near to him as before, and where the server has him.
function StoryCamera.Home.FireEvent()
  Evening.fades()
  if not home then return end
  local camera, hero = GameInstance.mgrs.qvCamera, GameInstance.hero
  hero.Position, hero.Direction = home.stands, home.looks
  Companion.rejoin()
  Scenes.followHero()
  camera:AdjustCamera(home.place, home.angles)
  camera.WheelDelta, home = home.zoom, nil
end

-- A talk holds its sequence; its end lets the sequence go on.
function Story.resume()
  local player = GameInstance.sequencerMgr
  player:Resume(player.LastSequenceId)
end

-- Asks at once and again, until what was asked for has come.
local function ask(request)
  local waited = PATIENCE
  Frames.add(Story, function(_, _, seconds)
    waited = waited + seconds
    if waited < PATIENCE then return end
    waited = 0
    request()
  end)
end

local function report(reached)
  isReporting = true
  ask(function()
    Packets.send(STORY, function(body) body:writeByte(reached) end)
  end)
end

local function fight()
  ask(function() GameClient.SendEnterIns(FIRST_FIGHT) end)
end

local function play(sequence, done)
  playing = sequence
  queue = QVQueue.New("Story")
  queue:Add(SequencerOper.New(sequence))
  queue:Add(EventOper.New(function()
    playing = nil
    -- What a broken line has ended is shown again.
    if isOpen then done() end
  end))
  queue:Start()
end

-- Leaves the same behind as watching to the end.
local function skip()
  if not playing then return end
  PlotManage.ClosePlot()
  GameInstance.sequencerMgr:Stop(playing, true)
  StoryCamera.Home.FireEvent()
  Evening.ends()
  queue:ExeNextOper()
end

-- Nobody else walks through the story, and no names float over it.
local strangers

local function open()
  isOpen = true
  strangers = GameInstance.objectManager.MaxDisplayObj
  GameInstance.objectManager:SetMaxObject(0)
  UIInstance.Root:ShowNames(false)
  panel:open()
end

local function close()
  isOpen = false
  GameInstance.objectManager:SetMaxObject(strangers)
  UIInstance.Root:ShowNames(true)
  panel:close()
end

-- Back to the world as it always is.
local function finish(follow)
  close()
  QVScene.SetNoFilter(false)
  -- The main interface asks at once what there is to tell.
  if follow then follow() end
  MainInterface.panel:open()
end

-- Whoever has skipped his arrival still looks at the sea, and would hide the stray that has come up behind him.
local function lookAtOldSill()
  local hero = GameInstance.hero
  hero.Direction = Vector3.New(0, 300, 0)
  local stray = GameInstance.objectManager:GetObject(hero.idFollowEudemon)
  if stray then stray.qvUnit:CorrectPos() end
end

local function goOn()
  if step == ARRIVED then
    play(800001, function() report(FOLLOWED) end)
  elseif step == FOLLOWED then
    lookAtOldSill()
    play(800002, fight)
  elseif step == FOUGHT then
    play(800003, function() report(OVER) end)
  else
    GameInstance.objectManager:DisappearObject(EObjectType.Npc, OLD_SILL)
    finish()
  end
end

-- A scene that belongs to a later day. Something may follow in the world.
function Story.show(sequence, follow)
  MainInterface.panel:close()
  -- Whoever he was led to would speak into it.
  GameInstance.hero:StopMoveTo(true)
  open()
  QVScene.SetNoFilter(true)
  play(sequence, function() finish(follow) end)
end

-- The hero has come to a place. Answers whether the story goes on there; the main interface then waits for its end.
function Story.begin()
  if step == OVER or GameInstance.scene.sceneId ~= TOWN then return false end
  open()
  -- Who leaves the view of the camera must not leave the story.
  QVScene.SetNoFilter(true)
  -- Otherwise the server's answer goes on.
  if not isReporting then goOn() end
  return true
end

local function breakOff()
  if not isOpen then return end
  if not isReporting then Frames.remove(Story) end
  close()
  skip()
end

-- The player has signed out. Somebody else may come, who hasn't seen what this one has.
function Story.forget()
  -- The hero has gone already: there is nobody to lead the camera back to.
  home = nil
  breakOff()
  Frames.remove(Story)
  step, isReporting, playing = OVER, false, nil
end

function Story.start()
  -- Above the talks: it keeps all clicks from the world.
  panel = Panel.define("StoryStage", { id = 1211, anchor = EUIAnchor.eCenter })

  function panel:onCreate()
    self:click("Skip", skip)
    self.corner = self:find("Skip").LocalPosition
  end

  -- A window that took its place gives it back also when the scene has ended meanwhile.
  function panel:onShow()
    if not isOpen then self:close() end
  end

  function panel:onPlace()
    local screen = GameInstance.Adapt
    self:find("Skip").LocalPosition = Vector3.New(self.corner.x + screen.UI_Width / 2 - 569, self.corner.y + screen.UI_Height / 2 - 320, 0)
  end

  Packets.on(STORY, function(body)
    local reached = body:readByte()
    if reached == step then return end
    step = reached
    Frames.remove(Story)
    isReporting = false
    if isOpen then goOn() end
  end)

  -- The client shows all names when it has entered a place.
  GameInstance.signals.scene.switchComplete:AddListener(function()
    if isOpen then UIInstance.Root:ShowNames(false) end
  end)

  GameInstance.signals.scene.startSwitch:AddListener(function()
    breakOff()
    Evening.leave()
  end)
end

return Story
