-- The scripts' share of each frame. Whoever needs frames registers a function:
--   Frames.add(self, self.breathe)

Frames = {}

local turns = {}
local arriving = {} -- a turn may add others while all turns are being walked
local reported = {}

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
  local news
  for owner, turn in pairs(turns) do
    local isDone, fault = xpcall(turn, traceback, owner, delta, unscaledDelta)
    if not isDone and not reported[fault] then news = fault end
  end
  -- The client reports what a frame ends with: each fault ends one.
  if news then
    reported[news] = true
    error(news, 0)
  end
end

function LateUpdate()
end

function FixedUpdate(step)
end

function OnLevelWasLoaded(level)
end
