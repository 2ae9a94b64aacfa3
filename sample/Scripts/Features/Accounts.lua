-- What the account platform's windows ask of the scripts: the texts behind their links, and whether owners are checked.

local AGREED = "agreementflag"
local AGREEMENT, PRIVACY, DATA = 502220, 502221, 502222

local OK = 401011

local Accounts = {}

local function tell(words)
  PopupHelper.AlertWithText(text(words), text(OK), "", nil, nil, true)
end

LoginExt = {}

-- The player has just ticked the box, and may come back to it.
local hasAgreed = false

-- Who has signed in on this device has agreed before.
function LoginExt.CheckAgreementToggleActive()
  return PlayerPrefsHelper.GetInt(AGREED) == 0 and not hasAgreed
end

function LoginExt.ShowAgreementContent() tell(AGREEMENT) end

function LoginExt.ShowPrivacyContent() tell(PRIVACY) end

function Start.ShowVelMirAlert() tell(DATA) end

-- Some channels must know who plays, and say so in their settings. Then the platform asks at the first sign-in of an account.
if GameInstance.cfgFile.m_sdkConfig.extData == "CheckOwners" then
  function GlobalFunction_IsNeedIdentityAuth() return true end
end

function Accounts.start()
  GameInstance.signals.tarvokPlatform.RefreshAgreementToggle:AddListener(function(isOn) hasAgreed = isOn end)
end

return Accounts
