-- What the account platform's windows ask of the scripts: the texts behind their links, and whether owners are checked.

-- Some channels must know who plays. Then the platform asks at the first sign-in of an account.
local CHECKS_OWNERS = false

local AGREED = "agreementflag"
local AGREEMENT, PRIVACY, DATA = 502220, 502221, 502222

local OK = 401011

local Accounts = {}

local function tell(words)
  PopupHelper.AlertWithText(text(words), text(OK), "", nil, nil, true)
end

LoginExt = {}

-- Who has signed in on this device has agreed before.
function LoginExt.CheckAgreementToggleActive()
  return PlayerPrefsHelper.GetInt(AGREED) == 0
end

function LoginExt.ShowAgreementContent() tell(AGREEMENT) end

function LoginExt.ShowPrivacyContent() tell(PRIVACY) end

function Start.ShowVelMirAlert() tell(DATA) end

if CHECKS_OWNERS then
  function GlobalFunction_IsNeedIdentityAuth() return true end
end

function Accounts.start() end

return Accounts
