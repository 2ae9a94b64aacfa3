-- The script side of the client's test buttons: each function repeats what the button of its name did in C#
-- and prints how long it took.

local function measure(rounds, operation)
  local began = os.clock()
  for _ = 1, rounds do operation() end
  print(os.clock() - began)
end

-- The buttons run in a state of their own, which has imported nothing yet.
import "SceneObject"
local object = SceneObject("test")

function Test()
  measure(200000, function() object.Position = object.Position end)
end

function Test2()
  local forward = object.Forward
  measure(200000, function() object:LookAt(forward) end)
end

function Test3()
  measure(200000, function() object:GetComponent("Label") end)
end

function Test4()
  measure(200000, function() return math.sin(1), math.cos(1) end)
end

function Test5()
  measure(20000, function() SceneObject("test"):DestroyNow() end)
end
