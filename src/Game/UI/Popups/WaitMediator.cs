/*
 * Keeps the panel's object active while commands are listed as awaited: OnShow adds or removes one
 * by its first argument, and Breathe drops them all when the countdown ends.
 */
namespace Game;

/// <summary>The wait panel: stays as long as an answer is awaited, for a number of frames at most.</summary>
public class WaitMediator : UITemplateMediator<WaitView>
{
    private const ushort m_nMaxShowTime = 3000;

    private readonly List<ushort> m_sendCmds = [];
    private ushort m_nShowTime;

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is not [bool show, IConvertible command, bool direct])
            return;
        var cmd = Convert.ToUInt16(command);
        if (show)
        {
            // The countdown is shared, so a new command also prolongs the older waits.
            m_nShowTime = m_nMaxShowTime;
            // Duplicates stay: a command shown twice needs two plain hides.
            m_sendCmds.Add(cmd);
            m_view.Alive()?.Owner.SetActive(true);
            return;
        }
        if (direct)
            m_sendCmds.Clear();
        else
            m_sendCmds.Remove(cmd);
        if (m_sendCmds.Count == 0)
            m_view.Alive()?.Owner.SetActive(false);
    }

    public override void OnHide()
    {
        base.OnHide();
        m_sendCmds.Clear();
    }

    public override void Breathe()
    {
        // Zero is tested before the decrement, which would wrap it to 65535.
        if (!IsShow() || m_nShowTime == 0 || --m_nShowTime != 0)
            return;
        m_sendCmds.Clear();
        m_view.Alive()?.Owner.SetActive(false);
    }
}
