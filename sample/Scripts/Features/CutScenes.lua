-- Moments of a battle that have a small scene of their own, with a talk. The battle goes on when it is over.

local CutScenes = {}

-- The scene in which a trainer looks at the last lantern, by the trainer's number.
local LAST_LANTERN = { [20003] = 1010891, [20001] = 1010892, [20002] = 1010893, [20004] = 1010893 }

local STAGE = "Last stray" -- the name of what each of them brings into the ring

local PATIENCE = 20 -- seconds that a line waits for its reader: the server waits no longer than a minute

local ended -- what the end of the running scene leads to
local line = 0 -- counts what is said: nobody's patience with one line cuts the next one short

local function showPanel(id, isVisible)
  local screen = GameInstance.ui:GetUIControl(id)
  if screen and screen.m_view then screen.m_view.Owner:GetComponent("DrawPanel").Alpha = isVisible and 1 or 0 end
end

-- The combatants have a camera of their own, which would draw them over the cut-scene. Its cameras draw them, too.
local function showBattle(isVisible)
  GameInstance.mgrs.qvCamera:SetFightCameraLayer(not isVisible)
  for _, id in ipairs { EUIPanel.eNewFightUI, EUIPanel.eFightUI, EUIPanel.eFightWait } do showPanel(id, isVisible) end
  -- Its window takes a moment to close, which would lie over the battle's.
  showPanel(EUIPanel.eCutSceneDialog, not isVisible)
end

local function finish()
  local follows = ended
  ended, line = nil, line + 1
  CutSceneMgr.instance.isStarted = false
  GameInstance.signals.commanUI.Hide:Dispatch(EUIPanel.eCutSceneDialog)
  showBattle(true)
  -- Only his strays stand in the ring.
  GameInstance.hero.visible = false
  local battle = GameInstance.model.battle
  battle.Speed = battle.Speed -- and on at the player's pace
  follows()
end

function CutScenes.play(scene, follows)
  ended = follows
  CutSceneMgr.instance.finishCutSceneCall = finish
  CutSceneView.m_activeTalk = true
  -- However fast one wants the blows: people take their time.
  Tools.SetTimeScale(1)
  showBattle(false)
  GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eCutSceneDialog, {})
  -- The talk must hear the first line.
  Frames.add(CutScenes, function()
    if not GameInstance.ui:GetUIControl(EUIPanel.eCutSceneDialog):IsShow() then return end
    Frames.remove(CutScenes)
    CutSceneMgr.instance:addCutScene(scene)
  end)
end

SkillEffectData_LastStray = {}

function SkillEffectData_LastStray.DoEffect(_, record, _, _, _, complete)
  local stray = GameInstance.model.battle:GetObjectDataByID(record.idTarget)
  local scene = stray and LAST_LANTERN[stray.belongObj.ownerID]
  if not scene then return end
  complete.IsComplete = false
  CutScenes.play(scene, function() complete.IsComplete = true end)
end

function CutScenes.start()
  CutSceneFacade():Startup()
  SequencerModel.instance.signals.BattleAnimationEnd:AddListener(function()
    if ended then CutSceneMgr.instance:finishCutScene() end
  end)
  SequencerModel.instance.signals.LeftSay:AddListener(function()
    line = line + 1
    local own = line
    TweenHelper.TweenerOnComplete(TweenHelper.To(function() end, 0, 1, PATIENCE), function()
      if ended and own == line then SequencerModel.instance.signals.NextTalk:Dispatch() end
    end)
  end)
  -- Whoever leaves the ring leaves the scene, too.
  GameInstance.signals.battle.battleOut:AddListener(function()
    if not ended then return end
    Frames.remove(CutScenes)
    local stage = SceneObject.FindActive(STAGE)
    if stage then stage:Destroy() end
    CutSceneMgr.instance:finishCutScene()
  end)
end

return CutScenes
