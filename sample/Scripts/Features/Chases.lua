-- Strays that live beside the paths of a place. Whoever comes near has one after him, and when it has him he must fight it;
-- then the next one waits elsewhere.

local Chases = {}

local LARKSPUR = 1010750

-- Their kinds, their fights in the table of fights, and where they live.
local strays = {
  { 300009, 1009, Vector3.New(66, 0, 65) },
  { 300010, 1002, Vector3.New(66, 0, 50) },
  { 300007, 1220, Vector3.New(63, 0, 38) },
}

local OUT_OF_SIGHT = 12 -- metres from its home: as far as it wanders, and sees from there

local keeper -- whose strays they are
local isCaught, hasEscaped = false, false

local function rounds()
  return QVLogicWorld.instance.subSceneManager
end

local function begin(rounds)
  local row = XCfgClientScene.New()
  row.SceneID, row.RoundNum = LARKSPUR, #strays
  for i, stray in ipairs(strays) do
    row.GroupID[i - 1], row.GroupPos[i - 1] = stray[2], stray[3]
  end
  rounds:Reset()
  rounds.clientSceneCfg = row
end

-- A stray that has the hero has locked the input. The way into the ring does that by itself, and undoes it.
function Chases:watch()
  local input = GameInstance.mgrs.hardWare
  if GameInstance.scene.IsLoading or not input.LockMouse then return end
  input.Lock = false
  Frames.remove(self)
  isCaught, GameInstance.model.battle.isWin = true, false
  local rounds = rounds()
  GameClient.SendMatch(0, rounds.clientSceneCfg.GroupID[rounds.mCurRound])
end

-- Who has run or lost is put back where the stray had him. It keeps away until he has gone.
local function comeOut()
  local rounds, hero = rounds(), GameInstance.hero.Position
  local stray = strays[rounds.mCurRound + 1]
  if hasEscaped and Vector3.Distance(Vector3.New(hero.x, 0, hero.z), stray[3]) <= OUT_OF_SIGHT then return end
  hasEscaped = false
  Frames.remove(Chases)
  if not rounds:showSceneMonster() then return end
  rounds:GetCurMonster().ModelId = stray[1]
  Frames.add(Chases, Chases.watch)
end

local function arrive()
  if GameInstance.scene.sceneId ~= LARKSPUR then return end
  local rounds = rounds()
  if keeper ~= GameInstance.hero.ID then
    keeper, isCaught, hasEscaped = GameInstance.hero.ID, false, false
    begin(rounds)
  end
  if isCaught and rounds.IsWin then rounds.mCurRound = rounds.mCurRound + 1 end
  if isCaught then hasEscaped = not rounds.IsWin end
  isCaught = false
  Frames.add(Chases, comeOut)
end

function Chases.start()
  local scene = GameInstance.signals.scene
  scene.switchComplete:AddListener(arrive)
  scene.startSwitch:AddListener(function()
    Frames.remove(Chases)
    rounds():DestoryMonster()
  end)
end

return Chases
