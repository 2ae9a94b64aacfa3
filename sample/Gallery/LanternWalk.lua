-- The gallery's page about scripts. The moth's scene object names the table Moth, and each lantern's trigger
-- volume names the table Lantern; the client calls their functions.

local page
local lit = 0

local function light(lantern)
  local flame = lantern:GetComponent("Sprite")
  if not flame.Gray then return end
  flame.Gray = false
  lit = lit + 1
  page:Find("Count"):GetComponent("Label").Text = lit == 1 and "One lantern is lit" or lit .. " lanterns are lit"
end

local function putOut(lantern)
  lantern:GetComponent("Sprite").Gray = true
  lit = lit - 1
end

Lantern = {}

function Lantern.OnTriggerEnter(volume, visitor, id)
  light(volume.Owner)
end

Moth = {}

function Moth.Start(moth)
  moth.Owner.LocalScale = Vector3.New(1, 1, 1) * 0.8
end

function Moth.Update(moth)
  local time = Clock.Now
  moth.Owner.LocalPosition = Vector3.New(math.sin(time * 0.9) * 330, math.sin(time * 1.8) * 60 + 40, 0)
end

LanternWalk = {}

function LanternWalk.Open(opened)
  page = opened
  lit = 0
  for _, lantern in each(page:Find("Lanterns").Children) do
    EventListener.Get(lantern).Clicked = function(clicked)
      if clicked:GetComponent("Sprite").Gray then light(clicked) else putOut(clicked) end
    end
  end
end
