-- What a small client fetches while one plays: the voices, which come in one archive, and the packages of far places.

local Scenes = require "Features.Scenes"

local Downloads = {}

local VOICES, PANEL = "LvlPage1", 370
local ASKS = 1 -- the panel's page before the player has agreed to pay for the transfer

local FAR_PLACES = 2 -- the level of their packages

local panel
local isChosen = false

-- Whoever shows the progress puts a function here.
function Downloads.onProgress() end

local function voices()
  return "http://" .. ServiceInfo.ApacheServer .. "/patch/voices.zip"
end

local function needsVoices()
  return ServiceInfo.LevelRunMode and PlayerPrefsHelper.GetInt(VOICES) ~= 1
end

-- Before each scene the client asks whether something must be fetched first, from where and under which name.
NewbieGuideController = {
  DudgeDownLoadLvlPageForce = function()
    return not Scenes.isAt(Scenes.LOGIN) and needsVoices(), voices(), VOICES
  end,
}

LvlPageDownView = {
  GetIsChooseEnd = function() return isChosen end,
}

local function places()
  return VersionResourceHelp.m_DownloadCurCount, VersionResourceHelp.m_DownloadAllCount
end

-- Starts the download of far places in the background, lets it rest, and lets it go on.
function Downloads.toggle()
  if VersionResourceHelp.mIsDownload then
    VersionResourceHelp.Wait = not VersionResourceHelp.Wait
  else
    VersionResourceHelp.Wait = false
    VersionResourceHelp.LoadVersionResource(FAR_PLACES)
  end
  Downloads.onProgress()
end

-- How much is here, and what the button does now; nothing when all is here.
function Downloads.describe()
  if not VersionResourceHelp.mIsDownload then VersionResourceHelp.CalculateDownloadCount() end
  local here, all = places()
  if not ServiceInfo.LevelRunMode or here >= all then return StringHelper.GetCfgStringContent(501713) end
  local action = not VersionResourceHelp.mIsDownload and 502231 or VersionResourceHelp.Wait and 502233 or 502232
  return here .. " / " .. all, StringHelper.GetCfgStringContent(action)
end

function Downloads.start()
  for _, name in ipairs { "IsDownload", "DownloadResProgress", "IsInit" } do
    GameInstance.signals:GetSignal("DownloadOtherResSignal", name):AddListener(function() Downloads.onProgress() end)
  end
  GameInstance.signals:GetSignal("DownloadOtherResSignal", "IsDownload"):AddListener(function()
    local here, all = places()
    if not VersionResourceHelp.mIsDownload and here < all then PopupHelper.FloatWord(text(502238)) end
  end)

  panel = Panel.define("VoicesOnTheWay", { id = PANEL, anchor = EUIAnchor.eCenter })

  function panel:onCreate()
    self:click("Window/Agree", function() isChosen = true end)
    self:click("Window/Leave", function()
      self:close()
      GameInstance.net:ReturnLoginScene()
    end)
  end

  function panel:onShow(key, page)
    local asks = page == ASKS
    isChosen = PathHelper.DudgeInWifi()
    self:find("Window/Question"):SetActive(asks)
    self:find("Window/Agree"):SetActive(asks)
    self:find("Window/Transfer"):SetActive(not asks)
    self:find("Window/Leave").LocalPosition = Vector3.New(asks and 122 or 0, -84, 0)
    if asks then return end
    PathHelper.DoDownLoadLvlPageDirect(key, self:part("Window/Transfer/State", "Label"), self:part("Window/Transfer/Problem", "Label"),
      self:part("Window/Transfer/Track", "ProgressBar"), self:find("Window/Transfer/Marker"))
  end

  function panel:onHide()
    PathHelper.CancelDownLoadLvlPageDirect()
    PathHelper.CancelDownLoadLvlPageAllSpd()
  end

  PathHelper.DownLoadPreDownLoad()
  -- They are small: with luck they are here before anybody speaks.
  if needsVoices() then PathHelper.DudgeDownLoadLvlPage(voices(), VOICES) end
end

return Downloads
