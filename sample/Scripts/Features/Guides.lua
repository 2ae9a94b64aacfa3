-- Guides through the interface: each step of the table is told to the player, and the queue goes on after the last.

local Guides = {}

function Guides.start()
  LuaGuideOper = { OperExecute = Guides.tell }
end

function Guides.tell(step)
  for _, row in each(GameInstance.confgis.cfgGuideMgr:GetGroup(step.GuideId) or {}) do
    PlotManage.AddPlot(PlotDialog.New("", row.action_talk, 0, Pivot.TopLeft), PlotUIType.kNormal)
  end
  PlotManage.AddPlot(PlotEvent.New(function()
    GameInstance.signals:GetSignal("OpersSignal", "GuideOver"):Dispatch({})
  end), PlotUIType.kNormal)
  PlotManage.Excute(PlotExcuteType.kManual, PlotUIType.kNormal, true, 0, 35, true, true)
end

return Guides
