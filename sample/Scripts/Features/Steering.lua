-- Steers the hero with the stick on the screen, and with W, A, S and D or the arrow keys while the stick is there to be touched
-- and nobody writes.

local Steering = {}

local STEERED = 8 -- what the hero does while he is steered
local SLACK = 0.15 -- around the middle of the stick
local UP, DOWN, RIGHT, LEFT = 273, 274, 275, 276 -- keys

local keys, stick
local direction = 0 -- one of sixteen, 0 for none
local byKeys = false

-- The hero is told of a new direction only: each time he sets out anew.
local function steer(x, y)
  local length, next = math.sqrt(x * x + y * y), 0
  if length > SLACK then next = JoystickDefine.GetMoveDirTypeByPos_Sixteen(Vector3.New(x / length, 0, y / length)):ToInt() end
  if next == direction then return end
  direction = next
  local hero, way = GameInstance.hero, JoystickDefine.GetMovePos(next)
  -- Letting go must not end a walk that was asked for otherwise.
  if next ~= 0 or hero:GetCurrentStateID() == STEERED then hero:KeyMove(way.x, way.z) end
end

function Steering.isWriting()
  local selected = WidgetEvents.SelectedObject
  return selected ~= nil and selected:GetComponent(InputField) ~= nil
end

local function arrow(key)
  return GameInstance.mgrs.hardWare:GetKey(key) and 1 or 0
end

function Steering:breathe()
  local way = keys:getMoveDir()
  local x, y = way.x + arrow(RIGHT) - arrow(LEFT), way.y + arrow(UP) - arrow(DOWN)
  local isHeld = (x ~= 0 or y ~= 0) and WidgetEvents.IsReachable(stick) and not Steering.isWriting()
  if isHeld then steer(x, y) elseif byKeys then steer(0, 0) end
  byKeys = isHeld
end

function Steering.begin(object)
  stick = object
  Frames.add(Steering, Steering.breathe)
end

function Steering.stop()
  steer(0, 0)
  Frames.remove(Steering)
end

function Steering.start()
  keys = KeyBindCommand.New()
  Joystick.AddListenJoystickMove(function(stick) steer(stick.JoystickAxis.x, stick.JoystickAxis.y) end)
  Joystick.AddListenJoystickMoveEnd(function() steer(0, 0) end)
  -- He arrives standing; what is still held then steers him anew.
  GameInstance.signals.scene.switchComplete:AddListener(function() steer(0, 0) end)
end

return Steering
