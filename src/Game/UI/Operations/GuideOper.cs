namespace Game;

/// <summary>A guide through the interface, led by scripts: it lasts until they dispatch the signal GuideOver.</summary>
public class GuideOper(int guideId) : Oper
{
    private readonly int m_guideId = guideId;

    public int GuideId => m_guideId;

    private static BaseSignal GuideOver => GameInstance.signals.GetSignal("OpersSignal", nameof(GuideOver));

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, $"GuideOper Execute {m_guideId}");
        GuideOver.AddListener(OnOver);
        // Without a guide nobody would ever end the step.
        if (LuaHook.Call("LuaGuideOper.OperExecute", this) is null)
            OnOver(GuideOver, []);
    }

    public override string ToString() => $"GuideOper id = {m_guideId}";

    private void OnOver(BaseSignal signal, object?[] arguments)
    {
        GuideOver.RemoveListener(OnOver);
        WriteLog(LogLevel.INFO, $"GuideOper Complete {m_guideId}");
        Complete();
    }
}
