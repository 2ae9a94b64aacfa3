-- People, strays and things that can be spoken to. They say what the table of dialogs has under ten times their number and
-- one, then two, and so on; after that there may be something to answer.

local Companion = require "Features.Companion"
local Goals = require "Features.Goals"
local Knock = require "Features.Knock"
local Lanterns = require "Features.Lanterns"
local MainInterface = require "Features.MainInterface"
local Matches = require "Features.Matches"
local Shop = require "Features.Shop"
local Story = require "Features.Story"

local People = {}

local ANSWERS = 1204
local MOMENT = 0.5 -- seconds without a tap until an answer counts
local HIDDEN, NEAR = 0.8, 3 -- metres from the hero: aside, and at all
local ASIDE = 1.2 -- metres from somebody, where both are to be seen
local FIRST_THING, FIRST_STRAY = 230000, 300000 -- as models are numbered
local LISTENED = 2112 -- u32 row of a person or thing; the server knows whether something is hidden there

local function shop(kind)
  return function() Shop.panel:open(kind) end
end

-- The server knows what each of them offers next. Without the scripts of its scene a battle could not be left again.
local function match(person)
  if SceneBattle then
    GameClient.SendMatch(person, 0)
  else
    PopupHelper.FloatWord(text(503307))
  end
end

local function lanterns(kind)
  return function() Lanterns.open(kind) end
end

-- What can be answered: a text, what follows, and the sign above whom it is said to. There may be another text with what follows.
local PEAL, BERRIES = 3121, 2014 -- a sound, and what comes of asking a bush
local LIGHTHOUSE_DOOR, WISHMOTE = 10042, 10056 -- who lives behind it shows when one has knocked
local COIN, BOOK, FLAG, LANTERN, SPEECH = "9206", "9205", "9208", "9207", "9203"
local answers = {
  [10001] = { 503301, Goals.lead, SPEECH },
  [10002] = { 503306, function() Goals.leadTo(10009) end, SPEECH },
  [10003] = { 503303, match, BOOK, 503308, shop(2) },
  [10004] = { 503302, shop(1), COIN },
  [10005] = { 503303, match, FLAG },
  [10006] = { 503303, match, FLAG },
  [10007] = { 503310, Matches.ask, BOOK },
  [10010] = { 503303, match, FLAG },
  [10011] = { 503304, match, LANTERN },
  [10012] = { 503304, match, LANTERN },
  [10013] = { 503304, match, LANTERN },
  [10051] = { 503304, match, LANTERN },
  [10052] = { 503304, match, LANTERN },
  [10053] = { 503304, match, LANTERN },
  [10054] = { 503304, match, LANTERN },
  [10055] = { 503304, match, LANTERN },
  [WISHMOTE] = { 503304, match, LANTERN },
  [10057] = { 503304, match, LANTERN },
  [10083] = { 507131, function() GameInstance.audioMgr:PlayAudio(PEAL, false, false, false) end, SPEECH },
  [10080] = { 507120, function() Story.show(800005) end, SPEECH },
  [10058] = { 503304, match, LANTERN },
  [10059] = { 503304, match, LANTERN },
  [10014] = { 507223, function()
    Companion.enjoy()
    People.talk(0, BERRIES)
  end, SPEECH },
  [10015] = { 505006, lanterns(LuckyDrawType.kSprite), LANTERN, 505007, lanterns(LuckyDrawType.kSkill) },
}

-- How often each of them has spoken.
local spoken = {}

-- What has happened on the island, as the table of functions has it, and the first words that each of them has about it.
local STONES_LISTENED, LIGHTHOUSE, CELEBRATION = 25, 136, 67
local news = {
  [10006] = { { STONES_LISTENED, 3 }, { LIGHTHOUSE, 4 }, { CELEBRATION, 5 } },
  [10033] = { { LIGHTHOUSE, 4 } },
}
for _, person in ipairs { 10001, 10002, 10003, 10004, 10005, 10009, 10010, 10015, 10031, 10032, 10034 } do news[person] = { { LIGHTHOUSE, 3 } } end
for _, thing in ipairs { 10042, 10080, 10106 } do news[thing] = { { LIGHTHOUSE, 2 } } end

-- Nobody greets him twice: the last words are those for whoever comes again.
local function nextWords(person)
  local first, ending = 1, math.huge
  for _, event in ipairs(news[person] or {}) do
    if GameInstance.model.unLock:IsUnLockWithData(event[1]) then
      first = event[2]
    else
      ending = math.min(ending, event[2])
    end
  end
  local turn = math.max((spoken[person] or 0) + 1, first)
  if turn >= ending or not GameInstance.confgis.cfgPlotDiaogMgr:GetGroup(person * 10 + turn) then turn = math.max(turn - 1, 1) end
  spoken[person] = turn
  return person * 10 + turn
end

-- Whoever signs in next meets them all for the first time.
function People.forget()
  spoken = {}
end

local quiet = 0 -- seconds since the last tap

local function inAMoment(follow)
  quiet = 0
  Frames.add(People, function(_, _, seconds)
    quiet = quiet + seconds
    if quiet < MOMENT then return end
    Frames.remove(People)
    follow()
  end)
end

local isTalking = false

local function beginTalk()
  isTalking = true
  -- Who speaks is written on the sheet; names over heads would show through.
  UIInstance.Root:ShowNames(false)
end

-- Somebody says a dialog of the table, or whatever comes next. Taps lead through the talk and do nothing else, until
-- there has been none for a moment after the last word. Only who stays until then has heard it.
function People.talk(person, dialog, hear)
  if isTalking then return end
  beginTalk()
  local panel, answer = People.panel, answers[person]
  panel:open(person)
  local queue = QVQueue.New("Talk")
  queue:Add(DialogOper.New(dialog or nextWords(person)))
  queue:Add(EventOper.New(function()
    Packets.send(LISTENED, function(body) body:writeUint(person) end)
    if not isTalking then return end
    if hear then hear() end
    if answer then return panel:open(person, answer) end
    inAMoment(function()
      panel:close()
      -- What he has just found may have been the last of it.
      inAMoment(function()
        if not isTalking then Goals.tell() end
      end)
    end)
  end))
  queue:Start()
end

-- The sign above somebody's head.
function People.sign(person)
  return answers[person] and answers[person][3] or ""
end

function People.hasKnocked()
  return spoken[WISHMOTE] ~= nil
end

function People.isUnseen(person)
  return person.KindIndex == WISHMOTE and not People.hasKnocked()
end

function People.isThing(person)
  return person.ModelId >= FIRST_THING and person.ModelId < FIRST_STRAY
end

-- The client turns everybody to whoever speaks to them. Bushes and letter boxes stay as they are.
local function stay(thing)
  local direction = thing.Direction
  Frames.add(thing, function()
    Frames.remove(thing)
    thing.Direction = direction
  end)
end

-- Who stands before somebody, as the camera sees it, hides him. The hero goes on to his side; he has to arrive first.
local function standBeside(person)
  Frames.add(standBeside, function()
    Frames.remove(standBeside)
    local hero, place = GameInstance.hero, person.Position
    local x, z = hero.Position.x - place.x, hero.Position.z - place.z
    if math.abs(x) >= HIDDEN or x * x + z * z > NEAR ^ 2 then return end
    for _, side in ipairs(x < 0 and { -1, 1 } or { 1, -1 }) do
      local goal = Vector3.New(place.x + side * ASIDE, hero.Position.y, place.z)
      if GameInstance.scene:IsCellWalkable(goal.x, goal.z) then
        return hero:AutoMoveTo(goal, EAnimName.Run, false, function() hero:Rotato(person.Position) end)
      end
    end
  end)
end

-- The ring on the ground is for the one who is spoken to: touched by the name, the client would leave it where it was.
local function mark(person)
  for _, id in each(GameInstance.objectManager:GetObjects(EObjectType.Npc)) do
    GameInstance.objectManager:GetNpc(id):QVOnCancelSelect()
  end
  if person then person:QVOnMouseDown(0, person.Position) end
end

local function onTalk(object)
  if object.ObjectType == EObjectType.TransPoint then
    return GameClient.SendEnterTransPoint(object.entryInfo.id, object.entryInfo.TargetID)
  end
  mark(object)
  if People.isThing(object) then stay(object) end
  local atHome = (object.KindIndex == LIGHTHOUSE_DOOR or object.KindIndex == WISHMOTE) and GameInstance.objectManager:GetNpc(WISHMOTE)
  if atHome and not isTalking and People.isUnseen(atHome) then
    Knock.begin(atHome, function()
      spoken[WISHMOTE] = 1
      beginTalk()
      People.panel:open(WISHMOTE, answers[WISHMOTE])
    end)
  else
    People.talk(object.KindIndex)
    if not People.isThing(object) then standBeside(object) end
  end
end

function People.start()
  local panel = Panel.define("Answers", { id = ANSWERS, anchor = EUIAnchor.eBottom })
  People.panel = panel

  function panel:onCreate()
    EventListener.Get(self:find("Moment")).Pressed = function() quiet = 0 end
    self:click("Choice/Second", self.close)
    for button, follows in pairs { First = 2, Other = 5 } do
      self:click("Choice/" .. button, function()
        self:close()
        self.answer[follows](self.person)
      end)
    end
  end

  -- As long as there is no answer, somebody speaks.
  function panel:onShow(person, answer, name)
    -- A window that took its place gives it back without a person. That talk is over; another one may have begun.
    if not person then
      if not isTalking then self:close() end
      return
    end
    self.person, self.answer = person, answer
    self:find("Choice"):SetActive(answer ~= nil)
    local moment = self:find("Moment")
    moment:SetActive(true)
    MainInterface.showStick(false)
    if not answer then return end
    self:setText("Choice/First/Caption", text(answer[1], name))
    local other = answer[4]
    self:find("Choice/Other"):SetActive(other ~= nil)
    if other then self:setText("Choice/Other/Caption", "{" .. other .. "}") end
    local aside = other and 372 or 190
    self:find("Choice/First").LocalPosition = Vector3.New(-aside, 0, 0)
    self:find("Choice/Second").LocalPosition = Vector3.New(aside, 0, 0)
    inAMoment(function() moment:SetActive(false) end)
  end

  function panel:onHide()
    isTalking = false
    mark()
    Frames.remove(People)
    UIInstance.Root:ShowNames(true)
    MainInterface.showStick(true)
  end

  GameInstance.objectManager.signals.Talk:AddListener(onTalk)
  -- Whoever is called away has said goodbye. Words that went on elsewhere would end with the main interface, also in the ring.
  GameInstance.signals.scene.startSwitch:AddListener(function()
    if isTalking then PlotManage.ClosePlot() end
    isTalking = false
    panel:close()
  end)
  -- The client shows all names when it has entered a place, and somebody may speak already.
  GameInstance.signals.scene.switchComplete:AddListener(function()
    if isTalking then UIInstance.Root:ShowNames(false) end
  end)
  -- The server knows whether another player is free for a match or has one to watch.
  GameInstance.objectManager.signals.Down:AddListener(function(object)
    if object.ObjectType == EObjectType.OtherPlayer and not isTalking and not GameInstance.model.battle.IsBattleIng then
      panel:open(object.ID, { 503309, match }, object.Name) -- he walks on meanwhile, and may be out of sight
    end
  end)
end

return People
