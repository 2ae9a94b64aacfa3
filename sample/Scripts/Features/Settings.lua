-- What the player can set, and the way back to the login.

local Downloads = require "Features.Downloads"

local Settings = {}

function Settings.start()
  local panel = Panel.define("Settings", { id = EUIPanel.eSystemSet, anchor = EUIAnchor.eCenter })
  Settings.panel = panel
  local stored, signals = GameInstance.cfgFile, GameInstance.signals.configFile

  -- Whoever pulls hears the change at once; it is stored a moment later.
  local measures = {
    Music = {
      most = 100,
      get = function() return stored.BgMusic and stored.BgMusicVolume * 100 or 0 end,
      try = function(value)
        if value > 0 and not stored.BgMusic then stored.BgMusic = true end
        signals.MusicVolumeChange:Dispatch(value / 100)
      end,
      set = function(value) stored.BgMusic, stored.BgMusicVolume = value > 0, value / 100 end,
    },
    Sound = {
      most = 100,
      get = function() return stored.Sound and stored.SoundVolume * 100 or 0 end,
      try = function(value) signals.SoundVolumeChange:Dispatch(value / 100) end,
      set = function(value) stored.Sound, stored.SoundVolume = value > 0, value / 100 end,
    },
    People = {
      most = 30,
      get = function() return stored.ScreenPersonCount end,
      try = function() end,
      set = function(value) stored.ScreenPersonCount = value end,
    },
  }

  local function numberOf(slider, measure)
    return math.floor(slider.Value * measure.most + 0.5)
  end

  local function store()
    for name, measure in pairs(measures) do
      local value = numberOf(panel:part("Sheet/" .. name .. "/Track", "Slider"), measure)
      if value ~= measure.before then
        measure.before = value
        measure.set(value)
      end
    end
  end

  function panel:onCreate()
    self:click("Sheet/Close", self.close)
    self:click("Sheet/Leave", function()
      self:close()
      GameInstance.net:ReturnLoginScene()
    end)
    for level = 1, 3 do
      self:click("Sheet/Effects/Level" .. level, function()
        stored.SpecialEffectsQuality = level
        self:showLevel()
      end)
    end
    self:click("Sheet/Places/Fetch", Downloads.toggle)
    Downloads.onProgress = function() self:showPlaces() end
    for name, measure in pairs(measures) do
      local slider = self:part("Sheet/" .. name .. "/Track", "Slider")
      slider:add_Changed(function()
        local value = numberOf(slider, measure)
        self:setText("Sheet/" .. name .. "/Number", tostring(value))
        measure.try(value)
      end)
    end
  end

  function panel:onShow()
    for name, measure in pairs(measures) do
      measure.before = math.floor(measure.get() + 0.5)
      self:part("Sheet/" .. name .. "/Track", "Slider").Value = measure.before / measure.most
      self:setText("Sheet/" .. name .. "/Number", tostring(measure.before))
    end
    self:showLevel()
    self:showPlaces()
    local waited = 0
    Frames.add(panel, function(_, _, seconds)
      waited = waited + seconds
      if waited < 0.5 then return end
      waited = 0
      store() -- the game may end while the window is open
      if VersionResourceHelp.mIsDownload then self:showPlaces() end
    end)
  end

  function panel:onHide()
    Frames.remove(panel)
    store()
  end

  function panel:showMovie()
    return self:unfold("Sheet")
  end

  function panel:showPlaces()
    local state, action = Downloads.describe()
    -- Most clients have them all.
    self:find("Sheet/Places"):SetActive(ServiceInfo.LevelRunMode)
    self:find("Sheet/Leave").LocalPosition = Vector3.New(0, ServiceInfo.LevelRunMode and -152 or -124, 0)
    self:setText("Sheet/Places/State", state)
    self:find("Sheet/Places/Fetch"):SetActive(action ~= nil)
    if action then self:setText("Sheet/Places/Fetch/Caption", action) end
  end

  function panel:showLevel()
    for level = 1, 3 do
      local isChosen = level == stored.SpecialEffectsQuality
      self:part("Sheet/Effects/Level" .. level, "Button").NormalSprite = isChosen and "button" or "button_calm"
    end
  end
end

return Settings
