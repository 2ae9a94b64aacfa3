-- The scripts' share of each frame. Whoever needs frames registers a function:
--   Frames.add(self, self.breathe)

Frames = {}

local turns = {}
local arriving = {} -- a turn may add others while all turns are being walked

function Frames.add(owner, turn)
  arriving[owner] = turn
end

function Frames.remove(owner)
  turns[owner], arriving[owner] = nil, nil
end

function Main()
  math.randomseed(os.time())
end

function Update(delta, unscaledDelta)
  for owner, turn in pairs(arriving) do
    turns[owner], arriving[owner] = turn, nil
  end
  for owner, turn in pairs(turns) do turn(owner, delta, unscaledDelta) end
end

function LateUpdate()
end

function FixedUpdate(step)
end

function OnLevelWasLoaded(level)
end
